/*
 * Runs a treasure map whose places players dig up for a price. NewMap shuffles the finds into
 * Hidden, and Dig copies one ID at a time from there into the map record that Show sends. Boxes
 * fall due at 30, 60 and 90 digs. Both ways to a new map, BeginDay and Refresh, go through
 * GiveDueBoxes first, since NewMap wipes the map's digs and claims.
 */
#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/XunBaoTables.h"
#include "server/Game.h"
#include "server/Quests.h"

namespace {

constexpr std::int64_t kDay = 86400;

/// What lies in the places of the map; the client learns of each when it is dug up.
struct Hidden {
    std::array<std::uint16_t, 90> found{};
    std::int64_t day = 0;  // of the last dig
};
Hidden& HiddenOf(Player& player) {
    return player.Kept<Hidden>("treasure map");
}
STovu_XunBao& Map(Player& player) {
    return player.record.otherdataclient_9.m_sTovuXunBao;
}

void Show(Player& player) {
    player.Send(Msg_S_C_Tell_Tovu_XunBao_Info{Map(player)});
}

const ItemCounts* BoxOf(Player& player, int digs) {
    const CXunBao_Tu_wqPair* row = player.game.Table<CXunBao_Tu_wqTable>().Find(Map(player).byCurXBID);
    if (!row) return nullptr;
    return digs == 30   ? &row->m_BaoXiang30
           : digs == 60 ? &row->m_BaoXiang60
           : digs == 90 ? &row->m_BaoXiang90
                        : nullptr;
}
bool GiveBox(Player& player, int digs) {
    STovu_XunBao& map = Map(player);
    const ItemCounts* box = BoxOf(player, digs);
    // GiveGift stands last because it alone changes something. byClaimBaoXiang keeps the highest
    // box taken, so after 60 the box for 30 is closed.
    if (!box || map.byXBCount < digs || map.byClaimBaoXiang >= digs || !player.GiveGift(*box)) return false;
    map.byClaimBaoXiang = static_cast<std::uint8_t>(digs);
    return true;
}
/// What is due on a map comes before the next one; false while the bag has no room for it.
bool GiveDueBoxes(Player& player) {
    const STovu_XunBao& map = Map(player);
    // The order must rise for that reason. With 65 digs and 30 claimed, 30 is skipped, 60 is given
    // and 90 is not yet due.
    for (const int digs : {30, 60, 90})
        if (map.byXBCount >= digs && map.byClaimBaoXiang < digs && !GiveBox(player, digs)) return false;
    return true;
}

void NewMap(Player& player) {
    const auto& maps = player.game.Table<CXunBao_Tu_wqTable>().Rows();
    const int map =
        maps[static_cast<std::size_t>(player.game.random.Int(0, static_cast<int>(maps.size())))].m_nXBID;
    std::vector<std::uint16_t> found;
    for (const CXunBao_Ku_wqPair* one : player.game.Table<CXunBao_Ku_wqTable>().GetKuList(map))
        found.insert(found.end(), static_cast<std::size_t>(one->m_nHowMany),
                     static_cast<std::uint16_t>(one->m_nKUID));
    auto& places = HiddenOf(player).found;
    // Too few finds are filled up with the first one, too many are cut off at the end; at(0)
    // throws for a map without finds.
    found.resize(places.size(), found.at(0));
    // Draws from the first finds, as many as are left, and settles the one drawn at their end: the
    // first round fills place 89, the last one place 0. This relies on Int not returning its upper
    // bound.
    for (std::size_t left = found.size(); left > 0; --left) {
        const auto drawn = static_cast<std::size_t>(player.game.random.Int(0, static_cast<int>(left)));
        std::swap(found[drawn], found[left - 1]);
        places[left - 1] = found[left - 1];
    }
    // Today's digs outlive the map, or each new map would bring the free digs back.
    const std::uint16_t today = Map(player).ustTodayXBCount;
    Map(player) = {.byCurXBID = static_cast<std::uint8_t>(map), .lnStartTime = player.game.Now()};
    Map(player).ustTodayXBCount = today;
}

/// A map lasts a day; another day begins with the free digs again.
void BeginDay(Player& player) {
    const bool newDay = std::exchange(HiddenOf(player).day, player.game.Today()) != player.game.Today();
    const bool old = Map(player).byCurXBID == 0 || player.game.Now() >= Map(player).lnStartTime + kDay;
    if (newDay) Map(player).ustTodayXBCount = 0;
    // While a due box has no room, the old map stays and can still be dug; the next second tries
    // again.
    const bool changes = old && GiveDueBoxes(player);
    if (changes) NewMap(player);
    if (newDay || changes) Show(player);
}

void ShowAsked(Player& player, const Msg_C_S_Req_Tovu_XunBao_Get&) {
    Show(player);
}

void Dig(Player& player, const Msg_C_S_Req_Tovu_XunBao_Push& request) {
    STovu_XunBao& map = Map(player);
    const int place = request.byGridIdx;
    // The price goes by the number of today's dig; without an entry for it, nothing is dug.
    const auto next = static_cast<std::uint16_t>(map.ustTodayXBCount + 1);
    const CXunbao_DigCfg* price = Cfg_Data::Instance()->GetTovuXunBaoDigCfg(next);
    if (place >= std::ssize(map.usrXBKu) || map.usrXBKu[request.byGridIdx] != 0 || !price)
        return Show(player);
    const int coin = price->ustYuanBao != 0 ? kSilverItem : kMoneyItem;
    const int cost = price->ustYuanBao != 0 ? price->ustYuanBao : price->ustYinLiang;
    const std::uint16_t id = HiddenOf(player).found[request.byGridIdx];
    const CXunBao_Ku_wqPair* found = player.game.Table<CXunBao_Ku_wqTable>().Find(id);
    // Give comes after the money is counted and before it is taken, so a dig that fails costs
    // nothing.
    if (player.Count(coin) < cost || !player.Give(found->KuItemID, found->KuItemCount)) {
        player.Tell("背包已满，或者钱不够。");
        return Show(player);
    }
    player.Take(coin, cost);
    map.usrXBKu[request.byGridIdx] = id;
    map.usrXBTuStatus[request.byGridIdx] = 1;
    map.ustTodayXBCount = next;
    ++map.byXBCount;
    player.Send(Msg_S_C_Ack_Tovu_XunBao_Push{request.byGridIdx, id, map.byXBCount, next});
    CountForQuests(player, "Treasure", map.byCurXBID);
}

void TakeBox(Player& player, const Msg_C_S_Req_Tovu_XunBao_BaoXiang_Get& request) {
    const bool good = GiveBox(player, request.byBaoXiangIdx);
    // The first field tells of failure, hence the negation.
    player.Send(Msg_S_C_Tell_Tovu_XunBao_BaoXiang_Get{!good, request.byBaoXiangIdx});
}

void Refresh(Player& player, const Msg_C_S_Req_Tovu_XunBao_Refresh&) {
    // Take is not reached while a due box has no room, so no silver goes without a new map.
    if (GiveDueBoxes(player) && player.Take(kSilverItem, Cfg_Data::Instance()->m_ustTovu_XunBao_ResetYuanBao))
        NewMap(player);
    Show(player);
}

const Rules kTreasure("Treasure", [](Game& game) {
    game.OnRequest(ShowAsked);
    game.OnRequest(Dig);
    game.OnRequest(TakeBox);
    game.OnRequest(Refresh);
    game.OnEnter(BeginDay);
    game.OnSecond(BeginDay);
});

}  // namespace
