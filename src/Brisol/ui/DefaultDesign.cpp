#include "Brisol/ui/DefaultDesign.h"

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/WidgetTraits.h"
#include "Brisol/ui/WindowStyle.h"
#include "platform/SceneObject.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Sprite.h"

namespace {

constexpr float kCanvasWidth = 720, kCanvasHeight = 1280;
constexpr float kMargin = 24, kGap = 12;
constexpr float kThumb = 72;  // what a thumb hits safely
constexpr int kCaptionSize = 26, kTextSize = 24;

/// The width of a text in one line, as far as a layout must know it.
float TextWidth(std::string_view text, int size) {
    float ems = 0;
    for (const char c : text) {
        const auto byte = static_cast<unsigned char>(c);
        if (byte < 0x80) ems += 0.55f;
        if (byte >= 0xe0) ems += 1;
    }
    return ems * static_cast<float>(size);
}

bool Contains(std::string_view name, std::initializer_list<std::string_view> words) {
    return std::any_of(words.begin(), words.end(),
                       [name](std::string_view word) { return name.find(word) != std::string_view::npos; });
}

/// One declared widget with those that lie in it.
struct Node {
    const WidgetSpec* spec = nullptr;
    WidgetTraits traits{""};
    std::vector<Node*> children;
    Vec2 size{0};  // once measured
    bool stretches = false;

    bool Is(std::string_view kind) const { return spec->kind == kind; }
    bool IsList() const { return Is("Grid") || Is("Table"); }
    bool IsClose() const {
        return Is("Button") && Contains(spec->name, {"Button_Close", "Btn_Close"}) && !traits.background;
    }
    bool IsText() const { return Is("Label"); }
    bool IsLongText() const {
        return IsText() &&
               Contains(spec->name, {"Desc", "Message", "Content", "TipsInfo", "HelpInfo", "Story"});
    }
    bool Overlays() const { return traits.hidden && !children.empty(); }
};

class Designer {
public:
    Designer(const Binder& binder, std::string tag) : m_tag(std::move(tag)) {
        for (const WidgetSpec& spec : binder.Specs()) {
            auto node = std::make_unique<Node>();
            node->spec = &spec;
            node->traits = WidgetTraits(spec.traits);
            Node* parent = Find(spec.parent);
            (parent ? parent->children : m_roots).push_back(node.get());
            if (node->IsList()) m_lastList = node.get();
            if (node->traits.isTemplate) {
                Node* list = node->traits.grid == "-"    ? nullptr
                             : node->traits.grid.empty() ? m_lastList
                                                         : Find(node->traits.grid);
                if (list) m_models[list] = node.get();
            }
            m_nodes.push_back(std::move(node));
        }
    }

    /// Lays nodes out from the top of a box and returns the height they take. Measuring only: without parent.
    float Flow(const std::vector<Node*>& nodes, SceneObject* parent, float width, float height, bool page) {
        std::vector<std::vector<Node*>> rows = Rows(nodes, width);
        float fixed = 0;
        int stretching = 0;
        for (const auto& row : rows) {
            fixed += RowHeight(row) + kGap;
            stretching += Stretches(row);
        }
        const float spare = std::max(0.0f, height - fixed);
        float y = 0;
        for (const auto& row : rows) {
            float rowHeight = RowHeight(row);
            if (page && Stretches(row)) rowHeight += spare / static_cast<float>(stretching);
            float used = -kGap;
            for (const Node* node : row) used += node->size.x + kGap;
            float x = -used / 2;
            for (Node* node : row) {
                const float nodeHeight = node->stretches ? rowHeight : node->size.y;
                if (parent)
                    Place(*node, *parent, {x + node->size.x / 2, -y - rowHeight / 2},
                          {node->size.x, nodeHeight});
                x += node->size.x + kGap;
            }
            y += rowHeight + kGap;
        }
        return rows.empty() ? 0 : y - kGap;
    }

    const std::vector<Node*>& Roots() const { return m_roots; }

