/*
 * Names the widgets of the skill window that has a row of manuals in use above its list. There are
 * two templates, one in NowSelSkill for that row and one in Panel_SkillList for the places, each
 * with a binder of its own.
 */
#pragma once
#include "Brisol/roster/HeroSkillsUI.h"
#include "platform/ui/Sprite.h"

// The marks do not exclude each other: a place of fate that does not count shows both MingGe
// sprites. Label_IdelSkill, which names the unlock condition of a locked place, is not among the
// widgets declared here.
struct Entry_ProfileSkill_SingleVerCtrl : HeroSkillCell {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Label, Label_TuPoZhong, "", "")
    UI_WIDGET(Sprite, Sprite_CanLearnNewSkill, "", "")
    UI_WIDGET(Sprite, Sprite_MingGeActivation, "", "")
    UI_WIDGET(Sprite, Sprite_MingGeActivationSx, "", "")

    void ShowInfo(const SkillPlace& shown, const CHero& hero, enumTovu_SkillClass skillClass, bool canLearn);
};

/// The manual of one class that a hero fights with.
struct Entry_ProfileSkill_SingleVer_NowUseSkillCtrl : RowBinder {
    // base_Sel marks the class that the list shows now. ItemSkill and Label_IdelSkill take turns:
    // the icon with a manual, the label without one.
    UI_WIDGET(Sprite, base_Sel, "", "")
    UI_WIDGET(SceneObject, ItemSkill, "", "")
    UI_WIDGET(Label, Label_IdelSkill, "", "")
    enumTovu_SkillClass NowSkillClass{};

    /// An empty skill when the hero has chosen none.
    void ShowInfo(const TOVUHeroSkillData& skill, const CHero& hero, enumTovu_SkillClass skillClass,
                  bool chosen);
};

struct WQ_Profile_Skill_SignleVerUI : HeroSkillsUI {
    WQ_Profile_Skill_SignleVerUI() : HeroSkillsUI("WQ_Profile_Skill_SignleVer") {}
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(SceneObject, NowSelSkill, "", "")
    UI_WIDGET(Grid, Grid_SkillList_NowSel, "NowSelSkill", "")
    UI_WIDGET(Button, Entry_ProfileSkill_SingleVer_NowUseSkill, "NowSelSkill", "template",
              Entry_ProfileSkill_SingleVer_NowUseSkillCtrl)
    UI_WIDGET(Label, Label_TotalCombatValue, "", "")
    UI_WIDGET(Button, Entry_ProfileSkill_SingleVer, "Panel_SkillList", "template",
              Entry_ProfileSkill_SingleVerCtrl)
};
