/*
 * Turns short designs that refer to named styles into full object trees. The constructor reads
 * colours and styles from one file, and Add resolves each style against those before it, so a
 * style must follow the ones it builds on. Build takes a design with its own extra styles, Make a
 * single object from a style's name. Both pass through Dresser, which joins styles, fills blanks,
 * works out sizes and depths and writes XML for ReadObjectTree.
 */
#include "Brisol/ui/WindowStyles.h"

#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/ObjectTree.h"
#include "platform/Text.h"
#include "platform/Xml.h"
#include "platform/io/Files.h"

namespace {

// These go to the object element itself; other settings go to its widget.
constexpr std::string_view kObjectSettings[] = {"name",     "tag",      "layer", "active",
                                                "position", "rotation", "scale"};
// Only in these settings is a value looked up among the named colours.
constexpr std::string_view kColorSettings[] = {"tint",   "effectColor", "wordOn",  "wordOff",
                                               "normal", "hover",       "pressed", "disabled"};
// The first part of one of these kinds is the object's widget and receives its size, depth and
// remaining settings.
constexpr std::string_view kWidgets[] = {"Sprite",    "Label",    "Widget",
                                         "UITexture", "Viewport", "UISpriteMask"};

bool IsOneOf(std::string_view word, std::span<const std::string_view> words) {
    return std::find(words.begin(), words.end(), word) != words.end();
}

// A setting that is absent and one that isn't a number both count as 0.
int NumberOf(const std::string* text) {
    return text ? ParseNumber<int>(*text).value_or(0) : 0;
}

/// Lengths such as "100%-20 40", of which the first refers to the width around, the second to the height.
/// What is worked out is rounded, so that pictures stay sharp.
std::string Lengths(std::string_view text, Vec2 around) {
    // With 600 by 400 around, "100%-20 40" becomes "580 40": 1 * 600 - 20, and 40 unchanged.
    std::string result;
    int axis = 0;
    for (const std::string_view length : Split(text, ' ')) {
        // Two spaces in a row must not count as an axis.
        if (length.empty()) continue;
        if (!result.empty()) result += ' ';
        const std::size_t percent = length.find('%');
        // A third length, such as a depth in space, has nothing to refer to and is copied as it
        // stands.
        if (percent == std::string_view::npos || axis > 1) {
            result += length;
        } else {
            const float share = ParseNumber<float>(length.substr(0, percent)).value_or(0) / 100;
            const float more = ParseNumber<float>(length.substr(percent + 1)).value_or(0);
            result += NumberText(std::round(share * around[axis] + more));
        }
        ++axis;
    }
    return result;
}

/// The text with its {blanks} filled; none when a value is missing.
std::optional<std::string> Filled(std::string_view text, const WindowStyles::Settings& values) {
    std::string result;
    while (true) {
        // Without a `{`, or without a `}` after it, the rest is taken over unchanged.
        const std::size_t open = text.find('{'), close = text.find('}', open);
        if (close == std::string_view::npos) return result.append(text);
        const auto value = values.find(text.substr(open + 1, close - open - 1));
        if (value == values.end()) return std::nullopt;
        result.append(text.substr(0, open)).append(value->second);
        // The search goes on behind the blank, so braces within a filled-in value aren't filled
        // again.
        text.remove_prefix(close + 1);
    }
}

}  // namespace

// Null when the setting is absent. The pointer leads into `settings` and ends with that entry.
const std::string* WindowStyles::Element::Find(std::string_view setting) const {
    const auto found = settings.find(setting);
    return found == settings.end() ? nullptr : &found->second;
}

WindowStyles::WindowStyles(const std::string& file) {
    const auto text = ReadFile(file);
    XmlDocument document;
    if (!text || !document.Parse(AsText(*text))) {
        // The object stays usable, but without styles and colours.
        LogError(file + ": no styles: " + (text ? document.Error() : "the file is missing"));
        return;
    }
    // In the order of the file, because Add can only join styles that are already stored.
    for (const XmlElement element : document.Root()) {
        if (element.Name() == "colors")
            m_colors = ReadElement(element).settings;
        else
            Add(ReadElement(element), file);
    }
}

