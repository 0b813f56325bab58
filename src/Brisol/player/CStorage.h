#pragma once
#include <algorithm>
#include <span>
#include <vector>

#include "Brisol/messages/ItemRecords.h"

/// The client's copy of the player's warehouse: 90 grids, of which the character record's btStorageMaxPage
/// says how many are unlocked. A free grid holds an item that IsNull.
class CStorage {
public:
    static constexpr std::int32_t kGrids = 90;

    /// The server reports all of it.
    void CoverAllStorageData(const SCharStorageData& data) {
        std::copy(data.stStorageItems.begin(), data.stStorageItems.end(), m_items.begin());
    }
    /// A grid outside of the warehouse is ignored.
    void CoverStorageDataByGrid(const CCharItem& item, std::int32_t grid) {
        if (grid >= 0 && grid < kGrids) m_items[grid] = item.IsNull() ? CCharItem() : item;
    }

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
    /// All grids, free ones included.
    std::span<const CCharItem> GetGrids() const { return m_items; }
    /// In the order of the grids.
    std::vector<CCharItem> GetAllItem() const {
        std::vector<CCharItem> items;
        std::copy_if(m_items.begin(), m_items.end(), std::back_inserter(items),
                     [](const CCharItem& item) { return !item.IsNull(); });
        return items;
    }
    /// Among the first `unlocked` grids.
    std::int32_t UnusedGridCount(std::int32_t unlocked) const {
        return static_cast<std::int32_t>(std::count_if(m_items.begin(),
                                                       m_items.begin() + std::clamp(unlocked, 0, kGrids),
                                                       [](const CCharItem& item) { return item.IsNull(); }));
    }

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
