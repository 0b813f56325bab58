/*
 * Sells packs of items, each a limited number of times. Choose remembers the pack that a player
 * picked and sells it at once if it costs silver; for one with a diamond id it stops there, and
 * ChosenPack and GivePack serve the payment. Purchases are counted under the pack's task id.
 * ShowWeek puts the counts of weekly packs back after the daily counters have been cleared.
 */
#include <algorithm>

#include "Brisol/messages/ShopMessages.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"
#include "server/Mails.h"
#include "server/Shops.h"

namespace {

// Task ids above kLastVariable are counted with TaskCount, the others with Variable. TimesHad and
// GivePack must split them alike.
constexpr int kLastVariable = 5999, kWeekPage = 1, kLevelPage = 2;

/// Packs of the week, which the counters of the day would forget.
struct Week {
    std::int64_t week = 0;
    KeptMap<std::int16_t, std::int8_t> counts{};
};
std::int64_t WeekOf(const Game& game) {
    // Day 0, a Thursday, gives 3 / 7 = 0; day 3, a Sunday, 6 / 7 = 0; day 4, a Monday, 7 / 7 = 1.
    constexpr int kFirstWeekday = 3, kDaysAWeek = 7;  // 1970 began on a Thursday; weeks begin on Mondays
    return (game.Today() + kFirstWeekday) / kDaysAWeek;
}

int TimesHad(Player& player, const CDiscount_wqPair& pack) {
    return pack.m_nTaskID > kLastVariable ? player.TaskCount(pack.m_nTaskID)
                                          : player.Variable(pack.m_nTaskID);
}

void ShowWeek(Player& player) {
    Week& had = player.Kept<Week>("week packs");
    if (had.week != WeekOf(player.game)) had = {WeekOf(player.game), {}};
    // Counters are only raised. If 2 were bought on Monday and the counter reads 0 on Tuesday, it
    // becomes 2 again; in a new week the map is empty and nothing is put back.
    for (const auto& [task, count] : had.counts)
        if (player.TaskCount(task) < count) player.SetTaskCount(task, count);
}

void Choose(Player& player, const Msg_C_S_Req_Tovu_Discount& request) {
    using Answer = Msg_S_C_Ack_Tovu_Discount;
    // Stored before the checks, so a refused pack stays chosen too. Index 0 clears the choice.
    player.Kept<std::int32_t>("chosen pack") = request.ustIndex;
    if (request.ustIndex == 0) return;
    const CDiscount_wqPair* pack = player.game.Table<CDiscount_wqTable>().Find(request.ustIndex);
    if (!pack) return player.Send(Answer{Answer::emRE_Fail});
    if (!CanHavePack(player, *pack)) return player.Send(Answer{Answer::emRE_NoCount});
    if (pack->m_nDiamondID > 0) return;  // the order of the money follows
    if (player.Count(kSilverItem) < pack->m_nSilver) return player.Send(Answer{Answer::emRE_NoSilver});
    // The silver is taken after the pack is given, so a pack that can't be handed over costs
    // nothing.
    if (!GivePack(player, *pack)) return player.Send(Answer{Answer::emRE_Fail});
    player.Take(kSilverItem, pack->m_nSilver);
    player.Send(Answer{Answer::emRE_Success});
}

const Rules kDiscount("Discount", [](Game& game) {
    game.OnRequest(Choose);
    game.OnEnter(ShowWeek);
    game.OnSecond(ShowWeek);
});

}  // namespace

bool CanHavePack(Player& player, const CDiscount_wqPair& pack) {
    return TimesHad(player, pack) < pack.m_nCount &&
           (pack.m_nShowType != kLevelPage || player.Level() >= pack.m_nUnlockLv);
}

int ChosenPack(Player& player) {
    return player.Kept<std::int32_t>("chosen pack");
}

bool GivePack(Player& player, const CDiscount_wqPair& pack, bool isPaid) {
    ItemCounts items;
    for (std::size_t i = 0; i < pack.ustItemIDs.size(); ++i)
        if (pack.ustItemIDs[i] != 0) items[pack.ustItemIDs[i]] += pack.ustItemCounts[i];
    const auto own = pack.m_mapProfessionItem.find(player.MainHero().ustCamp);
    // The item for the main hero's camp is added only when the pack's last item place is free.
    if (pack.ustItemIDs.back() == 0 && own != pack.m_mapProfessionItem.end())
        items[static_cast<std::uint16_t>(own->second.nItemID)] += own->second.nItemCount;
    if (!player.GiveGift(items)) {
        // A paid pack must arrive, so what can't be given directly goes through GiveOrPost. An
        // unpaid one fails here, before it is counted.
        if (!isPaid) return false;
        GiveOrPost(player, items);
    }
    const int had = TimesHad(player, pack) + 1;
    if (pack.m_nShowType == kWeekPage)
        player.Kept<Week>("week packs").counts[static_cast<std::int16_t>(pack.m_nTaskID)] =
            static_cast<std::int8_t>(had);
    if (pack.m_nTaskID > kLastVariable)
        player.SetTaskCount(pack.m_nTaskID, had);
    else
        player.SetVariable(pack.m_nTaskID, had);
    return true;
}
