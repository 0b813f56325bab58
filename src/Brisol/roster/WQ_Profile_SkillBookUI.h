/*
 * Names the widgets of the window for learning from manuals: three class tabs, a list and a panel
 * of details. WQ_Profile_SkillBookLogic fills them and reads the manual's id back from the clicked
 * row.
 */
#pragma once
#include "Brisol/roster/WQ_Profile_SkillUI.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/* One manual in the list. MijiID is written when the row is filled and becomes the selection on a
   click; Sprite_Sel marks the row that is selected. */
struct Item_SKBK_SkillCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemSkill, "", "")
    UI_WIDGET(Sprite, Sprite_Sel, "", "")
    std::uint16_t MijiID = 0;
};

/* Labels in numbered families count from 1. Of the six lines for needs, the first is for a free
   place, the second for proficiency and the other four for base attributes. */
struct WQ_Profile_SkillBookUI : Binder {
    WQ_Profile_SkillBookUI() : Binder("WQ_Profile_SkillBook") {}
    /* Bound to the same handler as Button_Close. */
    UI_WIDGET(Button, Button_CloseMake, "", "")
    UI_WIDGET(Button, Button_SkillType1, "", "", WQ_Profile_Skill_Tab)
    UI_WIDGET(Button, Button_SkillType2, "", "", WQ_Profile_Skill_Tab)
    UI_WIDGET(Button, Button_SkillType3, "", "", WQ_Profile_Skill_Tab)
    UI_WIDGET(ScrollView, ScrollView_SkillList, "", "")
    UI_WIDGET(Grid, Grid_SkillList, "ScrollView_SkillList", "")
    UI_WIDGET(Button, Item_SKBK_Skill, "", "template", Item_SKBK_SkillCtrl)
    UI_WIDGET(Label, Label_Empty, "", "")
    UI_WIDGET(SceneObject, Panel_Info, "", "")
    UI_WIDGET(Label, Label_SkillName, "Panel_Info", "")
    UI_WIDGET(Label, Label_SkillQA, "Panel_Info", "")
    UI_WIDGET(Label, Label_SkillDesc, "Panel_Info", "")
    UI_WIDGET(Label, Label_Skill_XG_Desc, "Panel_Info", "")
    UI_WIDGETS(Label, Label_Art, 1, 3, "Panel_Info", "")
    UI_WIDGETS(Label, Label_Need_Arr, 1, 6, "Panel_Info", "")
    UI_WIDGET(Label, Label_NeedMijiBook, "Panel_Info", "")
    UI_WIDGET(Button, Button_Learn, "Panel_Info", "")
    UI_WIDGET(Button, Button_Activated, "Panel_Info", "")
    UI_WIDGET(Button, Button_Close, "", "")
};
