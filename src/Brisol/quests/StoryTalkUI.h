/*
 * Names the widgets of the cutscene screen; StoryTalkLogic reaches them through getters such as
 * GetTalkObject, and switches Talk and NamePlate off as a whole when there is no text or name.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

struct StoryTalkUI : Binder {
    StoryTalkUI() : Binder("StoryTalk") {}
    UI_WIDGET(Button, Button_Next, "", "")  // the whole screen
    UI_WIDGET(SceneObject, Talk, "", "")
    UI_WIDGET(Label, Label_Name, "Talk", "")
    UI_WIDGET(Label, Label_Context, "Talk", "")
    UI_WIDGET(SceneObject, NamePlate, "", "")
    UI_WIDGET(Label, Label_PlateName, "NamePlate", "")
    UI_WIDGET(Label, Label_PlateTitle, "NamePlate", "")
    UI_WIDGET(Sprite, Sprite_Black, "", "")
    UI_WIDGET(Button, Button_Skip, "", "caption=跳过")
};
