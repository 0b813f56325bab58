#pragma once
#include "platform/SceneObject.h"

/// Ends an object when an animation or a widget calls for it.
class UIAutoDestroy : public Component {
public:
    Ref<SceneObject> m_object;  // else its own

    void DestroyEffect() { SceneObject::Destroy(m_object ? m_object : Ref<SceneObject>(Owner())); }
    void Fields(FieldVisitor& v) override { v("object", m_object); }
};

/// Ends its own object after so many seconds of game time.
class UIAutoDestroyByTime : public Component {
public:
    float m_autoDestroyTime = 4;

    void Update(const FrameTime& time) override {
        m_curTime += time.delta;
        if (m_curTime > m_autoDestroyTime) SceneObject::Destroy(Ref<SceneObject>(Owner()));
    }
    void Fields(FieldVisitor& v) override { v("autoDestroyTime", m_autoDestroyTime); }

private:
    double m_curTime = 0;
};
