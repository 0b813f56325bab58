/*
 * Sends players their whole bag as they enter and takes out of it what they throw away. A request
 * naming an item that FindItem does not know changes nothing.
 */
#include "Brisol/messages/ItemMessages.h"
#include "server/Game.h"

namespace {

void SendBag(Player& player) {
    Msg_S_C_Ack_Tovu_PackData message{.usItemCnt = static_cast<std::uint16_t>(player.bag.size())};
    std::copy(player.bag.begin(), player.bag.end(), message.stPackItems.begin());
    player.Send(message);
}

void ThrowAway(Player& player, const Msg_C_S_Req_Tovu_ThrowAwayItems& request) {
    if (SCharItem* item = player.FindItem(request.lnItemOnlyID)) player.TakeFrom(*item, request.ustItemCount);
}

const Rules kBag("Bag", [](Game& game) {
    game.OnEnter(SendBag, Game::Entry::Bag);
    game.OnRequest(ThrowAway);
});

}  // namespace
