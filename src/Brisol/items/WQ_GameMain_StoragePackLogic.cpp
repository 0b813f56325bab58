/*
 * Shows the bag and the warehouse side by side, moves pieces between them and buys warehouse
 * grids. Refresh fills both lists from the current player, and each cell remembers its side, which
 * OnItem passes to the tips window. That window calls back with the piece and a direction, and
 * StorageNet carries out the move. LastRefreshStorageTime decides whether opening the window asks
 * for the page again; PageArrived and PageIsOld keep it up to date.
 */
#include "Brisol/items/WQ_GameMain_StoragePackLogic.h"

#include "Brisol/items/StorageNet.h"
#include "Brisol/items/WQ_GameMain_PackLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/items/WQ_OtherItemTipsLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CStorage.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/BagTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_AndSilver{1525};

// Despite the name it calls, this serves as the number of grids open now: the next one to buy is
// Grids() + 1, and the ceiling is kGrids.
std::int32_t Grids() {
    return CStorageData::MaxGridCount();
}
// With 30 grids open this looks up row 31; null means that the table has no such row.
const CAddStorageGridPair* NextGrid() {
    return CAddStorageGridTable::Instance()->GetAddStorageGridPair(Grids() + 1);
}
// The markup encloses the used number alone: 12 of 40 gives [0DBE22]12[-]/40.
std::string UsedOf(std::int32_t used, std::int32_t all) {
    return FormatText("[0DBE22]{0}[-]/{1}", used, all);
}

}  // namespace

void WQ_GameMain_StoragePackLogic::InitData() {
    using Self = WQ_GameMain_StoragePackLogic;
    BindClick(GetUI()->GetButton_AddStoreGridObject(), &Self::Button_AddStoreGridOnButtonClick);
    BindClick(GetUI()->GetButton_AddPackGridObject(), &Self::Button_AddPackGridOnButtonClick);
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

// Called at each item click, because a tips window may not exist yet at an earlier one. A handler
// that is already set is left in place.
void WQ_GameMain_StoragePackLogic::ServeTipsWindows() {
    for (ItemTipsLogic* tips : {static_cast<ItemTipsLogic*>(WQ_GeneralItemTipsBoxLogic::GetInstance()),
                                static_cast<ItemTipsLogic*>(WQ_OtherItemTipsLogic::GetInstance())})
        if (tips && !tips->CallBack_StorePack_Click)
            tips->CallBack_StorePack_Click = {
                this, &WQ_GameMain_StoragePackLogic::CallBack_By_GeneralItemTipsBox_ChangeStorePack};
}

void WQ_GameMain_StoragePackLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow || !GameMain::m_GameMainPlayer) return;
    constexpr std::int64_t kOftenEnough = 61;  // seconds
    const std::int64_t now = CServerTime::Instance()->GetNowTime();
    // A page asked for or received at 1000 is kept when the window opens at 1060, as 60 is below
    // 61, and asked for again from 1061 on. Zero means that no page can be relied on, so it skips
    // the wait.
    if (LastRefreshStorageTime != 0 && now - LastRefreshStorageTime < kOftenEnough) return;
    StorageNet::AskPage();
    // The time is set when asking, not just on arrival, so that closing and reopening the window
    // does not send a second request.
    LastRefreshStorageTime = now;
}

void WQ_GameMain_StoragePackLogic::RefreshTime() {
    StorageNet::CheckMoves();
}

void WQ_GameMain_StoragePackLogic::PageArrived() {
    // Counts the wait from the arrival, also for a page that came without this window asking for
    // it.
    LastRefreshStorageTime = CServerTime::Instance()->GetNowTime();
}

void WQ_GameMain_StoragePackLogic::PageIsOld() {
    // Zero makes the next opening ask at once, even within the 61 seconds. An open window gets no
    // such opening, so it asks here.
    LastRefreshStorageTime = 0;
    if (IsShow()) StorageNet::AskPage();
}

void WQ_GameMain_StoragePackLogic::Refresh() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || !GetUI()) return;
    // Both sides share this step and the eType_All order, so pieces are sorted alike in the bag
    // and in the warehouse.
    const auto fill = [this](Grid* grid, std::span<const CCharItem> places, bool fromPack) {
        const auto items = WQ_GameMain_PackLogic::FilterShowItems(WQ_GameMain_PackLogic::eType_All, places);
        FillList<Entry_StoragePackItemCtrl>(
            grid, GetUI()->GetEntry_StoragePackItemObject(), items.size(),
            [this](Entry_StoragePackItemCtrl& cell) {
                BindClick(&cell, &WQ_GameMain_StoragePackLogic::OnItem);
                UIMessageManager::GetInstance()->AddDoubleClickNotify(
                    cell.Owner(), [](SceneObject*) { DebugCustom::Log("Evt_SelectItemDoubleClick"); });
            },
            [&](Entry_StoragePackItemCtrl& cell, std::size_t i) {
                cell.ShowItem(*items[i]);
                // Both grids use the same cell type, so this flag is what tells OnItem which side
                // a piece lies on.
                cell.FromPack = fromPack;
            });
    };
    const CItemBag2& bag = player->GetBag();
    const CStorageData& storage = player->GetStorage().Page();
    fill(GetUI()->GetGrid_ItemList_PackObject(), bag.GetPackItems(), true);
    fill(GetUI()->GetGrid_ItemList_StoreObject(), storage.GetAllItem(), false);
    // Open grids less the unused ones: 30 open and 30 unused give 0, which brings up the label for
    // an empty warehouse.
    const std::int32_t stored = Grids() - storage.UnusedGridCount();
    ShowWidget(GetUI()->GetLabel_NothingObject(), stored < 1);
    SetText(GetUI()->GetLabel_Pack_CountObject(),
            UsedOf(bag.GetNowBagSize() - bag.GetNullItemCount(), bag.GetNowBagSize()));
    SetText(GetUI()->GetLabel_Store_CountObject(), UsedOf(stored, Grids()));
}

