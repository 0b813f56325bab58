#pragma once
#include "PellorEngine/Table.h"

struct CNpcShopItemPair {
    std::int32_t m_nID = 0;  // what lists, purchases and the profiteer's offers refer to
    std::int32_t m_nItemId = 0;
    std::int32_t m_nGoldPrice = 0;
    std::int32_t m_nSilverPrice = 0;  // money, for a piece or a profiteer's whole lot
    std::int32_t m_nNumber = 0;       // pieces in a profiteer's lot
    std::int32_t m_nWeight = 0;       // above 0 for goods of the travelling profiteer
    std::string m_strcomment;         // the good's name for analytics

    bool IsProfiteerShop() const { return m_nWeight > 0; }
};

/// The goods of the NPC shops.
class CNpcShopItemTable : public Table<CNpcShopItemTable, CNpcShopItemPair> {
public:
    static constexpr std::string_view kTable = "NpcShopItem";
    static inline const Column<CNpcShopItemPair> kColumns[] = {
        &CNpcShopItemPair::m_nID,          &CNpcShopItemPair::m_nItemId, &CNpcShopItemPair::m_nGoldPrice,
        &CNpcShopItemPair::m_nSilverPrice, &CNpcShopItemPair::m_nNumber, &CNpcShopItemPair::m_nWeight,
        &CNpcShopItemPair::m_strcomment,
    };

    const CNpcShopItemPair* GetNpcShopItemPair(std::int32_t nID) const { return Find(nID); }
};

struct CNpcShopListPair {
    std::int32_t m_nIndex = 0;
    std::int32_t m_nNpcID = 0;
    std::int32_t m_nNpcShopID = 0;  // row of the goods table
    std::int32_t m_nTaskID = 0;     // counts the player's purchases
    std::int32_t m_nTaskCount = 0;  // the most that a player may buy; below 1 there is no limit
    std::string m_strcomment;
};

/// Which goods each NPC sells, and how many of them to a player.
class CNpcShopListTable : public Table<CNpcShopListTable, CNpcShopListPair> {
public:
    static constexpr std::string_view kTable = "NpcShopList";
    static inline const Column<CNpcShopListPair> kColumns[] = {
        &CNpcShopListPair::m_nIndex,  &CNpcShopListPair::m_nNpcID,     &CNpcShopListPair::m_nNpcShopID,
        &CNpcShopListPair::m_nTaskID, &CNpcShopListPair::m_nTaskCount, &CNpcShopListPair::m_strcomment,
    };

    const CNpcShopListPair* GetNpcShopListPair(std::int32_t nID) const { return Find(nID); }
    /// The goods of an NPC in file order.
    std::vector<const CNpcShopListPair*> GetNpcShopItems(std::int32_t nNpcID) const;
};
