#pragma once
#include "Brisol/combat/FightingDataLV2.h"

/// The six base attributes of a creature, by enumBaseAttr.
enum enumBaseAttr : std::int32_t {
    BATTR_STRENGTH,
    BATTR_CONSTITUTION,
    BATTR_AGILITY,
    BATTR_APP,
    BATTR_MAGIC,
    BATTR_LUCK,
    BATTR_MAX,
};

struct FightingDataLV1 {
    std::array<DataWeight::SSignedStoreData, BATTR_MAX> sBaseAttr{};

    void ClearLayer(FightLayer layer);
    /// The server's new value replaces all layers. Unknown attributes are left alone, here and below.
    void UpdateSingleData(std::int32_t attribute, const SCharAttrChangeUnionData& value);
    /// Sets one layer of each attribute named.
    void ApplyExtra(FightLayer layer, const std::map<std::int32_t, SCharAttrChangeUnionData>& values);
};

/// What a creature is worth in a fight. Read all of it with GetFinalVal.
///     if (const CBaseFightInfo* info = creature.GetBaseFightInfo()) attack =
///     info->m_sFightLV2.sAtt.GetFinalVal();
struct CBaseFightInfo {
    FightingDataLV1 m_sFightLV1{};
    FightingDataLV2 m_sFightLV2{};

    /// The server's new value of a property, as SCharAttrChange numbers them.
    void UpdateSingleData(std::int32_t property, const SCharAttrChangeUnionData& value);
};
static_assert(wire_size<CBaseFightInfo> == 6 * 28 + 920);
