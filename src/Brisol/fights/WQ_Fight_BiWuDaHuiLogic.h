#pragma once
#include "Brisol/fights/WQ_Fight_BiWuDaHuiUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Fight_BiWuDaHuiLogic
    : public LogicOf<WQ_Fight_BiWuDaHuiLogic, WQ_Fight_BiWuDaHuiUI, eUI_WQ_Fight_BiWuDaHui> {};
