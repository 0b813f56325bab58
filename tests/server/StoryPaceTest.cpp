#include <gtest/gtest.h>

#include "support/StoryPlayer.h"

namespace {

constexpr int kChiefOfBandits = 3004, kManInRed = 3009, kSecondChapter = 3037;

TEST(StoryPaceTest, WhoDoesWhatTheStorySaysIsStrongEnoughForIt) {
    for (std::uint32_t luck = 1; luck <= 10; ++luck) {
        StoryPlayer player(luck);
        for (const int quest : player.Story()) {
            SCOPED_TRACE(quest);
            if (quest == kSecondChapter) player.fights = 0;
            player.Do(quest);
            // These two beat who hasn't kept to the lessons of the chapter, once.
            EXPECT_EQ(player.defeats, quest == kChiefOfBandits || quest == kManInRed ? 1 : 0);
            player.defeats = 0;
            EXPECT_LE(player.practice, 3);  // more would be a wall
            EXPECT_LE(player.fights, 40);   // each chapter is an evening's
        }
    }
}

TEST(StoryPaceTest, WhoUsesWhatTheStoryGivesIsNeverBeaten) {
    StoryPlayer player(1);
    for (const int quest : player.Story()) {
        SCOPED_TRACE(quest);
        for (const TOVUHeroInfo& hero : player.player.heroes) player.Dress(hero), player.RaiseSkills(hero);
        player.Do(quest);
        EXPECT_EQ(player.defeats, 0);
    }
}

}  // namespace
