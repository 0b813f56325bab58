/*
 * Lets players gather at points of a map, gives energy back with time and keeps the levels of
 * their crafts. A request leads from the number of a point to its row in the table, then through
 * the checks of level and energy to a draw of items; the point is emptied once the bag has taken
 * them. What is emptied is shared state: FindThere asks for it and Empty writes it. Crafts live in
 * the player's record, where FindCraft makes a missing entry, so learning, telling and gaining all
 * pass through it.
 */
#include <algorithm>

#include "Brisol/messages/QuestMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Babel.h"
#include "server/Crafts.h"
#include "server/Game.h"
#include "server/Maps.h"
#include "server/Quests.h"

namespace {

// Numbers up to this one go to FindPoint, greater ones to the table of points. FindThere and Empty
// have to split them alike.
constexpr int kLastMadePoint = 50;
constexpr std::int64_t kEnergyEvery = 360, kGrowsAgain = 600;  // seconds
using Answer = Msg_S_C_Ack_Tovu_Collect;

/// When points of hand-made maps were emptied, by their number in the table.
using Emptied = KeptMap<std::int32_t, std::int64_t>;

/// The row of what can be gathered there; none when there is nothing now.
const CCollectRes_wqPair* FindThere(Player& player, int element) {
    int id = 0;
    if (element <= kLastMadePoint) {
        const TOVU_SceneItemPoint* point = FindPoint(player, element);
        id = point ? point->m_iID : 0;
    } else if (const CMapPointPair* point = player.game.Table<CMapPointTable>().Find(element)) {
        // A number from another map leaves id at 0, and so does a point that hasn't grown again.
        if (point->m_nSceneID == CurrentMap(player) && !IsEmptied(player, element)) id = point->m_nNpcID;
    }
    return player.game.Table<CCollectRes_wqTable>().Find(id);
}
// A point of the table can't be removed, so the time is noted, over the one from last time.
void Empty(Player& player, int element) {
    if (element > kLastMadePoint)
        player.Kept<Emptied>("emptied")[element] = player.game.Now();
    else if (TOVU_SceneItemPoint* point = FindPoint(player, element))
        RemovePoint(player, *point);
}

bool IsBox(const CCollectRes_wqPair& row) {
    return CCollectRes_wqTable::GetMatType(row.m_strMatType) == eCollectRes_wq_MatType::eMatType_PingGuan;
}

/// Who looks for something finds as much of it as there can be. Otherwise the first piece is always what the
/// place is known for; a box may hold anything.
ItemCounts Draw(Player& player, const CCollectRes_wqPair& row) {
    ItemCounts found;
    if (const int wanted = MissingForQuests(player, row.m_lstShowItemIDs)) {
        found[static_cast<std::uint16_t>(wanted)] = row.m_nMaxNum;
        return found;
    }
    Game& game = player.game;
    // Int leaves out its upper end, hence the + 1: from 1 to 3 pieces need Int(1, 4).
    const int count = game.random.Int(row.m_nMinNum, row.m_nMaxNum + 1);
    for (int i = 0; i < count && !row.m_lstShowItemIDs.empty(); ++i) {
        const int kind =
            i == 0 && !IsBox(row) ? 0 : game.random.Int(0, static_cast<int>(row.m_lstShowItemIDs.size()));
        ++found[row.m_lstShowItemIDs[static_cast<std::size_t>(kind)]];
    }
    return found;
}

void Collect(Player& player, const Msg_C_S_Req_Tovu_Collect& request) {
    Answer answer{.ustResult = Answer::e_Ct_Faid_NoIndex};
    // No row means that there is nothing to gather; the refusals below have a row and answer with
    // e_Ct_Faid instead.
    const CCollectRes_wqPair* row = FindThere(player, request.nElementID);
    if (!row) return player.Send(answer);
    answer.nCollectCsvID = row->m_nID;
    answer.ustResult = Answer::e_Ct_Faid;
    const eCollectRes_wq_MatType type = CCollectRes_wqTable::GetMatType(row->m_strMatType);
    const bool ore = type == eCollectRes_wq_MatType::eMatType_KuangShi;
    const bool jar = IsBox(*row);
    const Craft craft = ore ? Craft::Mining : Craft::Herbs;
    const auto refuse = [&player, &answer](std::string_view why) {
        player.Tell(why);
        player.Send(answer);
    };
    // A box asks for no level, and gives no experience below.
    if (!jar && CraftLevel(player, craft) < row->m_nLevel) return refuse("手艺还不够。");
    if (player.Count(kEnergyItem) < row->m_nNeedJinglI) return refuse("精力不够，歇一会儿再来。");
    const ItemCounts found = Draw(player, *row);
    // Before the energy is taken and the point emptied, so that a full bag costs the player
    // nothing.
    if (!player.Give(found, false)) return refuse("背包满了，先腾出地方来。");
    FoundOnFloor(player, found);
    if (row->m_nNeedJinglI > 0) player.Take(kEnergyItem, row->m_nNeedJinglI);
    answer.ustResult = Answer::e_Ct_Succeed;
    std::size_t next = 0;
    // Kinds for which the answer has no place are in the bag all the same.
    for (const auto& [itemId, count] : found)
        if (next < answer.sGetItem.size())
            answer.sGetItem[next++] = {itemId, static_cast<std::uint16_t>(count)};
    Empty(player, request.nElementID);
    player.Send(answer);
    if (!jar) GainCraft(player, craft, row->m_nAddExp);
    CountForQuests(player, "Collect", row->m_nID);
}

void Rest(Player& player) {
    S_StaminaInfo& energy = player.record.baseinfo.TemporaryInfo.sEnergy;
    const auto now = static_cast<std::uint32_t>(player.game.Now());
    // At full energy the clock moves along, so that the time spent there doesn't count once some
    // is used.
    if (energy.dwLastAddTime == 0 || energy.stValue >= energy.stValueMax) {
        energy.dwLastAddTime = now;
        return;
    }
    // Whole steps alone count: 800 seconds give 2, and the next step is counted from now, not from
    // second 720.
    const std::int64_t rested = (now - energy.dwLastAddTime) / kEnergyEvery;
    if (rested < 1) return;
    energy.dwLastAddTime = now;
    // No more than there is room for, however long the player was away.
    player.Give(kEnergyItem, std::min<std::int64_t>(rested, energy.stValueMax - energy.stValue));
}

// The entry of the craft, or the first free one, which becomes the craft at level 1. Entries fill
// from the front, so a free one proves that the craft isn't further on. Null when others hold all
// places.
SLiveSkillData* FindCraft(Player& player, Craft craft) {
    auto& skills = player.record.otherdataclient_9.sLiveSkillData;
    const auto found = std::find_if(skills.begin(), skills.end(), [craft](const SLiveSkillData& skill) {
        return skill.stSkillID == static_cast<int>(craft) || skill.stSkillID < 1;
    });
    if (found == skills.end()) return nullptr;
    if (found->stSkillID < 1) *found = {static_cast<std::int16_t>(craft), 0, 1};
    return &*found;
}

constexpr Craft kCrafts[] = {Craft::Mining, Craft::Herbs, Craft::Alchemy, Craft::Smithing};

/// Everybody knows the first level of each.
void LearnCrafts(Player& player) {
    for (const Craft craft : kCrafts) FindCraft(player, craft);
}
void TellCrafts(Player& player) {
    for (const Craft craft : kCrafts)
        if (const SLiveSkillData* skill = FindCraft(player, craft))
            player.Send(Msg_S_C_Ack_LiveSkillData_Single{*skill});
}

const Rules kCollect("Collect", [](Game& game) {
    game.OnNewPlayer(LearnCrafts);
    game.OnEnter(TellCrafts);
    game.OnRequest(Collect);
    game.OnSecond(Rest);
});

}  // namespace

