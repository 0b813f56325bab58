/*
 * Binds the two labels and two buttons of the window that shows a single mail.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_Home_MailDetailUI : Binder {
    WQ_Home_MailDetailUI() : Binder("WQ_Home_MailDetail") {}
    UI_WIDGET(Label, Label_MailTitle, "", "")
    UI_WIDGET(Label, Label_MailContent, "", "")
    UI_WIDGET(Button, Button_Delete, "", "")
    UI_WIDGET(Button, Button_ReadClose, "", "")
};
