#pragma once
#include <array>
#include <cstdint>
#include <map>
#include <vector>

struct CMaterialBaseRate_Elixir_wqPair;
struct CMaterialLevelRate_Elixir_wqPair;

/// The chances of what comes out of a batch. A better material and a higher level of the craft give better
/// things. The game server draws by the same chances.
class CLiveSkillRate {
public:
    /// By outcome, in ten-thousandths: 0 for nothing at all, else the quality from 1 to 5.
    using Rates = std::array<std::int32_t, 6>;

    CLiveSkillRate(const std::vector<CMaterialBaseRate_Elixir_wqPair>& base,
                   const std::vector<CMaterialLevelRate_Elixir_wqPair>& levels);
    /// Of forging and of alchemy, from the tables as they are now.
    static CLiveSkillRate Equip_Quality_Rate();
    static CLiveSkillRate Elixir_Quality_Rate();

    /// Level 0 has the chances without any craft. Null for a level or a material without chances.
    const Rates* GetQualityRate(std::int32_t nQuality, std::int32_t nLevel) const;
    /// Writes all of them to the log.
    void DebugPrintRate() const;

private:
    /// By the material's quality, then by level.
    std::map<std::int32_t, std::map<std::int32_t, Rates>> m_dictQualityRate;
};
