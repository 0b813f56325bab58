/*
 * Declares the two scene objects of the "CenterEffect" window that CenterEffectLogic works with.
 */
#pragma once
#include "platform/ui/Binder.h"

struct CenterEffectUI : Binder {
    CenterEffectUI() : Binder("CenterEffect", false) {}
    UI_WIDGET(SceneObject, cen_effect, "", "effect")
    UI_WIDGET(SceneObject, money_effect, "", "effect tween hidden")
};
