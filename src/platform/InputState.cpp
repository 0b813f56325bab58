/*
 * Gathers a frame's events into a state that can be asked for during the frame. BeginFrame must
 * run before the frame's first Handle, as it clears the changes of the last one; Handle then adds
 * up wheel, pinch and button changes.
 */
#include "platform/InputState.h"

InputState& InputState::Get() {
    static InputState s_state;
    return s_state;
}

void InputState::BeginFrame() {
    m_keys.BeginFrame();
    m_mouse.BeginFrame();
    m_positionBefore = m_position;
    m_wheel = 0;
    m_pinch = 1;
}

void InputState::MoveFinger(const InputEvent& event) {
    const auto distance = [this] {
        return m_fingers.size() < 2
                   ? 0.0f
                   : glm::distance(m_fingers.begin()->second, std::next(m_fingers.begin())->second);
    };
    if (event.type == InputEvent::Type::PointerUp) {
        m_fingers.erase(event.pointer);
        return;
    }
    // Measured for a move alone, as a finger put down must not count as a pinch. Going from 100 to
    // 150 pixels apart gives a factor of 1.5.
    const float before = event.type == InputEvent::Type::PointerMove ? distance() : 0;
    m_fingers[event.pointer] = event.position;
    if (before > 0) m_pinch *= std::max(distance(), 1.0f) / before;
}

void InputState::Handle(const InputEvent& event) {
    using Type = InputEvent::Type;
    // The mouse comes as -1, -2 and -3 for left, right and middle; finger 0 becomes the left
    // button.
    const int button = event.pointer < 0 ? -1 - event.pointer : event.pointer;
    switch (event.type) {
        case Type::Key:
            m_keys.Set(static_cast<std::size_t>(event.key), event.down);
            break;
        case Type::PointerDown:
        case Type::PointerUp:
        case Type::PointerMove:
            if (event.pointer >= 0) MoveFinger(event);
            if (event.pointer > 0 || button > Middle) break;
            m_position = event.position;
            if (event.type != Type::PointerMove)
                m_mouse.Set(static_cast<std::size_t>(button), event.type == Type::PointerDown);
            break;
        case Type::Wheel:
            m_wheel += event.amount;
            break;
        case Type::Focus:
            m_focused = event.down;
            if (event.down) break;
            // Without the focus their release may never arrive, and they would stay held.
            m_keys.ReleaseAll();
            m_mouse.ReleaseAll();
            m_fingers.clear();
            break;
        default:
            break;
    }
}
