/*
 * Runs the loading screen: UpdateUI shows the progress while the game is in eLoading, draws a new
 * random tip from the table once the old one has stood long enough, and ends a wait that takes too
 * long. While the player is entering a map, SetVisible does nothing, so the wait has to end before
 * the screen can close.
 */
#include "Brisol/ui/LoadingMapLogic.h"

#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CLoadingTipsTable.h"
#include "platform/Format.h"
#include "platform/Random.h"

namespace {
constexpr double kTipSeconds = 3;
constexpr double kMostSeconds = 15;  // a lost answer must not lock the player out
}  // namespace

void LoadingMapLogic::SetVisible(bool bVisable) {
    if (GameMain::GetInstance()->IsLoginingMap()) return;
    LogicOf::SetVisible(bVisable);
    if (bVisable) return;
    // Clears the text and stops the tips, so that the next loading doesn't begin with the old
    // percentage.
    ResetLoadingInfo();
    m_isStart = false;
}

void LoadingMapLogic::UpdateUI(const FrameTime& time) {
    GiveUpWaiting(time.realDelta);
    const GameMain& game = *GameMain::GetInstance();
    if (IsShow() && game.GetGameState() == eGameState::eLoading)
        SetLoadingInfo(game.GetLoadInfo(), game.GetLoadPercent());
    if (!m_isStart || !GetUI()) return;
    m_currentTime += time.realDelta;
    const CLoadingTipsTable* tips = CLoadingTipsTable::Instance();
    // An empty table would leave no row to draw.
    if (m_currentTime <= kTipSeconds || tips->Rows().empty()) return;
    m_currentTime = 0;
    const int tip = Random::Shared().Int(0, static_cast<int>(tips->Rows().size()));
    SetLoadingInfo(tips->Rows()[static_cast<std::size_t>(tip)].m_strinfo);
}

void LoadingMapLogic::GiveUpWaiting(double delta) {
    GameMain& game = *GameMain::GetInstance();
    const bool waits = game.IsLoginingMap() && game.GetGameState() != eGameState::eLoading;
    // Counts only an unbroken wait after the loading itself: 10 seconds, then one frame in
    // eLoading, and it starts from 0 again.
    m_waited = waits ? m_waited + delta : 0;
    if (m_waited <= kMostSeconds) return;
    // Must come before SetVisible, which ignores calls while this flag is set.
    game.SetIsLoginingMap(false);
    SetVisible(false);
}

void LoadingMapLogic::SetLoadingInfo(const std::string& text, float val) {
    // A value of 0.256 is shown as "25.60%" after the text.
    SetProgress(FormatText("{0}{1:F2}%", text, val * 100));
}

void LoadingMapLogic::SetLoadingInfo(const std::string& name) {
    if (GetUI()) SetText(GetUI()->GettipsObject(), name);
}

void LoadingMapLogic::SetProgress(const std::string& text) {
    if (!GetUI() || !GetUI()->GetSliderObject()) return;
    GetUI()->GetSliderObject()->SetValue(1);
    SetText(GetUI()->Getpb_valObject(), text);
}
