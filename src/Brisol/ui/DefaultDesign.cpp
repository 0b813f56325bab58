#include "Brisol/ui/DefaultDesign.h"

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/WidgetTraits.h"
#include "Brisol/ui/WindowDefine.h"
#include "Brisol/ui/WindowStyles.h"
#include "platform/Numbers.h"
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
constexpr float kThumb = 72;      // what a thumb hits safely
constexpr float kCellSize = 108;  // an icon cell with one item or hero
constexpr int kCaptionSize = 26;
constexpr float kPopupTitle = 76, kPageTitle = 96, kHeading = 44;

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

struct Title {
    eAllUIs type;
    std::string_view text;
};
constexpr Title kTitles[] = {
    {eUI_MessageBox, "提示"},
    {eUI_Create, "创建角色"},
    {eUI_Select, "选择角色"},
    {eUI_Login, "登录"},
    {eUI_LoginRegister, "注册账号"},
    {eUI_BindAccount, "绑定账号"},
    {eUI_Story, "江湖往事"},
    {eUI_ResultReward, "战斗结果"},
    {eUI_BigMinimap, "地图"},
    {eUI_WQ_Common_EquipInfo, "装备"},
    {eUI_WQ_Common_EquipUpgrade, "精炼"},
    {eUI_WQ_Common_ItemsShow, "物品预览"},
    {eUI_WQ_GeneralItemTipsBox, "物品"},
    {eUI_WQ_GameMain_Home, "家园"},
    {eUI_WQ_GameMain_Fight, "江湖"},
    {eUI_WQ_GameMain_Profile, "侠客"},
    {eUI_WQ_GameMain_Task, "任务"},
    {eUI_WQ_GameMain_Pack, "背包"},
    {eUI_WQ_Home_Practice, "修炼"},
    {eUI_WQ_Home_Alchemy, "炼丹"},
    {eUI_WQ_Home_Smith, "锻造"},
    {eUI_WQ_Home_Smelt, "熔炼"},
    {eUI_WQ_Home_BookStore, "藏书阁"},
    {eUI_WQ_Home_Mail, "邮件"},
    {eUI_WQ_Home_MailDetail, "邮件详情"},
    {eUI_WQ_Fight_HeroHealth, "队伍伤势"},
    {eUI_WQ_Fight_MonsterInfo, "遭遇强敌"},
    {eUI_WQ_Profile_Attribute, "属性"},
    {eUI_WQ_Profile_Skill, "武学"},
    {eUI_WQ_Profile_SkillBook, "秘籍"},
    {eUI_WQ_Profile_SkillInfo, "招式详情"},
    {eUI_WQ_Profile_SkillLevelUp, "秘籍升级"},
    {eUI_WQ_Profile_SkillQueue, "招式顺序"},
    {eUI_WQ_Profile_Vein, "经脉"},
    {eUI_WQ_Profile_VeinInfo, "经脉详情"},
    {eUI_WQ_Profile_VeinAcupoint, "穴位"},
    {eUI_WQ_Profile_Tips, "属性说明"},
    {eUI_WQ_SystemSetting, "设置"},
    {eUI_WQ_SelectHeadIcon, "角色信息"},
    {eUI_WQ_CDKeyGift, "兑换礼包"},
    {eUI_WQ_Bull, "公告"},
    {eUI_WQ_JumpTo, "获取途径"},
    {eUI_WQ_OutLineReward, "离线收益"},
    {eUI_WQ_HangRewar, "探索收获"},
    {eUI_WQ_CityDetail, "城市"},
    {eUI_WQ_ItemDetail, "物品详情"},
    {eUI_WQ_NpcDetail, "人物"},
    {eUI_WQ_NpcChatDialog, "对话"},
    {eUI_WQ_NpcCollect, "采集"},
    {eUI_WQ_NpcShop, "商贩"},
    {eUI_WQ_QuickBattle, "快速战斗"},
    {eUI_WQ_HeroBattle, "布阵"},
    {eUI_WQ_Shops, "商城"},
    {eUI_WQ_Fuli, "福利"},
    {eUI_WQ_IdentityCheck, "实名认证"},
    {eUI_WQ_GameMain_StoragePack, "仓库"},
    {eUI_WQ_NewFeatureNotice, "新功能开启"},
    {eUI_WQ_MijiConvert, "秘籍转换"},
    {eUI_WQ_Home_Lottery, "藏宝转盘"},
    {eUI_WQ_Discount, "特惠礼包"},
    {eUI_WQ_Home_RecruitHero, "招募侠客"},
    {eUI_WQ_Hero_TianFu, "天赋"},
    {eUI_WQ_Profile_DanYao, "丹药"},
    {eUI_WQ_Home_RandomShop, "云游商人"},
    {eUI_WQ_Profile_Skill_SignleVer, "招式"},
    {eUI_WQ_Fight_BabelTower, "通天塔"},
    {eUI_WQ_Fight_BabelTower_Result, "通天塔战报"},
    {eUI_WQ_GeneralHeroInfoBox, "侠客详情"},
    {eUI_InputMessageBox, "请输入"},
    {eUI_UserAgreementBox, "用户协议"},
    {eUI_UserAgreementContent, "协议内容"},
    {eUI_GeneralGetItemTipsBox, "获得物品"},
    {eUI_WQ_ChongZhi, "充值"},
    {eUI_WQ_BatchDelItem, "批量出售"},
    {eUI_WQ_MijiOfferReward, "秘籍悬赏"},
    {eUI_WQ_MijiRecycle, "秘籍回收"},
    {eUI_WQ_WuShiShop, "武馆商店"},
    {eUI_WQ_ShengWangShop, "声望商店"},
    {eUI_WQ_FirstCharge, "首充礼包"},
    {eUI_WQ_GeneralBuyGoodsInfo, "购买"},
    {eUI_WQ_YaBiao, "押镖"},
    {eUI_WQ_APet, "灵宠"},
    {eUI_WQ_Fight_PaTa, "爬塔"},
    {eUI_WQ_Vip, "贵宾"},
    {eUI_WQ_Hero_MingGe, "命格"},
    {eUI_WQ_Hero_MingGe_Shop, "抽取命格"},
    {eUI_HelpTips, "帮助"},
    {eUI_WQ_Hero_TianShu, "天书"},
    {eUI_WQ_Fight_BiWuZhiLu, "比武之路"},
    {eUI_WQ_Fight_BiWuDaHui, "比武大会"},
    {eUI_WQ_OfficialQQ, "官方群"},
    {eUI_WQ_OtherItemTips, "物品说明"},
};

