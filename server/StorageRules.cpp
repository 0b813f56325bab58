/*
 * Keeps a player's storage, a single page of places beside the bag. Take moves a whole piece in or
 * out, and Enlarge sells one more place at a time. The pieces live in the kept record "storage",
 * while the number of open places lives in the player's base record; both are sent on entering and
 * whenever the page is asked for.
 */
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/tables/BagTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"

namespace {

constexpr std::uint8_t kPage = 1;  // the only one
enum : std::uint8_t { kTakeOut = 1, kPutIn = 2 };
enum : std::uint8_t { kFailed, kDone, kNoItem };

using Storage = SCharStorageData;

// Returned by reference, so that Enlarge can raise the number in the record itself.
std::uint8_t& Places(Player& player) {
    return player.record.baseinfo.liveinfo.btStorageMaxPage;
}

void SendStorage(Player& player) {
    player.Send(Msg_S_C_Tell_Tovu_Storage_Info{kPage, Places(player), player.Kept<Storage>("storage")});
}
void SendPage(Player& player, const Msg_C_S_Req_Tovu_Storage_Info& request) {
    if (request.byPageIndex == kPage) SendStorage(player);
}

SCharItem* Find(Player& player, std::int64_t onlyId) {
    for (SCharItem& item : player.Kept<Storage>("storage").stStorageItems)
        if (!item.IsNull() && item.itembaseinfo.nOnlyInt == onlyId) return &item;
    return nullptr;
}
/// The first free place; the count of places when there is none.
std::size_t FreePlace(Player& player) {
    // Only open places are searched, so the array must have at least as many entries as Places
    // says.
    const auto& items = player.Kept<Storage>("storage").stStorageItems;
    std::size_t place = 0;
    while (place < Places(player) && !items[place].IsNull()) ++place;
    return place;
}

/// The client moves the piece by itself when it hears that it was done; of the bag it hears by the bag's
/// messages.
void Take(Player& player, const Msg_C_S_Req_Tovu_Storage_Take& request) {
    Msg_S_C_Ack_Tovu_Storage_Take answer{.byTakeType = request.byTakeType,
                                         .byPageIndex = request.byPageIndex,
                                         .n64ItemOnlyID = request.n64ItemOnlyID};
    // For any other page the answer goes back without a result filled in, and nothing moves.
    if (request.byPageIndex != kPage) return player.Send(answer);
    if (request.byTakeType == kPutIn) {
        SCharItem* item = player.FindItem(request.n64ItemOnlyID);
        const std::size_t place = FreePlace(player);
        const ItemRow* row = item ? player.game.Items().Find(item->itembaseinfo.ustItemID) : nullptr;
        // A missing row covers both a piece that isn't in the bag and one whose item is unknown.
        // Task items stay in the bag.
        if (!row || row->kind == "task" || place >= Places(player)) {
            answer.ustUnsuccessfulCount = item ? item->itembaseinfo.ustItemCount : std::uint16_t{1};
            return player.Send(answer);
        }
        // The piece is copied before MoveOut, because item points at the one in the bag and is not
        // to be read after that.
        player.Kept<Storage>("storage").stStorageItems[place] = *item;
        answer.stItemStorageGrid = static_cast<std::int16_t>(place);
        answer.byResults = kDone;
        player.Send(answer);
        player.MoveOut(*item);
    } else if (request.byTakeType == kTakeOut) {
        SCharItem* item = Find(player, request.n64ItemOnlyID);
        // The place is cleared only after Give has succeeded; if the bag refuses the piece, it
        // stays in storage.
        if (!item || !player.Give(*item, false)) {
            answer.ustUnsuccessfulCount = item ? item->itembaseinfo.ustItemCount : std::uint16_t{1};
            return player.Send(answer);
        }
        *item = {};
        answer.byResults = kDone;
        player.Send(answer);
    }
}

void Enlarge(Player& player, const Msg_C_S_Req_Tovu_Storage_Unlock& request) {
    // The price is filed under the number of the new place: with 20 places open, row 21 is looked
    // up. When there is no such row, the storage can't grow further.
    const CAddStorageGridPair* price = player.game.Table<CAddStorageGridTable>().Find(Places(player) + 1);
    // Silver is counted beforehand so that a lack of it is answered with kFailed, and a refusal by
    // Take below with kNoItem.
    if (!price || request.byGridCount != 1 || player.Count(kSilverItem) < price->m_nNeedSilver)
        return player.Send(Msg_S_C_Ack_Tovu_Storage_Unlock{0, kFailed});
    if (!player.Take({{kSilverItem, price->m_nNeedSilver},
                      {static_cast<std::uint16_t>(price->m_nNeedItemID), price->m_nNeedItemCount}}))
        return player.Send(Msg_S_C_Ack_Tovu_Storage_Unlock{0, kNoItem});
    ++Places(player);
    player.Send(Msg_S_C_Ack_Tovu_Storage_Unlock{1, kDone});
}

const Rules kStorage("Storage", [](Game& game) {
    game.OnEnter(SendStorage);
    game.OnRequest(SendPage);
    game.OnRequest(Take);
    game.OnRequest(Enlarge);
});

}  // namespace
