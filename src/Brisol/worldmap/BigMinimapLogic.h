#pragma once
#include "Brisol/worldmap/BigMinimapUI.h"
#include "Brisol/worldmap/MinimapLogicOf.h"

/// The map of a wild place or of a floor of the tower: it fills with what the player has seen.
class BigMinimapLogic : public MinimapLogicOf<BigMinimapLogic, BigMinimapUI, eUI_BigMinimap> {
protected:
    void InitData() override;
};
