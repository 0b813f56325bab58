#pragma once
#include "platform/Component.h"
#include "platform/Math.h"

/// Light on the ripples of water, from its object's place on. A UVAnimCtrl beside it lets it flow along the
/// longer side.
class PaintedWater : public Component {
public:
    Vec2 size{1};  // metres

    void OnAwake() override;
    void Fields(FieldVisitor& v) override { v("size", size); }
};
