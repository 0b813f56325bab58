/*
 * Names the widgets of the random shop window and the row that shows one of its goods. The row
 * also remembers which place of the offer it was filled from, since empty places get no row.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct Entry_RandomItemInfoCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    UI_WIDGET(Label, Label_ItemDesc, "", "")
    UI_WIDGET(Label, Label_MoneyNum, "", "")
    UI_WIDGET(Sprite, Sprite_SilverBg, "Label_MoneyNum", "")
    UI_WIDGET(Sprite, Sprite_MoneyBg, "Label_MoneyNum", "")
    UI_WIDGET(Button, Button_Buy, "", "")
    std::size_t Index = 0;  // of the place
    // Kept beside Index so that a click can be compared with the present log: after a reset the
    // same place may hold other goods.
    std::uint16_t RandomShopID = 0;
};

// The row model is declared with its row type, which is what the list is filled and its clicks are
// read through.
struct WQ_Home_RandomShopUI : Binder {
    WQ_Home_RandomShopUI() : Binder("WQ_Home_RandomShop") {}
    UI_WIDGET(Button, Button_HelpTips, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(SceneObject, CloseSprit, "Button_Close", "")
    UI_WIDGET(ScrollView, ScrollView_RandomItemList, "", "")
    UI_WIDGET(Grid, Grid_RandomItemList, "ScrollView_RandomItemList", "")
    UI_WIDGET(SceneObject, Entry_RandomItemInfo, "", "template", Entry_RandomItemInfoCtrl)
    UI_WIDGET(Label, Label_NoRandomItem, "", "")
    UI_WIDGET(Label, Label_LeftTime, "", "")
    UI_WIDGET(Button, Button_RefreshShop, "", "")
    UI_WIDGET(Label, Label_RefreshPrice, "Button_RefreshShop", "")

    UI_WIDGET(SceneObject, Panel_HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "")
};
