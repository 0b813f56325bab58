/*
 * Binds the widgets of a window with one panel and a scrolling table of reward cells;
 * WQ_FirstChargeLogic and WQ_FirstCheLogic both use this binder, so a change here touches both.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Both ids start at 0, so whoever fills a cell again has to clear the one it doesn't set.
struct FirstChargeItemsCtrl : RowBinder {
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_cnt, "", "")
    std::uint16_t ItemID = 0, HeroCsvID = 0;  // one of them
};

struct WQ_FirstChargeUI : Binder {
    WQ_FirstChargeUI() : Binder("WQ_FirstChe") {}
    UI_WIDGET(SceneObject, Panel_JiJin, "", "")
    UI_WIDGET(Button, Button_CloseMake, "Panel_JiJin", "")
    UI_WIDGET(ScrollView, ScrollView, "Panel_JiJin", "")
    UI_WIDGET(UITable, Table, "ScrollView", "")
    UI_WIDGET(Button, FirstCheItems, "Panel_JiJin", "template", FirstChargeItemsCtrl)
    UI_WIDGET(Button, Button_GoChe, "Panel_JiJin", "")
    UI_WIDGET(Button, Button_Claim, "Panel_JiJin", "")
};
