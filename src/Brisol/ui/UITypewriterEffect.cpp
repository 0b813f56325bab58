/*
 * Takes the label's text at the start, empties the label and gives the text back one character per
 * step of real time; past the last one, Update ends the effect.
 */
#include "Brisol/ui/UITypewriterEffect.h"

#include "platform/Utf8.h"
#include "platform/ui/Label.h"

void UITypewriterEffect::OnAwake() {
    mLabel = Owner()->Get<Label>();
    if (!mLabel) return;
    mLabel->SetMarkup(false);
    mText = mLabel->LaidOutText();  // so that no word jumps to the next line while it is written
    mLabel->SetText("");
}

void UITypewriterEffect::Update(const FrameTime& time) {
    constexpr std::u32string_view kPauses = U".!?\n。！？";
    if (mOffset >= mText.size()) return EndTypewriterEffect();
    // Leaves just the last character to write, so the step below completes the text.
    if (charsPerSecond == -1) mOffset = PreviousCharacter(mText, mText.size());
    if (time.realNow < mNextChar) return;
    charsPerSecond = std::max(1, charsPerSecond);
    const bool pause = kPauses.find(NextCharacter(mText, mOffset)) != std::u32string_view::npos;
    // At 10 characters a second the next one comes after 0.1 seconds, or 0.4 after a mark in
    // kPauses.
    mNextChar = time.realNow + (pause ? 4.0 : 1.0) / charsPerSecond;
    SetText(mLabel.Get(), mText.substr(0, mOffset));
}

void UITypewriterEffect::EndTypewriterEffect() {
    if (!m_endEvent) return;
    // Emptied before the call, so the callback runs once.
    std::exchange(m_endEvent, {})();
    SetText(mLabel.Get(), mText);
    SceneObject::Destroy(Ref<Component>(this));
}
