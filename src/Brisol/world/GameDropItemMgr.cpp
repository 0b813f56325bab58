/*
 * Puts dropped items among the creatures and asks the server when the player wants one. Creatures
 * keeps the items; Find gets them back by id. PickItem only sends a request and leaves the item in
 * the scene, where it lies until RemoveItem is called. The server's answer arrives in
 * ProcessPickItemResult, once RegisterMessages has run.
 */
#include "Brisol/world/GameDropItemMgr.h"

#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {
// Null for an unknown id, and also for a creature that is no item.
CItem* Find(std::int64_t uid) {
    return dynamic_cast<CItem*>(Creatures::Instance()->FindBiology(uid));
}
}  // namespace

void GameDropItemMgr::RegisterMessages() {
    OnAnswer<&GameDropItemMgr::ProcessPickItemResult>();
}

CItem* GameDropItemMgr::AddDropItem(std::int64_t uid, const CItem::Drop& drop, Vec2 place) {
    if (Find(uid)) {
        DebugCustom::LogWarning("Add DropItem Fault! Item already exist! ID:" + std::to_string(uid));
        return nullptr;
    }
    auto item = std::make_unique<CItem>(uid, drop);
    // Placed before it is handed over, so Creatures gets it where it belongs. From then on
    // Creatures owns it, and the caller's pointer does not.
    item->Walk().Warp(place);
    return &Creatures::Instance()->Add(std::move(item));
}

void GameDropItemMgr::RemoveItem(std::int64_t uid) {
    if (!Find(uid))
        return DebugCustom::LogWarning("Remove DropItem Fault! Item not found! ID:" + std::to_string(uid));
    Creatures::Instance()->DeleteBiology(uid);
}

bool GameDropItemMgr::CheckPickItem(std::int64_t uid) {
    const CItem* item = Find(uid);
    // The definition is looked up first, so nothing is sent for an item without one.
    return item && CItemDetail::GetTheItemDetail()->GetItemByID(item->GetBaseID()) &&
           PickItem(uid) == PIR_Success;
}

ePickItemResult GameDropItemMgr::PickItem(std::int64_t uid) {
    const CItem* item = Find(uid);
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!item) {
        DebugCustom::LogWarning("PickItem DropItem Fault! Item not found! ID:" + std::to_string(uid));
        return PIR_Fail;
    }
    if (!player || player->IsDied() || item->IsCanPick(*player) != PIR_Success) return PIR_Fail;
    Send(MsgPickItem{.stItemCharID = static_cast<std::int16_t>(uid),
                     .nMasterID = static_cast<std::int32_t>(item->GetMasterID())},
         {static_cast<std::int16_t>(player->GetUid())});
    return PIR_Success;
}

void GameDropItemMgr::ProcessPickItemResult(const MsgHeader&, const Msg_S_C_Ack_PickItem& message) {
    // An unknown definition leaves the previous value as it was.
    if (CItemDetail::GetTheItemDetail()->GetItemByID(message.ustItemID)) m_nUseItemID = message.ustItemID;
}

void GameDropItemMgr::PlayBindEffect(std::uint32_t effectID, CBiology& target) {
    if (CEffectTable::Instance()->GetEffect(effectID))
        GameEffectMgr::CreateBindEffect(effectID, target.GetFigure());
}
