#pragma once
#include <map>

#include "PellorEngine/Table.h"

struct CreputelistPair {
    std::int32_t m_nReputeID = 0;  // 1 to 255
    std::string m_strReputeName;
    std::string m_strReputeNameES;
    std::string m_strReputeExp;
    std::string m_strReputeExpES;
    std::string m_strReputeAttr;
    std::int32_t m_nReputeFlag = 0;
    std::int32_t m_nHasRankTop = 0;  // the ranking that gives the title
    std::int32_t m_nRankTopLimit = 0;
    std::string m_strTitleIconIndex;

    std::map<std::int16_t, std::int32_t> mapAttr;  // value by attribute, made from m_strReputeAttr
};

/// The titles of players.
class CreputelistTable : public Table<CreputelistTable, CreputelistPair> {
public:
    static constexpr std::string_view kTable = "reputelist";
    static inline const Column<CreputelistPair> kColumns[] = {
        &CreputelistPair::m_nReputeID,       &CreputelistPair::m_strReputeName,
        &CreputelistPair::m_strReputeNameES, &CreputelistPair::m_strReputeExp,
        &CreputelistPair::m_strReputeExpES,  &CreputelistPair::m_strReputeAttr,
        &CreputelistPair::m_nReputeFlag,     &CreputelistPair::m_nHasRankTop,
        &CreputelistPair::m_nRankTopLimit,   &CreputelistPair::m_strTitleIconIndex,
    };

    const CreputelistPair* GetreputelistPair(std::int32_t nID) const { return Find(nID); }
    /// The title of that name in any letter case, or none.
    const CreputelistPair* GetReputeByName(std::string_view szTitleName) const;
    /// The title of a ranking list, or none.
    const CreputelistPair* GetReputeByToptitleIndex(std::int32_t nIndex) const;

    void LoadPair(CreputelistPair& row);
};
