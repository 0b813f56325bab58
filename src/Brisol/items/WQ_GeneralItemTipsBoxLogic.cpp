/*
 * Opens the item tips window that suits an item. Both ShowItemInfo overloads gather an item id, a
 * unique id and, where there is one, the concrete piece, and pass them to OpenRightOne. That looks
 * the item up and chooses between this window and WQ_OtherItemTipsLogic by the item's type, so
 * callers need not know which window they will get.
 */
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"

#include "Brisol/items/WQ_OtherItemTipsLogic.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CStorage.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"

void WQ_GeneralItemTipsBoxLogic::ShowItemInfo(std::uint16_t itemId, std::int64_t itemOnlyId,
                                              const ItemTipsFrom& from) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CCharItem* piece = nullptr;
    // A unique id of 0 stands for the item as such. The piece then stays null, as it does before
    // there is a player, and the window opens with the item id alone.
    if (player && itemOnlyId != 0)
        piece = from.storage ? player->GetStorage().Page().GetItemByOnlyID(itemOnlyId)
                             : player->GetBag().GetItemByOnlyeID(itemOnlyId);
    OpenRightOne(itemId, itemOnlyId, piece, from);
}

void WQ_GeneralItemTipsBoxLogic::ShowItemInfo(const SCharItem& piece, const ItemTipsFrom& from) {
    OpenRightOne(piece.itembaseinfo.ustItemID, piece.itembaseinfo.nOnlyInt, &piece, from);
}

void WQ_GeneralItemTipsBoxLogic::OpenRightOne(std::uint16_t itemId, std::int64_t itemOnlyId,
                                              const SCharItem* piece, const ItemTipsFrom& from) {
    using enum enumItemType;
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
    if (!item) return;
    // These four types go to the other window, and an item of any further type opens in this one.
    const bool other = item->Is(ITEMTYPE_RESTORE) || item->Is(ITEMTYPE_OTHER) ||
                       item->Is(ITEMTYPE_MATERIAL) || item->Is(ITEMTYPE_TASK);
    // The two windows are different classes, so one branch is cast to their common base to give
    // the conditional a single type.
    ItemTipsLogic* window = other ? static_cast<ItemTipsLogic*>(WQ_OtherItemTipsLogic::GetInstance())
                                  : WQ_GeneralItemTipsBoxLogic::GetInstance();
    if (window) window->Open(itemId, itemOnlyId, piece, from);
}
