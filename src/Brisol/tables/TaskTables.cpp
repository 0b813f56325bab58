/*
 * Expands text cells of the quest tables into maps and lists as rows load, then answers lookups
 * from them. Guide positions and guide NPCs share one reader and are both keyed by quest state
 * alone, so the map has to be compared afterwards where it matters.
 */
#include "Brisol/tables/TaskTables.h"

#include "PellorEngine/ListCell.h"

namespace {
/// Files each "map*state*a*b" of a cell under its state, the first for a state.
template <typename Guide>
bool ReadGuides(std::string_view cell, std::map<std::int32_t, Guide>& guides) {
    using Number = std::int32_t;
    return ListEach<Number, Number, Number, Number>(cell, [&](Number map, Number state, Number a, Number b) {
        // emplace keeps an existing entry: of "1*2*30*40|5*2*7*8" only the guide on map 1 stays
        // for state 2, and asking for map 5 then gives zero.
        guides.emplace(state, Guide{map, state, a, b});
    });
}
}  // namespace

Vec3 CTaskHelpPair::GetGuildPos(std::int32_t nMapID, std::int32_t nStatus) const {
    const auto found = m_mapGuidePos.find(nStatus);
    if (found == m_mapGuidePos.end() || found->second.nMapID != nMapID) return Vec3(0);
    // The two numbers of the cell become x and z; the height is left at 0.
    return Vec3(found->second.nPosX, 0, found->second.nPosY);
}
GuideNpc CTaskHelpPair::GetGuildNpc(std::int32_t nStatus) const {
    const auto found = m_mapGuideNpc.find(nStatus);
    return found == m_mapGuideNpc.end() ? GuideNpc() : found->second;
}

std::int32_t CTaskHelpTable::GetTaskTypeByID(std::int32_t nTaskID) const {
    const CTaskHelpPair* row = Find(nTaskID);
    return row ? row->m_nTaskType : -1;
}

void CTaskHelpTable::LoadPair(CTaskHelpPair& row) {
    // A bad cell is logged and loading goes on, so the NPC cell is still read after a bad position
    // cell.
    if (!ReadGuides(row.m_strGuide, row.m_mapGuidePos)) LogBadCell(row.m_strGuide);
    if (!ReadGuides(row.m_strGuideNpc, row.m_mapGuideNpc)) LogBadCell(row.m_strGuideNpc);
}

void CNewFeatureNoticeTable::LoadPair(CNewFeatureNoticePair& row) {
    // Limits are appended as they are read, with repeated ones kept.
    const auto add = [&row](std::int32_t limit) { row.m_lstLimits.push_back(limit); };
    if (!ListEach<std::int32_t>(row.m_strLimits, add)) LogBadCell(row.m_strLimits);
}

template TableEntry TableOf<CTaskHelpTable>(std::uint32_t);
template TableEntry TableOf<CTask_AddExp_wqTable>(std::uint32_t);
template TableEntry TableOf<CNewFeatureNoticeTable>(std::uint32_t);
