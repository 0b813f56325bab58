#pragma once
#include "platform/Component.h"
#include "platform/Delegate.h"

class Button;

/// Buys the same again on the window that shows what the last time has brought. It comes alive when the
/// player has seen that: two taps in a row don't pay twice.
class AgainButton : public Component {
public:
    /// Something has just appeared. `awake`: afterwards, for a window that may want the button off.
    static void Rest(Button* button, Delegate<void()> awake = {});

    void LateUpdate(const FrameTime& time) override;

private:
    double m_left = 0;  // seconds
    NotCopied<Delegate<void()>> m_awake;
};
