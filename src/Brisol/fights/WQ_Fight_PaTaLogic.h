#pragma once
#include "Brisol/fights/WQ_Fight_PaTaUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Fight_PaTaLogic : public LogicOf<WQ_Fight_PaTaLogic, WQ_Fight_PaTaUI, eUI_WQ_Fight_PaTa> {};
