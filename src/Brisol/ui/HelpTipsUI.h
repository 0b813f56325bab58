/*
 * Declares the widgets that HelpTipsLogic works with: the help box, its text label and its close
 * button.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct HelpTipsUI : Binder {
    HelpTipsUI() : Binder("HelpTips") {}
    UI_WIDGET(SceneObject, Panel_HelpBox, "", "")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "")
};
