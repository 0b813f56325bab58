#pragma once
#include <map>

#include "PellorEngine/DataWeight.h"

struct SCharAttrChangeUnionData;

/// Who adds to a fight attribute, in the order of DataWeight's layers.
enum class FightLayer { Base, Item, Status, Skill, Other, Auras };

template <typename T>
T& LayerOf(DataWeight::StoreData<T>& data, FightLayer layer) {
    return data.*DataWeight::StoreData<T>::kLayers[static_cast<std::size_t>(layer)];
}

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
    efightAttr_MoveRate,  // the only one that is a fraction
    efightAttr_DamDeepen = 29,
    efightAttr_DamCut = 30,
    efigthAttr_Max = 31,
};

/// The fight attributes of a creature, as the server's records carry them. Rates and percentages are
/// ten-thousandths.
struct FightingDataLV2 {
    DataWeight::SStoreIntData sDodgeValue{};
    DataWeight::SStoreIntData sHitValue{};
    DataWeight::SStoreIntData sCounterValue{};
    DataWeight::SStoreIntData sCritValue{};
    DataWeight::SStoreIntData sCritDefValue{};
    DataWeight::SStoreIntData sDodgeRate{};
    DataWeight::SStoreIntData sHitRate{};
    DataWeight::SStoreIntData sCounterRate{};
    DataWeight::SStoreIntData sCritRate{};
    DataWeight::SStoreIntData sCritDefRate{};
    DataWeight::SStoreIntData sAttSpeed{};
    DataWeight::SStoreIntData sCritMul{};
    DataWeight::SStoreIntData sAtt{};
    DataWeight::SStoreIntData sDef{};
    DataWeight::SStoreIntData sHPMax{};
    DataWeight::SStoreIntData sMPMax{};
    DataWeight::SStoreIntData fDamDeepen{};
    DataWeight::SStoreIntData fDamCut{};
    DataWeight::SStoreIntData sSuckDamRate{};
    DataWeight::SStoreIntData sSuckDamMax{};
    DataWeight::SStoreIntData sLearnSkillCon{};
    DataWeight::SStoreIntData sAttPer{};
    DataWeight::SStoreIntData sDefPer{};
    DataWeight::SStoreIntData sHPMaxPer{};
    DataWeight::SStoreIntData sMPMaxPer{};
    DataWeight::SStoreFloatData sMoveRate{};
    std::array<DataWeight::Element, 4> sElements{};  // frost, blaze, thunder, poison

    /// Takes one layer out of all attributes but the elements; final values stay until Updatefinal.
    void ClearLayer(FightLayer layer);
    void Updatefinal();
    /// The server's new value of one attribute (enumFightLV2Attr) replaces all its layers. The rates change
    /// only with the whole record and are left alone.
    void UpdateSingleData(std::int32_t attribute, const SCharAttrChangeUnionData& value);
    /// Sets one layer of each attribute named. Of the rates and the critical multiplier only auras have one.
    void ApplyExtra(FightLayer layer, const std::map<std::int32_t, SCharAttrChangeUnionData>& values);

    /// Both work layer by layer. The elements are left out.
    friend FightingDataLV2 operator*(const FightingDataLV2& data, float factor);
    friend FightingDataLV2 operator+(const FightingDataLV2& a, const FightingDataLV2& b);
};
static_assert(wire_size<FightingDataLV2> == 920);
