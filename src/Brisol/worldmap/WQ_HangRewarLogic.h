#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_HangRewarUI.h"

class WQ_HangRewarLogic : public LogicOf<WQ_HangRewarLogic, WQ_HangRewarUI, eUI_WQ_HangRewar> {};
