#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

struct SCharItem;

/// An item that is won or may be won.
struct RewardItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Item_Bg, "", "")
    UI_WIDGET(Sprite, Item_Icon, "", "")
    UI_WIDGET(Sprite, Item_Quality, "", "")
    UI_WIDGET(Label, Label_Count, "", "")
    std::uint16_t ItemID = 0;
    std::int64_t OnlyID = 0;  // of a piece; 0 for a kind of item

    /// An unknown item changes nothing; a count below 1 isn't shown.
    void UpdateRewardItem(std::int32_t nItemID, std::int32_t nItemCount);
    /// An unknown item is none. The frame of equipment tells how many affixes the piece has.
    void InitData(const SCharItem& item);
};
