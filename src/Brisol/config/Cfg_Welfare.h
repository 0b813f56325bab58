#pragma once
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Settings.h"

/// The price of a treasure dig.
struct CXunbao_DigCfg {
    std::uint16_t ustYuanBao = 0;  // silver; 0 when it is paid in money
    std::uint16_t ustYinLiang = 0;
    static const Attributes<CXunbao_DigCfg> kAttributes;
};

/// Treasure digs, the monthly sign-in and the gift for the first charge.
struct Cfg_Welfare {
    static const Sections<Cfg_Welfare> kSections;

    std::uint16_t m_ustTovu_XunBao_ResetYuanBao = 0;                       // silver
    DictionaryView<std::uint8_t, CXunbao_DigCfg> m_mapTovu_XunBao_DigCfg;  // from that dig of the day on

    std::uint32_t m_unTovu_MonthlyCalendarSign = 0;  // silver for a day made up for
    // The character variable that holds the day of the month of the last sign-in
    std::uint16_t m_usTovu_MonthlyCalendarSign_IsClaimCharVar = 0;

    std::vector<SReward> m_lstFirstCharge_Item;                         // at most kMaxFirstChargeItems
    DictionaryView<std::int32_t, std::uint16_t> m_mapFirstCharge_Miji;  // manual by the main hero's camp
    DictionaryView<std::int32_t, std::uint16_t> m_mapFirstCharge_GiveHero;
    static constexpr std::size_t kMaxFirstChargeItems = 10;

    /// The price of the day's n-th dig, or none; for 0 that of the last ones.
    const CXunbao_DigCfg* GetTovuXunBaoDigCfg(std::uint16_t ustDigCount) const;
};
