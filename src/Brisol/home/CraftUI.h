/*
 * Describes the widgets of a craft window: one row type for each of its lists and the base that
 * the windows of both crafts share. The rows carry the data they stand for, so that a click
 * handler that gets a row can tell what was chosen. Widgets named alike in both designs are
 * members of the base, and those named by craft are reached through one virtual call, which lets
 * the shared logic work without knowing the craft.
 */
#pragma once
#include "Brisol/messages/ItemRecords.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

// A row of a recipe. BookID stays 0 until the row is filled, and 0 means no recipe to CraftLogic,
// too.
struct Entry_BluePrintCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    std::int32_t BookID = 0;
};

// The icon is a Button here, and a plain SceneObject in the other two rows: CraftLogic has one
// handler for a click on the material's row and another for a click on its icon.
struct Entry_MaterialCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    std::uint16_t ItemID = 0;
};

// Holds the whole item, not just its number, so the row doesn't depend on the message that brought
// it.
struct Entry_ProductCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    SCharItem Item;
};

/// What the windows of both crafts have.
struct CraftUI : Binder {
    explicit CraftUI(const char* root) : Binder(root) {}
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(Label, Label_RankTitle, "", "")
    UI_WIDGET(Slider, Slider_Experience, "", "")
    UI_WIDGET(Label, Label_ExperienceRate, "", "")
    UI_WIDGET(Button, Button_RankInfo, "", "")
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    UI_WIDGET(Button, Button_ShowSelector, "", "")
    UI_WIDGET(Button, Panel_MaterialsInfo, "", "")
    UI_WIDGET(Button, Icon_MaterialItem1, "Panel_MaterialsInfo", "")
    UI_WIDGET(Button, Icon_MaterialItem2, "Panel_MaterialsInfo", "")
    UI_WIDGET(Label, Label_Making, "", "")
    UI_WIDGET(Slider, Slider_LeftTime, "", "")
    UI_WIDGET(Label, Label_LeftTime, "", "")
    UI_WIDGET(SceneObject, Panel_RankEffectInfo, "", "")
    UI_WIDGETS(Label, Label_MateRate, 1, 6, "Panel_RankEffectInfo", "")
    UI_WIDGETS(Label, Label_RankRate, 1, 6, "Panel_RankEffectInfo", "")

    UI_WIDGET(SceneObject, Panel_SelectorMaterial, "", "hidden")
    UI_WIDGET(Button, Button_CloseSelectorMaterial, "Panel_SelectorMaterial", "")
    UI_WIDGET(Grid, Grid_EntryListMaterial, "Panel_SelectorMaterial", "")
    UI_WIDGET(Label, Label_NoMaterialTips, "Panel_SelectorMaterial", "")
    UI_WIDGET(Button, Button_SelectMaterial, "Panel_SelectorMaterial", "")

    UI_WIDGET(SceneObject, Panel_MakeNum, "", "hidden")
    UI_WIDGET(Button, Button_CloseMakeNum, "Panel_MakeNum", "")
    UI_WIDGET(Button, Button_DecMakeNum, "Panel_MakeNum", "")
    UI_WIDGET(Input, Input_SelNum, "Panel_MakeNum", "")
    UI_WIDGET(Button, Button_AddMakeNum, "Panel_MakeNum", "")
    UI_WIDGET(Button, Button_MaxMakeNum, "Panel_MakeNum", "")
    UI_WIDGET(Button, Button_SelMakeNum, "Panel_MakeNum", "")

    UI_WIDGET(SceneObject, Panel_Result, "", "hidden")
    UI_WIDGET(Button, Button_CloseResult, "Panel_Result", "")
    UI_WIDGET(Label, Label_ResultNum, "Panel_Result", "")
    UI_WIDGET(Label, Label_ResultExp, "Panel_Result", "")
    UI_WIDGET(Grid, Grid_ResultItems, "Panel_Result", "")
    UI_WIDGET(Button, Button_ResultOk, "Panel_Result", "")

    UI_WIDGET(SceneObject, Panel_Tips, "", "hidden")
    UI_WIDGET(Button, Button_CloseTips, "Panel_Tips", "")

    // In the selector of recipes
    UI_WIDGET(Label, Label_ItemName, "", "")
    UI_WIDGET(Label, Label_Material1Name, "", "")
    UI_WIDGET(Label, Label_Material1Num, "", "")
    UI_WIDGET(Label, Label_Material2Name, "", "")
    UI_WIDGET(Label, Label_Material2Num, "", "")

    /// Those whose names in the design say which craft it is.
    struct Named {
        // None of these pointers has an initializer. A value made with braces follows this order,
        // and whatever is left out at its end becomes null.
        Button* start;
        SceneObject *changeHint, *selector;
        Button *closeSelector, *select, *source;
        Grid* books;
        Button *book, *material, *product;  // the models of rows
        Label* help;
    };
    // Pure virtual, so each craft must supply its own. The result is a small struct of pointers
    // made for the caller: copying it copies no widget.
    virtual Named GetNamed() const = 0;
};
