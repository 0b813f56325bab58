#pragma once
#include <cstdint>

#include "Brisol/worldmap/WQ_GameMain_FightPart.h"

/// On a floor of the babel tower: how much of it is explored, and the ways out.
class WQ_GameMain_FightTower : public WQ_GameMain_FightPart {
public:
    using WQ_GameMain_FightPart::WQ_GameMain_FightPart;

    void Init();
    void Refresh();

    /// How much of the player's floor is explored, 0 to 1, and whether that is enough to leave it.
    static float CalcBabelTowerCurProbeRate();
    static bool CalcBabelTowerIsPassedFloor();
    /// What leaving the floor costs now, and from when on nothing.
    static std::string ExitTerms();
    /// Whether the player has found what opens a way out at any time.
    static bool IsBabelTowerEnoughExitItemCount();

    // What the player has confirmed at a portal or in the window of the result. A tip tells what is missing.

    static void ReqFlyToTowerNextFloor();
    static void ReqExitTowerTopFloor() { RequestEscapeBabelTower(false); }
    /// Who has explored enough keeps the item.
    static void ReqExitTowerUseItem() { RequestEscapeBabelTower(true); }

private:
    static void RequestEscapeBabelTower(bool bUseItem);
    /// Tells the window of the result: see WQ_Fight_BabelTower_ResultLogic.cpp.
    static void TellResult(bool bUseItem);
    void Button_ExitPataOnButtonClick(SceneObject* button);
};
