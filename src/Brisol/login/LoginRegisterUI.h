/*
 * Binds the controls of the "LoginRegister" layout: the account inputs, the agreement toggle, the
 * buttons and the version label that LoginRegisterLogic reads and fills.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct LoginRegisterUI : Binder {
    LoginRegisterUI() : Binder("LoginRegister") {}
    UI_WIDGET(Input, usename, "", "")
    UI_WIDGET(Input, password, "", "")
    UI_WIDGET(Input, password1, "", "")
    UI_WIDGET(Toggle, btn_CheckedProtocol, "", "")
    UI_WIDGET(Button, btn_ShowProtocol, "", "")
    UI_WIDGET(Button, btn_LoginRegister, "", "")
    UI_WIDGET(Button, btn_Return, "", "")
    UI_WIDGET(Label, Label_Version, "", "")
};
