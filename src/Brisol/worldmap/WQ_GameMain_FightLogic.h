#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_GameMain_FightUI.h"

class WQ_GameMain_FightLogic
    : public LogicOf<WQ_GameMain_FightLogic, WQ_GameMain_FightUI, eUI_WQ_GameMain_Fight> {
public:
    /// The squad is on its way from city to city.
    bool IsMoving() const { return false; }
};
