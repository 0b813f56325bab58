#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/BigMinimapUI.h"

class BigMinimapLogic : public LogicOf<BigMinimapLogic, BigMinimapUI, eUI_BigMinimap> {};
