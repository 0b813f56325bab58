/*
 * Turns the text cells of production rows into numbers: material ids, products by quality, an
 * affix range and rate maps. The LoadPair methods work in place on a row whose text columns are
 * already filled. Both level rate tables share ReadRates, since their row types are one.
 */
#include "Brisol/tables/ProductionTables.h"

#include "PellorEngine/ListCell.h"

void CBook_Elixir_wqTable::LoadPair(CBook_Elixir_wqPair& row) {
    if (!ListDistinct(row.m_strNeedItem, row.m_lstMaterialItemIDs)) LogBadCell(row.m_strNeedItem);
    std::size_t quality = 0;
    for (const std::string* cell : {&row.m_strItemID_Q1, &row.m_strItemID_Q2, &row.m_strItemID_Q3,
                                    &row.m_strItemID_Q4, &row.m_strItemID_Q5}) {
        const std::vector<std::string_view> values = Split(*cell, '*');
        // The step to the next quality happens here, so slot 0 stays unused: "3001*2" in
        // m_strItemID_Q1 gives id 3001 and count 2 in slot 1.
        row.m_aryQualityItemID[++quality] = NumberAt<std::int32_t>(values, 0);
        row.m_aryQualityItemCount[quality] = NumberAt<std::int32_t>(values, 1);
    }
}

void CBook_Equip_wqTable::LoadPair(CBook_Equip_wqPair& row) {
    if (!ListDistinct(row.m_strNeedItem, row.m_lstMaterialItemIDs)) LogBadCell(row.m_strNeedItem);
    const std::vector<std::string_view> range = Split(row.m_strAffixNum, '|');
    // A cell without '|' leaves both bounds at their default 0.
    if (range.size() < 2) return;
    row.ustMinAffixNum = NumberAt<std::uint16_t>(range, 0);
    row.ustMaxAffixNum = NumberAt<std::uint16_t>(range, 1);
}

/// Fills the rates; gives the first cell that has a bad part, or none.
static const std::string* ReadRates(CMaterialLevelRate_Elixir_wqPair& row) {
    std::int32_t quality = 0;
    const std::string* bad = nullptr;
    for (const std::string* cell :
         {&row.m_strRate1, &row.m_strRate2, &row.m_strRate3, &row.m_strRate4, &row.m_strRate5}) {
        // operator[] creates the inner map even for an empty cell, so the keys 1 to 5 exist after
        // the loop.
        auto& rates = row.m_dcitQualityRates[++quality];
        const auto add = [&rates](std::int32_t product, std::int32_t percent) {
            // emplace keeps the first percent when a product quality repeats.
            rates.emplace(product, percent);
        };
        // ListEach stands first in the condition, so the cells after a bad one are still read.
        if (!ListEach<std::int32_t, std::int32_t>(*cell, add) && !bad) bad = cell;
    }
    // Points into row, so it is valid only as long as the row is.
    return bad;
}
void CMaterialLevelRate_Elixir_wqTable::LoadPair(CMaterialLevelRate_Elixir_wqPair& row) {
    if (const std::string* bad = ReadRates(row)) LogBadCell(*bad);
}
void CMaterialLevelRate_Equip_wqTable::LoadPair(CMaterialLevelRate_Equip_wqPair& row) {
    if (const std::string* bad = ReadRates(row)) LogBadCell(*bad);
}

template TableEntry TableOf<CBook_Elixir_wqTable>(std::uint32_t);
template TableEntry TableOf<CBook_Equip_wqTable>(std::uint32_t);
template TableEntry TableOf<CMaterialBaseRate_Elixir_wqTable>(std::uint32_t);
template TableEntry TableOf<CMaterialBaseRate_Equip_wqTable>(std::uint32_t);
template TableEntry TableOf<CMaterialLevelRate_Elixir_wqTable>(std::uint32_t);
template TableEntry TableOf<CMaterialLevelRate_Equip_wqTable>(std::uint32_t);