    /// Widgets that don't take part in the flow: close buttons, popups, row models and backgrounds.
    void PlaceRest(const std::vector<Node*>& nodes, SceneObject& parent, Vec2 size) {
        for (Node* node : nodes) {
            if (node->traits.background) {
                SceneObject* object = Make(*node, parent, {0, 0}, size);
                object->Get<Widget>()->SetDepth(-5);
            } else if (node->IsClose()) {
                Place(*node, parent, {size.x / 2 - kThumb / 2 - 8, size.y / 2 - kThumb / 2 - 8},
                      {kThumb, kThumb});
            } else if (node->Overlays()) {
                PlacePopup(*node, parent);
            } else if (node->traits.isTemplate) {
                Measure(*node, kCanvasWidth - 2 * kMargin);
                Place(*node, parent, {0, 0}, node->size);
            }
        }
    }

    static bool Flows(const Node& node) {
        return !node.traits.background && !node.IsClose() && !node.Overlays() && !node.traits.isTemplate;
    }

private:
    Node* Find(std::string_view name) const {
        if (name.empty()) return nullptr;
        for (const auto& node : m_nodes)
            if (node->spec->name == name) return node.get();
        return nullptr;
    }

    static float RowHeight(const std::vector<Node*>& row) {
        float height = 0;
        for (const Node* node : row) height = std::max(height, node->size.y);
        return height;
    }
    static bool Stretches(const std::vector<Node*>& row) {
        return std::any_of(row.begin(), row.end(), [](const Node* node) { return node->stretches; });
    }

    /// Widgets of one sort stand side by side as far as they fit.
    std::vector<std::vector<Node*>> Rows(const std::vector<Node*>& nodes, float width) {
        std::vector<std::vector<Node*>> rows;
        float used = 0;
        for (Node* node : nodes) {
            if (!Flows(*node)) continue;
            Measure(*node, width);
            const bool fits = !rows.empty() && used + kGap + node->size.x <= width + 0.5f &&
                              std::abs(rows.back().back()->size.y - node->size.y) < 50 && !node->stretches;
            if (fits) {
                rows.back().push_back(node);
                used += kGap + node->size.x;
            } else {
                rows.push_back({node});
                used = node->size.x;
            }
        }
        return rows;
    }

    void Measure(Node& node, float width) {
        const std::string& caption = node.traits.caption;
        node.stretches = false;
        if (node.spec->row || (node.traits.isTemplate && !node.children.empty())) {
            node.size = RowSize(node, width);
        } else if (node.traits.itemCell || node.traits.heroCell) {
            node.size = {kCellSize, kCellSize};
        } else if (node.Is("Button")) {
            const float inner = node.children.empty() ? 0 : 30 * static_cast<float>(node.children.size());
            node.size = {std::clamp(TextWidth(caption, kCaptionSize) + 48, kThumb, width), kThumb + inner};
            if (!caption.empty() && TextWidth(caption, kCaptionSize) > 60)
                node.size.x = std::max(node.size.x, 150.0f);
            if (!node.children.empty()) node.size.x = std::max(node.size.x, 200.0f);
        } else if (node.Is("Toggle")) {
            node.size = {std::clamp(TextWidth(caption, kCaptionSize) + 40, 104.0f, width), 64};
        } else if (node.Is("Input")) {
            node.size = {std::min(width, 480.0f), kThumb};
        } else if (node.Is("Slider")) {
            node.size = {std::min(width, 320.0f), 28};
        } else if (node.IsLongText()) {
            node.size = {width, 120};
        } else if (node.IsText()) {
            node.size = {(width - kGap) / 2, 38};
        } else if (node.Is("ScrollView")) {
            node.size = {width, 260};
            node.stretches = true;
        } else if (node.IsList()) {
            const Node* model = Model(node);
            node.size = {width, model ? std::max(model->size.y, 120.0f) : 120};
            node.stretches = true;
        } else if (node.Is("Sprite") || node.Is("UITexture") || node.Is("BoxCollider")) {
            node.size = {64, 64};
            if (!node.children.empty()) node.size = {width, InnerHeight(node, width)};
        } else if (!node.children.empty()) {
            node.size = {width, InnerHeight(node, width)};
            node.stretches = std::any_of(node.children.begin(), node.children.end(),
                                         [](const Node* child) { return child->stretches && Flows(*child); });
        } else {
            node.size = caption.empty() ? Vec2(64, 64)
                                        : Vec2(std::min(width, TextWidth(caption, kTextSize) + 24), 40);
        }
    }

