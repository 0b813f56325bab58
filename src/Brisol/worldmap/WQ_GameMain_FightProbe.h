#pragma once
#include "Brisol/worldmap/WQ_GameMain_FightPart.h"

/// The head of the fight tab on maps that one walks through: how the main hero is, where, and the way home.
class WQ_GameMain_FightProbe : public WQ_GameMain_FightPart {
public:
    using WQ_GameMain_FightPart::WQ_GameMain_FightPart;

    void Init();
    void Refresh();
    /// Where the player stands; each frame.
    void UpdateLocation();
    /// How long the player may stay here, else until the monsters of a wild map are back; each second.
    void UpdatMapTime();

private:
    void ShowHealth();
    void ShowMapName();
    void Button_ReturnCityOnButtonClick(SceneObject* button);
    void ReturnMainCityCallBack(bool bPress);
    void Button_MapIconOnButtonClick(SceneObject* button);

    bool m_hasMonstersAway = false;  // those that the player has beaten aren't back yet
};
