/*
 * Checks the numbers that rise over fighters: which pictures make up a row, where a number starts,
 * how far apart they keep and when they go. RowOf is tested by itself, while the other tests put a
 * UIHUDEffect under the canvas and let frames pass. Each number is a child of that object; one
 * that has ended stays as an inactive child and is taken again for a later number.
 */
#include "Brisol/combat/GameHUDMgr.h"

#include <gtest/gtest.h>

#include "platform/draw/Atlas.h"
#include "platform/ui/Canvas.h"
#include "support/WindowFixture.h"

using enum FightNumberType;

namespace {

TEST(FightNumbersTest, TellWhatHasHappened) {
    struct Case {
        FightNumberType type;
        int number;
        bool isBook;
        std::vector<std::string> row;
    };
    // A normal attack of 0 is a miss; otherwise there is one picture a digit, after a word or sign
    // if the type has one. Some types show only their word whatever the number, and an empty row
    // shows nothing.
    const Case cases[] = {
        {FNT_NormalAttack, 0, false, {"player_vs_miss"}},
        {FNT_NormalAttack, 12, false, {"player_vs_monster01", "player_vs_monster02"}},
        {FNT_Crit, 50, false, {"player_vs_critical", "player_vs_monster5", "player_vs_monster0"}},
        {FNT_Tovu_LiuXue, 3, false, {"monster_vs_liuxue", "monster_vs_jian", "monster_vs_player3"}},
        {FNT_Tovu_BiZhong, 120, false, {"player_vs_bizhong"}},
        {FNT_TianShu_XuMing, 0, true, {}},
        {FNT_TianShu_XuMing, 1, true, {"ts_xuming"}},
    };
    for (const Case& c : cases)
        EXPECT_EQ(GameHUDMgr::RowOf(c.type, c.number, c.isBook), c.row) << static_cast<int>(c.type);
}

class UIHUDEffectTest : public WindowFixture {};

TEST_F(UIHUDEffectTest, WhatRisesStaysWhereItBegan) {
    const UIHUDConfig config;
    auto* effect = SceneObject::Create("Numbers", &Canvas::Get().Root())->Add<UIHUDEffect>();
    effect->AddText("12", config.fontColor, 1, config);
    // The place is compared only after a frame, when the number has been set up.
    Frame();
    const Vec3 before = effect->Owner()->Child(0)->WorldPosition();
    // Moves the start of later numbers; the one already rising must not be dragged along.
    effect->GoTo({200, 0, 0});
    effect->AddText("34", config.fontColor, 1, config);
    Frame();
    EXPECT_EQ(effect->Owner()->Child(0)->WorldPosition(), before);
    EXPECT_GT(effect->Owner()->Child(1)->WorldPosition().x, before.x);
}

TEST_F(UIHUDEffectTest, LaterOnesLiftTheEarlier) {
    const UIHUDConfig config;
    auto* effect = SceneObject::Create("Numbers", &Canvas::Get().Root())->Add<UIHUDEffect>();
    const auto places = [effect] {
        std::vector<float> heights;
        // Ended numbers are still children, so only the active ones count.
        for (std::size_t i = 0; i < effect->Owner()->ChildCount(); ++i)
            if (effect->Owner()->Child(i)->ActiveSelf())
                heights.push_back(effect->Owner()->Child(i)->Position().y);
        // The order of the children says nothing about their height.
        std::sort(heights.begin(), heights.end());
        return heights;
    };
    effect->AddText("12", config.fontColor, 0, config);
    effect->AddText("34", config.fontColor, 0, config);
    Run(1);
    // Starts a second after the other two, so it comes in below them while they are rising.
    effect->AddText("56", config.fontColor, 0, config);
    // The gap of 24 must hold in every frame on the way, not just at the end.
    for (int i = 0; i < 30; ++i) {
        Frame();
        const std::vector<float> now = places();
        ASSERT_EQ(now.size(), 3u);
        EXPECT_GE(now[1] - now[0], 24);
        EXPECT_GE(now[2] - now[1], 24);
    }
    // The first two have had a second more and are gone, while the third is left for the next
    // wait.
    Run(2);
    EXPECT_EQ(places().size(), 1u);
    Run(2);
    EXPECT_TRUE(places().empty());
    effect->AddText("78", config.fontColor, 0, config);
    Frame();
    EXPECT_EQ(effect->Owner()->ChildCount(), 3u);  // used again
}

TEST_F(UIHUDEffectTest, ANumberTakesThePlaceOfTheOneBefore) {
    const UIHUDConfig config;
    auto* effect = SceneObject::Create("Numbers", &Canvas::Get().Root())->Add<UIHUDEffect>();
    // A single picture named like the row below, so that the number has something to show.
    Atlas::Register("ui", Atlas::Read("<atlas><sprite name='1' width='9' height='9'/></atlas>", {}, ""));
    const std::vector<std::string> row{"1"};
    effect->AddText("12", config.fontColor, 0, config);
    Run(2);
    effect->AddSprite(row, 0, config, false);
    Run(2);  // the text has gone, and its place is free for the next number
    effect->AddSprite(row, 0, config, false);
    Frame();
    // Comes before the ASSERT, which would leave the test at once and the atlas in place for the
    // next one.
    Atlas::UnregisterAll();
    ASSERT_EQ(effect->Owner()->ChildCount(), 2u);
    // They differ only if exactly one of the two is showing: the new number, without the one
    // before it.
    EXPECT_NE(effect->Owner()->Child(0)->ActiveSelf(), effect->Owner()->Child(1)->ActiveSelf());
}

}  // namespace
