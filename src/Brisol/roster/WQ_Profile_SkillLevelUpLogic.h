#pragma once
#include "Brisol/roster/WQ_Profile_SkillLevelUpUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_SkillLevelUpLogic
    : public LogicOf<WQ_Profile_SkillLevelUpLogic, WQ_Profile_SkillLevelUpUI, eUI_WQ_Profile_SkillLevelUp> {};
