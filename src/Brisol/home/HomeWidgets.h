#pragma once
#include "platform/Component.h"
#include "platform/SceneObject.h"

/// Shows or hides a widget that the design may lack.
inline void SetShown(SceneObject* object, bool shown) {
    if (object) object->SetActive(shown);
}
inline void SetShown(Component* widget, bool shown) {
    if (widget) widget->Owner()->SetActive(shown);
}
