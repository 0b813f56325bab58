/*
 * Looks up agreement texts by id and turns a backslash followed by n into a line break while rows
 * load.
 */
#include "Brisol/tables/CUserAgreement_StringTable.h"

#include "platform/Text.h"

const std::string& CUserAgreement_StringTable::GetString(std::int32_t nID) {
    // Gives a missing row something lasting to refer to.
    static const std::string s_none;
    const CUserAgreement_StringPair* row = Instance()->Find(nID);
    return row ? row->m_strInfo : s_none;
}

void CUserAgreement_StringTable::LoadPair(CUserAgreement_StringPair& row) {
    ReplaceAll(row.m_strInfo, "\\n", "\n");
    ReplaceAll(row.m_strInfoES, "\\n", "\n");
}

template TableEntry TableOf<CUserAgreement_StringTable>(std::uint32_t);
