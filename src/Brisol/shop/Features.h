#pragma once
#include "Brisol/ui/eAllUIs.h"

/// What the buttons of the main screen lead to, and quests and other windows, too.
struct Features {
    enum class Feature {
        Practise,
        Alchemy,
        Smith,
        Smelt,
        BookStore,
        Mail,
        RecruitHeroFast,
        RandomShop,
        Shop,
        VipCard,
        Welfare,
        JiJin,
        Discount,
        FirstChe,
        YaBiao,
        LotteryItem,
        XunBao,
        ADReward,
        BabelTower,
        PaTa,
        BiWu,
    };
    /// False while the feature is closed to the player, which a tip then tells.
    static bool OpenFeature(Feature feature);
    static bool IsUnlocked(Feature feature, bool bShowTips);
    /// Whether OpenFeature would open it; else the same tip.
    static bool CanOpen(Feature feature);
    /// The server has closed the feature for everybody.
    static bool IsForceClosed(Feature feature);
    /// None for what has no window of its own.
    static eAllUIs WindowOf(Feature feature);
};
