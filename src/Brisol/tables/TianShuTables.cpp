/*
 * Turns text cells of the book and move tables into numbers while rows load, and answers questions
 * about levels from them. For a move, LoadPair fills m_lstLevel from the column that belongs to
 * its type, and the level lookups search that list alone. Two scales meet in it: the move's own
 * level and the book level that unlocks it.
 */
#include "Brisol/tables/TianShuTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

std::int32_t CTianShu_LvTable::GetLevelMax() const {
    std::int32_t max = 0;
    for (const CTianShu_LvPair& row : m_lst) max = std::max(max, row.m_nLevel);
    return max;
}

void CTianShu_LvTable::LoadPair(CTianShu_LvPair& row) {
    const auto read = [this](const std::string& cell, SReward& item) {
        if (!ReadPart(cell, item.nItemID, item.nItemCnt)) LogBadCell(cell);
    };
    read(row.m_strConsumeItem, row.m_ConsumeItem);
    read(row.m_strThroughItem, row.m_ThroughItem);
}

std::int32_t CTianShu_ZSPair::GetZhaoShiLevel(std::int32_t nBookLevel) const {
    std::int32_t reached = 0;
    for (const Level& level : m_lstLevel) {
        // Stops at the first step still locked, so the cell must list its steps by rising book
        // level; nothing sorts them. With steps at book levels 1, 10 and 20, a book of level 15
        // gets the second.
        if (level.nBookLevel > nBookLevel) break;
        reached = level.nLevel;
    }
    return reached;
}
std::int32_t CTianShu_ZSPair::GetZhaoShiUnLockLevel(std::int32_t nLevel) const {
    const Level* level = FindLevel(nLevel);
    return level ? level->nBookLevel : 0;
}
float CTianShu_ZSPair::GetAddProVar(std::int32_t nLevel) const {
    const Level* level = FindLevel(nLevel);
    return level ? level->fAddPro : 0;
}
bool CTianShu_ZSPair::IsUpLevel(std::int32_t nBookLevel) const {
    return std::any_of(m_lstLevel.begin(), m_lstLevel.end(),
                       [nBookLevel](const Level& level) { return level.nBookLevel == nBookLevel; });
}
std::string CTianShu_ZSPair::GetDesc(std::int32_t nBookLevel) const {
    std::string text = m_strDesc;
    // Goes from book level to move level to value, on a copy, so that the row keeps its {0} for
    // the next call.
    ReplaceAll(text, "{0}", NumberText(GetAddProVar(GetZhaoShiLevel(nBookLevel))));
    return text;
}
const CTianShu_ZSPair::Level* CTianShu_ZSPair::FindLevel(std::int32_t nLevel) const {
    const auto found = std::find_if(m_lstLevel.begin(), m_lstLevel.end(),
                                    [nLevel](const Level& level) { return level.nLevel == nLevel; });
    return found == m_lstLevel.end() ? nullptr : &*found;
}

void CTianShu_ZSTable::LoadPair(CTianShu_ZSPair& row) {
    ReplaceAll(row.m_strDesc, "\\n", "\n");
    const auto read = [&row](const std::string& cell, std::string_view name, std::size_t valueAt,
                             float unit) {
        const auto add = [&](std::string_view part) {
            const auto values = PartNumbers<std::int32_t>(part);
            // Demands exactly valueAt + 1 numbers: level, book level and, last, the value. With
            // valueAt 3 the third number is read but not kept. "1,10,25" as numbers with unit 10
            // gives 2.5.
            if (!values || values->size() != valueAt + 1) return false;
            row.m_lstLevel.push_back(
                {values->at(0), values->at(1), static_cast<float>(values->at(valueAt)) / unit});
            return true;
        };
        if (!ForEachPart(cell, add))
            DebugCustom::LogError("TianShu_ZS is ERROR!!! " + std::string(name) + '=' +
                                  NumberText(row.m_nID));
    };
    // The type ranges don't overlap, so at most one column is read; for another type the list
    // stays empty and the lookups give 0.
    if (row.m_nType >= 1 && row.m_nType <= 6) read(row.m_strRate, "m_strRate", 2, 10);
    if (row.m_nType == 7) read(row.m_strBasePro, "m_strBasePro", 3, 1);
    if (row.m_nType == 8) read(row.m_strFightPro, "m_strFightPro", 3, 100);
}

template TableEntry TableOf<CTianShu_LvTable>(std::uint32_t);
template TableEntry TableOf<CTianShu_ZSTable>(std::uint32_t);
template TableEntry TableOf<CTianShu_BlTable>(std::uint32_t);
template TableEntry TableOf<CTianShu_ResetTable>(std::uint32_t);
