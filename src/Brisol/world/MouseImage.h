#pragma once

class CBiology;
class CMainRolePlayer;
enum class MousePointer;

/// What lies under a finger or a mouse, and so what a tap there does.
enum class MouseImage {
    eCommon,
    eTransmit,
    eAttack,
    eTeam,
    eDialog,
    ePickup,
    eCollect,
    eCanUse,
    eCannotUse,
    eSale,
    eSplit,
    eLock,
    eSoul,
    eShop,
    eAperture,
    eServant,
    ePit,
    ePetInHome,
    eSearch,
};

/// What somebody else is for the player.
MouseImage MouseImageOf(const CBiology& creature, CMainRolePlayer& body);

/// How a desktop shows it.
MousePointer PointerOf(MouseImage image);

/// The player has tapped him: goes to him as far as there is need, and does what one does with him. False
/// when there is no way.
bool OnProcess_PickTarget(CBiology& creature, CMainRolePlayer& body);
