#pragma once
#include "Brisol/fights/WQ_Fight_BabelTowerUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Fight_BabelTowerLogic
    : public LogicOf<WQ_Fight_BabelTowerLogic, WQ_Fight_BabelTowerUI, eUI_WQ_Fight_BabelTower> {
public:
    void ShowBabelTower() { SetVisible(true); }
};
