#pragma once
#include "Brisol/config/ShopOfferCfg.h"

/// What a draw of several lots at once costs, and what drawing as many again does: silver, or tickets.
struct LotteryPrice {
    std::uint32_t uiPrice = 0;
    std::uint32_t uiRepeatPrice = 0;
    std::uint32_t uiTicket = 0;
    std::uint32_t uiRepeatTicket = 0;
    static const Attributes<LotteryPrice> kAttributes;
};

/// The offers at home: lottery, recruits and the random shop. Prices are in silver.
struct Cfg_Offers {
    static const Sections<Cfg_Offers> kSections;

    std::uint32_t m_uiLotteryResetItemsPrice = 100;
    std::uint32_t m_uiLotteryResetSpanTime = 86400;  // seconds until the lots change by themselves
    DictionaryView<std::int32_t, LotteryPrice> m_dictLotteryItemPrice;  // by number of lots
    DictionaryView<std::int32_t, std::int32_t> m_mapLotteryGuarantee;   // draws until a lot of that rank

    ShopOfferCfg m_RecruitHeroOffer;
    std::uint16_t m_ustRecruitHeroAlertHeroQuality_Reset = 6;  // asks before such a hero goes
    bool m_bRecruitHeroShowPrice_Reset = false;

    ShopOfferCfg m_RandomShopOffer;
    std::uint16_t m_ustRandomShopAlertItemQuality_Reset = 6;            // asks before such an item goes
    std::vector<std::uint16_t> m_listRanRandomShopAlertItemType_Reset;  // of these types; empty for all
    bool m_bRandomShopShowPrice_Reset = false;

    /// 0 for a number of lots without a price.
    std::uint32_t GetLotteryPrice(std::uint16_t ustLotteryNum, bool bRepeat) const {
        const LotteryPrice price = m_dictLotteryItemPrice.Get(ustLotteryNum);
        return bRepeat ? price.uiRepeatPrice : price.uiPrice;
    }
    std::uint32_t GetLotteryTicket(std::uint16_t ustLotteryNum, bool bRepeat) const {
        const LotteryPrice price = m_dictLotteryItemPrice.Get(ustLotteryNum);
        return bRepeat ? price.uiRepeatTicket : price.uiTicket;
    }
};
