#include <gtest/gtest.h>

#include "server/Battles.h"
#include "server/Heroes.h"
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
            // He beats who hasn't kept to the lessons of the chapter, once.
            EXPECT_EQ(player.defeats, quest == kManInRed ? 1 : 0);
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

TEST(StoryPaceTest, WhoHasOnlyFollowedTheStoryBeatsItsFirstLeader) {
    constexpr int kLeader = 2010;
    for (const bool dressed : {true, false}) {  // barely: what the story gave to wear decides
        StoryPlayer story(1);
        for (const int quest : story.Story())
            if (quest < kChiefOfBandits) story.Do(quest);
        TOVUHeroInfo& hero = story.player.MainHero();
        hero.ustBaseAttrAddPoint = {};  // he may have kept his points
        if (!dressed) hero.vEquip = {};
        UpdateFightData(story.player, hero);
        EXPECT_EQ(FightMonsters(story.player, {}, {kLeader}), dressed);
    }
}

}  // namespace
