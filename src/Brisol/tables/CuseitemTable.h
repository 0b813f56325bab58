/*
 * Holds one file name per item id, and tells by the presence of a row whether an item can be used.
 */
#pragma once
#include "PellorEngine/Table.h"

struct CuseitemPair {
    std::int32_t m_nItemId = 0;
    std::string m_strFileName;
};

/// The items that players use.
class CuseitemTable : public Table<CuseitemTable, CuseitemPair> {
public:
    static constexpr std::string_view kTable = "useitem";
    static inline const Column<CuseitemPair> kColumns[] = {
        &CuseitemPair::m_nItemId,
        &CuseitemPair::m_strFileName,
    };

    const CuseitemPair* GetuseitemPair(std::int32_t nID) const { return Find(nID); }
    // The file name plays no part: a row with an empty one counts too.
    bool IsUseItemByID(std::int32_t nItemID) const { return Find(nItemID) != nullptr; }
};
