#pragma once
#include <map>

#include "Brisol/messages/CBaseFightInfo.h"
#include "Brisol/tables/SharedEnums.h"
#include "platform/Math.h"

/// The auras that act on a creature, and what they add to its attributes.
class CFightAuras {
public:
    /// One that acts on somebody, or that somebody radiates.
    struct CAuras3 {
        Vec3 m_vOrigin{0}, m_vTarget{0};
        float m_fCircleRadius = 0, m_fAngle = 0;
        float m_fRectWidth = 0, m_fRectHeight = 0;
        float m_fCastRange = 0;
        std::uint16_t m_nID = 0, m_nLevel = 0;
        enumCastTarget m_eCastTargetType = enumCastTarget::casttarget_max;

        /// Its shape stays.
        void Clear() {
            m_vOrigin = m_vTarget = Vec3(0);
            m_fCastRange = 0;
            m_nID = m_nLevel = 0;
        }
    };
    /// The same on a map.
    struct CAuras2 {
        Vec2 m_vOrigin{0}, m_vTarget{0};
        float m_fCastRange = 0;
        std::uint16_t m_nID = 0, m_nLevel = 0;

        void Clear() { *this = {}; }
    };

    /// True when the creature is better off: a new aura, or a higher level of one that it has. With 16 auras
    /// nothing changes any more.
    bool ApplyAuras(std::uint16_t shAurasID, std::uint16_t shAurasLevel);
    /// False for one that it hasn't.
    bool DelAuras(std::uint16_t shAurasID);
    /// They do nothing until the next one comes or goes.
    void ClearAuras();
    /// Writes the sums of all auras into their layer.
    void ApplyAurasAttr(const CBaseFightInfo& info) const;

private:
    void CheckAurasVal();

    std::map<std::uint16_t, CAuras3> m_Auras;
    std::map<std::int32_t, SCharAttrChangeUnionData> m_ChangeFightLV1, m_ChangeFightLV2;  // by attribute
};
