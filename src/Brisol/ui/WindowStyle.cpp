/*
 * Builds the standard parts of windows from sprites, labels and controls, so that one set of
 * colours, sprite names and depths serves them. The Make functions add components to the object
 * they are given and hang further parts below it through Child, AddLabel and AddSprite. Depth
 * orders the layers: page and shade at -20, a popup's frame at -10, its heading just above, group
 * panels at -4, cards at -2, and contents from 0 up. WindowTitle is a plain lookup from window
 * type to heading.
 */
#include "Brisol/ui/WindowStyle.h"

#include "platform/SceneObject.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Sprite.h"

namespace {

// Dark ink for text, a paler one for captions beside a value, and paper for text on the main
// button and on icons.
constexpr Color kInk{0.18f, 0.15f, 0.13f, 1}, kPaleInk{0.45f, 0.4f, 0.35f, 1}, kPaper{1, 0.98f, 0.93f, 1};
constexpr Color kNoTint{1, 1, 1, 1};

// The position is relative to the parent's, so {0, 0} puts the child on the parent's origin.
SceneObject* Child(SceneObject& object, std::string_view name, Vec2 at = {0, 0}) {
    SceneObject* child = SceneObject::Create(std::string(name), &object);
    child->SetPosition({at, 0});
    return child;
}

// Sizes are cut to whole units, so 84.24 becomes 84.
Label* AddLabel(SceneObject& object, std::string_view text, Vec2 size, int fontSize, Color color) {
    Label* label = object.Add<Label>();
    label->SetSize(static_cast<int>(size.x), static_cast<int>(size.y));
    label->SetFontSize(fontSize);
    label->SetTint(color);
    label->SetText(std::string(text));
    return label;
}

// MakeSprite returns nothing, so the new sprite is fetched from the object to set its depth. An
// object should therefore not have another Sprite before this.
Sprite* AddSprite(SceneObject& object, std::string_view sprite, Vec2 size, int depth = 0) {
    MakeSprite(object, sprite, size);
    Sprite* added = object.Get<Sprite>();
    added->SetDepth(depth);
    return added;
}

struct Title {
    eAllUIs type;
    std::string_view text;
};
// Searched from the top, so the order doesn't matter as long as a type stands here once. A window
// that isn't listed gets an empty title.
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

}  // namespace

std::string_view WindowTitle(eAllUIs type) {
    for (const Title& title : kTitles)
        if (title.type == type) return title.text;
    return {};
}

void MakeSprite(SceneObject& object, std::string_view name, Vec2 size) {
    Sprite* sprite = object.Add<Sprite>();
    sprite->SetSize(static_cast<int>(size.x), static_cast<int>(size.y));
    sprite->SetAtlasName("ui");
    sprite->SetSpriteName(std::string(name));
    // Sliced, so that the borders keep their shape when one small picture is stretched to many
    // sizes.
    sprite->SetType(Sprite::Type::Sliced);
}

void MakeLabel(SceneObject& object, std::string_view text, Vec2 size, bool paragraph) {
    constexpr float kRoomForBoth = 200;
    // From a width of 200 the text becomes a caption: "Level" at 240 wide leaves the label itself
    // empty for the value, while at 160 it is the label's own text. Paragraphs keep their text at
    // any width.
    const bool captioned = !text.empty() && !paragraph && size.x >= kRoomForBoth;
    Label* label = AddLabel(object, captioned ? "" : text, size, 24, kInk);
    label->SetDepth(2);
    if (paragraph) label->SetAlignment(Label::Horizontal::Left, Label::Vertical::Top);
    if (!captioned) return;
    // The code writes the value into the label itself; what it means stands before it.
    label->SetAlignment(Label::Horizontal::Right);
    // The caption has the same size and place as the label. The two share one line because one is
    // set to the left and the other to the right, so a long value can run into the caption.
    AddLabel(*Child(object, "Caption"), text, size, 24, kPaleInk)->SetAlignment(Label::Horizontal::Left);
}

