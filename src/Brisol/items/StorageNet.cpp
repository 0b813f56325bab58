/*
 * Sends the warehouse requests and applies the answers to the local player's copy. Move notes a
 * piece in s_moved before its request goes out; the take answer, matched by unique id, finishes
 * the move and drops the note. When an answer stays away, CheckMoves asks for the whole page, and
 * the page's arrival settles the notes that were open when it was asked for. The notes are also
 * dropped when the character changes or the bag arrives whole, since what they remember no longer
 * applies then.
 */
#include "Brisol/items/StorageNet.h"

#include "Brisol/items/WQ_GameMain_StoragePackLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CStorage.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_Full{1524};

constexpr std::uint8_t kPage = 1;  // there is one

/// A piece that is on its way between bag and warehouse, as it was before.
struct Moved {
    // A full copy, so that the piece can still be put into the page or back into the bag when the
    // place it came from has already lost it.
    CCharItem piece;
    emStoreTakeType type;
    // Counted before the request goes out. Settle compares it with the present count to learn
    // whether a piece taken out has reached the bag.
    std::int64_t held;  // pieces of its kind in the bag
    std::int64_t when;  // in seconds of the server's clock
    // Set once the page has been asked for after this move. A note made later stays false, because
    // the page on its way may have been written before that move.
    bool isSought = false;
};
std::vector<Moved> s_moved;

std::vector<Moved>::iterator FindMoved(std::int64_t onlyId) {
    return std::ranges::find_if(
        s_moved, [onlyId](const Moved& moved) { return moved.piece.itembaseinfo.nOnlyInt == onlyId; });
}

/// The server has told where a piece lies whose answer got lost: there and nowhere else.
void Settle(const Moved& moved, LocalPlayer& player) {
    const std::int64_t id = moved.piece.itembaseinfo.nOnlyInt;
    CItemBag2& bag = player.GetBag();
    const bool isStored = player.GetStorage().Page().GetItemByOnlyID(id) != nullptr;
    if (isStored && moved.type == emStoreTakeType::emTakeIn) bag.ClearItem(bag.GetItemIndexByOnlyID(id));
    // Tells by the count of the kind whether the piece came. With 20 held before, a count of 20
    // now means that it did not, and the copy is pushed; a count of 30 means that the bag has it
    // already, and pushing would double it.
    const bool isMissing = bag.GetItemCount(moved.piece.itembaseinfo.ustItemID) == moved.held;
    if (!isStored && moved.type == emStoreTakeType::emTakeOut && isMissing) bag.PushItem(moved.piece);
}

void OnStorageInfo(const MsgHeader&, const Msg_S_C_Tell_Tovu_Storage_Info& message) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    player->Record().baseinfo.liveinfo.btStorageMaxPage = message.byGridCount;
    if (CStorageData* page = player->GetStorage().GetStorageData(message.byPageIndex))
        page->CoverAllStorageData(message.stStorage);
    // Has to follow the covering of the page, because Settle looks the pieces up in the new
    // contents.
    for (const Moved& moved : s_moved)
        if (moved.isSought) Settle(moved, *player);
    std::erase_if(s_moved, [](const Moved& moved) { return moved.isSought; });
    if (auto* window = WQ_GameMain_StoragePackLogic::GetInstance()) window->PageArrived();
    UIUpdate::NeedUpdateUI();
}

void OnStorageTake(const MsgHeader&, const Msg_S_C_Ack_Tovu_Storage_Take& message) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    CStorageData* page = player ? player->GetStorage().GetStorageData(message.byPageIndex) : nullptr;
    // The note stays in this case, so CheckMoves will ask for the page once it is old enough.
    if (!page) return;
    UIUpdate::NeedUpdateUI();
    using enum emStoreTakeType;
    const auto type = static_cast<emStoreTakeType>(message.byTakeType);
    if (message.ustUnsuccessfulCount > 0)
        MessageTipsLogic::Tip(type == emTakeOut ? eEnumType_AckFetchItem4 : kText_Full);
    // This iterator is used again at the end. AskPage in between sets flags but neither adds nor
    // erases notes, so it stays valid.
    const auto moved = FindMoved(message.n64ItemOnlyID);
    // It says how many pieces could not be moved, but not what lies there now.
    if (message.ustUnsuccessfulCount > 0)
        StorageNet::AskPage();
    else if (type == emTakeOut)
        page->Remove(message.n64ItemOnlyID);
    else if (type == emTakeIn && moved != s_moved.end())  // the bag may have lost it already
        page->CoverStorageDataByGrid(moved->piece, message.stItemStorageGrid);
    else if (type == emTakeIn)
        StorageNet::AskPage();
    // Dropped after a failure too, so the page just asked for replaces the contents without
    // settling this piece.
    if (moved != s_moved.end()) s_moved.erase(moved);
}

void OnStorageUnlock(const MsgHeader&, const Msg_S_C_Ack_Tovu_Storage_Unlock& message) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    constexpr std::uint8_t kDone = 1, kTooFewItems = 2;
    if (message.byResults == kDone && player) {
        std::uint8_t& grids = player->Record().baseinfo.liveinfo.btStorageMaxPage;
        // The sum is an int, so 250 + 10 gives 260 and is capped before the cast; added up in a
        // byte it would wrap to 4.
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
    CharacterChange::Add([] { s_moved.clear(); });
    OnAnswer<&OnStorageInfo>();
    OnAnswer<&OnStorageTake>();
    OnAnswer<&OnStorageUnlock>();
}

void StorageNet::BagArrived() {
    // The new bag already shows how the moves ended. Settling them later against the old counts
    // could add or clear a piece wrongly.
    s_moved.clear();
    if (auto* window = WQ_GameMain_StoragePackLogic::GetInstance()) window->PageIsOld();
}

void StorageNet::AskPage() {
    // Marks what is open before the request leaves; moves made afterwards wait for their own
    // answer.
    for (Moved& moved : s_moved) moved.isSought = true;
    Send(Msg_C_S_Req_Tovu_Storage_Info{kPage});
}

void StorageNet::Move(const SCharItem& piece, emStoreTakeType type) {
    const SItemBaseInfo& info = piece.itembaseinfo;
    // A second move of the same piece sends no second take request and leaves the first note as it
    // was.
    if (FindMoved(info.nOnlyInt) != s_moved.end()) return AskPage();
    // Needs a local player. The count is read before sending, so that it shows the bag without the
    // piece that is asked for.
    s_moved.push_back({.piece = piece,
                       .type = type,
                       .held = GameMain::m_GameMainPlayer->GetBag().GetItemCount(info.ustItemID),
                       .when = CServerTime::Instance()->GetNowTime()});
    Send(Msg_C_S_Req_Tovu_Storage_Take{static_cast<std::uint8_t>(type), kPage, info.nOnlyInt});
}

void StorageNet::CheckMoves() {
    constexpr std::int64_t kLongest = 5;
    const std::int64_t now = CServerTime::Instance()->GetNowTime();
    // A note made at second 100 counts as lost from 105 on. Notes already sought are passed over,
    // so a check each second does not repeat the request for them.
    if (std::ranges::any_of(
            s_moved, [now](const Moved& moved) { return !moved.isSought && now - moved.when >= kLongest; }))
        AskPage();
}