void WQ_GameMain_StoragePackLogic::OnItem(SceneObject* cell) {
    DebugCustom::Log("Evt_SelectItemClick");
    // Must come before the tips open, so that their button for moving a piece already has its
    // handler.
    ServeTipsWindows();
    if (const auto* item = cell->Get<Entry_StoragePackItemCtrl>())
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item->ItemID, item->OnlyID,
                                                 {.storage = !item->FromPack, .pack = item->FromPack});
}

void WQ_GameMain_StoragePackLogic::CallBack_By_GeneralItemTipsBox_ChangeStorePack(
    std::int64_t n64ItemOnlyID, emStoreTakeType emTakeType) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    const bool out = emTakeType == emStoreTakeType::emTakeOut;
    // The piece is looked up on the side it leaves: the warehouse when taking out, the bag when
    // putting in. It may have gone since the tips were opened, in which case this logs an error
    // and moves nothing.
    const CCharItem* item = out ? player->GetStorage().Page().GetItemByOnlyID(n64ItemOnlyID)
                                : player->GetBag().GetItemByOnlyeID(n64ItemOnlyID);
    const std::string about = "CallBack_By_GeneralItemTipsBox_ChangeStorePack:";
    if (!item)
        return DebugCustom::LogError(about + std::to_string(n64ItemOnlyID) +
                                     " TakeType:" + (out ? "emTakeOut" : "emTakeIn") + " Not Found CharItem");
    const std::uint16_t id = item->itembaseinfo.ustItemID;
    const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(id);
    if (!definition) return DebugCustom::LogError(about + " ItemID:" + std::to_string(id) + "Not Found.");
    // Tested for both directions, before StorageNet hears of the move.
    if (definition->Is(enumItemType::ITEMTYPE_TASK))
        return MessageTipsLogic::Tip(eEnumType_WQ_ItemCantTakeInStorage);
    StorageNet::Move(*item, emTakeType);
}

void WQ_GameMain_StoragePackLogic::Button_AddPackGridOnButtonClick(SceneObject*) {
    // The bag's logic asks the question itself, in a message box if its own window is hidden.
    if (auto* bag = WQ_GameMain_PackLogic::GetInstance()) bag->Button_AddPackCellOnButtonClick();
}

void WQ_GameMain_StoragePackLogic::Button_AddStoreGridOnButtonClick(SceneObject*) {
    if (!GameMain::m_GameMainPlayer) return;
    // The ceiling is tested before the table, so a full warehouse gets its own tip and a missing
    // row another.
    if (Grids() >= CStorageData::kGrids) return MessageTipsLogic::Tip(eEnumType_WQ_StorageGridHasMax);
    const CAddStorageGridPair* grid = NextGrid();
    if (!grid) return MessageTipsLogic::Tip(eEnumType_WQ_BagSize_Condition_Err1);
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(grid->m_nNeedItemID);
    if (!item) return MessageTipsLogic::Tip(eEnumType_WQ_BagSize_Condition_Err4);
    // The price is the item count, followed by the silver only if some is needed: 3 items and no
    // silver give just 3.
    std::string price = std::to_string(grid->m_nNeedItemCount);
    if (grid->m_nNeedSilver > 0) price += UICommon::GetString(kText_AndSilver, grid->m_nNeedSilver);
    const std::string question = UICommon::GetString(eEnumType_WQ_AddStorageGrid, item->strItemName, price);
    MessageBoxLogic::ShowAlarm(question, {this, &WQ_GameMain_StoragePackLogic::BuyGrid},
                               eShowYesOrNoType::eTypeYesNo);
}

// The message box calls this for both answers. A no, a missing player, a missing row or an unknown
// item all leave item null and end here without a tip.
void WQ_GameMain_StoragePackLogic::BuyGrid(bool yes) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CAddStorageGridPair* grid = yes && player ? NextGrid() : nullptr;
    const CItemCommon* item =
        grid ? CItemDetail::GetTheItemDetail()->GetItemByID(grid->m_nNeedItemID) : nullptr;
    if (!item) return;
    // Silver and items are first checked here, after the answer. Unlike the bag, a shortage of
    // items only brings a tip and no offer to buy them.
    if (player->GetAllSliver() < grid->m_nNeedSilver) return LogicCommon::NotSilverTip();
    if (player->GetItemCount(item->ustItemID) < grid->m_nNeedItemCount)
        return MessageTipsLogic::Tip(UICommon::GetString(eEnumType_AddBagCellInfo_NoItem, item->strItemName));
    // Asks the server for one grid; the number of open grids is not changed here.
    AskServer(GetUI()->GetButton_AddStoreGridObject(), Msg_C_S_Req_Tovu_Storage_Unlock{1});
}
