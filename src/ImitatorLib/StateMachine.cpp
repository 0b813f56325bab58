/*
 * Switches between child objects, of which the present state is the active one. SendEvent and the
 * timer of a StateWay both end in Enter. It sets the new state before it deactivates the old one,
 * so that an event sent meanwhile meets the new state's ways.
 */
#include "ImitatorLib/StateMachine.h"

void StateWay::Update(const FrameTime& time) {
    m_time += time.delta;
    // A time of 0 or less leaves the way to events alone.
    if (after <= 0 || m_time < after) return;
    if (StateMachine* machine = Owner()->Parent()->Get<StateMachine>()) machine->Enter(to);
}

void StateWay::Fields(FieldVisitor& v) {
    v("on", on);
    v("to", to);
    v("after", after);
}

void StateMachine::OnAwake() {
    for (std::size_t i = 0; i < Owner()->ChildCount(); ++i) Owner()->Child(i)->SetActive(i == 0);
    if (Owner()->ChildCount() > 0) m_state = Owner()->Child(0);
}

bool StateMachine::SendEvent(std::string_view event) {
    if (!m_state || !Running()) return false;
    // The first matching way wins.
    for (const auto& component : m_state->Components())
        if (const StateWay* way = component->As<StateWay>(); way && !event.empty() && way->on == event)
            return Enter(way->to);
    return false;
}

bool StateMachine::Enter(std::string_view state) {
    SceneObject* next = Owner()->Child(state);
    if (!next) return false;
    const Ref<SceneObject> before = std::exchange(m_state, next);
    if (before) before->SetActive(false);
    // Its actions may have sent an event that leads on at once.
    if (m_state == next) next->SetActive(true);
    return true;
}
