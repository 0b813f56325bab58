#pragma once
#include "Brisol/config/ShopOfferCfg.h"

/// The point shops, escorts, ranked fights and the monthly card.
struct SystemCommon_Activities {
    static const Sections<SystemCommon_Activities> kSections;

    ShopOfferCfg m_WuShiShopOffer;
    ShopOfferCfg m_ShengWangShopOffer;

    // Escorts. Task ids are character variables and task counters of what was done today.
    std::int32_t m_nTask_bcpz = 0;  // better carts
    std::int32_t m_nTaskid_yb = 0;  // escorts
    std::int32_t m_nCount_yb = 0;
    std::int32_t m_nTaskid_jb = 0;  // robberies
    std::int32_t m_nCount_jb = 0;
    std::int32_t m_nTaskid_jbsx = 0;  // other carts to rob
    std::int32_t m_nCount_jbsx = 0;
    std::int32_t m_nTaskid_jbsxxh = 0;
    std::int32_t m_nShengPinZhi_yb = 0;  // silver for a better cart
    std::int32_t m_nStartTime_yb = 0;    // server time in seconds after midnight
    std::int32_t m_nEndTime_yb = 0;
    std::int32_t m_nShengPinZhijilv1_yb = 0;
    std::int32_t m_nHuBiaoShiBaiKouChu = 0;
    std::int32_t m_nQiangJieHuoDe = 0;
    std::int32_t m_nOpenYBVar = 0;

    // The ranked road
    std::int32_t nBiWuZhiLu_UnLockLv = 0;
    std::int32_t nBiWuZhiLu_Period = 0;
    std::int32_t nBiWuZhiLu_VipID = 0;           // its pass, a row of the Diamond table
    std::int32_t nBiWuZhiLu_VipAddIntegral = 0;  // points that come with it

    // The ranked tournament
    std::int32_t nBiWuDaHui_UnLockLv = 0;
    std::int32_t nBiWuDaHui_InitScore = 0;
    std::int32_t nBiWuDaHui_QuestID = 0;
    std::int32_t nBiWuDaHui_TaskID = 0;       // counts the day's fights
    std::int32_t nBiWuDaHui_EnemyTaskID = 0;  // counts other opponents asked for
    std::int32_t nBiWuDaHui_EnemyTaskMax = 0;
    std::int32_t nBiWuDaHui_ClaimRewardTaskIDTaskID = 0;  // marks yesterday's reward as taken
    std::int32_t nBffseasonStartDay = 0;
    std::int32_t nBffseasonStartHour = 0;  // the final runs on Sundays from this hour
    std::int32_t nBffseasonEndHour = 0;    // to before this one

    // The monthly card
    std::int32_t nYueKaRewardTask = 0;  // the character variable that counts the rewards taken
    DictionaryView<std::int32_t, std::int32_t> mapYueKaReward_Single;  // items of who has one card
    DictionaryView<std::int32_t, std::int32_t> mapYueKaReward_Double;  // or both

    // Other prices
    std::uint32_t m_unArenaNeedEnergy = 0;
    std::uint32_t m_unRefNeedSilver = 0;
    std::uint32_t m_unBuyNeedSilver = 0;
    std::int32_t m_nShengHuoLingItemID = 0;
    std::int32_t m_nShengHuoLingExchage = 0;
    std::int32_t m_nShengHuoLingRef = 0;
    std::int32_t m_nWeiWangShopCount = 5;
};
