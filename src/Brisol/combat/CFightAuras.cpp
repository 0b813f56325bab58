#include "Brisol/combat/CFightAuras.h"

#include "Brisol/tables/BuffTables.h"

bool CFightAuras::ApplyAuras(std::uint16_t shAurasID, std::uint16_t shAurasLevel) {
    constexpr std::size_t kMost = 16;
    if (m_Auras.size() >= kMost) return false;
    const auto [held, isNew] = m_Auras.emplace(shAurasID, shAurasLevel);
    return isNew || (held->second < shAurasLevel && (held->second = shAurasLevel, true));
}

void CFightAuras::ApplyAurasAttr(const CBaseFightInfo& info) const {
    std::map<std::int32_t, SCharAttrChangeUnionData> base, fight;
    for (const auto& [id, level] : m_Auras) {
        const CAurasPair* row = CAurasTable::Instance()->GetAuras(id, level);
        if (!row) continue;
        for (const auto& [attribute, change] : row->m_FightLV1) base[attribute].i64Value += change;
        for (const auto& [attribute, change] : row->m_FightLV2) {
            fight[attribute].fValue += change.fValue;
            fight[attribute].i64Value += change.i64Value;
        }
    }
    info.SetLayer(FightLayer::Auras, base, fight);
}
