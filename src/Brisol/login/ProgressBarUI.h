/*
 * Gives ProgressBarLogic access to the panel that it switches on and off.
 */
#pragma once
#include "platform/ui/Binder.h"

struct ProgressBarUI : Binder {
    ProgressBarUI() : Binder("ProgressBar", false) {}
    UI_WIDGET(SceneObject, Panel_ReLogin, "", "hidden")
};
