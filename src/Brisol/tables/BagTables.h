#pragma once
#include "PellorEngine/Table.h"

/// What an expansion costs, by the size that it reaches.
struct CAddBagSizePair {
    std::int32_t m_nIndex = 0;
    std::int32_t m_nNeedSilver = 0;  // that the player must hold
    std::int32_t m_nNeedItemID = 0;
    std::int32_t m_nNeedItemCount = 0;
};
using CAddStorageGridPair = CAddBagSizePair;

/// The price of each further slot of the bag.
class CAddBagSizeTable : public Table<CAddBagSizeTable, CAddBagSizePair> {
public:
    static constexpr std::string_view kTable = "AddBagSize";
    static inline const Column<CAddBagSizePair> kColumns[] = {
        &CAddBagSizePair::m_nIndex,
        &CAddBagSizePair::m_nNeedSilver,
        &CAddBagSizePair::m_nNeedItemID,
        &CAddBagSizePair::m_nNeedItemCount,
    };

    /// None when the bag can't grow to that many slots.
    const CAddBagSizePair* GetAddBagSizePair(std::int32_t nID) const { return Find(nID); }
};

/// The price of each further page of the storage.
class CAddStorageGridTable : public Table<CAddStorageGridTable, CAddStorageGridPair> {
public:
    static constexpr std::string_view kTable = "AddStorageGrid";
    static constexpr auto& kColumns = CAddBagSizeTable::kColumns;

    /// None when the storage can't grow to that many pages.
    const CAddStorageGridPair* GetAddStorageGridPair(std::int32_t nID) const { return Find(nID); }
};
