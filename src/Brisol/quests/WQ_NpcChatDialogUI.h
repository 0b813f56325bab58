/*
 * Declares the widgets of the talk window that WQ_NpcChatDialogLogic fills and binds: the
 * speaker's panel, the words, the answers and the buttons.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// One row of Grid_AskInfo. The logic renames its object to the answer's index, so that name must
// stay a plain number for clicks to work.
struct AskInfoCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_AskBg, "", "")
    UI_WIDGET(Label, Label_Ask, "", "")
};

struct WQ_NpcChatDialogUI : Binder {
    WQ_NpcChatDialogUI() : Binder("WQ_NpcChatDialog") {}
    UI_WIDGET(SceneObject, NPCInfo, "", "")
    UI_WIDGET(Sprite, Sprite_NPCBg, "NPCInfo", "")  // the head
    UI_WIDGET(Label, Label_NpcName, "NPCInfo", "")
    UI_WIDGET(Label, Label_NpcLevel, "NPCInfo", "")
    UI_WIDGET(Label, Label_ChatInfo, "NPCInfo", "")
    UI_WIDGET(Label, Label_DialogInfo, "NPCInfo", "")
    UI_WIDGET(SceneObject, MyInfo, "", "hidden")
    UI_WIDGET(Sprite, Sprite_MyBg, "MyInfo", "")
    UI_WIDGET(Label, Label_MyName, "MyInfo", "")
    UI_WIDGET(Label, Label_MyLevel, "MyInfo", "")
    UI_WIDGET(Label, Label_MyChatInfo, "MyInfo", "")
    UI_WIDGET(SceneObject, Choices, "", "")
    UI_WIDGET(Grid, Grid_AskInfo, "Choices", "")
    UI_WIDGET(Button, AskInfo, "", "template", AskInfoCtrl)
    UI_WIDGET(Button, Button_Next, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
