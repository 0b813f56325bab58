#pragma once
#include "Brisol/roster/WQ_MijiOfferRewardUI.h"
#include "Brisol/ui/Logic.h"

class WQ_MijiOfferRewardLogic
    : public LogicOf<WQ_MijiOfferRewardLogic, WQ_MijiOfferRewardUI, eUI_WQ_MijiOfferReward> {};
