/*
 * Declares the widgets of the warrior shop: the window with its points, its list and the notice
 * for an empty one, and the row that serves as the template of the list's entries.
 */
#pragma once
#include "Brisol/shop/PointShopUI.h"

// Must stand before the window, which names it as the type of its template.
struct Entry_WuShiShopItemInfoCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    UI_WIDGET(Label, Label_ItemDesc, "", "")
    UI_WIDGET(Label, Label_Stock, "", "")
    UI_WIDGET(Label, Label_MoneyNum, "", "")
    UI_WIDGET(Button, Button_Buy, "", "")
    UI_WIDGET(Sprite, Sprite_SellOut, "", "")
    int Index = 0;  // of its place in the offer
};

struct WQ_WuShiShopUI : PointShopUI {
    WQ_WuShiShopUI() : PointShopUI("WQ_WuShiShop") {}
    UI_WIDGET(Label, Label_CurWuShiPoint, "", "")
    UI_WIDGET(Grid, Grid_WuShiShopItemList, "", "")
    UI_WIDGET(BoxCollider, Entry_WuShiShopItemInfo, "", "template", Entry_WuShiShopItemInfoCtrl)
    UI_WIDGET(Label, Label_NoWuShiShopItem, "", "")
};
