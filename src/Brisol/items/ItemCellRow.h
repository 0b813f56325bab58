#pragma once
#include "platform/ui/Binder.h"

struct SCharItem;

/// A cell in a list of the pieces that the player has.
struct ItemCellRow : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    std::uint16_t ItemID = 0;
    std::int64_t OnlyID = 0;

    /// With its number.
    void ShowItem(const SCharItem& item);
};
