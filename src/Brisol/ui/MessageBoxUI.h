/*
 * Binds the texts of the confirmation window and its six answer buttons, which serve as pairs or
 * alone according to the type given to MessageBoxLogic::Show.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct MessageBoxUI : Binder {
    MessageBoxUI() : Binder("MessageBox", false) {}
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(Label, Label_MessageInfo, "", "")
    UI_WIDGET(Button, Button_Confirm, "", "")
    UI_WIDGET(Button, Button_Cancle, "", "")
    UI_WIDGET(Button, Button_Yes, "", "")
    UI_WIDGET(Button, Button_No, "", "")
    UI_WIDGET(Button, Button_Accept, "", "")
    UI_WIDGET(Button, Button_Reject, "", "")
};
