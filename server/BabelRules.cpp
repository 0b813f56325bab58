/*
 * Requests from the client and a tick each second drive one run, whose state is kept in the
 * player's tower log. Entering or climbing sets the run to Fighting, an escape or a lost battle
 * sets it to Result, and quitting wipes it. What is found is already in the bag, so the list kept
 * here serves only to show it and to take it back after a loss that was not bought off. Progress
 * is measured by comparing the points left on the map with those counted on arrival. The log goes
 * back to the client with nearly each answer, so it has to be changed before it is sent.
 */
#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/tables/TowerTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "server/Babel.h"
#include "server/Game.h"
#include "server/Maps.h"
#include "server/Shops.h"

// Runs up the babel tower: in at a floor that is open, on when enough of it is explored, out with what was
// found.

namespace {

using Run = SBabelTowerProg;

/// Found in this run; the pieces themselves lie in the bag.
auto& Found(Player& player) {
    return player.Kept<KeptList<BabelPackItem>>("tower bag");
}
/// The map from which the player went in.
std::int32_t& Door(Player& player) {
    // Written by Enter and read by Quit. A value not above kHome sends the player home.
    return player.Kept<std::int32_t>("tower door");
}
SBabelTowerLog& Log(Player& player) {
    return player.record.otherdataclient_9.m_sBabelTowerLog;
}
Run& RunOf(Player& player) {
    return Log(player).m_stBabelTowerProg;
}
const Cfg_Data& Settings() {
    return *Cfg_Data::Instance();
}
bool IsInTower(Player& player) {
    const CWorldMapCfgPair* map = player.game.Table<CWorldMapCfgTable>().Find(CurrentMap(player));
    return map && map->IsTongTianTaMap();
}
// Null when the table has no such floor. EnterFloor uses the result unchecked, so its callers look
// the number up first.
const CBabelTowerFloorPair* Floor(Player& player) {
    return player.game.Table<CBabelTowerFloorTable>().Find(RunOf(player).m_ustCurFloorNum);
}

// Counts the points of the current map by type. Points without a positive id are left out, and
// CountKills relies on emptied points dropping out in this way.
std::array<std::uint8_t, 16> CountPoints(Player& player) {
    std::array<std::uint8_t, 16> counts{};
    for (const TOVU_SceneItemPoint& point : MapOf(player, CurrentMap(player)).points)
        if (const auto kind = static_cast<std::size_t>(point.m_type); point.m_iID > 0 && kind < counts.size())
            ++counts[kind];
    return counts;
}
// Weighs each kind of point by its worth and compares the share done with the floor's pass mark,
// given in ten-thousandths. With four points worth 10 and two worth 30 the total is 100; a mark of
// 6000 is met at 60, since 60 * 10000 >= 100 * 6000. Multiplying both sides avoids a division, so
// a floor with a total of 0 counts as explored. Without a floor row the result is false.
bool IsExplored(Player& player) {
    const CBabelTowerFloorPair* floor = Floor(player);
    std::int64_t total = 0, done = 0;
    for (std::size_t kind = 0; floor && kind < 16; ++kind) {
        const int worth = floor->GetElementProbeValue(static_cast<int>(kind));
        total += worth * RunOf(player).m_ucTotalElement[kind];
        done += worth * RunOf(player).m_ucKillElement[kind];
    }
    return floor && done * 10'000 >= total * floor->m_nProbeValue_Passed;
}
/// Ways out that were bought when the bag had no room for them.
std::int32_t& InHand(Player& player) {
    return player.Kept<std::int32_t>("tower ways out");
}
// Ways out in hand and in the bag together, cut off at 255 because the run holds the number in one
// byte.
int ExitItems(Player& player) {
    return static_cast<int>(std::min<std::int64_t>(
        InHand(player) + player.Count(Settings().m_ustBabelTower_Escape_Need_ItemId), 255));
}
// Uses up those in hand first and takes the rest from the bag: with 3 needed and 1 in hand, 2 come
// from the bag. The hand is reduced only after the bag has paid, so a refusal leaves it as it was.
bool UseExitItems(Player& player) {
    const int need = Settings().m_ustBabelTower_Escape_Need_ItemNum,
              fromHand = std::min(need, InHand(player));
    if (!player.Take(Settings().m_ustBabelTower_Escape_Need_ItemId, need - fromHand)) return false;
    InHand(player) -= fromHand;
    return true;
}

// Starts a floor afresh, for a new run as well as for the next floor. The number must be in the
// floor table.
void EnterFloor(Player& player, int number) {
    Run& run = RunOf(player);
    // Members not named here fall back to their defaults, so kills and a choice to retain don't
    // carry over from the floor before. The floor number must be set before Floor is asked for the
    // map below.
    run = {.m_ustCurFloorNum = static_cast<std::uint16_t>(number),
           .m_ucState = Run::eTowerState_Fighting,
           .m_ucExitItemCnt = static_cast<std::uint8_t>(ExitItems(player))};
    EnterMap(player, Floor(player)->m_nMapId, true);
    // Only now is the new floor the current map; counted any earlier, these would be the points of
    // the map just left.
    run.m_ucTotalElement = CountPoints(player);
    player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{Log(player)});
}

