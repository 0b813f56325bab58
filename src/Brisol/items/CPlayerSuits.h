#pragma once
#include <map>
#include <set>
#include <span>

#include "Brisol/messages/ItemRecords.h"

/// The suits that the player's own figure wears, by the pieces that others see on it.
class CPlayerSuits {
public:
    /// `worn` by place. Only pieces good enough for the settings count.
    explicit CPlayerSuits(std::span<const SCharItem> worn);

    std::int32_t GetEquipCount(std::uint16_t suitId) const;
    /// Whether the piece is worn as a part of that suit.
    bool IsEquipPart(std::uint16_t itemId, std::uint16_t suitId) const;

private:
    std::map<std::uint16_t, std::set<std::uint16_t>> m_mapEuqipSuits;
};
