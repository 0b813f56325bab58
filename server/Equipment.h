#pragma once
#include "Brisol/messages/ItemRecords.h"

class Game;

/// A piece to wear with so many random affixes, 0 to 5: their number is its quality.
SCharItem MakeEquipment(Game& game, int itemId, int affixes);
