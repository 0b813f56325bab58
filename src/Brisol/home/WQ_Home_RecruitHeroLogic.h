#pragma once
#include "Brisol/home/WQ_Home_RecruitHeroUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Home_RecruitHeroLogic
    : public LogicOf<WQ_Home_RecruitHeroLogic, WQ_Home_RecruitHeroUI, eUI_WQ_Home_RecruitHero> {
public:
    void ShowRecruit() { SetVisible(true); }
};
