/*
 * Checks that the story window adds its lines one at a time, offers its button only after the
 * last, and then gives way to the creation window.
 */
#include <gtest/gtest.h>

#include "Brisol/login/CreateLogic.h"
#include "Brisol/quests/StoryLogic.h"
#include "Brisol/tables/CstoryTable.h"
#include "support/TableText.h"
#include "support/WindowFixture.h"

namespace {

class StoryTest : public WindowFixture {};

TEST_F(StoryTest, LinesComeOneByOneAndThenTheButton) {
    // The text is split at each #, which makes three lines here.
    FillTable<CstoryTable>("301001,,,,大火。#雪夜。#竹林。,,,,,true,");
    auto* create = Open<CreateLogic>();
    create->SetVisible(false);
    auto* story = Open<StoryLogic>();
    EXPECT_FALSE(IsShown("Button_Next"));
    const auto lines = [story] { return story->GetUI()->Getobj_textObject()->ChildCount(); };
    EXPECT_EQ(lines(), 1u);
    // Gives up after 15 steps of 0.5, so a missing button fails the test instead of hanging it.
    for (int i = 0; i < 15 && !IsShown("Button_Next"); ++i) Frame(0.5);
    EXPECT_EQ(lines(), 3u);
    Click("Button_Next");
    EXPECT_FALSE(story->IsShow());
    EXPECT_TRUE(create->IsShow());
}

}  // namespace
