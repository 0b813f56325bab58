/*
 * Fills a reward cell from the item table: the picture, a frame named after the item's level, such
 * as Icon_3 for level 3, and a count that stays blank at 0 or less.
 */
#include "Brisol/fights/ResultRewardUI.h"
#include "Brisol/items/CItemDetail.h"

void RewardItemCtrl::UpdateRewardItem(std::int32_t nItemID, std::int32_t nItemCount) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(nItemID);
    if (!item) return;
    ItemID = item->ustItemID;
    if (Sprite* icon = GetItem_IconObject()) icon->SetSpriteName(item->strIconInItemBag);
    if (Sprite* frame = GetItem_QualityObject())
        frame->SetSpriteName("Icon_" + std::to_string(item->ustLevel));
    SetText(GetLabel_CountObject(), nItemCount > 0 ? std::to_string(nItemCount) : "");
}
