#pragma once
#include <array>
#include <map>

#include "PellorEngine/Table.h"

struct ProfessionItem {
    std::int32_t nItemID = 0;
    std::int32_t nItemCount = 0;
};

enum class eDiscount_wq_ShowType : std::int32_t {
    eShowType_None,
    eShowType_0,
    eShowType_3,
    eShowType_1,
    eShowType_2,
    eShowType_Max,
};
inline constexpr EnumText kDiscount_wq_ShowType[] = {{""}, {"0"}, {"3"}, {"1"}, {"2"}};

/// A discount pack: up to three items that are bought together.
struct CDiscount_wqPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nDiamondID = 0;  // the product that pays for it (CDiamondTable); none below 1
    std::int32_t m_nGetIten = 0;    // the item whose picture is shown
    std::string m_strItem;
    std::int32_t m_nTaskID = 0;  // counts the purchases: a task counter above 5999, else a character variable
    std::int32_t m_nCount = 0;   // purchases allowed
    std::int32_t m_nRMB = 0;
    std::int32_t m_nSilver = 0;
    std::int32_t m_nBuckshee = 0;
    std::int32_t m_nShowType = 0;  // the page that shows the pack
    std::int32_t m_nUnlockLv = 0;  // level from which it is offered
    std::int32_t m_nEffectiveTime = 0;
    std::string m_strShowName;
    std::string m_strProfessionItem;
    // Made from m_strItem; item 0 is an empty slot.
    std::array<std::uint16_t, 3> ustItemIDs{};
    std::array<std::uint32_t, 3> ustItemCounts{};
    std::map<std::int32_t, ProfessionItem> m_mapProfessionItem;  // by sect: the third item where it is empty

    bool IsUnlockLv(std::int32_t nLv) const { return nLv >= m_nUnlockLv; }
    /// How often the player has bought it.
    std::int32_t GetBought() const;
    /// As often as one may.
    bool IsBuy() const;
};

class CDiscount_wqTable : public Table<CDiscount_wqTable, CDiscount_wqPair> {
public:
    static constexpr std::string_view kTable = "Discount_wq";
    static inline const Column<CDiscount_wqPair> kColumns[] = {
        &CDiscount_wqPair::m_nID,         &CDiscount_wqPair::m_nDiamondID,
        &CDiscount_wqPair::m_nGetIten,    &CDiscount_wqPair::m_strItem,
        &CDiscount_wqPair::m_nTaskID,     &CDiscount_wqPair::m_nCount,
        &CDiscount_wqPair::m_nRMB,        &CDiscount_wqPair::m_nSilver,
        &CDiscount_wqPair::m_nBuckshee,   &CDiscount_wqPair::m_nShowType,
        &CDiscount_wqPair::m_nUnlockLv,   &CDiscount_wqPair::m_nEffectiveTime,
        &CDiscount_wqPair::m_strShowName, &CDiscount_wqPair::m_strProfessionItem,
    };

    const CDiscount_wqPair* GetDiscount_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The packs of a page.
    const std::vector<const CDiscount_wqPair*>& GetMapDiscountCSV(std::int32_t nType) const {
        return m_mapMapCSV.Get(nType);
    }

    void LoadPair(CDiscount_wqPair& row);

private:
    RowGroups<CDiscount_wqPair> m_mapMapCSV;
};

/// A step of the growth fund.
struct CChengZhangJiJin_wqPair {
    std::int32_t m_nCZID = 0;
    std::int32_t m_nMainLevel = 0;    // level of the main hero from which it can be claimed
    std::int32_t m_nGiveYuanBao = 0;  // premium currency
    std::int32_t m_nCharVarID = 0;    // character variable that is above 0 once it was claimed
};

/// Premium currency for reaching levels, once each.
class CChengZhangJiJin_wqTable : public Table<CChengZhangJiJin_wqTable, CChengZhangJiJin_wqPair> {
public:
    static constexpr std::string_view kTable = "ChengZhangJiJin_wq";
    static inline const Column<CChengZhangJiJin_wqPair> kColumns[] = {
        &CChengZhangJiJin_wqPair::m_nCZID,
        &CChengZhangJiJin_wqPair::m_nMainLevel,
        &CChengZhangJiJin_wqPair::m_nGiveYuanBao,
        &CChengZhangJiJin_wqPair::m_nCharVarID,
    };

    const CChengZhangJiJin_wqPair* GetChengZhangJiJin_wqPair(std::int32_t nID) const { return Find(nID); }
};
