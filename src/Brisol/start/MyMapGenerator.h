#pragma once
#include "platform/Component.h"
#include "platform/SceneObject.h"
#include "platform/ui/WidgetEvents.h"

/// For developers: a button that makes another cave each time, and shows its ground and walls around the
/// middle of the scene.
class MyMapGenerator : public Component, public WidgetEvents {
public:
    void OnClick() override { GenMap(); }
    void OnDestroy() override { SceneObject::Destroy(m_map); }
    void Fields(FieldVisitor& v) override;

private:
    void GenMap();

    int m_width = 50;        // cells along each side
    float m_squareSize = 1;  // metres
    Ref<SceneObject> m_map;
};
