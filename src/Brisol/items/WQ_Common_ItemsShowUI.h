/*
 * Names the widgets of the item list window and the cell that is repeated for each item.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

/* ItemID is written whenever the cell is filled and read back on a click, so it must match the
   icon shown. */
struct ItemsShowCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    std::uint16_t ItemID = 0;
};

struct WQ_Common_ItemsShowUI : Binder {
    WQ_Common_ItemsShowUI() : Binder("WQ_Common_ItemsShow") {}
    UI_WIDGET(Button, Button_MaskClose, "", "")
    UI_WIDGET(SceneObject, Panel_Result, "", "")
    UI_WIDGET(Label, Label_Title_ItemName, "Panel_Result", "")
    UI_WIDGET(ScrollView, ScrollView, "Panel_Result", "")
    UI_WIDGET(UITable, Table, "ScrollView", "")
    UI_WIDGET(Button, ItemsShow, "Panel_Result", "template", ItemsShowCtrl)
};
