#include "Brisol/items/StorageNet.h"

#include "Brisol/items/WQ_GameMain_StoragePackLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CStorage.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

void OnStorageInfo(const MsgHeader&, const Msg_S_C_Tell_Tovu_Storage_Info& message) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    player->Record().baseinfo.liveinfo.btStorageMaxPage = message.byGridCount;
    if (CStorageData* page = player->GetStorage().GetStorageData(message.byPageIndex))
        page->CoverAllStorageData(message.stStorage);
    if (auto* window = WQ_GameMain_StoragePackLogic::GetInstance()) window->PageArrived();
    UIUpdate::NeedUpdateUI();
}

void OnStorageTake(const MsgHeader&, const Msg_S_C_Ack_Tovu_Storage_Take& message) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    CStorageData* page = player ? player->GetStorage().GetStorageData(message.byPageIndex) : nullptr;
    if (!page) return;
    UIUpdate::NeedUpdateUI();
    using enum emStoreTakeType;
    const auto type = static_cast<emStoreTakeType>(message.byTakeType);
    if (message.ustUnsuccessfulCount > 0)
        MessageTipsLogic::Tip(type == emTakeOut ? UICommon::GetString(eEnumType_AckFetchItem4) : "仓库已满");
    // The bag has messages of its own, which usually come after this one.
    const CCharItem* item = player->GetBag().GetItemByOnlyeID(message.n64ItemOnlyID);
    // It says how many pieces could not be moved, but not what lies there now.
    if (message.ustUnsuccessfulCount > 0 || (type == emTakeIn && !item))
        return Send(Msg_C_S_Req_Tovu_Storage_Info{message.byPageIndex});
    if (type == emTakeOut) page->Remove(message.n64ItemOnlyID);
    if (type == emTakeIn) page->CoverStorageDataByGrid(*item, message.stItemStorageGrid);
}

void OnStorageUnlock(const MsgHeader&, const Msg_S_C_Ack_Tovu_Storage_Unlock& message) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    constexpr std::uint8_t kDone = 1, kTooFewItems = 2;
    if (message.byResults == kDone && player) {
        std::uint8_t& grids = player->Record().baseinfo.liveinfo.btStorageMaxPage;
        grids = static_cast<std::uint8_t>(std::min(grids + message.byGridCount, CStorageData::kGrids));
        UIUpdate::NeedUpdateUI();
    } else if (message.byResults != kDone) {
        MessageTipsLogic::Tip(message.byResults == kTooFewItems
                                  ? eEnumType_WQ_StorageGrid_ExpandFail_BecauseItem
                                  : eEnumType_WQ_StorageGrid_ExpandFail);
    }
}

}  // namespace

void StorageNet::RegisterMessages() {
    OnAnswer<&OnStorageInfo>();
    OnAnswer<&OnStorageTake>();
    OnAnswer<&OnStorageUnlock>();
}
