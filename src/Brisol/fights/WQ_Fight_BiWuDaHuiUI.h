#pragma once
#include "Brisol/fights/RewardCells.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

struct Entry_RankInfoCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "background")
    UI_WIDGET(Label, Label_Rank, "", "")
    UI_WIDGET(Sprite, base_Rank1, "", "caption=1")
    UI_WIDGET(Sprite, base_Rank2, "", "caption=2")
    UI_WIDGET(Sprite, base_Rank3, "", "caption=3")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Fight, "", "caption=战力")
    UI_WIDGET(Label, Label_Points, "", "caption=积分")
    std::int64_t n64CharacterID = 0;
};

struct Entry_EnemyInfoCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_BtnBg, "", "background")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Points, "", "caption=积分")
    UI_WIDGET(Label, Label_WinPoints, "", "")
    UI_WIDGET(Label, Label_Fighting, "", "caption=战力")
    UI_WIDGET(Button, Button_ReqFight, "", "caption=挑战")
    std::int64_t n64CharacterID = 0;
};

struct Entry_LogInfoCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "background")
    UI_WIDGET(Sprite, base_Type, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Fight, "", "caption=战力")
    UI_WIDGET(Sprite, base_Win, "", "caption=胜")
    UI_WIDGET(Sprite, base_Fail, "", "caption=败")
    UI_WIDGET(Label, Label_Points, "", "")
    UI_WIDGET(Label, Label_Desc, "", "caption=积分不变")
};

struct RankRewarItemCtrl : RewardCell {
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, Lable_Num, "", "")
};

struct Entey_RankRewardCtrl : RowBinder {
    UI_WIDGET(Sprite, bg, "", "background")
    UI_WIDGET(Sprite, bg1, "", "background")
    UI_WIDGET(Sprite, bg2, "", "background")
    UI_WIDGET(Sprite, bg3, "", "background")
    UI_WIDGET(Sprite, Color1, "", "caption=1")
    UI_WIDGET(Sprite, Color2, "", "caption=2")
    UI_WIDGET(Sprite, Color3, "", "caption=3")
    UI_WIDGET(Label, Lable_Ranking, "", "")
    UI_WIDGET(ScrollView, RR_ScrollView_Reward, "", "")
    UI_WIDGET(Grid, RR_RewardGrid, "RR_ScrollView_Reward", "")
    UI_WIDGET(Button, RankRewarItem, "RR_ScrollView_Reward", "template", RankRewarItemCtrl)
};

struct Entry_NeedIemCtrl : RewardCell {
    UI_WIDGET(Sprite, base_bg, "", "background")
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_cnt, "", "")
};

struct WQ_Fight_BiWuDaHuiUI : Binder {
    WQ_Fight_BiWuDaHuiUI() : Binder("WQ_Fight_BiWuDaHui") {}
    UI_WIDGET(Sprite, Sprite_BgPic, "", "background")
    UI_WIDGET(SceneObject, Build_Info, "", "caption=比武大会")
    UI_WIDGET(Button, Button_Help, "Build_Info", "caption=帮助")
    UI_WIDGET(Button, Button_BgMark, "Build_Info", "caption=关闭")
    UI_WIDGET(Label, Label_RefreshTime, "Build_Info", "")
    UI_WIDGET(Label, Label_EndTime, "Build_Info", "hidden caption=本周已结束")
    UI_WIDGET(ScrollView, ScrollView_RewardItemList, "Build_Info", "")
    UI_WIDGET(Grid, Grid_ItemList, "ScrollView_RewardItemList", "")
    UI_WIDGET(BoxCollider, Entry_RankInfo, "Build_Info", "template", Entry_RankInfoCtrl)
    UI_WIDGET(Label, Label_MyRank, "Build_Info", "caption=我的排名")
    UI_WIDGET(Label, Label_MyPoints, "Build_Info", "caption=我的积分")
    UI_WIDGET(Grid, Grid_GetItemList, "Build_Info", "")
    UI_WIDGET(Button, Entry_NeedIem, "Build_Info", "template", Entry_NeedIemCtrl)
    UI_WIDGET(Button, Button_YesterDay, "Build_Info", "alert caption=昨日奖励")
    UI_WIDGET(Button, Button_BiWuZhiLu, "Build_Info", "alert caption=比武之路")
    UI_WIDGET(Button, Button_RankList, "Build_Info", "caption=排名奖励")
    UI_WIDGET(Button, Button_Log, "Build_Info", "caption=战斗记录")
    UI_WIDGET(Label, Label_FightCount, "Build_Info", "")
    UI_WIDGET(Button, Button_Fight, "Build_Info", "caption=挑战")
    UI_WIDGET(Sprite, base_NeedSilverIcon, "Button_Fight", "caption=元宝")
    UI_WIDGET(Label, Label_NeedSilver, "Button_Fight", "")

    UI_WIDGET(SceneObject, ChallengeEnemyInfo, "", "hidden caption=选择对手")
    UI_WIDGETS(Button, Entry_EnemyInfo, 1, 3, "ChallengeEnemyInfo", "", Entry_EnemyInfoCtrl)
    UI_WIDGET(Label, Label_RefreshCount, "ChallengeEnemyInfo", "")
    UI_WIDGET(Button, Button_Replace, "ChallengeEnemyInfo", "caption=更换对手")
    UI_WIDGET(Button, Button_ChallengClose, "ChallengeEnemyInfo", "caption=关闭")

    UI_WIDGET(SceneObject, EnemyInfo, "", "hidden caption=对手阵容")
    UI_WIDGET(Label, Label_Enemy_Name, "EnemyInfo", "")
    UI_WIDGET(Label, Label_Enemy_Fight, "EnemyInfo", "caption=战力")
    UI_WIDGETS(Sprite, HeroBattle_quality_, 1, 5, "EnemyInfo", "")
    UI_WIDGETS(Sprite, HeroBattle_icon_, 1, 5, "EnemyInfo", "")
    UI_WIDGETS(SceneObject, Texture_Effect_, 1, 5, "EnemyInfo", "effect")
    UI_WIDGET(Button, Button_OK, "EnemyInfo", "caption=确定")

    UI_WIDGET(SceneObject, FightLog, "", "hidden caption=战斗记录")
    UI_WIDGET(ScrollView, ScrollView_LogList, "FightLog", "")
    UI_WIDGET(Label, Label_NoLog, "FightLog", "hidden caption=还没有战斗记录")
    UI_WIDGET(Grid, Grid_LogList, "ScrollView_LogList", "")
    UI_WIDGET(BoxCollider, Entry_LogInfo, "FightLog", "template", Entry_LogInfoCtrl)
    UI_WIDGET(Button, Button_CloseLog, "FightLog", "caption=关闭")

    UI_WIDGET(SceneObject, Panel_RankReward, "", "hidden caption=排名奖励")
    UI_WIDGET(ScrollView, ScrollView_RankRewardList, "Panel_RankReward", "")
    UI_WIDGET(Grid, Grid_RankRewardList, "ScrollView_RankRewardList", "")
    UI_WIDGET(Button, Entey_RankReward, "Panel_RankReward", "template", Entey_RankRewardCtrl)
    UI_WIDGET(Button, Button_CloseRank, "Panel_RankReward", "caption=关闭")

    UI_WIDGET(SceneObject, Panel_HelpBox, "", "hidden caption=帮助")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "caption=关闭")
};
