#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct Entry_ProfileSkill_SingleVerCtrl : RowBinder {
    UI_WIDGET(Sprite, SpriteBG, "", "background")
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Button, ItemSkill, "", "itemcell")
    UI_WIDGET(Label, Label_Level, "", "")
    UI_WIDGET(Label, Label_TuPoZhong, "", "caption=突破中")
    UI_WIDGET(Label, Label_IdelSkill, "", "")
    UI_WIDGET(Sprite, Sprite_CanLearnNewSkill, "", "caption=可学习")
    UI_WIDGET(Sprite, Sprite_MingGeActivation, "", "caption=命格")
    UI_WIDGET(Sprite, Sprite_MingGeActivationSx, "", "caption=失效")
};

struct Entry_ProfileSkill_SingleVer_NowUseSkillCtrl : RowBinder {
    UI_WIDGET(Sprite, base_Sel, "", "")
    UI_WIDGET(Button, ItemSkill, "", "itemcell")
    UI_WIDGET(Label, Label_IdelSkill, "", "")
};

struct WQ_Profile_Skill_SignleVerUI : Binder {
    WQ_Profile_Skill_SignleVerUI() : Binder("WQ_Profile_Skill_SignleVer") {}
    UI_WIDGET(Button, Button_CloseMake, "", "background")
    UI_WIDGET(Label, Label_Title, "", "caption=武功")
    UI_WIDGET(SceneObject, NowSelSkill, "", "")
    UI_WIDGET(Sprite, Sprite_Sel, "NowSelSkill", "background")
    UI_WIDGET(Grid, Grid_SkillList_NowSel, "NowSelSkill", "")
    UI_WIDGET(Button, Entry_ProfileSkill_SingleVer_NowUseSkill, "NowSelSkill", "template",
              Entry_ProfileSkill_SingleVer_NowUseSkillCtrl)
    UI_WIDGET(Button, Button_SkillType1, "", "hidden caption=外功")
    UI_WIDGET(Button, Button_SkillType2, "", "hidden caption=内功")
    UI_WIDGET(Button, Button_SkillType3, "", "hidden caption=轻功")
    UI_WIDGET(Label, Label_NowSkillCount, "", "")
    UI_WIDGET(Label, Label_TotalCombatValue, "", "caption=总战力")
    UI_WIDGET(Viewport, Panel_SkillList, "", "")
    UI_WIDGET(ScrollView, ScrollView_SkillList, "Panel_SkillList", "")
    UI_WIDGET(Grid, Grid_SkillList, "ScrollView_SkillList", "")
    UI_WIDGET(Button, Entry_ProfileSkill_SingleVer, "Panel_SkillList", "template",
              Entry_ProfileSkill_SingleVerCtrl)
    UI_WIDGET(Button, Button_ShowSkillBooks, "", "alert caption=秘籍")
    UI_WIDGET(Button, Button_Setting, "", "hidden caption=排序")
    UI_WIDGET(Button, Button_Helps, "", "caption=帮助")
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")

    UI_WIDGET(Button, HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_Help, "HelpBox", "")
};
