#pragma once
#include <span>

#include "Brisol/messages/CharacterRecord.h"

/// The skills of a character record. They stand at the beginning of its places, without gaps.
class CSkillBag {
public:
    explicit CSkillBag(std::span<SCharSkill> places);

    std::size_t GetSkillNum() const { return m_count; }
    /// Null for a skill that isn't there.
    const SCharSkill* GetSkillByID(std::uint16_t id) const;
    /// Refuses a skill that is there already, and one more than there are places.
    bool AddSkill(std::uint16_t id, std::int16_t level);
    bool RemoveSkill(std::uint16_t id);
    void ClearAllSkills();

private:
    std::span<SCharSkill> Skills() const { return m_places.first(m_count); }

    std::span<SCharSkill> m_places;
    std::size_t m_count;
};
