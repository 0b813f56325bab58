#pragma once
#include "platform/SceneObject.h"

class Label;
class Slider;

/// Shows a cooldown as a shade that shrinks and as whole seconds. Its owner tells how much is left.
class UISliderEffect : public Component {
public:
    using SliderCoolTimeFinishedCallBack = Delegate<void(SceneObject* effect)>;

    Ref<Slider> m_Slider;
    Ref<Label> m_progressLabel;
    /// Called whenever nothing is left.
    NotCopied<std::vector<SliderCoolTimeFinishedCallBack>> m_SliderCoolTimeFinishedCallBack;

    /// In place of all others.
    void SetSliderCoolTimeFinishedCallBack(SliderCoolTimeFinishedCallBack callback) {
        m_SliderCoolTimeFinishedCallBack.assign(1, std::move(callback));
    }
    /// Starts a cooldown of so many seconds; 0 ends it.
    void SetCoolTime(float seconds);
    void UpdateCoolTime(float left);
    /// The whole of the cooldown under way, or 0.
    float ShowCoolTime() const { return m_total; }

    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    void ShowCooling(bool cooling);

    float m_total = 0, m_left = 0;
};
