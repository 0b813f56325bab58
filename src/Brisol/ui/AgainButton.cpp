#include "Brisol/ui/AgainButton.h"

#include "platform/FrameTime.h"
#include "platform/SceneObject.h"
#include "platform/ui/Controls.h"

void AgainButton::Rest(Button* button) {
    constexpr double kToSeeIt = 1;
    if (!button) return;
    button->SetEnabled(false);
    button->Owner()->GetOrAdd<AgainButton>()->m_left = kToSeeIt;
}

void AgainButton::LateUpdate(const FrameTime& time) {
    if (m_left <= 0) return;
    m_left -= time.realDelta;
    Owner()->Get<Button>()->SetEnabled(m_left <= 0);
}
