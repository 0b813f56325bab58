/*
 * Each frame, after the updates, it measures the gap between the lowest words or portrait and the
 * highest button, then shifts the words and shortens the paper by the surplus. Once the gap fits,
 * nothing moves.
 */
#include "Brisol/ui/LowSheet.h"

#include "platform/SceneObject.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

void LowSheet::LateUpdate(const FrameTime&) {
    const SceneObject* window = Owner()->Parent();
    if (!window || !paper || !buttons) return;
    constexpr float kFar = 1e4f;
    float words = kFar, top = -kFar;
    for (const Sprite* portrait : Owner()->AllBelow<Sprite>())
        words = std::min(words, portrait->RectIn(*window).y);
    for (const Label* label : Owner()->AllBelow<Label>())
        if (!label->Text().empty())
            words = std::min(words, label->RectIn(*window).Top() - label->PrintedSize().y);
    for (const Button* button : buttons->AllBelow<Button>())
        if (const Widget* area = button->Owner()->Get<Widget>())
            top = std::max(top, area->RectIn(*window).Top());
    if (words == kFar || top == -kFar) return;
    const float lower = std::round(words - top - gap);
    if (lower == 0) return;
    Owner()->SetPosition(Owner()->Position() - Vec3(0, lower, 0));
    paper->SetSize(paper->Width(), paper->Height() - static_cast<int>(lower));
    // The centre sinks by half of what the height loses, so the lower edge stays: with words at
    // 120, buttons at 40 and gap 28, 52 less height and 26 down.
    paper->Owner()->SetPosition(paper->Owner()->Position() - Vec3(0, lower / 2, 0));
}
