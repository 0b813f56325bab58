#include "platform/ui/MoreBelow.h"

#include "platform/SceneObject.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"

void MoreBelow::LateUpdate(const FrameTime&) {
    constexpr float kWorthTelling = 48;  // names reach a little over the edge
    const ScrollView* view = list && list->ActiveInHierarchy() ? list->Get<ScrollView>() : nullptr;
    const Panel* panel = view ? list->Get<Panel>() : nullptr;
    const bool more = panel && panel->ClipRect().y - view->ContentBounds().y > kWorthTelling;
    for (std::size_t i = 0; i < Owner()->ChildCount(); ++i) Owner()->Child(i)->SetActive(more);
}
