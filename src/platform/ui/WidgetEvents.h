#pragma once
#include <string_view>

#include "platform/Math.h"

class SceneObject;

/// What can happen to a widget. Every enabled component of the touched object that derives from this is
/// told, in component order; a control changes its own value before the components after it hear of the
/// click.
class WidgetEvents {
public:
    virtual ~WidgetEvents() = default;
    virtual void OnPress(bool /*down*/) {}
    virtual void OnClick() {}
    virtual void OnDoubleClick() {}
    virtual void OnHover(bool /*over*/) {}                  // the mouse only
    virtual void OnTooltip(bool /*show*/) {}                // the mouse rests there, until it moves on
    virtual void OnDrag(Vec2 /*delta*/) {}                  // canvas units of one step
    virtual void OnDragEnd() {}                             // the drag that began here, after any drop
    virtual void OnDrop(SceneObject& /*dragged*/) {}        // told to the receiver; that may be `dragged`
    virtual void OnTouchHover(Vec2 /*delta*/) {}            // a DragItem is dragged over this object
    virtual void OnSelect(bool /*selected*/) {}             // keyboard focus
    virtual void OnTextInput(std::string_view /*text*/) {}  // the whole text after a change
    virtual void OnScroll(float /*amount*/) {}              // the mouse wheel, up is positive
};
