#include "Brisol/tables/CMonsterTable.h"

#include "platform/Text.h"

const CMonsterPair* CMonsterTable::GetMonsterByName(std::string_view strName) const {
    return FindIf([strName](const CMonsterPair& row) { return row.m_strMonsterName == strName; });
}

void CMonsterTable::LoadPair(CMonsterPair& row) {
    ReplaceAll(row.m_strMonsterName, "\\n", "\n");
}

template TableEntry TableOf<CMonsterTable>();
