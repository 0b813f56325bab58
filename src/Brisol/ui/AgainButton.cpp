/*
 * Turns a button off for one second, counted down in LateUpdate, and calls the delegate only after
 * turning it on, so that the delegate has the last word.
 */
#include "Brisol/ui/AgainButton.h"

#include "platform/FrameTime.h"
#include "platform/SceneObject.h"
#include "platform/ui/Controls.h"

void AgainButton::Rest(Button* button, Delegate<void()> awake) {
    constexpr double kToSeeIt = 1;
    if (!button) return;
    button->SetEnabled(false);
    auto* again = button->Owner()->GetOrAdd<AgainButton>();
    again->m_left = kToSeeIt;
    again->m_awake = std::move(awake);
}

void AgainButton::LateUpdate(const FrameTime& time) {
    if (m_left <= 0) return;
    m_left -= time.realDelta;
    Owner()->Get<Button>()->SetEnabled(m_left <= 0);
    if (m_left <= 0) m_awake();
}
