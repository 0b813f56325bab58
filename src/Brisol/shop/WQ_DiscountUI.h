/*
 * Names the widgets of the window for discount packs: tabs, a background for each page, and a
 * scrolled list with the template for its rows. WQ_DiscountLogic reaches them through the getters
 * that UI_WIDGET makes, such as GetButton_DayObject, and keeps pointers to some of these in its
 * table of pages.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

class Logic;
struct CDiscount_wqPair;

struct WQ_Discount_PageTab : RowBinder {
    // WQ_DiscountLogic::Refresh also finds this sprite by the text "Sprite_Sel", so a new name has
    // to be changed there too.
    UI_WIDGET(Sprite, Sprite_Sel, "", "")
};

// One row for one pack. WQ_DiscountLogic::Refresh gives BindClicks and SetDiscountItemInfo to
// FillList as its two callbacks. Between refreshes RefreshTime calls ShowTimeLeft, and a false
// from it makes the window fill its list again.
struct Discount_BerItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_BG, "", "")
    UI_WIDGET(Label, ShowName, "", "")
    UI_WIDGET(Button, Item, "", "")
    UI_WIDGET(Button, Item1, "", "")
    UI_WIDGET(Button, Item2, "", "")
    UI_WIDGET(Button, Item3, "", "")
    UI_WIDGET(Label, Label_FirstBerDoubleTag, "", "")  // purchases left
    UI_WIDGET(Label, Label_EndTime, "", "")
    UI_WIDGET(Button, Button_Buy, "", "")
    UI_WIDGET(Sprite, Sprite_ShouQin, "", "")
    std::int32_t DiscountCsvID = 0;

    /// Has its cells and its button do what they are for, in that window.
    void BindClicks(Logic& window);
    void SetDiscountItemInfo(const CDiscount_wqPair& pack);
    /// How long a pack for a level can still be had; false when it is over.
    bool ShowTimeLeft();

private:
    void Event_Button_Discount(SceneObject*);
};

struct WQ_DiscountUI : Binder {
    WQ_DiscountUI() : Binder("WQ_Discount") {}
    // The third argument of the widgets below repeats a name declared in this struct, so renaming
    // DiscountAndBer or Panel_BerItems means changing those texts as well.
    UI_WIDGET(SceneObject, DiscountAndBer, "", "")
    UI_WIDGET(SceneObject, Ob_DayBg, "DiscountAndBer", "")
    UI_WIDGET(SceneObject, Ob_WeekBg, "DiscountAndBer", "")
    UI_WIDGET(SceneObject, Ob_LevelBg, "DiscountAndBer", "")
    UI_WIDGET(Button, Button_Day, "DiscountAndBer", "", WQ_Discount_PageTab)
    UI_WIDGET(Button, Button_Week, "DiscountAndBer", "", WQ_Discount_PageTab)
    UI_WIDGET(Button, Button_Level, "DiscountAndBer", "", WQ_Discount_PageTab)
    UI_WIDGET(Button, Button_Close, "DiscountAndBer", "")
    UI_WIDGET(SceneObject, Panel_BerItems, "DiscountAndBer", "")
    UI_WIDGET(ScrollView, ScrollView_BerItems, "Panel_BerItems", "")
    UI_WIDGET(Grid, Grid_BerItem, "ScrollView_BerItems", "")
    UI_WIDGET(Button, Discount_BerItem, "Panel_BerItems", "template", Discount_BerItemCtrl)
};
