/*
 * Finds objects by name and plays a press and release on their middle through the canvas's
 * UIInput. It calls UIInput directly and not Canvas::HandleInput, so the check for new panels
 * there doesn't apply.
 */
#include "platform/ui/Finger.h"

#include "platform/World.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"

SceneObject* Finger::Find(std::string_view name) {
    const std::size_t slash = name.find('/');
    SceneObject* window = World::Get().Find(name.substr(0, slash));
    if (slash == std::string_view::npos || !window) return window;
    SceneObject* found = nullptr;
    window->Visit([&](SceneObject& object) {
        // The first match wins. Only the first slash splits, so "A/B/C" looks below "A" for an
        // object named "B/C".
        if (!found && object.Name() == name.substr(slash + 1)) found = &object;
    });
    return found;
}

Vec2 Finger::MiddleOf(const SceneObject& object) {
    const BoxCollider* collider = object.Get<BoxCollider>();
    if (collider && !collider->followsWidget)
        return Vec2(glm::inverse(Canvas::Get().Root().LocalToWorld()) * object.LocalToWorld() *
                    Vec4(collider->center, 0, 1));
    const Widget* widget = object.Get<Widget>();
    const Rect rect = widget ? widget->RectIn(Canvas::Get().Root()) : Rect();
    return {rect.x + rect.width / 2, rect.y + rect.height / 2};
}

SceneObject* Finger::PickedAt(const SceneObject& object) {
    return Canvas::Get().Input().Pick(MiddleOf(object));
}

bool Finger::Press(const SceneObject& object) {
    if (PickedAt(object) != &object) return false;
    UIInput& input = Canvas::Get().Input();
    // Taken before the press, whose handlers may move or destroy the object.
    const Vec2 middle = MiddleOf(object);
    input.PointerDown(0, middle);
    input.PointerUp(0, middle);
    return true;
}

bool Finger::Click(std::string_view name) {
    const SceneObject* object = Find(name);
    return object && Press(*object);
}

bool Finger::Type(std::string_view name, std::string_view text) {
    if (!Click(name)) return false;
    // Looked up again, since the click may have replaced the object. The text goes to whichever
    // field has the keyboard, and true tells only that the click went through.
    SceneObject* object = Find(name);
    if (Input* input = object ? object->Get<Input>() : nullptr) input->SetValue("");
    Canvas::Get().Input().Text(text);
    return true;
}
