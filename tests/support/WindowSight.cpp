/*
 * Turns the shown windows into text and tells what has changed between two looks at them. Read
 * walks down from the root of each shown window: AddTo records widgets as named parts and hands
 * the cloned rows of a list to RowOf, which tells a row by its difference from the first. LooksOf
 * describes one object by four texts: content, place, state and style. News compares the result
 * with an earlier sight, brings that sight up to date and returns the lines to report.
 */
#include "support/WindowSight.h"

#include <map>
#include <regex>

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/WindowDefine.h"
#include "platform/SceneObject.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Tween.h"
#include "support/Record.h"

namespace {

using Fields = std::vector<std::pair<std::string, std::string>>;

/// The fields of a component, as text.
class FieldTeller : public FieldVisitor {
public:
    // The component calls back with its fields one after another, and their order is kept; StyleOf
    // depends on that.
    static Fields Of(Component& component) {
        FieldTeller teller;
        component.Fields(teller);
        return std::move(teller.m_fields);
    }

protected:
    void Value(std::string_view name, bool& value) override { Add(name, value ? "yes" : "no"); }
    void Value(std::string_view name, int& value) override { Add(name, std::to_string(value)); }
    void Value(std::string_view name, float& value) override {
        Add(name, std::to_string(Rounded(value * 100)) + "%");
    }
    void Value(std::string_view name, Vec2& value) override {
        Add(name, std::to_string(Rounded(value.x)) + "," + std::to_string(Rounded(value.y)));
    }
    void Value(std::string_view name, Color& value) override {
        // Eight hex digits and the closing zero.
        char text[9];
        const auto part = [](float shade) { return std::clamp(Rounded(shade * 255), 0, 255); };
        std::snprintf(text, sizeof text, "%02x%02x%02x%02x", part(value.r), part(value.g), part(value.b),
                      part(value.a));
        // Full opacity is left unsaid: ff8000ff becomes ff8000, while ff800080 stays whole.
        Add(name, std::string(text).ends_with("ff") ? std::string(text, 6) : text);
    }
    void Choice(std::string_view name, int& value, std::span<const std::string_view> names) override {
        Add(name, std::string(names[static_cast<std::size_t>(value)]));
    }

private:
    void Add(std::string_view name, std::string text) { m_fields.emplace_back(name, std::move(text)); }
    Fields m_fields;
};

/// What a design or a window has chosen for this widget.
std::string StyleOf(Widget& widget) {
    // The default fields by class, read once from a newly created component. The keys are views,
    // so the class names have to outlive this map.
    static std::map<std::string_view, Fields> s_usual;
    const std::string_view kind = widget.ClassName();
    if (!s_usual.contains(kind))
        if (const ComponentType* type = FindComponentType(kind))
            s_usual[kind] = FieldTeller::Of(static_cast<Component&>(*type->create()));
    std::string style;
    // A class without a registered type gets an empty list here, and then every field counts as
    // chosen.
    const Fields &fields = FieldTeller::Of(widget), &usual = s_usual[kind];
    for (std::size_t i = 0; i < fields.size(); ++i) {
        const auto& [name, value] = fields[i];
        // Size is told by the place already.
        if (name == "width" || name == "height" || name == "pivot") continue;
        // Fields are matched by position, so a class must visit the same fields in the same order
        // for each of its objects.
        if (i >= usual.size() || usual[i].second != value) style += " " + name + "=" + value;
    }
    return style;
}

std::string PlaceOf(const Rect& rect) {
    return std::to_string(Rounded(rect.x)) + "," + std::to_string(Rounded(rect.y)) + " " +
           std::to_string(Rounded(rect.width)) + "x" + std::to_string(Rounded(rect.height));
}

/// Something that goes on moving, or is about to have its own size again.
bool Moves(const SceneObject& object) {
    // An object caught in the middle of a scale effect would give a different place from run to
    // run.
    if (object.Scale() != Vec3(1)) return true;
    // A repeating tween on a parent moves this object too. One that plays once comes to rest and
    // doesn't count.
    for (const SceneObject* at = &object; at; at = at->Parent())
        if (const Tween* tween = at->Get<Tween>();
            tween && tween->Enabled() && tween->repeat != Tween::Repeat::Once)
            return true;
    return false;
}

/// Clocks go on by some seconds, so they are told in whole minutes.
bool RoundClock(std::string& text) {
    // Groups 1 to 4 are days, hours, minutes and seconds. The empty group 5 stands in for the days
    // of the colon form, so that groups 5 to 8 fit the same units.
    static const std::regex s_clock("(?:(\\d+)天)?(?:(\\d+)时)?(\\d+)分(\\d+)秒|()(\\d+):(\\d\\d):(\\d\\d)");
    // Spares most texts the slow regular expression.
    if (text.find("秒") == text.npos && std::ranges::count(text, ':') < 2) return false;
    std::smatch clock;
    if (!std::regex_search(text, clock, s_clock)) return false;
    constexpr int kUnits[] = {86400, 3600, 60, 1};
    // Half a minute in advance rounds to the nearest minute: 01:29:45 is 5385 seconds, with 30
    // more 5415, which gives 90 minutes and "1h30m".
    int seconds = 30;
    for (std::size_t i = 0; i < 8; ++i) seconds += std::atoi(clock.str(i + 1).c_str()) * kUnits[i % 4];
    const int minutes = seconds / 60;
    text = clock.prefix().str() + std::to_string(minutes / 60) + "h" + std::to_string(minutes % 60) + "m" +
           clock.suffix().str();
    return true;
}

/// Where the letters stand.
Rect PrintOf(const Label& label, const SceneObject& space) {
    const Vec2 size = label.PrintedSize(), start = label.CaretAt(0);
    // From the label's own space to the world, and from there into the given space. The size is
    // not converted.
    const Vec3 place(glm::inverse(space.LocalToWorld()) * label.Owner()->LocalToWorld() * Vec4(start, 0, 1));
    return {place.x, place.y, size.x, size.y};
}

}  // namespace

