#pragma once
#include "Brisol/tables/SharedEnums.h"
#include "PellorEngine/Table.h"

enum class eShopCenter_ShowType : std::int32_t { eShowType_None, eShowType_0, eShowType_1, eShowType_Max };
inline constexpr EnumText kShopCenter_ShowType[] = {{""}};

struct CShopCenterPair {
    std::int32_t m_nIndex = 0;
    std::int32_t m_nid = 0;  // item id
    std::string m_strItemName;
    std::string m_strItemNameES;
    std::string m_strDescription;
    std::string m_strDescriptionES;
    std::int32_t m_nQuality = 0;
    std::int32_t m_nShelf = 0;  // 20 is the discount shop, 21 the special shop
    std::int32_t m_nPrice = 0;
    std::int32_t m_nVIPPrice = 0;
    std::int32_t m_nShowPrice = 0;
    std::int32_t m_nPrice2 = 0;
    std::int32_t m_nVIPPrice2 = 0;
    float m_fAgio = 0;
    std::string m_strImagePath;
    std::int32_t m_nNumber = 0;
    std::int32_t m_nRefurbish = 0;
    bool m_bHot = false;
    bool m_bNew = false;
    std::int32_t m_nShowType = 0;
    std::int32_t m_nHasStock = 0;
    std::int32_t m_nIsShow = 0;
    std::int32_t m_nProfession = 0;
    std::int32_t m_nIsUseSilver = 0;
    std::int32_t m_nGuaJi = 0;
    std::int32_t m_nTaskID = 0;
    std::int32_t m_nTaskCout = 0;
};

/// The catalogue of the shop centre.
class CShopCenterTable : public Table<CShopCenterTable, CShopCenterPair> {
public:
    static constexpr std::string_view kTable = "ShopCenter";
    static inline const Column<CShopCenterPair> kColumns[] = {
        &CShopCenterPair::m_nIndex,         &CShopCenterPair::m_nid,
        &CShopCenterPair::m_strItemName,    &CShopCenterPair::m_strItemNameES,
        &CShopCenterPair::m_strDescription, &CShopCenterPair::m_strDescriptionES,
        &CShopCenterPair::m_nQuality,       &CShopCenterPair::m_nShelf,
        &CShopCenterPair::m_nPrice,         &CShopCenterPair::m_nVIPPrice,
        &CShopCenterPair::m_nShowPrice,     &CShopCenterPair::m_nPrice2,
        &CShopCenterPair::m_nVIPPrice2,     &CShopCenterPair::m_fAgio,
        &CShopCenterPair::m_strImagePath,   &CShopCenterPair::m_nNumber,
        &CShopCenterPair::m_nRefurbish,     &CShopCenterPair::m_bHot,
        &CShopCenterPair::m_bNew,           &CShopCenterPair::m_nShowType,
        &CShopCenterPair::m_nHasStock,      &CShopCenterPair::m_nIsShow,
        &CShopCenterPair::m_nProfession,    &CShopCenterPair::m_nIsUseSilver,
        &CShopCenterPair::m_nGuaJi,         &CShopCenterPair::m_nTaskID,
        &CShopCenterPair::m_nTaskCout,
    };

    const CShopCenterPair* GetShopCenterPair(std::int32_t nID) const { return Find(nID); }
    /// The offers on a shelf in file order.
    std::vector<const CShopCenterPair*> GetShopListBySelf(std::int32_t nSelf) const;
    /// The first offer of an item, or none.
    const CShopCenterPair* GetShopItemByItemID(std::int32_t nItemID) const;

    void LoadPair(CShopCenterPair& row);

private:
    RowGroups<CShopCenterPair> m_mapItemHotData;      // 0: hot, 1: new
    RowGroups<CShopCenterPair> m_mapItemShowHotData;  // by display group
};

struct CShops_wqPair {
    std::int32_t m_nIndex = 0;
    std::int32_t m_nGoodsID = 0;     // item id; on the hero shelf a hero id
    std::int32_t m_nGoodsShelf = 0;  // emTOVU_Shops_GoodsShelf
    std::int32_t m_nGroupCount = 0;  // pieces in a group
    std::int32_t m_nGroupPrice = 0;  // silver for a group
    std::int32_t m_nSingleBuyMaxGroup = 0;
};

