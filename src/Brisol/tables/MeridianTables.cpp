/*
 * Parses the needs and effects of meridian rows and of the point rows that belong to them, and
 * finds points by meridian, rank and level. Cells of needs are split at '*', and their fields are
 * set only when enough values are present. Effect cells go through AttributeEffect.
 */
#include "Brisol/tables/MeridianTables.h"

#include "PellorEngine/ListCell.h"

namespace {
// "1*4*3" becomes a need by rank with the values 4 and 3, and "2*501" a need for skill 501. The
// number of values must match the kind exactly.
CHeroJingMai_wqPair::SNeedSkill ReadNeedSkill(std::string_view cell) {
    using enum CHeroJingMai_wqPair::SNeedSkill::ENeedSkillType;
    const std::vector<std::string_view> values = Split(cell, '*');
    const auto kind = NumberAt<std::int32_t>(values, 0);
    if (kind == 1 && values.size() == 3)
        return {eType_SkillRank, NumberAt<std::int32_t>(values, 1), NumberAt<std::int32_t>(values, 2)};
    if (kind == 2 && values.size() == 2) return {eType_SkillID, NumberAt<std::int32_t>(values, 1)};
    // An empty cell and an unknown form both end here as a default need, and nothing is logged.
    return {};
}
}  // namespace

void CHeroJingMai_wqTable::LoadPair(CHeroJingMai_wqPair& row) {
    m_ranks.Add(row.m_nRank, row);
    row.sNeedSkill = ReadNeedSkill(row.m_strNeedSkill);
    // With fewer than two values the field keeps its default; the item need below follows the same
    // rule.
    if (const std::vector<std::string_view> values = Split(row.m_strNeddAttribute, '*'); values.size() > 1)
        row.sNeddAttribute = {NumberAt<std::int32_t>(values, 0), NumberAt<std::int32_t>(values, 1)};
    if (const std::vector<std::string_view> values = Split(row.m_strNeedItem, '*'); values.size() > 1)
        row.sNeedItem = {NumberAt<std::uint16_t>(values, 0), NumberAt<std::uint16_t>(values, 1)};

    // The keys are the numbers in the column names, so they have gaps and are not positions in
    // this list. The strings are held by reference to the row.
    const std::pair<std::int32_t, const std::string&> cells[] = {
        {0, row.m_strEffect0}, {1, row.m_strEffect1}, {3, row.m_strEffect3},
        {5, row.m_strEffect5}, {7, row.m_strEffect7}, {9, row.m_strEffect9},
    };
    // Only layers with effects get an entry, so a reader of the map must expect missing keys.
    for (const auto& [layer, cell] : cells)
        if (std::vector<AttributeEffect> effects = AttributeEffect::ParseList(cell); !effects.empty())
            row.m_dictExtraEffect[layer] = std::move(effects);
}

void CHeroXueWei_wqTable::LoadPair(CHeroXueWei_wqPair& row) {
    if (const std::vector<std::string_view> values = Split(row.m_strNeedMaterial, '*'); values.size() > 1) {
        row.m_nItemID = NumberAt<std::uint16_t>(values, 0);
        row.m_nItemCount = NumberAt<std::int32_t>(values, 1);
    }
    row.m_stEffect = AttributeEffect(row.m_strActiveEffect);
    row.m_lstTotalEffect = AttributeEffect::ParseList(row.m_strTotalActiveEffect);
}

// Searches by all three values together, as the row's own id plays no part here.
const CHeroXueWei_wqPair* CHeroXueWei_wqTable::GetXueWei(std::int32_t nVeinID, std::int32_t nRank,
                                                         std::int32_t nLevel) const {
    return FindIf([=](const CHeroXueWei_wqPair& row) {
        return row.m_nJIngMainID == nVeinID && row.m_nRank == nRank && row.m_nLevel == nLevel;
    });
}

// Leaves out the level and so collects all points of one rank of the meridian.
std::vector<const CHeroXueWei_wqPair*> CHeroXueWei_wqTable::GetXueWei(std::int32_t nVeinID,
                                                                      std::int32_t nRank) const {
    return FindAll(
        [=](const CHeroXueWei_wqPair& row) { return row.m_nJIngMainID == nVeinID && row.m_nRank == nRank; });
}

template TableEntry TableOf<CHeroJingMai_wqTable>(std::uint32_t);
template TableEntry TableOf<CHeroXueWei_wqTable>(std::uint32_t);
