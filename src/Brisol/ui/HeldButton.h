#pragma once
#include "platform/Component.h"
#include "platform/Delegate.h"

/// Repeats what a click on a button does while a finger holds it, until the button goes off or can't be
/// pressed any more. Every step may so decide that it was the last one.
class HeldButton : public Component {
public:
    static void Bind(Component* button, Delegate<void()> step);

    void Update(const FrameTime& time) override;

private:
    void OnHold(SceneObject*, bool held);

    NotCopied<Delegate<void()>> m_step;
    double m_waited = 0;
    bool m_held = false;
};
