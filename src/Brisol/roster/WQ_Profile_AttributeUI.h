#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_Profile_AttributeUI : Binder {
    WQ_Profile_AttributeUI() : Binder("WQ_Profile_Attribute") {}
    UI_WIDGETS(Label, Label_FightAttr, 1, 8, "", "")
    UI_WIDGET(Button, Button_FightAttr_Restore, "", "caption=战斗丹药")
    UI_WIDGETS(Label, Label_SkillAttr, 1, 7, "", "")
    UI_WIDGET(Button, Button_SkillAttr_Restore, "", "caption=修为丹药")
    UI_WIDGETS(Label, Label_titleAttr, 1, 4, "", "")
    UI_WIDGETS(Label, Label_BaseAttri, 1, 4, "", "")
    UI_WIDGETS(Button, Button_SubBaseAttri, 1, 4, "", "caption=-")
    UI_WIDGETS(Button, Button_AddBaseAttri, 1, 4, "", "alert caption=+")
    UI_WIDGET(Button, Button_BaseAttr_Restore, "", "caption=属性丹药")
    UI_WIDGET(Label, Label_LeftAttPointNum, "", "caption=剩余点数")
    UI_WIDGET(Button, Button_Detail, "", "caption=详情")
    UI_WIDGET(Button, Button_Reset, "", "caption=重置")
    UI_WIDGET(Button, Button_Confirm, "", "caption=确定")
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")
};
