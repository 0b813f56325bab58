#pragma once
#include "Brisol/roster/WQ_Profile_SkillUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_SkillLogic
    : public LogicOf<WQ_Profile_SkillLogic, WQ_Profile_SkillUI, eUI_WQ_Profile_Skill> {
public:
    void ShowHeroSkill(std::int64_t /*heroOnlyId*/) { SetVisible(true); }
};
