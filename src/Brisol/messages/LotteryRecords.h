#pragma once
#include "Brisol/messages/ItemRecords.h"
#include "Utilites/net/Message.h"

struct Lottery_Log {
    std::array<std::uint16_t, 14> ustLotteryID{};  // what lies on each cell
    std::int64_t nResetTime = 0;
    std::int32_t nLotteryTicket = 0;
    std::array<std::uint16_t, 4> ustLotteryNum{};
};
static_assert(wire_size<Lottery_Log> == 48);

struct RandomShopItem {
    std::uint16_t ustRandomShopID = 0;  // 0 is no offer
    SCharItem stItem{};

    bool IsNull() const { return ustRandomShopID == 0; }
};
static_assert(wire_size<RandomShopItem> == 71);

struct RandomShop_Log {
    std::int64_t nLastResetTime = 0;
    std::uint16_t ustResetCountDaily = 0;
    std::array<RandomShopItem, 5> stRandomShopItem{};
};
static_assert(wire_size<RandomShop_Log> == 365);

struct RecruitHeroShop_Log {
    std::array<std::uint16_t, 5> ustRecruitID{};
    std::int64_t nLastResetTime = 0;
    std::uint16_t ustResetCountDaily = 0;
};
static_assert(wire_size<RecruitHeroShop_Log> == 20);
