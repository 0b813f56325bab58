#pragma once
#include "Brisol/items/ItemTipsLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxUI.h"

/// Tells about equipment, skills and manuals, and leads to the window for all other items.
class WQ_GeneralItemTipsBoxLogic
    : public ItemTipsWindow<WQ_GeneralItemTipsBoxLogic, WQ_GeneralItemTipsBoxUI> {
public:
    /// An item by its id, or the piece with that unique id in the bag or in the warehouse. Nothing opens for
    /// an unknown item.
    static void ShowItemInfo(std::uint16_t itemId, std::int64_t itemOnlyId = 0,
                             const ItemTipsFrom& from = {});
    /// A piece that lies elsewhere: a hero wears it, or a mail brings it.
    static void ShowItemInfo(const SCharItem& piece, const ItemTipsFrom& from = {});

private:
    static void OpenRightOne(std::uint16_t itemId, std::int64_t itemOnlyId, const SCharItem* piece,
                             const ItemTipsFrom& from);
};