WindowSight::Looks WindowSight::LooksOf(const SceneObject& object, const SceneObject* row,
                                        std::string_view window) {
    std::string shown, state;
    const Label* label = object.Get<Label>();
    const Sprite* sprite = object.Get<Sprite>();
    Widget* widget = object.Get<Widget>();
    if (label && !label->Text().empty()) shown = "\"" + label->Text() + "\"";
    // This must come before a sprite name can replace the text, and it changes the text in place.
    const bool isClock = RoundClock(shown);
    if (sprite && !sprite->SpriteName().empty()) shown = "[" + sprite->SpriteName() + "]";
    if (object.Get<UITexture>()) shown = "[]";
    // An invisible widget loses its content, but a toggle or slider on it still tells its state.
    if (!widget || !widget->Enabled() || widget->Alpha() <= 0) shown.clear();
    const Button* button = object.Get<Button>();
    const Toggle* toggle = object.Get<Toggle>();
    if (toggle) state += toggle->Value() ? " on" : " off";
    if (const Slider* slider = object.Get<Slider>())
        state += " at " + std::to_string(Rounded(slider->Value() * 100)) + "%";
    if (button && !button->Enabled()) state += " disabled";
    // A button is kept even with nothing to show, as it can be pressed. An empty result means that
    // the object is not recorded.
    if (shown.empty() && state.empty() && !button) return {};
    if (window == "MessageTips") return {label ? shown : "", "", "", ""};  // they rise
    std::string place, style;
    if (widget && !Moves(object)) {
        // Places inside a row are relative to that row, so that equal rows read the same wherever
        // they stand.
        const SceneObject& space = row ? *row : Canvas::Get().Root();
        // A clock uses the widget's box, because the width of its print changes with the digits.
        place = PlaceOf(label && !isClock ? PrintOf(*label, space) : widget->RectIn(space));
        style = StyleOf(*widget);
    }
    // Line breaks are written as two characters to keep a part on one line.
    for (std::size_t at = 0; (at = shown.find('\n', at)) != shown.npos;) shown.replace(at, 1, "\\n");
    return {shown, place, state, style};
}

