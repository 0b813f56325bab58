/*
 * Declares the widgets of the talent window and the two kinds of row in its lists. Each row
 * carries the id of the talent it shows, and the click handlers read the id from there, so filling
 * a row has to set it. The page with the talents and the page for an exchange are separate panes
 * of the same window.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Naming the type is enough here, as the row below only takes a reference to it.
struct CTianFu_wqPair;

/// A talent of the hero, or a place that isn't open yet.
struct Item_TianFuInfoCtrl : RowBinder {
    UI_WIDGET(Label, Label_Index, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Type, "", "")
    UI_WIDGET(Sprite, Sprite_Desc, "", "")
    UI_WIDGET(Label, Label_Desc, "", "")
    UI_WIDGET(Label, Label_XuQiuTs, "", "")
    UI_WIDGET(Button, Button_Lock, "", "")    // on a locked talent
    UI_WIDGET(Button, Button_Unlock, "", "")  // on a free talent
    UI_WIDGET(Button, Button_Change, "", "")
    std::uint16_t TalentID = 0;

    /// Without its buttons. The first place is 0.
    void ShowTianFuInfo(std::uint16_t talentId, std::size_t index);
};

// A talent that can be had in an exchange. It has no buttons inside, because a click on the row
// itself chooses it.
struct Item_TianFuChangeCtrl : RowBinder {
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Sprite, Sprite_Desc, "", "")
    UI_WIDGET(Label, Label_Desc, "", "")
    UI_WIDGET(Sprite, Srpite_Sel, "", "")
    std::uint16_t TalentID = 0;

    // The flag only shows or hides the mark; the choice itself is kept by the window's logic.
    void ShowTianFuInfo(const CTianFu_wqPair& talent, std::size_t index, bool selected);
};

// The exchange pane starts hidden, which fits the logic starting on the main page. The label for
// the cost belongs to neither pane, since both pages use it.
struct WQ_Hero_TianFuUI : Binder {
    WQ_Hero_TianFuUI() : Binder("WQ_Hero_TianFu") {}
    UI_WIDGET(Label, Label_HeroName, "", "")
    UI_WIDGET(Label, Label_ZiZhi, "", "")
    UI_WIDGET(Slider, Slider_ZiZhi, "", "")
    UI_WIDGET(Button, Button_UseItem, "", "")
    UI_WIDGET(Label, Label_ZiZhiBaseAttDesc, "", "")
    UI_WIDGET(Button, Button_Detail, "", "")
    UI_WIDGET(SceneObject, Pane_TianFu, "", "")
    UI_WIDGET(ScrollView, ScrollView_TianFuList, "Pane_TianFu", "")
    UI_WIDGET(Grid, Grid_TianFuInfo, "ScrollView_TianFuList", "")
    UI_WIDGET(Button, Item_TianFuInfo, "Pane_TianFu", "template", Item_TianFuInfoCtrl)
    UI_WIDGET(Button, Button_Reset, "Pane_TianFu", "")
    UI_WIDGET(SceneObject, Pane_XianTianTianFu, "", "hidden")
    UI_WIDGET(SceneObject, XianTian_CurTF, "Pane_XianTianTianFu", "")
    UI_WIDGET(ScrollView, ScrollView_XianTianTianFuList, "Pane_XianTianTianFu", "")
    UI_WIDGET(Grid, Grid_XianTianTianFuInfo, "ScrollView_XianTianTianFuList", "")
    UI_WIDGET(Button, Item_TianFuChange, "Pane_XianTianTianFu", "template", Item_TianFuChangeCtrl)
    UI_WIDGET(Button, Button_Change, "Pane_XianTianTianFu", "")
    UI_WIDGET(Label, Label_XiaoHao, "", "")
    UI_WIDGET(Button, Button_Close, "", "")

    UI_WIDGET(Button, Panel_Tips, "", "hidden")
    UI_WIDGET(Label, Label_Help, "Panel_Tips", "")
};
