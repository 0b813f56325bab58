/*
 * Declares the widgets of the arena window and the rows that its lists are made of. The logic
 * reaches each widget through a getter formed from its name, so the odd spellings here appear
 * again in the calls, and a name can only be changed in both places. Each row struct belongs to a
 * widget marked as template, which FillList or FillRewards uses as the model for its rows; the
 * opponents are the exception, with three fixed places. Rows that lead to a player also keep his
 * character id.
 */
#pragma once
#include "Brisol/fights/RewardCells.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

/* One line of the ranking. Label_Rank and the three medals complement each other: ranks 1 to 3
   show their medal, later ones the number. The id is what OnRank hands to ShowHeroInfo. */
struct Entry_RankInfoCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Label, Label_Rank, "", "")
    UI_WIDGET(Sprite, base_Rank1, "", "")
    UI_WIDGET(Sprite, base_Rank2, "", "")
    UI_WIDGET(Sprite, base_Rank3, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Fight, "", "")
    UI_WIDGET(Label, Label_Points, "", "")
    std::int64_t n64CharacterID = 0;
};

/* One opponent to choose from. Button_ReqFight lies inside the row, and its handler finds this
   binder through the button's parent, so the button has to stay a direct child. The id is 0 while
   the place is empty, and then the row is hidden and no fight can be asked for. */
struct Entry_EnemyInfoCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_BtnBg, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Points, "", "")
    UI_WIDGET(Label, Label_WinPoints, "", "")
    UI_WIDGET(Label, Label_Fighting, "", "")
    UI_WIDGET(Button, Button_ReqFight, "", "")
    std::int64_t n64CharacterID = 0;
};

/* One past fight. base_Win and base_Fail exclude each other, and so do Label_Points and
   Label_Desc, which is shown when the points are 0. It has no id because a click on it does
   nothing. */
struct Entry_LogInfoCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Sprite, base_Type, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Fight, "", "")
    UI_WIDGET(Sprite, base_Win, "", "")
    UI_WIDGET(Sprite, base_Fail, "", "")
    UI_WIDGET(Label, Label_Points, "", "")
    UI_WIDGET(Label, Label_Desc, "", "")
};

/* A reward inside a row of the reward table. Its count label is Lable_Num, and the getter of that
   label is passed to FillRewards, since each kind of cell names its count differently. */
struct RankRewarItemCtrl : RewardCell {
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, Lable_Num, "", "")
};

/* One range of ranks with its rewards. The row contains a list of its own, with a scroll view, a
   grid and a template, so filling the outer list fills an inner one for each row. bg serves ranks
   from 4 on, while bg1 to bg3 and Color1 to Color3 serve the first three. */
struct Entey_RankRewardCtrl : RowBinder {
    UI_WIDGET(Sprite, bg, "", "")
    UI_WIDGET(Sprite, bg1, "", "")
    UI_WIDGET(Sprite, bg2, "", "")
    UI_WIDGET(Sprite, bg3, "", "")
    UI_WIDGET(Sprite, Color1, "", "")
    UI_WIDGET(Sprite, Color2, "", "")
    UI_WIDGET(Sprite, Color3, "", "")
    UI_WIDGET(Label, Lable_Ranking, "", "")
    UI_WIDGET(ScrollView, RR_ScrollView_Reward, "", "")
    UI_WIDGET(Grid, RR_RewardGrid, "RR_ScrollView_Reward", "")
    UI_WIDGET(Button, RankRewarItem, "RR_ScrollView_Reward", "template", RankRewarItemCtrl)
};

/* A reward the player gets for his present rank; here the count label is base_cnt. */
struct Entry_NeedIemCtrl : RewardCell {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_cnt, "", "")
};

/* Build_Info carries the main view. The five panels below it, ChallengeEnemyInfo, EnemyInfo,
   FightLog, Panel_RankReward and Panel_HelpBox, start hidden and are switched one by one by the
   logic. The ranges of the numbered widgets, 1 to 3 and 1 to 5, are repeated as loop bounds and
   array size in the logic and have to change with them. */
