#pragma once
#include "Brisol/quests/GuideUI.h"
#include "Brisol/ui/Logic.h"

class GuideLogic : public LogicOf<GuideLogic, GuideUI, eUI_Guide> {};
