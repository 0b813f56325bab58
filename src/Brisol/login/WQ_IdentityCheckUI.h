/*
 * Ties the controls of the identity check window to typed members for its logic class to work
 * with. Label_Waiting sits under Waiting, which starts hidden.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_IdentityCheckUI : Binder {
    WQ_IdentityCheckUI() : Binder("WQ_IdentityCheck") {}
    UI_WIDGET(Label, Label_usename, "", "")
    UI_WIDGET(Input, Name, "", "")
    UI_WIDGET(Input, IDCard, "", "")
    UI_WIDGET(Toggle, btn_Select, "", "")
    UI_WIDGET(Button, btn_Servies, "", "")
    UI_WIDGET(Button, btn_Check, "", "")
    UI_WIDGET(Button, btn_Return, "", "")
    UI_WIDGET(SceneObject, Waiting, "", "hidden")
    UI_WIDGET(Label, Label_Waiting, "Waiting", "")
};
