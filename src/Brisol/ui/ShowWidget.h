#pragma once
#include "platform/SceneObject.h"

// Switches a widget of a window on or off. One that the design lacks is skipped.

inline void ShowWidget(SceneObject* widget, bool shown) {
    if (widget) widget->SetActive(shown);
}
inline void ShowWidget(Component* widget, bool shown) {
    if (widget) widget->Owner()->SetActive(shown);
}
