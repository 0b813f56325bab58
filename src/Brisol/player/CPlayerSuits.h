#pragma once
#include <array>
#include <map>
#include <span>

#include "Brisol/messages/ItemRecords.h"

/// The suits that the player's own figure wears, by the pieces that others see on it.
class CPlayerSuits {
public:
    static constexpr std::int32_t kParts = 12;  // places on the figure

    void Clear() { m_mapEuqipSuits.clear(); }
    /// A piece is worn. What belongs to no suit is left out. `part` -1: where such a piece is worn.
    void UpdateEquipPart(std::uint16_t partId, std::int32_t part);
    void UpdateEquipPart(std::uint16_t suitId, std::uint16_t partId, std::int32_t part);

    std::int32_t GetEquipCount(std::uint16_t suitId) const;
    /// Whether the piece is worn as a part of that suit, by default of its own one.
    bool IsEquipPart(std::uint16_t partId, std::uint16_t suitId = 65535) const;

private:
    std::map<std::uint16_t, std::array<std::uint16_t, kParts>> m_mapEuqipSuits;  // 65535: no piece there
};
