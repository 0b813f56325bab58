/*
 * Names the widgets of the text window for WQ_BullLogic. Label_Info belongs to ScrollView_Info, so
 * long texts can scroll.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct WQ_BullUI : Binder {
    WQ_BullUI() : Binder("WQ_Bull") {}
    UI_WIDGET(Sprite, Sprite_BullBg, "", "")
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(ScrollView, ScrollView_Info, "", "")
    UI_WIDGET(Label, Label_Info, "ScrollView_Info", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
