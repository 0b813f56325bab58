#pragma once
#include "platform/SceneObject.h"
#include "platform/ui/Widget.h"

/// Lets its widget pulse: from full strength down, then between two degrees of transparency.
class UIAlphaCtrl : public Component {
public:
    bool m_autoPlay = true;
    float m_speed = 1;  // change in a second
    float m_minAlpha = 0.5f, m_maxAlpha = 0.7f;

    void Update(const FrameTime& time) override {
        Widget* widget = Owner()->Get<Widget>();
        if (!m_autoPlay || !widget) return;
        m_curAlpha += (m_fades ? -m_speed : m_speed) * static_cast<float>(time.delta);
        if (m_fades ? m_curAlpha < m_minAlpha : m_curAlpha > m_maxAlpha) m_fades = !m_fades;
        widget->SetAlpha(m_curAlpha);
    }
    void Fields(FieldVisitor& v) override {
        v("autoPlay", m_autoPlay);
        v("speed", m_speed);
        v("minAlpha", m_minAlpha);
        v("maxAlpha", m_maxAlpha);
    }

private:
    float m_curAlpha = 1;
    bool m_fades = true;
};
