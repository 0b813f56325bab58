/*
 * Names the panel that holds the tips and the template they are copied from.
 */
#pragma once
#include "platform/ui/Binder.h"

struct MessageTipsUI : Binder {
    MessageTipsUI() : Binder("MessageTips", false) {}
    UI_WIDGET(SceneObject, Panel_MessageTips, "", "")
    UI_WIDGET(SceneObject, Animation, "", "template grid=- tween")  // one floating tip
};
