#include "Brisol/world/CMainRolePlayer.h"

#include "Brisol/frame/GameMain.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/roster/GameHeroMgr.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/CAPet.h"
#include "Brisol/world/LocalPlayer.h"
#include "PellorEngine/sound/SoundManager.h"

CMainRolePlayer::CMainRolePlayer(std::int64_t uid) : CPlayer(uid, 0), m_uCurRunSoundHandler(kNoSound) {}

CMainRolePlayer::~CMainRolePlayer() {
    SoundManager::GetInstance()->StopSound(m_uCurRunSoundHandler);
}

void CMainRolePlayer::ForceToStop() {
    Walk().Stop();
    m_heldUp = 1;
}

// One hears the steps of the local player alone.
void CMainRolePlayer::SoundRun() {
    SoundManager& sounds = *SoundManager::GetInstance();
    if (!Walk().IsMoving())
        sounds.StopSound(std::exchange(m_uCurRunSoundHandler, kNoSound));
    else if (!sounds.IsPlaying(m_uCurRunSoundHandler))
        m_uCurRunSoundHandler =
            GameLogicManager::GetInstance()->AutoSound(eSound_Type::eRC_Sound_Run_WarriorMale);
}

bool CMainRolePlayer::IsDied() const {
    return m_bKilled || (GameMain::m_GameMainPlayer && GameMain::m_GameMainPlayer->IsDied());
}

void CMainRolePlayer::OnFallen() {
    Send(Msg_C_S_ReturnMainCity{.bDie = true});
}

void CMainRolePlayer::Update(const FrameTime& time) {
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    if (const std::int32_t look = hero ? hero->GetResID() : 0; look > 0) GetFigure().Show(look);
    m_heldUp -= time.realDelta;
    if (m_heldUp > 0) Walk().StopSteering();
    CBiology::Update(time);
    SoundRun();
    m_report.Update(Walk(), time.realDelta);
    CAPet::ShowBeside(*this);
}