// Makes no entry, unlike FindCraft; a missing one counts as the level with which it would begin.
int CraftLevel(const Player& player, Craft craft) {
    for (const SLiveSkillData& skill : player.record.otherdataclient_9.sLiveSkillData)
        if (skill.stSkillID == static_cast<int>(craft)) return skill.nSkillLv;
    return 1;
}

bool IsEmptied(Player& player, int point) {
    const Emptied& emptied = player.Kept<Emptied>("emptied");
    const auto when = emptied.find(point);
    // Old times stay in the map and merely stop counting: emptied at 1000, a point is back at
    // 1600.
    return when != emptied.end() && player.game.Now() < when->second + kGrowsAgain;
}

void GainCraft(Player& player, Craft craft, int experience) {
    SLiveSkillData* skill = FindCraft(player, craft);
    if (!skill) return;
    skill->n64CurSkillExp += experience;
    // In the order of the Craft numbers, which are used less one as the index below.
    static constexpr std::int64_t CLiveSkillExp_wqPair::*kNeeds[] = {
        &CLiveSkillExp_wqPair::m_lKuangExp, &CLiveSkillExp_wqPair::m_lCaiJiExp,
        &CLiveSkillExp_wqPair::m_lLianDanExp, &CLiveSkillExp_wqPair::m_lZhuZaoExp};
    const auto need = kNeeds[static_cast<std::size_t>(craft) - 1];
    const CLiveSkillExp_wqTable& levels = player.game.Table<CLiveSkillExp_wqTable>();
    // May climb several levels at once and keeps the rest: with needs of 100 and 150, 270 at level
    // 1 end as 20 at level 3. At the last level nothing is subtracted, as there is no next row.
    for (const CLiveSkillExp_wqPair* row; (row = levels.Find(skill->nSkillLv)) &&
                                          levels.Find(skill->nSkillLv + 1) &&
                                          skill->n64CurSkillExp >= row->*need;) {
        skill->n64CurSkillExp -= row->*need;
        ++skill->nSkillLv;
    }
    player.Send(Msg_S_C_Ack_LiveSkillData_Single{*skill});
}
