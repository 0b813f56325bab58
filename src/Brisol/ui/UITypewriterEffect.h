#pragma once
#include <string>

#include "platform/SceneObject.h"

class Label;

/// Writes the text of its label character by character, with a pause at the end of each sentence.
class UITypewriterEffect : public Component {
public:
    using TypewriterEnd = Delegate<void()>;

    int charsPerSecond = 10;  // -1: all at once

    /// Called when the whole text stands there; then the effect removes itself. One callback only.
    void RegisterTypewriterEnd(TypewriterEnd callback) { m_endEvent = std::move(callback); }
    void EndTypewriterEffect();

    void OnAwake() override;
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override { v("charsPerSecond", charsPerSecond); }

private:
    Ref<Label> mLabel;
    TypewriterEnd m_endEvent;
    std::string mText;
    std::size_t mOffset = 0;  // bytes shown
    double mNextChar = 0;
};