// All other checks come before the price, so a refused player has paid nothing. The daily count,
// the list and the door change only once the price is met.
void Enter(Player& player, const Msg_C_S_Req_Tovu_Entry_BabelTower& request) {
    using Answer = Msg_S_C_Ack_Tovu_Entry_BabelTower;
    const auto answer = [&](Answer::emResult result) {
        player.Send(Answer{result, request.ustIndex, Log(player)});
    };
    const auto* start = player.game.Table<CBabelTowerCheckPointTable>().Find(request.ustIndex);
    // The price depends on which entry of the day this is: after two entries today, the price for
    // 3 is looked up.
    const int entry = Log(player).m_ustEntryCountDaily + 1;
    if (!start || !player.game.Table<CBabelTowerFloorTable>().Find(start->m_nEnterFloorID))
        return answer(Answer::emRE_CfgNotFound);
    if (IsInTower(player)) return answer(Answer::emRE_StateIncorrect);
    // The floor that unlocks a start is compared with the highest one explored so far, which
    // CountKills raises.
    if (start->m_nUnlockFloorID > Log(player).m_ustTopFloorNum) return answer(Answer::emRE_IsLocked);
    if (player.Level() < Settings().m_ustBabelTower_MinLevel) return answer(Answer::emRE_LimitLevel);
    // A price of zero or less skips the payment, so such an entry is free.
    if (const auto price = Settings().m_BabelTowerEntryPrice.Get(entry);
        price > 0 && !player.Take(kEnergyItem, static_cast<std::int64_t>(price)))
        return answer(Answer::emRE_JingLiNotEnough);
    Log(player).m_ustEntryCountDaily = static_cast<std::uint16_t>(entry);
    Found(player).clear();
    player.Send(Msg_S_C_Ack_Tovu_BabelPackData{});
    answer(Answer::emRE_Success);
    // Has to be noted before EnterFloor changes the current map, or Quit would lead back into the
    // tower.
    Door(player) = CurrentMap(player);
    EnterFloor(player, start->m_nEnterFloorID);
}

// Needs a run still going on and a floor explored far enough. The list of finds and the door stay
// as they are, so a later loss puts at risk what all floors of the run have brought.
void GoUp(Player& player, const Msg_C_S_Req_Tovu_NextFloor_BabelTower&) {
    using Answer = Msg_S_C_Ack_Tovu_NextFloor_BabelTower;
    const int next = RunOf(player).m_ustCurFloorNum + 1;
    const auto answer = [&](Answer::emResult result) { player.Send(Answer{result, Log(player)}); };
    if (RunOf(player).m_ucState != Run::eTowerState_Fighting || !IsInTower(player))
        return answer(Answer::emRE_StateIncorrect);
    if (!IsExplored(player)) return answer(Answer::emRE_ProbeNoPassed);
    if (next > Settings().m_ustBabelTower_MaxFloor || !player.game.Table<CBabelTowerFloorTable>().Find(next))
        return answer(Answer::emRE_AlreadyTopFloor);
    // This answer still carries the old floor; EnterFloor sends the log again with the new one.
    answer(Answer::emRE_Success);
    EnterFloor(player, next);
}

