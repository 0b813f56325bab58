/*
 * Adds up how long LoginSession has been busy without a break and shows the panel only beyond 0.4
 * seconds, so short waits stay unseen.
 */
#include "Brisol/login/ProgressBarLogic.h"

#include "Brisol/login/LoginSession.h"

namespace {
constexpr double kShortWait = 0.4;  // seconds that need no explanation
}  // namespace

void ProgressBarLogic::UpdateUI(const FrameTime& time) {
    m_busyTime = LoginSession::GetInstance()->IsBusy() ? m_busyTime + time.realDelta : 0;
    if (SceneObject* panel = GetUI() ? GetUI()->GetPanel_ReLoginObject() : nullptr)
        panel->SetActive(m_busyTime > kShortWait);
}
