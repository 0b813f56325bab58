/*
 * Small records of general use, such as a time, ranks, id and value pairs, rewards, pack slots and
 * attribute changes, which larger messages embed. They are mostly plain data; BabelPackItem can
 * tell whether it is empty, and ENOTIFICATION_MODEL tests the flags that SCharAttrChange carries.
 */
#pragma once
#include "Brisol/tables/SharedRecords.h"
#include "Utilites/net/Message.h"

// Exact to the minute only, and without a time zone.
struct SRealTime {
    std::uint16_t wYear = 0;
    std::uint16_t wMonth = 0;
    std::uint16_t wDay = 0;
    std::uint16_t wHour = 0;
    std::uint16_t wMinute = 0;
};
static_assert(wire_size<SRealTime> == 10);

struct SRank {
    std::uint8_t first = 0;
    std::uint8_t second = 0;
};
static_assert(wire_size<SRank> == 2);

struct SRankManager {
    std::array<SRank, 16> rankArray{};
};
static_assert(wire_size<SRankManager> == 32);

struct SExternalVIP {
    std::uint16_t shExternalTYPE = 0;
    std::uint16_t shVIPLevel = 0;
    // A whole byte, unlike the two flags after it, so comparing it with 1 is not the same as
    // testing for non-zero.
    std::uint8_t bIsVIP = 0;
    bool bYear = false;
    bool bSuper = false;
};
static_assert(wire_size<SExternalVIP> == 7);

struct SCommonData {
    std::int32_t m_nID = 0;
    bool m_bValue = false;
};
static_assert(wire_size<SCommonData> == 5);

struct SCommonDataEx {
    std::int32_t m_nID = 0;
    std::int32_t m_nValue = 0;
};
static_assert(wire_size<SCommonDataEx> == 8);

struct SRewardItemsData {
    std::uint16_t usType = 0;
    std::uint16_t usItemID = 0;
    std::uint32_t dwDamage = 0;
};
static_assert(wire_size<SRewardItemsData> == 8);

struct BabelPackItem {
    std::uint16_t ustItemID = 65535;
    std::int64_t nOnlyInt = 0;
    std::uint16_t ustItemCount = 0;

    // One missing part makes the slot empty: item 300 with a count of 0 is null although its id is
    // still there. Both 0 and 65535 stand for no item.
    bool IsNull() const { return ustItemID == 0 || ustItemID == 65535 || nOnlyInt == 0 || ustItemCount == 0; }
};
static_assert(wire_size<BabelPackItem> == 12);

/// Which changes of a value are announced to the player: flags.
struct ENOTIFICATION_MODEL {
    enum : std::uint8_t {
        eNoticeModel_None = 0,
        eNoticeModel_Upward = 2,
        eNoticeModel_Downward = 4,
        eNoticeModel_Difference = 8,
        // A bit of its own, not the sum of the others: IS_SHOW_UP(16) is false, while 2 + 4 = 6
        // passes both IS_SHOW_UP and IS_SHOW_DOWN. Code that honours it has to ask IS_SHOW_ALL as
        // well.
        eNoticeModel_All = 16,
        Default = eNoticeModel_Upward,
    };
    static constexpr bool IS_SHOW_UP(std::uint8_t model) { return model & eNoticeModel_Upward; }
    static constexpr bool IS_SHOW_DOWN(std::uint8_t model) { return model & eNoticeModel_Downward; }
    static constexpr bool IS_SHOW_DIFF(std::uint8_t model) { return model & eNoticeModel_Difference; }
    static constexpr bool IS_SHOW_ALL(std::uint8_t model) { return model & eNoticeModel_All; }
};

struct SCharAttrChange {
    std::uint16_t ustWhichAttr = 0;                                      // attribute id
    // Starts with the flag for all, not with ENOTIFICATION_MODEL::Default, which is upward only.
    std::uint8_t btNoticeModel = ENOTIFICATION_MODEL::eNoticeModel_All;  // flags
    SCharAttrChangeUnionData data{0.1f, 0};
};
static_assert(wire_size<SCharAttrChange> == 15);