void WindowStyles::Add(Element style, const std::string& fileName) {
    const std::string name = style.settings["name"];
    // Joined before the new style is stored, so a style may extend an earlier one of its own name,
    // which it then replaces.
    Style whole = Join(style.settings["style"], fileName + ": " + name);
    // These two describe the style itself and must not reach the objects that use it.
    style.settings.erase("name");
    style.settings.erase("style");
    // Its own settings win over those of the styles it builds on.
    for (auto& [setting, value] : style.settings) whole.settings[setting] = value;
    Merge(whole.parts, style.parts);
    // Only the style's own parts need searching; Join has brought the blanks of the others.
    FindBlanks(style.parts, whole);
    m_styles[name] = std::move(whole);
}

WindowStyles::Element WindowStyles::ReadElement(const XmlElement& from) {
    Element element{std::string(from.Name()), {}, {}};
    for (const auto& [name, value] : from.Attributes()) element.settings.emplace(name, value);
    for (const XmlElement part : from) element.parts.push_back(ReadElement(part));
    return element;
}

void WindowStyles::Merge(std::vector<Element>& parts, const std::vector<Element>& more) {
    // Things of one name in one design are several things.
    const auto before = static_cast<std::ptrdiff_t>(parts.size());
    for (const Element& part : more) {
        // Worked out anew each time, as push_back may move the vector.
        const auto end = parts.begin() + before;
        const auto same = std::find_if(parts.begin(), end, [&part](const Element& other) {
            if (other.kind != part.kind) return false;
            const std::string *name = part.Find("name"), *otherName = other.Find("name");
            // Components match by kind alone, objects only by name: an object "Icon" changes the
            // "Icon" that is there, while one without a name is added.
            return part.kind != "object" || (name && otherName && *name == *otherName);
        });
        if (same == end) {
            parts.push_back(part);
            continue;
        }
        for (const auto& [name, value] : part.settings) same->settings[name] = value;
        Merge(same->parts, part.parts);
    }
}

std::vector<WindowStyles::Element> WindowStyles::Fill(const std::vector<Element>& parts,
                                                      const Settings& values) {
    std::vector<Element> filled;
    for (const Element& part : parts) {
        const std::string* condition = part.Find("if");
        // It counts whether the value is given, not what it says; an empty one keeps the part too.
        if (condition && !values.contains(*condition)) continue;
        Element& made = filled.emplace_back(Element{part.kind, {}, Fill(part.parts, values)});
        // A setting whose blank has no value is dropped, and the rest of the part stays.
        for (const auto& [name, value] : part.settings)
            if (name != "if")
                if (auto text = Filled(value, values)) made.settings.emplace(name, std::move(*text));
    }
    return filled;
}

// Collects the names that fill blanks or decide an `if`, so that Dress can keep such settings from
// being written to the widget.
void WindowStyles::FindBlanks(const std::vector<Element>& parts, Style& style) {
    for (const Element& part : parts) {
        for (const auto& [name, value] : part.settings) {
            if (name == "if") style.blanks.insert(value);
            for (std::size_t open = value.find('{'); open != std::string::npos;
                 open = value.find('{', open + 1))
                style.blanks.insert(value.substr(open + 1, value.find('}', open) - open - 1));
        }
        FindBlanks(part.parts, style);
    }
}

// Gives a copy that the caller may change. Later names win: in "card wide", a setting that both
// have comes from "wide". An unknown name is logged and passed over.
WindowStyles::Style WindowStyles::Join(std::string_view names, const std::string& where) const {
    Style joined;
    for (const std::string_view name : Split(names, ' ')) {
        if (name.empty()) continue;
        const auto style = m_styles.find(name);
        if (style == m_styles.end()) {
            LogError(where + ": there is no style " + std::string(name));
            continue;
        }
        for (const auto& [setting, value] : style->second.settings) joined.settings[setting] = value;
        Merge(joined.parts, style->second.parts);
        joined.blanks.insert(style->second.blanks.begin(), style->second.blanks.end());
    }
    return joined;
}

/// Writes a design's objects with all that their styles bring.
class WindowStyles::Dresser {
public:
    // Keeps a reference to the styles, which must outlive the Dresser.
    Dresser(const WindowStyles& styles, const std::string& fileName, Widgets widgets)
        : m_styles(styles), m_file(fileName), m_widgets(std::move(widgets)) {}

    std::string Dress(const Element& design) {
        // Has to look through the whole design first; otherwise an earlier object of the same name
        // would already have been given the tag.
        LeaveTagged(design);
        XmlDocument document;
        XmlElement root = document.MakeRoot("object");
        Dress(design, root, "", {0, 0}, 0, 0);
        return document.Save();
    }

private:
    /// A design may say itself which of several objects of one name is the widget.
    void LeaveTagged(const Element& element) {
        if (element.Find("tag") && element.Find("name")) m_widgets.names.erase(*element.Find("name"));
        for (const Element& part : element.parts) LeaveTagged(part);
    }

