#pragma once
#include "platform/Component.h"

/// Shows the objects in its own while a list has more below than can be seen.
class MoreBelow : public Component {
public:
    Ref<SceneObject> list;  // with the ScrollView
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override { v("list", list); }
};
