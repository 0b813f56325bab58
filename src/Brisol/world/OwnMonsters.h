#pragma once
#include <cstdint>

class CBiology;

/// The monsters that the client makes by itself.
struct OwnMonsters {
    /// The map's number times 100, and one more for each: 1201 and 1202 on map 12. One that is taken is left
    /// out.
    static std::int64_t NewId();

    /// The monster that a camp is about, by its kind. Once it is there the others fight it, and the
    /// first who sees that it has died turns to the player.
    static void SetMonsterCamp(std::int32_t nMonsterID) { m_nFBMonsterID = nMonsterID; }
    static std::int32_t FBMonsterID() { return m_nFBMonsterID; }
    /// Null when the map is left.
    static void SetFBcbiology(CBiology* monster);
    /// Whom monsters without an enemy fight; null for nobody.
    static CBiology* FBcbiology();

private:
    static inline std::int32_t m_nFBMonsterID = 0;
    static inline std::int64_t m_nMonsterOnlyIDStart = 0;
};
