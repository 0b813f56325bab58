#pragma once
#include "Brisol/items/WQ_GeneralItemTipsBoxUI.h"
#include "Brisol/ui/Logic.h"

struct SCharItem;

/// Where the tips of an item were asked for: that decides which buttons they offer.
struct ItemTipsFrom {
    std::int64_t heroOnlyId = 0;  // whose equipment it is
    bool justShow = true;         // no buttons
    bool storage = false, pack = false;
};

class WQ_GeneralItemTipsBoxLogic
    : public LogicOf<WQ_GeneralItemTipsBoxLogic, WQ_GeneralItemTipsBoxUI, eUI_WQ_GeneralItemTipsBox> {
public:
    /// An item by its id, or the piece with that unique id in bag, storage or a hero's equipment.
    void ShowItemInfo(std::uint16_t, std::int64_t = 0, ItemTipsFrom = {}) { SetVisible(true); }
    void ShowItemInfo(const SCharItem&, ItemTipsFrom = {}) { SetVisible(true); }
};