    float InnerHeight(Node& node, float width) {
        return Flow(node.children, nullptr, width - 2 * kGap, 0, false) + 2 * kGap +
               (node.traits.caption.empty() ? 0 : 44);
    }

    const Node* Model(const Node& list) {
        const auto found = m_models.find(&list);
        if (found == m_models.end()) return nullptr;
        Measure(*found->second, kCanvasWidth - 2 * kMargin);
        return found->second;
    }

    /// What lies in a row: the children that its own class binds, and those that the window declares in it.
    Vec2 RowSize(Node& node, float width) {
        const auto row = MakeRow(node);
        if (!row) return {kCellSize, kCellSize};
        int texts = 0, icons = 0, buttons = 0;
        for (const WidgetSpec& spec : row->Specs()) Count(spec, texts, icons, buttons);
        for (const Node* child : node.children) Count(*child->spec, texts, icons, buttons);
        const bool numbered =
            std::isdigit(static_cast<unsigned char>(node.spec->name.back())) && !node.traits.isTemplate;
        if (texts + buttons == 0 && icons <= 2) return {kCellSize, kCellSize};
        if (numbered || texts + buttons + icons <= 3) {
            // A card: the icon above, its texts below.
            const float cards = numbered ? 5 : 4;
            return {(width - (cards - 1) * kGap) / cards, (icons ? kCellSize : 0) +
                                                              32 * static_cast<float>(texts) +
                                                              60 * static_cast<float>(buttons) + kGap};
        }
        const float lines = std::ceil(static_cast<float>(texts) / 2);
        return {width, std::max({96.0f, lines * 34 + 2 * kGap,
                                 std::ceil(static_cast<float>(buttons) / 2) * 64 + 2 * kGap})};
    }

    static void Count(const WidgetSpec& spec, int& texts, int& icons, int& buttons) {
        const WidgetTraits traits(spec.traits);
        if (traits.background || traits.hidden || traits.effect) return;
        if (spec.kind == "Label")
            ++texts;
        else if (spec.kind == "Button" && !traits.itemCell && !traits.heroCell)
            ++buttons;
        else
            ++icons;
    }

    static std::unique_ptr<Component> MakeComponent(const ComponentType& type) { return type.create(); }
    static std::unique_ptr<Binder> MakeRow(const Node& node) {
        if (!node.spec->row) return nullptr;
        return std::unique_ptr<Binder>(static_cast<Binder*>(MakeComponent(*node.spec->row).release()));
    }

    /// Makes the object of a node with its class's components, centred at a place of its parent.
    SceneObject* Make(const Node& node, SceneObject& parent, Vec2 at, Vec2 size) {
        SceneObject* object = SceneObject::Create(node.spec->name, &parent);
        object->SetTag(m_tag);
        object->SetPosition({at, 0});
        const WidgetTraits& traits = node.traits;
        if (traits.itemCell || traits.heroCell) {
            MakeIconCell(*object, std::min(size.x, size.y));
            if (node.Is("Button")) object->Add<Button>();
            return object;
        }
        if (node.Is("Label")) {
            MakeLabel(*object, traits.caption, size, node.IsLongText());
        } else if (node.Is("Button")) {
            MakeButton(*object, traits.caption, size, ButtonLook(node));
        } else if (node.Is("Toggle")) {
            MakeToggle(*object, traits.caption, size, traits.group);
        } else if (node.Is("Input")) {
            MakeInput(*object, traits.caption, size);
        } else if (node.Is("Slider")) {
            MakeSlider(*object, size);
        } else if (node.Is("Sprite")) {
            MakeSprite(*object, traits.background ? "panel" : "slot", size);
        } else if (node.spec->component) {
            object->Add(*node.spec->component);
        }
        Widget* widget = object->Get<Widget>();
        if (!widget) widget = object->Add<Widget>();
        widget->SetSize(static_cast<int>(size.x), static_cast<int>(size.y));
        if (node.Is("BoxCollider") || node.Is("Sprite")) object->GetOrAdd<BoxCollider>();
        if (traits.alert) MakeMark(*object, "Sprite_TiShi", "dot", {size.x / 2 - 10, size.y / 2 - 10}, 28);
        if (traits.lock) MakeMark(*object, "BtnLock", "lock", {0, 0}, 40);
        if (traits.dragDrop) object->Add<DragItem>();
        return object;
    }

