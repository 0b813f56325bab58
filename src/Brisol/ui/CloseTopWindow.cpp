#include "Brisol/ui/CloseTopWindow.h"

#include "platform/SceneObject.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"

static bool Closes(const SceneObject& button) {
    constexpr std::string_view kOthers[] = {"btn_Return",          "Button_No",  "Button_Cancle",
                                            "Button_ChangeCancel", "Panel_Tips", "Button_BgMark",
                                            "Button_HeadIconBg",   "HelpBox",    "Button_Escape"};
    constexpr std::string_view kEndsTheGame = "UI/WQ_IdentityCheck";  // the tag of such a button
    const std::string& name = button.Name();
    if (name == "Button_Confirm") return button.Tag() == "UI/MessageBox";  // shown alone, on a notice
    if (name == "Button_OK")
        return button.Tag() == "UI/WQ_Fight_BiWuDaHui";  // below what it tells of a rival
    return button.Tag() != kEndsTheGame &&
           (name.find("Close") != std::string::npos || std::ranges::find(kOthers, name) != std::end(kOthers));
}

/// Where a finger reaches the button, between its lower edge, -1, and its upper one.
static std::optional<Vec2> Reached(const SceneObject& button, float height) {
    const Widget* area = button.Get<Widget>();
    const Vec2 place =
        Finger::MiddleOf(button) + Vec2(0, area ? height * static_cast<float>(area->Height()) / 2 : 0);
    return Canvas::Get().Input().Pick(place) == &button ? std::optional(place) : std::nullopt;
}

void CloseTopWindow() {
    std::optional<Vec2> last;
    // Some windows lie on the middle of a button as large as the screen.
    for (const float height : {0.0f, 0.95f, -0.95f}) {
        for (const Button* button : Canvas::Get().Root().AllBelow<Button>()) {
            if (!Closes(*button->Owner()) || !button->Enabled()) continue;
            if (const auto place = Reached(*button->Owner(), height)) last = place;
        }
        if (last) break;
    }
    if (!last) return;
    UIInput& input = Canvas::Get().Input();
    input.PointerDown(UIInput::kMouse, *last);
    input.PointerUp(UIInput::kMouse, *last);
}
