#pragma once
#include "platform/Component.h"
#include "platform/Delegate.h"

class Button;

/// Repeats an action for as long as a button is held: at the start of the hold, then each so many seconds,
/// but never while the button is off, as it is until the server has answered.
class HeldButton : public Component {
public:
    /// `first`: the hold begins. False when it shall not be repeated.
    using Action = Delegate<bool(bool first)>;
    /// Faster: the pauses become shorter and shorter, until a hundred steps take little more than a second.
    enum class Pace { Even, Faster };

    static void Add(Button* button, float seconds, Action action, Pace pace = Pace::Even);

    void Update(const FrameTime& time) override;

private:
    void OnHold(SceneObject*, bool held);

    NotCopied<Action> m_action;
    Pace m_pace = Pace::Even;
    float m_seconds = 0;
    double m_pause = 0, m_wait = 0;
    bool m_held = false, m_first = false;
};
