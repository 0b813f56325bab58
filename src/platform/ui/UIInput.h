#pragma once
#include <map>
#include <string_view>

#include "platform/Math.h"
#include "platform/Object.h"
#include "platform/ui/Controls.h"

class ScrollView;

/// Turns touches, wheel and keys into the events of the widgets below one root. Positions are in the root's
/// coordinates, so a test presses exactly as a finger does.
class UIInput {
public:
    static constexpr int kMouse = -1;

    explicit UIInput(SceneObject& root);

    void PointerDown(int touch, Vec2 position);
    void PointerMove(int touch, Vec2 position);
    void PointerUp(int touch, Vec2 position);
    /// The touch is taken away (the window lost the focus, say): a release without a click.
    void PointerCancelled(int touch);
    void Wheel(float amount);
    void Text(std::string_view text);
    void Edit(Input::Edit edit);
    /// Once a frame.
    void Update(const FrameTime& time);

    /// The widget under a position: the one drawn last among those that can be touched there, or what holds
    /// it if it hears nothing itself. `without`: as if that object and what it holds weren't there.
    SceneObject* Pick(Vec2 position, const SceneObject* without = nullptr) const;
    Vec2 PointerPosition() const { return m_pointer; }

    /// The copy of a DragItem that follows the finger; for handlers of this touch's events, else none.
    SceneObject* Dragged() const { return m_current ? m_current->dragged.Get() : nullptr; }

    /// The touch that presses the object raises no click when it ends.
    void CancelClick(const SceneObject& pressed);
    /// The object can't be touched any more: what a finger has begun there is over.
    void Forget(SceneObject& object);
    /// Gives an object the keyboard focus, or none.
    void Select(SceneObject* object);
    SceneObject* Selected() const { return m_selected.Get(); }

private:
    struct Touch {
        Ref<SceneObject> pressed, over;
        Ref<SceneObject> dragged;  // the copy of a drag item
        Ref<ScrollView> scrolled;
        Vec2 start{0}, position{0}, velocity{0};
        bool moved = false, clickCancelled = false;
        double lastMove = 0;
    };

    void BeginDrag(Touch& touch);
    void ShowTooltip(bool show);
    void Release(int touch, bool click);

    Ref<SceneObject> m_root, m_selected, m_hovered, m_lastClicked;
    std::map<int, Touch> m_touches;
    Touch* m_current = nullptr;
    Vec2 m_pointer{0};
    double m_now = 0, m_lastClick = -1;
    double m_rests = 0;  // since when the mouse rests
    bool m_hasTooltip = false;
};
