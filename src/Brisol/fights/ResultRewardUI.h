#pragma once
#include "Brisol/items/RewardItemCtrl.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct HeroHealthCtrl : RowBinder {
    UI_WIDGET(SceneObject, HeroBaseIcon, "", "herocell")
    UI_WIDGET(Label, Label_Health, "", "")

    /// Empty for a hero whom the player doesn't have.
    void UpdateInfo(std::int64_t lHeroOnlyID);
};

struct Entry_LotteryItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "itemcell")
    std::uint16_t ItemID = 0;
};

struct ResultRewardUI : Binder {
    ResultRewardUI() : Binder("ResultReward") {}
    UI_WIDGET(SceneObject, Panel_Shengli, "", "caption=战斗胜利")
    UI_WIDGET(Label, Label_ExpCount, "Panel_Shengli", "caption=经验")
    UI_WIDGET(Label, Label_MoneyCount, "Panel_Shengli", "caption=铜钱")
    UI_WIDGET(Label, Label_PotentialCount, "Panel_Shengli", "caption=潜能")
    UI_WIDGET(Label, Label_MessageInfo, "Panel_Shengli", "")
    UI_WIDGET(Grid, Grid_RewardItem, "Panel_Shengli", "")
    UI_WIDGET(Button, RewardItem, "Panel_Shengli", "template", RewardItemCtrl)
    UI_WIDGET(Label, Label_PackageFull, "Panel_Shengli", "hidden caption=背包已满")
    UI_WIDGET(Label, Label_NoItems, "Panel_Shengli", "hidden caption=这一战没有捡到东西")
    UI_WIDGET(Button, Button_ResultRewardSucc, "Panel_Shengli", "caption=确定")

    UI_WIDGET(SceneObject, Panel_Shibai, "", "hidden caption=战斗失败")
    UI_WIDGET(Label, Label_FaildInfo, "Panel_Shibai", "caption=胜败乃兵家常事")
    UI_WIDGET(Grid, Grid_HeroHealth, "Panel_Shibai", "")
    UI_WIDGET(Button, HeroHealth, "Panel_Shibai", "template", HeroHealthCtrl)
    UI_WIDGET(Button, Button_Team, "Panel_Shibai", "caption=调整阵容")
    UI_WIDGET(Button, Button_Profile, "Panel_Shibai", "caption=提升角色")
    UI_WIDGET(Button, Button_TongTianTa, "Panel_Shibai", "caption=通天塔")
    UI_WIDGET(Button, Button_LianDan, "Panel_Shibai", "caption=炼丹")
    UI_WIDGET(Button, Button_ResultRewardFail, "Panel_Shibai", "caption=确定")

    UI_WIDGET(SceneObject, Panel_QieCuo, "", "hidden caption=切磋胜利")
    UI_WIDGET(Sprite, Sprite_NPCBg, "Panel_QieCuo", "")  // the picture of the NPC
    UI_WIDGET(Label, Label_NpcName, "Panel_QieCuo", "")
    UI_WIDGET(Label, Label_NpcLevel, "Panel_QieCuo", "caption=等级")
    UI_WIDGET(Label, Label_ChatInfo, "Panel_QieCuo", "")
    UI_WIDGET(Grid, Grid_LotteryItem, "Panel_QieCuo", "")
    UI_WIDGET(Button, Entry_LotteryItem, "Panel_QieCuo", "template", Entry_LotteryItemCtrl)
    UI_WIDGET(Button, Button_ResultRewardLottery, "Panel_QieCuo", "caption=抽取奖励")

    UI_WIDGET(SceneObject, Panel_BiWuDaHui, "", "hidden caption=比武大会")
    UI_WIDGET(Sprite, Sprite_ShengLiBw, "Panel_BiWuDaHui", "")
    UI_WIDGET(Sprite, Sprite_ShiBaiBw, "Panel_BiWuDaHui", "hidden")
    UI_WIDGET(Label, Label_BiWuJiFenCont, "Panel_BiWuDaHui", "caption=积分")
    UI_WIDGET(Label, Label_TongXingZhengCount, "Panel_BiWuDaHui", "caption=通行证")
    UI_WIDGET(Grid, Grid_RewardItemBw, "Panel_BiWuDaHui", "")
    UI_WIDGET(Button, RewardItemBw, "Panel_BiWuDaHui", "template", RewardItemCtrl)
    UI_WIDGET(Label, Label_PackageFullBw, "Panel_BiWuDaHui", "hidden caption=背包已满")
    UI_WIDGET(Button, Button_ResultRewardBw, "Panel_BiWuDaHui", "caption=确定")
};
