/*
 * Names the widgets of the tips window. Heading, paper and both labels lie in one panel, so
 * positions worked out in the coordinates of that panel fit all of them.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

struct WQ_Profile_TipsUI : Binder {
    WQ_Profile_TipsUI() : Binder("WQ_Profile_Tips") {}
    UI_WIDGET(SceneObject, Panel_WQ_Profile_Tips, "", "")
    UI_WIDGET(SceneObject, Heading, "Panel_WQ_Profile_Tips", "")  // of the lists that stay
    UI_WIDGET(Sprite, Paper, "Panel_WQ_Profile_Tips", "")
    UI_WIDGET(Label, Label_Tips, "Panel_WQ_Profile_Tips", "")
    UI_WIDGET(Label, Label_AttrTips, "Panel_WQ_Profile_Tips", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
