/*
 * Lists the controls of the window about one manual, so that its logic class can reach them by
 * typed getters. The struct holds no state of its own; what the labels say and what a click does
 * is left to the logic class that takes it as its UI type.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

/* The further levels are five fixed pairs of title and description, not a numbered range as
   Label_Art is, so a sixth pair would need two more entries here. */
struct WQ_Profile_SkillInfoUI : Binder {
    WQ_Profile_SkillInfoUI() : Binder("WQ_Profile_SkillInfo") {}
    UI_WIDGET(SceneObject, Panel_SkillInfo, "", "")
    UI_WIDGET(SceneObject, ItemSkill, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_SkillLevel, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_SkillPinJie, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_HaveBeenUsing, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_SkillDesc, "Panel_SkillInfo", "")
    UI_WIDGETS(Label, Label_Art, 1, 3, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Desc_BaseDesc, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Desc_NextLevel1Title, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Desc_NextLevel1Desc, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Desc_NextLevel2Title, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Desc_NextLevel2Desc, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Desc_NextLevel3Title, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Desc_NextLevel3Desc, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Desc_NextLevel4Title, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Desc_NextLevel4Desc, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Desc_NextLevel5Title, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_Desc_NextLevel5Desc, "Panel_SkillInfo", "")
    UI_WIDGET(Button, Button_SkillUpgrade, "Panel_SkillInfo", "")
    UI_WIDGET(Label, Label_SkillUpgradeTitle, "Button_SkillUpgrade", "")
    UI_WIDGET(Button, Button_MijiQiangHua, "Panel_SkillInfo", "")
    UI_WIDGET(Button, Button_UseSkill_SingleVersion, "Panel_SkillInfo", "")
    UI_WIDGET(Button, Button_Delete, "Panel_SkillInfo", "")
    UI_WIDGET(Button, Button_Delete_SingleVersion, "Panel_SkillInfo", "hidden")
    UI_WIDGET(Button, Button_CloseMake, "Panel_SkillInfo", "")
};
