/*
 * Writes new attribute values into the two tables that a CBaseFightInfo refers to.
 * UpdateSingleData replaces one attribute and first has its property number translated into an
 * index by lookup. SetLayer is given indexes for the base attributes and rewrites one layer
 * throughout. Both methods can be const because they change the referenced records and not the
 * references.
 */
#include "Brisol/messages/CBaseFightInfo.h"

#include "Brisol/messages/BiologyPropID.h"
#include "Brisol/tables/SharedRecords.h"

namespace {
template <typename T>
T FindAttr(const std::map<std::int32_t, T>& attributes, std::int32_t property, T none) {
    const auto found = attributes.find(property);
    return found == attributes.end() ? none : found->second;
}
}  // namespace

enumBaseAttr FindLV1AttrByProID(std::int32_t property) {
    // Built once, on the first call. The two enums name some attributes differently:
    // CharAttr_Intelligence lands in BATTR_APP and CharAttr_Charm in BATTR_LUCK.
    static const std::map<std::int32_t, enumBaseAttr> m_mapProIDFindLV1Attr = {
        {CharAttr_Strength, BATTR_STRENGTH},
        {CharAttr_Agility, BATTR_AGILITY},
        {CharAttr_Constitution, BATTR_CONSTITUTION},
        {CharAttr_Intelligence, BATTR_APP},
        {CharAttr_Charm, BATTR_LUCK},
        {CharAttr_Magic, BATTR_MAGIC},
    };
    return FindAttr(m_mapProIDFindLV1Attr, property, BATTR_MAX);
}

enumFightLV2Attr FindLV2AttrByProID(std::int32_t property) {
    static const std::map<std::int32_t, enumFightLV2Attr> m_mapProIDFindLV2Attr = {
        {CharAttr_HPMax, efightAttr_HPMax},
        {CharAttr_MPMax, efightAttr_MPMax},
        {CharAttr_PhysicAtt, efightAttr_Att},
        {CharAttr_PhysicDef, efightAttr_Def},
        {CharAttr_Exact, efightAttr_Exact},
        {CharAttr_Dodge, efightAttr_Dodge},
        {CharAttr_Counter, efightAttr_Counter},
        {CharAttr_MoveRate, efightAttr_MoveRate},
        {CharAttr_CriticalAttackRate, efightAttr_Crit},
        {CharAttr_CriticalAttackMul, efightAttr_CritMul},
        {CharAttr_DamDeepen, efightAttr_DamDeepen},
        {CharAttr_DamCut, efightAttr_DamCut},
        {CharAttr_ExactValue, efightAttr_ExactValue},
        {CharAttr_DodgeValue, efightAttr_DodgeValue},
        {CharAttr_CounterValue, efightAttr_CounterValue},
        {CharAttr_CritValue, efightAttr_CritValue},
        {CharAttr_CritDefValue, efightAttr_CritDefValue},
        {CharAttr_CritDef, efightAttr_CritDef},
    };
    return FindAttr(m_mapProIDFindLV2Attr, property, efigthAttr_Max);
}

void CBaseFightInfo::UpdateSingleData(std::int32_t property, const SCharAttrChangeUnionData& value) const {
    // Assigning a whole record, not just nbase, is what resets the other layers. The cast keeps
    // the low 32 bits of the value.
    if (const enumBaseAttr base = FindLV1AttrByProID(property); base != BATTR_MAX)
        m_sFightLV1[base] = {.nbase = static_cast<std::int32_t>(value.i64Value)};
    // The normal attack rate is missing from the table of FindLV2AttrByProID, so it is mapped
    // here. A base attribute isn't in that table either and is passed on as efigthAttr_Max.
    const bool isPace = property == CharAttr_NormalAttackRate;
    m_sFightLV2.UpdateSingleData(isPace ? efightAttr_NormalAttackRate : FindLV2AttrByProID(property), value);
}

void CBaseFightInfo::SetLayer(FightLayer layer, const std::map<std::int32_t, SCharAttrChangeUnionData>& base,
                              const std::map<std::int32_t, SCharAttrChangeUnionData>& fight) const {
    for (DataWeight::SSignedStoreData& attribute : m_sFightLV1) LayerOf(attribute, layer) = 0;
    // The keys are enumBaseAttr indexes here, not property numbers; those outside 0 to 5 are
    // skipped because they would index past the array.
    for (const auto& [attribute, value] : base)
        if (attribute >= 0 && attribute < BATTR_MAX)
            LayerOf(m_sFightLV1[attribute], layer) = static_cast<std::int32_t>(value.i64Value);
    m_sFightLV2.ClearLayer(layer);
    m_sFightLV2.ApplyExtra(layer, fight);
    // Comes last so that it sees the layer after clearing and filling.
    m_sFightLV2.Updatefinal();
}
