/*
 * Lets players fight their way up the tower and against those on the map, and gives the tower's
 * rewards again for silver. Fight sends a request with a layer to FightLayer and any other to
 * FightPoint. Meet and FightPoint both ask TeamAt, so the team announced is the one fought unless
 * the map changes in between. Layers done and the day's sweeps are player variables; ForgetSweeps
 * sets the latter back when the day changes.
 */
#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/tables/CPaTaTable.h"
#include "Brisol/tables/CRefreshConsumeTable.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/WorldMapTables.h"
#include "server/Babel.h"
#include "server/Battles.h"
#include "server/Game.h"
#include "server/Maps.h"
#include "server/Sight.h"

namespace {

// Meet copies a team through begin(), which makes no room, so the answer's nMonster must hold at
// least this many.
constexpr int kMostMonsters = 5;
using Request = Msg_C_S_Req_CheckpointChallenge;

int LayersDone(const Player& player) {
    const SystemCommon& rules = *SystemCommon::Instance();
    return player.Variable(rules.m_nMatch_Cur100) * 100 + player.Variable(rules.m_nMatch_Cur0);
}

/// The monsters of the map point row that the layer names.
void FightLayer(Player& player, const Request& request, SFightMonsterID place) {
    // Just the next layer can be fought: with 12 done, a request for 13 passes, while 12 or 14 is
    // refused.
    const int layer = LayersDone(player) + 1;
    const CPaTaPair* row = player.game.Table<CPaTaTable>().Find(layer);
    if (!row || request.nPaTa != layer) return RefuseBattle(player, place, "这一层已经打过了。");
    const auto* monsters = player.game.Table<CSceneMapPointTable>().Find(row->m_nMatchMonsterID);
    if (!monsters) return RefuseBattle(player, place, "这一层没有人。");
    Prize prize{row->m_lstMatch_NormalReward};
    // Comes on top of the normal reward, so for an item in both, 3 and 2 give 5.
    if (row->m_pMatch_FirstReward.nItemID > 0)
        prize.items[static_cast<std::uint16_t>(row->m_pMatch_FirstReward.nItemID)] +=
            row->m_pMatch_FirstReward.nItemCnt;
    if (!FightMonsters(player, place, monsters->m_lstPaTaMonsters, prize)) return;
    const SystemCommon& rules = *SystemCommon::Instance();
    // The reverse of LayersDone: 199 is kept as 1 and 99, 200 as 2 and 0. A lost fight has
    // returned above, so the same layer stays the next one.
    player.SetVariable(rules.m_nMatch_Cur100, layer / 100);
    player.SetVariable(rules.m_nMatch_Cur0, layer % 100);
}

/// Those who stand around a point of the player's map.
std::vector<int> TeamAt(Player& player, int number) {
    // A beast goes before a point with the same number and fights alone.
    if (const int beast = BeastAt(player, number)) return {beast};
    const TOVU_SceneItemPoint* point = FindPoint(player, number);
    if (!point || (point->m_type != eMapPoint_MatchType::eMatchType_Monster &&
                   point->m_type != eMapPoint_MatchType::eMatchType_BOSS))
        return {};
    // A count of 0 still gives one monster and 9 gives five, all with the same ID.
    return std::vector<int>(static_cast<std::size_t>(std::clamp(point->m_nCnt, 1, kMostMonsters)),
                            point->m_iID);
}

void FightPoint(Player& player, const Request& request, SFightMonsterID place) {
    const std::vector<int> team =
        request.nMapID == CurrentMap(player) ? TeamAt(player, request.nElementID) : std::vector<int>();
    if (team.empty()) return RefuseBattle(player, place, "这里已经没有人了。");
    const Prize prize = MapPrize(player);
    const bool won = FightMonsters(player, place, team, prize);
    // Looked up after the fight, and null where a beast without a point was fought. BeastIsBeaten
    // gets the numbers of ordinary points as well.
    TOVU_SceneItemPoint* point = FindPoint(player, request.nElementID);
    if (won && point) RemovePoint(player, *point);
    if (won) BeastIsBeaten(player, request.nElementID);
    TowerBattleOver(player, won, prize);
}

void Fight(Player& player, const Request& request) {
    const SFightMonsterID place{
        .nElementID = request.nElementID, .nMapID = request.nMapID, .nHardLv = request.nPaTa};
    if (request.nPaTa > 0)
        FightLayer(player, request, place);
    else
        FightPoint(player, request, place);
}

/// Who is in the way, before it comes to blows.
void Meet(Player& player, const Msg_C_S_Req_Tovu_FightFront& request) {
    if (request.bEscape || request.nMapID != CurrentMap(player)) return;
    const std::vector<int> team = TeamAt(player, request.nElementID);
    if (team.empty()) return;
    const auto* map = player.game.Table<CWorldMapCfgTable>().Find(request.nMapID);
    Msg_S_C_Ack_Tovu_FightFront answer{.nMainMonsterID = team[0],
                                       .nMonsterHardLv = map ? map->m_nRandMonsterMaxLevel : 0,
                                       .nElementID = request.nElementID};
    std::copy(team.begin(), team.end(), answer.nMonster.begin());
    player.Send(answer);
}

/// The rewards of all layers done, once more.
void Sweep(Player& player, const Msg_C_S_REQ_PaTaSaoDang& request) {
    const Cfg_Data& rules = *Cfg_Data::Instance();
    // The sweeps made so far pick the row of the price: 0 for the first, 1 for the next. Without a
    // row there is no further sweep.
    const int layers = LayersDone(player), swept = player.Variable(rules.m_nPaTaSaoDang_TaskID);
    const auto* price = player.game.Table<CRefreshConsumeTable>().GetRefreshConsumePairByID(swept);
    const CPaTaPair* row = player.game.Table<CPaTaTable>().Find(layers);
    if (request.shType != Msg_C_S_REQ_PaTa::ePaTa_Match || !price || !row ||
        layers < rules.m_nPaTaSaoDang_Min || player.Count(kSilverItem) < price->m_nSDSliver)
        return player.Refuse("现在还不能扫荡。");
    // Silver was counted above and is taken once the reward is in the bag, so a full bag costs
    // nothing.
    if (!player.Give(row->m_lstMatch_AllReward)) return player.Tell("背包满了。");
    if (price->m_nSDSliver > 0) player.Take(kSilverItem, price->m_nSDSliver);
    player.SetVariable(rules.m_nPaTaSaoDang_TaskID, swept + 1);
}
void ForgetSweeps(Player& player) {
    auto& day = player.Kept<std::int64_t>("tower day");
    // exchange stores today and hands back the day kept before: 100 and 101 differ, so the sweeps
    // are reset; a second later both are 101 and nothing happens.
    if (std::exchange(day, player.game.Today()) == player.game.Today()) return;
    if (player.Variable(Cfg_Data::Instance()->m_nPaTaSaoDang_TaskID) != 0)
        player.SetVariable(Cfg_Data::Instance()->m_nPaTaSaoDang_TaskID, 0);
}

const Rules kTower("Tower", [](Game& game) {
    game.OnRequest(Fight);
    game.OnRequest(Meet);
    game.OnRequest(Sweep);
    game.OnSecond(ForgetSweeps);
});

}  // namespace
