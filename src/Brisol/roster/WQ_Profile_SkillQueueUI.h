/*
 * Lists the controls of the window for the order of skills, and the row type that its drag
 * handlers read.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct Item_SkillQueueCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemSkill, "", "")
    std::uint16_t SkillID = 0;
    /* Position in the list at the last fill, from 0; a skill dragged over this row is inserted
       there. */
    std::size_t Idx = 0;
};

struct WQ_Profile_SkillQueueUI : Binder {
    WQ_Profile_SkillQueueUI() : Binder("WQ_Profile_SkillQueue") {}
    UI_WIDGET(Button, Button_Drag_Scroll, "", "")
    UI_WIDGET(Label, Label_Nothing, "", "hidden")
    UI_WIDGET(Grid, Grid_SkillList, "", "")
    UI_WIDGET(Button, Item_SkillQueue, "", "template dragdrop", Item_SkillQueueCtrl)
    UI_WIDGET(Button, Button_Confirm, "", "")
    UI_WIDGET(Button, Button_Helps, "", "")
    UI_WIDGET(Button, Button_CloseMake, "", "")

    UI_WIDGET(Button, HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_Help, "HelpBox", "")
};
