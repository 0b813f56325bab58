/*
 * Turns strokes and taps into skills and walks of the player's own body. Call_Custom looks up the
 * skills under a stroke's name and tries one of them, and a roll goes through it with the name
 * from the configuration.
 */
#include "Brisol/world/CFingerMgr.h"

#include "Brisol/config/CSkillConfig.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/PlayerControl.h"
#include "Brisol/world/SkillUse.h"

namespace {
CMainRolePlayer* OwnBody() {
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    return body && !body->IsDied() && body->IsEctypeMap() ? body : nullptr;
}
}  // namespace

bool CFingerMgr::Call_Custom(const std::string& strCustomName) {
    CMainRolePlayer* body = OwnBody();
    const auto* skills = body ? CClientSkillTable::Instance()->GetFingerSkill(strCustomName) : nullptr;
    if (!skills) return false;
    // Searched from the back, and only the first hit is tried: if it can't be used, no earlier
    // skill takes its place.
    const auto learned = std::find_if(skills->rbegin(), skills->rend(), [body](std::uint32_t skill) {
        return body->Skills().Learned().GetSkill(skill) != nullptr;
    });
    if (learned == skills->rend() || !body->Skills().TryUseSkill(*learned)) return false;
    body->SetAttackStage(eAttackStage::eAttackStage_WaitGestureSkillEnd);
    return true;
}

bool CFingerMgr::OnSingleTap_Lua(float x, float z) {
    return PlayerControl::Instance()->WalkTo({x, z});
}

bool CFingerMgr::FingerGestureRoll(Vec2 place) {
    CMainRolePlayer* body = OwnBody();
    const CSkillConfig& config = *CSkillConfig::Instance();
    if (!body || config.m_strRollName.empty() || place == body->GetPlace() ||
        GameMain::m_GameMainPlayer->GetLevel() < config.m_nXPOpenLv)
        return false;
    // The place is set before the skill is tried, and taken back if nothing comes of it.
    body->SetLastTapPos(place);
    const bool rolls = Call_Custom(config.m_strRollName);
    if (!rolls) body->SetLastTapPos({});
    return rolls;
}

std::string CFingerMgr::NameOf(Vec2 stroke) {
    // A tie counts as vertical, so (3, 3) is "up"; a stroke of no length is "down".
    if (std::abs(stroke.x) > std::abs(stroke.y)) return stroke.x > 0 ? "right" : "left";
    return stroke.y > 0 ? "up" : "down";
}
