#include "platform/InputState.h"

InputState& InputState::Get() {
    static InputState s_state;
    return s_state;
}

void InputState::BeginFrame() {
    m_keys.BeginFrame();
    m_mouse.BeginFrame();
    m_wheel = 0;
}

void InputState::Handle(const InputEvent& event) {
    using Type = InputEvent::Type;
    const int button = event.pointer < 0 ? -1 - event.pointer : event.pointer;
    switch (event.type) {
        case Type::Key:
            m_keys.Set(static_cast<std::size_t>(event.key), event.down);
            break;
        case Type::PointerDown:
        case Type::PointerUp:
        case Type::PointerMove:
            if (event.pointer > 0 || button > Middle) break;
            m_position = event.position;
            if (event.type != Type::PointerMove)
                m_mouse.Set(static_cast<std::size_t>(button), event.type == Type::PointerDown);
            break;
        case Type::Wheel:
            m_wheel += event.amount;
            break;
        case Type::Focus:
            if (event.down) break;
            m_keys.ReleaseAll();
            m_mouse.ReleaseAll();
            break;
        default:
            break;
    }
}
