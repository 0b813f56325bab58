/*
 * Finds the highest tier that a total level reaches and the nearest one still ahead, then reports
 * both or adds the reached one's values to a fight bonus. It holds pointers to the rows, which
 * have to outlive it.
 */
#include "server/GreatMaster.h"

GreatMaster::GreatMaster(const DictionaryView<std::uint16_t, GreatMasterCfg>& tiers, int total)
    : m_total(total) {
    for (const auto& [level, tier] : tiers) {
        const bool reached = tier.m_ustNeedTotalLev <= total;
        const GreatMasterCfg*& place = reached ? m_tier : m_next;
        // Among reached tiers the greater need wins, among the others the smaller, so the table's
        // order doesn't matter. Needs of 10, 20 and 30 with a total of 20 give 20 as the tier and
        // 30 as the next.
        if (!place || reached == (tier.m_ustNeedTotalLev > place->m_ustNeedTotalLev)) place = &tier;
    }
}

SAllGreatMasterInfo GreatMaster::Info() const {
    return {m_tier ? m_tier->m_ustLev : std::uint16_t{0}, static_cast<std::uint16_t>(m_total),
            m_next ? m_next->m_ustNeedTotalLev : std::uint16_t{0}};
}

void GreatMaster::AddTo(FightBonus& bonus, std::uint16_t profession) const {
    if (!m_tier) return;
    // The values are for the first three professions; the others take those of the first.
    const GreatMasterCfg::Value* value = m_tier->GetValue(profession);
    if (!value) value = m_tier->GetValue(1);
    const std::pair<enumTovu_FightingLV2, std::uint32_t> added[] = {
        {enumTovu_FightingLV2::eFightingLV2_sAttack, value->m_unPrtAtt},
        {enumTovu_FightingLV2::eFightingLV2_sHPMax, value->m_unPrtHP},
        {enumTovu_FightingLV2::eFightingLV2_sDef, value->m_unPrtPhyDef}};
    for (const auto& [attribute, amount] : added)
        bonus.AddFight(static_cast<int>(attribute), static_cast<int>(amount));
}
