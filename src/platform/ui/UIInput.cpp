/*
 * Finds the object under a pointer and tells its components what happens to it. A touch lives in
 * `m_touches` from `PointerDown` to `Release`; past a threshold `PointerMove` turns it into a
 * drag, which carries a copy of a `DragItem` or scrolls a list. A move under an id without a touch
 * counts as hovering. Handlers may destroy objects or end touches, so objects are held by `Ref`
 * and state is settled before events go out. `Update` supplies the clock for speeds, double clicks
 * and tooltips.
 */
#include "platform/ui/UIInput.h"

#include <exception>

#include "platform/Log.h"
#include "platform/SceneObject.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"

namespace {

constexpr float kDragThreshold = 12;       // canvas units before a touch counts as a drag
constexpr double kDoubleClickTime = 0.35;  // seconds
constexpr double kTooltipTime = 1;

/// Tells all components of the object; a component that throws doesn't keep the others from hearing.
template <typename... P, typename... A>
void Tell(SceneObject* object, void (WidgetEvents::*event)(P...), A&&... arguments) {
    if (!object) return;
    const Ref<SceneObject> alive = object;
    // Index and size are read anew each round, since a handler may add or remove components or
    // destroy the object.
    for (std::size_t i = 0; alive && i < object->Components().size(); ++i) {
        Component* component = object->Components()[i].get();
        auto* listener = dynamic_cast<WidgetEvents*>(component);
        if (!listener || !component->Running()) continue;
        try {
            (listener->*event)(arguments...);
        } catch (const std::exception& error) {
            LogError(object->Name() + " (" + std::string(component->ClassName()) + "): " + error.what());
        }
    }
}

// Counts listeners that aren't running too, so a disabled button still stands for its icon and
// `Pick` doesn't pass on to what lies above it.
bool Hears(const SceneObject& object) {
    const auto& components = object.Components();
    return std::any_of(components.begin(), components.end(), [](const auto& component) {
        return dynamic_cast<const WidgetEvents*>(component.get()) != nullptr;
    });
}

bool TakesTouches(const SceneObject& object) {
    const Button* button = object.Get<Button>();
    return !button || button->Enabled();
}

}  // namespace

UIInput::UIInput(SceneObject& root) : m_root(&root) {}

SceneObject* UIInput::Pick(Vec2 position, const SceneObject* without) const {
    struct Best {
        SceneObject* object = nullptr;
        int panelDepth = 0, depth = 0;
    } best;
    // Walks down the hierarchy with the position converted into each object's own coordinates and
    // the nearest running panel above it.
    const auto visit = [&](const auto& self, SceneObject& object, const Panel* panel, Vec2 inObject) -> void {
        if (const Panel* own = object.Get<Panel>(); own && own->Running()) {
            panel = own;
            // Outside the clip area the whole branch is skipped, children included.
            if (own->clips && !own->ClipRect().Contains(inObject)) return;
        }
        const BoxCollider* collider = object.Get<BoxCollider>();
        if (collider && collider->Running() && collider->LocalRect().Contains(inObject)) {
            const Widget* widget = object.Get<Widget>();
            const int panelDepth = panel ? panel->Depth() : 0, depth = widget ? widget->Depth() : 0;
            // Panel depth counts before widget depth: depth 0 in panel 2 beats depth 50 in panel
            // 1. On a tie the later one wins, as it is drawn on top.
            if (!best.object || std::tie(panelDepth, depth) >= std::tie(best.panelDepth, best.depth))
                best = {&object, panelDepth, depth};
        }
        for (std::size_t i = 0; i < object.ChildCount(); ++i) {
            SceneObject& child = *object.Child(i);
            if (!child.ActiveSelf() || &child == without) continue;
            const Vec3 scale = child.Scale();
            // A scale of zero shows nothing and would divide by zero below.
            if (scale.x == 0 || scale.y == 0) continue;
            // Undoes the child's transform: for a child at x = 100 with scale 2, the point 140
            // becomes 20.
            const Vec3 inChild =
                glm::inverse(child.Rotation()) * (Vec3(inObject, 0) - child.Position()) / scale;
            self(self, child, panel, Vec2(inChild));
        }
    };
    if (m_root && m_root->ActiveInHierarchy()) visit(visit, *m_root, nullptr, position);
    // What hears nothing itself, such as the icon of a row, is part of what holds it.
    for (SceneObject* object = best.object; object; object = object->Parent())
        if (Hears(*object)) return object;
    return best.object;
}

