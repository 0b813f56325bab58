#include "Brisol/login/ProgressBarLogic.h"

#include "Brisol/frame/GameMain.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/ui/MessageBoxLogic.h"

namespace {
constexpr double kShortWait = 0.4;  // seconds that need no explanation
constexpr double kGiveUpAfter = 30;
}  // namespace

void ProgressBarLogic::UpdateUI(const FrameTime& time) {
    GameReLogin& reLogin = GameMain::GetInstance()->ReLogin();
    const bool isLost = reLogin.GetStep() != GameReLogin::Step::None;
    m_lostTime = isLost ? m_lostTime + time.realDelta : 0;
    if (!isLost) reLogin.m_bNotReLongin = false;
    if (m_lostTime > kGiveUpAfter && !std::exchange(reLogin.m_bNotReLongin, true))
        MessageBoxLogic::ShowAlarm(
            eString_client_EnumType::eEnumType_ExitGame_WarmInfo,
            +[](bool) { GameMain::GetInstance()->ExitGame(); });

    const bool isBusy = LoginSession::GetInstance()->IsBusy() || (isLost && !reLogin.m_bNotReLongin);
    m_busyTime = isBusy ? m_busyTime + time.realDelta : 0;
    if (SceneObject* panel = GetUI() ? GetUI()->GetPanel_ReLoginObject() : nullptr)
        panel->SetActive(m_busyTime > kShortWait);
}
