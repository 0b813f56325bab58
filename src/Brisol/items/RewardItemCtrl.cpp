/*
 * Shows one item as icon, quality frame and count, and remembers which item it is. InitData builds
 * on UpdateRewardItem and then refines the result for a single piece.
 */
#include "Brisol/items/RewardItemCtrl.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/ui/UICommon.h"

void RewardItemCtrl::UpdateRewardItem(std::int32_t nItemID, std::int32_t nItemCount) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(nItemID);
    if (!item) return;
    ItemID = item->ustItemID;
    OnlyID = 0;
    UICommon::SetUISpriteIcon(GetItem_IconObject(), nItemID);
    if (Sprite* frame = GetItem_QualityObject())
        frame->SetSpriteName("Icon_" + std::to_string(item->ustLevel));
    SetText(GetLabel_CountObject(), nItemCount > 0 ? std::to_string(nItemCount) : "");
}

void RewardItemCtrl::InitData(const SCharItem& piece) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(piece.itembaseinfo.ustItemID);
    if (!item) {  // a tap doesn't tell about the one before
        ItemID = 0;
        OnlyID = 0;
        return;
    }
    UpdateRewardItem(piece.itembaseinfo.ustItemID, piece.itembaseinfo.ustItemCount);
    // Must come after UpdateRewardItem, which sets OnlyID to 0. The same goes for the frame below:
    // equipment swaps the level's sprite for that of its affix count.
    OnlyID = piece.itembaseinfo.nOnlyInt;
    if (Sprite* frame = item->IsEquip() ? GetItem_QualityObject() : nullptr)
        frame->SetSpriteName("Icon_" + std::to_string(piece.CountAffixNum()));
}
