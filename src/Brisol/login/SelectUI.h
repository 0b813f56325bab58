/*
 * Names the widgets of the character window for SelectLogic. Those of a single character sit in a
 * row binder of their own on Player_0, which SelectLogic attaches before it binds their buttons.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

struct PlayerInfoCtrl : RowBinder {
    UI_WIDGET(Button, Btn_Profession, "", "")
    UI_WIDGET(Sprite, Sprite_BtnBg, "", "")  // the head picture
    UI_WIDGET(Label, Label_PlayerName, "", "")
    UI_WIDGET(Label, Label_LevelPro, "", "")
    UI_WIDGET(Button, btn_Create, "", "")
};

struct SelectUI : Binder {
    SelectUI() : Binder("Select", false) {}
    UI_WIDGET(SceneObject, Player_0, "", "", PlayerInfoCtrl)
    UI_WIDGET(Button, btn_EnterOK, "", "effect")
    UI_WIDGET(Button, btn_BindUser, "", "")
    UI_WIDGET(Button, ReturnSelect, "", "")
};
