#pragma once
#include "Brisol/roster/WQ_Profile_SkillBookUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_SkillBookLogic
    : public LogicOf<WQ_Profile_SkillBookLogic, WQ_Profile_SkillBookUI, eUI_WQ_Profile_SkillBook> {};
