#pragma once
#include "Utilites/net/Message.h"

struct Product_Smith {
    std::uint16_t ustBookID = 0;  // the recipe; 0 when nothing is made
    std::array<std::uint16_t, 2> ustItemID{65535, 65535};
    std::uint16_t ustNum = 0;     // of the batch
    std::uint16_t ustCurNum = 0;  // of them done
    std::int64_t nStartTime = 0;  // server time in seconds
    std::array<std::uint16_t, 6> ustProductItemCount{};
};
static_assert(wire_size<Product_Smith> == 30);

using Product_Alchemy = Product_Smith;  // the cauldron keeps the same

struct Practice_Hero {
    std::int64_t nOnlyHeroID = 0;  // 0 when nobody practises
    std::uint16_t ustItemID = 65535;
    std::int64_t nStartTime = 0;  // server time in seconds
    std::int32_t nStartLevel = 0;
    std::int32_t nSumXiuWei = 0;
};
static_assert(wire_size<Practice_Hero> == 26);

struct Practice_Log {
    std::int64_t nOnlyHeroID = 0;
    std::uint16_t ustCount = 0;
};
static_assert(wire_size<Practice_Log> == 10);

struct Practice_Hero_Log {
    std::int64_t nLastResetTime = 0;
    std::array<Practice_Log, 30> stPracticeLog{};
};
static_assert(wire_size<Practice_Hero_Log> == 308);
