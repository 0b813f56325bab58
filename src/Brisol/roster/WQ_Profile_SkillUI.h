/*
 * Names the widgets of a skill window with three class tabs and one list of skill cells. The cells
 * are made after the template in Panel_SkillList, and Entry_ProfileSkillCtrl binds and fills each
 * of them.
 */
#pragma once
#include "Brisol/roster/HeroSkillsUI.h"
#include "platform/ui/Sprite.h"

// The two sprites are the two looks of one tab. ShowChosen switches them in opposite directions,
// so one stands for the other, and a missing sprite is passed over.
struct WQ_Profile_Skill_Tab : RowBinder {
    UI_WIDGET(Sprite, Sprite_Btn, "", "")
    UI_WIDGET(Sprite, Sprite_BtnAct, "", "")

    void ShowChosen(bool chosen) {
        if (GetSprite_BtnObject()) GetSprite_BtnObject()->Owner()->SetActive(!chosen);
        if (GetSprite_BtnActObject()) GetSprite_BtnActObject()->Owner()->SetActive(chosen);
    }
};

struct Entry_ProfileSkillCtrl : HeroSkillCell {
    UI_WIDGET(Sprite, Kind, "", "")  // of a place without a skill
    UI_WIDGET(Label, Label_RankTitle, "", "")
    UI_WIDGET(Label, Label_FightPower, "", "")

    void ShowInfo(const SkillPlace& shown, const CHero& hero, enumTovu_SkillClass skillClass, bool canLearn);
};

struct WQ_Profile_SkillUI : HeroSkillsUI {
    WQ_Profile_SkillUI() : HeroSkillsUI("WQ_Profile_Skill") {}
    UI_WIDGET(Button, Button_SkillType1, "", "", WQ_Profile_Skill_Tab)
    UI_WIDGET(Button, Button_SkillType2, "", "", WQ_Profile_Skill_Tab)
    UI_WIDGET(Button, Button_SkillType3, "", "", WQ_Profile_Skill_Tab)
    UI_WIDGET(Button, Entry_ProfileSkill, "Panel_SkillList", "template", Entry_ProfileSkillCtrl)
};
