#pragma once
#include "Brisol/roster/WQ_Profile_SkillQueueUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_SkillQueueLogic
    : public LogicOf<WQ_Profile_SkillQueueLogic, WQ_Profile_SkillQueueUI, eUI_WQ_Profile_SkillQueue> {};
