/*
 * Each frame compares the lowest widget in a list with the lower edge of the list's window, and
 * shows or hides its own children accordingly.
 */
#include "platform/ui/MoreBelow.h"

#include <algorithm>
#include <limits>

#include "platform/SceneObject.h"
#include "platform/draw/Renderer.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Widget.h"

namespace {

/// The list's own area isn't a part of what it shows.
float LowestPoint(const SceneObject& list) {
    // Stays this large if no widget counts, which makes the difference in LateUpdate negative and
    // hides the children.
    float lowest = std::numeric_limits<float>::max();
    list.Visit([&](SceneObject& part) {
        const Widget* widget = part.Get<Widget>();
        if (&part != &list && widget && widget->Running() && !dynamic_cast<const SelfDrawn*>(widget))
            lowest = std::min(lowest, widget->RectIn(list).y);
    });
    return lowest;
}

}  // namespace

void MoreBelow::LateUpdate(const FrameTime&) {
    constexpr float kWorthTelling = 48;  // names reach a little over the edge
    const Panel* panel = list && list->ActiveInHierarchy() ? list->Get<Panel>() : nullptr;
    // With the edge at -300, content down to -360 shows the children and content down to -340
    // doesn't. A missing or hidden list hides them too.
    const bool more = panel && panel->ClipRect().y - LowestPoint(*list) > kWorthTelling;
    // Switches the children and not its own object, which must stay active to be updated.
    for (std::size_t i = 0; i < Owner()->ChildCount(); ++i) Owner()->Child(i)->SetActive(more);
}
