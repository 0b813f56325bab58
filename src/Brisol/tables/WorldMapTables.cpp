/*
 * Answers questions about the world's maps and the roads between its cities. GetCityPath searches
 * the neighbour lists for the cities of a journey, while GetMovePath gives the drawn points of a
 * single road. Both depend on LoadPair having turned the text cells into lists. The checkpoint
 * index holds pointers to rows, so the rows must stay where they are once loaded.
 */
#include "Brisol/tables/WorldMapTables.h"

#include <algorithm>

#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

std::vector<Vec3> CWorldCityCfgTable::GetMovePath(std::int32_t nCityID, std::int32_t nTargetCityID) const {
    // A road is stored once, under the lower id first, so both directions must look up the same
    // pair: from 7 to 3 finds the row 3, 7.
    const auto [low, high] = std::minmax(nCityID, nTargetCityID);
    const CWorldCityCfgPair* road = FindIf([low = low, high = high](const CWorldCityCfgPair& row) {
        return row.m_nId == low && row.m_nTargetCityID == high;
    });
    if (!road) return {};
    // A copy, since the reversal for the way from the higher id to the lower must not touch the
    // table's points.
    std::vector<Vec3> path = road->m_lstPath;
    if (nTargetCityID < nCityID) std::reverse(path.begin(), path.end());
    return path;
}

void CWorldCityCfgTable::LoadPair(CWorldCityCfgPair& row) {
    const auto add = [&row](std::int32_t x, std::int32_t y) { row.m_lstPath.emplace_back(x, y, 0); };
    if (!ListEach<std::int32_t, std::int32_t>(row.m_strMovePos, add))
        DebugCustom::LogError("City MovePos is ERROR!!! Index=" + NumberText(row.m_nId));
}

std::vector<std::int32_t> CWorldMapCfgTable::GetCityPath(std::int32_t nCityID,
                                                         std::int32_t nTargetCityID) const {
    if (!Find(nCityID)) return {};
    // Serves as the set of cities seen and as the links back. The 0 behind the start is never
    // followed, because the walk back ends at the start.
    std::unordered_map<std::int32_t, std::int32_t> cameFrom{{nCityID, 0}};
    std::vector<std::int32_t> reached{nCityID};  // nearest first
    // Breadth first, by index because the list grows during the loop. The first link to a city is
    // kept, which makes the path the shortest in roads.
    for (std::size_t i = 0; i < reached.size() && !cameFrom.contains(nTargetCityID); ++i) {
        const std::int32_t id = reached[i];
        const CWorldMapCfgPair* city = Find(id);
        // A neighbour id without a row can still be the target, but leads no further.
        if (!city) continue;
        for (std::int32_t neighbour : city->m_lstNeighbour)
            if (cameFrom.emplace(neighbour, id).second) reached.push_back(neighbour);
    }
    // Walks back from the target, then reverses. If 1 borders 2 and 3, and both border 4, the way
    // from 1 to 4 is collected as 4, 2, 1. A target equal to the start gives that one city.
    std::vector<std::int32_t> path{nTargetCityID};
    if (cameFrom.contains(nTargetCityID))
        while (path.back() != nCityID) path.push_back(cameFrom[path.back()]);
    std::reverse(path.begin(), path.end());
    return path;
}

