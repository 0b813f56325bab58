#pragma once
#include "Brisol/fights/MainBattleUI.h"
#include "Brisol/ui/Logic.h"

class MainBattleLogic : public LogicOf<MainBattleLogic, MainBattleUI, eUI_MainBattle> {};
