#pragma once
#include "Brisol/roster/WQ_GeneralHeroInfoBoxUI.h"
#include "Brisol/ui/Logic.h"

class WQ_GeneralHeroInfoBoxLogic
    : public LogicOf<WQ_GeneralHeroInfoBoxLogic, WQ_GeneralHeroInfoBoxUI, eUI_WQ_GeneralHeroInfoBox> {
public:
    /// A hero of the hero table.
    void ShowShops_HeroInfo(std::uint16_t) { SetVisible(true); }
};
