#pragma once
#include "Brisol/fights/WQ_Fight_HeroHealthUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Fight_HeroHealthLogic
    : public LogicOf<WQ_Fight_HeroHealthLogic, WQ_Fight_HeroHealthUI, eUI_WQ_Fight_HeroHealth> {
public:
    void ShowHeroHealth() { SetVisible(true); }
};
