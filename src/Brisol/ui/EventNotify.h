#pragma once
#include "platform/Component.h"
#include "platform/ui/WidgetEvents.h"

/// Sits on every widget that takes part in the game's event routing and passes on what happens to it. It adds
/// the hold: a press of more than 0.8 s of game time. A widget with hold handlers raises no click after one.
/// Press, hold and drag end at the latest when the widget goes off.
class EventNotify : public Component, public WidgetEvents {
public:
    void OnPress(bool down) override;
    void OnClick() override;
    void OnDoubleClick() override;
    void OnHover(bool over) override;
    void OnTooltip(bool show) override;
    void OnDrag(Vec2 delta) override;
    void OnDragEnd() override;
    void OnDrop(SceneObject& dragged) override;
    void OnTouchHover(Vec2 delta) override;
    void OnSelect(bool selected) override;
    void OnTextInput(std::string_view text) override;
    void OnScroll(float amount) override;
    void Update(const FrameTime& time) override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    void OnHold(bool bHold);

    float m_fHoldTime = 0;
    bool m_bPress = false;
    bool m_bHold = false;
    bool m_bDrag = false;
};
