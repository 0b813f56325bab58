#pragma once
#include <array>
#include <optional>
#include <span>

#include "Brisol/messages/CharacterRecord.h"

/// How long a skill can't be used, in milliseconds of UnManagedHelper::HQ_TimeGetTime.
struct SColdTime {
    bool bColddowning = false;
    std::uint32_t dwColdStartTime = 0, dwColdTime = 0;
};

/// The skills of a character record. They stand at the beginning of its places, without gaps.
class CSkillBag {
public:
    explicit CSkillBag(std::span<SCharSkill> places) : m_places(places) {}

    std::size_t GetSkillNum() const;
    /// Null for a skill that isn't there.
    const SCharSkill* GetSkillByID(std::uint16_t id) const;
    /// -1 for a skill that isn't there.
    std::int32_t GetSkillIndexById(std::int32_t id) const;
    /// Refuses a skill that is there already, and one more than there are places.
    bool AddSkill(std::uint16_t id, std::int16_t level);
    bool RemoveSkill(std::uint16_t id);
    void ClearAllSkills();

    /// Null for a skill that was never locked.
    const SColdTime* GetColdTimeByIndex(std::int32_t index) const;
    const SColdTime* GetColdTimeById(std::int32_t id) const {
        return GetColdTimeByIndex(GetSkillIndexById(id));
    }
    /// Also true for a skill that was never locked.
    bool IsSkillColdDownByIndex(std::int32_t index) const;
    bool IsSkillColdDownById(std::int32_t id) const { return IsSkillColdDownByIndex(GetSkillIndexById(id)); }
    /// Ends what is over; each frame.
    void Update();

private:
    std::span<SCharSkill> Skills() const { return m_places.first(GetSkillNum()); }

    std::span<SCharSkill> m_places;
    std::array<std::optional<SColdTime>, 10> m_stSkillColdTime;  // by place
};