// Ends the run as won, so that Quit leaves the finds in the bag. An explored floor costs nothing;
// ways out are used up only when it isn't explored. The player stays on the map until Quit moves
// him.
void Escape(Player& player, const Msg_C_S_Req_Tovu_Escape_BabelTower&) {
    using Answer = Msg_S_C_Ack_Tovu_Escape_BabelTower;
    Run& run = RunOf(player);
    if (run.m_ucState != Run::eTowerState_Fighting)
        return player.Send(Answer{Answer::emRE_StateIncorrect, Log(player)});
    if (!IsExplored(player) && !UseExitItems(player))
        return player.Send(Answer{Answer::emRE_ItemNotEnough, Log(player)});
    run.m_ucState = Run::eTowerState_Result;
    run.m_bIsWin = true;
    player.Send(Answer{Answer::emRE_Success, Log(player)});
}

void BuyExitItem(Player& player, const Msg_C_S_Req_Tovu_Buy_ExitItem_BabelTower&) {
    using Answer = Msg_S_C_Ack_Tovu_Buy_ExitItem_BabelTower;
    const std::int64_t price = Settings().m_uiBabelTower_Escape_Item_SilverPrice;
    if (RunOf(player).m_ucState != Run::eTowerState_Fighting)
        return player.Send(Answer{Answer::emRE_StateIncorrect, Log(player)});
    if (player.Count(kSilverItem) < price)
        return player.Send(Answer{Answer::emRE_SilverNotEnough, Log(player)});
    // When the bag can't take the piece it is counted in hand instead, so the silver paid next
    // always buys something.
    if (!player.Give(Settings().m_ustBabelTower_Escape_Need_ItemId)) ++InHand(player);
    player.Take(kSilverItem, price);
    RunOf(player).m_ucExitItemCnt = static_cast<std::uint8_t>(ExitItems(player));
    player.Send(Answer{Answer::emRE_Success, Log(player)});
}

// After a lost battle, lets the player keep the finds, either through the variable or for silver.
// It only marks the run; Quit acts on the mark.
void Retain(Player& player, const Msg_C_S_Req_Tovu_Retain_Reward_BabelTower& request) {
    using Request = Msg_C_S_Req_Tovu_Retain_Reward_BabelTower;
    using Answer = Msg_S_C_Ack_Tovu_Retain_Reward_BabelTower;
    Run& run = RunOf(player);
    const auto answer = [&](Answer::emResult result) {
        player.Send(Answer{result, request.ucRetainType, Log(player)});
    };
    const int times = Settings().m_stRetainReward_Ads_FirstSkipAds_CharVarID;
    // Asked before the state and the payment, so repeating the request doesn't cost silver twice.
    if (run.m_ucRetainReward == Run::eAskRewardType_Retain) return answer(Answer::emRE_Success_Repeat);
    if (run.m_ucState != Run::eTowerState_Result || run.m_bIsWin) return answer(Answer::emRE_NotWaitSelect);
    if (request.ucRetainType == Request::eRetainType_CharVar && player.Variable(times) > 0)
        return answer(Answer::emRE_FirstSkipAdsError);
    if (request.ucRetainType != Request::eRetainType_CharVar &&
        !player.Take(kSilverItem, Settings().m_uiBabelTower_RetainRewardPrice))
        return answer(Answer::emRE_SilverNotEnough);
    // Set on both ways, so after any retain made here the one through the variable is closed.
    player.SetVariable(times, 1);
    run.m_ucRetainReward = Run::eAskRewardType_Retain;
    answer(Answer::emRE_Success);
}

