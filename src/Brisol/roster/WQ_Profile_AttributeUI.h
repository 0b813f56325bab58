#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_Profile_AttributeUI : Binder {
    WQ_Profile_AttributeUI() : Binder("WQ_Profile_Attribute") {}
    UI_WIDGET(Label, Label_FightAttr1, "", "caption=攻击")
    UI_WIDGET(Label, Label_FightAttr2, "", "caption=防御")
    UI_WIDGET(Label, Label_FightAttr3, "", "caption=生命")
    UI_WIDGET(Label, Label_FightAttr4, "", "caption=减伤")
    UI_WIDGET(Label, Label_FightAttr5, "", "caption=命中")
    UI_WIDGET(Label, Label_FightAttr6, "", "caption=闪避")
    UI_WIDGET(Label, Label_FightAttr7, "", "caption=速度")
    UI_WIDGET(Label, Label_FightAttr8, "", "caption=招架")
    UI_WIDGET(Button, Button_FightAttr_Restore, "", "caption=战斗丹药")
    UI_WIDGET(Label, Label_SkillAttr1, "", "caption=刀法")
    UI_WIDGET(Label, Label_SkillAttr2, "", "caption=剑术")
    UI_WIDGET(Label, Label_SkillAttr3, "", "caption=枪棍")
    UI_WIDGET(Label, Label_SkillAttr4, "", "caption=拳脚")
    UI_WIDGET(Label, Label_SkillAttr5, "", "caption=纯阴")
    UI_WIDGET(Label, Label_SkillAttr6, "", "caption=纯阳")
    UI_WIDGET(Label, Label_SkillAttr7, "", "caption=轻功")
    UI_WIDGET(Button, Button_SkillAttr_Restore, "", "caption=修为丹药")
    UI_WIDGET(Label, Label_titleAttr1, "", "caption=臂力")
    UI_WIDGET(Label, Label_titleAttr2, "", "caption=身法")
    UI_WIDGET(Label, Label_titleAttr3, "", "caption=根骨")
    UI_WIDGET(Label, Label_titleAttr4, "", "caption=内力")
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
