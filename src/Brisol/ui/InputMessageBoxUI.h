/*
 * Declares the widgets of the input box that InputMessageBoxLogic fills and reads: title, message,
 * text field, and three pairs of buttons to agree or decline, each with its own caption.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct InputMessageBoxUI : Binder {
    InputMessageBoxUI() : Binder("InputMessageBox") {}
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(Label, Label_MessageInfo, "", "")
    UI_WIDGET(Input, InputLabel, "", "")
    UI_WIDGET(Button, Button_Confirm, "", "caption=确定")
    UI_WIDGET(Button, Button_Cancle, "", "caption=取消")
    UI_WIDGET(Button, Button_Yes, "", "caption=是")
    UI_WIDGET(Button, Button_No, "", "caption=否")
    UI_WIDGET(Button, Button_Accept, "", "caption=接受")
    UI_WIDGET(Button, Button_Reject, "", "caption=拒绝")
};