std::vector<const CWorldMapCfgPair*> CWorldMapCfgTable::GetShowCityList() const {
    return FindAll([](const CWorldMapCfgPair& row) { return row.m_bIsCity; });
}
const CWorldMapCfgPair* CWorldMapCfgTable::GetWorldMapCfgByIndex(std::int32_t nIndex) const {
    return nIndex >= 0 && nIndex < std::ssize(m_lst) ? &m_lst[static_cast<std::size_t>(nIndex)] : nullptr;
}
std::string CWorldMapCfgTable::GetMapPageName(std::int32_t nIndex) const {
    const CWorldMapCfgPair* map = GetWorldMapCfgByIndex(nIndex);
    return map ? map->m_strMapName : "";
}
std::string CWorldMapCfgTable::GetMapPageNameByID(std::int32_t nID) const {
    const CWorldMapCfgPair* map = Find(nID);
    return map ? map->m_strMapName : "";
}
std::int32_t CWorldMapCfgTable::GetDifficultyNum(std::int32_t nID) const {
    const CWorldMapCfgPair* map = Find(nID);
    return map ? map->m_nDifficultyNum : 0;
}
const CWorldMapCfgPair* CWorldMapCfgTable::GetMainCity() const {
    return FindIf([](const CWorldMapCfgPair& row) { return row.IsMainCity(); });
}
std::vector<const CWorldMapCfgPair*> CWorldMapCfgTable::GetLstWorldMapCfgBySceneID(
    std::int32_t nSceneID) const {
    return FindAll([nSceneID](const CWorldMapCfgPair& row) { return row.m_nSceneID == nSceneID; });
}

bool CWorldMapCfgPair::IsHaveNeightboutCity(std::int32_t nCityID) const {
    return std::find(m_lstNeighbour.begin(), m_lstNeighbour.end(), nCityID) != m_lstNeighbour.end();
}
std::int32_t CWorldMapCfgTable::GetNeightboutCity(std::int32_t nCityID, std::int32_t nTargetID) const {
    const CWorldMapCfgPair* city = Find(nCityID);
    // Asks only the list of nCityID; a link that just the target lists doesn't count. An unknown
    // city gives 0 too.
    return city && city->IsHaveNeightboutCity(nTargetID) ? nCityID : 0;
}

std::vector<std::int32_t> CWorldMapCfgTable::GetFightMap() const {
    std::vector<std::int32_t> maps;
    for (const CWorldMapCfgPair& row : m_lst)
        if (row.IsFightMap() && row.m_bIsCacheMap) maps.push_back(row.m_nMapId);
    return maps;
}
std::vector<std::int32_t> CWorldMapCfgTable::GetResetTimeMap() const {
    std::vector<std::int32_t> maps;
    for (const CWorldMapCfgPair& row : m_lst)
        if (row.m_nOnceDayLimitCount > 0) maps.push_back(row.m_nMapId);
    return maps;
}

void CWorldMapCfgTable::LoadPair(CWorldMapCfgPair& row) {
    // Map ids below 2 stay out of the index even if they are checkpoints. The address of the row
    // is kept, so the row must already be in its final place here.
    if (row.m_nMapId >= 2 && row.IsGuanQiaMap()) m_lstPageInfo.emplace(row.m_nMapId, &row);
    ReplaceAll(row.m_strMapName, "\\n", "\n");
    if (!ReadItemCounts(row.m_strRewards, row.m_dicRewardItem))
        DebugCustom::LogError("WorldMapCfg.csv的RewardItem配置错误：" + row.m_strRewards);
    if (!ReadPart(row.m_strActTask, row.m_nActTaskID, row.m_nActTaskState))
        DebugCustom::LogError("WorldMapCfg.csv的ActTask配置错误：" + row.m_strActTask);

    // Pairs each cell with the list it fills, by reference, so the loop writes straight into the
    // row. A bad cell is logged and the remaining ones are still read.
    const std::pair<const std::string&, std::vector<std::int32_t>&> lists[] = {
        {row.m_strNPCs, row.m_lstShowNpc},
        {row.m_strPreMap, row.PreMaps},
        {row.m_strNextMap, row.NextMaps},
        {row.m_strNeighbourCitys, row.m_lstNeighbour},
    };
    for (const auto& [cell, numbers] : lists)
        if (!ListNumbers(cell, numbers)) LogBadCell(cell);
}

template TableEntry TableOf<CWorldCityCfgTable>(std::uint32_t);
template TableEntry TableOf<CWorldMapCfgTable>(std::uint32_t);
