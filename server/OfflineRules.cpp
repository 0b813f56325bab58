/*
 * Pays what the squad earns in its city, either for the time a player was away or for two hours at
 * once as a quick battle. Both ways go through Earn, which hands everything over and returns the
 * sums for the client's message. Rest and Return share the "last seen" time: it is renewed every
 * second, and Return overwrites it, so Rest has to run before Return.
 */
#include <algorithm>

#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/tables/ActivityTables.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/tables/CRefreshConsumeTable.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/WorldMapTables.h"
#include "server/Game.h"
#include "server/Mails.h"
#include "server/Maps.h"
#include "server/Shops.h"

// What the squad brings in while the player is away, and in battles that are over at once.

namespace {

constexpr std::int64_t kShortest = 300, kLongest = 12 * 3600;  // seconds

struct Income {
    std::int64_t coins = 0, experience = 0, potential = 0;
    std::array<CCharItemOverview, 30> items{};
};

/// Of the city where the squad stays. What the bag has no room for comes by letter.
Income Earn(Player& player, std::int64_t seconds) {
    constexpr int kLastAmount = 200;
    constexpr std::int64_t kPayEvery = 60, kFindEvery = 900;
    const CWorldMapCfgPair* city = CityOfSquad(player);
    if (!city) return {};
    // Only full minutes pay, and only full quarters of an hour find something: 3599 seconds make
    // 59 payments and 3 finds.
    const std::int64_t times = seconds / kPayEvery;
    // The cards act on the amount for one minute, before it is multiplied.
    const auto gain = [&player, times](int each) { return WithCards(player, each) * times; };
    Income income{gain(city->m_nSecondsMoney), gain(city->m_nSecondsExp), gain(city->m_nSecondsPotential)};
    std::vector<std::uint16_t> things;
    // Ids up to 200 are left out of the draw. The counts in the table aren't used: each remaining
    // id has one entry in the list.
    for (const auto& [id, count] : city->m_dicRewardItem)
        if (id > kLastAmount) things.push_back(id);
    ItemCounts found;
    // Without things there is nothing to draw from, so the loop is skipped. The longest absence,
    // 12 hours, makes 48 draws.
    for (std::int64_t i = 0; i < seconds / kFindEvery && !things.empty(); ++i)
        ++found[things[static_cast<std::size_t>(player.game.random.Int(0, static_cast<int>(things.size())))]];
    // The message has 30 places. Further kinds are still given below, but not listed.
    std::size_t place = 0;
    for (const auto& [id, count] : found)
        if (place < income.items.size()) income.items[place++] = {id, static_cast<std::uint16_t>(count)};
    if (!GiveOrPost(player, found, false)) player.Tell("背包满了，放不下的东西在你的信箱里。");
    player.Give(
        {{kMoneyItem, income.coins}, {kExpItem, income.experience}, {kPotentialItem, income.potential}},
        false);
    return income;
}

/// Whoever was away for a night comes back rested. The client hears of it with its heroes.
void Rest(Player& player) {
    constexpr std::int64_t kNight = 6 * 3600;
    constexpr int kHealthy = 100;
    const std::int64_t last = player.Kept<std::int64_t>("last seen");
    // 0 means that no time has been kept yet; without this test a newcomer would seem to have been
    // away since the clock began.
    if (last == 0 || player.game.Now() - last < kNight) return;
    for (TOVUHeroInfo& hero : player.heroes) hero.ustHealthState = kHealthy;
}

void Return(Player& player) {
    std::int64_t& seen = player.Kept<std::int64_t>("last seen");
    // The reference already holds the present time after the exchange, so the difference is the
    // time away. The order of these two matters.
    const std::int64_t last = std::exchange(seen, player.game.Now()), away = last == 0 ? 0 : seen - last;
    // The time has been renewed by now, so several short absences don't add up to a paid one.
    if (away < kShortest) return;
    const Income income = Earn(player, std::min(away, kLongest));
    player.Send(Msg_S_C_TBowl_AckOutTimeReward{income.experience, income.coins, income.potential,
                                               std::min(away, kLongest), income.items});
}

/// Monthly cards allow for more.
int MostQuickBattles(Player& player, const CActivityCountPair& limit) {
    return limit.m_nInitCount + SumOfCards(player, &CDiamondPair::m_nAddQuickBattleCnt);
}

void QuickBattle(Player& player, const MSG_C_S_REQ_QuickBattle&) {
    constexpr int kLimit = 0;  // row of the activity table
    constexpr std::int64_t kCovers = 7200;
    const CActivityCountPair* limit = player.game.Table<CActivityCountTable>().Find(kLimit);
    const int used = limit ? player.TaskCount(limit->m_nTaskID) : 0;
    // Rows go by battles already fought today or counted so far: the first battle reads row 0, the
    // next row 1.
    const auto* price = player.game.Table<CRefreshConsumeTable>().GetRefreshConsumePairByID(used);
    const std::int64_t freeSilver = player.record.baseinfo.liveinfo.dwSilver;  // bound silver doesn't buy any
    // The order matters: the rows are tested for null before they are read, and Take stands last,
    // so silver goes only when nothing else refuses. A negative price in the row also refuses.
    if (!limit || used >= MostQuickBattles(player, *limit) || !price || price->m_nSFSilver < 0 ||
        freeSilver < price->m_nSFSilver || !player.Take(kSilverItem, price->m_nSFSilver))
        return player.Send(MSG_S_C_ACK_QuickBattle{.stResult = 1});
    player.SetTaskCount(limit->m_nTaskID, used + 1);
    const Income income = Earn(player, kCovers);
    player.Send(MSG_S_C_ACK_QuickBattle{0, static_cast<std::uint32_t>(income.experience),
                                        static_cast<std::uint32_t>(income.coins),
                                        static_cast<std::uint32_t>(income.potential), income.items});
}

const Rules kOffline("Offline", [](Game& game) {
    game.OnEnter(Rest, Game::Entry::Variables);
    game.OnEnter(Return);
    // Keeps the time fresh during play, so an absence is measured from about the player's last
    // second in the game.
    game.OnSecond([](Player& player) { player.Kept<std::int64_t>("last seen") = player.game.Now(); });
    game.OnRequest(QuickBattle);
});

}  // namespace
