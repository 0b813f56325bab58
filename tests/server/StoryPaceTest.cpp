#include <gtest/gtest.h>

#include "support/StoryPlayer.h"

namespace {

constexpr int kGreatOpponent = 3009, kSecondChapter = 3037;

TEST(StoryPaceTest, WhoDoesWhatTheStorySaysIsStrongEnoughForIt) {
    for (std::uint32_t luck = 1; luck <= 10; ++luck) {
        StoryPlayer player(luck);
        for (const int quest : player.Story()) {
            SCOPED_TRACE(quest);
            if (quest == kSecondChapter) player.fights = 0;
            player.Do(quest);
            // He beats who hasn't kept to the lessons of the chapter, once.
            EXPECT_EQ(player.defeats, quest == kGreatOpponent ? 1 : 0);
            player.defeats = 0;
            EXPECT_LE(player.practice, 3);  // more would be a wall
            EXPECT_LE(player.fights, 40);   // each chapter is an evening's
        }
    }
}

}  // namespace