    static WindowButton ButtonLook(const Node& node) {
        if (node.IsClose()) return WindowButton::Close;
        if (node.traits.background) return WindowButton::Invisible;
        if (node.spec->row || node.traits.isTemplate) return WindowButton::Card;
        if (Contains(node.spec->name, {"Yes", "Confirm", "Accept", "Ok", "Login", "Enter", "Buy"}))
            return WindowButton::Main;
        return WindowButton::Plain;
    }

    void Place(Node& node, SceneObject& parent, Vec2 at, Vec2 size) {
        SceneObject* object = Make(node, parent, at, size);
        if (node.Is("ScrollView")) {
            Panel* panel = object->GetOrAdd<Panel>();
            panel->clips = true;
            panel->clipSize = size;
            panel->SetDepth(m_depth + 1);
        }
        if (node.IsList()) {
            PlaceList(node, *object, size);
            return;
        }
        if (const auto row = MakeRow(node)) {
            FillRow(*row, node, *object, size);
            return;
        }
        if (node.children.empty()) return;
        float top = size.y / 2 - kGap;
        if (!node.Is("ScrollView") && !node.Is("Button")) {
            if (!node.traits.caption.empty()) {
                SceneObject* title = SceneObject::Create("Title", object);
                title->SetPosition({0, top - 16, 0});
                MakeLabel(*title, node.traits.caption, {size.x - 2 * kGap, 36}, false);
                top -= 44;
            }
            if (!object->Get<Sprite>() && node.traits.caption.size() > 0) {
                SceneObject* back = SceneObject::Create("Background", object);
                MakeSprite(*back, "panel", size);
                back->Get<Widget>()->SetDepth(-4);
            }
        }
        if (node.Is("Button") && !node.traits.caption.empty()) top -= 44;
        SceneObject* content = SceneObject::Create("Content", object);
        content->SetPosition({0, top, 0});
        Flow(node.children, content, size.x - 2 * kGap, top + size.y / 2 - kGap, true);
        PlaceRest(node.children, *object, size);
    }

    /// The list's origin is its upper left corner; a list that no scroll view holds gets one of its own.
    void PlaceList(Node& node, SceneObject& object, Vec2 size) {
        const Node* model = Model(node);
        const Vec2 cell = model ? model->size + Vec2(kGap / 2, kGap / 2) : Vec2(size.x, 100);
        if (Grid* grid = object.Get<Grid>()) {
            grid->cell = cell;
            grid->columns = std::max(1, static_cast<int>(size.x / cell.x));
        }
        if (Table* table = object.Get<Table>()) {
            table->columns = std::max(1, static_cast<int>(size.x / cell.x));
            table->padding = {kGap / 4, kGap / 4};
        }
        const int columns = std::max(1, static_cast<int>(size.x / cell.x));
        const float left = -static_cast<float>(columns) * cell.x / 2;
        object.SetPosition(object.Position() + Vec3(left, size.y / 2, 0));
        Widget* widget = object.Get<Widget>();
        widget->SetPivot({0, 1});
        widget->SetSize(0, 0);  // the rows alone make the list's bounds
    }

