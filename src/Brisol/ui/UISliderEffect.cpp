/*
 * Turns a remaining time handed in from outside into a slider's share and a number; no time is
 * counted down here. SetCoolTime and UpdateCoolTime both pass through ShowCooling, which switches
 * the widgets and, at the end, clears the total and calls back.
 */
#include "Brisol/ui/UISliderEffect.h"

#include "Brisol/tables/CColor_Configure.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

void UISliderEffect::SetCoolTime(float seconds) {
    m_total = std::max(0.0f, seconds);
    UpdateCoolTime(m_total);
}

void UISliderEffect::UpdateCoolTime(float left) {
    m_left = left;
    ShowCooling(left > 0);
}

void UISliderEffect::Update(const FrameTime&) {
    if (m_total <= 0) return;
    if (m_left <= 0) return ShowCooling(false);
    // Cut to a whole number and raised by one, so 2.4 seconds show as 3 and the last fraction as
    // 1, not 0.
    SetText(m_progressLabel.Get(), std::to_string(static_cast<int>(m_left) + 1));
    if (m_Slider) m_Slider->SetValue(m_left / m_total);
}

void UISliderEffect::ShowCooling(bool cooling) {
    if (m_Slider && m_Slider->foreground) m_Slider->foreground->Owner()->SetActive(cooling);
    if (Label* label = m_progressLabel.Get()) {
        label->Owner()->SetActive(cooling);
        const CColor_Configure& colors = *CColor_Configure::Instance();
        label->SetTint(colors.getColorex(ColorConfigure::CC_SKILL_CD));
        label->SetEffect(Label::Effect::Outline, colors.getColorex(ColorConfigure::CC_SKILL_CD_OUTLINE),
                         {0.8f, 0.8f});
        if (!cooling) label->SetText("");
    }
    if (cooling) return;
    m_total = 0;
    // The total is cleared first and the list copied, so a callback may start a new cooldown or
    // replace the callbacks.
    const std::vector<SliderCoolTimeFinishedCallBack> callbacks = m_SliderCoolTimeFinishedCallBack;
    for (const auto& callback : callbacks) callback(Owner());
}

void UISliderEffect::Fields(FieldVisitor& v) {
    v("slider", m_Slider);
    v("progressLabel", m_progressLabel);
}
