/*
 * Declares the widgets of the fight tab, so that the panel classes reach them through getters such
 * as GetLabel_MoneyObject instead of searching by name. WQ_GameMain_FightUI describes the tab
 * itself, and the Ctrl types describe rows that are made from its templates. A row holds its
 * widgets together with the id of what it shows, which is how a tap on it finds its quest or city.
 * Renaming an entry renames its getter, so the code that calls it must change too.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

// The row type of the Btn_buff template. BufferID stays 0 until the row is filled.
struct Btn_buffCtrl : RowBinder {
    UI_WIDGET(Sprite, Item_Bg, "", "")
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, Label_Time, "", "")
    std::int32_t BufferID = 0;  // of the altar buff table
};

// One quest in the list. InitTaskData writes the id and both texts; OnTask follows the quest by
// that id, and the renewal of time limits looks it up the same way. The row's object is also
// expected to carry a BoxCollider and a child called Paper, which FitPaper sizes to the texts and
// which aren't declared here.
struct TaskTraceCtrl : RowBinder {
    // The title is shown for each quest. The description below it is switched off for quests that
    // are neither the one shown whole nor timed, and the row shrinks with it.
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(Label, Label_Desc, "", "")
    std::int32_t m_nTaskID = 0;
};

// One city on the map. ShowCities places the cell and stores the map id in CityID, and OnCity
// hands that id to the detail window. The Button that ShowCities tints sits on the row's own
// object, so it isn't among the widgets here.
struct CityCellCtrl : RowBinder {
    // The picture comes from the city's row in the table. The title is tinted grey together with
    // the button while the city is locked, and BtnLock is visible just then.
    UI_WIDGET(Sprite, Sprite_BtnBg, "", "")
    UI_WIDGET(Label, Label_title, "", "")
    UI_WIDGET(Sprite, BtnLock, "", "")
    std::int32_t CityID = 0;
};

// The row type named by the GuildArrow entry. CheckDistance turns and hides the arrow's whole
// object, so what lies below it moves along without being touched one by one.
struct GuildArrowCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Arrow, "", "")
};

// One elixir in the selector, with two buttons of its own, so a handler bound to either must find
// its way to the row to learn the item. ItemID has 16 bits, the same width to which the return
// item's id is cast for the city button.
struct Entry_FightElixirCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_bg, "", "")
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    UI_WIDGET(Label, Label_Value, "", "")
    UI_WIDGET(Button, Button_UseItem, "", "")
    std::uint16_t ItemID = 0;
};

// The third argument names the widget above, and that nesting matters to the panels: hiding
// Panel_RewardInfo takes the city's name and both rates with it, and moving Sprite_MainRolePhoto
// carries the hero's picture along. Entries marked as template are patterns for FillList, which
// puts the rows elsewhere: CityCell goes into Panel_CityBtn and Entry_TaskTrace into
// Table_TaskList. Sprite_CityBg names no row type, so the map brings an empty one of its own.
struct WQ_GameMain_FightUI : Binder {
    WQ_GameMain_FightUI() : Binder("WQ_GameMain_Fight") {}
    // World map and walked maps have separate heads with labels of their own for the same assets.
    // Code for one head must use its own set, such as Label_Money here and Label_MoneyProbe there,
    // or it would write to the other head.
    UI_WIDGET(SceneObject, Panel_GameTop, "", "")
    UI_WIDGET(Label, Label_Potential, "Panel_GameTop", "")
    UI_WIDGET(Label, Label_Money, "Panel_GameTop", "")
    UI_WIDGET(Label, Label_Silver, "Panel_GameTop", "")
    UI_WIDGET(Button, Button_Recharge, "Panel_GameTop", "")
    UI_WIDGET(SceneObject, Panel_RewardInfo, "Panel_GameTop", "")
    UI_WIDGET(Button, Button_Fight, "Panel_RewardInfo", "")  // below all that stands there
    UI_WIDGET(Label, Label_CityName, "Panel_RewardInfo", "")
    UI_WIDGET(Label, Label_RewardMoney, "Panel_RewardInfo", "")
    UI_WIDGET(Label, Label_RewardPotential, "Panel_RewardInfo", "")

    UI_WIDGET(SceneObject, Panel_GameTop_Probe, "", "")
    UI_WIDGET(Label, Label_PotentialProbe, "Panel_GameTop_Probe", "")
    UI_WIDGET(Label, Label_MoneyProbe, "Panel_GameTop_Probe", "")
    UI_WIDGET(Label, Label_SilverProbe, "Panel_GameTop_Probe", "")
    UI_WIDGET(Button, Button_RechargeProbe, "Panel_GameTop_Probe", "")
    UI_WIDGET(Label, Label_RoleEnergy, "Panel_GameTop_Probe", "")
    UI_WIDGET(Button, Button_AddEnergyProbe, "Panel_GameTop_Probe", "")
    UI_WIDGET(Sprite, Sprite_RoleStatus, "Panel_GameTop_Probe", "tween")
    UI_WIDGET(Label, Label_RoleStatus, "Panel_GameTop_Probe", "")
    UI_WIDGET(Sprite, Sprite_MapImg, "Panel_GameTop_Probe", "")
    UI_WIDGET(Label, Label_MapName, "Panel_GameTop_Probe", "")
    UI_WIDGET(Label, Label_Location, "Panel_GameTop_Probe", "")
    UI_WIDGET(Label, Label_RestMapTime, "Panel_GameTop_Probe", "")
    UI_WIDGET(Label, Label_Probe_Progress, "Panel_GameTop_Probe", "")
    UI_WIDGET(Button, Button_MapIcon, "Panel_GameTop_Probe", "")
    UI_WIDGET(Grid, Grid, "Panel_GameTop_Probe", "")  // buff icons
    UI_WIDGET(Button, Btn_buff, "Panel_GameTop_Probe", "template", Btn_buffCtrl)
    UI_WIDGET(UITable, Table_TaskList, "Panel_GameTop_Probe", "")
    UI_WIDGET(BoxCollider, Entry_TaskTrace, "Panel_GameTop_Probe", "template", TaskTraceCtrl)

    UI_WIDGET(UITable, Table_TopBtn_Main_Horizontal, "", "")
    UI_WIDGET(Button, Button_Shop, "Table_TopBtn_Main_Horizontal", "")
    UI_WIDGET(Button, Button_RandomShop, "Table_TopBtn_Main_Horizontal", "")
    UI_WIDGET(Button, Button_RecruitHeroFast, "Table_TopBtn_Main_Horizontal", "")
    UI_WIDGET(Button, Button_VipCard, "Table_TopBtn_Main_Horizontal", "hidden")
    UI_WIDGET(Button, Button_LiBao, "Table_TopBtn_Main_Horizontal", "")
    UI_WIDGET(Label, Label_LBTime, "Button_LiBao", "")
    UI_WIDGET(UITable, Table_TopBtn_Main_Vertical, "", "")
    UI_WIDGET(Button, Button_BabelTower, "Table_TopBtn_Main_Vertical", "effect")
    UI_WIDGET(Button, Button_PaTa, "Table_TopBtn_Main_Vertical", "")
    UI_WIDGET(Button, Button_BiWu, "Table_TopBtn_Main_Vertical", "")
    UI_WIDGET(Button, Button_YaBiao, "Table_TopBtn_Main_Vertical", "hidden")
    UI_WIDGET(Button, Button_FeatureNotice, "", "")

    UI_WIDGET(SceneObject, Panel_GameCenter, "", "")
    UI_WIDGET(ScrollView, ScrollView_BigMap, "Panel_GameCenter", "")
    UI_WIDGET(Grid, Grid_CityBg, "ScrollView_BigMap", "")
    UI_WIDGET(SceneObject, Panel_BigMap, "ScrollView_BigMap", "")
    UI_WIDGET(Sprite, Sprite_CityBgCollider, "Panel_BigMap", "")
    UI_WIDGET(Sprite, Panel_CityBtn, "Panel_BigMap", "")
    UI_WIDGET(SceneObject, Sprite_MainRolePhoto, "Panel_BigMap", "")
    UI_WIDGET(Sprite, Sprite_MainRolePic, "Sprite_MainRolePhoto", "")
    UI_WIDGET(UITexture, Sprite_CityBg, "Panel_GameCenter", "template")
    UI_WIDGET(Button, CityCell, "Panel_GameCenter", "template grid=-", CityCellCtrl)

    UI_WIDGET(SceneObject, GuildArrow, "", "hidden", GuildArrowCtrl)
    UI_WIDGET(Sprite, Sprite_GuideArrowBg, "GuildArrow", "")
    UI_WIDGET(Sprite, Sprite_GuideArrow, "GuildArrow", "")

    UI_WIDGET(SceneObject, Panel_BottomBtn, "", "")
    UI_WIDGET(Button, Button_HeroFightInfo, "Panel_BottomBtn", "")
    UI_WIDGET(Button, Button_Task, "Panel_BottomBtn", "")
    UI_WIDGET(Button, Button_Team, "Panel_BottomBtn", "hidden")
    UI_WIDGET(Button, Button_QuickFinsh, "Panel_BottomBtn", "")
    UI_WIDGET(Button, Button_Trophy, "Panel_BottomBtn", "")
    UI_WIDGET(Button, Button_ReturnCity, "Panel_BottomBtn", "")
    UI_WIDGET(Button, Button_ExitPata, "Panel_BottomBtn", "")

    UI_WIDGET(SceneObject, BuffTips, "", "hidden")
    UI_WIDGET(Button, BuffInfo, "BuffTips", "")  // closes the tip
    UI_WIDGET(Sprite, Buff_qa, "BuffTips", "")
    UI_WIDGET(Sprite, Buff_Icon, "Buff_qa", "")
    UI_WIDGET(Label, Buff_Name, "BuffTips", "")
    UI_WIDGET(Label, Buff_Desc, "BuffTips", "")
    UI_WIDGET(Label, Buff_Time, "BuffTips", "hidden")

    UI_WIDGET(SceneObject, Panel_SelectorElixir, "", "hidden")
    UI_WIDGET(Grid, Grid_ElixirList, "Panel_SelectorElixir", "")
    UI_WIDGET(BoxCollider, Entry_FightElixir, "Panel_SelectorElixir", "template", Entry_FightElixirCtrl)
    UI_WIDGET(Label, Label_NoElixirTips, "Panel_SelectorElixir", "")
    UI_WIDGET(Button, Button_CloseSelectorElixir, "Panel_SelectorElixir", "")
};
