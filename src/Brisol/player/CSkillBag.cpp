#include "Brisol/player/CSkillBag.h"

#include <algorithm>

CSkillBag::CSkillBag(std::span<SCharSkill> places)
    : m_places(places),
      m_count(
          static_cast<std::size_t>(std::count_if(places.begin(), places.end(), [](const SCharSkill& skill) {
              return skill.ustSkillID != SCharSkill().ustSkillID;
          }))) {}

const SCharSkill* CSkillBag::GetSkillByID(std::uint16_t id) const {
    const auto skills = Skills();
    const auto found = std::find_if(skills.begin(), skills.end(),
                                    [id](const SCharSkill& skill) { return skill.ustSkillID == id; });
    return found == skills.end() ? nullptr : &*found;
}

bool CSkillBag::AddSkill(std::uint16_t id, std::int16_t level) {
    if (m_count == m_places.size() || id == SCharSkill().ustSkillID || GetSkillByID(id)) return false;
    m_places[m_count++] = {.bAvailable = 1, .stSkillLevel = level, .ustSkillID = id};
    return true;
}

bool CSkillBag::RemoveSkill(std::uint16_t id) {
    const SCharSkill* skill = GetSkillByID(id);
    if (!skill) return false;
    SCharSkill* const place = m_places.data() + (skill - m_places.data());
    *std::move(place + 1, m_places.data() + m_count, place) = {};
    --m_count;
    return true;
}

void CSkillBag::ClearAllSkills() {
    std::fill_n(m_places.begin(), m_count, SCharSkill());
    m_count = 0;
}