void MakeButton(SceneObject& object, std::string_view caption, Vec2 size, WindowButton look) {
    Button* button = object.Add<Button>();
    object.Add<BoxCollider>();
    // Nothing to draw: the object gets a plain widget for its size beside the collider and the
    // button.
    if (look == WindowButton::Invisible) {
        object.GetOrAdd<Widget>()->SetSize(static_cast<int>(size.x), static_cast<int>(size.y));
        return;
    }
    // Indexed by the value of WindowButton, so the order must match the enum: Plain 0, Main 1,
    // Card 2, Close 3. Invisible, 4, has returned before.
    static constexpr std::string_view kSprites[] = {"button", "button_main", "card", "close"};
    Sprite* sprite = AddSprite(object, kSprites[static_cast<int>(look)], size);
    // Lowered so that what is laid on the card at depth 0 lies above it.
    if (look == WindowButton::Card) sprite->SetDepth(-2);
    button->hover = kNoTint;
    if (caption.empty() || look == WindowButton::Close) return;
    // On a button higher than 100 the title moves up near the upper edge: at 160 it sits 80 - 30 =
    // 50 above the middle. Lower buttons have it in the middle.
    SceneObject* title = Child(object, "Label_Title", {0, size.y > 100 ? size.y / 2 - 30 : 0});
    // The title is 8 lower than the button but at most 60 high: 52 on a button of 60, and 60 on
    // one of 160.
    Label* label = AddLabel(*title, caption, {size.x - 16, std::min(size.y - 8, 60.0f)}, 26,
                            look == WindowButton::Main ? kPaper : kInk);
    label->SetDepth(2);
}

void MakeToggle(SceneObject& object, std::string_view caption, Vec2 size, int group) {
    Toggle* toggle = object.Add<Toggle>();
    toggle->group = group;
    object.Add<BoxCollider>();
    // With a group or a caption it looks like a tab; with neither, like a box to tick.
    AddSprite(object, group > 0 || !caption.empty() ? "tab" : "box", size);
    SceneObject* mark = Child(object, "Mark");
    Sprite* lit = AddSprite(*mark, group > 0 || !caption.empty() ? "tab_lit" : "tick", size, 1);
    // Starts transparent, not switched off; from here on the toggle has it as its mark.
    lit->SetAlpha(0);
    toggle->mark = lit;
    // Depth 2 keeps the caption readable above the lit tab at depth 1.
    if (!caption.empty())
        AddLabel(*Child(object, "Label_Title"), caption, size - Vec2(12, 8), 24, kInk)->SetDepth(2);
}

void MakeInput(SceneObject& object, std::string_view hint, Vec2 size) {
    Input* input = object.Add<Input>();
    object.Add<BoxCollider>();
    AddSprite(object, "input", size);
    // Smaller than the field by 32 and 12, which leaves 16 free at each side and 6 above and
    // below.
    Label* label = AddLabel(*Child(object, "Label"), "", size - Vec2(32, 12), 26, kInk);
    label->SetDepth(1);
    // What a player types is shown as it is, not read as markup.
    label->SetMarkup(false);
    label->SetAlignment(Label::Horizontal::Left);
    label->SetOverflow(Label::Overflow::Clamp);
    input->label = label;
    input->hint = hint;
    // Comes after label and hint are set, so that the empty field shows its hint at once.
    input->RefreshLabel();
}

void MakeSlider(SceneObject& object, Vec2 size) {
    Slider* slider = object.Add<Slider>();
    object.Add<BoxCollider>();
    AddSprite(object, "bar", size);
    // The front sits on the left edge and its pivot is the middle of its own left side, so it
    // grows to the right: a bar 300 wide has it at -150.
    SceneObject* front = Child(object, "Foreground", {-size.x / 2, 0});
    Sprite* fill = AddSprite(*front, "bar_fill", size, 1);
    fill->SetPivot({0, 0.5f});
    slider->foreground = fill;
    // Brings the front in line with the slider's value, which can't be done before `foreground` is
    // set.
    slider->ForceUpdate();
}

void MakeMark(SceneObject& object, std::string_view name, std::string_view sprite, Vec2 at, float size) {
    SceneObject* mark = Child(object, name, at);
    // Depth 5 lies above everything else that MakeIconCell puts into a cell.
    AddSprite(*mark, sprite, {size, size}, 5);
    mark->SetActive(false);
}

