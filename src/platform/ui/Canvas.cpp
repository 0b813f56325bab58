/*
 * Maps between canvas units and screen pixels, turns input events into calls on one UIInput, and
 * draws the panels below a root object. SetRoot ties root and input together: it makes a new
 * UIInput for the root and then fits the root's widget to the screen, so a reference to the
 * earlier UIInput must not be kept. HandleInput converts positions with the scale that
 * SetScreenSize has set, Update moves anchored widgets before the input goes on, and Draw walks
 * the panels.
 */
#include "platform/ui/Canvas.h"

#include "platform/InputState.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/Window.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"

namespace {

/// From the field that has the keyboard to the one that is read next, and from the last to the first.
void SelectNextField(UIInput& input, const SceneObject& root) {
    const SceneObject* selected = input.Selected();
    if (!selected || !selected->Get<::Input>()) return;
    std::vector<std::pair<Vec2, SceneObject*>> fields;  // that a finger reaches
    for (const ::Input* field : root.AllBelow<::Input>()) {
        const Widget* widget = field->Owner()->Get<Widget>();
        const Rect rect = widget ? widget->RectIn(root) : Rect();
        const Vec2 middle(rect.x + rect.width / 2, rect.y + rect.height / 2);
        if (input.Pick(middle) == field->Owner())
            fields.emplace_back(Vec2(-middle.y, middle.x), field->Owner());
    }
    // The key is (-y, x), so fields go from top to bottom, then from left to right: middles at
    // (50, 40), (0, 100) and (-50, 40) are read as (0, 100), (-50, 40), (50, 40).
    std::sort(fields.begin(), fields.end(), [](const auto& a, const auto& b) {
        return a.first.x != b.first.x ? a.first.x < b.first.x : a.first.y < b.first.y;
    });
    const auto at = std::find_if(fields.begin(), fields.end(),
                                 [selected](const auto& field) { return field.second == selected; });
    // A selected field that is itself covered isn't in the list, and then the selection stays
    // where it is.
    if (at != fields.end()) input.Select(at + 1 == fields.end() ? fields.front().second : (at + 1)->second);
}

// Climbs from the object itself to the top, so one new panel anywhere above is enough; null gives
// false.
bool IsInNewPanel(const SceneObject* object) {
    for (; object; object = object->Parent())
        if (const Panel* panel = object->Get<Panel>(); panel && panel->IsNew()) return true;
    return false;
}

}  // namespace

Canvas& Canvas::Get() {
    static Canvas* s_canvas = new Canvas;
    return *s_canvas;
}

void Canvas::Reset() {
    SetRoot(*SceneObject::Create("UIRoot"));
}

void Canvas::SetRoot(SceneObject& root) {
    root.GetOrAdd<Widget>();
    // Must be set before SetScreenSize, which asks Root(): without a root that would call Reset
    // and come back here without end.
    m_root = &root;
    m_input = std::make_unique<UIInput>(root);
    SetScreenSize(m_width, m_height);
}

SceneObject& Canvas::Root() {
    if (!m_root) Reset();
    return *m_root;
}

void Canvas::SetScreenSize(int width, int height) {
    // At least 1, so that the scale stays above 0 and can be divided by.
    m_width = std::max(1, width);
    m_height = std::max(1, height);
    // The tighter side decides: 1080 x 2400 pixels give min(1.5, 1.875) = 1.5, and the root's
    // widget becomes 720 x 1600 units.
    m_scale = std::min(static_cast<float>(m_width) / kWidth, static_cast<float>(m_height) / kHeight);
    Root().Get<Widget>()->SetSize(static_cast<int>(std::ceil(static_cast<float>(m_width) / m_scale)),
                                  static_cast<int>(std::ceil(static_cast<float>(m_height) / m_scale)));
    for (Panel* panel : Root().AllBelow<Panel>(true)) panel->Changed();  // glyphs of another size
}

// Pixels count from the top left with y down: at 1080 x 1920 (scale 1.5) the pixel (0, 0) becomes
// (-540, 960) / 1.5 = (-360, 640).
Vec2 Canvas::FromPixels(Vec2 pixels) const {
    return Vec2(pixels.x - static_cast<float>(m_width) / 2, static_cast<float>(m_height) / 2 - pixels.y) /
           m_scale;
}

Vec2 Canvas::ToPixels(Vec2 position) const {
    return Vec2(static_cast<float>(m_width) / 2, static_cast<float>(m_height) / 2) +
           Vec2(position.x, -position.y) * m_scale;
}

void Canvas::HandleInput(const InputEvent& event) {
    using Type = InputEvent::Type;
    const Vec2 position = FromPixels(event.position);
    switch (event.type) {
        case Type::PointerDown: {
            const SceneObject* touched = m_input->Pick(position);
            // True only if something was touched, which the dereference below relies on.
            const bool isTooSoon = IsInNewPanel(touched);
            m_input->PointerDown(event.pointer, position);
            if (isTooSoon) m_input->CancelClick(*touched);  // it may still be held or dragged
            break;
        }
        case Type::PointerMove:
            m_input->PointerMove(event.pointer, position);
            break;
        case Type::PointerUp:
            m_input->PointerUp(event.pointer, position);
            break;
        case Type::Wheel:
            m_input->Wheel(event.amount);
            break;
        case Type::Text:
            m_input->Text(event.text);
            break;
        case Type::Key: {
            if (!event.down) break;
            using Edit = Input::Edit;
            static constexpr std::pair<Key, Edit> kEdits[] = {
                {Key::Backspace, Edit::Backspace}, {Key::Delete, Edit::Delete}, {Key::Left, Edit::Left},
                {Key::Right, Edit::Right},         {Key::Home, Edit::Home},     {Key::End, Edit::End},
                {Key::Enter, Edit::Submit}};
            for (const auto& [key, edit] : kEdits)
                if (event.key == key) m_input->Edit(edit);
            if (event.key == Key::Tab) SelectNextField(*m_input, Root());
            const InputState& keys = InputState::Get();
            if (!keys.KeyHeld(Key::LeftControl) && !keys.KeyHeld(Key::RightControl)) break;
            if (event.key == Key::A) m_input->Edit(Edit::SelectAll);
            // A held key repeats the edits above but pastes only once.
            if (event.key == Key::V && !event.repeated) m_input->Text(Clipboard());
            break;
        }
        default:
            break;
    }
}

void Canvas::Update(const FrameTime& time) {
    for (Widget* widget : Root().AllBelow<Widget>()) widget->UpdateAnchors();
    m_input->Update(time);
}

void Canvas::Draw(Renderer& renderer) {
    int order = 0;
    const Panel *backdrop = Backdrop::HighestPanel(), *shade = Backdrop::HighestPanel(false);
    for (Panel* panel : Root().AllBelow<Panel>()) {
        const bool isHidden =
            backdrop && panel->Depth() < backdrop->Depth() && panel->queueMode == Panel::QueueMode::Automatic;
        renderer.isShaded = shade && panel->Depth() < shade->Depth();
        if (!isHidden) panel->Draw(renderer, order);
        // Counts hidden panels too, so the other panels keep their numbers when a backdrop comes
        // or goes.
        ++order;
    }
    // The flag belongs to the renderer and would otherwise stay as the last panel left it.
    renderer.isShaded = false;
}
