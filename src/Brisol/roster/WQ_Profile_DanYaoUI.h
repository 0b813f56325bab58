/*
 * Names the widgets of the pill window, with a list on one side of the logic and a panel for the
 * chosen pill on the other. WQ_Profile_DanYaoLogic fills both.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/* The mark on the filter button; it is shown while pills that can't be taken now are listed too. */
struct WQ_Profile_DanYao_ShowAll : RowBinder {
    UI_WIDGET(Sprite, Sprite_Sel, "", "")
};

/* One row of the list. Refresh writes the pill id into it, and a click reads it back. */
struct Item_DanYao_InfoCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    std::uint16_t DanYaoItemID = 0;
};

/* The widgets under Panel_Info are hidden together when no pill is chosen. */
struct WQ_Profile_DanYaoUI : Binder {
    WQ_Profile_DanYaoUI() : Binder("WQ_Profile_DanYao") {}
    UI_WIDGET(Button, Button_ShowAllDanYao, "", "", WQ_Profile_DanYao_ShowAll)
    UI_WIDGET(ScrollView, ScrollView_List, "", "")
    UI_WIDGET(Grid, Grid, "ScrollView_List", "")
    UI_WIDGET(Button, Item_DanYao_Info, "", "template", Item_DanYao_InfoCtrl)
    UI_WIDGET(Label, Label_EmptyTips, "", "")
    UI_WIDGET(SceneObject, Panel_Info, "", "")
    UI_WIDGET(Label, Label_DanYaoName, "Panel_Info", "")
    UI_WIDGET(Label, Label_DanYaoDesc, "Panel_Info", "")
    UI_WIDGET(Label, Label_NowHaveCount, "Panel_Info", "")
    UI_WIDGET(Label, Label_UseCount, "Panel_Info", "")
    UI_WIDGET(Button, Button_Use, "Panel_Info", "")
    UI_WIDGET(Label, Label_CanUseFull, "Panel_Info", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
