#pragma once
#include "PellorEngine/DataWeight.h"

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
};
static_assert(wire_size<FightingDataLV2> == 920);
