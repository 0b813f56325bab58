#pragma once
#include <map>

#include "PellorEngine/DataWeight.h"

struct SCharAttrChangeUnionData;

/// Who adds to a fight attribute, in the order of DataWeight's layers.
enum class FightLayer { Base, Item, Status, Skill, Other, Auras };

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
    /// The server's new value of one attribute (enumFightLV2Attr) replaces all its layers. Attributes that
    /// change only with the whole record are left alone.
    void UpdateSingleData(std::int32_t attribute, const SCharAttrChangeUnionData& value);
    /// Sets one layer of each attribute named.
    void ApplyExtra(FightLayer layer, const std::map<std::int32_t, SCharAttrChangeUnionData>& values);
};
static_assert(wire_size<FightingDataLV2> == 920);
