#include "Brisol/tables/CMonsterTable.h"

#include "platform/Random.h"
#include "platform/Text.h"

const CMonsterPair* CMonsterTable::GetMonsterByName(std::string_view strName) const {
    return FindIf([strName](const CMonsterPair& row) { return row.m_strMonsterName == strName; });
}

const CMonsterPair* CMonsterTable::RandomGetMonsterPair() const {
    return m_lst.empty() ? nullptr : &m_lst[Random::Shared().Int(0, static_cast<int>(m_lst.size()))];
}

void CMonsterTable::LoadPair(CMonsterPair& row) {
    ReplaceAll(row.m_strMonsterName, "\\n", "\n");
}

template TableEntry TableOf<CMonsterTable>();