// Layers from the back: cell 0, base_qa 1, base_icon 2, labels 4, marks 5. Places and sizes are
// shares of `size`, so the cell can be made at any scale. The names are how other code finds the
// parts, so they must stay as they are.
void MakeIconCell(SceneObject& object, float size) {
    const Vec2 whole{size, size};
    AddSprite(object, "cell", whole);
    object.Add<BoxCollider>();
    // No sprite name yet: this part and the icon stay blank until one is set.
    AddSprite(*Child(object, "base_qa"), "", whole, 1);
    AddSprite(*Child(object, "base_icon"), "", whole * 0.78f, 2);
    const auto label = [&](std::string_view name, Vec2 at, Label::Horizontal align) {
        // `at` is a share measured from the middle, where the edges are at 0.5. In a cell of 108,
        // 0.35 is 37.8 up and the font size is 21.
        Label* text = AddLabel(*Child(object, name, at * size), "", {size * 0.9f, size * 0.26f},
                               static_cast<int>(size * 0.2f), kPaper);
        text->SetDepth(4);
        text->SetAlignment(align);
        text->SetEffect(Label::Effect::Outline, kInk);
    };
    label("base_cnt", {0, -0.35f}, Label::Horizontal::Right);
    label("base_lv", {0, 0.35f}, Label::Horizontal::Left);
    label("base_reqlv", {0, 0.1f}, Label::Horizontal::Center);
    // At -0.62 the name is centred below the lower edge, outside the cell.
    label("base_name", {0, -0.62f}, Label::Horizontal::Center);
    SceneObject* effect = Child(object, "Texture_Effect");
    // A bare widget that reserves the cell's area for an effect; switched off until something
    // needs it.
    effect->Add<Widget>()->SetSize(static_cast<int>(size), static_cast<int>(size));
    effect->SetActive(false);
    MakeMark(object, "base_lock", "lock", {0, 0}, size * 0.5f);
    MakeMark(object, "base_null", "", {0, 0}, size);
    MakeMark(object, "base_select", "select", {0, 0}, size);
    MakeMark(object, "base_active", "tick", {size * 0.3f, size * 0.3f}, size * 0.35f);
    MakeMark(object, "base_fight", "fight", {-size * 0.3f, size * 0.3f}, size * 0.35f);
    MakeMark(object, "base_add", "plus", {0, 0}, size * 0.5f);
    // Reaches a little over the corner: 0.42 plus half of 0.25 is 0.545, past the edge at 0.5.
    MakeMark(object, "Sprite_TiShi", "dot", {size * 0.42f, size * 0.42f}, size * 0.25f);
}

void MakePopupFrame(SceneObject& object, std::string_view title, Vec2 size) {
    SceneObject* shade = Child(object, "Shade");
    // Larger than the window on all sides, so that it also covers what lies around it.
    AddSprite(*shade, "shade", {2400, 2400}, -20);
    shade->Add<BoxCollider>();
    SceneObject* frame = Child(object, "Frame");
    AddSprite(*frame, "window", size, -10);
    // A collider of its own, so that a press within the window meets the frame and not just the
    // shade.
    frame->Add<BoxCollider>();
    // Without a title there is no line below it either.
    if (title.empty()) return;
    // Measured down from the upper edge: in a window 800 high the heading is at 358 and its line
    // at 326.
    SceneObject* heading = Child(object, "Heading", {0, size.y / 2 - 42});
    AddLabel(*heading, title, {size.x - 180, 48}, 34, kInk)->SetDepth(-8);
    AddSprite(*Child(object, "HeadingLine", {0, size.y / 2 - 74}), "line", {size.x - 64, 4}, -9);
}

void MakeGroupFrame(SceneObject& object, std::string_view title, Vec2 size) {
    // Depth -4 is above a popup's frame at -10 and below cards at -2.
    AddSprite(*Child(object, "Group"), "panel", size, -4);
    AddLabel(*Child(object, "GroupTitle", {0, size.y / 2 - 26}), title, {size.x - 24, 36}, 26, kInk)
        ->SetDepth(1);
}

void MakePageFrame(SceneObject& object, std::string_view title) {
    SceneObject* page = Child(object, "Page");
    AddSprite(*page, "page", {2400, 2400}, -20);
    page->Add<BoxCollider>();
    // Measured from a height of 1280 with y = 0 in the middle: the heading is at 592, its line at
    // 552. The page itself is 2400 each way, so it reaches beyond that.
    SceneObject* heading = Child(object, "Heading", {0, 1280 / 2 - 48});
    AddLabel(*heading, title, {480, 56}, 38, kInk)->SetDepth(-8);
    AddSprite(*Child(object, "HeadingLine", {0, 1280 / 2 - 88}), "line", {672, 4}, -9);
}