struct WQ_Fight_BiWuDaHuiUI : Binder {
    WQ_Fight_BiWuDaHuiUI() : Binder("WQ_Fight_BiWuDaHui") {}
    UI_WIDGET(Sprite, Sprite_BgPic, "", "")
    UI_WIDGET(SceneObject, Build_Info, "", "")
    UI_WIDGET(Button, Button_Help, "Build_Info", "")
    UI_WIDGET(Button, Button_BgMark, "Build_Info", "")
    UI_WIDGET(Label, Label_RefreshTime, "Build_Info", "")
    UI_WIDGET(Label, Label_EndTime, "Build_Info", "hidden")
    UI_WIDGET(ScrollView, ScrollView_RewardItemList, "Build_Info", "")
    UI_WIDGET(Grid, Grid_ItemList, "ScrollView_RewardItemList", "")
    UI_WIDGET(BoxCollider, Entry_RankInfo, "Build_Info", "template", Entry_RankInfoCtrl)
    UI_WIDGET(Label, Label_MyRank, "Build_Info", "")
    UI_WIDGET(Label, Label_MyPoints, "Build_Info", "")
    UI_WIDGET(Grid, Grid_GetItemList, "Build_Info", "")
    UI_WIDGET(Button, Entry_NeedIem, "Build_Info", "template", Entry_NeedIemCtrl)
    UI_WIDGET(Button, Button_YesterDay, "Build_Info", "")
    UI_WIDGET(Button, Button_BiWuZhiLu, "Build_Info", "")
    UI_WIDGET(Button, Button_RankList, "Build_Info", "")
    UI_WIDGET(Button, Button_Log, "Build_Info", "")
    UI_WIDGET(Label, Label_FightCount, "Build_Info", "")
    UI_WIDGET(Button, Button_Fight, "Build_Info", "")
    UI_WIDGET(Sprite, base_NeedSilverIcon, "Button_Fight", "")
    UI_WIDGET(Label, Label_NeedSilver, "Button_Fight", "")

    UI_WIDGET(SceneObject, ChallengeEnemyInfo, "", "hidden")
    UI_WIDGETS(Button, Entry_EnemyInfo, 1, 3, "ChallengeEnemyInfo", "", Entry_EnemyInfoCtrl)
    UI_WIDGET(Label, Label_RefreshCount, "ChallengeEnemyInfo", "")
    UI_WIDGET(Button, Button_Replace, "ChallengeEnemyInfo", "")
    UI_WIDGET(Button, Button_ChallengClose, "ChallengeEnemyInfo", "")

    UI_WIDGET(SceneObject, EnemyInfo, "", "hidden")
    UI_WIDGET(Label, Label_Enemy_Name, "EnemyInfo", "")
    UI_WIDGET(Label, Label_Enemy_Fight, "EnemyInfo", "")
    UI_WIDGETS(Sprite, HeroBattle_quality_, 1, 5, "EnemyInfo", "")
    UI_WIDGETS(Sprite, HeroBattle_icon_, 1, 5, "EnemyInfo", "")
    UI_WIDGETS(SceneObject, Texture_Effect_, 1, 5, "EnemyInfo", "effect")
    UI_WIDGET(Button, Button_OK, "EnemyInfo", "")

    UI_WIDGET(SceneObject, FightLog, "", "hidden")
    UI_WIDGET(ScrollView, ScrollView_LogList, "FightLog", "")
    UI_WIDGET(Label, Label_NoLog, "FightLog", "hidden")
    UI_WIDGET(Grid, Grid_LogList, "ScrollView_LogList", "")
    UI_WIDGET(BoxCollider, Entry_LogInfo, "FightLog", "template", Entry_LogInfoCtrl)
    UI_WIDGET(Button, Button_CloseLog, "FightLog", "")

    UI_WIDGET(SceneObject, Panel_RankReward, "", "hidden")
    UI_WIDGET(ScrollView, ScrollView_RankRewardList, "Panel_RankReward", "")
    UI_WIDGET(Grid, Grid_RankRewardList, "ScrollView_RankRewardList", "")
    UI_WIDGET(Button, Entey_RankReward, "Panel_RankReward", "template", Entey_RankRewardCtrl)
    UI_WIDGET(Button, Button_CloseRank, "Panel_RankReward", "")

    UI_WIDGET(SceneObject, Panel_HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "")
};
