/*
 * Sorts creatures by kind into images, and turns an image into a desktop pointer or into what a
 * tap does. MouseImageOf is the centre: OnProcess_PickTarget asks it what the creature is for the
 * player, then walks up to it, in front of it or onto it. A tap only starts the approach here, and
 * the result tells whether there was a way.
 */
#include "Brisol/world/MouseImage.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/PlayerWay.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "Utilites/DebugCustom.h"
#include "platform/draw/MousePointer.h"

namespace {
/// By what he is there for.
MouseImage OfPerson(const CBiology& creature) {
    // What is no CNpc counts as function 0 and so gets the dialog image.
    const auto* person = dynamic_cast<const CNpc*>(&creature);
    switch (person ? person->GetFuncId() : 0) {
        case 10086:
            return MouseImage::eShop;
        case 10087:
            return MouseImage::eSoul;
        case 10088:
        case 10090:
        case 10091:
            return MouseImage::eAperture;
        case 10089:
            return MouseImage::ePit;
        default:
            return MouseImage::eDialog;
    }
}

/// By its kind alone; whether the player may do it now is for PlayerTargets to say.
bool IsTargetCanBeAttacked(const CBiology& creature) {
    // These kinds are settled before the exclusions below are asked.
    if (creature.IsMonster() || creature.IsBoss() || creature.IsUnique() || creature.IsBreakItem() ||
        creature.IsTruck())
        return true;
    return !creature.IsNative() && !creature.IsSceneItem() && !creature.IsFamilyGuard() &&
           !creature.IsSoul() && !creature.IsBlockItem();
}
}  // namespace

MousePointer PointerOf(MouseImage image) {
    using enum MouseImage;
    switch (image) {
        case eCommon:
            return MousePointer::Arrow;
        case eAttack:
        case eLock:
            return MousePointer::Cross;
        case eTransmit:
        case eSearch:
            return MousePointer::Move;
        case eCannotUse:
            return MousePointer::Forbidden;
        default:
            return MousePointer::Hand;
    }
}

// The first match wins, so the order is part of the rule: the dead show nothing special whatever
// they were, and a box is picked up before anybody asks whether it can be attacked. The player's
// own body ends as eCommon.
MouseImage MouseImageOf(const CBiology& creature, CMainRolePlayer& body) {
    if (creature.IsDied()) return MouseImage::eCommon;
    if (creature.IsChunnel() || creature.IsTrap()) return MouseImage::eTransmit;
    if (creature.IsDropItem() || creature.IsBox()) return MouseImage::ePickup;
    if (creature.IsCollection()) return MouseImage::eCollect;
    if (creature.IsNpc()) return OfPerson(creature);
    if (creature.IsSlavePerson()) return MouseImage::eServant;
    return &creature != &body && IsTargetCanBeAttacked(creature) ? MouseImage::eAttack : MouseImage::eCommon;
}

namespace {

/// Faces him there; where there is a wall, from wherever one comes.
bool GoBefore(const CBiology& creature, float distance, CMainRolePlayer& body) {
    // With heading 0 and a distance of 3 the spot lies 3 further along the second axis.
    const float heading = creature.Walk().Heading() * kDegree;
    const Vec2 before = creature.GetPlace() + Vec2(std::sin(heading), std::cos(heading)) * distance;
    // The second walk is tried when the spot is blocked, and also when it is free but no way leads
    // there.
    return (!SceneManager::GetInstance()->IsBlock(before) && body.MoveToPos(before)) ||
           body.MoveToPos(creature.GetPlace(), distance);
}

}  // namespace

bool OnProcess_PickTarget(CBiology& creature, CMainRolePlayer& body) {
    constexpr float kBesideSomebody = 1;  // metres
    const float talks = Cfg_Data::Instance()->NPCCommonCheckRange;
    // Touching and turning come before the search for a way, so they happen even if the result is
    // false.
    creature.OnTouched();
    body.Walk().LookAt(creature.GetPlace());
    switch (MouseImageOf(creature, body)) {
        case MouseImage::eAttack:
            // Other targets that can be attacked are approached like the rest, by the walk at the
            // end.
            if (creature.IsBaseMonster()) return PlayerWay::GoTo(creature);  // it may stroll away meanwhile
            break;
        case MouseImage::eDialog:
        case MouseImage::eShop:
        case MouseImage::eSoul:
        case MouseImage::eAperture:
        case MouseImage::ePit:
            if (!creature.IsNpc()) DebugCustom::LogError("select obj is not npc");
            // Who is within range stays put, and that counts as success. Otherwise the walk ends a
            // metre inside the range: with a range of 4 it aims 3 in front, so small deviations
            // don't leave the player too far off.
            return glm::distance(body.GetPlace(), creature.GetPlace()) <= talks ||
                   GoBefore(creature, talks - kBesideSomebody, body);
        case MouseImage::ePickup:
            // No distance is kept: the player walks onto the thing itself.
            return body.MoveToPos(creature.GetPlace());
        default:
            break;
    }
    return body.MoveToPos(creature.GetPlace(), kBesideSomebody);
}
