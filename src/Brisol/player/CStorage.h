#pragma once
#include <algorithm>
#include <span>
#include <vector>

#include "Brisol/messages/ItemRecords.h"

/// A page of the warehouse: 90 grids, of which the character record says how many are unlocked. A free grid
/// holds an item that IsNull.
class CStorageData {
public:
    static constexpr std::int32_t kGrids = 90;

    /// The unlocked ones.
    static std::int32_t MaxGridCount();
    /// Of them, those that are free.
    std::int32_t UnusedGridCount() const;

    /// The server reports the whole page.
    void CoverAllStorageData(const SCharStorageData& data);
    /// Puts an item into a grid. A grid outside of the page is ignored, and so is an item that lies there
    /// already.
    void CoverStorageDataByGrid(const CCharItem& item, std::int32_t grid);
    /// The item has been taken out.
    void Remove(std::int64_t onlyId);

    /// Null for a free grid and for one that doesn't exist.
    const CCharItem* GetItemByGrid(std::int32_t grid) const {
        return grid >= 0 && grid < kGrids && !m_items[grid].IsNull() ? &m_items[grid] : nullptr;
    }
    const CCharItem* GetItemByOnlyID(std::int64_t onlyId) const {
        return FindIf([onlyId](const CCharItem& item) { return item.itembaseinfo.nOnlyInt == onlyId; });
    }
    const CCharItem* GetItemByItemID(std::uint16_t itemId) const {
        return FindIf([itemId](const CCharItem& item) { return item.itembaseinfo.ustItemID == itemId; });
    }
    /// The unlocked grids, free ones included.
    std::span<const CCharItem> GetGrids() const;
    /// In the order of the grids.
    std::vector<CCharItem> GetAllItem() const;

private:
    template <typename Test>
    const CCharItem* FindIf(Test test) const {
        const auto found = std::find_if(m_items.begin(), m_items.end(), [test](const CCharItem& item) {
            return !item.IsNull() && test(item);
        });
        return found == m_items.end() ? nullptr : &*found;
    }

    std::vector<CCharItem> m_items = std::vector<CCharItem>(kGrids);
};

/// The client's copy of the player's warehouse.
class CStorage {
public:
    std::uint8_t m_byCurMaxPage = 1;

    /// Pages count from 1; null for one that doesn't exist.
    CStorageData* GetStorageData(std::int32_t page) { return page == 1 ? &m_page : nullptr; }
    const CStorageData* GetStorageData(std::int32_t page) const { return page == 1 ? &m_page : nullptr; }
    /// The only one so far.
    const CStorageData& Page() const { return m_page; }

private:
    CStorageData m_page;
};
