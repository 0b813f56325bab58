/*
 * Declares the two labels that hold the group number and the account, a copy button for each, the
 * background label and the close button.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_OfficialQQUI : Binder {
    WQ_OfficialQQUI() : Binder("WQ_OfficialQQ") {}
    UI_WIDGET(Label, Label_bg, "", "")
    UI_WIDGET(Label, Label_QQ, "", "")
    UI_WIDGET(Button, Button_CopyQQ, "", "")
    UI_WIDGET(Label, Label_Account, "", "")
    UI_WIDGET(Button, Button_CopyAccount, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
