/*
 * Turns the text cells of the affix, suit and refining tables into numbers, lists and maps as each
 * row is loaded. Loading suits also builds an index across the rows, which leads from an item to
 * the ids of its suits; the suit's row then gives the effects for a number of parts.
 */
#include "Brisol/tables/EquipTables.h"

#include <algorithm>

#include "PellorEngine/ListCell.h"

void CEquipAffix_wqTable::LoadPair(CEquipAffix_wqPair& row) {
    const std::vector<std::string_view> values = Split(row.m_strAddAttr, '*');
    // A cell with fewer than four values leaves the four fields as they were, and nothing is
    // logged.
    if (values.size() < 4) return;
    row.m_nAddAttr_Type = NumberAt<std::int32_t>(values, 0);
    // The index also carries the percent mark: 105 is attribute 5 as a percentage, 5 the same
    // attribute as a plain value.
    row.m_nAddAttr_Index = NumberAt<std::int32_t>(values, 1);
    row.m_nAddAttr_Min = NumberAt<std::int32_t>(values, 2);
    row.m_nAddAttr_Max = NumberAt<std::int32_t>(values, 3);
}

void CEquipSuit_wqTable::LoadPair(CEquipSuit_wqPair& row) {
    for (std::int32_t item : {row.m_nEquipID1, row.m_nEquipID2, row.m_nEquipID3, row.m_nEquipID4,
                              row.m_nEquipID5, row.m_nEquipID6}) {
        if (item <= 0) continue;
        row.LstSuitPartItemId.push_back(item);
        std::vector<std::int32_t>& suits = m_dictItemSuits[item];
        // An item named twice in one row counts as two parts, but the suit is listed for it once.
        if (std::find(suits.begin(), suits.end(), row.m_nID) == suits.end()) suits.push_back(row.m_nID);
    }
    for (const std::string* cell : {&row.m_strEffects1, &row.m_strEffects2, &row.m_strEffects3}) {
        if (cell->empty()) continue;
        const auto parts = ListValues<std::int32_t, std::string_view>(*cell, '#');
        if (!parts) {
            LogBadCell(*cell);
            continue;
        }
        // Cells with the same number of parts add to one list instead of replacing each other.
        std::vector<AttributeEffect>& effects = row.DictSuitEffects[std::get<0>(*parts)];
        for (const AttributeEffect& effect : AttributeEffect::ParseList(std::get<1>(*parts)))
            effects.push_back(effect);
    }
}

bool CEquipSuit_wqPair::IsSuitPart(std::int32_t nItemId) const {
    return std::find(LstSuitPartItemId.begin(), LstSuitPartItemId.end(), nItemId) != LstSuitPartItemId.end();
}

const std::vector<AttributeEffect>* CEquipSuit_wqPair::GetAttributeEffectsByPartCount(
    std::int32_t nPartCount) const {
    const auto found = DictSuitEffects.find(nPartCount);
    return found == DictSuitEffects.end() ? nullptr : &found->second;
}

const std::vector<std::int32_t>* CEquipSuit_wqTable::GetSuitIdsByItemId(std::int32_t nItemId) const {
    const auto found = m_dictItemSuits.find(nItemId);
    return found == m_dictItemSuits.end() ? nullptr : &found->second;
}

void CJingLian_wqTable::LoadPair(CJingLian_wqPair& row) {
    // An item listed twice gets the sum of its counts: 2 and 3 make 5.
    const auto add = [&row](std::uint16_t item, std::int32_t count) { row.m_dictAffixCount[item] += count; };
    if (!ListEach<std::uint16_t, std::int32_t>(row.m_strAffixCount, add)) LogBadCell(row.m_strAffixCount);
}

template TableEntry TableOf<CEquipAffix_wqTable>(std::uint32_t);
template TableEntry TableOf<CEquipSuit_wqTable>(std::uint32_t);
template TableEntry TableOf<CJingLian_wqTable>(std::uint32_t);
