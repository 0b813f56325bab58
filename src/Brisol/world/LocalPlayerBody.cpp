// The player as one sees him in a scene.
#include "Brisol/config/CSkillConfig.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/PlayerPower.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/CenterEffectLogic.h"
#include "Brisol/world/CMainRolePlayer.h"

CMainRolePlayer* LocalPlayer::Body() const {
    return static_cast<CMainRolePlayer*>(m_body.Get());
}
void LocalPlayer::SetBody(CMainRolePlayer* body) {
    // Read through the old body before it is replaced, so that after SetBody(nullptr) GetPos goes
    // on answering with the last place.
    m_pos = GetPos();
    m_body = body;
}
Vec3 LocalPlayer::GetPos() const {
    return m_body ? Body()->GetPos() : m_pos;
}
void LocalPlayer::StandStill() {
    if (Body()) Body()->ForceToStop();
}
void LocalPlayer::SetMoveSpeed(float speed) {
    // Written as a negation so that NaN is turned away together with zero and negative speeds; the
    // last good speed then stays.
    if (!(speed > 0)) return;
    // Kept even while there is no body, which is the case between two maps.
    m_fMoveSpeed = speed;
    if (Body()) Body()->SetMoveSpeed(speed);
}

void LocalPlayer::OnSecond() {
    const CSkillConfig& skills = *CSkillConfig::Instance();
    if (Body() && Body()->IsEctypeMap() && GetLevel() >= skills.m_nXPOpenLv)
        m_power->CheckAddPower(skills.m_nXPRestore);
    GameHeroMgr::GetInstance()->CheckHeroBreachTime();
}

bool CenterEffectLogic::IsEctypeMap() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->Body() && player->Body()->IsEctypeMap();
}
