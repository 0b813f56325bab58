/*
 * Small helpers that windows call to set the look of buttons, titles and marks, to place scroll
 * views and to convert screen measures. They keep no state of their own: colours come from the
 * CColor_Configure table, and the rest is read from the objects handed in. Those that take an
 * object or widget do nothing when it is null or lacks the component or child they need, so
 * callers need not check.
 */
#include "Brisol/ui/UICommon.h"

#include "Brisol/tables/CColor_Configure.h"
#include "platform/InputState.h"
#include "platform/SceneObject.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Tween.h"

namespace {

constexpr std::string_view kAlert = "Sprite_TiShi", kLock = "BtnLock", kTitle = "Label_Title";
constexpr Color kGrey{0.5f, 0.5f, 0.5f, 1}, kWhite{1, 1, 1, 1};

Color Themed(ColorConfigure id) {
    return CColor_Configure::Instance()->getColorex(id);
}

// Quality is an offset from the id of quality 0: 2 gives the id two further on. The ids must
// therefore follow one another in the enum.
ColorConfigure ColorOf(std::int32_t quality) {
    return static_cast<ColorConfigure>(static_cast<int>(ColorConfigure::CC_CHATCHN_HYPER_QUALITY_0) +
                                       quality);
}

/// A mark lies beside the picture that the button animates.
void ShowMark(SceneObject* object, std::string_view name, bool show) {
    const Button* button = object ? object->Get<Button>() : nullptr;
    if (!button) return;
    // With a tweenTarget the mark is its sibling and is looked up under their parent; without one
    // it is a direct child of the button's own object.
    const SceneObject* holder = button->tweenTarget ? button->tweenTarget->Parent() : object;
    if (SceneObject* mark = holder ? holder->Child(name) : nullptr) mark->SetActive(show);
}

// The off colours of some types are fixed here and do not follow the colour table. A type without
// a case gets the default text colours.
Color TitleColor(bool enabled, eButtonColorType type) {
    using enum eButtonColorType;
    using enum ColorConfigure;
    switch (type) {
        case eType_MainBtn:
            return Themed(enabled ? CC_BUTTON_NORMAL : CC_BUTTON_SELECTL);
        case eType_Button1:
            return Themed(enabled ? CC_TEXT_DEFAULT : CC_BUTTON_TYPE1);
        case eType_NormalBtn:
            return enabled ? Themed(CC_BUTTON_NORMALTYPE) : kGrey;
        case eType_YellowBtn:
            return enabled ? Themed(CC_BUTTON_YELLOWTYPE) : kWhite;
        case eType_SettingCheck:
            return enabled ? Themed(CC_TEXT_DEFAULT) : kGrey;
        case eType_SubPageBtn1:
            return enabled ? Themed(CC_BUTTON_NORMAL) : kWhite;
        case eType_ToggleBtn:
            return Themed(enabled ? CC_Toggle_SELECT : CC_Toggle_NORMAL);
        default:
            return Themed(enabled ? CC_TEXT_DEFAULT : CC_TEXT_GRAYCOLOR);
    }
}

}  // namespace

std::string UICommon::QualityColorString(std::int32_t quality) {
    return CColor_Configure::Instance()->getColorString(ColorOf(quality));
}
void UICommon::SetQualityText(Label* label, const std::string& text, std::int32_t quality) {
    if (!label) return;
    label->SetText(text);
    label->SetTint(Themed(ColorOf(quality)));
}

std::string UICommon::AnalyzeURLFromUILabel(std::string_view text) {
    constexpr std::string_view kBegin = "[url=", kEnd = "][u]";
    const std::size_t begin = text.find(kBegin), end = text.find(kEnd);
    // The closing part must not begin before the address does. With "[url=" at 3 the address
    // starts at 8, so an end at 20 leaves 12 characters and an end at 6 gives an empty result.
    if (begin == std::string_view::npos || end == std::string_view::npos || end < begin + kBegin.size())
        return {};
    const std::string_view address = text.substr(begin + kBegin.size(), end - begin - kBegin.size());
    // Any other scheme gives an empty string, just as text without a link does.
    const bool web = address.starts_with("http://") || address.starts_with("https://");
    return web ? std::string(address) : std::string();
}

void UICommon::ShowAlert(SceneObject* button, bool show) {
    ShowMark(button, kAlert, show);
}
void UICommon::ShowBtnLock(SceneObject* button, bool show) {
    ShowMark(button, kLock, show);
}
// Unlike ShowAlert this needs no Button: the mark is a direct child of the object.
void UICommon::ShowAlertEx(SceneObject* object, bool show) {
    if (SceneObject* mark = object ? object->Child(kAlert) : nullptr) mark->SetActive(show);
}

void UICommon::SetButtonColor(SceneObject* button, bool enabled, eButtonColorType type) {
    const SceneObject* title = button ? button->Child(kTitle) : nullptr;
    Label* label = title ? title->Get<Label>() : nullptr;
    if (!label || type >= eButtonColorType::eType_ButonMax) return;
    label->SetTint(TitleColor(enabled, type));
    // For the other types the colour of the title is all that changes. This one also gets a
    // gradient while it is off, which has to be cleared when it is on again, and its buttons
    // really stop or start working.
    if (type != eButtonColorType::eType_SubPageBtn1) return;
    if (enabled)
        label->ClearGradient();
    else
        label->SetGradient(Themed(ColorConfigure::CC_TEXT_SUBPAGEBTN1_DISENABLE_START),
                           Themed(ColorConfigure::CC_TEXT_SUBPAGEBTN1_DISENABLE_END));
    SetSubBtnEnable(button, enabled);
}

