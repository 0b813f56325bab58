#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct SCharItem;

/// An icon cell of a list, which knows what it shows.
struct Entry_ItemIconCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemIcon, "", "")
    std::uint16_t ItemID = 0;  // what it shows
    std::uint32_t ItemCount = 0;
    std::int64_t ItemOnlyID = 0;  // 0 for what isn't a certain piece

    void SetItemInfo(std::uint16_t id, std::uint32_t count);
    void SetItemInfo(const SCharItem& item);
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
