/*
 * Computes the chances of six outcomes for each material quality and skill level, in parts of
 * 10000. The constructor takes the base rates, applies each level's percentages and evens out the
 * sum; GetQualityRate then only looks up the result. Equipment and elixirs differ just in the
 * tables they come from.
 */
#include "Brisol/home/CLiveSkillRate.h"

#include "Brisol/tables/ProductionTables.h"
#include "Utilites/DebugCustom.h"
#include "platform/Format.h"

namespace {

constexpr std::int32_t kCertain = 10000;

/// What the better outcomes leave is the chance of nothing. Where they ask for more than there is, the best
/// get theirs first.
void FixLevelRateSum(CLiveSkillRate::Rates& rates) {
    // For 3000, 4000, 5000, 2000, 1000 in outcomes 1 to 5, the top three take 8000, outcome 2 is
    // cut to 2000, and outcomes 1 and 0 get nothing.
    std::int32_t remaining = kCertain;
    for (std::size_t i = rates.size() - 1; i > 0; --i) {
        rates[i] = std::min(rates[i], remaining);
        remaining -= rates[i];
    }
    rates[0] = remaining;
}

template <typename Base, typename Levels>
CLiveSkillRate FromTables() {
    // With either table missing the result is empty, and GetQualityRate returns null for
    // everything.
    if (!Base::Instance() || !Levels::Instance()) return {{}, {}};
    return {Base::Instance()->Rows(), Levels::Instance()->Rows()};
}

}  // namespace

CLiveSkillRate::CLiveSkillRate(const std::vector<CMaterialBaseRate_Elixir_wqPair>& base,
                               const std::vector<CMaterialLevelRate_Elixir_wqPair>& levels) {
    for (const auto& row : base) {
        auto& byLevel = m_dictQualityRate[row.m_nQuality];
        byLevel[0] = {row.m_nRate0, row.m_nRate1, row.m_nRate2, row.m_nRate3, row.m_nRate4, row.m_nRate5};
        for (const auto& level : levels) {
            // Level 0 holds the base rates as they stand in the table, so a row for it must not
            // replace them.
            if (level.m_nLV == 0) continue;
            Rates rates = byLevel[0];
            if (const auto changes = level.m_dcitQualityRates.find(row.m_nQuality);
                changes != level.m_dcitQualityRates.end())
                for (const auto& [outcome, percent] : changes->second)
                    if (outcome >= 0 && outcome < std::ssize(rates)) {
                        std::int32_t& rate = rates[static_cast<std::size_t>(outcome)];
                        // The percentage is relative: 2000 with 50 becomes 3000, not 7000. The
                        // product is formed in 64 bits so that it can't overflow before the clamp.
                        const std::int64_t changed = rate + std::int64_t{rate} * percent / 100;
                        rate =
                            static_cast<std::int32_t>(std::clamp<std::int64_t>(changed, -kCertain, kCertain));
                    }
            // Also overwrites outcome 0, so a percentage given for that one has no effect.
            FixLevelRateSum(rates);
            byLevel[level.m_nLV] = rates;
        }
    }
}

CLiveSkillRate CLiveSkillRate::Equip_Quality_Rate() {
    return FromTables<CMaterialBaseRate_Equip_wqTable, CMaterialLevelRate_Equip_wqTable>();
}
CLiveSkillRate CLiveSkillRate::Elixir_Quality_Rate() {
    return FromTables<CMaterialBaseRate_Elixir_wqTable, CMaterialLevelRate_Elixir_wqTable>();
}

// The pointer leads into this object's map, so it is valid only as long as the object lives; don't
// take it from a temporary.
const CLiveSkillRate::Rates* CLiveSkillRate::GetQualityRate(std::int32_t nQuality,
                                                            std::int32_t nLevel) const {
    const auto quality = m_dictQualityRate.find(nQuality);
    if (quality == m_dictQualityRate.end()) return nullptr;
    const auto level = quality->second.find(nLevel);
    return level == quality->second.end() ? nullptr : &level->second;
}

void CLiveSkillRate::DebugPrintRate() const {
    for (const auto& [quality, levels] : m_dictQualityRate) {
        std::string text = FormatText("===== 材料品质：{0} ===== ", quality);
        for (const auto& [level, rates] : levels)
            text += FormatText("\n{0}, {1}, {2}, {3}, {4}, {5}, {6}", level, rates[0], rates[1], rates[2],
                               rates[3], rates[4], rates[5]);
        DebugCustom::Log(text);
    }
}
