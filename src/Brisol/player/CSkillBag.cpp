/*
 * Treats a span of skill places as a list packed at the front, and keeps a table of locks for the
 * first ten of them. The number of skills is counted from the places at each call, so no counter
 * has to be kept in step. AddSkill and RemoveSkill leave no gaps, on which Skills and the index
 * checks rest. The span owns nothing, so the places must outlive the bag.
 */
#include "Brisol/player/CSkillBag.h"

#include <algorithm>

#include "Utilites/DebugCustom.h"
#include "Utilites/UnManagedHelper.h"

std::size_t CSkillBag::GetSkillNum() const {
    return static_cast<std::size_t>(std::ranges::count_if(
        m_places, [](const SCharSkill& skill) { return skill.ustSkillID != SCharSkill().ustSkillID; }));
}

const SCharSkill* CSkillBag::GetSkillByID(std::uint16_t id) const {
    const std::int32_t index = GetSkillIndexById(id);
    return index < 0 ? nullptr : &m_places[static_cast<std::size_t>(index)];
}

std::int32_t CSkillBag::GetSkillIndexById(std::int32_t id) const {
    const auto skills = Skills();
    const auto found = std::ranges::find(skills, id, &SCharSkill::ustSkillID);
    return found == skills.end() ? -1 : static_cast<std::int32_t>(found - skills.begin());
}

bool CSkillBag::AddSkill(std::uint16_t id, std::int16_t level) {
    const std::size_t count = GetSkillNum();
    if (count == m_places.size() || id == SCharSkill().ustSkillID || GetSkillByID(id)) return false;
    m_places[count] = {.bAvailable = 1, .stSkillLevel = level, .ustSkillID = id};
    return true;
}

bool CSkillBag::RemoveSkill(std::uint16_t id) {
    const std::int32_t index = GetSkillIndexById(id);
    if (index < 0) return false;
    // The later skills move up by one and the place left over at the end is emptied: with four
    // skills, removing index 1 moves 2 and 3 to 1 and 2 and clears 3.
    const auto skills = Skills();
    *std::move(skills.begin() + index + 1, skills.end(), skills.begin() + index) = {};
    return true;
}

void CSkillBag::ClearAllSkills() {
    std::ranges::fill(Skills(), SCharSkill());
}

const SColdTime* CSkillBag::GetColdTimeByIndex(std::int32_t index) const {
    if (index < 0 ||
        index >= std::min(std::ssize(m_stSkillColdTime), static_cast<std::ptrdiff_t>(GetSkillNum())))
        return nullptr;
    const auto& time = m_stSkillColdTime[static_cast<std::size_t>(index)];
    return time ? &*time : nullptr;
}

bool CSkillBag::IsSkillColdDownByIndex(std::int32_t index) const {
    const SColdTime* time = GetColdTimeByIndex(index);
    return !time || time->bColddowning;
}

void CSkillBag::Update() {
    const auto now = static_cast<std::uint32_t>(UnManagedHelper::HQ_TimeGetTime());
    for (std::size_t i = 0; i < std::min(GetSkillNum(), m_stSkillColdTime.size()); ++i) {
        auto& time = m_stSkillColdTime[i];
        if (!time || !time->bColddowning) continue;
        // Unsigned subtraction holds across the wrap of the clock: from 4294967000 to 200 is 496
        // milliseconds, which ends a lock of 400.
        if (now - time->dwColdStartTime >= time->dwColdTime) {
            time->bColddowning = false;
        } else if (now < time->dwColdStartTime) {
            time->bColddowning = false;
            DebugCustom::LogError("skill bag colddown failed SkillID = " +
                                  std::to_string(m_places[i].ustSkillID));
        }
    }
}
