/*
 * Gives the furnace window's logic typed access to its widgets and to the data that list rows
 * carry. One grid lists what smelting would yield, another the pieces to choose from. The row
 * types of both stand first because the window's widget list names them.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct Entry_SmeltPreviewItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    std::uint16_t ItemID = 0;
};

/* Holds the unique id of a piece and not its kind, since two pieces of one kind are separate
   choices; the logic keeps the same 64-bit ids. */
struct Entry_SmeltMaterialCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    std::int64_t ItemOnlyId = 0;
};

/* Button_SmithItem runs from 1 to 8 to match kPlaces in WQ_Home_SmeltLogic, so both have to change
   together. */
struct WQ_Home_SmeltUI : Binder {
    WQ_Home_SmeltUI() : Binder("WQ_Home_Smelt") {}
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGETS(Button, Button_SmithItem, 1, 8, "", "")
    UI_WIDGET(SceneObject, Panel_TipsAlert, "", "")
    UI_WIDGET(Label, Label_Smelt_Tips, "Panel_TipsAlert", "")
    UI_WIDGET(SceneObject, Panel_ResultInfo, "", "")
    UI_WIDGET(Grid, Grid_SmeltPreviewItems, "Panel_ResultInfo", "")
    UI_WIDGET(Button, Entry_SmeltPreviewItem, "Panel_ResultInfo", "template", Entry_SmeltPreviewItemCtrl)
    UI_WIDGET(Toggle, CheckBox_Quality0, "", "")
    UI_WIDGET(Toggle, CheckBox_Quality1, "", "")
    UI_WIDGET(Toggle, CheckBox_Quality2, "", "")
    UI_WIDGET(Toggle, CheckBox_Quality3, "", "")
    UI_WIDGET(Toggle, CheckBox_Quality4, "", "")
    UI_WIDGET(Toggle, CheckBox_Quality5, "", "")
    UI_WIDGET(Button, Button_AutoFill, "", "")
    UI_WIDGET(Button, Button_StartSmelt, "", "")
    UI_WIDGET(Button, Button_Smith, "", "")

    UI_WIDGET(SceneObject, Panel_Selector, "", "hidden")
    UI_WIDGET(Button, Button_CloseSelector, "Panel_Selector", "")
    UI_WIDGET(Grid, Grid_EntryList, "Panel_Selector", "")
    UI_WIDGET(Button, Entry_SmeltMaterial, "Panel_Selector", "template", Entry_SmeltMaterialCtrl)
};
