/*
 * Binds the widgets of a window with two panels, one for picking options and one for listing
 * items. The option toggles share one template that serves an upper and a lower grid, while the
 * listing fills a grid inside a scroll view from a template of its own. The listing panel starts
 * hidden, so the option panel is what shows first.
 */
#pragma once
#include "Brisol/items/ItemCellRow.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

/* Row type of the Button_Toggle_Item_Option template; OptionID stays 0 until code that fills the
   row sets it. */
struct WQ_BatchDelItem_Option : RowBinder {
    UI_WIDGET(Label, Label, "", "")
    std::uint16_t OptionID = 0;
};

/* Adds nothing to ItemCellRow, but gives the Entry_Item_Listing template a row type of its own. */
struct Entry_Item_ListingCtrl : ItemCellRow {};

struct WQ_BatchDelItemUI : Binder {
    WQ_BatchDelItemUI() : Binder("WQ_BatchDelItem") {}
    UI_WIDGET(SceneObject, Panel_Option, "", "")
    UI_WIDGET(Label, Label_Title_Option, "Panel_Option", "")
    UI_WIDGET(SceneObject, OptionUP, "Panel_Option", "")
    UI_WIDGET(Label, Label_Title_OptionUP, "OptionUP", "")
    UI_WIDGET(Grid, Grid_UP_Option, "OptionUP", "")
    UI_WIDGET(SceneObject, OptionDOWN, "Panel_Option", "")
    UI_WIDGET(Label, Label_Title_OptionDOWN, "OptionDOWN", "")
    UI_WIDGET(Grid, Grid_DOWN_Option, "OptionDOWN", "")
    UI_WIDGET(Toggle, Button_Toggle_Item_Option, "Panel_Option",
              "template grid=Grid_UP_Option,Grid_DOWN_Option", WQ_BatchDelItem_Option)
    UI_WIDGET(Button, Button_BatchDel_Option, "Panel_Option", "")
    UI_WIDGET(Button, Button_CloseMake_Option, "Panel_Option", "")

    UI_WIDGET(SceneObject, Panel_Listing, "", "hidden")
    UI_WIDGET(ScrollView, ScrollView_Listing, "Panel_Listing", "")
    UI_WIDGET(Grid, Grid_Listing, "ScrollView_Listing", "")
    UI_WIDGET(Button, Entry_Item_Listing, "Panel_Listing", "template", Entry_Item_ListingCtrl)
    UI_WIDGET(Label, Label_Empty_Listing, "Panel_Listing", "")
    UI_WIDGET(Button, Button_Confirm_BatchDel, "Panel_Listing", "")
    UI_WIDGET(Button, Button_CloseMake_Listing, "Panel_Listing", "")
};
