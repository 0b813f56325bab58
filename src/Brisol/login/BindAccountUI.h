/*
 * Declares the inputs for the new name and password and the buttons to bind or return.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"

struct BindAccountUI : Binder {
    BindAccountUI() : Binder("BindAccount", false) {}
    UI_WIDGET(Input, usename, "", "")
    UI_WIDGET(Input, password, "", "")
    UI_WIDGET(Button, btn_BindAccount, "", "")
    UI_WIDGET(Button, btn_Return, "", "")
};
