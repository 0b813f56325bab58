/*
 * Works on objects of the root scene, looked up by name at each call, so it needs no window. Where
 * a needed object is missing, the call does nothing.
 */
#include "Brisol/frame/StartScreen.h"

#include "platform/World.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

namespace {

SceneObject* Logo() {
    return World::Get().Find("GameLogo");
}

/// Hears the press on the warning's button.
struct RetryButton : Component, WidgetEvents {
    Delegate<void()> pressed;
    void OnClick() override {
        // The button is a child of the warning, so this hides the whole warning.
        Owner()->Parent()->SetActive(false);
        // Taken out before the call, because the retry may fail at once and have ShowWarning store
        // a new callback here.
        std::exchange(pressed, {})();
    }
};

}  // namespace

void StartScreen::SetProgress(std::string_view text, float fraction) {
    SceneObject* logo = Logo();
    SceneObject* bar = logo ? logo->Below("Slider_Logo") : nullptr;
    if (!bar) return;
    if (Slider* slider = bar->Get<Slider>()) slider->SetValue(fraction);
    SetText(bar->GetBelow<Label>(true), std::string(text));
}

void StartScreen::ShowWarning(std::string_view text, Delegate<void()> retry) {
    SceneObject* logo = Logo();
    SceneObject* warning = logo ? logo->Below("GameDownLoadWarm") : nullptr;
    SceneObject *label = warning ? warning->Child("Label_Warm") : nullptr,
                *button = warning ? warning->Child("Button_Retry") : nullptr;
    if (!label || !button) return;
    SetText(label->Get<Label>(), std::string(text));
    warning->SetActive(true);
    // Reuses the component of an earlier warning and replaces its callback, so one press never
    // runs two retries.
    button->GetOrAdd<RetryButton>()->pressed = std::move(retry);
}

void StartScreen::Close() {
    if (SceneObject* logo = Logo()) logo->SetActive(false);
}
