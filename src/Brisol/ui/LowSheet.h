#pragma once
#include "platform/Component.h"
#include "platform/ui/Widget.h"

/// A sheet at the lower edge of the screen that is only as high as what is said in it: this object, which
/// holds the words, comes down to the buttons below them, and the paper's upper edge with it.
class LowSheet : public Component {
public:
    Ref<Widget> paper;
    Ref<SceneObject> buttons;  // holds them
    float gap = 28;            // between words and buttons

    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override {
        v("paper", paper);
        v("buttons", buttons);
        v("gap", gap);
    }
};