// Reaches the same mark as Retain by way of an advert. UseAdvert comes last in the checks, so it
// isn't called for a wrong state or another kind of advert. The log is sent separately because
// this answer has no room for it.
void RetainForAdvert(Player& player, const Msg_C_S_Req_Tovu_GameAdsReward_BabelTower& request) {
    using Answer = Msg_S_C_Ack_Tovu_GameAdsReward_BabelTower;
    Run& run = RunOf(player);
    const auto answer = [&player, &request](Answer::emResult result) {
        player.Send(Answer{result, request.nAdsRewardType, request.nRandKey});
    };
    if (run.m_ucState != Run::eTowerState_Result || run.m_bIsWin) return answer(Answer::emRE_StateIncorrect);
    if (request.nAdsRewardType != static_cast<int>(eFuncAdsType::FAT_AdsBabel_Retain) ||
        !UseAdvert(player, request.nAdsRewardType, request.nRandKey))
        return answer(Answer::emRE_Fail);
    run.m_ucRetainReward = Run::eAskRewardType_Retain;
    player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{Log(player)});
    answer(Answer::emRE_Success);
}

// Settles a run that is over. A loss without the retain mark costs the finds; otherwise they stay
// in the bag.
void Quit(Player& player, const Msg_C_S_Req_Tovu_Quit_BabelTower&) {
    using Answer = Msg_S_C_Ack_Tovu_Quit_BabelTower;
    Run& run = RunOf(player);
    if (run.m_ucState == Run::eTowerState_Fighting)
        return player.Send(Answer{Answer::emRE_StateIncorrect, Log(player)});
    // Some finds may have been used or sold meanwhile, so no more is taken than is still there: of
    // 5 found with 2 left, 2 go.
    if (!run.m_bIsWin && run.m_ucRetainReward != Run::eAskRewardType_Retain)
        for (const BabelPackItem& item : Found(player))
            player.Take(item.ustItemID,
                        std::min<std::int64_t>(item.ustItemCount, player.Count(item.ustItemID)));
    Found(player).clear();
    run = {};
    player.Send(Msg_S_C_Ack_Tovu_BabelPackData{});
    player.Send(Answer{Answer::emRE_Success, Log(player)});
    // A player already on another map is left where he is; only the run is cleared.
    if (!IsInTower(player)) return;
    if (Door(player) > kHome)
        EnterMap(player, Door(player));
    else
        EnterHome(player);
}

/// Others empty the floor's points; here it is seen how far it is explored.
void CountKills(Player& player) {
    Run& run = RunOf(player);
    if (run.m_ucState != Run::eTowerState_Fighting || !IsInTower(player)) return;
    const std::array<std::uint8_t, 16> left = CountPoints(player), before = run.m_ucKillElement;
    // With 6 points of a kind on arrival and 4 left, 2 are done.
    for (std::size_t kind = 0; kind < left.size(); ++kind)
        run.m_ucKillElement[kind] = static_cast<std::uint8_t>(run.m_ucTotalElement[kind] - left[kind]);
    // Runs each second, so the client hears of it only when a count has changed.
    if (run.m_ucKillElement == before) return;
    // An explored floor counts as reached even if the player never goes up. The maximum keeps a
    // run begun lower down from reducing an earlier record.
    if (IsExplored(player))
        Log(player).m_ustTopFloorNum = std::max(Log(player).m_ustTopFloorNum, run.m_ustCurFloorNum);
    player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{Log(player)});
}
// Days are cut at the configured offset instead of at their own start: with an offset equal to
// five hours, a moment four hours into a day still belongs to the day before.
void BeginDay(Player& player) {
    using Time = ConvertDataTimeHelper;
    const std::int64_t day =
        Time::DayOf(player.game.Now() - Settings().m_hrBabelTowerResetCoolDownDaily) * Time::kDay;
    // Stores the new day and compares it with the old in one step, so only the first call of a day
    // resets the count.
    if (std::exchange(Log(player).m_nLastResetTime, day) == day) return;
    Log(player).m_ustEntryCountDaily = 0;
    player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{Log(player)});
}

