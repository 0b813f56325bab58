/*
 * Names the controls of the window "Create" that CreateLogic works with; Binder gets the window's
 * name, and each UI_WIDGET line declares one control.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct CreateUI : Binder {
    CreateUI() : Binder("Create") {}
    UI_WIDGET(Input, input_usename, "", "")
    UI_WIDGET(Button, Btn_Random, "", "")
    UI_WIDGET(Label, Label_Pro1, "", "")
    UI_WIDGET(Label, Label_Pro2, "", "")
    UI_WIDGET(Label, Label_Pro3, "", "")
    UI_WIDGET(Label, Label_Pro4, "", "")
    UI_WIDGET(Button, Btn_RandomPro, "", "")
    UI_WIDGET(Button, Btn_Enter, "", "")
};
