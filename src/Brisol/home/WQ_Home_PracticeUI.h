/*
 * Names the widgets of the practice window and the two kinds of row its selector can list. Where
 * the third argument of UI_WIDGET is filled, it names another widget of the same window. Each row
 * kind keeps the id of what it shows, so a click on a row can be answered from the row alone.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

// The id is 64 bits wide, like the chosen hero's in the window's logic. It stays 0 until the row
// is filled.
struct Entry_PracticeHeroCtrl : RowBinder {
    UI_WIDGET(Button, HeroBaseIcon, "", "")  // clicks go to the row
    std::int64_t OnlyHeroID = 0;
};

// Holds a 16-bit item id, so it can't be swapped for the hero row's id without losing bits.
struct Entry_PracticeAlchemyCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    std::uint16_t ItemID = 0;
};

// Both row models hang under Panel_Selector and there is one grid for them, so heroes and elixirs
// take turns in the same list.
struct WQ_Home_PracticeUI : Binder {
    WQ_Home_PracticeUI() : Binder("WQ_Home_Practice") {}
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(SceneObject, Panel_Effect, "", "effect")
    UI_WIDGET(Sprite, Sprite_HeroPic, "", "")
    UI_WIDGET(Button, Button_HeroInfo, "", "")
    UI_WIDGET(Label, Label_TipsSelectHero, "", "")
    UI_WIDGET(Label, Label_LeftCount, "", "")
    UI_WIDGET(Button, Button_ElixirInfo, "", "")
    UI_WIDGET(Label, Label_TipsSelectElixir, "", "")
    UI_WIDGET(SceneObject, Panel_ExpInfo, "", "")
    UI_WIDGET(Label, Label_ExpTotal, "Panel_ExpInfo", "")
    UI_WIDGET(Label, Label_LeftTime, "Panel_ExpInfo", "")
    UI_WIDGET(Label, Label_Practicing, "", "")
    UI_WIDGET(Button, Button_Start, "", "")

    UI_WIDGET(SceneObject, Panel_Selector, "", "hidden")
    UI_WIDGET(Label, Label_SelectorTitle, "Panel_Selector", "")
    UI_WIDGET(Button, Button_CloseSelector, "Panel_Selector", "")
    UI_WIDGET(Label, Label_MaxLevelTips, "Panel_Selector", "")
    UI_WIDGET(ScrollView, ScrollView_EntryList, "Panel_Selector", "")
    UI_WIDGET(Grid, Grid_EntryList, "ScrollView_EntryList", "")
    UI_WIDGET(Button, Entry_PracticeHero, "Panel_Selector", "template", Entry_PracticeHeroCtrl)
    UI_WIDGET(Button, Entry_PracticeAlchemy, "Panel_Selector", "template", Entry_PracticeAlchemyCtrl)
    UI_WIDGET(Label, Label_NoElixirTips, "Panel_Selector", "")
    UI_WIDGET(Button, Button_Select, "Panel_Selector", "")

    UI_WIDGET(SceneObject, Panel_Result, "", "hidden")
    UI_WIDGET(Button, Button_CloseResult, "Panel_Result", "")
    UI_WIDGET(SceneObject, ResultHeroIcon, "Panel_Result", "")
    UI_WIDGET(Label, Label_Lv1, "Panel_Result", "")
    UI_WIDGET(Label, Label_ResultExp, "Panel_Result", "")
    UI_WIDGET(Button, Button_ResultOk, "Panel_Result", "")
};
