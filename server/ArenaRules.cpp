/*
 * Runs the arena: opponents, fights, daily ranks, seasons and the road of rewards. The ranking
 * isn't stored; Standings() builds it from the players' kept points and the fixed ones of the
 * server's people. ChooseEnemies() puts three opponents into the player's record, and Fight()
 * accepts only those, settles points and rewards and chooses anew. BeginDay() runs every second
 * and on entering, and notices for each player when a day, season or road has ended; it has to
 * post prizes before it overwrites the values they rest on.
 */
#include <algorithm>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/tables/ArenaTables.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Battles.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Mails.h"
#include "server/People.h"
#include "server/Quests.h"

// The weekly ranking arena and its road of rewards. Players stand in one list with the server's people.

namespace {

constexpr std::int64_t kDay = 86400;
constexpr std::int64_t kSettles = 22 * 3600;  // when the arena's day ends, and on Sundays its season
constexpr int kPlaces = 3;

// Kept for each player. Day and season start at 0, so the first BeginDay() treats both as turned.
struct Arena {
    std::int32_t points = 0;     // 0: has not fought this season
    std::int32_t yesterday = 0;  // rank; 0 without a reward
    std::int64_t day = 0;
    std::int64_t season = 0;
    // Oldest first; Remember() holds it to 20.
    KeptList<BiWuDaHui_Log> log{};
};
Arena& ArenaOf(Player& player) {
    return player.Kept<Arena>("arena");
}
/// Of the last season in which the player came by.
struct PastSeason {
    std::int64_t season = 0;
    std::int32_t points = 0;
};
// Written by BeginDay() when it ends the player's season, and read by PointsIn().
PastSeason& PastSeasonOf(Player& player) {
    return player.Kept<PastSeason>("arena before");
}
const SystemCommon& Settings() {
    return *SystemCommon::Instance();
}

// The list.

std::int64_t DayNow(const Game& game) {
    // Adds two hours (86400 - 79200 seconds) before taking the day: 21:59 still counts as today,
    // 22:00 as midnight of the next day.
    return ConvertDataTimeHelper::DayOf(game.Now() + kDay - kSettles);
}
std::int64_t SeasonNow(const Game& game) {
    // Days 4 to 10 give 7 / 7 to 13 / 7, all 1, and day 11 gives 2. As DayNow() is two hours
    // ahead, the season turns on Sunday at 22:00.
    return (DayNow(game) + 4 - 1) / 7;  // Monday's day is the first
}
// Players are moved to the next season one after another. Those already moved still count here
// with their past points, so the others are ranked against the full list. Any other season gives
// 0.
int PointsIn(Player& player, std::int64_t season) {
    if (ArenaOf(player).season == season) return ArenaOf(player).points;
    return PastSeasonOf(player).season == season ? PastSeasonOf(player).points : 0;
}

struct Standing {
    std::int64_t id;
    int points;
    int person;      // 0: a player
    Player* player;  // or null
};
// Never changes: person 1 has 722 points, person 10 has 920.
int PointsOf(int person) {
    return 700 + 22 * person;
}
/// The best first.
std::vector<Standing> Standings(Game& game, std::int64_t season) {
    std::vector<Standing> all;
    for (int person = 1; person <= kPeople; ++person)
        all.push_back({PersonId(person), PointsOf(person), person, nullptr});
    // Who has no points in that season is left out and so has no rank.
    for (Player& player : game.Players())
        if (const int points = PointsIn(player, season); points > 0)
            all.push_back({player.id, points, 0, &player});
    // Negated points put the highest first; equal points go by the lower id, so the order is the
    // same on every call.
    std::sort(all.begin(), all.end(), [](const Standing& a, const Standing& b) {
        return std::pair(-a.points, a.id) < std::pair(-b.points, b.id);
    });
    return all;
}
std::vector<Standing> Standings(Game& game) {
    return Standings(game, SeasonNow(game));
}
/// In the player's season, though others may have begun the next one.
int RankOf(Player& player) {
    const std::vector<Standing> all = Standings(player.game, ArenaOf(player).season);
    const auto own = std::find_if(all.begin(), all.end(),
                                  [&player](const Standing& one) { return one.player == &player; });
    // 0 if the player isn't in the list, else counted from 1.
    return own == all.end() ? 0 : static_cast<int>(own - all.begin()) + 1;
}

struct Rival {
    std::string name;
    std::array<TOVUHeroInfo, 5> squad;
    std::int64_t power = 0;
};
// A player's squad, name and power are those of this moment, not of the time the opponent was
// chosen.
Rival RivalOf(Player& asking, const Standing& one) {
    if (one.player) {
        const auto squad = SquadRecords(*one.player);
        return {NameInContests(*one.player), squad, PowerOf(*one.player, squad)};
    }
    Person person = MakePerson(asking, one.person);
    return {std::move(person.name), person.squad, person.power};
}
SBiWuDaHuiClientData Describe(Player& asking, const Standing& one, int rank) {
    const Rival rival = RivalOf(asking, one);
    SBiWuDaHuiClientData data{
        .n64CharacterID = one.id, .charName = rival.name, .nPoints = one.points, .nRank = rank};
    data.n64Fight = rival.power;
    for (std::size_t i = 0; i < rival.squad.size(); ++i)
        data.sHeroInfo[i] = {rival.squad[i].ustHeroCsvID, rival.squad[i].nQuality,
                             rival.squad[i].sTianShu.byLevel};
    return data;
}

// Opponents.

auto& Enemies(Player& player) {
    // A reference into the record: writing to it changes what is stored.
    return player.record.otherdataclient_9.sBwdhEnemy.sEnemy;
}
/// More for who stands above.
int WinPoints(int own, int other) {
    // A tenth of the lead is added to 20: at 1000 points, beating 1150 brings 35; beating 700
    // would give -10 and is raised to 5.
    return std::clamp(20 + (other - own) / 10, 5, 60);
}

/// One a little below the player's place, two above.
void ChooseEnemies(Player& player) {
    std::vector<Standing> all = Standings(player.game);
    std::erase_if(all, [&player](const Standing& one) { return one.player == &player; });
    // Who hasn't fought this season is matched as if at the starting score, which Fight() also
    // begins from.
    const int own = ArenaOf(player).points > 0 ? ArenaOf(player).points : Settings().nBiWuDaHui_InitScore;
    // The list is sorted, so this count is also the index of the first one with fewer points.
    const auto above = static_cast<int>(
        std::count_if(all.begin(), all.end(), [own](const Standing& one) { return one.points >= own; }));
    // Offset 0 is the first with fewer points than the player, -1 the last with at least as many.
    constexpr int kFrom[kPlaces] = {1, -3, -8}, kTo[kPlaces] = {6, 0, -4};  // places from the player's
    int last = static_cast<int>(all.size());
    for (std::size_t i = 0; i < kPlaces; ++i) {
        const int wanted = above + player.game.random.Int(kFrom[i], kTo[i]);
        // Each index must lie below the one before and leave room for those still to come, so the
        // three always differ. At the top of the list (above = 0), wishes of 4, -2 and -6 become
        // 4, 1 and 0. Needs at least three others in the list, or the bounds cross.
        last = std::clamp(wanted, kPlaces - 1 - static_cast<int>(i), last - 1);
        const Standing& chosen = all[static_cast<std::size_t>(last)];
        // The points to win are fixed now; Fight() uses them even if the opponent's score changes
        // meanwhile.
        Enemies(player)[i] = {chosen.id, chosen.points, WinPoints(own, chosen.points)};
    }
}

void SendArena(Player& player, Msg_S_C_Ack_BiWuDaHui_Refresh::emResult result) {
    Msg_S_C_Ack_BiWuDaHui_Refresh answer{
        .byResult = result, .nMyRank = RankOf(player), .nMyPoints = ArenaOf(player).points};
    answer.sBwdhEnemy = player.record.otherdataclient_9.sBwdhEnemy;
    // Opponents are looked up by id for their present rank and points. One that is no longer in
    // the list leaves its place in the answer empty.
    const std::vector<Standing> all = Standings(player.game);
    for (std::size_t rank = 0; rank < all.size(); ++rank)
        for (std::size_t i = 0; i < kPlaces; ++i)
            if (all[rank].id == Enemies(player)[i].n64CharacterID)
                answer.stData[i] = Describe(player, all[rank], static_cast<int>(rank) + 1);
    player.Send(answer);
}
void SendBest(Player& player) {
    Msg_S_C_Ack_BiWuDaHui_TopData answer;
    const std::vector<Standing> all = Standings(player.game);
    for (std::size_t i = 0; i < answer.stData.size() && i < all.size(); ++i)
        answer.stData[i] = Describe(player, all[i], static_cast<int>(i) + 1);
    player.Send(answer);
}
void SendLog(Player& player) {
    Msg_S_C_Ack_BiWuDaHui_Log answer;
    // The answer must have room for the 20 fights that Remember() allows.
    std::copy(ArenaOf(player).log.begin(), ArenaOf(player).log.end(), answer.stData.begin());
    player.Send(answer);
}

void Refresh(Player& player, const Msg_C_S_Req_BiWuDaHui_Refresh&) {
    using Answer = Msg_S_C_Ack_BiWuDaHui_Refresh;
    const int used = player.Variable(Settings().nBiWuDaHui_EnemyTaskID);
    // A refused refresh still sends the present opponents, and doesn't count.
    if (used >= Settings().nBiWuDaHui_EnemyTaskMax) return SendArena(player, Answer::emRE_NotCount);
    player.SetVariable(Settings().nBiWuDaHui_EnemyTaskID, used + 1);
    ChooseEnemies(player);
    SendArena(player, Answer::emRE_Success);
}

// The road.

SBiWuZhiLuData& Road(Player& player) {
    return player.record.otherdataclient_9.sBiWuZhiLu;
}
void SendRoad(Player& player, Msg_S_C_Ack_BiWuZhiLuData::emResult result) {
    player.Send(Msg_S_C_Ack_BiWuZhiLuData{result, Road(player)});
}
void AddRoadPoints(Player& player, int points) {
    SBiWuZhiLuData& road = Road(player);
    // The field has 16 bits: 60000 + 6000 would wrap to 464, so it stops at 65535.
    road.ustIntegral = static_cast<std::uint16_t>(std::min(road.ustIntegral + points, 65535));
    const CBiWuZhiLuTable& table = player.game.Table<CBiWuZhiLuTable>();
    // Reads the total just stored, so the points must be added first.
    road.byLevel =
        static_cast<std::uint8_t>(table.GetAddExpAfterLevel(road.byLevel, road.ustIntegral, 0) - 1);
    SendRoad(player, Msg_S_C_Ack_BiWuZhiLuData::emRE_Refresh);
}

/// Of the levels that are reached and not drawn yet.
ItemCounts RoadRewards(Player& player) {
    constexpr int kSilverALevel = 30;
    const SBiWuZhiLuData& road = Road(player);
    const CBiWuZhiLuTable& table = player.game.Table<CBiWuZhiLuTable>();
    ItemCounts rewards;
    // Drawn up to 3 and reached 5 brings levels 4 and 5. Levels without a row are skipped.
    for (int level = road.byDrawLevel + 1; level <= road.byLevel; ++level) {
        const CBiWuZhiLuPair* row = table.Find(level);
        if (!row) continue;
        rewards[row->m_sFreeReward.ustItemId] += row->m_sFreeReward.nItemCount;
        // Rewards of the pass come on top of the free one.
        if (road.bVip)
            for (const SRefundMaterial& more : row->m_lstVipReward)
                rewards[more.ustItemId] += more.nItemCount;
        if (road.byLevel >= table.GetShowLevelMax()) rewards[kSilverItem] += kSilverALevel;
    }
    return rewards;
}

void DrawRoad(Player& player, const Msg_C_S_Req_BiWuZhiLu&) {
    using Answer = Msg_S_C_Ack_BiWuZhiLuData;
    const ItemCounts rewards = RoadRewards(player);
    if (rewards.empty()) return SendRoad(player, Answer::emRE_Fail);
    // If the gift doesn't fit, byDrawLevel stays as it is and the rewards can be drawn later.
    if (!player.GiveGift(rewards)) {
        player.Tell("背包满了。");
        return SendRoad(player, Answer::emRE_Fail);
    }
    // Marks the levels as drawn; without it the same rewards could be drawn again.
    Road(player).byDrawLevel = Road(player).byLevel;
    SendRoad(player, Answer::emRE_Success);
}

/// A pass that was paid for brings points, and at once the rewards of all levels that are reached.
void CheckPass(Player& player) {
    const CDiamondPair* pass = player.game.Table<CDiamondTable>().Find(Settings().nBiWuZhiLu_VipID);
    SBiWuZhiLuData& road = Road(player);
    // Acts once a road: bVip stops it afterwards, until BeginRoad() clears it together with the
    // count of purchases.
    if (!pass || road.bVip || player.Variable(pass->m_nBuyTaskID) < 1) return;
    // First, so that levels reached through these points are rewarded below too.
    AddRoadPoints(player, Settings().nBiWuZhiLu_VipAddIntegral);
    // bVip is still false, so this gives only the free rewards not drawn yet. Those of the pass
    // come from GetBuyVipGetReward() below; with bVip set earlier, RoadRewards() would add them
    // here as well.
    GiveOrPost(player, RoadRewards(player));
    road.byDrawLevel = road.byLevel;
    road.bVip = true;
    GiveOrPost(player,
               player.game.Table<CBiWuZhiLuTable>().GetBuyVipGetReward(road.byLevel, road.byDrawLevel));
    SendRoad(player, Msg_S_C_Ack_BiWuZhiLuData::emRE_Refresh);
}
void BeginRoad(Player& player) {
    SBiWuZhiLuData& road = Road(player);
    // Before the end is checked, so a pass paid for on the old road still counts there.
    CheckPass(player);
    // n64LastTime is when the road ends. It is 0 for a new player, whose first road therefore
    // begins at once.
    if (road.n64LastTime > player.game.Now()) return;
    PostPrize(player, "雷教头", "这条路走到头了。路上没领的，都在信里。新的路，从头走。",
              RoadRewards(player));
    // Fields that aren't named go back to their defaults: points, both levels and the pass. The
    // rewards must have been posted before.
    road = {.n64LastTime = player.game.Now() + Settings().nBiWuZhiLu_Period * kDay};
    // Otherwise CheckPass() would find the old purchase and grant the new road's pass for it.
    if (const CDiamondPair* pass = player.game.Table<CDiamondTable>().Find(Settings().nBiWuZhiLu_VipID))
        player.SetVariable(pass->m_nBuyTaskID, 0);  // each road has its own
    SendRoad(player, Msg_S_C_Ack_BiWuZhiLuData::emRE_Refresh);
}

// Fights.

std::int64_t InWeek(const Game& game) {
    // Day 0 of the clock, 1 January 1970, was a Thursday, so the first Sunday is day 3. The result
    // is seconds since Sunday 00:00 in the server's zone: Monday 01:00 gives 90000.
    constexpr std::int64_t kFirstSunday = 3 * kDay;
    return (game.Now() + ConvertDataTimeHelper::kZone - kFirstSunday) % (7 * kDay);
}
// An empty text means that fights are open.
std::string_view WhyClosed(const Game& game) {
    constexpr std::int64_t kTakes = 600;
    // settling counts from 22:00 and is negative before it. At 22:05 it is 300 and fights are
    // closed; at 22:10 it is 600 and they are open again.
    const std::int64_t week = InWeek(game), settling = week % kDay - kSettles;
    // Hours are counted from Sunday midnight, so 20 is Sunday 20:00; the end hour itself is open
    // again.
    if (week / 3600 >= Settings().nBffseasonStartHour && week / 3600 < Settings().nBffseasonEndHour)
        return "今晚休战，不能挑战。";
    return settling >= 0 && settling < kTakes ? "排名结算，不能挑战。" : "";
}

void Remember(Player& player, const BiWuDaHui_Log& fight) {
    constexpr std::size_t kMost = 20;
    KeptList<BiWuDaHui_Log>& log = ArenaOf(player).log;
    // The 21st fight pushes out the oldest.
    if (log.size() == kMost) log.erase(log.begin());
    log.push_back(fight);
}

void Fight(Player& player, const Msg_C_S_Req_BiWuDaHui_Fight& request) {
    const auto enemy =
        std::find_if(Enemies(player).begin(), Enemies(player).end(), [&request](const SBwdhEnemyCfg& one) {
            // Empty places have id 0; without the first test, a request for 0 would match one.
            return one.n64CharacterID > 0 && one.n64CharacterID == request.n64CharacterID;
        });
    const std::vector<Standing> all = Standings(player.game);
    const auto rank = std::find_if(
        all.begin(), all.end(), [&request](const Standing& one) { return one.id == request.n64CharacterID; });
    const int used = player.Variable(Settings().nBiWuDaHui_TaskID);
    // The row of the day's next fight. No row means no more fights today, which is refused below.
    const CBwdh_FightRewardPair* price = player.game.Table<CBwdh_FightRewardTable>().Find(used + 1);
    if (const std::string_view why = WhyClosed(player.game); !why.empty()) return player.Tell(why);
    if (enemy == Enemies(player).end() || rank == all.end()) return player.Refuse("对手已经离开了。");
    if (player.Level() < Settings().nBiWuDaHui_UnLockLv || !price) return player.Refuse("现在不能挑战。");
    // Last of the checks, because the silver is gone once taken; only a fight that will take place
    // may cost any.
    if (price->m_nNeedSilver > 0 && !player.Take(kSilverItem, price->m_nNeedSilver))
        return player.Refuse("元宝不足。");
    player.SetVariable(Settings().nBiWuDaHui_TaskID, used + 1);

    const Rival rival = RivalOf(player, *rank);
    std::vector<Combatant> squad = SquadOf(player), others = FightersOf(player, rival.squad);
    const Battle battle = Decide(squad, others);
    Arena& arena = ArenaOf(player);
    // 0 stands for not having fought, so the season's first fight starts from the initial score.
    if (arena.points == 0) arena.points = Settings().nBiWuDaHui_InitScore;
    const int before = arena.points;
    // For 35 points at stake, a win brings 35 and a loss costs 35 / 4 = 8. The floor is 1, since 0
    // would take the player out of the ranking.
    arena.points = std::max(before + (battle.won ? enemy->nWinPoints : -enemy->nWinPoints / 4), 1);
    // Taken after the floor: from 5 points a loss of 8 leaves 1, and the change is -4.
    const int change = arena.points - before;
    const int roadPoints = battle.won ? price->m_nPoints * 3 : price->m_nPoints;
    // The log has no sign for points; bWin tells whether they were won or lost.
    const auto log = [&](int type, const std::string& name, bool won, std::int64_t power) {
        return BiWuDaHui_Log{.byType = static_cast<std::uint8_t>(type),
                             .charName = name,
                             .bWin = won,
                             .nPoints = static_cast<std::uint16_t>(std::abs(change)),
                             .nFight = power};
    };
    Remember(player, log(0, rival.name, battle.won, rival.power));
    // The server's people keep no log. A challenged player sees the fight from the other side:
    // type 1, the challenger's name and the opposite result.
    if (rank->player) {
        BiWuDaHui_Log theirs =
            log(1, NameInContests(player), !battle.won, PowerOf(player, SquadRecords(player)));
        theirs.nPoints = 0;  // only who challenges wins or loses any
        Remember(*rank->player, theirs);
    }

    ItemCounts reward;
    // Expects an item and its count; anything else gives no reward. It doesn't depend on who won.
    if (const std::vector<int> item = Numbers(price->m_strReward); item.size() == 2)
        reward[static_cast<std::uint16_t>(item[0])] = item[1];
    player.Send(Msg_S_C_Ack_BiWuDaHui_Pvp{rival.squad});
    // This result has other words for the same fields: points in the arena and on the road.
    ShowBattle(player, battle, {.nTotalMoney = roadPoints, .nTotalExp = change}, reward);
    GiveOrPost(player, reward, false);
    AddRoadPoints(player, roadPoints);
    // After the points have changed, so the next opponents fit the new score. It overwrites the
    // place that enemy points to, which mustn't be read from here on.
    ChooseEnemies(player);
    SendArena(player, Msg_S_C_Ack_BiWuDaHui_Refresh::emRE_Refresh);
    SendBest(player);
    SendLog(player);
    CountForQuests(player, "Arena", 1);
}

// Days and seasons.

void ClaimYesterday(Player& player, const Msg_C_S_Req_BiWuDaHui_Reward&) {
    using Answer = Msg_S_C_Ack_BiWuDaHui_YesterDayRank;
    constexpr int kType = 0;  // in the table; the answer names the lists the other way round
    const int claimed = Settings().nBiWuDaHui_ClaimRewardTaskIDTaskID;
    const int rank = ArenaOf(player).yesterday;
    if (rank < 1) return player.Send(Answer{Answer::emRE_Fail});
    // BeginDay() sets this variable to 0 when there is a rank to claim.
    if (player.Variable(claimed) > 0) return player.Send(Answer{Answer::emRE_NotCount});
    const CBiWuDaHuiPair* row = player.game.Table<CBiWuDaHuiTable>().GetBiWuDaHuiPair(kType, rank);
    // If the items can't be given, the claim stays open.
    if (!row || !player.Give(row->m_lstShowItem, false)) return player.Send(Answer{Answer::emRE_Other});
    player.SetVariable(claimed, 1);
    player.Send(Answer{Answer::emRE_Success, rank, 1 - kType});
}

/// Who hasn't claimed it until the next ranks are settled gets it by letter.
void PostYesterday(Player& player) {
    constexpr int kType = 0;
    const int rank = ArenaOf(player).yesterday;
    // Needs yesterday's rank and its claim mark, so BeginDay() calls this before it replaces
    // either.
    if (rank < 1 || player.Variable(Settings().nBiWuDaHui_ClaimRewardTaskIDTaskID) > 0) return;
    if (const auto* row = player.game.Table<CBiWuDaHuiTable>().GetBiWuDaHuiPair(kType, rank))
        PostPrize(player, "雷教头", "你站在第" + std::to_string(rank) + "位那天的彩头没来领，给你寄来了。",
                  row->m_lstShowItem);
}

/// A season ends with a letter and a prize for the place that was reached.
void PostSeasonPrize(Player& player) {
    constexpr int kType = 1;  // in the table
    // Ranks by the season stored in Arena, so it must run before BeginDay() moves the player to
    // the new one.
    const int rank = RankOf(player);
    const CBiWuDaHuiPair* row =
        rank > 0 ? player.game.Table<CBiWuDaHuiTable>().GetBiWuDaHuiPair(kType, rank) : nullptr;
    if (row)
        PostPrize(player, "雷教头",
                  "这一季打完了。你站在第" + std::to_string(rank) +
                      "位，彩头在信里。名次归零，拳头不归零，下一季再来。",
                  row->m_lstShowItem);
}

void BeginDay(Player& player) {
    Arena& arena = ArenaOf(player);
    const std::int64_t today = DayNow(player.game), season = SeasonNow(player.game);
    // True once after each turn of the day, although this runs every second; several days away
    // count as one turn.
    if (std::exchange(arena.day, today) != today) {
        PostYesterday(player);
        // Only who fought since the last turn gets a rank, so the count must be read before it is
        // cleared below. On a season's last evening the old season still holds here, and the rank
        // is the one in it.
        arena.yesterday = player.Variable(Settings().nBiWuDaHui_TaskID) > 0 ? RankOf(player) : 0;
        if (arena.yesterday == 1) ++player.Kept<std::int32_t>("days as the first");
        player.SetVariable(Settings().nBiWuDaHui_TaskID, 0);
        player.SetVariable(Settings().nBiWuDaHui_EnemyTaskID, 0);
        // 1 marks it as claimed when there is nothing to claim.
        player.SetVariable(Settings().nBiWuDaHui_ClaimRewardTaskIDTaskID, arena.yesterday > 0 ? 0 : 1);
    }
    if (arena.season != season) {
        PostSeasonPrize(player);
        // Each exchange hands the old value to PastSeason and sets the new one. PointsIn() can
        // then still answer for the season just ended.
        PastSeasonOf(player) = {std::exchange(arena.season, season), std::exchange(arena.points, 0)};
        // With points back at 0, opponents are chosen around the starting score.
        ChooseEnemies(player);
        SendArena(player, Msg_S_C_Ack_BiWuDaHui_Refresh::emRE_Refresh);
    }
    // Runs each second too, so a pass that was paid for takes effect without a request.
    BeginRoad(player);
}

const Rules kArena("Arena", [](Game& game) {
    game.OnEnter([](Player& player) {
        // Before sending, so the player sees ranks and opponents of the current day and season.
        BeginDay(player);
        SendArena(player, Msg_S_C_Ack_BiWuDaHui_Refresh::emRE_Refresh);
    });
    game.OnSecond(BeginDay);
    game.OnRequest(Refresh);
    game.OnRequest(Fight);
    game.OnRequest(ClaimYesterday);
    game.OnRequest(DrawRoad);
    // The plus turns the lambda into a plain function pointer like the named handlers above.
    game.OnRequest(+[](Player& player, const Msg_C_S_Req_BiWuDaHui_Top&) { SendBest(player); });
    game.OnRequest(+[](Player& player, const Msg_C_S_Req_BiWuDaHui_Log&) { SendLog(player); });
});

}  // namespace
