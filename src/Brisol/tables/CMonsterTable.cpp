/*
 * Finds monsters by name or at random among the loaded rows, and puts real line breaks into their
 * names as they load.
 */
#include "Brisol/tables/CMonsterTable.h"

#include "platform/Random.h"
#include "platform/Text.h"

const CMonsterPair* CMonsterTable::GetMonsterByName(std::string_view strName) const {
    const std::int32_t index = FindMonsterIndexByName(strName);
    return index < 0 ? nullptr : &m_lst[static_cast<std::size_t>(index)];
}
std::int32_t CMonsterTable::FindMonsterIndexByName(std::string_view strName) const {
    const auto found = std::find_if(m_lst.begin(), m_lst.end(), [strName](const CMonsterPair& row) {
        return row.m_strMonsterName == strName;
    });
    return found == m_lst.end() ? -1 : static_cast<std::int32_t>(found - m_lst.begin());
}

const CMonsterPair* CMonsterTable::RandomGetMonsterPair() const {
    // An empty table is handled first, as it has no row to draw.
    return m_lst.empty() ? nullptr : &m_lst[Random::Shared().Int(0, static_cast<int>(m_lst.size()))];
}

void CMonsterTable::LoadPair(CMonsterPair& row) {
    // Searches by name compare with the changed text, so callers must pass a real line break too.
    ReplaceAll(row.m_strMonsterName, "\\n", "\n");
}

template TableEntry TableOf<CMonsterTable>(std::uint32_t);
