#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_GeneralBuyGoodsInfoUI : Binder {
    WQ_GeneralBuyGoodsInfoUI() : Binder("WQ_GeneralBuyGoodsInfo") {}
    UI_WIDGET(Label, Label_Title, "", "caption=购买数量")
    UI_WIDGET(SceneObject, ItemBaseInfo, "", "itemcell")
    UI_WIDGET(Label, Label_ItemDesc, "", "")
    UI_WIDGET(Label, Label_Price, "", "caption=单价")
    UI_WIDGET(Label, Label_Has, "", "caption=拥有")
    UI_WIDGET(Button, Button_DecMakeNum, "", "caption=-")
    UI_WIDGET(Input, Input_SelNum, "", "")
    UI_WIDGET(Button, Button_AddMakeNum, "", "caption=+")
    UI_WIDGET(Button, Button_MaxMakeNum, "", "caption=最大")
    UI_WIDGET(Label, Label_TotalPrices, "", "caption=总价")
    UI_WIDGET(Button, Button_Confirm, "", "caption=购买")
    UI_WIDGET(Button, Button_MakeClose, "", "caption=关闭")
};
