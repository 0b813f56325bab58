/*
 * Names the widgets of the consent window for UserAgreementBoxLogic. The two link buttons share
 * one accessor, which takes the number 1 or 2.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct UserAgreementBox_Link : RowBinder {
    UI_WIDGET(Label, Label, "", "")
};

struct UserAgreementBoxUI : Binder {
    UserAgreementBoxUI() : Binder("UserAgreementBox") {}
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(Label, Label_MessageInfo, "", "")
    UI_WIDGETS(Button, Button_Label_Agr, 1, 2, "", "", UserAgreementBox_Link)
    UI_WIDGET(Button, Button_Reject, "", "")
    UI_WIDGET(Button, Button_Accept, "", "")
};
