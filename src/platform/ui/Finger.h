#pragma once
#include <string_view>

#include "platform/Math.h"

class SceneObject;

/// Uses the windows as a player does, by the names of widgets: for tests, pictures and tours. Where several
/// windows have a widget of that name, the window comes first: "Login/password".
struct Finger {
    /// Null for a widget that isn't shown.
    static SceneObject* Find(std::string_view name);
    static Vec2 MiddleOf(const SceneObject& object);
    /// What a finger on the middle of the widget presses.
    static SceneObject* PickedAt(const SceneObject& object);
    /// Presses and releases the middle; false when the widget isn't shown or something covers it.
    static bool Press(const SceneObject& object);
    static bool Click(std::string_view name);
    /// Clicks an input field and types, in place of what it held.
    static bool Type(std::string_view name, std::string_view text);
};
