#include <gtest/gtest.h>

#include "support/StoryPlayer.h"

namespace {

constexpr int kSecondChapter = 3037;

TEST(StoryPaceTest, WhoDoesWhatTheStorySaysIsStrongEnoughForIt) {
    for (std::uint32_t luck = 1; luck <= 10; ++luck) {
        StoryPlayer player(luck);
        for (const int quest : player.Story()) {
            SCOPED_TRACE(quest);
            if (quest == kSecondChapter) player.fights = 0;
            player.Do(quest);
            EXPECT_EQ(player.defeats, 0);
            EXPECT_LE(player.practice, 3);  // more would be a wall
            EXPECT_LE(player.fights, 40);   // each chapter is an evening's
        }
    }
}

}  // namespace
