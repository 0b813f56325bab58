#pragma once
#include <vector>

#include "Brisol/combat/CCharaFightStatus.h"
#include "Brisol/combat/CFightAuras.h"
#include "Brisol/combat/DamageEffects.h"

class CBiology;
struct SCharAttrChange;

/// What a creature has because it fights: attributes, statuses and auras.
///     if (Fighter* wolf = creature.GetFighter()) attack = wolf->Info().m_sFightLV2.sAtt.GetFinalVal();
class Fighter {
public:
    explicit Fighter(CBiology& owner);
    Fighter(const Fighter&) = delete;

    /// The local player's are those of its record.
    CBaseFightInfo Info();
    const CCharaFightStatus& Status() const { return m_status; }
    const CFightAuras& Auras() const { return m_auras; }
    DamageEffects& Effects() { return m_effects; }

    /// The server tells new values of its attributes.
    void ApplyAttrs(const std::vector<SCharAttrChange>& changes);
    /// Somebody puts a status on it. A harmful one needs a master who may attack the creature, or itself.
    bool AddStatus(std::int32_t nStatusID, std::int32_t nStatusLevel, const CBiology& master);
    void ClearAllStatus();
    /// By its place, and by its id. False when there was none.
    bool ClearStatus(std::size_t index);
    bool ClearStatusFromID(std::int32_t nStatusID);
    /// The dead take none. False when nothing changes.
    bool AddAuras(std::uint16_t shAurasId, std::uint16_t shAurasLevel);
    bool DelAuras(std::uint16_t shAurasId);
    /// Seconds of game time.
    void Update(double seconds);

private:
    void ApplyStatusAttr();

    CBiology& m_owner;
    FightingDataLV1 m_sFightLV1{};
    FightingDataLV2 m_sFightLV2{};
    CCharaFightStatus m_status;
    CFightAuras m_auras;
    DamageEffects m_effects;
    double m_sinceCheck = 0;
};
