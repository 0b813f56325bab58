/*
 * Pays the player for each minute in the game according to the city where the squad stays, and
 * sometimes lays an item into a bowl. Earn looks at the clock every second and calls Find by
 * chance; TakeAll later moves the bowl's contents to the bag when the client asks. The bowl is
 * part of the player's record, and kIdle ties these functions to the game's events.
 */
#include <algorithm>

#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/tables/ActivityTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/WorldMapTables.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Maps.h"
#include "server/Shops.h"

// What the squad earns and finds in the city where it stays, while the player is in the game.

namespace {

constexpr std::int64_t kPayEvery = 60;  // seconds
constexpr int kFindsSomething = 30;     // per cent, each time
constexpr int kLastAmount = 200;        // ids up to here are coins and the like
constexpr int kBowlLimit = 13;          // row of the activity table
using Answer = Msg_S_C_TBowl_AckFetchItem;

auto& Bowl(Player& player) {
    return player.record.baseinfo.liveinfo.stTbowlItem;
}

const CActivityCountPair* Limit(Player& player) {
    return player.game.Table<CActivityCountTable>().Find(kBowlLimit);
}

// Adds one item to the bowl and sends the bowl to the client. The limit counts items over all
// places, not places in use.
void Find(Player& player, const CWorldMapCfgPair& city) {
    std::vector<std::uint16_t> things;
    for (const auto& [item, count] : city.m_dicRewardItem)
        if (item > kLastAmount) things.push_back(item);
    int held = 0;
    for (const CCharItemOverview& place : Bowl(player)) held += place.m_ustItemCount;
    const CActivityCountPair* limit = Limit(player);
    if (things.empty() || !limit || held >= limit->m_nInitCount) return;
    const std::uint16_t found =
        things[static_cast<std::size_t>(player.game.random.Int(0, static_cast<int>(things.size())))];
    // An id of 0 asks for a free place, which is recognised by its count and not by its id.
    const auto placeOf = [&player](std::uint16_t id) {
        return std::find_if(Bowl(player).begin(), Bowl(player).end(), [id](const CCharItemOverview& place) {
            return id != 0 ? place.m_ustItemID == id : place.m_ustItemCount == 0;
        });
    };
    auto place = placeOf(found);
    // The same item is stacked first, then a free place is tried; with neither, the find is lost.
    if (place == Bowl(player).end()) place = placeOf(0);
    if (place == Bowl(player).end()) return;
    *place = {found, static_cast<std::uint16_t>(place->m_ustItemID == found ? place->m_ustItemCount + 1 : 1)};
    player.Send(Msg_S_C_TBowl_AckTBowl{Bowl(player)});
}

void Earn(Player& player) {
    std::int64_t& last = player.Kept<std::int64_t>("idle");
    if (player.game.Now() - last < kPayEvery) return;
    // Set before the city is looked up, so a minute spent outside a city is gone and not paid
    // later.
    last = player.game.Now();
    const CWorldMapCfgPair* city = CityOfSquad(player);
    if (!city) return;
    player.Give({{kMoneyItem, WithCards(player, city->m_nSecondsMoney)},
                 {kPotentialItem, WithCards(player, city->m_nSecondsPotential)}},
                false);
    GainExperience(player, player.MainHero(), WithCards(player, city->m_nSecondsExp));
    if (player.game.random.Int(0, 100) < kFindsSomething) Find(player, *city);
}

void TakeAll(Player& player, const Msg_C_S_TBowl_ReqFetchItem&) {
    // This result stands if the bowl turns out to be empty.
    Answer answer{.ustResult = Answer::E_NOT_ITEM};
    for (std::size_t i = 0; i < Bowl(player).size(); ++i) {
        CCharItemOverview& place = Bowl(player)[i];
        if (place.m_ustItemCount == 0) continue;
        if (!player.Give(place.m_ustItemID, place.m_ustItemCount)) {
            // Things handed over before the bag was full stay in the answer, though its result is
            // now E_GRID_LESS. The refused place and those after it keep their contents.
            answer.ustResult = Answer::E_GRID_LESS;
            break;
        }
        answer.ustResult = Answer::E_SUCCESS;
        // The answer uses the same positions as the bowl, and must be filled before the place is
        // emptied, since place is a reference.
        answer.ustItemID[i] = place.m_ustItemID;
        answer.ustItemCnt[i] = place.m_ustItemCount;
        place = {};
    }
    player.Send(answer);
}

const Rules kIdle("Idle", [](Game& game) {
    // Starting the clock on entry means that time away earns nothing and the first pay comes 60
    // seconds later.
    game.OnEnter([](Player& player) {
        player.Kept<std::int64_t>("idle") = player.game.Now();
        if (const CActivityCountPair* limit = Limit(player))
            player.SetVariable(limit->m_nTaskID, limit->m_nInitCount);
    });
    game.OnSecond(Earn);
    game.OnRequest(TakeAll);
});

}  // namespace
