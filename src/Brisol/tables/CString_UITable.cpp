/*
 * Picks a label's text for the current presentation, falling back to m_strInfo when the alternate
 * is empty, and finds rows by exact text.
 */
#include "Brisol/tables/CString_UITable.h"

#include "Brisol/tables/Presentation.h"

const std::string& CString_UIPair::strInfo() const {
    return Presentation::m_bQuarn && !m_strQuarnInfo.empty() ? m_strQuarnInfo : m_strInfo;
}

const CString_UIPair* CString_UITable::GetString_UIPair(std::string_view strID) const {
    const auto found = m_dicEx.find(strID);
    return found == m_dicEx.end() ? nullptr : found->second;
}

template TableEntry TableOf<CString_UITable>(std::uint32_t);
