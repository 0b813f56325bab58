#pragma once
#include <cstdint>

class LocalPlayer;
struct FightingDataLV2;

/// One number for how strong the player's character is in the world, or a piece of equipment. A hero in the
/// squad has another sum, by weights from the settings: CHero::GetFighting. That one is shown wherever squads
/// are compared.
class FightingPower {
public:
    /// 0 for an unknown profession: what its people hit with from the start doesn't count.
    static std::uint32_t ProcessFightingPowerByAll(std::int32_t profession, const FightingDataLV2& data);
    static std::uint32_t GetFightingPowerData(const LocalPlayer& player);
    /// Of what somebody wears, see CEquipData.
    static std::uint32_t ProcessFightingPowerByEquip(const FightingDataLV2& data);
};
