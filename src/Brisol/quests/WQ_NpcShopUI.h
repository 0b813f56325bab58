/*
 * Declares the widgets of the shop window and of one row in its list of goods. The rows are made
 * from the "template" button and placed in the grid; each remembers its good, so that a click on
 * the row or its icon can be traced back to it. Panel_ConfirmNum holds all that is needed to
 * choose a number and confirm, and is activated when a good is chosen.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct Entry_ProfiteerShopItemCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    UI_WIDGET(Label, Label_Lv, "", "")
    UI_WIDGET(Label, Label_Price, "", "")
    UI_WIDGET(Label, Label_Max, "", "")  // purchases left
    UI_WIDGET(Sprite, Sprite_ShouQin, "", "")
    std::int32_t NpcShopId = 0;    // row of CNpcShopItemTable
    // Counted before goods without an item are left out, so the numbers of neighbouring rows can
    // have gaps.
    std::size_t NpcShopIndex = 0;  // place in the list
};

struct WQ_NpcShopUI : Binder {
    WQ_NpcShopUI() : Binder("WQ_NpcShop") {}
    UI_WIDGET(Label, Label_Time, "", "")
    UI_WIDGET(Grid, Grid_EntryListShopItem, "", "")
    UI_WIDGET(Button, Entry_ProfiteerShopItem, "", "template", Entry_ProfiteerShopItemCtrl)
    UI_WIDGET(Button, Button_Close, "", "")

    UI_WIDGET(SceneObject, Panel_ConfirmNum, "", "hidden")
    UI_WIDGET(Button, ItemBaseInfo, "Panel_ConfirmNum", "")
    UI_WIDGET(Label, Label_Price, "Panel_ConfirmNum", "")
    UI_WIDGET(Label, Label_ItemDesc, "Panel_ConfirmNum", "")
    UI_WIDGET(Button, Button_DecMakeNum, "Panel_ConfirmNum", "")
    UI_WIDGET(Input, Input_SelNum, "Panel_ConfirmNum", "")
    UI_WIDGET(Button, Button_AddMakeNum, "Panel_ConfirmNum", "")
    UI_WIDGET(Button, Button_MaxMakeNum, "Panel_ConfirmNum", "")
    UI_WIDGET(Label, Label_TotalPrices, "Panel_ConfirmNum", "")
    UI_WIDGET(Button, Button_Confirm, "Panel_ConfirmNum", "")
    UI_WIDGET(Button, Button_CloseConfirmNum, "Panel_ConfirmNum", "")
};
