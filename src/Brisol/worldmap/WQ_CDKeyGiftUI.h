/*
 * Declares the input and the two buttons that WQ_CDKeyGiftLogic reads and binds.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"

struct WQ_CDKeyGiftUI : Binder {
    WQ_CDKeyGiftUI() : Binder("WQ_CDKeyGift", false) {}
    UI_WIDGET(Input, input_CDKey, "", "")
    UI_WIDGET(Button, Button_Exchange, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
