#pragma once
#include "Brisol/roster/WQ_Profile_SkillInfoUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_SkillInfoLogic
    : public LogicOf<WQ_Profile_SkillInfoLogic, WQ_Profile_SkillInfoUI, eUI_WQ_Profile_SkillInfo> {};