void UIInput::PointerDown(int id, Vec2 position) {
    // Ends a touch still held under this id, so that its object hears the release before the entry
    // is reused.
    PointerCancelled(id);
    ShowTooltip(false);
    m_pointer = position;
    Touch& touch = m_touches[id];
    touch = {};
    touch.start = touch.position = position;
    touch.lastMove = m_now;
    SceneObject* object = Pick(position);
    touch.over = object;
    // Pressing an input field gives it the focus, pressing something else takes the focus away;
    // the object that has it already is left alone.
    if (object && object != m_selected) Select(object->Get<Input>() ? object : nullptr);
    if (!object) Select(nullptr);
    // The touch stays recorded with `over` alone, so a drag that begins on a disabled button can
    // still scroll its list.
    if (!object || !TakesTouches(*object)) return;
    touch.pressed = object;
    m_current = &touch;
    Tell(object, &WidgetEvents::OnPress, true);
    m_current = nullptr;
}

void UIInput::BeginDrag(Touch& touch) {
    touch.moved = true;
    SceneObject* pressed = touch.pressed.Get();
    SceneObject* from = pressed ? pressed : touch.over.Get();
    if (!from) return;
    if (DragItem* item = pressed ? pressed->Get<DragItem>() : nullptr; item && item->Running()) {
        // On the root, so that no window clips it; without collider, so that it hides no receiver.
        SceneObject* copy = SceneObject::Instantiate(*pressed, pressed->Parent());
        copy->SetParent(m_root.Get());
        for (BoxCollider* collider : copy->AllBelow<BoxCollider>(true)) collider->SetEnabled(false);
        copy->GetOrAdd<Panel>()->SetDepth(9000);
        touch.dragged = copy;
        return;
    }
    touch.scrolled = from->GetAbove<ScrollView>();
}

void UIInput::PointerMove(int id, Vec2 position) {
    m_pointer = position;
    const auto found = m_touches.find(id);
    if (found == m_touches.end()) {
        // Each hovering move restarts the wait for the tooltip, even over the same object.
        m_rests = m_now;
        SceneObject* over = Pick(position);
        if (m_hovered == over) return;
        ShowTooltip(false);
        if (SceneObject* left = m_hovered.Get(); left && TakesTouches(*left))
            Tell(left, &WidgetEvents::OnHover, false);
        m_hovered = over;
        if (over && TakesTouches(*over)) Tell(over, &WidgetEvents::OnHover, true);
        return;
    }
    Touch& touch = found->second;
    const Vec2 delta = position - touch.position;
    if (delta == Vec2(0, 0)) return;
    touch.position = position;
    if (!touch.moved) {
        // The position is already stored, so movement below the threshold is dropped: after three
        // moves of 5 units the drag begins with a delta of 5, not 15.
        if (glm::length(position - touch.start) < kDragThreshold) return;
        BeginDrag(touch);
    }
    const double passed = m_now - touch.lastMove;
    // Averages old and new speed to smooth jitter: from rest, 10 units in 0.02 s give 250 per
    // second. Further moves within one frame have no time between them and leave the speed as it
    // is.
    if (passed > 0) touch.velocity = touch.velocity * 0.5f + delta / static_cast<float>(passed) * 0.5f;
    touch.lastMove = m_now;

    m_current = &touch;
    touch.over = Pick(position);
    if (SceneObject* dragged = touch.dragged.Get()) {
        // The delta is in the root's coordinates; the 3 x 3 part of its matrix turns it into a
        // world distance without adding the root's place.
        dragged->SetWorldPosition(dragged->WorldPosition() + Mat3(m_root->LocalToWorld()) * Vec3(delta, 0));
        Tell(touch.over.Get(), &WidgetEvents::OnTouchHover, delta);
    } else if (ScrollView* scroll = touch.scrolled.Get()) {
        scroll->Drag(delta);
    }
    Tell(touch.pressed.Get(), &WidgetEvents::OnDrag, delta);
    m_current = nullptr;
}

