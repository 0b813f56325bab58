#pragma once
#include <map>

#include "Brisol/worldmap/MiniMapUI.h"
#include "Brisol/worldmap/MinimapLogicOf.h"

/// The map of a town, in the corner of the screen or large.
class MiniMapLogic : public MinimapLogicOf<MiniMapLogic, MiniMapUI> {
public:
    /// Signs that lie on the map, by the stations that they stand for: where, from the picture's middle.
    void RefreshGateInfo(const std::map<std::int32_t, Vec2>& stations);
    void UpdateUI(const FrameTime& time) override;

protected:
    void InitData() override;
};
