#pragma once
#include "platform/Component.h"
#include "platform/Math.h"

class Sprite;
struct NsxEvent_Type;

/// What a script's guide shows beside its words: an arrow at a corner of the widget, or a hand that tells
/// what to do with it. It lies in an object whose middle is that of the widget.
class NsxPointer : public Component {
public:
    /// The picture of who is dragged is taken from the widget.
    void Point(const NsxEvent_Type& how, const SceneObject& target);
    void Update(const FrameTime& time) override;

private:
    void Place(Vec2 place, float scale = 1, float alpha = 1);

    std::int32_t m_type = 0;
    Vec2 m_offset{0}, m_half{0};
    double m_seconds = 0;
};
