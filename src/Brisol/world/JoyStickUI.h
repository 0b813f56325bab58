#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Sprite.h"

struct JoyStickUI : Binder {
    JoyStickUI() : Binder("JoyStick") {}
    UI_WIDGET(Button, Btn_joystick, "", "")
    UI_WIDGET(SceneObject, Texture_Joystick_Effect, "Btn_joystick", "effect")
    UI_WIDGET(Sprite, Sprite_joystick_touch, "Btn_joystick", "hidden")
    UI_WIDGET(Sprite, Sprite_joystick_touchlight, "Sprite_joystick_touch", "hidden")
};
