#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_GameMain_HomeUI.h"

class WQ_GameMain_HomeLogic
    : public LogicOf<WQ_GameMain_HomeLogic, WQ_GameMain_HomeUI, eUI_WQ_GameMain_Home> {};
