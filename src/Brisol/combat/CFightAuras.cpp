/*
 * Holds one level per aura id and the sums of what these auras add. A change to the set has
 * CheckAurasVal build both sums anew from the table, and ApplyAurasAttr then hands them to the
 * creature's attributes as one layer.
 */
#include "Brisol/combat/CFightAuras.h"

#include "Brisol/tables/BuffTables.h"

bool CFightAuras::ApplyAuras(std::uint16_t shAurasID, std::uint16_t shAurasLevel) {
    constexpr std::size_t kMost = 16;
    if (m_Auras.size() >= kMost) return false;
    const auto [held, isNew] = m_Auras.try_emplace(shAurasID);
    // With level 3 held, another 3 is refused and a 4 replaces it.
    if (!isNew && held->second.m_nLevel >= shAurasLevel) return false;
    held->second.m_nID = shAurasID;
    held->second.m_nLevel = shAurasLevel;
    CheckAurasVal();
    return true;
}

bool CFightAuras::DelAuras(std::uint16_t shAurasID) {
    if (m_Auras.erase(shAurasID) == 0) return false;
    CheckAurasVal();
    return true;
}

void CFightAuras::ClearAuras() {
    m_ChangeFightLV1.clear();
    m_ChangeFightLV2.clear();
}

void CFightAuras::CheckAurasVal() {
    // The loop adds to what is there, so old sums would count twice. An aura without a table row
    // stays held but adds nothing.
    ClearAuras();
    for (const auto& [id, aura] : m_Auras) {
        const CAurasPair* row = CAurasTable::Instance()->GetAuras(id, aura.m_nLevel);
        if (!row) continue;
        for (const auto& [attribute, change] : row->m_FightLV1)
            m_ChangeFightLV1[attribute].i64Value += change;
        for (const auto& [attribute, change] : row->m_FightLV2) {
            // Both parts are summed because the move rate is read from fValue and the other
            // attributes from i64Value.
            m_ChangeFightLV2[attribute].fValue += change.fValue;
            m_ChangeFightLV2[attribute].i64Value += change.i64Value;
        }
    }
}

void CFightAuras::ApplyAurasAttr(const CBaseFightInfo& info) const {
    info.SetLayer(FightLayer::Auras, m_ChangeFightLV1, m_ChangeFightLV2);
}
