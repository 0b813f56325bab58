/*
 * Reads the id lists of a map row and draws random teams and ids from such lists. LoadPair fills
 * the lists through kIdLists and then picks the monsters of a tower floor from them, so the
 * questions to a row make sense only after it. A team is a map from id to count, in which
 * InsertConfigTeam adds up repeated draws.
 */
#include "Brisol/tables/CSceneMapPointTable.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"
#include "Utilites/CRandom.h"
#include "platform/Random.h"

namespace {
using Row = CSceneMapPointPair;
using IdList = std::vector<Row::MonsterCreatePair>;

// Ties each text cell to the list made from it. LoadPair and GetSum both walk these pairs, so a
// new pair is parsed and summed without further changes.
constexpr std::pair<std::string Row::*, IdList Row::*> kIdLists[] = {
    {&Row::m_strMonsterIDs, &Row::m_lstMonsterID},
    {&Row::m_strMaterialIDs, &Row::m_lstMaterialID},
    {&Row::m_strNPCIDs, &Row::m_lstNpcID},
    {&Row::m_strTreasureBoxIDs, &Row::m_lstTreasureBoxID},
    {&Row::m_strMonsterHero, &Row::m_lstMonsterHeroID},
    {&Row::m_strBossIDs, &Row::m_lstBossID},
    {&Row::m_strBossDrop, &Row::m_lstBossDrop},
    {&Row::m_strSpecialNPCIDs, &Row::m_lstSpecialNPCID},
    {&Row::m_strAltarIDs, &Row::m_lstAltarID},
    {&Row::m_strLiLianDropID, &Row::m_lstLiLianDrop},
    {&Row::m_strAdventureIDs, &Row::m_lstAdventureID},
};

// Only these numbers enter GetSum; m_nLevel and the quest members, for example, do not.
constexpr std::int32_t Row::*kSummed[] = {
    &Row::m_nID,
    &Row::m_nHardLevel,
    &Row::m_nMonsterTypeCount,
    &Row::m_nMonsterCountMin,
    &Row::m_nMonsterCountMax,
    &Row::m_nNPCTypeCount,
    &Row::m_nNPCRate,
    &Row::m_nMaterialTypeCount,
    &Row::m_nMaterialCountMin,
    &Row::m_nMaterialCountMax,
    &Row::m_nTreasureBoxCountMin,
    &Row::m_nTreasureBoxCountMax,
    &Row::m_nBOSSTypeCount,
    &Row::m_nBossRate,
    &Row::m_nSpecialNPCTypeCount,
    &Row::m_nSpecialNPCRate,
    &Row::m_nAltarNum,
    &Row::m_nAltarRate,
    &Row::m_nAdventureNum,
    &Row::m_nAdventureRate,
};

// Reads 1001*3 as id 1001 with count 3, and 1001 alone with count 1. A part whose id or count
// isn't a number adds no entry and is reported as bad.
bool ReadIds(std::string_view cell, IdList& ids) {
    return ForEachPart(cell, [&ids](std::string_view part) {
        const std::vector<std::string_view> pieces = Split(part, '*');
        const auto id = ParseNumber<std::int32_t>(pieces[0]);
        const auto count = pieces.size() == 2 ? ParseNumber<std::int32_t>(pieces[1]) : 1;
        if (id && count) ids.push_back({*id, *count});
        return id && count;
    });
}
std::int32_t IdAt(const IdList& ids, std::size_t index) {
    return index < ids.size() ? ids[index].ID : 0;
}
// The list must not be empty, as there would be no place to draw. The upper bound is exclusive.
const Row::MonsterCreatePair& RandomEntry(const IdList& ids) {
    return ids[Random::Shared().Int(0, static_cast<int>(ids.size()))];
}
}  // namespace

std::int32_t CSceneMapPointPair::GetMonsterID(std::size_t nIndex) const {
    return IdAt(m_lstMonsterID, nIndex);
}
std::int32_t CSceneMapPointPair::GetBossID(std::size_t nIndex) const {
    return IdAt(m_lstBossID, nIndex);
}
bool CSceneMapPointPair::IsBoss(std::int32_t nMonsterID) const {
    return std::any_of(m_lstBossID.begin(), m_lstBossID.end(),
                       [nMonsterID](const MonsterCreatePair& boss) { return boss.ID == nMonsterID; });
}

