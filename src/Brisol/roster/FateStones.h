#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "Brisol/messages/HeroRecords.h"

class Sprite;
struct CMingGe_wqPair;

/// Fate stones, for the windows that show them.
class FateStones {
public:
    static constexpr std::int32_t kSockets = 8, kHighestLevel = 10;

    /// Null for an id that the table lacks.
    static const CMingGe_wqPair* Find(std::int32_t stoneId);
    /// What the player holds of a stone that the game knows.
    struct Held {
        const CMingGe_wqPair* stone = nullptr;
        MingGeBagItem item;
    };
    /// By quality, then by id.
    static std::vector<Held> InBag(bool bestFirst);

    /// "attack +20". New stones come with level 0 and count as level 1.
    static std::string Attribute(const CMingGe_wqPair& stone, std::int32_t level);
    static void ShowIcon(Sprite* icon, Sprite* frame, const CMingGe_wqPair& stone);
    /// The level of a hero that opens a socket, 0 to 7.
    static std::int32_t OpeningLevel(std::int32_t socket);
};