    void FillRow(const Binder& row, Node& node, SceneObject& object, Vec2 size) {
        struct Part {
            const WidgetSpec* spec;
            WidgetTraits traits;
        };
        std::vector<Part> icons, texts, buttons, rest;
        const auto sort = [&](const WidgetSpec& spec) {
            const WidgetTraits traits(spec.traits);
            auto& list = traits.background || traits.hidden || traits.effect             ? rest
                         : spec.kind == "Label"                                          ? texts
                         : spec.kind == "Button" && !traits.itemCell && !traits.heroCell ? buttons
                                                                                         : icons;
            list.push_back({&spec, traits});
        };
        for (const WidgetSpec& spec : row.Specs()) sort(spec);
        object.Add(*node.spec->row);
        const std::string windowTag = m_tag;
        m_tag.clear();  // a row's children are bound by the row, never by the window
        const auto make = [&](const Part& part, Vec2 at, Vec2 partSize) {
            Node child;
            child.spec = part.spec;
            child.traits = part.traits;
            SceneObject* made = Make(child, object, at, partSize);
            made->Get<Widget>()->SetDepth(part.traits.background ? -3 : 1);
        };
        const bool card = size.y > size.x * 0.9f || size.x < 240;
        if (card) {
            float y = size.y / 2 - kGap / 2;
            const float icon = std::min(size.x - kGap, kCellSize - kGap);
            for (std::size_t i = 0; i < icons.size(); ++i) make(icons[i], {0, y - icon / 2}, {icon, icon});
            if (!icons.empty()) y -= icon + 4;
            for (const Part& text : texts) make(text, {0, y - 14}, {size.x - 8, 28}), y -= 32;
            for (const Part& button : buttons) make(button, {0, y - 28}, {size.x - 8, 56}), y -= 60;
        } else {
            float left = -size.x / 2 + kGap, right = size.x / 2 - kGap;
            const float icon = std::min(size.y - 2 * kGap, kCellSize - 2 * kGap);
            for (std::size_t i = 0; i < icons.size(); ++i) {
                const float side = i < 2 ? icon : icon / 2;
                make(icons[i], {left + side / 2, 0}, {side, side});
                left += side + 8;
            }
            const bool twoColumns = buttons.size() > 2;
            for (std::size_t i = 0; i < buttons.size(); ++i) {
                const auto line = static_cast<float>(twoColumns ? i / 2 : 0);
                const auto column = static_cast<float>(twoColumns ? i % 2 : i);
                const float lines = twoColumns ? std::ceil(static_cast<float>(buttons.size()) / 2) : 1;
                make(buttons[i], {right - 62 - column * 132, (lines - 1) * 32 - line * 64}, {124, 56});
            }
            if (!buttons.empty()) right -= 132 * std::min(2.0f, static_cast<float>(buttons.size()));
            const float columnWidth = (right - left) / 2 - 4;
            const float lines = std::ceil(static_cast<float>(texts.size()) / 2);
            for (std::size_t i = 0; i < texts.size(); ++i) {
                const bool alone = i + 1 == texts.size() && i % 2 == 0;
                const float y = (lines - 1) * 17 - static_cast<float>(i / 2) * 34;
                const float width = alone ? right - left : columnWidth;
                make(texts[i], {left + static_cast<float>(i % 2) * (columnWidth + 8) + width / 2, y},
                     {width, 32});
            }
        }
        for (const Part& part : rest)
            make(part, {0, 0}, part.traits.background ? size : Vec2(std::min({size.x, size.y, 64.0f})));
        m_tag = windowTag;
        PlaceRest(node.children, object, size);
        SceneObject* content = SceneObject::Create("Content", &object);
        content->SetPosition({0, size.y / 2 - kGap, 0});
        Flow(node.children, content, size.x - 2 * kGap, 0, false);
    }

