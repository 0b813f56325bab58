#pragma once
#include "platform/Component.h"
#include "platform/Math.h"
#include "platform/SceneObject.h"

/// For developers: a circle on the ground, in the space of an object.
class HeGizmosCircle : public Component {
public:
    Ref<SceneObject> m_Transform;
    float m_Radius = 1;    // metres
    float m_Theta = 0.1f;  // radians from one corner to the next
    Color m_Color{0, 1, 0, 1};

    void OnStart() override;
    void Update(const FrameTime& time) override;
    void OnDestroy() override { SceneObject::Destroy(m_line); }
    void Fields(FieldVisitor& v) override;

private:
    Ref<SceneObject> m_line;
    float m_drawn = 0;  // the radius
};
