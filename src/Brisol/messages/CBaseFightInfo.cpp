#include "Brisol/messages/CBaseFightInfo.h"

#include "Brisol/tables/SharedRecords.h"

void CBaseFightInfo::UpdateSingleData(std::int32_t property, const SCharAttrChangeUnionData& value) const {
    static const std::map<std::int32_t, enumBaseAttr> kBase = {
        {45, BATTR_STRENGTH}, {46, BATTR_AGILITY}, {47, BATTR_CONSTITUTION},
        {48, BATTR_APP},      {49, BATTR_LUCK},    {50, BATTR_MAGIC},
    };
    static const std::map<std::int32_t, enumFightLV2Attr> kFight = {
        {1, efightAttr_HPMax},         {3, efightAttr_MPMax},       {6, efightAttr_Att},
        {7, efightAttr_Def},           {13, efightAttr_Exact},      {14, efightAttr_Dodge},
        {15, efightAttr_Counter},      {16, efightAttr_MoveRate},   {17, efightAttr_NormalAttackRate},
        {34, efightAttr_Crit},         {51, efightAttr_CritMul},    {52, efightAttr_DamDeepen},
        {53, efightAttr_DamCut},       {54, efightAttr_ExactValue}, {55, efightAttr_DodgeValue},
        {56, efightAttr_CounterValue}, {57, efightAttr_CritValue},  {58, efightAttr_CritDefValue},
        {59, efightAttr_CritDef},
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