/// The window's heading, empty for those without one.
std::string_view TitleOf(eAllUIs type) {
    for (const Title& title : kTitles)
        if (title.type == type) return title.text;
    return {};
}

std::string TextOf(Vec2 lengths) {
    return NumberText(std::round(lengths.x)) + " " + NumberText(std::round(lengths.y));
}

/// One declared widget with those that lie in it.
struct Node {
    explicit Node(const WidgetSpec& of) : spec(&of), traits(of.traits) {}

    const WidgetSpec* spec;
    WidgetTraits traits;
    std::vector<Node*> children;
    Vec2 size{0};            // once measured
    bool stretches = false;  // takes the height that is left

    bool Is(std::string_view kind) const { return spec->kind->name == kind; }
    bool IsList() const { return Is("Grid") || Is("UITable"); }
    bool IsClose() const {
        return Is("Button") && Contains(spec->name, {"Button_Close", "Btn_Close"}) && !traits.background;
    }
    /// A row or card that can be pressed.
    bool IsCard() const {
        return Is("Button") && !IsClose() && !traits.background && (spec->kind->row || traits.isTemplate);
    }
    bool IsParagraph() const {
        return Is("Label") &&
               Contains(spec->name, {"Desc", "Message", "Content", "TipsInfo", "HelpInfo", "Story"});
    }
    bool Overlays() const { return traits.hidden && !children.empty(); }
    /// Whether it stands in the rows of its parent, and not over, behind or beside them.
    bool InFlow() const { return !traits.background && !IsClose() && !Overlays() && !traits.isTemplate; }

    std::string_view ButtonStyle() const {
        if (IsClose()) return "close";
        if (traits.background) return "area";
        if (Contains(spec->name, {"Yes", "Confirm", "Accept", "Ok", "Login", "Enter", "Buy"})) return "main";
        return "plain";
    }
};

