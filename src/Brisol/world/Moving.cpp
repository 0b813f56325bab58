/*
 * Works out directions and places for creatures that move relative to one another. CloseIn asks
 * TryBattle for a place at striking distance and falls back on the enemy's own place if the walk
 * there can't begin.
 */
#include "Brisol/world/Moving.h"

#include "Brisol/world/CBiology.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"

enumPlayerMoving GetMovingType(float fHeading, float fMovingHeading) {
    using enum enumPlayerMoving;
    // The remainder lies between -180 and 180, so heading 350 and moving towards 10 is a turn of
    // 20: forward.
    const float turn = std::remainder(fMovingHeading - fHeading, 360.0f), angle = std::abs(turn);
    const bool right = turn > 0;
    return angle <= 22.5f    ? eMovingForward
           : angle <= 67.5f  ? right ? eMovingForwardRight : eMovingForwardLeft
           : angle <= 112.5f ? right ? eMovingRight : eMovingLeft
           : angle <= 157.5f ? right ? eMovingCountermarchRight : eMovingCountermarchLeft
                             : eMovingCountermarch;
}

std::optional<Vec2> TryBattle(Vec2 place, Vec2 enemy, float fAttackDis) {
    const float distance = glm::distance(place, enemy), reach = std::max(fAttackDis, 0.0f);
    if (distance <= reach) return std::nullopt;
    // With the enemy 10 away and a reach of 2, the aim is 8 along the line, or 2 if that is
    // blocked.
    const Vec2 way = (enemy - place) * (reach / distance);
    return SceneManager::GetInstance()->IsBlock(enemy - way) ? place + way : enemy - way;
}

bool CloseIn(CBiology& striker, const CBiology& enemy, float fAttackDis) {
    const auto place = TryBattle(striker.GetPlace(), enemy.GetPlace(), fAttackDis);
    if (place && striker.MoveToPos(*place)) return true;
    DebugCustom::Log("怪物追击目标，靠近失败，走到目标点");
    return striker.MoveToPos(enemy.GetPlace());
}

float GetSlope(Vec2 from, Vec2 to) {
    return to.x == from.x ? 0 : (to.y - from.y) / (to.x - from.x);
}
