/*
 * Shows a window about one hero, either at once or when WindowTurns gives it its turn.
 */
#include "Brisol/roster/WQ_GeneralHeroInfoBoxLogic.h"

#include "Brisol/roster/HeroInfoPanel.h"
#include "Brisol/ui/WindowTurns.h"

void WQ_GeneralHeroInfoBoxLogic::InitData() {
    BindClick(GetUI()->GetButton_Panel_HeroInfo_CloseMakeObject(),
              &WQ_GeneralHeroInfoBoxLogic::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
}

void WQ_GeneralHeroInfoBoxLogic::ShowShops_HeroInfo(std::uint16_t nHeroID) {
    // The window is shown only if the panel reports that it could present this hero.
    if (GetUI() && HeroInfoPanel(*GetUI()).Show(nHeroID)) SetVisible(true);
}

void WQ_GeneralHeroInfoBoxLogic::Welcome(std::uint16_t nHeroID) {
    // The id is copied into the callback, which may run after this method has returned.
    WindowTurns::Open(*this, [this, nHeroID] { ShowShops_HeroInfo(nHeroID); });
}
