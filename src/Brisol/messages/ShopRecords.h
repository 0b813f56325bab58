#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// Days and daily tasks.

struct SSignIn {
    Bool32 bSignIn{};
    SRealTime sLastTime{};
    std::int32_t m_MonthFlag = 0;  // one bit for each signed day of the month
    std::int64_t m_nLastTimeGetWeekReward = 0;
    std::array<std::int64_t, 5> m_nLastTimeBySigInReward{};
};
static_assert(wire_size<SSignIn> == 66);

/// The days that were signed.
struct STovu_MonthlyCalendar {
    std::array<std::uint8_t, 31> byEveryDays{};  // the number of the month in which a slot was used, or 0

    /// How many days of the month (1 to 12) are signed.
    int GetCurrentSignDay(int month) const {
        return static_cast<int>(std::count(byEveryDays.begin(), byEveryDays.end(), month));
    }
    /// How many days up to this one can still be made up for.
    int GetNoSignDays(int month, int day) const { return std::max(day - GetCurrentSignDay(month), 0); }
    /// Slots of other months count as free.
    void SignDay(int month) {
        const auto slot = std::find_if(byEveryDays.begin(), byEveryDays.end(),
                                       [month](std::uint8_t used) { return used != month; });
        if (slot != byEveryDays.end()) *slot = static_cast<std::uint8_t>(month);
    }
};
static_assert(wire_size<STovu_MonthlyCalendar> == 31);

struct SVipCard {
    bool bUseVipCard = false;  // a card is active
    std::uint8_t shType = 4;
    SRealTime UseTime{};

    /// How long a card of its type lasts.
    int GetVCTime() const {
        constexpr int kTimes[] = {60, 30, 90, 30};
        return shType < std::size(kTimes) ? kTimes[shType] : 0;
    }
};
static_assert(wire_size<SVipCard> == 12);

struct SAchElement {
    std::int32_t iID = -1;
    std::int8_t ucSuc = 0;        // how often it was done
    std::int8_t ucReWardSuc = 0;  // 1 when its reward was taken
    SRealTime time{};
};
static_assert(wire_size<SAchElement> == 16);

/// The daily tasks.
struct SAchievement {
    std::int32_t iCurGameScore = 0;  // of all daily tasks
    // By task id; in 0, iID is the value of the last chest taken.
    std::array<SAchElement, MESSAGELEN_DEFINE::dr_iMaxAchievementCount> AchArray{};
};
static_assert(wire_size<SAchievement> == 4100);

// Shops.

struct CShopCenterData {
    std::int32_t m_nShopCenterIndex = 0;
    float m_fDiscountScale = 0;
    bool m_bIsSilver = false;
};
static_assert(wire_size<CShopCenterData> == 9);

struct WuShiShopItem {
    std::uint16_t ustWuShiShopID = 0;  // 0 is an empty place
    std::uint16_t ustPurchaseCount = 0;

    bool IsNull() const { return ustWuShiShopID == 0; }
};
static_assert(wire_size<WuShiShopItem> == 4);

struct SWuShiShopLog {
    std::int32_t nWuShiPoint = 0;  // the martial-shop points
    std::int64_t nLastResetTime = 0;
    std::uint16_t ustResetCountCycle = 0;
    std::array<WuShiShopItem, 5> stWuShiShopItems{};

    /// Empties the shop; points and resets stay.
    void Clear() {
        nLastResetTime = 0;
        stWuShiShopItems = {};
    }
};
static_assert(wire_size<SWuShiShopLog> == 34);

struct ShengWangShopItem {
    std::uint16_t ustShengWangShopID = 0;  // 0 is an empty place
    std::uint16_t ustPurchaseCount = 0;

    bool IsNull() const { return ustShengWangShopID == 0; }
};
static_assert(wire_size<ShengWangShopItem> == 4);

struct SShengWangShopLog {
    std::int32_t nShengWangPoint = 0;             // the reputation points
    std::int64_t i64nAccTotalShengWangPoint = 0;  // the reputation ever gained
    std::int64_t nLastResetTime = 0;
    std::uint16_t ustResetCountCycle = 0;
    std::array<ShengWangShopItem, 5> stShengWangShopItems{};

    /// Empties the shop; points and resets stay.
    void Clear() {
        nLastResetTime = 0;
        stShengWangShopItems = {};
    }
};
static_assert(wire_size<SShengWangShopLog> == 42);

struct SCurrency {
    std::array<std::int64_t, 10> sTeamBattle{};  // by eOtherCurrencyType
};
static_assert(wire_size<SCurrency> == 80);

// The treasure dig.

struct STovu_XunBao {
    std::uint8_t byCurXBID = 0;        // the board; 0 when there is none
    std::uint8_t byXBCount = 0;        // cells dug on it
    std::uint8_t byClaimBaoXiang = 0;  // the last chest taken: 30, 60 or 90 digs
    std::int64_t lnStartTime = 0;
    std::int64_t lnLastXBTime = 0;
    std::array<std::uint8_t, 90> usrXBTuStatus{};  // 1 for each cell dug
    std::array<std::uint16_t, 90> usrXBKu{};       // what each cell gave
    std::uint16_t ustTodayXBCount = 0;             // digs of this day

    bool HasDig(int cell) const {
        return cell >= 0 && cell < std::ssize(usrXBTuStatus) && usrXBTuStatus[cell] == 1;
    }
};
static_assert(wire_size<STovu_XunBao> == 291);
