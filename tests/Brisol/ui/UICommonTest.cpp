/*
 * Checks helpers that windows share: reading links out of label markup, scaling effects to the
 * screen, building coloured tip lines, computing damage, marking buttons and refilling lists. The
 * plain tests compare results for given values. The two at the end build objects on the canvas or
 * open a window, and so use WindowFixture.
 */
#include "Brisol/ui/UICommon.h"

#include <gtest/gtest.h>

#include "Brisol/items/WQ_GameMain_PackUI.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/tables/CColor_Configure.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MouseTip_StrOp.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/ui/Canvas.h"
#include "support/WindowFixture.h"

TEST(UICommon, Links) {
    const std::pair<const char*, const char*> kCases[] = {
        {"见[url=https://a.cn/x][u]协议[/u][/url]", "https://a.cn/x"},
        {"[url=http://a.cn][u]a", "http://a.cn"},
        {"[url=file:///etc][u]a", ""},
        {"[url=https://a.cn]a", ""},
        {"][u][url=https://a.cn", ""},
        {"", ""}};
    for (const auto& [text, address] : kCases) EXPECT_EQ(UICommon::AnalyzeURLFromUILabel(text), address);
}

TEST(UICommon, EffectsShrinkOnNarrowScreens) {
    // The scale is the screen's aspect ratio over the designed one, at most 1. 1280/1024 = 1.25
    // against 1280/720 = 1.778 gives 0.703125, while the wider 2340 x 1080 stays at 1.
    const std::tuple<int, int, float> kScreens[] = {
        {1920, 1080, 1.0f}, {2340, 1080, 1.0f}, {1280, 1024, 0.703125f}};
    for (const auto& [width, height, scale] : kScreens) {
        Canvas::Get().SetScreenSize(width, height);
        EXPECT_FLOAT_EQ(UICommon::GetEffectScaleValue(1, 1280, 720), scale) << width;
    }
}

// The sign picks the colour, and a plus is added for gains. Zero changes nothing and gives no line
// at all.
TEST(UICommon, TipsColourWhatChanges) {
    EXPECT_EQ(MouseTip_StrOp::GET_SHOW_INT_SYMBOL(5, "力量"), "[00FF00]力量: +5[-]");
    EXPECT_EQ(MouseTip_StrOp::GET_SHOW_INT_SYMBOL(-5, "力量"), "[B22222]力量: -5[-]");
    EXPECT_EQ(MouseTip_StrOp::GET_SHOW_INT_SYMBOL(0, "力量"), "");
}

TEST(UICommon, DamageGrowsWithTheLevel) {
    CItemSkill skill;
    skill.sHeroHarm_xs = {0.1f, 0.5f, 0.25f, 3};
    skill.sHeroHarm.nHarm = 10;
    // Both sums end in a half and are rounded up: 13.5 to 14, and 31.5 + 6 = 37.5 to 38. Without a
    // skill there is no damage.
    EXPECT_EQ(UICommon::GetBaseHarm(&skill, 1), 14);  // 13.5
    EXPECT_EQ(UICommon::GetBaseHarm(&skill, 3), 38);  // 31.5 + 6
    EXPECT_EQ(UICommon::GetBaseHarm(nullptr, 3), 0);
}

TEST_F(WindowFixture, ButtonsAndTheirMarks) {
    SceneObject* button = SceneObject::Create("button", &Canvas::Get().Root());
    button->Add<Button>();
    SceneObject* picture = SceneObject::Create("picture", button);
    // The dot is found by this name below the button, so renaming it would break ShowAlert.
    SceneObject* dot = SceneObject::Create("Sprite_TiShi", button);
    Label* title = SceneObject::Create("Label_Title", button)->Add<Label>();
    dot->SetActive(false);
    button->Get<Button>()->tweenTarget = picture;
    UICommon::ShowAlert(button, true);
    EXPECT_TRUE(dot->ActiveSelf());
    UICommon::ShowBtnLock(button, true);  // has none
    // The call is ignored because the object has no Button, so the dot shown before stays on.
    UICommon::ShowAlert(picture, false);  // is no button
    EXPECT_TRUE(dot->ActiveSelf());

    UICommon::SetButtonColor(button, false, eButtonColorType::eType_NormalBtn);
    EXPECT_EQ(title->Tint(), (Color{0.5f, 0.5f, 0.5f, 1}));
    // eType_ButonMax picks no colour: the title keeps the grey of the previous call, although true
    // is passed.
    UICommon::SetButtonColor(button, true, eButtonColorType::eType_ButonMax);
    EXPECT_EQ(title->Tint(), (Color{0.5f, 0.5f, 0.5f, 1}));
    // For this type, false also disables the Button component itself.
    UICommon::SetButtonColor(button, false, eButtonColorType::eType_SubPageBtn1);
    EXPECT_FALSE(button->Get<Button>()->Enabled());
}

TEST_F(WindowFixture, AListReusesItsRows) {
    auto* ui = Open(eUI_WQ_GameMain_Pack)->GetRoot()->Get<WQ_GameMain_PackUI>();
    const SceneObject* list = ui->GetGrid_ItemListObject()->Owner();
    struct Row : RowBinder {};
    int bound = 0;
    std::vector<std::size_t> filled;
    const auto fill = [&](std::size_t count) {
        // Cleared on each call, so the last check sees the indexes of the final fill, whereas
        // "bound" adds up over all three.
        filled.clear();
        FillList<Row>(
            ui->GetGrid_ItemListObject(), ui->GetEntry_PackItemObject(), count, [&](Row&) { ++bound; },
            [&](Row&, std::size_t i) { filled.push_back(i); });
    };
    // Counts active children, because rows that are not needed remain in the list hidden.
    const auto shown = [list] {
        int count = 0;
        for (std::size_t i = 0; i < list->ChildCount(); ++i) count += list->Child(i)->ActiveSelf();
        return count;
    };
    fill(3);
    EXPECT_EQ(shown(), 3);
    fill(1);
    EXPECT_EQ(shown(), 1);
    fill(2);
    EXPECT_EQ(shown(), 2);
    // Filling 3, 1 and 2 entries binds three rows in total: the later fills reuse the first ones
    // and bind none again.
    EXPECT_EQ(bound, 3);
    EXPECT_EQ(filled, (std::vector<std::size_t>{0, 1}));
}
