#pragma once
#include "Utilites/net/Message.h"

struct STovu_AttributePetData {
    std::uint8_t byAttPetCsvID = 0;  // of the pet table; 0 is no pet
    std::uint8_t byQuality = 0;
    std::int16_t stLevel = 0;
    std::int16_t stGradeLevel = 0;
    std::int64_t n64NowLevelExp = 0;       // within the level
    std::int64_t n64MasterHeroOnlyID = 0;  // the hero who wears it, or 0
    std::int64_t n64APetOnlyID = 0;        // 0 is no pet

    bool Null() const { return n64APetOnlyID == 0 || byAttPetCsvID == 0; }
};
static_assert(wire_size<STovu_AttributePetData> == 30);

struct STovu_AllAPetData {
    std::int64_t n64NowShow_APetOnlyID = 0;              // the one beside the player, or 0
    std::array<STovu_AttributePetData, 100> apetData{};  // by place - 1
};
static_assert(wire_size<STovu_AllAPetData> == 3008);
