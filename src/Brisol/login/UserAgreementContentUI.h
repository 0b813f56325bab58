/*
 * Names the widgets of the document window for UserAgreementContentLogic. Label_AgreementContent
 * is the template from which the lines in Table are made.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct UserAgreementContentUI : Binder {
    UserAgreementContentUI() : Binder("UserAgreementContent") {}
    UI_WIDGET(Label, Label_AgreementTitle, "", "")
    UI_WIDGET(ScrollView, ScrollView, "", "")
    UI_WIDGET(UITable, Table, "ScrollView", "")
    UI_WIDGET(Label, Label_AgreementContent, "", "template")
    UI_WIDGET(Button, btn_Agree, "", "")
    UI_WIDGET(Button, btn_Close, "", "")
};
