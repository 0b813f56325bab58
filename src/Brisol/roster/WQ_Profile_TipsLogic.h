#pragma once
#include "Brisol/roster/WQ_Profile_TipsUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_TipsLogic : public LogicOf<WQ_Profile_TipsLogic, WQ_Profile_TipsUI, eUI_WQ_Profile_Tips> {};
