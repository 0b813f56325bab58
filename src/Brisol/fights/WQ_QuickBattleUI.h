/*
 * Declares the widgets of the quick battle window, with the price label placed under the buy
 * button.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_QuickBattleUI : Binder {
    WQ_QuickBattleUI() : Binder("WQ_QuickBattle") {}
    UI_WIDGET(Button, Button_Speed, "", "")
    UI_WIDGET(Label, Label_needrmb, "Button_Speed", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
