#pragma once
#include <functional>
#include <map>
#include <vector>

#include "Brisol/combat/StatusValues.h"
#include "Brisol/messages/BiologyPropID.h"
#include "Brisol/messages/CBaseFightInfo.h"
#include "Brisol/messages/CombatRecords.h"

class CItemStatus;

/// The timed statuses of a creature, good and bad ones, and what follows from them.
class CCharaFightStatus {
public:
    static constexpr std::size_t kMostStatus = 32;
    /// What a status does besides, as the skill table names it.
    enum ESpecialStatusFlag {
        eSSF_KillBiology,
        eSSF_BeAttackAddAttr,
        eSSF_AutoRelive,
        eSSF_ShareDamage,
        eSSF_SubAttrGetAttr,
        eSSF_Max,
    };

    /// Monsters have no room for statuses.
    explicit CCharaFightStatus(std::size_t room) : m_slots(std::min(room, kMostStatus)) {}
    /// These take the places of all that were there, and there is room for so many. False for more than can
    /// be.
    bool CreateFromData(std::span<const SCharacterBodyStatus> pData);

    /// One of a type takes the place of another unless they may be stacked; of a full stack the one that ends
    /// first goes. Without a duration in milliseconds it is that of the status. False when it is unknown, or
    /// when there is no room or a more important one.
    bool ApplyStatus(std::int32_t iStatusID, std::int32_t iStatusLevel, std::int64_t iStatusMaster,
                     std::uint32_t dwDurationTime = 0, std::uint32_t dwMasterDbId = 0);
    /// Game time has passed. True when a status has ended.
    bool CheckStatusClear(std::uint32_t milliseconds);

    // All tell whether there was one.

    /// The one in that place, from 0.
    bool ClearStatus(std::size_t index);
    bool ClearStatusFromID(std::int32_t StatusID);
    /// The first one of the same type as that one.
    bool ClearStatusByStatus(std::int32_t nStatusId, std::int32_t nStatusLevel);
    /// Those that somebody has put there, or only the harmful ones.
    bool ClearStatusByCharID(std::int64_t shCharID, bool IsClearDebuff);
    bool ClearStatusByDead();
    bool ClearAllStatus();

    bool IsHaveStatus(std::int32_t iStatus) const { return !GetBodyStatusByID(iStatus).IsNull(); }
    /// An empty record when there is none.
    SCharacterBodyStatus GetBodyStatusByID(std::int32_t nStatusID) const;
    std::size_t GetEnableStatusNum() const;
    /// All places, the empty ones among them.
    const std::vector<SCharacterBodyStatus>& GetBodyStatuses() const { return m_slots; }
    /// The first ones that were over or taken away, as they were then. Those that last by the server's clock
    /// are kept only when they are taken away.
    const std::vector<SCharacterBodyStatus>& EndedStatuses() const { return m_ended; }

    /// Those that were taken away since the last ClearStatusClearID, up to 32.
    const std::vector<std::int32_t>& GetStatusClearIDs() const { return m_nStatusClear; }
    void ClearStatusClearID() { m_nStatusClear.clear(); }

    // What follows from those that are there.

    const StatusValues& Values() const { return m_values; }
    bool CanMove() const { return m_values.bMoveFlag; }
    bool InUnContorl() const { return m_values.InUnContorl(); }
    enumStatusAnim GetCurStatusAnim() const { return m_values.nCurStatusAnim; }
    bool IsCanUseItem() const { return m_values.bUseItemFlag; }
    bool IsCanUsePhysicsSkill() const { return m_values.bUsePhysicsSkillFlag; }
    bool IsCanUseMagicSkill() const { return m_values.bUseMagicSkillFlag; }
    bool IsCanUseSkill() const { return IsCanUsePhysicsSkill() && IsCanUseMagicSkill(); }
    /// False for attack types that aren't there.
    bool IsHurtImmunity(std::int32_t Att_Type) const;
    /// Of skill types 1 to 3; 0 for others.
    std::int16_t GetChangedSkill_Hurt(std::int32_t i) const;
    std::int16_t GetChangedSkill_HurtPer(std::int32_t i) const;
    /// Shares that are added to what the creature learns: 0.5 for half as much again.
    float GetExpAddMul() const { return m_values.fExpMulAdd; }
    float GetSkillExpAddMul() const { return m_values.fSkillExpMulAdd; }

    // A shield absorbs damage until it is used up.

    void SetSuckDamge(float fDamge);
    std::int32_t GetSuckDamge() const { return m_values.stSuckMaxTemp; }
    void AddSuckDamgeMax(std::int32_t nDamge) { m_suckMax += nDamge; }
    /// So much of it is used up.
    void SetSuckDamgeMax(std::int32_t nDamge) { m_suckMax = std::max(m_suckMax - nDamge, 0); }
    void ClearSuckDameMax() { m_suckMax = 0; }
    std::int32_t GetSuckDamgeMax() const { return m_suckMax; }

    // Attributes that change when something happens, by their numbers in SCharAttrChange.

    /// What killing somebody brings. The first value stays.
    void AddKillBiologyAttr(std::int32_t AttrIndex, float nValue) {
        m_killAttrs.try_emplace(AttrIndex, nValue);
    }
    /// -1 for nothing.
    float GetKillBiologyAttr(std::int32_t AttrIndex) const;
    /// What losing of one attribute adds to a fight attribute (an enumFightLV2Attr). The first value stays.
    void AddLossAttrGetAttr(std::int32_t AttrIndex, std::int32_t LV2Index, float nValue) {
        m_lossAttrs[AttrIndex].try_emplace(LV2Index, nValue);
    }
    /// Null, with a line in the log, for nothing.
    const std::map<std::int32_t, float>* GetLossAttrGetAttr(std::int32_t AttrIndex) const;

private:
    using Test = std::function<bool(const SCharacterBodyStatus&, const CItemStatus&)>;
    bool Clear(const Test& test, bool onlyFirst = false);
    SCharacterBodyStatus* FindPlace(const CItemStatus& status);
    void Remember(const SCharacterBodyStatus& slot);
    void CheckBodyStatusVal();

    std::vector<SCharacterBodyStatus> m_slots, m_ended;
    std::vector<std::int32_t> m_nStatusClear;
    StatusValues m_values;
    std::int32_t m_suckMax = 0;
    std::map<std::int32_t, float> m_killAttrs;
    std::map<std::int32_t, std::map<std::int32_t, float>> m_lossAttrs;
};

/// What a skill with such a status adds: to an attribute, and to a fight attribute.
struct CSpecialSkillInfo {
    CCharaFightStatus::ESpecialStatusFlag shType = CCharaFightStatus::eSSF_Max;
    BiologyPropID AttrIndex = CharAttr_Max;
    enumFightLV2Attr eAddLV2Index = efigthAttr_Max;
    float fValue = 0;
    float fValueLV2 = 0;
};
