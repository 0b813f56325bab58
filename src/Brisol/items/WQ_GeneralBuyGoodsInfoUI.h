/*
 * Declares the widgets of a purchase dialog and holds no behaviour of its own. Labels carry the
 * texts and prices, an Input takes the number, and buttons change that number, confirm or close.
 * Logic classes reach each widget through the getter that UI_WIDGET makes for it.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_GeneralBuyGoodsInfoUI : Binder {
    WQ_GeneralBuyGoodsInfoUI() : Binder("WQ_GeneralBuyGoodsInfo") {}
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(SceneObject, ItemBaseInfo, "", "")
    UI_WIDGET(Label, Label_ItemDesc, "", "")
    UI_WIDGET(Label, Label_Price, "", "")
    UI_WIDGET(Label, Label_Has, "", "")
    UI_WIDGET(Button, Button_DecMakeNum, "", "")
    UI_WIDGET(Input, Input_SelNum, "", "")
    UI_WIDGET(Button, Button_AddMakeNum, "", "")
    UI_WIDGET(Button, Button_MaxMakeNum, "", "")
    UI_WIDGET(Label, Label_TotalPrices, "", "")
    UI_WIDGET(Button, Button_Confirm, "", "")
    UI_WIDGET(Button, Button_MakeClose, "", "")
};
