#pragma once
#include "Brisol/shop/PointShopUI.h"

struct Entry_ShengWangShopItemInfoCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    UI_WIDGET(Label, Label_ItemDesc, "", "")
    UI_WIDGET(Label, Label_Stock, "", "")
    UI_WIDGET(Label, Label_MoneyNum, "", "")
    UI_WIDGET(Button, Button_By, "", "")
    UI_WIDGET(Sprite, Sprite_SellOut, "", "")
    int Index = 0;  // of its place in the offer
};

struct WQ_ShengWangShopUI : PointShopUI {
    WQ_ShengWangShopUI() : PointShopUI("WQ_ShengWangShop") {}
    UI_WIDGET(Label, Label_CurShengWangPoint, "", "")
    UI_WIDGET(Grid, Grid_ShengWangShopItemList, "", "")
    UI_WIDGET(BoxCollider, Entry_ShengWangShopItemInfo, "", "template", Entry_ShengWangShopItemInfoCtrl)
    UI_WIDGET(Label, Label_NoShengWangShopItem, "", "")
};
