/*
 * Plays celebration effects one after another in the middle of the screen, and apart from them a
 * money effect that flies to a purse. ShowEffect only queues; UpdateUI opens the window, starts
 * the next effect when the last has ended, and hides the window when nothing is left.
 * ShowMoneyEffect bypasses the queue and starts at once.
 */
#include "Brisol/ui/CenterEffectLogic.h"

#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Tween.h"

static constexpr float kUsualSeconds = 3;

void CenterEffectLogic::ShowEffect(eCEffectType type) {
    const CenterEffectData* data = GetRoot() ? GetRoot()->Get<CenterEffectData>() : nullptr;
    const auto index = static_cast<std::size_t>(type);
    // Types without a named effect are dropped here, so UpdateUI can index the list unchecked.
    if (!data || index >= data->effects.size() || data->effects[index].name.empty()) return;
    m_waiting.push_back(type);
}

void CenterEffectLogic::ClearCenterEffect() {
    m_waiting.clear();
    SceneObject* center = GetUI() ? GetUI()->Getcen_effectObject() : nullptr;
    UIEffectCtrl* effect = center ? center->Get<UIEffectCtrl>() : nullptr;
    if (!effect) return;
    effect->IsClearResName = true;
    effect->OnDisable();
}

bool CenterEffectLogic::IsShowCenterEffect() const {
    const SceneObject* center = GetUI() ? GetUI()->Getcen_effectObject() : nullptr;
    const UIEffectCtrl* effect = center ? center->Get<UIEffectCtrl>() : nullptr;
    return effect && effect->Enabled() && !effect->strResName.empty();
}

void CenterEffectLogic::UpdateUI(const FrameTime&) {
    // What a battle has brought is celebrated when the player has seen it.
    const bool isBusy =
        BattleState::IsFight || GameMain::GetInstance()->GetGameState() == eGameState::eLoading;
    if (!m_waiting.empty() && !isBusy && !IsShow()) SetVisible(true);
    const CenterEffectUI* ui = GetUI();
    // IsShow is asked again because the window may have refused to open.
    if (!IsShow() || !ui || !ui->Getcen_effectObject() || IsShowCenterEffect()) return;
    if (m_waiting.empty() || isBusy) {
        // The window stays open while the money is still flying.
        const SceneObject* money = ui->Getmoney_effectObject();
        if (!money || !money->ActiveSelf()) SetVisible(false);
        return;
    }
    const eCEffectType type = m_waiting.front();
    m_waiting.pop_front();
    // Whatever waits behind a level-up is dropped; effects queued later play as usual.
    if (type == eCEffectType::e_effect_PlayerLevelUp) m_waiting.clear();
    const auto& next = GetRoot()->Get<CenterEffectData>()->effects[static_cast<std::size_t>(type)];
    ui->Getcen_effectObject()->GetOrAdd<UIEffectCtrl>()->AddCenterRes(
        next.name, next.seconds > 0 ? next.seconds : kUsualSeconds);
}

void CenterEffectLogic::ShowMoneyEffect(eMoneyEffect kind) {
    const CenterEffectData* data = GetRoot() ? GetRoot()->Get<CenterEffectData>() : nullptr;
    SceneObject* money = GetUI() ? GetUI()->Getmoney_effectObject() : nullptr;
    const auto index = static_cast<std::size_t>(kind);
    if (!GameMain::m_GameMainPlayer || IsEctypeMap() || !data || !money || index >= data->purses.size())
        return;
    SetVisible(true);
    money->SetActive(true);
    const Widget& screen = *Canvas::Get().Root().Get<Widget>();
    auto* tween = money->GetOrAdd<TweenPosition>();
    // Positions count from the middle: a 1280 by 720 canvas starts the flight at (-640, -360).
    tween->from = {-screen.Width() / 2, -screen.Height() / 2, 0};
    tween->to = data->purses[index];
    // Assigned, not added, so repeated calls don't pile up handlers.
    tween->finished = {{this, &CenterEffectLogic::EndMoneyEffect}};
    tween->PlayForward();
    tween->ResetToBeginning();
    auto* effect = money->GetOrAdd<UIEffectCtrl>();
    effect->OnDisable();
    effect->SetEnabled(true);
}

// Only the money goes off; UpdateUI then closes the window if no effect is playing or ready.
void CenterEffectLogic::EndMoneyEffect() {
    GetUI()->Getmoney_effectObject()->SetActive(false);
}
