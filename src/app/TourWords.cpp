/*
 * Makes a list of the texts on the screen and of where to press for them. The constructor walks
 * the object tree through Read, which keeps what IsSeen lets through, with places already turned
 * into pixels. Print and PlaceOf then work on that list alone, in the order of the tree. It shows
 * one moment: after further frames a new TourWords is needed.
 */
#include "app/TourWords.h"

#include <algorithm>
#include <iostream>

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/SceneObject.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"

namespace {

// That of the nearest panel, or 0 without one.
int PanelDepth(const SceneObject& object) {
    const Panel* panel = object.GetAbove<Panel>();
    return panel ? panel->Depth() : 0;
}

/// Where its text stands: a label may be much larger.
Vec2 MiddleOfText(const SceneObject& object) {
    const Label* label = object.Get<Label>();
    // A label that can itself be pressed is treated as a button: its middle counts, not that of
    // its text.
    if (!label || label->Text().empty() || object.Get<BoxCollider>()) return Finger::MiddleOf(object);
    const Vec2 middle =
        label->CaretAt(label->Text().size() / 2) + Vec2(0, static_cast<float>(label->FontSize()) / 3);
    // From the label's own space through the world into that of the canvas root, in which ToPixels
    // and Pick are asked.
    return Vec2(glm::inverse(Canvas::Get().Root().LocalToWorld()) * object.LocalToWorld() *
                Vec4(middle, 0, 1));
}

/// Neither scrolled away nor under another window or popup.
bool IsSeen(const SceneObject& object) {
    Canvas& canvas = Canvas::Get();
    const Vec2 middle = MiddleOfText(object), pixels = canvas.ToPixels(middle);
    if (!Rect{0, 0, float(canvas.ScreenWidth()), float(canvas.ScreenHeight())}.Contains(pixels)) return false;
    const Mat4 toWorld = Canvas::Get().Root().LocalToWorld();
    // One panel on the way up is enough to hide the object, be it transparent or clipping. The
    // clip rectangle is in the panel's own space, so the point is carried there first.
    for (const SceneObject* above = &object; above; above = above->Parent()) {
        const Panel* panel = above->Get<Panel>();
        if (!panel) continue;
        const Vec2 inPanel(glm::inverse(above->LocalToWorld()) * toWorld * Vec4(middle, 0, 1));
        if (panel->Alpha() == 0 || (panel->clips && !panel->ClipRect().Contains(inPanel))) return false;
    }
    const SceneObject* picked = canvas.Input().Pick(middle);
    // A list has no picture of its own: what lies behind it is seen between its rows.
    if (picked && picked != &object && picked->Get<ScrollView>())
        picked = canvas.Input().Pick(middle, picked);
    // Something else at that point hides the object only from a higher panel: depth 20 hides a
    // text at depth 5, another widget at depth 5 doesn't.
    return !picked || PanelDepth(*picked) <= PanelDepth(object);
}

std::vector<std::string> TextsOf(const SceneObject& object) {
    std::vector<std::string> texts;
    for (const Label* label : object.AllBelow<Label>())
        if (!label->Text().empty()) texts.push_back(label->LaidOutText());
    return texts;
}

}  // namespace

// A window that isn't found leaves the list empty, so nothing is printed or found.
TourWords::TourWords(std::string_view window) {
    const SceneObject* object = window.empty() ? &Canvas::Get().Root() : Finger::Find(window);
    if (object) Read(*object, window);
}

void TourWords::Read(const SceneObject& object, std::string_view window) {
    if (!object.ActiveInHierarchy()) return;
    // From here down the widgets belong to this window; what lies beside it keeps the outer name.
    if (AllUIDefines::GetType(object.Name()) != eUI_None) window = object.Name();
    const auto add = [&](std::string name, std::vector<std::string> texts) {
        m_widgets.push_back({std::string(window), std::move(name), std::move(texts),
                             Canvas::Get().ToPixels(MiddleOfText(object))});
    };
    // What holds nothing else to press is one thing, with all that is written on it.
    if (object.AllBelow<BoxCollider>().size() == 1 && object.Get<BoxCollider>() && IsSeen(object) &&
        Finger::PickedAt(object) == &object)
        return add(object.Name(), TextsOf(object));
    // Comes here for mere text, for what holds several things to press, and for a button that a
    // finger wouldn't hit. Their children are then read one by one.
    const Label* label = object.Get<Label>();
    if (label && !label->Text().empty() && IsSeen(object)) add({}, {label->LaidOutText()});
    for (std::size_t i = 0; i < object.ChildCount(); ++i) Read(*object.Child(i), window);
}

void TourWords::Print() const {
    std::string_view window;
    for (const Widget& widget : m_widgets) {
        // A heading is written when the window differs from that of the widget before, so it can
        // come again further down.
        if (widget.window != window) std::cout << (window = widget.window) << "\n";
        std::cout << "  " << int(widget.place.x) << " " << int(widget.place.y);
        if (!widget.name.empty()) std::cout << " [" << widget.name << "]";
        const char* before = " ";
        for (std::string text : widget.texts) {
            // Keeps each widget on one line.
            std::ranges::replace(text, '\n', ' ');
            std::cout << std::exchange(before, " | ") << text;
        }
        std::cout << "\n";
    }
}

std::optional<Vec2> TourWords::PlaceOf(std::string_view text, int which) const {
    std::vector<std::pair<int, Vec2>> found;  // with how far it is from what was meant
    for (const Widget& widget : m_widgets) {
        const auto holds = [text](const std::string& one) { return one.find(text) != std::string::npos; };
        if (std::ranges::none_of(widget.texts, holds)) continue;
        const bool same = std::ranges::find(widget.texts, text) != widget.texts.end();
        // The lower, the better: 0 for a button with just this text, 1 for such a mere text, 2 for
        // a button that says more, 3 for a mere text that does.
        found.emplace_back((same ? 0 : 2) + (widget.name.empty() ? 1 : 0), widget.place);
    }
    // Equal ones must keep the order of the tree, or "the second" would mean nothing certain.
    std::ranges::stable_sort(found, {}, &std::pair<int, Vec2>::first);
    // With 0 this wraps round to a huge index, which the test below refuses.
    const auto index = static_cast<std::size_t>(which - 1);
    return index < found.size() ? std::optional(found[index].second) : std::nullopt;
}