/// Lays the widgets of one window out. First everything is measured for a width, then placed from the top.
class Designer {
public:
    Designer(const Binder& binder, const WindowStyles& styles) : m_styles(styles), m_tag(binder.WidgetTag()) {
        const Node* list = nullptr;
        for (const WidgetSpec& spec : binder.Specs()) {
            auto node = std::make_unique<Node>(spec);
            Node* parent = Find(spec.parent);
            (parent ? parent->children : m_roots).push_back(node.get());
            if (node->IsList()) list = node.get();
            if (node->traits.isTemplate) {
                const std::string& grid = node->traits.grid;
                if (const Node* target = grid == "-" ? nullptr : grid.empty() ? list : Find(grid))
                    m_models[target] = node.get();
            }
            m_nodes.push_back(std::move(node));
        }
    }

    const std::vector<Node*>& Roots() const { return m_roots; }

    /// The height that widgets need in a width, and whether lists among them want all they can get.
    float Measure(const std::vector<Node*>& nodes, float width) {
        float height = -kGap;
        for (const auto& row : Rows(nodes, width)) height += RowHeight(row) + kGap;
        return std::max(0.0f, height);
    }
    static bool WantsHeight(const std::vector<Node*>& nodes) {
        return std::any_of(nodes.begin(), nodes.end(),
                           [](const Node* node) { return node->InFlow() && node->stretches; });
    }

