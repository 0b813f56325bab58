/*
 * Keeps the VIP gifts in a table keyed by number, where one gift carries its own list of items.
 * Code that needs a gift asks for it by that number and reads the items from the result.
 */
#pragma once
#include "PellorEngine/Settings.h"

struct SRechargeGiftItem {
    std::uint16_t shItemID = 0;
    std::uint16_t shCount = 1;
    std::uint16_t shItemQuality = 1;
    std::uint16_t shItemIntensifyLevel = 0;
    std::uint16_t usProfession = 42;
    std::uint16_t shShowType = 0;
    std::string strItemName;
    static const Attributes<SRechargeGiftItem> kAttributes;
};

struct RechargeGiftInfo {
    std::int32_t nVIPLevel = 0;
    std::uint16_t nVIPGiftItemID = 0;
    std::string strGiftLvlInfo;
    std::uint16_t nSystemVar = 0;
    std::vector<SRechargeGiftItem> vecItemInfo;
    static const Attributes<RechargeGiftInfo> kAttributes;
};

/// The gift of each VIP level.
class CRechargeGiftConfig : public Settings<CRechargeGiftConfig> {
public:
    static constexpr std::string_view kFile = "RechargeGift.xml";
    static const Sections<CRechargeGiftConfig> kSections;

    DictionaryView<std::int32_t, RechargeGiftInfo> m_vecRechargeGiftInfo;

    // The number is a key, not a position, despite the member's name. The result is null when no
    // gift has it, so test it before use.
    const RechargeGiftInfo* GetRechargeGiftInfoByIndex(std::int32_t nIndex) const {
        return m_vecRechargeGiftInfo.Find(nIndex);
    }

    std::int32_t m_nElements = 0;  // of the file: a gift counts only where its number is its place
};
