#pragma once
#include <functional>
#include <vector>

#include "Brisol/messages/CombatRecords.h"

class CItemStatus;

/// The timed statuses of a creature, good and bad ones, and what follows from them.
class CCharaFightStatus {
public:
    static constexpr std::size_t kMostStatus = 32;

    /// Monsters have no room for statuses.
    explicit CCharaFightStatus(std::size_t room) : m_slots(std::min(room, kMostStatus)) {}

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
    /// The first ones that were over or taken away, as they were then. Those that last by the server's clock
    /// are kept only when they are taken away.
    const std::vector<SCharacterBodyStatus>& EndedStatuses() const { return m_ended; }

    // What follows from those that are there.

    bool IsCanUsePhysicsSkill() const;
    bool IsCanUseMagicSkill() const;
    bool IsCanUseSkill() const { return IsCanUsePhysicsSkill() && IsCanUseMagicSkill(); }
    /// Shares that are added to what the creature learns: 0.5 for half as much again.
    float GetExpAddMul() const;
    float GetSkillExpAddMul() const;

private:
    using Test = std::function<bool(const SCharacterBodyStatus&, const CItemStatus&)>;
    bool Any(bool CItemStatus::*flag) const;
    float Sum(float CItemStatus::*share) const;
    bool Clear(const Test& test, bool onlyFirst = false);
    SCharacterBodyStatus* FindPlace(const CItemStatus& status);
    void Remember(const SCharacterBodyStatus& slot);

    std::vector<SCharacterBodyStatus> m_slots, m_ended;
};
