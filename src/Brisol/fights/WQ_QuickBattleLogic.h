#pragma once
#include "Brisol/fights/WQ_QuickBattleUI.h"
#include "Brisol/ui/Logic.h"

class WQ_QuickBattleLogic : public LogicOf<WQ_QuickBattleLogic, WQ_QuickBattleUI, eUI_WQ_QuickBattle> {};
