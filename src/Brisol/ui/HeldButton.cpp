/*
 * Repeats a button's action during a hold: Add puts the component on the button and asks for hold
 * messages, OnHold restarts the timing, and Update counts the wait down and calls the action.
 */
#include "Brisol/ui/HeldButton.h"

#include "Brisol/ui/UIMessageManager.h"
#include "platform/ui/Controls.h"

void HeldButton::Add(Button* button, float seconds, Action action, Pace pace) {
    if (!button) return;
    // A second Add for the same button reuses the component and replaces its action.
    auto* held = button->Owner()->GetOrAdd<HeldButton>();
    static_cast<Action&>(held->m_action) = std::move(action);
    held->m_seconds = seconds;
    held->m_pace = pace;
    UIMessageManager::GetInstance()->AddHoldNotify(button->Owner(), {held, &HeldButton::OnHold});
}

void HeldButton::OnHold(SceneObject*, bool held) {
    m_held = m_first = held;
    m_wait = 0;
    m_pause = m_seconds;
}

void HeldButton::Update(const FrameTime& time) {
    m_wait -= time.delta;
    if (!m_held || m_wait > 0 || !Owner()->Get<Button>()->Enabled()) return;
    constexpr double kShorter = 0.92;
    // The overshoot shortens the next pause, which keeps the rate even: a pause of 0.1 after a
    // wait of -0.03 leaves 0.07. The lower limit of 0 drops the backlog of a long frame or a
    // disabled button.
    m_wait = std::max(m_wait + m_pause, 0.0);  // one step a frame at most
    if (m_pace == Pace::Faster) m_pause *= kShorter;
    if (!m_action(std::exchange(m_first, false)))
        m_held = false;  // the action may have ended the hold itself
}