    /// Over the whole window, dimming what lies below.
    void PlacePopup(Node& node, SceneObject& parent) {
        constexpr float kTitle = 76;
        const float width = kCanvasWidth - 4 * kMargin;
        const float inner = Flow(node.children, nullptr, width - 2 * kMargin, 0, false);
        const bool stretches = std::any_of(node.children.begin(), node.children.end(), [](const Node* child) {
            return Flows(*child) && child->stretches;
        });
        const float height =
            std::min(kCanvasHeight - 160, inner + kTitle + 2 * kMargin + (stretches ? 240.0f : 0.0f));
        SceneObject* object = Make(node, parent, {0, 0}, {width, height});
        object->SetWorldPosition(m_windowCenter);
        Panel* panel = object->GetOrAdd<Panel>();
        m_depth += 2;
        panel->SetDepth(m_depth);
        MakePopupFrame(*object, node.traits.caption, {width, height});
        SceneObject* content = SceneObject::Create("Content", object);
        content->SetPosition({0, height / 2 - kTitle, 0});
        Flow(node.children, content, width - 2 * kMargin, height - kTitle - kMargin, true);
        PlaceRest(node.children, *object, {width, height});
    }

public:
    void SetWindow(Vec3 center, int depth) {
        m_windowCenter = center;
        m_depth = depth;
    }

private:
    std::string m_tag;
    std::vector<std::unique_ptr<Node>> m_nodes;
    std::vector<Node*> m_roots;
    std::map<const Node*, Node*> m_models;
    Node* m_lastList = nullptr;
    Vec3 m_windowCenter{0};
    int m_depth = 0;
};

/// Later bands lie over earlier ones: tabs, windows, small boxes, the guide, questions, toasts, loading
/// screens.
int DepthOf(eAllUIs type) {
    switch (type) {
        case eUI_BiologyHUD:
            return 0;
        case eUI_WQ_GameMain:
            return 190;
        case eUI_WQ_GameMain_Home:
        case eUI_WQ_GameMain_Fight:
        case eUI_WQ_GameMain_Profile:
        case eUI_WQ_GameMain_Task:
        case eUI_WQ_GameMain_Pack:
            return 100;
        case eUI_WQ_GeneralItemTipsBox:
        case eUI_WQ_GeneralBuyGoodsInfo:
        case eUI_GeneralGetItemTipsBox:
            return 2000 + 10 * type;
        case eUI_Guide:
            return 4000;
        case eUI_MessageBox:
        case eUI_InputMessageBox:
            return 5000 + 10 * type;
        case eUI_MessageTips:
            return 7000;
        case eUI_WaitServer:
        case eUI_FirstLoading:
        case eUI_LoadingMap:
        case eUI_ProgressBar:
            return 8000 + 10 * type;
        default:
            return 200 + 10 * type;
    }
}

}  // namespace

SceneObject* BuildDefaultDesign(const WindowDefine& window, SceneObject* parent) {
    SceneObject* root = SceneObject::Create(std::string(window.root), parent);
    Panel* panel = root->Add<Panel>();
    panel->SetDepth(DepthOf(window.type));
    root->Add<Widget>()->SetSize(static_cast<int>(kCanvasWidth), static_cast<int>(kCanvasHeight));
    if (!window.ui) return root;
    const std::unique_ptr<Component> made = window.ui->create();
    const auto& binder = static_cast<const Binder&>(*made);
    root->SetTag(binder.WidgetTag());

    Designer designer(binder, binder.WidgetTag());
    designer.SetWindow(root->WorldPosition(), panel->Depth());
    constexpr float kTitle = 96, kWidth = kCanvasWidth - 2 * kMargin;
    const float inner = designer.Flow(designer.Roots(), nullptr, kWidth - 2 * kMargin, 0, false);
    const std::string_view title = WindowTitle(window.type);
    const bool small = inner < 420 && !title.empty();
    const Vec2 size = small ? Vec2(kCanvasWidth - 4 * kMargin, inner + kTitle + 2 * kMargin)
                            : Vec2(kCanvasWidth, kCanvasHeight);
    if (small)
        MakePopupFrame(*root, title, size);
    else if (!title.empty())
        MakePageFrame(*root, title);
    SceneObject* content = SceneObject::Create("Content", root);
    content->SetPosition({0, size.y / 2 - kTitle - kGap, 0});
    designer.Flow(designer.Roots(), content, size.x - 2 * kMargin, size.y - kTitle - 2 * kMargin, true);
    designer.PlaceRest(designer.Roots(), *root, size);
    return root;
}
