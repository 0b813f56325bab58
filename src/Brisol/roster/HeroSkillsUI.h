#pragma once
#include <optional>

#include "Brisol/messages/HeroRecords.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

class CHero;
class HeroSkill;
enum class enumTovu_SkillClass : std::int32_t;
enum class eString_client_EnumType : std::int32_t;

/// A place for a skill of one class.
struct SkillPlace {
    enum class Kind {
        Skill,
        Free,
        Locked,  // the next one that more proficiency opens
    };
    Kind kind = Kind::Free;
    TOVUHeroSkillData skill{};
    bool ofFate = false;  // fate stones open it,
    bool counts = true;   // as long as they are good enough
};

/// The cell of such a place. A place without a skill says what can be done about it.
struct HeroSkillCell : RowBinder {
    UI_WIDGET(SceneObject, ItemSkill, "", "")
    UI_WIDGET(Label, Label_Level, "", "")
    UI_WIDGET(Label, Label_IdelSkill, "", "")
    SkillPlace place;

    /// False for a skill without a manual. A cell that is to show it stays as it is.
    static bool CanShow(const SkillPlace& shown, const CHero& hero);

protected:
    /// Shows what all lists show, and answers the skill, if there is one.
    std::optional<HeroSkill> ShowPlace(const SkillPlace& shown, const CHero& hero);
    /// The text takes the name of the proficiency that opens the next place, its need, and what it is now.
    static std::string WhatOpensNext(eString_client_EnumType text, const CHero& hero,
                                     enumTovu_SkillClass skillClass);
};

/// What both windows have that list the skills of a hero.
struct HeroSkillsUI : Binder {
    explicit HeroSkillsUI(const char* root) : Binder(root) {}
    UI_WIDGET(Button, Button_CloseMake, "", "")
    UI_WIDGET(Label, Label_NowSkillCount, "", "")
    UI_WIDGET(Viewport, Panel_SkillList, "", "")
    UI_WIDGET(ScrollView, ScrollView_SkillList, "Panel_SkillList", "")
    UI_WIDGET(Grid, Grid_SkillList, "ScrollView_SkillList", "")
    UI_WIDGET(Button, Button_ShowSkillBooks, "", "")
    UI_WIDGET(Button, Button_Setting, "", "")
    UI_WIDGET(Button, Button_Helps, "", "")
    UI_WIDGET(Button, Button_Close, "", "")

    UI_WIDGET(Button, HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_Help, "HelpBox", "")
};
