#pragma once
#include "Brisol/roster/WQ_HeroBattleUI.h"
#include "Brisol/ui/Logic.h"

class WQ_HeroBattleLogic : public LogicOf<WQ_HeroBattleLogic, WQ_HeroBattleUI, eUI_WQ_HeroBattle> {};