void UICommon::SetSubBtnEnable(SceneObject* object, bool enable) {
    if (!object) return;
    for (Button* button : object->AllBelow<Button>(true)) button->SetEnabled(enable);
}

void UICommon::ShowBtnColor(Button* button, Color color) {
    if (!button) return;
    button->normal = button->hover = button->pressed = button->disabled = color;
    // Setting the present state once more makes the button take up the new colours now and not at
    // its next change of state.
    button->SetState(button->GetState());
}

void UICommon::SetButtonPicBg(SceneObject* object, const std::string& sprite, const std::string& disabled) {
    Button* button = object ? object->Get<Button>() : nullptr;
    if (!button) return;
    button->normalSprite = button->hoverSprite = button->pressedSprite = sprite;
    button->disabledSprite = disabled;
    button->SetState(button->GetState());
}

void UICommon::ShowReady(Button* button, bool ready, const std::string& sprite) {
    constexpr Color kPaper{1, 0.98f, 0.93f, 1}, kInk{0.18f, 0.15f, 0.13f, 1};
    if (!button) return;
    // It looks as if it were off, but says why when it is pressed.
    button->normal = button->hover = ready ? Color{1, 1, 1, 1} : button->disabled;
    // Comes after the colours, because SetButtonPicBg ends by setting the state again, which then
    // takes up both. The button itself is not disabled, so it can still be pressed.
    SetButtonPicBg(button->Owner(), ready ? sprite : "button_pressed", "button_pressed");
    const SceneObject* title = button->Owner()->Child("Label_Title");
    if (Label* label = title ? title->Get<Label>() : nullptr)
        label->SetTint(sprite == "button_main" ? kPaper : kInk);
}

void UICommon::PlayAnimation(SceneObject* object) {
    ClipAnimation* animation = object ? object->Get<ClipAnimation>() : nullptr;
    if (!animation) return;
    // Switched on first, as a design may hold the animation disabled until it is wanted.
    animation->SetEnabled(true);
    animation->PlayForward();
}

void UICommon::ResetPosition_ScrollViewInParent(SceneObject* object) {
    if (ScrollView* view = object ? object->GetAbove<ScrollView>() : nullptr) view->ResetPosition();
}

void UICommon::SetScrollViewInitPos(SceneObject* object, bool resetZ) {
    ScrollView* view = object ? object->GetAbove<ScrollView>() : nullptr;
    if (!view) return;
    view->ResetPosition();
    const Vec3 place = view->Owner()->Position();
    if (resetZ) view->Owner()->SetPosition({place.x, place.y, 0});
}

void UICommon::SetScrollViewPos(SceneObject* object, std::int32_t x, std::int32_t y) {
    ScrollView* view = object ? object->GetAbove<ScrollView>() : nullptr;
    const Panel* panel = view ? view->Owner()->Get<Panel>() : nullptr;
    if (!panel) return;
    // MoveBy is relative, so the view starts from its initial place.
    view->ResetPosition();
    const Rect content = view->ContentBounds(), window = panel->ClipRect();
    // The way is cut to what lies outside the window: x 500 with content 900 wide in a window of
    // 600 moves by only 300, and content that fits gives a limit of 0. y is negative downwards, so
    // -200 moves the content by 200 if that much is hidden.
    view->MoveBy({-std::min(static_cast<float>(x), std::max(content.width - window.width, 0.0f)),
                  std::min(static_cast<float>(-y), std::max(content.height - window.height, 0.0f))});
}

void UICommon::ShowListNum(SceneObject* list, std::int32_t count) {
    // A count above the number of children leaves the list as it is. With five children and a
    // count of 3, the first three are shown and the last two hidden.
    if (!list || static_cast<std::int32_t>(list->ChildCount()) < count) return;
    for (std::size_t i = 0; i < list->ChildCount(); ++i)
        list->Child(i)->SetActive(static_cast<std::int32_t>(i) < count);
}

Vec3 UICommon::MouseFollow(std::int32_t x, std::int32_t y, std::int32_t z) {
    const int width = Canvas::Get().ScreenWidth(), height = Canvas::Get().ScreenHeight();
    const Vec2 mouse = InputState::Get().MousePosition();
    // Moves the origin to the middle of the screen and turns y upwards, then adds x and y as a
    // shift. On 1280 by 720 the mouse at (640, 100) gives (0, 260), and with x = 10 it gives (10,
    // 260).
    return {mouse.x - static_cast<float>(width / 2 - x),
            static_cast<float>(height) - mouse.y - static_cast<float>(height / 2 - y), z};
}

float UICommon::GetEffectScaleValue(float scale, float baseWidth, float baseHeight) {
    const float design = baseWidth / baseHeight;
    const float device =
        static_cast<float>(Canvas::Get().ScreenWidth()) / static_cast<float>(Canvas::Get().ScreenHeight());
    // Shrinks on screens narrower than the design and never enlarges: a 16:9 design on a 4:3
    // screen gives 0.75 of the scale, while a wider screen keeps it whole. baseHeight must not be
    // 0.
    return std::min(scale, device / design * scale);
}
