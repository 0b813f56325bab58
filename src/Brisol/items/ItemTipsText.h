#pragma once
#include <string>
#include <vector>

#include "Brisol/messages/ItemRecords.h"

/// Where the tips of an item were asked for: that decides which buttons they offer.
struct ItemTipsFrom {
    std::int64_t heroOnlyId = 0;         // who wears it, or could take it
    bool justShow = true;                // no buttons
    bool storage = false, pack = false;  // it lies on that side of the warehouse window
};

/// All that is said about an item.
struct ItemTipsText {
    std::string part;  // of the body that wears it
    std::string subtitle;
    std::vector<std::string> rows;
};

/// `piece`: with its refinement, affixes and number; none for the item in general.
ItemTipsText MakeItemTipsText(std::int32_t itemId, const CCharItem* piece, const ItemTipsFrom& from);
