/*
 * Declares the widgets of the city window and the head used in its list of people. Each of the two
 * lists is a grid with a scroll view, filled by WQ_CityDetailLogic::Refresh from a template.
 */
#pragma once
#include "Brisol/items/RewardItemCtrl.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/* Carries the person's id from the filling of the list to the click on the head; 0 stands until it
   is filled. */
struct NpcHeadCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Quality, "", "")
    UI_WIDGET(Sprite, Sprite_Head, "", "")
    std::int32_t NpcID = 0;
};

struct WQ_CityDetailUI : Binder {
    WQ_CityDetailUI() : Binder("WQ_CityDetail") {}
    UI_WIDGET(Label, Label_CityName, "", "")
    UI_WIDGET(Label, Label_NeedLv, "", "")
    UI_WIDGET(Label, Label_CityDesc, "", "")
    UI_WIDGET(Label, Label_ActTaskInfo, "", "")
    UI_WIDGET(ScrollView, ScrollView_ShowNpc, "", "")
    UI_WIDGET(Grid, Grid_ShowNpc, "ScrollView_ShowNpc", "")
    UI_WIDGET(Button, NpcHead, "", "template", NpcHeadCtrl)
    UI_WIDGET(ScrollView, ScrollView_RewardItem, "", "")
    UI_WIDGET(Grid, Grid_RewardItem, "ScrollView_RewardItem", "")
    UI_WIDGET(Button, RewardItem, "", "template", RewardItemCtrl)
    UI_WIDGET(Button, Button_Go, "", "")
    UI_WIDGET(Button, Button_Enter, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
