/*
 * Names the widgets of the prologue; StoryLogic copies Label_StoryInfo for every line and shows
 * Button_Next after the last one.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

struct StoryUI : Binder {
    StoryUI() : Binder("Story", false) {}
    UI_WIDGET(UITexture, Texture_StoryBg, "", "")
    UI_WIDGET(SceneObject, obj_text, "", "")
    UI_WIDGET(Label, Label_StoryInfo, "", "template grid=- tween")
    UI_WIDGET(Button, Button_Next, "", "")
};
