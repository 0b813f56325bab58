#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"

struct WQ_CDKeyGiftUI : Binder {
    WQ_CDKeyGiftUI() : Binder("WQ_CDKeyGift", false) {}
    UI_WIDGET(Input, input_CDKey, "", "")
    UI_WIDGET(Button, Button_Exchange, "", "caption=兑换")
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")
};
