/*
 * Runs the reconnection as a state machine that Update moves on with each call. An attempt goes
 * from Lost through LoginServer, Pause and Gate to Allocated; SetAsked and Finish are called from
 * outside. SetStep stamps the time, from which each step measures its timeout.
 */
#include "Brisol/frame/GameReLogin.h"

#include "Brisol/frame/GameFrame.h"
#include "Brisol/frame/GameMain.h"
#include "Utilites/net/NetworkUtility.h"

namespace {
constexpr double kBetweenAttempts = 3, kConnectTime = 10, kPause = 2;
constexpr double kAnswerTime = 5;  // in the world; a map that loads may take longer
}  // namespace

void GameReLogin::SetStep(Step step) {
    m_step = step;
    m_stepTime = m_now;
}

void GameReLogin::Update(eGameState state, double now) {
    m_now = now;
    const bool lost = !NetworkUtility::IsConnected();
    if (m_bNotReLongin) return;
    const bool inWorld =
        state == eGameState::eLoading || state == eGameState::eGame || state == eGameState::eProbe;
    if (!inWorld) return;
    // A missing connection is normal between LoginServer and Gate, which have their own timeouts.
    // In the other steps it starts the sequence over.
    if (lost && (m_step == Step::None || m_step >= Step::Allocated)) SetStep(Step::Lost);
    UpdateInWorld(state);
}

void GameReLogin::UpdateInWorld(eGameState state) {
    const bool connected = NetworkUtility::IsConnected();
    const double passed = m_now - m_stepTime;
    GameFrame& frame = *GameFrame::GetInstance();
    switch (m_step) {
        case Step::Lost:
            // Counted from the start of the last attempt, not its end: after a ten-second timeout
            // the next begins at once. The initial -1000 lets the first one start without waiting.
            if (m_now - m_attemptTime < kBetweenAttempts) break;
            m_attemptTime = m_now;
            frame.ConnectLoginServer();
            SetStep(Step::LoginServer);
            break;
        case Step::LoginServer:
            if (connected) SetStep(Step::Pause);
            if (!connected && passed >= kConnectTime) SetStep(Step::Lost);
            break;
        case Step::Pause:
            if (passed < kPause) break;
            frame.ConnectGateServer();
            SetStep(Step::Gate);
            break;
        case Step::Gate:
            if (connected) {
                frame.SendAllocClient();
                SetStep(Step::Allocated);
            } else if (passed >= kConnectTime) {
                SetStep(Step::Lost);
            }
            break;
        case Step::Allocated:
        case Step::Asked:
            if (state == eGameState::eLoading || passed < kAnswerTime) break;
            NetworkUtility::Close();
            SetStep(Step::Lost);
            break;
        case Step::None:
            break;
    }
}
