#pragma once
#include <cstdint>
#include <string_view>

class CBiology;

/// The monsters that the client makes by itself.
struct OwnMonsters {
    /// The map's number times 100, and one more for each: 1201 and 1202 on map 12. One that is taken is left
    /// out.
    static std::int64_t NewId();

    /// The monster that a camp is about, by its kind.
    static void SetMonsterCamp(std::int32_t nMonsterID) { m_nFBMonsterID = nMonsterID; }
    static std::int32_t FBMonsterID() { return m_nFBMonsterID; }

    /// The first creature of that name, or null.
    static CBiology* FindBiologyByName(std::string_view name);

private:
    static inline std::int32_t m_nFBMonsterID = 0;
    static inline std::int64_t m_nMonsterOnlyIDStart = 0;
};