/// The catalogue of the main shop.
class CShops_wqTable : public Table<CShops_wqTable, CShops_wqPair> {
public:
    static constexpr std::string_view kTable = "Shops_wq";
    static inline const Column<CShops_wqPair> kColumns[] = {
        &CShops_wqPair::m_nIndex,      &CShops_wqPair::m_nGoodsID,    &CShops_wqPair::m_nGoodsShelf,
        &CShops_wqPair::m_nGroupCount, &CShops_wqPair::m_nGroupPrice, &CShops_wqPair::m_nSingleBuyMaxGroup,
    };

    const CShops_wqPair* GetShops_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The goods on a shelf in file order.
    std::vector<const CShops_wqPair*> GetGoodsShelfFilter(emTOVU_Shops_GoodsShelf eShelf) const;
};

struct CRandomShop_wqPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nItemID = 0;
    std::int32_t m_nQuality = 0;
    std::int32_t m_nItemNum = 0;  // pieces in one purchase
    std::int32_t m_nMinLevel = 0;
    std::int32_t m_nMaxLevel = 0;
    std::int32_t m_nShelfKind = 0;
    std::int32_t m_nSilverPrice = 0;  // above 0: paid in silver
    std::int32_t m_nMoneyPrice = 0;   // paid otherwise
    std::int32_t m_nWeight = 0;
    std::string m_strItemDesc;  // in place of the item's own, unless empty
    std::string m_strComment;
};

/// What the server may offer in the random shop.
class CRandomShop_wqTable : public Table<CRandomShop_wqTable, CRandomShop_wqPair> {
public:
    static constexpr std::string_view kTable = "RandomShop_wq";
    static inline const Column<CRandomShop_wqPair> kColumns[] = {
        &CRandomShop_wqPair::m_nID,         &CRandomShop_wqPair::m_nItemID,
        &CRandomShop_wqPair::m_nQuality,    &CRandomShop_wqPair::m_nItemNum,
        &CRandomShop_wqPair::m_nMinLevel,   &CRandomShop_wqPair::m_nMaxLevel,
        &CRandomShop_wqPair::m_nShelfKind,  &CRandomShop_wqPair::m_nSilverPrice,
        &CRandomShop_wqPair::m_nMoneyPrice, &CRandomShop_wqPair::m_nWeight,
        &CRandomShop_wqPair::m_strItemDesc, &CRandomShop_wqPair::m_strComment,
    };

    const CRandomShop_wqPair* GetRandomShop_wqPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CRandomShop_wqPair& row);
};

/// An item that a shop sells for points.
struct CPointShopPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nItemID = 0;
    std::int32_t m_nQuality = 0;
    std::int32_t m_nMaxItemNum = 0;  // the most that a player may buy of an offer; below 1 there is no limit
    std::int32_t m_nMinLevel = 0;
    std::int32_t m_nMaxLevel = 0;
    std::int32_t m_nShelfKind = 0;
    std::int32_t m_nPrice = 0;  // points for a piece
    std::int32_t m_nWeight = 0;
    std::string m_strItemDesc;  // in place of the item's own, unless empty
    std::string m_strComment;
};

template <typename Loader>
class PointShopTable : public Table<Loader, CPointShopPair> {
public:
    static inline const Column<CPointShopPair> kColumns[] = {
        &CPointShopPair::m_nID,         &CPointShopPair::m_nItemID,    &CPointShopPair::m_nQuality,
        &CPointShopPair::m_nMaxItemNum, &CPointShopPair::m_nMinLevel,  &CPointShopPair::m_nMaxLevel,
        &CPointShopPair::m_nShelfKind,  &CPointShopPair::m_nPrice,     &CPointShopPair::m_nWeight,
        &CPointShopPair::m_strItemDesc, &CPointShopPair::m_strComment,
    };
};

/// What the server may offer for reputation points.
class CShengWangShop_wqTable : public PointShopTable<CShengWangShop_wqTable> {
public:
    static constexpr std::string_view kTable = "ShengWangShop_wq";
    const CPointShopPair* GetShengWangShop_wqPair(std::int32_t nID) const { return Find(nID); }
};

/// What the server may offer for warrior points.
class CWuShiShop_wqTable : public PointShopTable<CWuShiShop_wqTable> {
public:
    static constexpr std::string_view kTable = "WuShiShop_wq";
    const CPointShopPair* GetWuShiShop_wqPair(std::int32_t nID) const { return Find(nID); }
};
