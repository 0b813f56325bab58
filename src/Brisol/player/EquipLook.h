#pragma once
#include <cstdint>
#include <vector>

#include "Brisol/messages/ItemRecords.h"
#include "PellorEngine/entities/Compenont.h"

class CHero;

/// What is seen of an item on whoever wears it, as the number of a resource; -1 for nothing. Weapons look
/// like their class. Clothes are named like their icon and quality: "sm_robe_3".
std::int32_t GetModelIDFromItem(std::int32_t itemID);

/// An item in one of a player's places, and the models that show it.
struct CPlayer_SEquipment {
    SCharItem item;
    std::int32_t iModelID = 65535, iModelID2 = 65535, iModelID3 = 65535;
};

struct WornPiece {
    eComponent part;
    std::uint32_t resID;  // 0 for nothing
};
/// What is seen of a hero's equipment.
std::vector<WornPiece> WornBy(const CHero& hero);
