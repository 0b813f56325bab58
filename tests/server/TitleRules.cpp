/*
 * Lets a player pick a current title and switch its display on and off, keeping both in the live
 * info of the player's record and sending each change to the player and the onlookers. New players
 * start with title 4 open, chosen and shown; nothing is sent for that.
 */
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/world/ReputeListMgr.h"
#include "server/Game.h"
#include "server/Sight.h"

namespace {

SCharLiveInfo& InfoOf(Player& player) {
    return player.record.baseinfo.liveinfo;
}

/// Also to those who see it over the player's head.
template <typename T>
void TellAll(Player& player, const T& message, MsgIds ids = {}) {
    player.Send(message, ids);
    for (Player* other : Onlookers(player)) other->Send(message, ids);
}

void Choose(Player& player, const Msg_C_S_TitleReqSetCurTitleIndex& request) {
    if (!ReputeListMgr::is_open_index_title(InfoOf(player), request.chTitleIndex)) return;
    InfoOf(player).chCurTitleIndex = request.chTitleIndex;
    TellAll(player, Msg_S_C_TitleOpenTitleIndex{player.Ids().object, request.chTitleIndex, {}, true});
}
void Show(Player& player, const MsgReqChangeOwnAttribute& request) {
    if (request.type != 0) return;
    // Flips the lowest bit and leaves the others, so the same request turns it on and off.
    InfoOf(player).ownAttribute ^= 1;
    TellAll(player, request, player.Ids());
}
/// The first step counts, too, and everybody may see it.
void Begin(Player& player) {
    constexpr int kBeginner = 4;
    ReputeListMgr::set_index_title(InfoOf(player), kBeginner, true);
    InfoOf(player).chCurTitleIndex = kBeginner;
    InfoOf(player).ownAttribute = 1;
}

const Rules kTitles("Titles", [](Game& game) {
    game.OnNewPlayer(Begin);
    game.OnRequest(Choose);
    game.OnRequest(Show);
});

}  // namespace
