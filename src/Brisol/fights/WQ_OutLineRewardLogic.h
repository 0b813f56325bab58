#pragma once
#include "Brisol/fights/WQ_OutLineRewardUI.h"
#include "Brisol/ui/Logic.h"

class WQ_OutLineRewardLogic
    : public LogicOf<WQ_OutLineRewardLogic, WQ_OutLineRewardUI, eUI_WQ_OutLineReward> {};