    struct Placeless {
        XmlElement object;
        Vec2 size;
    };
    /// Side by side, or below each other, around the middle.
    static void PlaceInLine(std::vector<Placeless>& objects, int axis, float gap) {
        // Starts at -gap because there is one gap fewer than objects. Two objects of 100 with a
        // gap of 20 make 220, start at -110 and have their middles at -60 and 60.
        float length = -gap;
        for (const Placeless& each : objects) length += each.size[axis] + gap;
        float start = -length / 2;
        for (Placeless& each : objects) {
            const float at = start + each.size[axis] / 2;
            // Downwards y is negated, so the first object is at the top.
            each.object.SetAttribute("position",
                                     axis == 0 ? NumberText(at) + " 0 0" : "0 " + NumberText(-at) + " 0");
            start += each.size[axis] + gap;
        }
    }

    /// `path` leads to what lies in the object, from the outermost one; `raise` is for the object and its
    /// parts. Gives the object's size.
    Vec2 Dress(const Element& own, XmlElement& to, const std::string& path, Vec2 around, int raise,
               int nesting) {
        const std::string* name = own.Find("name");
        const std::string where = m_file + ": " + (name ? *name : "");
        // A style whose parts use that same style would go on without end; this depth stops it.
        if (nesting > 50) {
            LogError(where + ": styles contain each other");
            return {0, 0};
        }
        const std::string* names = own.Find("style");
        Style style = m_styles.Join(names ? *names : "", where);
        const auto standard = style.settings.find("depth");
        // The depth that the style itself names, taken before the object's own settings replace
        // it.
        const int standardDepth = standard == style.settings.end() ? 0 : NumberOf(&standard->second);

        Settings values = std::move(style.settings);
        for (const auto& [setting, value] : own.settings)
            if (setting != "style") values[setting] = value;
        // Lets a style's parts refer to things by their path from the outermost object, through
        // the blank {here}.
        values["here"] = path;
        // Made into plain numbers before Fill, so that parts with {size} receive the result and
        // not the percentages.
        if (const auto size = values.find("size"); size != values.end())
            size->second = Lengths(size->second, around);
        const auto given = values.find("depth");
        const int depth = given == values.end() ? 0 : NumberOf(&given->second);

        std::vector<Element> parts = Fill(style.parts, values);
        // Moves the style's parts along with the object: with depth 2 in the style and 12 in the
        // design they all rise by 10.
        for (Element& part : parts) part.raise = depth - standardDepth + raise;
        const std::size_t ofStyle = parts.size();
        Merge(parts, own.parts);
        // Parts that the design adds keep their own depths and take just the raise from outside.
        // Those merged into a part of the style keep that part's raise.
        for (std::size_t i = ofStyle; i < parts.size(); ++i) parts[i].raise = raise;
        // Names the parts to leave out, direct ones only. Extracted, like row and column below, so
        // that it isn't written as a widget's setting.
        if (const auto without = values.extract("without"); !without.empty()) {
            const auto unwanted = Split(without.mapped(), ' ');
            std::erase_if(parts, [&unwanted](const Element& part) {
                const std::string* partName = part.Find("name");
                return partName && IsOneOf(*partName, unwanted);
            });
        }
        const auto row = values.extract("row"), column = values.extract("column");

        Element* widget = nullptr;
        for (Element& part : parts)
            if (!widget && IsOneOf(part.kind, kWidgets)) widget = &part;
        Settings widgetSettings;
        for (const auto& [setting, value] : values) {
            if (IsOneOf(setting, kObjectSettings)) {
                // A position of two numbers gets a third, 0.
                const bool flat = setting == "position" && std::count(value.begin(), value.end(), ' ') == 1;
                to.SetAttribute(setting,
                                setting == "position" ? Lengths(value, around) + (flat ? " 0" : "") : value);
            } else if (setting == "size") {
                const std::size_t space = value.find(' ');
                widgetSettings["width"] = value.substr(0, space);
                // One number stands for both: "96" is 96 by 96.
                widgetSettings["height"] = space == std::string::npos ? value : value.substr(space + 1);
            } else if (setting != "depth" && setting != "here" && !style.blanks.contains(setting)) {
                // What the object says itself goes over the widget's setting; what comes from its
                // style only fills a gap.
                if (own.Find(setting) || !widget || !widget->Find(setting)) widgetSettings[setting] = value;
            }
        }
        // erase gives 1 just once per name, so the first object of that name gets the tag and
        // later ones don't.
        if (name && m_widgets.names.erase(*name) > 0) to.SetAttribute("tag", m_widgets.tag);
        // Without a widget the settings would have nowhere to go. The pointer is taken after
        // push_back, which may move the parts.
        if (!widget && !widgetSettings.empty()) {
            parts.push_back({"Widget", {}, {}});
            widget = &parts.back();
        }
        Vec2 size(0);
        if (widget) {
            for (const auto& [setting, value] : widgetSettings) widget->settings[setting] = value;
            const std::string* ownDepth = widget->Find("depth");
            // The widget's own depth goes before the object's; the raise is added to either. Own
            // depth 3 with a raise of 10 gives 13.
            const int lies = (ownDepth ? NumberOf(ownDepth) : depth) + raise;
            if (lies != 0) widget->settings["depth"] = NumberText(lies);
            const std::string *width = widget->Find("width"), *height = widget->Find("height");
            // A missing length counts as 100 for the parts that refer to it and for lines.
            size = {width ? NumberOf(width) : 100, height ? NumberOf(height) : 100};
        }
        for (const Element& part : parts)
            if (part.kind != "object") Write(part, to);
        std::vector<Placeless> placeless;
        for (const Element& part : parts) {
            if (part.kind != "object") continue;
            XmlElement child = to.AddChild("object");
            const std::string* partName = part.Find("name");
            const std::string below = path + (partName ? *partName : "") + "/";
            // The size just found is what percentages in the part refer to.
            const Vec2 taken = Dress(part, child, below, size, part.raise, nesting + 1);
            // Known only after the child is dressed, since its style may bring a position. Those
            // without one are put in line if row or column is set, and otherwise stay without a
            // position.
            if (!child.Attribute("position")) placeless.push_back({child, taken});
        }
        // The setting's value is the gap; an empty one means 0.
        if (!row.empty()) PlaceInLine(placeless, 0, static_cast<float>(NumberOf(&row.mapped())));
        if (!column.empty()) PlaceInLine(placeless, 1, static_cast<float>(NumberOf(&column.mapped())));
        return size;
    }

