#pragma once
#include <map>

#include "Brisol/worldmap/MiniMapUI.h"
#include "Brisol/worldmap/MinimapLogicOf.h"

/// The map of a town, in the corner of the screen or large.
class MiniMapLogic : public MinimapLogicOf<MiniMapLogic, MiniMapUI, eUI_MiniMap> {
public:
    /// Signs that lie on the map, each with the name of a map and where it lies from the picture's middle.
    void RefreshGateInfo(const std::map<std::int32_t, Vec2>& stations);

protected:
    void InitData() override;
};
