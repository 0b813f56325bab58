/*
 * Answers shelf and item queries on the shop catalogues by scanning their rows, and adjusts rows
 * through the LoadPair hooks. The shop centre also files its rows into groups for hot, new and
 * display type, while the random shop fills in missing numbers.
 */
#include "Brisol/tables/ShopTables.h"

std::vector<const CShopCenterPair*> CShopCenterTable::GetShopListBySelf(std::int32_t nSelf) const {
    constexpr std::int32_t kShelves = 23;
    // Shelves 0 to 22 are searched; another number gives an empty list without a scan.
    if (nSelf < 0 || nSelf >= kShelves) return {};
    return FindAll([nSelf](const CShopCenterPair& row) { return row.m_nShelf == nSelf; });
}
const CShopCenterPair* CShopCenterTable::GetShopItemByItemID(std::int32_t nItemID) const {
    return FindIf([nItemID](const CShopCenterPair& row) { return row.m_nid == nItemID; });
}

void CShopCenterTable::LoadPair(CShopCenterPair& row) {
    constexpr std::int32_t kNeverHot = 19, kDisplayGroups = 13;
    // A row that is both hot and new lands in groups 0 and 1. Shelf 19 is kept out of both, yet
    // can still join a display group below.
    if (row.m_bHot && row.m_nShelf != kNeverHot) m_mapItemHotData.Add(0, row);
    if (row.m_bNew && row.m_nShelf != kNeverHot) m_mapItemHotData.Add(1, row);
    if (row.m_nShowType >= 0 && row.m_nShowType < kDisplayGroups)
        m_mapItemShowHotData.Add(row.m_nShowType, row);
}

std::vector<const CShops_wqPair*> CShops_wqTable::GetGoodsShelfFilter(emTOVU_Shops_GoodsShelf eShelf) const {
    constexpr std::int32_t kShelves = 5;
    // Valid shelves start at 1 here, not at 0 as in the shop centre.
    if (static_cast<std::int32_t>(eShelf) < 1 || static_cast<std::int32_t>(eShelf) > kShelves) return {};
    return FindAll([shelf = static_cast<std::int32_t>(eShelf)](const CShops_wqPair& row) {
        return row.m_nGoodsShelf == shelf;
    });
}

void CRandomShop_wqTable::LoadPair(CRandomShop_wqPair& row) {
    // A 0 in the row counts as one piece, and likewise as quality 1 below.
    if (row.m_nItemNum == 0) row.m_nItemNum = 1;
    if (row.m_nQuality == 0) row.m_nQuality = 1;
}

template TableEntry TableOf<CShopCenterTable>(std::uint32_t);
template TableEntry TableOf<CShops_wqTable>(std::uint32_t);
template TableEntry TableOf<CRandomShop_wqTable>(std::uint32_t);
template TableEntry TableOf<CShengWangShop_wqTable>(std::uint32_t);
template TableEntry TableOf<CWuShiShop_wqTable>(std::uint32_t);
