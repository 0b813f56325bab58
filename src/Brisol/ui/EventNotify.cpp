/*
 * Turns the events of one widget into calls on UIMessageManager that name its owner, and adds the
 * hold. OnPress starts the clock, Update runs it and raises the hold, and the release in OnPress
 * ends it. OnDisable takes the same path as a real release, and the flags keep either from being
 * reported twice.
 */
#include "Brisol/ui/EventNotify.h"

#include "Brisol/ui/UIMessageManager.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Layout.h"

namespace {
constexpr float kHoldSeconds = 0.8f;
UIMessageManager& Manager() {
    return *UIMessageManager::GetInstance();
}
}  // namespace

void EventNotify::OnPress(bool down) {
    if (!down && !m_bPress && !m_bHold) return;  // it ended when the widget went off
    m_fHoldTime = 0;
    m_bPress = down;
    Manager().OnPress(Owner(), down);
    // Handlers hear of the release first, then of the end of the hold.
    if (m_bHold && !down) {
        m_bHold = false;
        OnHold(false);
    }
}

void EventNotify::Update(const FrameTime& time) {
    if (!m_bPress || (m_bDrag && Owner()->GetAbove<ScrollView>())) return;  // it scrolls a list
    m_fHoldTime += static_cast<float>(time.delta);
    if (m_fHoldTime <= kHoldSeconds) return;
    // This stops the clock, so one press raises one hold. From here on m_bHold is what lets the
    // release past the check in OnPress.
    m_bPress = false;
    // Otherwise a held plus button would take one more step on its release.
    if (Manager().HasHoldHandler(*Owner())) Canvas::Get().Input().CancelClick(*Owner());
    OnHold(true);
}

void EventNotify::OnHold(bool bHold) {
    m_bHold = bHold;
    Manager().OnHold(Owner(), bHold);
}

void EventNotify::OnClick() {
    Manager().OnClick(Owner());
}
void EventNotify::OnDoubleClick() {
    Manager().OnDoubleClick(Owner());
}
void EventNotify::OnTooltip(bool show) {
    Manager().OnTooltip(Owner(), show);
}
void EventNotify::OnHover(bool over) {
    Manager().OnHover(Owner(), over);
}
void EventNotify::OnDrag(Vec2 delta) {
    m_bDrag = true;
    Manager().OnDragBegin(Owner(), delta);
}
void EventNotify::OnDragEnd() {
    // Does nothing unless a drag is under way, so OnDisable can call it at any time.
    if (std::exchange(m_bDrag, false)) Manager().OnDragFinished(Owner());
}
void EventNotify::OnDrop(SceneObject& dragged) {
    Manager().OnDropEnd(&dragged, Owner());
}
void EventNotify::OnTouchHover(Vec2 delta) {
    Manager().OnTouchHover(Owner(), delta);
}
void EventNotify::OnSelect(bool selected) {
    Manager().OnSelect(Owner(), selected);
}
void EventNotify::OnTextInput(std::string_view text) {
    Manager().OnInput(Owner(), text);
}
void EventNotify::OnScroll(float amount) {
    Manager().OnScroll(Owner(), amount);
}
void EventNotify::OnDisable() {
    OnPress(false);
    OnDragEnd();
}
void EventNotify::OnDestroy() {
    Manager().RemoveAll(*Owner());
}
