#include "Brisol/world/MouseImage.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/PlayerWay.h"
#include "PellorEngine/scenes/SceneManager.h"

MouseImage MouseImageOf(const CBiology& creature, CMainRolePlayer& body) {
    if (creature.IsDied()) return MouseImage::eCommon;
    if (creature.IsChunnel() || creature.IsTrap()) return MouseImage::eTransmit;
    if (creature.IsDropItem() || creature.IsBox()) return MouseImage::ePickup;
    if (creature.GetClassId() == tEntity_Class::tEntity_Class_Collect) return MouseImage::eCollect;
    if (creature.IsNpc()) return MouseImage::eDialog;
    if (creature.IsSlavePerson()) return MouseImage::eServant;
    return body.Targets().IsValidTarget(&creature) ? MouseImage::eAttack : MouseImage::eCommon;
}

namespace {

/// Faces him there; where there is a wall, from wherever one comes.
bool GoBefore(const CBiology& creature, float distance, CMainRolePlayer& body) {
    const float heading = creature.Walk().Heading() * kDegree;
    const Vec2 before = creature.GetPlace() + Vec2(std::sin(heading), std::cos(heading)) * distance;
    return (!SceneManager::GetInstance()->IsBlock(before) && body.MoveToPos(before)) ||
           body.MoveToPos(creature.GetPlace(), distance);
}

}  // namespace

bool OnProcess_PickTarget(CBiology& creature, CMainRolePlayer& body) {
    constexpr float kBesideSomebody = 1;  // metres
    const float talks = Cfg_Data::Instance()->NPCCommonCheckRange;
    creature.OnTouched();
    body.Walk().LookAt(creature.GetPlace());
    switch (MouseImageOf(creature, body)) {
        case MouseImage::eAttack:
            if (creature.IsBaseMonster()) return PlayerWay::GoTo(creature);  // it may stroll away meanwhile
            break;
        case MouseImage::eDialog:
            return glm::distance(body.GetPlace(), creature.GetPlace()) <= talks ||
                   GoBefore(creature, talks - kBesideSomebody, body);
        case MouseImage::ePickup:
            return body.MoveToPos(creature.GetPlace());
        default:
            break;
    }
    return body.MoveToPos(creature.GetPlace(), kBesideSomebody);
}
