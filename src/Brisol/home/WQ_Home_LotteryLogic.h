#pragma once
#include "Brisol/home/WQ_Home_LotteryUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Home_LotteryLogic : public LogicOf<WQ_Home_LotteryLogic, WQ_Home_LotteryUI, eUI_WQ_Home_Lottery> {
public:
    void ShowLottery() { SetVisible(true); }
};
