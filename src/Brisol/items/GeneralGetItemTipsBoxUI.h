#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct Entry_ItemIconCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemIcon, "", "")
    std::uint16_t ItemID = 0;  // what it shows
};

struct GeneralGetItemTipsBoxUI : Binder {
    GeneralGetItemTipsBoxUI() : Binder("GeneralGetItemTipsBox") {}
    UI_WIDGET(Button, Button_CloseMake, "", "")
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(ScrollView, ScrollView, "", "")
    UI_WIDGET(Grid, Grid, "ScrollView", "")
    UI_WIDGET(Button, Entry_ItemIcon, "", "template", Entry_ItemIconCtrl)
    UI_WIDGET(Button, Button_Close, "", "")
};
