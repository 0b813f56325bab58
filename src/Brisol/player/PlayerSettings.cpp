// What settings answer by who plays.
#include "Brisol/config/CAcrossMapFindConfig.h"
#include "Brisol/config/CSkillConfig.h"
#include "Brisol/config/Cfg_Data.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"

namespace {
// Empty without a player, so the callers below treat that case like a skill that has not been
// learnt.
std::optional<std::int32_t> PlayerSkillLevel(std::uint16_t skill) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player ? player->GetSkillLevel(skill) : std::nullopt;
}
}  // namespace

// The beginner's time holds while the quest is in exactly the configured state; without a player
// or a record the normal time applies.
std::int32_t Cfg_Growth::GetHeroPracticeTime() const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const auto quest = player ? player->FindQuestInfoById(m_nPractice_Beginner_TaskID) : nullptr;
    const bool isBeginner = quest && quest->chState == m_nPractice_Beginner_TaskState;
    return isBeginner ? m_nPractice_Beginner_Time : m_nPractice_Time;
}

// The map on which the player stands is refused first. Otherwise one entry is enough that is the
// target, has it as its father map, or holds a configuration for it.
bool CAcrossMapFindConfig::CheckTargetMapCanAutoFindPath(std::int32_t nTargetMapID) const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (player && player->GetMapID() == nTargetMapID) return false;
    return std::any_of(m_mapAcrossMap.begin(), m_mapAcrossMap.end(), [nTargetMapID](const auto& entry) {
        const SAcrossMap& map = entry.second;
        return map.nMapID == nTargetMapID || map.nFatherMapID == nTargetMapID ||
               map.GetTargetMapCfg(nTargetMapID);
    });
}

// Gives the last skill of the first unbroken run that the player has. With B and C learnt out of
// A, B, C, D, A is skipped, B and C are taken in turn, and D ends the search with C.
std::uint16_t CSkillConfig::GetCurSkillByIndex(std::uint16_t ustProfession, std::int32_t nIndex) const {
    const CSkillRise* chain = FindChain(ustProfession, kNone, nIndex);
    std::uint16_t current = kNone;
    if (!chain) return current;
    for (std::uint16_t skill : chain->m_lstSkillID) {
        // Tests whether there is a level, not how high it is.
        if (PlayerSkillLevel(skill))
            current = skill;
        else if (current != kNone)
            break;
    }
    return current;
}

// Counts levels along the whole chain: a skill at place 2 with level 4 gives twice kLevelsPerSkill
// plus 4.
std::int32_t CSkillConfig::GetCurSkillLevel(std::uint16_t ustProfession, std::uint16_t ustSkillID,
                                            std::int32_t nIndex) const {
    const CSkillRise* chain = FindChain(ustProfession, ustSkillID, nIndex);
    if (!chain) return 0;
    const std::int32_t place = chain->Find(ustSkillID);
    // A negative place counts as the whole chain at full level.
    if (place < 0) return kLevelsPerSkill * static_cast<std::int32_t>(chain->m_lstSkillID.size());
    return kLevelsPerSkill * place + PlayerSkillLevel(ustSkillID).value_or(0);
}
