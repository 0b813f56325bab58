#pragma once
#include "platform/SceneObject.h"
#include "platform/ui/Widget.h"

/// Lets a widget find its place when it is first seen, and then keeps it there, whatever it was anchored to
/// does afterwards.
class UIWidgeAnchorsShow : public Component {
public:
    Ref<Widget> m_pWidge;
    bool m_bIsUpdate = true;   // it still follows
    float m_fShowTime = 0.1f;  // seconds of game time

    void Update(const FrameTime& time) override {
        if (!m_bIsUpdate || !m_pWidge || !m_pWidge->Owner()->ActiveInHierarchy()) return;
        m_fCurTime += time.delta;
        if (m_fCurTime < m_fShowTime) return;
        m_bIsUpdate = false;
        for (Anchor* side : {&m_pWidge->left, &m_pWidge->right, &m_pWidge->bottom, &m_pWidge->top})
            side->target = nullptr;
    }
    void Fields(FieldVisitor& v) override {
        v("widget", m_pWidge);
        v("isUpdate", m_bIsUpdate);
        v("showTime", m_fShowTime);
    }

private:
    double m_fCurTime = 0;
};
