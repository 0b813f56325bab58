#pragma once
#include "Brisol/tables/ItemCounts.h"
#include "PellorEngine/Table.h"

struct CXunBao_Tu_wqPair {
    std::int32_t m_nXBID = 0;  // treasure map
    std::string m_strZhuYaoItemID;
    std::string m_strBaoXiang30;
    std::string m_strBaoXiang60;
    std::string m_strBaoXiang90;

    // Made from the cells above; a chest holds at most five items.
    std::vector<std::uint16_t> m_ulstZhuYaoItemID;  // the items that the map is known for
    ItemCounts m_BaoXiang30;
    ItemCounts m_BaoXiang60;
    ItemCounts m_BaoXiang90;
};

/// The treasure maps. Chests open after 30, 60 and 90 digs.
class CXunBao_Tu_wqTable : public Table<CXunBao_Tu_wqTable, CXunBao_Tu_wqPair> {
public:
    static constexpr std::string_view kTable = "XunBao_Tu_wq";
    static inline const Column<CXunBao_Tu_wqPair> kColumns[] = {
        &CXunBao_Tu_wqPair::m_nXBID,         &CXunBao_Tu_wqPair::m_strZhuYaoItemID,
        &CXunBao_Tu_wqPair::m_strBaoXiang30, &CXunBao_Tu_wqPair::m_strBaoXiang60,
        &CXunBao_Tu_wqPair::m_strBaoXiang90,
    };

    const CXunBao_Tu_wqPair* GetXunBao_Tu_wqPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CXunBao_Tu_wqPair& row);
};

struct CXunBao_Ku_wqPair {
    std::int32_t m_nKUID = 0;
    std::int32_t m_nXBID = 0;   // treasure map
    std::string m_strKUItemID;  // item*count
    std::int32_t m_nHowMany = 0;
    std::int32_t m_nShowItem = 0;

    std::uint16_t KuItemID = 0;  // made from m_strKUItemID
    std::uint16_t KuItemCount = 0;
};

/// What can be dug up.
class CXunBao_Ku_wqTable : public Table<CXunBao_Ku_wqTable, CXunBao_Ku_wqPair> {
public:
    static constexpr std::string_view kTable = "XunBao_Ku_wq";
    static inline const Column<CXunBao_Ku_wqPair> kColumns[] = {
        &CXunBao_Ku_wqPair::m_nKUID,    &CXunBao_Ku_wqPair::m_nXBID,     &CXunBao_Ku_wqPair::m_strKUItemID,
        &CXunBao_Ku_wqPair::m_nHowMany, &CXunBao_Ku_wqPair::m_nShowItem,
    };

    const CXunBao_Ku_wqPair* GetXunBao_Ku_wqPair(std::int32_t nID) const { return Find(nID); }
    /// What a treasure map hides, in file order.
    std::vector<const CXunBao_Ku_wqPair*> GetKuList(std::int32_t nXunBaoTuID) const;
    /// The items of all maps, each with its first count.
    ItemCounts GetShowItem() const;

    void LoadPair(CXunBao_Ku_wqPair& row);
};