    void Write(const Element& component, XmlElement& to) {
        XmlElement element = to.AddChild(component.kind);
        for (const auto& [name, value] : component.settings) {
            const auto color =
                IsOneOf(name, kColorSettings) ? m_styles.m_colors.find(value) : m_styles.m_colors.end();
            // A value that isn't the name of a colour is written as it is, so plain colour values
            // work too.
            element.SetAttribute(name, color == m_styles.m_colors.end() ? value : color->second);
        }
        for (const Element& part : component.parts) Write(part, element);
    }

    const WindowStyles& m_styles;
    std::string m_file;
    Widgets m_widgets;
};

SceneObject* WindowStyles::Build(std::string_view design, const std::string& fileName, Widgets widgets,
                                 SceneObject* parent) const {
    XmlDocument document;
    // What is no design at all is told by the reader of objects.
    if (!document.Parse(design) || document.Root().Name() != "object")
        return ReadObjectTree(design, fileName, parent);
    Element root = ReadElement(document.Root());
    // Moves the design's own styles to the end; stable, because they too may build on one another.
    const auto own = std::stable_partition(root.parts.begin(), root.parts.end(),
                                           [](const Element& part) { return part.kind != "style"; });
    // A copy, so that styles within one design don't reach other windows.
    WindowStyles styles(*this);
    for (auto style = own; style != root.parts.end(); ++style) styles.Add(std::move(*style), fileName);
    root.parts.erase(own, root.parts.end());
    return ReadObjectTree(Dresser(styles, fileName, std::move(widgets)).Dress(root), fileName, parent);
}

SceneObject* WindowStyles::Make(std::string_view name, std::string_view style, Settings settings,
                                SceneObject& parent) const {
    // The two arguments replace what the settings may say under these names.
    settings["name"] = name;
    settings["style"] = style;
    // No widget names are passed, so no tag is added here; a tag in the settings is still written.
    const std::string whole = Dresser(*this, "default design", {}).Dress({"object", std::move(settings), {}});
    return ReadObjectTree(whole, "default design", &parent);
}
