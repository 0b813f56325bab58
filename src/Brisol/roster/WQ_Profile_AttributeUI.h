/*
 * Names the widgets of a hero's attribute window for WQ_Profile_AttributeLogic, which derives from
 * LogicOf with this binder.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_Profile_AttributeUI : Binder {
    WQ_Profile_AttributeUI() : Binder("WQ_Profile_Attribute") {}
    /* The two numbers are the first and last index of a numbered family. The four base attributes
       have matching labels, minus buttons and plus buttons, so one index serves a whole row. */
    UI_WIDGETS(Label, Label_FightAttr, 1, 8, "", "")
    UI_WIDGET(Button, Button_FightAttr_Restore, "", "")
    UI_WIDGETS(Label, Label_SkillAttr, 1, 7, "", "")
    UI_WIDGET(Button, Button_SkillAttr_Restore, "", "")
    UI_WIDGETS(Label, Label_titleAttr, 1, 4, "", "")
    UI_WIDGETS(Label, Label_BaseAttri, 1, 4, "", "")
    UI_WIDGETS(Button, Button_SubBaseAttri, 1, 4, "", "")
    UI_WIDGETS(Button, Button_AddBaseAttri, 1, 4, "", "")
    UI_WIDGET(Button, Button_BaseAttr_Restore, "", "")
    UI_WIDGET(Label, Label_LeftAttPointNum, "", "")
    UI_WIDGET(Button, Button_Detail, "", "")
    UI_WIDGET(Button, Button_Reset, "", "")
    UI_WIDGET(Button, Button_Confirm, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
