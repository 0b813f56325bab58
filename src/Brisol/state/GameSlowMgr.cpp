/*
 * Combines game speed, slow motion and pause into the one time scale of the application.
 */
#include "Brisol/state/GameSlowMgr.h"

#include "platform/Application.h"

GameSlowMgr* GameSlowMgr::Instance() {
    static auto* const s_instance = new GameSlowMgr;
    return s_instance;
}

void GameSlowMgr::Apply() const {
    // Speed 1.5 in a slow motion of 0.5 gives 0.75.
    Application::timeScale = m_bPause ? 0 : m_gameSpeed * (IsStart() ? m_fSpeed : 1);
}

void GameSlowMgr::SetGameSpeed(double speed) {
    m_gameSpeed = speed;
    Apply();
}

double GameSlowMgr::SetSlowMotion(double seconds, double speed) {
    m_fLiveTime = seconds;
    // A new slow motion replaces a running one.
    m_fCurTime = 0;
    m_fSpeed = std::clamp(speed, 0.0, 1.0);
    Apply();
    return GetRemSlowTime();
}

void GameSlowMgr::Pause(bool bPause) {
    m_bPause = bPause;
    Apply();
}

void GameSlowMgr::Update(const FrameTime& time) {
    if (!IsStart() || m_bPause) return;
    // Real time, or the slow motion would stretch itself.
    m_fCurTime += time.realDelta;
    Apply();
}
