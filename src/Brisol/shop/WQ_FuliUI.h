/*
 * Lists the widgets of the welfare window and the rows its lists are made of. UI_WIDGET gives a
 * widget a getter named after it, such as GetRC_GridObject for RC_Grid. For the sign-in and fund
 * lists, FillList takes a grid and the widget marked as template, and the row type named with that
 * widget also holds the day or id of its entry. A click handler gets only a SceneObject, so it
 * goes up to the row with GetAbove and reads the entry there.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Refresh finds Sprite_Sel by its name as a child of the tab, not through this row, so a new name
// has to be changed there too.
struct WQ_Fuli_PageTab : RowBinder {
    UI_WIDGET(Sprite, Sprite_Sel, "", "")
};

// Shared by the boxes of the daily tasks and of the treasure page, so a change of its sprites
// touches both.
struct WQ_Fuli_Box : RowBinder {
    UI_WIDGET(Sprite, Sprite_notfull, "", "")
    UI_WIDGET(Sprite, Sprite_full, "", "")
    UI_WIDGET(Sprite, Sprite_have_claim, "", "")
    UI_WIDGET(Sprite, Sprite_receive, "", "")
};

// Holds the task's id next to the widgets, so that handlers which get just a SceneObject can tell
// the tasks apart.
struct RC_ItemCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Button, Item, "", "")
    UI_WIDGET(Label, Label_NeedCount, "", "")
    UI_WIDGET(Label, Label_RewardValue, "", "")
    UI_WIDGET(Button, Button_GOON, "", "")
    UI_WIDGET(Button, Button_Claim, "", "")
    UI_WIDGET(Sprite, Sprite_HasGet, "", "")
    std::int32_t DailyTask_DTID = 0;
};

// Day counts from 1. GetDayToSign returns 0 for no day, so a row left at 0 would pass for the day
// to sign whenever there is none.
struct QD_ItemCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Label, Label_Days, "", "")
    UI_WIDGET(SceneObject, Item, "", "")
    UI_WIDGET(Button, Button_Get, "", "")  // clicks go to the row
    UI_WIDGET(Sprite, Sprite_HasSing, "", "")
    std::int32_t Day = 0;
};

// 0 is a valid index as well as the initial value, so an unfilled cell can't be told from the
// first one.
struct XB_ItemGridCtrl : RowBinder {
    UI_WIDGET(Button, Item, "", "")
    UI_WIDGET(Sprite, sprite_close, "", "")
    UI_WIDGET(Sprite, sprite_sel, "", "")
    std::size_t GridIdx = 0;
};

// A cell of the panel with the shown items, which SetVisible hides again on each opening.
struct Entry_ItemBaseIconCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_bg, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_cnt, "", "")
    UI_WIDGET(Label, base_name, "", "")
    std::uint16_t ItemID = 0;
};

// For each step exactly one of Button_Get, Button_NotDone and Sprite_HasGet is shown. CZID goes to
// the server as 16 bits, so its value must fit in them.
struct JiJin_ItemCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Button, Item, "", "")
    UI_WIDGET(Label, Label_ItemDescripts, "", "")
    UI_WIDGET(Button, Button_Get, "", "")
    UI_WIDGET(Button, Button_NotDone, "", "")
    UI_WIDGET(Sprite, Sprite_HasGet, "", "")
    std::int32_t CZID = 0;
};

// kPages in WQ_FuliLogic.cpp points to the getters of the tabs and panels, so another page needs a
// tab and a panel here and an entry there.
struct WQ_FuliUI : Binder {
    WQ_FuliUI() : Binder("WQ_Fuli") {}
    UI_WIDGET(Button, Button_RiChang, "", "", WQ_Fuli_PageTab)
    UI_WIDGET(Button, Button_QianDao, "", "", WQ_Fuli_PageTab)
    UI_WIDGET(Button, Button_XunBao, "", "", WQ_Fuli_PageTab)
    UI_WIDGET(Button, Button_JiJin, "", "", WQ_Fuli_PageTab)
    UI_WIDGET(Button, Button_Close, "", "")

    UI_WIDGET(SceneObject, Panel_RiChange, "", "")
    UI_WIDGET(Label, Label_RC_Count, "Panel_RiChange", "")
    UI_WIDGET(Slider, RC_Progress, "Panel_RiChange", "")
    UI_WIDGET(Button, Button_RC_Box30, "Panel_RiChange", "", WQ_Fuli_Box)
    UI_WIDGET(Button, Button_RC_Box60, "Panel_RiChange", "", WQ_Fuli_Box)
    UI_WIDGET(Button, Button_RC_Box90, "Panel_RiChange", "", WQ_Fuli_Box)
    UI_WIDGET(Button, Button_RC_Box120, "Panel_RiChange", "", WQ_Fuli_Box)
    UI_WIDGET(Button, Button_RC_Box150, "Panel_RiChange", "", WQ_Fuli_Box)
    UI_WIDGET(SceneObject, RCItems, "Panel_RiChange", "")
    UI_WIDGET(ScrollView, RC_ScrollView, "RCItems", "")
    UI_WIDGET(Grid, RC_Grid, "RC_ScrollView", "")
    UI_WIDGET(Button, RC_Item, "RCItems", "template", RC_ItemCtrl)

    UI_WIDGET(SceneObject, Panel_QianDao, "", "")
    UI_WIDGET(Label, Label_MonthTitle, "Panel_QianDao", "")
    UI_WIDGET(Label, Label_QD_NowDays, "Panel_QianDao", "")
    UI_WIDGET(Label, Label_QD_DayCount, "Panel_QianDao", "")
    UI_WIDGET(SceneObject, QDItems, "Panel_QianDao", "")
    UI_WIDGET(ScrollView, QD_ScrollView, "QDItems", "")
    UI_WIDGET(Grid, QD_Grid, "QD_ScrollView", "")
    UI_WIDGET(Button, QD_Item, "QDItems", "template", QD_ItemCtrl)
    UI_WIDGET(SceneObject, QD_BuQian, "Panel_QianDao", "")
    UI_WIDGET(Label, Label_QD_BuQianDayCount, "QD_BuQian", "")
    UI_WIDGET(Label, Label_QD_BuQianXiaohao, "QD_BuQian", "")
    UI_WIDGET(Button, Button_QD_BuQian, "QD_BuQian", "")

    UI_WIDGET(SceneObject, Panel_XunBao, "", "")
    UI_WIDGET(Label, Label_XB_ZhuTi, "Panel_XunBao", "")
    UI_WIDGET(Button, Button_ShowItem, "Panel_XunBao", "")
    UI_WIDGET(Label, Label_XB_ResetTime, "Panel_XunBao", "")
    UI_WIDGET(Button, Button_XB_Reset, "Panel_XunBao", "")
    UI_WIDGET(Label, Label_XB_Count, "Panel_XunBao", "")
    UI_WIDGET(Slider, XB_Progress, "Panel_XunBao", "")
    UI_WIDGET(Button, Button_XB_Box30, "Panel_XunBao", "", WQ_Fuli_Box)
    UI_WIDGET(Button, Button_XB_Box60, "Panel_XunBao", "", WQ_Fuli_Box)
    UI_WIDGET(Button, Button_XB_Box90, "Panel_XunBao", "", WQ_Fuli_Box)
    UI_WIDGET(Grid, XB_Grid, "Panel_XunBao", "")
    UI_WIDGET(SceneObject, XB_ItemGrid, "Panel_XunBao", "template", XB_ItemGridCtrl)
    UI_WIDGET(Label, Label_XB_Xiaohao, "Panel_XunBao", "hidden")
    UI_WIDGET(Button, Button_XB_WaiJue, "Panel_XunBao", "hidden")

    UI_WIDGET(SceneObject, Panel_JiJin, "", "")
    UI_WIDGET(SceneObject, NotVip, "Panel_JiJin", "")
    UI_WIDGET(Button, Button_JiJin_Buy, "NotVip", "")
    UI_WIDGET(SceneObject, IsVip, "Panel_JiJin", "")
    UI_WIDGET(SceneObject, JiJinItems, "Panel_JiJin", "")
    UI_WIDGET(ScrollView, JiJin_ScrollView, "JiJinItems", "")
    UI_WIDGET(Grid, JiJin_Grid, "JiJin_ScrollView", "")
    UI_WIDGET(Button, JiJin_Item, "JiJinItems", "template", JiJin_ItemCtrl)

    UI_WIDGET(SceneObject, Panel_ShowItem, "", "hidden")
    UI_WIDGET(Grid, Grid_EntryShowItem, "Panel_ShowItem", "")
    UI_WIDGET(Button, Entry_ItemBaseIcon, "Panel_ShowItem", "template", Entry_ItemBaseIconCtrl)
    UI_WIDGET(Button, Button_CloseShowItem, "Panel_ShowItem", "")
};
