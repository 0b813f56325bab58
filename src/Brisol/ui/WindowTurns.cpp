/*
 * Keeps a first-in, first-out queue of windows and cutscene starters, and remembers the one window
 * whose turn it is. Open tries the queue at once, while Play only adds to it, so a cutscene waits
 * for a later Update. A turn ends when its window is no longer shown or gives up.
 */
#include "Brisol/ui/WindowTurns.h"

#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/InputMgr.h"
#include "Brisol/ui/Logic.h"

namespace {

struct Turn {
    Logic* window;  // null for a cutscene
    Delegate<void()> show;
};
std::vector<Turn> s_waiting;
const Logic* s_current = nullptr;

bool IsPlayerBusy() {
    return BattleState::IsUnderWay || BattleState::IsFight || HotKeyManager::GetInstance()->IsPass() ||
           GameMain::GetInstance()->GetGameState() == eGameState::eLoading;
}

}  // namespace

void WindowTurns::Open(Logic& window, Delegate<void()> show) {
    s_waiting.push_back({&window, std::move(show)});
    Update();
}

void WindowTurns::Play(Delegate<void()> play) {
    s_waiting.push_back({nullptr, std::move(play)});
}

void WindowTurns::GiveUp(const Logic& window) {
    std::erase_if(s_waiting, [&window](const Turn& turn) { return turn.window == &window; });
    if (s_current == &window) s_current = nullptr;
}

void WindowTurns::Close(Logic& window) {
    GiveUp(window);
    if (window.IsShow()) window.SetVisible(false);
}

void WindowTurns::ComeAgain() {
    // Goes ahead of all that waits; with no show delegate, Update just makes the window visible
    // again.
    if (IsTaken()) s_waiting.insert(s_waiting.begin(), {const_cast<Logic*>(s_current), {}});
}

bool WindowTurns::IsWaiting(const Logic& window) {
    return std::ranges::find(s_waiting, &window, &Turn::window) != s_waiting.end();
}

bool WindowTurns::IsTaken() {
    return s_current && s_current->IsShow();
}

bool WindowTurns::IsBusy() {
    return IsTaken() || !s_waiting.empty();
}

void WindowTurns::Update() {
    if (s_waiting.empty() || IsTaken() || IsPlayerBusy()) return;
    // Leaves the queue before it is shown, since show may itself call Open or GiveUp and change
    // s_waiting.
    const Turn next = std::move(s_waiting.front());
    s_waiting.erase(s_waiting.begin());
    // Null after a cutscene, so then only IsPlayerBusy holds back the next turn.
    s_current = next.window;
    if (next.show)
        next.show();
    else
        next.window->SetVisible(true);
}

void WindowTurns::Clear() {
    s_waiting.clear();
    s_current = nullptr;
}
