/*
 * Declares the widgets of the escort window by name, each with the panel it sits under and flags
 * such as hidden, template or effect. BiaoChePanel is the page for the player's own cart and
 * JieBiaoPanel the page for robbing others; the latter starts hidden, as do EnemyInfo,
 * Panel_Protect_Report and Panel_HelpBox. WQ_YaBiaoLogic is built on this binder and works on its
 * widgets. Small row types describe the parts that repeat, so that one set of names serves several
 * tabs, qualities, rewards, carts and report lines.
 */
#pragma once
#include "Brisol/fights/RewardCells.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Shared by Button_GoTo_BiaoChe and Button_GoTo_JieBiao, so both page buttons offer the same
// Sprite_CurBg and can be marked by the same code.
struct WQ_YaBiao_Tab : RowBinder {
    UI_WIDGET(Sprite, Sprite_CurBg, "", "")
};

// Goes with the five Label_BCQuality labels, one for each quality a cart can have, and gives each
// label a Sprite of its own.
struct WQ_YaBiao_Quality : RowBinder {
    UI_WIDGET(Sprite, Sprite, "", "")
};

// Derives from RewardCell instead of RowBinder, so code that works on any RewardCell accepts it.
// It belongs to the template Item_RewardItem, since the number of rewards isn't fixed by the
// window.
struct Item_RewardItemCtrl : RewardCell {
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_cnt, "", "")
};

// One of seven fixed slots on the robbing page. The slot's number says nothing about which cart it
// shows: Place does, and a click has to go by it. Its default 0 is also the place of the first
// cart, so 0 can't serve as a mark for an empty slot.
struct Item_JieBiaoInfoCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite, "", "")
    UI_WIDGET(Sprite, Icon, "", "")
    UI_WIDGET(SceneObject, BiaoChe_Texture_Effect, "", "effect hidden")
    UI_WIDGET(Label, Label_NameStatus, "", "")
    UI_WIDGET(Label, Label_NameQuality, "", "")
    UI_WIDGET(Button, Button_JieBiao, "", "")
    std::size_t Place = 0;  // of its cart among all
};

// One line of the robbery report. The report's length varies, so the window holds a single
// template for it and no numbered run as for the carts.
struct Item_YaBiao_Protect_ReportCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite, "", "")
    UI_WIDGET(Label, Label_Status, "", "")
    UI_WIDGET(Label, Label_Time, "", "")
    UI_WIDGET(Label, Label_Desc, "", "")
};

