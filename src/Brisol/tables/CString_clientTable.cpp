/*
 * Looks up client texts by id; while rows load, a backslash followed by n becomes a real line
 * break.
 */
#include "Brisol/tables/CString_clientTable.h"

#include "platform/Text.h"

const std::string& CString_clientTable::GetString(std::int32_t nID) {
    // Static, so the returned reference outlives the call.
    static const std::string s_none;
    const CString_clientPair* row = Instance()->Find(nID);
    return row ? row->m_strInfo : s_none;
}

void CString_clientTable::LoadPair(CString_clientPair& row) {
    ReplaceAll(row.m_strInfo, "\\n", "\n");
    ReplaceAll(row.m_strInfoES, "\\n", "\n");
}

template TableEntry TableOf<CString_clientTable>(std::uint32_t);
