/*
 * Turns the text cells of a skill row into numbers and lists, and indexes the rows by skill id.
 * LoadPair fills the derived fields, logs a bad cell without dropping the row, and ends by filing
 * the row in the index. GetItemSkillInfo checks id and level before it reads from the list that
 * GetItemSkillList finds.
 */
#include "Brisol/tables/CskillTable.h"

#include "PellorEngine/ListCell.h"

namespace {
/// Reads "skill level*status", which two more statuses may follow, each behind a value that nothing uses.
bool ReadStatuses(std::string_view cell, std::vector<SSkillAddStatus>& statuses) {
    return ForEachPart(cell, [&statuses](std::string_view part) {
        const auto values = PartNumbers<std::uint16_t>(part);
        if (!values || values->size() > 6) return false;
        SSkillAddStatus& status = statuses.emplace_back();
        status.ustSkillLevel = values->front();
        // Statuses stand at the odd positions: "7*120*1*121" gives level 7 and the statuses 120
        // and 121, and the 1 is skipped.
        for (std::size_t i = 1; i < values->size(); i += 2) status.ustStatusID[i - 1] = (*values)[i];
        return true;
    });
}
}  // namespace

const CskillPair* CskillTable::GetItemSkillInfo(std::int32_t nSkillID, std::uint32_t uLevel) const {
    const bool ofItem = (nSkillID >= 1000 && nSkillID < 2400) || (nSkillID > 61000 && nSkillID <= 64000);
    constexpr std::uint32_t kHighestLevel = 10;
    // Level 0 must stop here: it would pass the size test below, and uLevel - 1 would wrap around.
    if (!ofItem || uLevel < 1 || uLevel > kHighestLevel) return nullptr;
    const auto* levels = GetItemSkillList(nSkillID);
    // Rows stand in the order they were loaded, so with one row per id only level 1 finds
    // anything.
    return levels && uLevel <= levels->size() ? (*levels)[uLevel - 1] : nullptr;
}

const std::vector<const CskillPair*>* CskillTable::GetItemSkillList(std::int32_t nSkillID) const {
    const auto found = m_mapItemSkill.find(nSkillID);
    return found == m_mapItemSkill.end() ? nullptr : &found->second;
}

void CskillTable::LoadPair(CskillPair& row) {
    const std::string* const bonuses[] = {&row.m_strAddAttr1, &row.m_strAddAttr2, &row.m_strAddAttr3,
                                          &row.m_strAddAttr4, &row.m_strAddAttr5};
    for (std::size_t i = 0; i < std::size(bonuses); ++i)
        if (!ReadPart(*bonuses[i], row.ustAddAttrIndex[i], row.nAddAttrValue[i])) LogBadCell(*bonuses[i]);
    if (!ReadStatuses(row.m_strAddStatus_me, row.ustMeAddStatusID)) LogBadCell(row.m_strAddStatus_me);
    if (!ReadStatuses(row.m_strAddStatus_Target, row.ustDstAddStatusID))
        LogBadCell(row.m_strAddStatus_Target);
    if (!ListNumbers(row.m_strStatusDispel, row.ustClearStatus)) LogBadCell(row.m_strStatusDispel);

    std::vector<std::int32_t> professions;
    if (!ListNumbers(row.m_strJobNeed, professions)) LogBadCell(row.m_strJobNeed);
    // Ids other than -1 that lie outside the array, such as 10, are ignored without a log entry.
    for (std::int32_t profession : professions) {
        if (profession == -1)
            row.cLearnProfessionReq.fill(true);
        else if (profession >= 0 && profession < std::ssize(row.cLearnProfessionReq))
            row.cLearnProfessionReq[profession] = true;
    }
    // The index keeps the address of the row, so the row must not move afterwards.
    AddElement(row);
}

template TableEntry TableOf<CskillTable>(std::uint32_t);
