#pragma once
#include <map>
#include <span>
#include <string_view>
#include <vector>

#include "Brisol/combat/CCharaFightStatus.h"
#include "Brisol/combat/CFightAuras.h"
#include "Brisol/world/FightTargets.h"

class CBiology;

/// Of an arena's map, where one waits before the fight and after it.
enum class emArenaStatus { emArnST_InMap, emArnST_Ready, emArnST_Fight, emArnST_Max };

/// What strengthens a creature for a time, and is seen on it.
struct CCreatureBuffInfo {
    std::uint32_t uBuffID = 0;    // of the table AltarBuff
    std::uint32_t uEffectID = 0;  // the handle of what one sees
    double uLeftTime = 0;         // seconds
};

/// What a creature has because it fights: enemies, attributes, statuses and auras.
///     if (Fighter* wolf = creature.GetFighter()) attack = wolf->Info().m_sFightLV2.sAtt.GetFinalVal();
class Fighter {
public:
    explicit Fighter(CBiology& owner);
    Fighter(const Fighter&) = delete;

    /// The local player's are those of its record.
    CBaseFightInfo Info();
    CCharaFightStatus& Status() { return m_status; }
    const CCharaFightStatus& Status() const { return m_status; }
    const CFightAuras& Auras() const { return m_auras; }
    FightTargets& Targets() { return m_targets; }
    const FightTargets& Targets() const { return m_targets; }

    /// Somebody puts a status on it. Those that do good never come from an enemy.
    bool AddStatus(std::int32_t nStatusID, std::int32_t nStatusLevel, const CBiology& master);
    /// It is as well as before, without statuses, and bears nobody a grudge.
    void ExitFight();
    /// By its place, and by its id. False when there was none.
    bool ClearStatus(std::size_t index);
    bool ClearStatusFromID(std::int32_t nStatusID);
    /// The dead take none. False when nothing changes.
    bool AddAuras(std::uint16_t shAurasId, std::uint16_t shAurasLevel);
    bool DelAuras(std::uint16_t shAurasId);
    /// The clip that shows what a status does to it; empty while it stands there as usual.
    std::string_view StatusClip() const;

    /// These are the buffs that it has: others end, and the times of those that it had already are set.
    void SyncBuff(std::span<const CCreatureBuffInfo> buffs);
    void RemoveBuff(std::uint32_t uBuffID);

    /// The element of its blows, an index of FightingDataLV2::sElements. The local player's is that of the
    /// record.
    std::int16_t GetUseElementAtt() const;
    void SetUseElementAtt(std::int16_t stUseElementAtt) { m_stUseElementAtt = stUseElementAtt; }

    /// emArnST_Max for who is on no such map.
    void SetArenaStatus(emArenaStatus status) { m_emArnStatus = status; }
    /// It stands on such a map and may not move yet, or any more.
    bool WaitsInArena() const {
        return m_emArnStatus == emArenaStatus::emArnST_InMap || m_emArnStatus == emArenaStatus::emArnST_Ready;
    }
    /// Neither waits there nor is held by a status.
    bool CanMove() const { return !WaitsInArena() && m_status.CanMove(); }
    /// Whether blows harm it.
    bool CanBalance() const;

    /// Its usual blow; 0 for the first one of FightCfg. False, and it has none, unless that is an active
    /// skill.
    bool SetAttackSkill(std::int32_t nSkillID = 0, std::int32_t nSkillLv = 1);
    std::uint16_t GetAttackSkillID() const { return static_cast<std::uint16_t>(m_nAttackSkillID); }
    std::int32_t GetAttackSkillLv() const { return m_nAttackSkillLv; }
    /// Seconds of game time have passed: whether it is ready for the next usual blow. After that,
    /// ResetActionValue.
    bool UpdateActionValue(double seconds) { return (m_fCurActionValue += seconds) >= m_fActionValueMax; }
    void ResetActionValue() { m_fCurActionValue = 0; }

    /// Seconds of game time.
    void Update(double seconds);

private:
    void AddBuff(const CCreatureBuffInfo& buff);
    void UpdateBuffs(double seconds);
    /// What its statuses do by themselves.
    void CheckCharaBodyStatusDamage();
    void ApplyStatusAttr();
    void LogClearedStatuses();

    CBiology& m_owner;
    FightingDataLV1 m_sFightLV1{};
    FightingDataLV2 m_sFightLV2{};
    CCharaFightStatus m_status;
    CFightAuras m_auras;
    FightTargets m_targets;
    emArenaStatus m_emArnStatus = emArenaStatus::emArnST_Max;
    std::int32_t m_nAttackSkillID = 0, m_nAttackSkillLv = 1;
    double m_fActionValueMax = 0, m_fCurActionValue = 0;  // seconds
    double m_sinceCheck = 0;
    std::int16_t m_stUseElementAtt = 0;
    std::map<std::uint32_t, CCreatureBuffInfo> m_dicBuff;
    bool m_isDead = false;
};
