#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

struct Entry_WuShiShopItemInfoCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "itemcell")
    UI_WIDGET(Label, Label_ItemDesc, "", "")
    UI_WIDGET(Label, Label_MoneyNum, "", "")
    UI_WIDGET(Button, Button_Buy, "", "caption=购买")
    UI_WIDGET(Sprite, Sprite_SellOut, "", "caption=已售罄")
    int Index = 0;  // of its place in the offer
};

struct WQ_WuShiShopUI : Binder {
    WQ_WuShiShopUI() : Binder("WQ_WuShiShop") {}
    UI_WIDGET(Label, Label_CurWuShiPoint, "", "caption=积分")
    UI_WIDGET(Button, Button_HelpTips, "", "caption=帮助")
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")
    UI_WIDGET(SceneObject, CloseSprit, "Button_Close", "")
    UI_WIDGET(Grid, Grid_WuShiShopItemList, "", "")
    UI_WIDGET(BoxCollider, Entry_WuShiShopItemInfo, "", "template", Entry_WuShiShopItemInfoCtrl)
    UI_WIDGET(Label, Label_NoWuShiShopItem, "", "")
    UI_WIDGET(Label, Label_LeftTime, "", "caption=刷新时间")

    UI_WIDGET(SceneObject, Panel_ConfirmNum, "", "hidden caption=购买")
    UI_WIDGET(Button, ItemBaseInfo, "Panel_ConfirmNum", "itemcell")
    UI_WIDGET(Label, Label_ItemDesc, "Panel_ConfirmNum", "")
    UI_WIDGET(Label, Label_Price, "Panel_ConfirmNum", "caption=单价")
    UI_WIDGET(Button, Button_DecMakeNum, "Panel_ConfirmNum", "caption=-")
    UI_WIDGET(Input, Input_SelNum, "Panel_ConfirmNum", "")
    UI_WIDGET(Button, Button_AddMakeNum, "Panel_ConfirmNum", "caption=+")
    UI_WIDGET(Button, Button_MaxMakeNum, "Panel_ConfirmNum", "caption=最大")
    UI_WIDGET(Label, Label_TotalPrices, "Panel_ConfirmNum", "caption=总价")
    UI_WIDGET(Label, Label_TotalCurrency, "Panel_ConfirmNum", "caption=积分")
    UI_WIDGET(Button, Button_Confirm, "Panel_ConfirmNum", "caption=购买")
    UI_WIDGET(Button, Button_CloseConfirmNum, "Panel_ConfirmNum", "caption=关闭")

    UI_WIDGET(SceneObject, Panel_HelpBox, "", "hidden caption=帮助")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "caption=关闭")
};
