/*
 * Gathers requests for redrawing in static flags and serves them once a frame in Update, which
 * refreshes the open windows first, then the alerts, then the guide. OnSecond does the slower work
 * and saves by the frame clock that Update has stored in s_now.
 */
#include "Brisol/player/UIUpdate.h"

#include "Brisol/player/AskServer.h"
#include "Brisol/player/CharVar.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/WindowDefine.h"

namespace {

constexpr double kWaitSeconds = 0.5, kSaveSeconds = 60;
constexpr int kAlertSeconds = 5;

// The main bar shows what the windows before it have found.
constexpr eAllUIs kWithAlerts[] = {eUI_WQ_Fuli,       eUI_WQ_GameMain_Home,   eUI_WQ_GameMain_Fight,
                                   eUI_WQ_GameMain,   eUI_WQ_Fight_BiWuDaHui, eUI_WQ_GameMain_Profile,
                                   eUI_WQ_Hero_MingGe};

void ForEachOpen(void (Logic::*refresh)()) {
    for (const WindowDefine& window : AllWindows()) {
        Logic* logic = FindLogic(window.type);
        if (logic && logic->IsShow()) (logic->*refresh)();
    }
}

}  // namespace

void UIUpdate::ShowWait(bool bShow) {
    // Asking for the state it already has changes nothing, so repeated calls don't start the half
    // second again.
    if (GameMain::GetInstance()->GetGameState() != eGameState::eGame || s_waits == bShow) return;
    s_waits = bShow;
    s_waited = 0;
}

void UIUpdate::Update(const FrameTime& time) {
    if (time.realNow < s_now) {  // the clock has begun anew, as it does for each test
        // A save time from the old clock would lie ahead of the new one and hold back saving until
        // that caught up.
        s_lastSave = 0;
        AskedServer::EnteredWorld();
    }
    s_now = time.realNow;
    GameLogicManager* windows = GameLogicManager::GetInstance();
    // Returns before the flags are taken, so requests wait until the windows exist.
    if (!windows->UILogic()) return;
    if (GameMain::GetInstance()->GetGameState() != eGameState::eGame) s_waits = false;
    s_waited += time.realDelta;
    windows->SetUIVisable(eUI_WaitServer, s_waits && s_waited >= kWaitSeconds);
    AskedServer::Update(time.realDelta);
    // The flag is cleared before the windows refresh; a request made during that is kept for the
    // next frame.
    if (std::exchange(s_windows, false)) {
        if (GameMain::m_GameMainPlayer) CharVar::Instance()->SetNeedRefTaskList(*GameMain::m_GameMainPlayer);
        ForEachOpen(&Logic::Refresh);
    }
    AskedServer::KeepOff();  // drawn anew, a window turns its buttons on
    if (std::exchange(s_alerts, false)) CheckAllAlert();
    if (std::exchange(s_guide, false)) OnCheckGuide();
}

void UIUpdate::CheckAllAlert() {
    if (!GameMain::m_GameMainPlayer) return;
    for (eAllUIs type : kWithAlerts)
        if (Logic* logic = FindLogic(type)) logic->CheckAlert();
}

void UIUpdate::OnSecond() {
    // At midnight what comes each day can be had again. What ends then has ended a second later.
    using Clock = ConvertDataTimeHelper;
    const std::int64_t now = CServerTime::Instance()->GetNowTime();
    // If day 10 begins, the pair goes from (9, 9) to (10, 9) and a second later to (10, 10), so
    // the windows refresh twice.
    const std::pair days(Clock::DayOf(now), Clock::DayOf(now - 1));
    if (std::exchange(s_days, days) != days) NeedUpdateUI();
    if (++s_seconds % kAlertSeconds == 0) CheckAllAlert();
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->OnSecond();
    ForEachOpen(&Logic::RefreshTime);
    if (!GameMain::m_GameMainPlayer || s_now - s_lastSave < kSaveSeconds) return;
    GameMain::m_GameMainPlayer->SaveData();
    s_lastSave = s_now;
}