const Rules kBabel("Babel", [](Game& game) {
    game.OnEnter([](Player& player) {
        Msg_S_C_Ack_Tovu_BabelPackData found;
        found.stPackItems.assign(Found(player).begin(), Found(player).end());
        found.usItemCnt = static_cast<std::uint16_t>(found.stPackItems.size());
        player.Send(found);
        BeginDay(player);
    });
    game.OnSecond([](Player& player) {
        // Repeated here for players who stay in the game across the change of day.
        BeginDay(player);
        CountKills(player);
    });
    game.OnRequest(Enter);
    game.OnRequest(GoUp);
    game.OnRequest(Escape);
    game.OnRequest(BuyExitItem);
    game.OnRequest(Retain);
    game.OnRequest(RetainForAdvert);
    game.OnRequest(Quit);
});

}  // namespace

// A run in Result counts too, so a player who lost and left before choosing can still retain or
// quit.
bool WakesUpInTower(Player& player) {
    // Without its floor a run can't be ended any more.
    if (!IsInTower(player)) RunOf(player) = {};
    return RunOf(player).m_ucState != Run::eTowerState_Init;
}

Prize MapPrize(Player& player) {
    constexpr int kChance = 40;  // per cent
    const CWorldMapCfgPair* map = player.game.Table<CWorldMapCfgTable>().Find(CurrentMap(player));
    const CBabelTowerFloorPair* floor = IsInTower(player) ? Floor(player) : nullptr;
    // In the tower the floor names the row of drops; elsewhere a number of the map serves as the
    // key, and 0 stands in when the map has no row.
    const int kind = floor ? floor->m_nSceneMapPointId : map ? map->m_nRandMonsterMaxLevel : 0;
    const auto* drops = player.game.Table<CSceneMapPointTable>().Find(kind);
    // The upper bound is excluded, so 40 of the 100 values from 0 to 99 bring something.
    if (!drops || drops->m_lstDropInfo.empty() || player.game.random.Int(0, 100) >= kChance) return {};
    const int index = player.game.random.Int(0, static_cast<int>(drops->m_lstDropInfo.size()));
    return {{{static_cast<std::uint16_t>(drops->m_lstDropInfo[static_cast<std::size_t>(index)]), 1}}};
}

// Only records and reports; it puts nothing into the bag. Outside the tower it does nothing, so
// callers needn't check.
void FoundOnFloor(Player& player, const ItemCounts& items) {
    if (!IsInTower(player) || items.empty()) return;
    Msg_S_C_Ack_Tovu_AddItem_BabelPackData message;
    for (const auto& [id, count] : items)
        message.stBabel.push_back({id, player.game.NewId(), static_cast<std::uint16_t>(count)});
    message.ucItemCnt = static_cast<std::uint8_t>(message.stBabel.size());
    // Entries are appended and not merged, so one item may appear several times. Quit handles them
    // one by one, each against what is left in the bag.
    Found(player).insert(Found(player).end(), message.stBabel.begin(), message.stBabel.end());
    player.Send(message);
}

// A loss ends the run and leaves the player to retain or quit. A victory adds the prize to the
// run's list and leaves the state alone.
void TowerBattleOver(Player& player, bool won, const Prize& prize) {
    if (!IsInTower(player)) return;
    if (!won) {
        RunOf(player).m_ucState = Run::eTowerState_Result;
        RunOf(player).m_bIsWin = false;
        return player.Send(Msg_S_C_Ack_Tovu_BabelTower_Log{Log(player)});
    }
    FoundOnFloor(player, prize.items);
}