struct WQ_YaBiaoUI : Binder {
    WQ_YaBiaoUI() : Binder("WQ_YaBiao") {}
    // The third argument names the parent, which is itself a widget declared further up, so
    // renaming a panel means changing its children too. UI_WIDGETS declares a numbered run from
    // its first to its last number: 1, 7 for Item_JieBiao_BiaoChe has to agree with kCarts in
    // WQ_YaBiaoLogic.
    UI_WIDGET(Button, Button_GoTo_BiaoChe, "", "", WQ_YaBiao_Tab)
    UI_WIDGET(Button, Button_GoTo_JieBiao, "", "", WQ_YaBiao_Tab)
    UI_WIDGET(Button, Button_YaBiaoRule, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(Label, Label_JieBiaoCount, "", "")

    UI_WIDGET(SceneObject, BiaoChePanel, "", "")
    UI_WIDGET(Label, Label_LaveBiaoCheCount, "BiaoChePanel", "")
    UI_WIDGET(SceneObject, YunBiaoPanel, "BiaoChePanel", "hidden")
    UI_WIDGET(Sprite, YunBiaoBg, "YunBiaoPanel", "tween")
    UI_WIDGET(SceneObject, BiaoChe_Texture_Effect, "YunBiaoPanel", "effect")
    UI_WIDGET(SceneObject, BiaoChe_YiBao_Group, "BiaoChePanel", "")
    UI_WIDGET(Label, Label_BiaoCheName, "BiaoChe_YiBao_Group", "")
    UI_WIDGET(Sprite, Sprite_BiaoCheIcon, "BiaoChe_YiBao_Group", "")
    UI_WIDGET(Label, Label_BiaoCheStatus, "BiaoChe_YiBao_Group", "hidden")
    UI_WIDGET(Label, Label_BiaoChNeedTime, "BiaoChe_YiBao_Group", "")
    UI_WIDGETS(Label, Label_BCQuality, 1, 5, "BiaoChe_YiBao_Group", "", WQ_YaBiao_Quality)
    UI_WIDGET(Button, Button_UpgradeBiaoCheQuality, "BiaoChe_YiBao_Group", "")
    UI_WIDGET(Label, Label_UpgradeBiaoCheQuality_NeedDiamond, "Button_UpgradeBiaoCheQuality", "")
    UI_WIDGET(SceneObject, BiaoChe_Reward_Group, "BiaoChePanel", "")
    UI_WIDGET(Label, Label_Reward_Status, "BiaoChe_Reward_Group", "")
    UI_WIDGET(ScrollView, ScrollViewReward, "BiaoChe_Reward_Group", "")
    UI_WIDGET(Grid, GridReward, "ScrollViewReward", "")
    UI_WIDGET(Button, Item_RewardItem, "BiaoChe_Reward_Group", "template", Item_RewardItemCtrl)
    UI_WIDGET(Label, Label_Reward_FightPower, "BiaoChePanel", "")
    UI_WIDGET(Label, Label_Hours, "BiaoChePanel", "")
    UI_WIDGET(Button, Button_Protect_Report, "BiaoChePanel", "hidden")
    UI_WIDGET(Label, Label_Protect_Report_Count, "Button_Protect_Report", "")
    UI_WIDGET(Button, Button_Start_BiaoChe, "BiaoChePanel", "")
    UI_WIDGET(Button, Button_Reward_Claim, "BiaoChePanel", "hidden")

    UI_WIDGET(SceneObject, JieBiaoPanel, "", "hidden")
    UI_WIDGET(Label, Label_JieQuInfo, "JieBiaoPanel", "")
    UI_WIDGET(Button, Button_JieQuInfo, "JieBiaoPanel", "")
    UI_WIDGET(Label, Label_BiaoCheHighQualityName, "JieBiaoPanel", "hidden")
    UI_WIDGETS(SceneObject, Item_JieBiao_BiaoChe, 1, 7, "JieBiaoPanel", "", Item_JieBiaoInfoCtrl)
    UI_WIDGET(SceneObject, Item_JieBiao_BiaoChe8, "JieBiaoPanel", "hidden")  // never used
    UI_WIDGET(Label, Label_JieBiao_FightPower, "JieBiaoPanel", "")
    UI_WIDGET(Label, Label_RefectCount, "JieBiaoPanel", "")
    UI_WIDGET(Button, Button_Refresh_BiaoChe, "JieBiaoPanel", "")
    UI_WIDGET(Button, Button_AddJieBiaoCount, "JieBiaoPanel", "")

    UI_WIDGET(SceneObject, EnemyInfo, "", "hidden")
    UI_WIDGET(Label, Label_Name, "EnemyInfo", "")
    UI_WIDGET(Sprite, Sprite_BJ_BiaoCheIcon, "EnemyInfo", "")
    UI_WIDGET(Label, Label_BJ_BiaoCheName, "EnemyInfo", "")
    UI_WIDGET(Label, Label_BJ_BiaoCheInfo, "EnemyInfo", "")
    UI_WIDGETS(Sprite, HeroBattle_quality_, 1, 5, "EnemyInfo", "")
    UI_WIDGETS(Sprite, HeroBattle_icon_, 1, 5, "EnemyInfo", "")
    UI_WIDGETS(SceneObject, Texture_Effect_, 1, 5, "EnemyInfo", "effect")
    UI_WIDGET(Label, Label_BattleNum, "EnemyInfo", "")
    UI_WIDGET(Button, Button_OK, "EnemyInfo", "")
    UI_WIDGET(Button, Button_Escape, "EnemyInfo", "")

    UI_WIDGET(SceneObject, Panel_Protect_Report, "", "hidden")
    UI_WIDGET(ScrollView, ScrollView_Protect_Report, "Panel_Protect_Report", "")
    UI_WIDGET(Grid, Grid_Protect_Report, "ScrollView_Protect_Report", "")
    UI_WIDGET(SceneObject, Item_YaBiao_Protect_Report, "Panel_Protect_Report", "template",
              Item_YaBiao_Protect_ReportCtrl)
    UI_WIDGET(Button, Button_CloseProtect_Report, "Panel_Protect_Report", "")

    UI_WIDGET(SceneObject, Panel_HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "")
};
