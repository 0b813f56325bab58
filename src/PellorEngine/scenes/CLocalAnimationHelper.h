#pragma once
#include "platform/SceneObject.h"

/// Moves its object away from where it stands, as far as an animation says. Without it the object is back.
class CLocalAnimationHelperPosition : public Component {
public:
    Vec3 vOffset{0};

    void OnEnable() override { m_original = Owner()->Position(); }
    void LateUpdate(const FrameTime&) override { Owner()->SetPosition(m_original + vOffset); }
    void OnDisable() override { Owner()->SetPosition(m_original); }
    void Fields(FieldVisitor& v) override { v("offset", vOffset); }

private:
    Vec3 m_original{0};
};

/// Turns its object as an animation says, whichever way it looked before.
class CLocalAnimationHelperRotation : public Component {
public:
    Quat qRotation{1, 0, 0, 0};

    void OnEnable() override { m_original = Owner()->Rotation(); }
    void LateUpdate(const FrameTime&) override { Owner()->SetRotation(qRotation); }
    void OnDisable() override { Owner()->SetRotation(m_original); }

private:
    Quat m_original{1, 0, 0, 0};
};
