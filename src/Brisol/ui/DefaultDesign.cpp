/*
 * Builds a usable window from nothing but its binder's list of widgets. BuildDefaultDesign makes
 * the root, a sheet and a list, creates a binder just to read its specs and tag, and has
 * AddWidgets stack one widget per spec. For a kind that has a row, AddWidgets calls itself to set
 * the row's own widgets side by side. The name of a widget's kind decides its style and caption
 * through kLooks.
 */
#include "Brisol/ui/DefaultDesign.h"

#include "Brisol/ui/WindowDefine.h"
#include "Brisol/ui/WindowStyles.h"
#include "platform/Numbers.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Layout.h"

namespace {

constexpr float kWidth = 600, kLine = 84, kGap = 12;

std::string TextOf(Vec2 lengths) {
    return NumberText(std::round(lengths.x)) + " " + NumberText(std::round(lengths.y));
}

struct Look {
    std::string_view widget, style;
    std::string_view caption = "";  // the setting that tells its name
};
constexpr Look kLooks[] = {{"Label", "text", "text"},
                           {"Button", "plain", "text"},
                           {"Toggle", "check", "text"},
                           {"Input", "input", "hint"},
                           {"Slider", "bar"},
                           {"Sprite", "slot"},
                           {"Grid", "grid"}};

// A kind missing from kLooks gets the style "area" and no caption.
Look LookOf(std::string_view widget) {
    const auto* found = std::ranges::find(kLooks, widget, &Look::widget);
    return found == std::end(kLooks) ? Look{widget, "area"} : *found;
}

/// Makes the widgets of a window or of a row, each `step` further than the one before. Their parents are
/// those that the binder wants, wherever they lie.
void AddWidgets(const Binder& binder, const WindowStyles& styles, SceneObject& parent, Vec2 at, Vec2 step,
                Vec2 size) {
    // The widgets made so far, by name, with their places in the column. A parent not among them
    // yet is taken to be `parent` at 0, so a binder must list parents before their children.
    std::map<std::string_view, std::pair<SceneObject*, Vec2>> made;
    for (const WidgetSpec& spec : binder.Specs()) {
        const auto holder = made.try_emplace(spec.parent, &parent, Vec2(0)).first->second;
        const Vec2 corner = spec.kind->name == "Grid" ? Vec2(-kWidth, kLine) / 2.0f : Vec2(0);
        // A position counts from the holder, while `at` runs on through the whole column, so the
        // holder's own place is subtracted.
        WindowStyles::Settings settings{{"tag", binder.WidgetTag()},
                                        {"position", TextOf(at + corner - holder.second)},
                                        {"size", TextOf(size)}};
        const Look look = LookOf(spec.kind->name);
        if (!look.caption.empty()) settings.emplace(look.caption, spec.name);
        if (spec.kind->name == "Grid") settings.insert({{"cell", TextOf({kWidth, kLine})}, {"columns", "1"}});
        SceneObject* widget = styles.Make(spec.name, look.style, std::move(settings), *holder.first);
        // The style may have brought this component already; a second one of the same class is not
        // added.
        if (const ComponentType* component = spec.kind->component;
            component && std::ranges::none_of(widget->Components(), [component](const auto& has) {
                return has->ClassName() == component->name;
            }))
            widget->Add(*component);
        if (spec.kind->row) {
            const auto& row = static_cast<const Binder&>(*widget->Add(*spec.kind->row));
            // A row 588 wide with three widgets gives each a share of 196: they lie at -196, 0 and
            // 196 and are 184 wide.
            const float share = size.x / static_cast<float>(std::max<std::size_t>(1, row.Specs().size()));
            AddWidgets(row, styles, *widget, {(share - size.x) / 2, 0}, {share, 0}, {share - kGap, size.y});
        }
        made[spec.name] = {widget, at};
        at += step;
    }
}

}  // namespace

SceneObject* BuildDefaultDesign(const WindowDefine& window, const WindowStyles& styles, SceneObject* parent) {
    constexpr float kHeight = 1000;
    SceneObject* root = styles.Make(window.root, "window", {{"panel", "900"}}, *parent);
    styles.Make("Sheet", "popup", {{"text", std::string(window.root)}, {"size", "680 1200"}}, *root);
    SceneObject* list =
        styles.Make("Widgets", "list", {{"panel", "901"}, {"size", TextOf({kWidth, kHeight})}}, *root);
    const std::unique_ptr<Component> made = window.ui->create();
    const auto& binder = static_cast<const Binder&>(*made);
    root->SetTag(binder.WidgetTag());
    AddWidgets(binder, styles, *list, {0, (kHeight - kLine) / 2}, {0, -kLine}, {kWidth - kGap, kLine - kGap});
    return root;
}
