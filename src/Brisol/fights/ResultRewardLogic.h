#pragma once
#include "Brisol/fights/ResultRewardUI.h"
#include "Brisol/ui/Logic.h"

class ResultRewardLogic : public LogicOf<ResultRewardLogic, ResultRewardUI, eUI_ResultReward> {};
