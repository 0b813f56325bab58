#pragma once
#include "Brisol/items/WQ_GameMain_PackUI.h"
#include "Brisol/ui/Logic.h"

class WQ_GameMain_PackLogic
    : public LogicOf<WQ_GameMain_PackLogic, WQ_GameMain_PackUI, eUI_WQ_GameMain_Pack> {};
