#include "Brisol/messages/CBaseFightInfo.h"

#include "Brisol/messages/BiologyPropID.h"
#include "Brisol/tables/SharedRecords.h"

void CBaseFightInfo::UpdateSingleData(std::int32_t property, const SCharAttrChangeUnionData& value) const {
    static const std::map<std::int32_t, enumBaseAttr> kBase = {
        {CharAttr_Strength, BATTR_STRENGTH},
        {CharAttr_Agility, BATTR_AGILITY},
        {CharAttr_Constitution, BATTR_CONSTITUTION},
        {CharAttr_Intelligence, BATTR_APP},
        {CharAttr_Charm, BATTR_LUCK},
        {CharAttr_Magic, BATTR_MAGIC},
    };
    static const std::map<std::int32_t, enumFightLV2Attr> kFight = {
        {CharAttr_HPMax, efightAttr_HPMax},
        {CharAttr_MPMax, efightAttr_MPMax},
        {CharAttr_PhysicAtt, efightAttr_Att},
        {CharAttr_PhysicDef, efightAttr_Def},
        {CharAttr_Exact, efightAttr_Exact},
        {CharAttr_Dodge, efightAttr_Dodge},
        {CharAttr_Counter, efightAttr_Counter},
        {CharAttr_MoveRate, efightAttr_MoveRate},
        {CharAttr_NormalAttackRate, efightAttr_NormalAttackRate},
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
    if (const auto base = kBase.find(property); base != kBase.end())
        m_sFightLV1[base->second] = {.nbase = static_cast<std::int32_t>(value.i64Value)};
    if (const auto fight = kFight.find(property); fight != kFight.end())
        m_sFightLV2.UpdateSingleData(fight->second, value);
}

void CBaseFightInfo::SetLayer(FightLayer layer, const std::map<std::int32_t, SCharAttrChangeUnionData>& base,
                              const std::map<std::int32_t, SCharAttrChangeUnionData>& fight) const {
    for (DataWeight::SSignedStoreData& attribute : m_sFightLV1) LayerOf(attribute, layer) = 0;
    for (const auto& [attribute, value] : base)
        if (attribute >= 0 && attribute < BATTR_MAX)
            LayerOf(m_sFightLV1[attribute], layer) = static_cast<std::int32_t>(value.i64Value);
    m_sFightLV2.ClearLayer(layer);
    m_sFightLV2.ApplyExtra(layer, fight);
    m_sFightLV2.Updatefinal();
}
