/*
 * Turns item cells into item ids and counts while rows load, for two tables whose rows both carry
 * m_nXBID. GetKuList selects by that id, and GetShowItem gathers the items that LoadPair has read.
 */
#include "Brisol/tables/XunBaoTables.h"

#include "Brisol/tables/GameConstants.h"
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

void CXunBao_Tu_wqTable::LoadPair(CXunBao_Tu_wqPair& row) {
    if (!ListNumbers(row.m_strZhuYaoItemID, row.m_ulstZhuYaoItemID)) LogBadCell(row.m_strZhuYaoItemID);
    // A cell that fails is logged with its chest's name and the row's id, and the other chests are
    // still read.
    const auto read = [&row](std::string_view name, const std::string& cell, ItemCounts& chest) {
        if (!ReadItemCounts(cell, chest, eWQ_XunBao_BaoXiangItemMaxCount))
            DebugCustom::LogError("XunBao_Tu_wq " + std::string(name) +
                                  " is ERROR!!! Index=" + NumberText(row.m_nXBID));
    };
    read("BaoXiang30", row.m_strBaoXiang30, row.m_BaoXiang30);
    read("BaoXiang60", row.m_strBaoXiang60, row.m_BaoXiang60);
    read("BaoXiang90", row.m_strBaoXiang90, row.m_BaoXiang90);
}

std::vector<const CXunBao_Ku_wqPair*> CXunBao_Ku_wqTable::GetKuList(std::int32_t nXunBaoTuID) const {
    return FindAll([nXunBaoTuID](const CXunBao_Ku_wqPair& row) { return row.m_nXBID == nXunBaoTuID; });
}
ItemCounts CXunBao_Ku_wqTable::GetShowItem() const {
    ItemCounts items;
    // Rows without an item are left out. Counts aren't added up when several rows name the same
    // item.
    for (const CXunBao_Ku_wqPair& row : m_lst)
        if (row.KuItemID != 0) items.emplace(row.KuItemID, row.KuItemCount);
    return items;
}

void CXunBao_Ku_wqTable::LoadPair(CXunBao_Ku_wqPair& row) {
    // Fills the two fields that GetShowItem relies on.
    if (!ReadPart(row.m_strKUItemID, row.KuItemID, row.KuItemCount)) LogBadCell(row.m_strKUItemID);
}

template TableEntry TableOf<CXunBao_Tu_wqTable>(std::uint32_t);
template TableEntry TableOf<CXunBao_Ku_wqTable>(std::uint32_t);
