#pragma once
#include "Brisol/messages/FightingDataLV2.h"

enum enumBaseAttr : std::int32_t {
    BATTR_STRENGTH,
    BATTR_CONSTITUTION,
    BATTR_AGILITY,
    BATTR_APP,
    BATTR_MAGIC,
    BATTR_LUCK,
    BATTR_MAX,
};

/// What a single change or an aura may name.
enum enumFightLV2Attr : std::int32_t {
    efightAttr_Att,
    efightAttr_Def,
    efightAttr_HPMax,
    efightAttr_MPMax,
    efightAttr_ExactValue,
    efightAttr_Exact,
    efightAttr_DodgeValue,
    efightAttr_Dodge,
    efightAttr_CounterValue,
    efightAttr_Counter,
    efightAttr_CritValue,
    efightAttr_Crit,
    efightAttr_CritMul,
    efightAttr_CritDefValue,
    efightAttr_CritDef,
    efightAttr_NormalAttackRate,
    efightAttr_MoveRate,
    efightAttr_PysicAttPer,
    efightAttr_PysicDefPer,
    efightAttr_HPChanged,
    efightAttr_MPChanged,
    efightAttr_HPMaxPer,
    efightAttr_MPMaxPer,
    efightAttr_IntonateSpeed,
    efightAttr_Intonate,
    efightAttr_AnkylosisTime,
    efightAttr_PerAttSpeed,
    efightAttr_SuckDamPer,
    efightAttr_SuckDamMax,
    efightAttr_DamDeepen,
    efightAttr_DamCut,
    efigthAttr_Max,
};

/// The base attribute that a property of SCharAttrChange stands for; BATTR_MAX for none.
enumBaseAttr FindLV1AttrByProID(std::int32_t property);
/// The fight attribute; efigthAttr_Max for none.
enumFightLV2Attr FindLV2AttrByProID(std::int32_t property);
constexpr bool IsFloatByApplyLV2Attr(std::int32_t attribute) {
    return attribute == efightAttr_MoveRate;
}

template <typename T>
T& LayerOf(DataWeight::StoreData<T>& data, FightLayer layer) {
    return data.*DataWeight::StoreData<T>::kLayers[static_cast<std::size_t>(layer)];
}

/// Both work layer by layer, and leave the elements out.
FightingDataLV2 operator*(const FightingDataLV2& data, float factor);
FightingDataLV2 operator+(const FightingDataLV2& a, const FightingDataLV2& b);

/// The six base attributes of a creature, by enumBaseAttr.
using FightingDataLV1 = std::array<DataWeight::SSignedStoreData, BATTR_MAX>;

/// What a creature is worth in a fight, wherever that is kept. Read it with GetFinalVal.
///     const std::int32_t attack = fighter.Info().m_sFightLV2.sAtt.GetFinalVal();
struct CBaseFightInfo {
    FightingDataLV1& m_sFightLV1;
    FightingDataLV2& m_sFightLV2;

    /// The server's new value of a property, as SCharAttrChange numbers them, replaces all its layers.
    void UpdateSingleData(std::int32_t property, const SCharAttrChangeUnionData& value) const;
    /// Sets one layer of the attributes named, and clears it in all others.
    void SetLayer(FightLayer layer, const std::map<std::int32_t, SCharAttrChangeUnionData>& base,
                  const std::map<std::int32_t, SCharAttrChangeUnionData>& fight) const;
};
