#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct WQ_Profile_Skill_Tab : RowBinder {
    UI_WIDGET(Sprite, Sprite_Btn, "", "background")
    UI_WIDGET(Sprite, Sprite_BtnAct, "", "background")
};

struct Entry_ProfileSkillCtrl : RowBinder {
    UI_WIDGET(Button, ItemSkill, "", "itemcell")
    UI_WIDGET(Label, Label_Level, "", "")
    UI_WIDGET(Label, Label_RankTitle, "", "")
    UI_WIDGET(Label, Label_FightPower, "", "caption=战力")
    UI_WIDGET(Label, Label_IdelSkill, "", "")
};

struct WQ_Profile_SkillUI : Binder {
    WQ_Profile_SkillUI() : Binder("WQ_Profile_Skill") {}
    UI_WIDGET(Button, Button_CloseMake, "", "background")
    UI_WIDGET(Button, Button_SkillType1, "", "caption=外功", WQ_Profile_Skill_Tab)
    UI_WIDGET(Button, Button_SkillType2, "", "caption=内功", WQ_Profile_Skill_Tab)
    UI_WIDGET(Button, Button_SkillType3, "", "caption=轻功", WQ_Profile_Skill_Tab)
    UI_WIDGET(Label, Label_NowSkillCount, "", "")
    UI_WIDGET(Viewport, Panel_SkillList, "", "")
    UI_WIDGET(ScrollView, ScrollView_SkillList, "Panel_SkillList", "")
    UI_WIDGET(Grid, Grid_SkillList, "ScrollView_SkillList", "")
    UI_WIDGET(Button, Entry_ProfileSkill, "Panel_SkillList", "template", Entry_ProfileSkillCtrl)
    UI_WIDGET(Button, Button_ShowSkillBooks, "", "alert caption=秘籍")
    UI_WIDGET(Button, Button_Setting, "", "caption=排序")
    UI_WIDGET(Button, Button_Helps, "", "caption=帮助")
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")

    UI_WIDGET(Button, HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_Help, "HelpBox", "")
};
