#pragma once
#include "Brisol/fights/WQ_Fight_BabelTower_ResultUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Fight_BabelTower_ResultLogic
    : public LogicOf<WQ_Fight_BabelTower_ResultLogic, WQ_Fight_BabelTower_ResultUI,
                     eUI_WQ_Fight_BabelTower_Result> {
public:
    void ShowReward() { SetVisible(true); }
    /// The player leaves by what opens a way out.
    bool IsEscapeBabelByUseItemManual = false;
};
