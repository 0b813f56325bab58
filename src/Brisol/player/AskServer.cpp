#include "Brisol/player/AskServer.h"

#include "Brisol/player/UIUpdate.h"
#include "platform/SceneObject.h"
#include "platform/ui/Controls.h"

namespace {

class UntilAnswer : public Component {
public:
    void Begin() {
        m_waited = 0;
        SetEnabled(true);
        Owner()->Get<Button>()->SetEnabled(false);
        UIUpdate::ShowWait(true);
    }
    void Update(const FrameTime& time) override {
        constexpr double kLongest = 5;
        m_waited += time.realDelta;
        if (!UIUpdate::Waits() || m_waited >= kLongest) End();
    }
    // Nobody waits in a window that was closed.
    void OnDisable() override {
        if (Enabled()) End();
    }

private:
    void End() {
        UIUpdate::ShowWait(false);
        SetEnabled(false);
        if (Button* button = Owner()->Get<Button>()) button->SetEnabled(true);
        UIUpdate::NeedUpdateUI();
    }
    double m_waited = 0;
};

}  // namespace

void TurnOffUntilAnswer(Component* button) {
    if (button && button->Owner()->Get<Button>()) button->Owner()->GetOrAdd<UntilAnswer>()->Begin();
}
