#include "Brisol/ui/HeldButton.h"

#include "Brisol/ui/UIMessageManager.h"
#include "platform/FrameTime.h"
#include "platform/ui/Controls.h"

void HeldButton::Bind(Component* button, Delegate<void()> step) {
    if (!button) return;
    auto* held = button->Owner()->GetOrAdd<HeldButton>();
    static_cast<Delegate<void()>&>(held->m_step) = std::move(step);
    UIMessageManager::GetInstance()->AddHoldNotify(button->Owner(), {held, &HeldButton::OnHold});
}

void HeldButton::OnHold(SceneObject*, bool held) {
    m_held = held;
    m_waited = 0;
    if (held) m_step();
}

void HeldButton::Update(const FrameTime& time) {
    constexpr double kInterval = 0.1;
    if (!m_held) return;
    const Button* button = Owner()->Get<Button>();
    if (!button || !button->Enabled()) return OnHold(nullptr, false);
    m_waited += time.delta;
    if (m_waited < kInterval) return;
    m_waited = 0;
    m_step();
}