std::map<std::int32_t, std::int32_t> CSceneMapPointPair::GetCurMonsterTeam(std::int32_t nMonsterID,
                                                                           bool bBoss, bool bPaTaBoss) const {
    std::map<std::int32_t, std::int32_t> team;
    const bool led = nMonsterID > 0;
    // The caller can declare the leader a boss by either flag; otherwise the boss list of the row
    // decides.
    const bool ledByBoss = led && (bBoss || bPaTaBoss || IsBoss(nMonsterID));
    if (m_nMonsterCountMin > 0 && m_nMonsterCountMax >= m_nMonsterCountMin && !m_lstMonsterID.empty()) {
        // The 1 makes the maximum itself possible: limits of 3 and 5 give 3, 4 or 5.
        std::int32_t count = Random::Shared().Int(m_nMonsterCountMin, m_nMonsterCountMax + 1);
        if (ledByBoss) {
            // Keeps a place for the boss, who is added at the end, even when the row has no usable
            // monsters.
            --count;
        } else if (led) {
            // A count of 6 gives 22 / 5 = 4 of its kind and leaves 2 to draw; a count of 1 gives 7
            // / 5 = 1, so the leader is never lost to rounding.
            const std::int32_t ofItsKind = (count * 3 + 4) / 5;  // 60 percent, rounded up
            team[nMonsterID] = ofItsKind;
            count -= ofItsKind;
        }
        // Counts draws and not monsters: two draws of 1001*3 add 6 to the team.
        for (; count > 0; --count) {
            const MonsterCreatePair& monster = RandomEntry(m_lstMonsterID);
            InsertConfigTeam(team, monster.ID, monster.Count);
        }
    }
    if (ledByBoss) InsertConfigTeam(team, nMonsterID, 1);
    return team;
}
CSceneMapPointPair::MonsterCreatePair CSceneMapPointPair::CreateMonsterIDAndNum() const {
    if (m_lstMonsterID.empty()) return {0, 0};
    // The number is a team size within the limits of the row; the count of the drawn entry plays
    // no part.
    return {m_lstMonsterID[CRandom(static_cast<int>(m_lstMonsterID.size())).GetRandom()].ID,
            Random::Shared().Int(m_nMonsterCountMin, m_nMonsterCountMax + 1)};
}
std::map<std::int32_t, std::int32_t> CSceneMapPointPair::GetConfigTeam(
    const std::vector<MonsterCreatePair>& lstID) {
    std::map<std::int32_t, std::int32_t> team;
    for (const MonsterCreatePair& entry : lstID) team.emplace(entry.ID, entry.Count);
    return team;
}

// The list is a copy, so drawing without repeats leaves that of the caller whole. Three draws from
// two ids with bOnly end after two.
void CSceneMapPointPair::GetConfigTeam(std::map<std::int32_t, std::int32_t>& dicTeam,
                                       std::vector<std::int32_t> lstID, std::int32_t iTypeCount, bool bOnly) {
    for (; iTypeCount > 0 && !lstID.empty(); --iTypeCount) {
        const auto drawn = lstID.begin() + Random::Shared().Int(0, static_cast<int>(lstID.size()));
        // Must come before the erase, which makes the iterator invalid.
        InsertConfigTeam(dicTeam, *drawn, 1);
        if (bOnly) lstID.erase(drawn);
    }
}

// Adds the ids of the lists but not their counts, in 64 bits so that many large ids still fit.
std::int64_t CSceneMapPointPair::GetSum() const {
    std::int64_t sum = 0;
    for (const auto number : kSummed) sum += this->*number;
    for (const auto& [cell, list] : kIdLists)
        for (const MonsterCreatePair& entry : this->*list) sum += entry.ID;
    return sum;
}

void CSceneMapPointTable::LoadPair(Row& row) {
    for (const auto& [cell, list] : kIdLists)
        if (!ReadIds(row.*cell, row.*list)) LogBadCell(row.*cell);
    if (!ListNumbers(row.m_strDropInfo, row.m_lstDropInfo)) LogBadCell(row.m_strDropInfo);

    constexpr std::size_t kTowerMonsters = 4;
    // Needs the lists parsed above. Six monsters and a boss give the first four and the boss; two
    // monsters without a boss give just two.
    for (std::size_t i = 0; i < std::min(kTowerMonsters, row.m_lstMonsterID.size()); ++i)
        row.m_lstPaTaMonsters.push_back(row.GetMonsterID(i));
    if (!row.m_lstBossID.empty()) row.m_lstPaTaMonsters.push_back(row.GetBossID(0));
}

template TableEntry TableOf<CSceneMapPointTable>(std::uint32_t);