void UIInput::Release(int id, bool click) {
    const auto found = m_touches.find(id);
    if (found == m_touches.end()) return;
    Touch touch = found->second;  // handlers may begin or end touches
    // Erased before any handler runs, so a touch begun under the same id gets an entry of its own.
    m_touches.erase(found);
    m_current = &touch;
    const Ref<SceneObject> pressed = touch.pressed;
    if (pressed) Tell(pressed.Get(), &WidgetEvents::OnPress, false);
    if (ScrollView* scroll = touch.scrolled.Get()) {
        // A finger that rested for more than 0.1 s before lifting doesn't throw the list.
        const bool resting = m_now - touch.lastMove > 0.1;
        scroll->DragEnded(resting ? Vec2(0, 0) : touch.velocity);
    }
    // Comes before the copy is destroyed, so the receiver can still reach it through `Dragged`.
    if (click && touch.dragged && pressed) Tell(touch.over.Get(), &WidgetEvents::OnDrop, *pressed);
    if (touch.moved) Tell(pressed.Get(), &WidgetEvents::OnDragEnd);
    SceneObject::Destroy(touch.dragged);
    // Picked again after the handlers, because they may have moved, hidden or destroyed the
    // object.
    const bool same = pressed && Pick(touch.position) == pressed.Get();
    if (click && same && !touch.dragged && !touch.scrolled && !touch.clickCancelled &&
        TakesTouches(*pressed)) {
        const bool isDouble = m_lastClicked == pressed && m_now - m_lastClick < kDoubleClickTime;
        // Cleared after a double click, so clicks at 0, 0.2 and 0.4 s give one double click, at
        // 0.2, and the third counts as a first.
        m_lastClicked = isDouble ? nullptr : pressed.Get();
        m_lastClick = m_now;
        Tell(pressed.Get(), &WidgetEvents::OnClick);
        if (isDouble) Tell(pressed.Get(), &WidgetEvents::OnDoubleClick);
    }
    m_current = nullptr;
}

void UIInput::PointerUp(int touch, Vec2 position) {
    // Brings `over`, the speed and the dragged copy up to the final position before the release
    // uses them.
    PointerMove(touch, position);
    Release(touch, true);
}

void UIInput::PointerCancelled(int touch) {
    Release(touch, false);
}

void UIInput::Wheel(float amount) {
    SceneObject* over = Pick(m_pointer);
    if (!over) return;
    if (ScrollView* scroll = over->GetAbove<ScrollView>()) {
        constexpr float kWheelStep = 90;
        scroll->Drag({0, -amount * kWheelStep});
        // Ends the drag at once without speed, so the list gets no throw from the wheel.
        scroll->DragEnded({0, 0});
    }
    Tell(over, &WidgetEvents::OnScroll, amount);
}

void UIInput::Text(std::string_view text) {
    // The selected object need not have an input field, as `Select` accepts others too.
    if (Input* input = m_selected ? m_selected->Get<Input>() : nullptr) input->Insert(text);
}

void UIInput::Edit(Input::Edit edit) {
    if (Input* input = m_selected ? m_selected->Get<Input>() : nullptr) input->OnEdit(edit);
}

void UIInput::Update(const FrameTime& time) {
    // Pointer events between two frames share this time.
    m_now = time.realNow;
    if (m_selected && !m_selected->ActiveInHierarchy()) Select(nullptr);
    if (m_hovered && m_touches.empty() && m_now - m_rests > kTooltipTime) ShowTooltip(true);
}

void UIInput::ShowTooltip(bool show) {
    if (std::exchange(m_hasTooltip, show) == show) return;
    if (show) m_rests = std::numeric_limits<double>::infinity();  // once, until it moves
    Tell(m_hovered.Get(), &WidgetEvents::OnTooltip, show);
}

void UIInput::CancelClick(const SceneObject& pressed) {
    // Reaches touches still held; `Release` reads the mark from its copy of the touch.
    for (auto& [id, touch] : m_touches)
        if (touch.pressed == &pressed) touch.clickCancelled = true;
}

void UIInput::Forget(SceneObject& object) {
    bool wasPressed = false, wasDragged = false;
    for (auto& [id, touch] : m_touches) {
        if (touch.pressed != &object) continue;
        wasPressed = true;
        wasDragged |= touch.moved;
        SceneObject::Destroy(std::exchange(touch.dragged, {}));
        // With this empty, the later release sends neither a second `OnPress(false)` nor a click.
        touch.pressed = nullptr;
    }
    // Told after the loop, since handlers may change `m_touches`.
    if (wasPressed) Tell(&object, &WidgetEvents::OnPress, false);
    if (wasDragged) Tell(&object, &WidgetEvents::OnDragEnd);
}

void UIInput::Select(SceneObject* object) {
    if (m_selected == object) return;
    const Ref<SceneObject> former = m_selected, next = object;
    // Set before the events, so that handlers asking `Selected` see the new state; `next` is a
    // `Ref` because the first handler may destroy it.
    m_selected = object;
    Tell(former.Get(), &WidgetEvents::OnSelect, false);
    Tell(next.Get(), &WidgetEvents::OnSelect, true);
}
