#pragma once
#include <string_view>
#include <unordered_map>

#include "PellorEngine/Table.h"

struct CString_UIPair {
    std::int32_t m_nID = 0;
    std::string m_strInfo;
    std::string m_strInfoES;
    std::string m_strQuarnInfo;

    /// What the label shows now: the alternate presentation may have a text of its own.
    const std::string& strInfo() const;
};

/// Other texts for the labels of the windows, found by the text that a label has in its design.
class CString_UITable : public Table<CString_UITable, CString_UIPair> {
public:
    static constexpr std::string_view kTable = "String_UI";
    static inline const Column<CString_UIPair> kColumns[] = {
        &CString_UIPair::m_nID,
        &CString_UIPair::m_strInfo,
        &CString_UIPair::m_strInfoES,
        &CString_UIPair::m_strQuarnInfo,
    };

    const CString_UIPair* GetString_UIPair(std::int32_t nID) const { return Find(nID); }
    /// The first row with exactly this text, or none.
    const CString_UIPair* GetString_UIPair(std::string_view strID) const;

    void LoadPair(CString_UIPair& row) { m_dicEx.emplace(row.m_strInfo, &row); }

private:
    std::unordered_map<std::string_view, const CString_UIPair*> m_dicEx;
};
