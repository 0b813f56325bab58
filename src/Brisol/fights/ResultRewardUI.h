/*
 * Binds the widgets of a window whose content is split over four panels, of which Panel_Shengli
 * alone isn't marked hidden. Each other widget names one of these panels as the place it belongs
 * to. A list is a Grid together with a button marked as template, whose last argument is the class
 * of the cells made from it. The cell classes declared here look up their own data by id, so
 * whoever fills a list passes on no more than an id.
 */
#pragma once
#include "Brisol/items/RewardItemCtrl.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Remembers nothing of the hero: health and picture are read when UpdateInfo runs, so a later
// change shows only after another call.
struct HeroHealthCtrl : RowBinder {
    UI_WIDGET(SceneObject, HeroBaseIcon, "", "")
    UI_WIDGET(Label, Label_Health, "", "")

    /// Empty for a hero whom the player doesn't have.
    void UpdateInfo(std::int64_t lHeroOnlyID);
};

// Keeps the id of its item, 0 until UpdateInfo first runs, so that a cell can be asked which item
// it stands for.
struct Entry_LotteryItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    std::uint16_t ItemID = 0;

    /// Empty for an unknown item.
    void UpdateInfo(std::uint16_t ustItemID);
};

// Both lists of rewards, Grid_RewardItem and Grid_RewardItemBw, use RewardItemCtrl for their
// cells, so one method that takes a grid and a model can fill either.
struct ResultRewardUI : Binder {
    ResultRewardUI() : Binder("ResultReward") {}
    UI_WIDGET(SceneObject, Panel_Shengli, "", "")
    UI_WIDGET(Label, Label_ExpCount, "Panel_Shengli", "")
    UI_WIDGET(Label, Label_MoneyCount, "Panel_Shengli", "")
    UI_WIDGET(Label, Label_PotentialCount, "Panel_Shengli", "")
    UI_WIDGET(Label, Label_MessageInfo, "Panel_Shengli", "")
    UI_WIDGET(Grid, Grid_RewardItem, "Panel_Shengli", "")
    UI_WIDGET(Button, RewardItem, "Panel_Shengli", "template", RewardItemCtrl)
    UI_WIDGET(Label, Label_PackageFull, "Panel_Shengli", "hidden")
    UI_WIDGET(Label, Label_NoItems, "Panel_Shengli", "hidden")
    UI_WIDGET(Button, Button_ResultRewardSucc, "Panel_Shengli", "")

    UI_WIDGET(SceneObject, Panel_Shibai, "", "hidden")
    UI_WIDGET(Label, Label_FaildInfo, "Panel_Shibai", "")
    UI_WIDGET(Grid, Grid_HeroHealth, "Panel_Shibai", "")
    UI_WIDGET(Button, HeroHealth, "Panel_Shibai", "template", HeroHealthCtrl)
    UI_WIDGET(Button, Button_Team, "Panel_Shibai", "")
    UI_WIDGET(Button, Button_Profile, "Panel_Shibai", "")
    UI_WIDGET(Button, Button_TongTianTa, "Panel_Shibai", "")
    UI_WIDGET(Button, Button_LianDan, "Panel_Shibai", "")
    UI_WIDGET(Button, Button_ResultRewardFail, "Panel_Shibai", "")

    UI_WIDGET(SceneObject, Panel_QieCuo, "", "hidden")
    UI_WIDGET(Sprite, Sprite_NPCBg, "Panel_QieCuo", "")  // the picture of the NPC
    UI_WIDGET(Label, Label_NpcName, "Panel_QieCuo", "")
    UI_WIDGET(Label, Label_NpcLevel, "Panel_QieCuo", "")
    UI_WIDGET(Label, Label_ChatInfo, "Panel_QieCuo", "")
    UI_WIDGET(Grid, Grid_LotteryItem, "Panel_QieCuo", "")
    UI_WIDGET(Button, Entry_LotteryItem, "Panel_QieCuo", "template", Entry_LotteryItemCtrl)
    UI_WIDGET(Button, Button_ResultRewardLottery, "Panel_QieCuo", "")

    UI_WIDGET(SceneObject, Panel_BiWuDaHui, "", "hidden")
    UI_WIDGET(Sprite, Sprite_ShengLiBw, "Panel_BiWuDaHui", "")
    UI_WIDGET(Sprite, Sprite_ShiBaiBw, "Panel_BiWuDaHui", "hidden")
    UI_WIDGET(Label, Label_BiWuJiFenCont, "Panel_BiWuDaHui", "")
    UI_WIDGET(Label, Label_TongXingZhengCount, "Panel_BiWuDaHui", "")
    UI_WIDGET(Grid, Grid_RewardItemBw, "Panel_BiWuDaHui", "")
    UI_WIDGET(Button, RewardItemBw, "Panel_BiWuDaHui", "template", RewardItemCtrl)
    UI_WIDGET(Label, Label_PackageFullBw, "Panel_BiWuDaHui", "hidden")
    UI_WIDGET(Button, Button_ResultRewardBw, "Panel_BiWuDaHui", "")
};
