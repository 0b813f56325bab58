/*
 * Binds the six tab buttons of the WQ_GameMain screen, giving the tab logic getters such as
 * GetButton_HomeObject to reach them.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"

struct WQ_GameMainUI : Binder {
    WQ_GameMainUI() : Binder("WQ_GameMain") {}
    UI_WIDGET(Button, Button_Home, "", "")
    UI_WIDGET(Button, Button_Fight, "", "effect")
    UI_WIDGET(Button, Button_Profile, "", "")
    UI_WIDGET(Button, Button_Task, "", "")
    UI_WIDGET(Button, Button_Team, "", "")
    UI_WIDGET(Button, Button_Pack, "", "")
};
