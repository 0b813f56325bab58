#pragma once
#include "Brisol/worldmap/WQ_GameMain_FightPart.h"

/// The world map: a picture with the cities, the squad's marker, and what the squad earns where it stays.
class WQ_GameMain_FightMap : public WQ_GameMain_FightPart {
public:
    using WQ_GameMain_FightPart::WQ_GameMain_FightPart;

    void Refresh();
    /// Puts the marker where the squad is. The map scrolls to it if it `follows`, or when the squad stays
    /// elsewhere than before.
    void ShowMarker(bool follows);

private:
    void LayOutPicture();
    void ShowCities();
    void ShowIdleCity();
    void ScrollToMarker();
    void OnCity(SceneObject* button);

    std::int32_t m_nIdleCity = 0;
    bool m_bInitBigMapBg = false;
};