    /// Fills a box of the object with its widgets, beginning `top` above the object's centre. What doesn't
    /// fit can be scrolled to.
    void Fill(const std::vector<Node*>& nodes, SceneObject& object, Vec2 whole, float top, Vec2 box) {
        const float needed = Measure(nodes, box.x);
        SceneObject* content = &object;
        Vec2 start(0, top);
        if (needed > box.y + 1) {
            content = MakeScrollView(object, "Content", {0, top - box.y / 2}, box);
            start = {0, box.y / 2};
        }
        PlaceRows(nodes, *content, start, {box.x, std::max(needed, box.y)});
        for (Node* node : nodes) {
            if (node->traits.background)
                Place(*node, object, {0, 0}, whole)->Get<Widget>()->SetDepth(-5);
            else if (node->IsClose())
                Place(*node, object, whole / 2.0f - Vec2(kThumb / 2 + 8), {kThumb, kThumb});
            else if (node->Overlays())
                PlacePopup(*node, object);
            else if (node->traits.isTemplate)
                PlaceModel(*node, object, box.x);
        }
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

    /// Widgets of one sort stand side by side as far as they fit.
    std::vector<std::vector<Node*>> Rows(const std::vector<Node*>& nodes, float width) {
        std::vector<std::vector<Node*>> rows;
        float used = 0;
        for (Node* node : nodes) {
            if (!node->InFlow()) continue;
            Measure(*node, width);
            const bool fits = !rows.empty() && used + kGap + node->size.x <= width + 0.5f &&
                              std::abs(rows.back().back()->size.y - node->size.y) < 50 && !node->stretches;
            if (!fits) rows.emplace_back();
            used = fits ? used + kGap + node->size.x : node->size.x;
            rows.back().push_back(node);
        }
        return rows;
    }

    void PlaceRows(const std::vector<Node*>& nodes, SceneObject& parent, Vec2 start, Vec2 box) {
        const auto rows = Rows(nodes, box.x);
        float spare = box.y + kGap;
        int stretching = 0;
        for (const auto& row : rows) {
            spare -= RowHeight(row) + kGap;
            stretching += WantsHeight(row);
        }
        for (const auto& row : rows) {
            float height = RowHeight(row), used = -kGap;
            if (WantsHeight(row)) height += std::max(0.0f, spare) / static_cast<float>(stretching);
            for (const Node* node : row) used += node->size.x + kGap;
            float x = start.x - used / 2;
            for (Node* node : row) {
                Place(*node, parent, {x + node->size.x / 2, start.y - height / 2},
                      {node->size.x, node->stretches ? height : node->size.y});
                x += node->size.x + kGap;
            }
            start.y -= height + kGap;
        }
    }

    void Measure(Node& node, float width) {
        const std::string& caption = node.traits.caption;
        const float captionWidth = TextWidth(caption, kCaptionSize);
        node.stretches = false;
        if (node.spec->kind->row) {
            node.size = RowSize(node, width);
        } else if (node.traits.itemCell || node.traits.heroCell) {
            node.size = {kCellSize, kCellSize};
        } else if (node.Is("Button")) {
            node.size = {std::clamp(captionWidth + 48, captionWidth > 60 ? 150.0f : kThumb, width), kThumb};
            if (!node.children.empty())
                node.size = {std::min(width, 220.0f), kThumb + 34 * static_cast<float>(node.children.size())};
        } else if (node.Is("Toggle")) {
            node.size = {std::clamp(captionWidth + 40, 104.0f, width), 64};
        } else if (node.Is("Input")) {
            node.size = {std::min(width, 480.0f), kThumb};
        } else if (node.Is("Slider")) {
            node.size = {std::min(width, 320.0f), 28};
        } else if (node.Is("Label")) {
            node.size = node.IsParagraph() ? Vec2(width, 110) : Vec2((width - kGap) / 2, 38);
        } else if (node.IsList()) {
            const Node* model = Model(node, width);
            const Vec2 member = LargestMember(node, width);
            const float lines =
                std::ceil(static_cast<float>(node.children.size()) / ColumnsFor(member.x, width));
            node.size = {width,
                         std::max({model ? model->size.y + kGap : 0, lines * (member.y + kGap), 120.0f})};
            node.stretches = true;
        } else if (!node.children.empty()) {
            const float heading = caption.empty() ? 0 : kHeading;
            node.size = {width, Measure(node.children, width - 2 * kGap) + 2 * kGap + heading};
            node.stretches = WantsHeight(node.children);
        } else if (node.Is("ScrollView")) {
            node.size = {width, 260};
            node.stretches = true;
        } else {
            node.size = caption.empty() ? Vec2(64, 64) : Vec2(std::min(width, captionWidth + 24), 40);
        }
    }

    static float ColumnsFor(float cell, float width) {
        return std::max(1.0f, std::floor((width + kGap) / (cell + kGap)));
    }

    /// Some lists have standing members beside their rows.
    Vec2 LargestMember(const Node& list, float width) {
        Vec2 largest(0);
        for (Node* child : list.children) {
            Measure(*child, width);
            largest = glm::max(largest, child->size);
        }
        return largest;
    }

    /// The list's row model, as large as it is in a list of that width.
    const Node* Model(const Node& list, float width) {
        const auto found = m_models.find(&list);
        if (found == m_models.end()) return nullptr;
        Measure(*found->second, width);
        return found->second;
    }

    /// The parts of a row: what its own class binds and what the window declares in it.
    struct Parts {
        std::vector<std::pair<Node, std::string>> icons, texts, buttons, rest;  // each with its tag
        void Add(const Node& node, const std::string& tag) {
            const WidgetTraits& traits = node.traits;
            const bool cell = traits.itemCell || traits.heroCell;
            auto& list = traits.background || traits.hidden || traits.effect || traits.isTemplate ? rest
                         : node.Is("Label")                                                       ? texts
                         : node.Is("Button") && !cell                                             ? buttons
                                                                                                  : icons;
            list.emplace_back(node, tag);
        }
    };
    Parts PartsOf(const Node& node, const Binder& row) const {
        Parts parts;
        for (const WidgetSpec& spec : row.Specs()) parts.Add(Node(spec), "");
        for (const Node* child : node.children) parts.Add(*child, m_tag);
        return parts;
    }

    static std::unique_ptr<Component> MakeRowBinder(const Node& node) {
        return node.spec->kind->row->create();
    }

    static bool IsCard(Vec2 size) { return size.x < 300; }

    Vec2 RowSize(const Node& node, float width) {
        const auto binder = MakeRowBinder(node);
        const Parts parts = PartsOf(node, static_cast<const Binder&>(*binder));
        const auto texts = static_cast<float>(parts.texts.size()),
                   buttons = static_cast<float>(parts.buttons.size());
        if (texts + buttons == 0 && parts.icons.size() <= 2) return {kCellSize, kCellSize};
        const bool numbered =
            !node.traits.isTemplate && std::isdigit(static_cast<unsigned char>(node.spec->name.back()));
        if (numbered || texts + buttons <= 2) {
            const float columns = numbered ? 4 : 3;
            return {(width - (columns - 1) * kGap) / columns,
                    (parts.icons.empty() ? 0 : kCellSize) + 32 * texts + 60 * buttons + kGap};
        }
        return {width,
                std::max({96.0f, std::ceil(texts / 2) * 34 + 2 * kGap, std::ceil(buttons / 2) * 62 + kGap})};
    }

    /// Makes the object of a node with its class's components, centred at a place of its parent.
    SceneObject* Make(const Node& node, SceneObject& parent, Vec2 at, Vec2 size, const std::string& tag) {
        const WidgetTraits& traits = node.traits;
        const std::string& caption = traits.caption;
        const bool cell = traits.itemCell || traits.heroCell;
        std::string_view style;
        WindowStyles::Settings settings{{"tag", tag}};
        if (cell) {
            style = node.Is("Button") ? "cell press" : "cell";
            size = Vec2(std::min(size.x, size.y));
        } else if (node.Is("Label")) {
            constexpr float kRoomForBoth = 200;
            style = node.IsParagraph() ? "paragraph" : "text";
            if (!caption.empty() && !node.IsParagraph() && size.x >= kRoomForBoth) {
                // The code writes the value into the label itself; what it means stands before it.
                const float room = std::min(TextWidth(caption, 22) + 12, size.x - 80);
                style = "value";
                settings["caption"] = caption;
                settings["room"] = NumberText(room);
                at.x += room / 2;
                size.x -= room;
            } else if (!caption.empty()) {
                settings["text"] = caption;
            }
        } else if (node.Is("Button")) {
            style = node.ButtonStyle();
            if (!caption.empty() && style != "area" && style != "close") settings["text"] = caption;
            if (node.IsCard()) settings.insert({{"sprite", "card"}, {"depth", "-3"}});
        } else if (node.Is("Toggle")) {
            style = traits.group > 0 || !caption.empty() ? "tab" : "check";
            settings.insert({{"text", caption}, {"group", NumberText(traits.group)}});
        } else if (node.Is("Input")) {
            style = "input";
            settings["hint"] = caption;
        } else if (node.Is("Slider")) {
            style = "bar";
        } else if (node.Is("Sprite")) {
            style = traits.background ? "panel" : "slot";
        }
        settings["position"] = TextOf(at);
        settings["size"] = TextOf(size);
        SceneObject* object = m_styles.Make(node.spec->name, style, std::move(settings), parent);
        const ComponentType* component = node.spec->kind->component;
        if (component && !Has(*object, *component)) object->Add(*component);
        if (cell) return object;
        // Room for what stands below the title.
        if (SceneObject* title = node.Is("Button") && size.y > 100 ? object->Child("Label_Title") : nullptr)
            title->SetPosition({0, size.y / 2 - 30, 0});
        if (node.Is("Sprite")) object->GetOrAdd<BoxCollider>();
        if (traits.alert)
            m_styles.Make("Sprite_TiShi", "dot", {{"position", TextOf(size / 2.0f - Vec2(10))}}, *object);
        if (traits.lock) m_styles.Make("BtnLock", "lock", {}, *object);
        return object;
    }

    static bool Has(const SceneObject& object, const ComponentType& type) {
        const auto& components = object.Components();
        return std::any_of(components.begin(), components.end(),
                           [&type](const auto& component) { return component->ClassName() == type.name; });
    }

    SceneObject* Place(const Node& node, SceneObject& parent, Vec2 at, Vec2 size) {
        if (node.IsList()) return PlaceList(node, parent, at, size);
        SceneObject* object = Make(node, parent, at, size, m_tag);
        if (node.spec->kind->row) FillRow(node, *object, size);
        if (node.Is("ScrollView")) Clip(*object, size);
        if (node.spec->kind->row || node.children.empty()) return object;
        float top = size.y / 2 - kGap;
        if (node.Is("Button")) {
            top -= node.traits.caption.empty() ? 0 : 48;
        } else if (!node.traits.caption.empty()) {
            m_styles.Make("Inset", "panel", {{"size", TextOf(size)}}, *object);
            m_styles.Make("Heading", "name",
                          {{"text", node.traits.caption},
                           {"size", TextOf({size.x - 2 * kGap, 36})},
                           {"position", TextOf({0, size.y / 2 - 28})}},
                          *object);
            top -= kHeading;
        }
        Fill(node.children, *object, size, top, {size.x - 2 * kGap, top + size.y / 2 - kGap + 2});
        return object;
    }

    void Clip(SceneObject& object, Vec2 size) {
        Panel* panel = object.GetOrAdd<Panel>();
        panel->clips = true;
        panel->clipSize = size;
        panel->SetDepth(m_depth + 1);
        object.GetOrAdd<ScrollView>();
    }

    SceneObject* MakeScrollView(SceneObject& parent, const std::string& name, Vec2 at, Vec2 size) {
        SceneObject* object = SceneObject::Create(name, &parent);
        object->SetPosition({at, 0});
        object->Add<Widget>()->SetSize(0, 0);  // the content alone makes its bounds
        Clip(*object, size);
        return object;
    }

    /// A list's origin is its upper left corner. One that no scroll view holds gets its own.
    SceneObject* PlaceList(const Node& node, SceneObject& parent, Vec2 at, Vec2 size) {
        SceneObject* view =
            parent.Get<ScrollView>() ? &parent : MakeScrollView(parent, node.spec->name + "_View", at, size);
        if (view != &parent) at = {0, 0};
        SceneObject* object = Make(node, *view, at, size, m_tag);
        const Node* model = Model(node, size.x);
        const Vec2 cell = (model                   ? model->size
                           : node.children.empty() ? Vec2(size.x, 100)
                                                   : LargestMember(node, size.x)) +
                          Vec2(kGap / 2);
        const int columns = static_cast<int>(ColumnsFor(cell.x - kGap / 2, size.x));
        if (Grid* grid = object->Get<Grid>()) {
            grid->cell = cell;
            grid->columns = columns;
        }
        if (UITable* table = object->Get<UITable>()) {
            table->columns = columns;
            table->padding = {kGap / 4, kGap / 4};
        }
        object->SetPosition({at.x - static_cast<float>(columns) * cell.x / 2, at.y + size.y / 2, 0});
        object->Get<Widget>()->SetPivot({0, 1});
        object->Get<Widget>()->SetSize(0, 0);
        for (const Node* child : node.children) Place(*child, *object, {0, 0}, child->size);
        if (Grid* grid = object->Get<Grid>()) grid->Reposition();
        if (UITable* table = object->Get<UITable>()) table->Reposition();
        return object;
    }

    void PlaceModel(Node& node, SceneObject& object, float width) {
        if (node.size == Vec2(0, 0)) Measure(node, width);
        Place(node, object, {0, 0}, node.size);
    }

    void FillRow(const Node& node, SceneObject& object, Vec2 size) {
        const auto* binder = static_cast<Binder*>(object.Add(*node.spec->kind->row));
        const Parts parts = PartsOf(node, *binder);
        const auto make = [&](const std::pair<Node, std::string>& part, Vec2 at, Vec2 partSize) {
            SceneObject* made = part.second.empty() ? Make(part.first, object, at, partSize, "")
                                                    : Place(part.first, object, at, partSize);
            if (part.first.traits.background) made->Get<Widget>()->SetDepth(-5);
        };
        const float icon = std::min({size.x - kGap, size.y - 2 * kGap, kCellSize - kGap});
        if (IsCard(size)) {
            float y = size.y / 2 - kGap / 2;
            for (const auto& part : parts.icons) make(part, {0, y - icon / 2}, {icon, icon});
            if (!parts.icons.empty()) y -= icon + 4;
            for (const auto& part : parts.texts) {
                make(part, {0, y - 14}, {size.x - kGap, 28});
                y -= 32;
            }
            for (const auto& part : parts.buttons) {
                make(part, {0, y - 28}, {size.x - kGap, 56});
                y -= 60;
            }
        } else {
            float left = -size.x / 2 + kGap, right = size.x / 2 - kGap;
            for (std::size_t i = 0; i < parts.icons.size(); ++i) {
                const float side = i == 0 ? icon : std::max(48.0f, icon / 2);
                make(parts.icons[i], {left + side / 2, 0}, {side, side});
                left += side + kGap / 2;
            }
            // At most two buttons in a line.
            const std::size_t buttons = parts.buttons.size();
            const float buttonLines = std::ceil(static_cast<float>(buttons) / 2);
            for (std::size_t i = 0; i < buttons; ++i)
                make(parts.buttons[i],
                     {right - 60 - static_cast<float>(i % 2) * 126,
                      (buttonLines - 1) * 31 - static_cast<float>(i / 2) * 62},
                     {120, 56});
            right -= 126 * static_cast<float>(std::min<std::size_t>(buttons, 2));
            const float column = (right - left) / 2,
                        lines = std::ceil(static_cast<float>(parts.texts.size()) / 2);
            for (std::size_t i = 0; i < parts.texts.size(); ++i)
                make(parts.texts[i],
                     {left + column * (0.5f + static_cast<float>(i % 2)),
                      (lines - 1) * 17 - static_cast<float>(i / 2) * 34},
                     {column - 6, 32});
        }
        for (const auto& part : parts.rest)
            make(part, {0, 0}, part.first.traits.background ? size : Vec2(std::min({size.x, size.y, 64.0f})));
    }

    /// Over the whole window, dimming what lies below.
    void PlacePopup(Node& node, SceneObject& parent) {
        m_depth += 2;
        constexpr float kWidth = kCanvasWidth - 4 * kMargin, kInner = kWidth - 2 * kMargin;
        const float needed = Measure(node.children, kInner) + (WantsHeight(node.children) ? 300 : 0);
        const Vec2 size(kWidth, std::min(kCanvasHeight - 160, needed + kPopupTitle + 2 * kMargin));
        SceneObject* object = Make(node, parent, {0, 0}, size, m_tag);
        object->SetWorldPosition({0, 0, 0});
        object->GetOrAdd<Panel>()->SetDepth(m_depth);
        m_styles.Make("Frame", "popup", {{"text", node.traits.caption}, {"size", TextOf(size)}}, *object);
        Fill(node.children, *object, size, size.y / 2 - kPopupTitle - kGap,
             {kInner, size.y - kPopupTitle - 2 * kMargin});
    }

public:
    /// Panels of the window lie from this depth on.
    void SetDepth(int depth) { m_depth = depth; }

private:
    const WindowStyles& m_styles;
    std::string m_tag;
    std::vector<std::unique_ptr<Node>> m_nodes;
    std::vector<Node*> m_roots;
    std::map<const Node*, Node*> m_models;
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

static void MakePage(const WindowStyles& styles, std::string_view title, SceneObject& window) {
    styles.Make("Page", "page", {}, window);
    styles.Make("Heading", "title", {{"text", std::string(title)}}, window);
}

SceneObject* BuildDefaultDesign(const WindowDefine& window, const WindowStyles& styles, SceneObject* parent) {
    SceneObject* root = SceneObject::Create(std::string(window.root), parent);
    Panel* panel = root->Add<Panel>();
    panel->SetDepth(DepthOf(window.type));
    root->Add<Widget>()->SetSize(static_cast<int>(kCanvasWidth), static_cast<int>(kCanvasHeight));
    if (!window.ui) return root;
    const std::unique_ptr<Component> made = window.ui->create();
    const auto& binder = static_cast<const Binder&>(*made);
    root->SetTag(binder.WidgetTag());

    Designer designer(binder, styles);
    designer.SetDepth(panel->Depth());
    constexpr float kPopupWidth = kCanvasWidth - 4 * kMargin;
    const float needed = designer.Measure(designer.Roots(), kPopupWidth - 2 * kMargin);
    const std::string_view title = TitleOf(window.type);
    const bool popup = needed < 560 && !title.empty() && !Designer::WantsHeight(designer.Roots());
    const Vec2 size =
        popup ? Vec2(kPopupWidth, needed + kPopupTitle + 2 * kMargin) : Vec2(kCanvasWidth, kCanvasHeight);
    const float heading = title.empty() ? 0 : popup ? kPopupTitle : kPageTitle;
    if (popup)
        styles.Make("Frame", "popup", {{"text", std::string(title)}, {"size", TextOf(size)}}, *root);
    else if (!title.empty())
        MakePage(styles, title, *root);
    designer.Fill(designer.Roots(), *root, size, size.y / 2 - heading - kGap,
                  {size.x - 2 * kMargin, size.y - heading - 2 * kMargin});
    return root;
}
