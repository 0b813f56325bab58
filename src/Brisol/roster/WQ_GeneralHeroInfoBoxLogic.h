#pragma once
#include "Brisol/roster/WQ_GeneralHeroInfoBoxUI.h"
#include "Brisol/ui/Logic.h"

/// Presents a hero that the player may not have yet.
class WQ_GeneralHeroInfoBoxLogic : public LogicOf<WQ_GeneralHeroInfoBoxLogic, WQ_GeneralHeroInfoBoxUI> {
public:
    /// A hero of the hero table; nothing opens for an unknown one.
    void ShowShops_HeroInfo(std::uint16_t nHeroID);
    /// The same for somebody who has just joined, in its turn.
    void Welcome(std::uint16_t nHeroID);

protected:
    void InitData() override;

private:
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
};