// The first row with any parts is told in full and becomes the pattern in `first`; later rows tell
// what differs from it and which of its parts they lack.
WindowSight::Part WindowSight::RowOf(const SceneObject& row, std::string_view window, Window& first) {
    Window parts;
    std::map<std::string, int> counts;
    row.Visit([&](const SceneObject& object) {
        Looks looks = LooksOf(object, &row, window);
        // Objects that show nothing are counted too, so a third "Label" is "Label#3" even when the
        // second is blank.
        const int count = ++counts[object.Name()];
        if (!looks.empty())
            parts.push_back(
                {object.Name() + (count > 1 ? "#" + std::to_string(count) : ""), std::move(looks)});
    });
    // The looks are relative to the row, so its own place on the canvas is told once in front.
    const Vec3 place(glm::inverse(Canvas::Get().Root().LocalToWorld()) * Vec4(row.WorldPosition(), 1));
    std::string text = std::to_string(Rounded(place.x)) + "," + std::to_string(Rounded(place.y)) + ":";
    for (const Part& part : parts) {
        const auto same = std::ranges::find(first, part.name, &Part::name);
        const std::string difference = Difference(part.looks, same == first.end() ? nullptr : &same->looks);
        if (!difference.empty()) text += " " + part.name + difference + ";";
    }
    for (const Part& part : first)
        if (std::ranges::find(parts, part.name, &Part::name) == parts.end()) text += " no " + part.name + ";";
    // Comes last, because it moves the parts away.
    if (first.empty()) first = std::move(parts);
    return {row.Name(), {text}};
}

WindowSight WindowSight::Read() {
    WindowSight sight;
    for (const WindowDefine& define : AllWindows()) {
        const Logic* logic = FindLogic(define.type);
        if (!logic || !logic->GetRoot() || !logic->IsShow()) continue;
        Window& window = sight.m_windows[define.root];
        AddTo(window, *logic->GetRoot(), define.root);
        std::map<std::string, int> counts;
        // News finds parts by name, so names within a window have to differ; the second "Icon"
        // becomes "Icon#2".
        for (Part& part : window)
            if (const int count = ++counts[part.name]; count > 1) part.name += "#" + std::to_string(count);
    }
    return sight;
}

void WindowSight::AddTo(Window& window, const SceneObject& object, std::string_view name) {
    // Checking the object alone is enough, since the walk doesn't go below an inactive one.
    if (!object.ActiveSelf()) return;
    if (Looks looks = LooksOf(object, nullptr, name); !looks.empty())
        window.push_back({object.Name(), std::move(looks)});
    const bool isList = object.Get<Grid>() || object.Get<UITable>();
    // One pattern for each list, shared by its rows.
    Window first;
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
        const SceneObject& child = *object.Child(i);
        // Children of a list that are not clones, such as a heading, are walked like other
        // widgets.
        if (!isList || !child.Name().ends_with("(Clone)"))
            AddTo(window, child, name);
        else if (child.ActiveSelf())
            window.push_back(RowOf(child, name, first));
    }
}

std::string WindowSight::Difference(const Looks& looks, const Looks* other) {
    std::string text;
    // If just the place has changed, just the new place is told. Without `other` every text that
    // isn't empty is told. States bring their own space in front.
    for (std::size_t i = 0; i < looks.size(); ++i)
        if (!looks[i].empty() && (!other || (*other)[i] != looks[i]))
            text += (looks[i].starts_with(' ') ? "" : " ") + looks[i];
    return text;
}

std::vector<std::string> WindowSight::News(WindowSight& seen, const std::string& when) const {
    std::vector<std::string> lines;
    for (const auto& [name, window] : m_windows) {
        // The new look is stored before any comparison, so the early exits below leave `seen` up
        // to date as well. A window that is closed now keeps its old entry and is compared with
        // that when it opens again.
        Window old = std::exchange(seen.m_windows[name], window);
        if (old == window) continue;
        std::string whole(name);
        for (const Part& part : window) whole += "\n" + part.name + Difference(part.looks, nullptr);
        // The full text of a window is the key, and the time of its first appearance stays. A
        // window that returns to a known look takes one line instead of a list of changes.
        if (const auto [first, isNew] = seen.m_times.try_emplace(std::move(whole), when); !isNew) {
            lines.push_back(std::string(name) + " as after " + first->second);
            continue;
        }
        for (const Part& part : window) {
            const auto found = std::ranges::find(old, part.name, &Part::name);
            const bool isOld = found != old.end();
            if (!isOld || found->looks != part.looks)
                lines.push_back(std::string(name) + "/" + part.name +
                                Difference(part.looks, isOld ? &found->looks : nullptr));
            // What has been matched is taken out, so the rest of `old` is what has disappeared.
            if (isOld) old.erase(found);
        }
        std::string gone;
        for (const Part& part : old) gone += " " + part.name;
        if (!gone.empty()) lines.push_back(std::string(name) + " has no more" + gone);
    }
    return lines;
}
