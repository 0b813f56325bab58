#pragma once
#include "Brisol/roster/WQ_Profile_Skill_SignleVerUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_Skill_SignleVerLogic
    : public LogicOf<WQ_Profile_Skill_SignleVerLogic, WQ_Profile_Skill_SignleVerUI,
                     eUI_WQ_Profile_Skill_SignleVer> {
public:
    void ShowHeroSkill(std::int64_t /*heroOnlyId*/) { SetVisible(true); }
};
