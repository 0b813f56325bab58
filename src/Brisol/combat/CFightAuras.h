#pragma once
#include <map>

#include "Brisol/messages/CBaseFightInfo.h"

/// The auras that act on a creature, and what they add to its attributes.
class CFightAuras {
public:
    /// True when the creature is better off: a new aura, or a higher level of one that it has. With 16 auras
    /// nothing changes any more.
    bool ApplyAuras(std::uint16_t shAurasID, std::uint16_t shAurasLevel);
    /// False for one that it hasn't.
    bool DelAuras(std::uint16_t shAurasID) { return m_Auras.erase(shAurasID) > 0; }
    bool HasAuras(std::uint16_t shAurasID) const { return m_Auras.contains(shAurasID); }
    /// Writes the sums of all auras into their layer.
    void ApplyAurasAttr(const CBaseFightInfo& info) const;

private:
    std::map<std::uint16_t, std::uint16_t> m_Auras;  // levels by id
};
