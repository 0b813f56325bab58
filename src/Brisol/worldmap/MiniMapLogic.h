#pragma once
#include "Brisol/worldmap/MiniMapUI.h"
#include "Brisol/worldmap/MinimapLogicOf.h"

/// The map of a town, in the corner of the screen or large.
class MiniMapLogic : public MinimapLogicOf<MiniMapLogic, MiniMapUI, eUI_MiniMap> {
protected:
    void InitData() override;
};
