/*
 * Shows loading progress and warnings on the objects below "GameLogo", which are looked up anew at
 * each call. If one is missing, the call does nothing.
 */
#include "Brisol/start/StartScreen.h"

#include "platform/World.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

namespace {

SceneObject* Part(std::string_view name) {
    const SceneObject* logo = World::Get().Find("GameLogo");
    return logo ? logo->Below(name) : nullptr;
}

/// Hears the press on the warning's button.
struct RetryButton : Component, WidgetEvents {
    Delegate<void()> pressed;
    void OnClick() override {
        Owner()->Parent()->SetActive(false);
        // The delegate is emptied before it runs. If the callback shows another warning,
        // ShowWarning can store a new retry that isn't wiped afterwards.
        std::exchange(pressed, {})();
    }
};

}  // namespace

void StartScreen::DrawLauncherInfo(std::string_view text, float fraction) {
    SceneObject* bar = Part("Slider_Logo");
    if (!bar) return;
    if (Slider* slider = bar->Get<Slider>()) slider->SetValue(fraction);
    SetText(bar->GetBelow<Label>(true), std::string(text));
}

void StartScreen::SetLauncherInfoVisable(bool bShow) {
    if (SceneObject* picture = Part("Texture_Launcher")) picture->SetActive(bShow);
}

void StartScreen::ShowWarning(std::string_view text, Delegate<void()> retry) {
    SceneObject* warning = Part("GameDownLoadWarm");
    SceneObject *label = warning ? warning->Child("Label_Warm") : nullptr,
                *button = warning ? warning->Child("Button_Retry") : nullptr;
    if (!label || !button) return;
    SetText(label->Get<Label>(), std::string(text));
    warning->SetActive(true);
    // The test must come before the move below, which gives the delegate away. Without a retry the
    // button is hidden.
    button->SetActive(static_cast<bool>(retry));
    button->GetOrAdd<RetryButton>()->pressed = std::move(retry);
}

void StartScreen::CloseLogo() {
    if (SceneObject* logo = World::Get().Find("GameLogo")) logo->SetActive(false);
}
