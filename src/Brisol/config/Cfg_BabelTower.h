#pragma once
#include "Brisol/config/ShopOfferCfg.h"

/// A page of the babel tower's window and the floors that its title names.
struct BabelTowerPageCfg {
    std::int32_t PageNum = 0;
    std::int32_t Begin_Id = 0;
    std::int32_t End_Id = 0;
    static const Attributes<BabelTowerPageCfg> kAttributes;
};

/// The babel tower: who may enter, what it costs, and how to leave it with the rewards.
struct Cfg_BabelTower {
    static const Sections<Cfg_BabelTower> kSections;

    std::uint16_t m_ustBabelTower_MaxUIEffectLevel = 15;  // up to this level its button shines
    std::uint16_t m_ustBabelTower_MaxFloor = 200;
    std::uint16_t m_ustBabelTower_MinLevel = 25;
    SteppedValue m_BabelTowerEntryPrice{{}, 200};  // energy for the day's n-th visit

    std::uint32_t m_uiBabelTower_RetainRewardPrice = 50;  // silver
    // The character variable that counts how often rewards were kept; the first time there is no advert.
    std::int16_t m_stRetainReward_Ads_FirstSkipAds_CharVarID = 1104;

    // The item that opens the way out
    std::uint32_t m_uiBabelTower_Escape_Item_Prob = 500;
    std::uint16_t m_ustBabelTower_Escape_Need_ItemId = 0;
    std::uint16_t m_ustBabelTower_Escape_Need_ItemNum = 0;
    std::uint32_t m_uiBabelTower_Escape_Item_SilverPrice = 5;

    std::int32_t m_hrBabelTowerResetCoolDownDaily = 0;  // seconds after midnight
    SteppedValue m_BabelTowerResetCoolDown{{}, 86400};  // seconds by rank

    std::vector<BabelTowerPageCfg> m_lstBabelTowerCfgs;

    /// The first page with that number, or none.
    const BabelTowerPageCfg* GetBabelTowerCfg(std::int32_t nPageNum) const;
};
