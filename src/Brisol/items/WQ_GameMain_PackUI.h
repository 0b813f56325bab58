/*
 * Names the widgets of the bag window: the tabs, the scrolled grid with its cell template, the
 * counters, and the panel that asks about a further place.
 */
#pragma once
#include "Brisol/items/ItemCellRow.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

// Adds nothing to ItemCellRow but gives this window's cells a type of their own, which the list is
// filled with and clicks look up.
struct Entry_PackItemCtrl : ItemCellRow {};

struct WQ_GameMain_PackUI : Binder {
    WQ_GameMain_PackUI() : Binder("WQ_GameMain_Pack") {}
    // One toggle per tab; the logic lines them up with EShowType in its Tabs method, so a new tab
    // needs a change in both.
    UI_WIDGET(Toggle, RadioButton_All, "", "")
    UI_WIDGET(Toggle, RadioButton_Equip, "", "")
    UI_WIDGET(Toggle, RadioButton_Elixir, "", "")
    UI_WIDGET(Toggle, RadioButton_SkillBook, "", "")
    UI_WIDGET(Toggle, RadioButton_Other, "", "")
    UI_WIDGET(ScrollView, ScrollView_ItemList, "", "")
    UI_WIDGET(Grid, Grid_ItemList, "ScrollView_ItemList", "")
    UI_WIDGET(Button, Entry_PackItem, "", "template", Entry_PackItemCtrl)
    UI_WIDGET(Label, Label_Nothing, "", "hidden")
    UI_WIDGET(Label, Label_PackCellNum, "", "")
    UI_WIDGET(Label, Label_PackCellMax, "", "")
    UI_WIDGET(Button, Button_AddPackCell, "", "")
    UI_WIDGET(Button, Button_Sort, "", "")
    UI_WIDGET(SceneObject, Panel_BuyPack, "", "hidden")
    UI_WIDGET(Label, Label_MessageInfo, "Panel_BuyPack", "")
    UI_WIDGET(Toggle, Toggle_AutoUse, "Panel_BuyPack", "")  // only shows the switch
    UI_WIDGET(Button, Button_AutoUse, "Panel_BuyPack", "")
    UI_WIDGET(Button, Button_Yes, "Panel_BuyPack", "")
    UI_WIDGET(Button, Button_No, "Panel_BuyPack", "")
};
