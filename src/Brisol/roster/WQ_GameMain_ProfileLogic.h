#pragma once
#include "Brisol/roster/WQ_GameMain_ProfileUI.h"
#include "Brisol/ui/Logic.h"

class WQ_GameMain_ProfileLogic
    : public LogicOf<WQ_GameMain_ProfileLogic, WQ_GameMain_ProfileUI, eUI_WQ_GameMain_Profile> {};
