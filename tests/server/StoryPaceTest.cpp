/*
 * Plays the story through with StoryPlayer and checks that it is neither too hard nor too long. Do
 * carries out a quest, while the player object counts defeats, practice and fights, which the
 * tests read and reset where a new count begins. The tower test uses a GameTalk instead and counts
 * days.
 */
#include <gtest/gtest.h>

#include <set>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/tables/CPaTaTable.h"
#include "Brisol/tables/TaskTables.h"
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
            // Reset before the quest is done, so the fights of 3037 itself belong to the second
            // chapter and the limit of 40 holds for each part alone.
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
        // Done again before each quest, since the last one may have brought something new. The
        // defeats are never reset here, so a lost fight also fails the quests after it.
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
        // Points and equipment were changed by hand, so the fight figures must be worked out again
        // or the fight would use the old ones.
        UpdateFightData(story.player, hero);
        EXPECT_EQ(FightMonsters(story.player, {}, {kLeader}), dressed);
    }
}

/// He gathers, buys, brews, forges and fights for it: a thing that is nowhere ends this.
TEST(StoryPaceTest, WhoHelpsEverybodyFindsWhatTheyAskFor) {
    StoryPlayer player(1);
    std::set<int> helped;
    for (const int quest : player.Story()) {
        player.Do(quest);
        // The list is asked for once after each story quest, so an errand opened by another errand
        // waits for the next round.
        for (const int errand : player.Errands()) {
            SCOPED_TRACE(errand);
            player.Do(errand);
            helped.insert(errand);
        }
    }
    for (const CTaskHelpPair& quest : player.talk.game.Table<CTaskHelpTable>().Rows())
        EXPECT_TRUE(player.player.Variable(quest.m_nId) == -1 || helped.contains(quest.m_nId)) << quest.m_nId;
}

TEST(StoryPaceTest, WhoSweepsTheTowerEachDayReadsTheHeavenlyBookToItsEnd) {
    using Answer = Msg_S_C_Ack_TianShu_Data;
    GameTalk talk(30);
    const CPaTaTable& floors = talk.game.Table<CPaTaTable>();
    // A running total over the floors in table order. If two floors give 2 and 3 of an item, the
    // second must list 5 for a sweep.
    ItemCounts all;  // a sweep brings what the floors bring together
    for (const CPaTaPair& floor : floors.Rows()) {
        for (const auto& [item, count] : floor.m_lstMatch_NormalReward) all[item] += count;
        EXPECT_EQ(floor.m_lstMatch_AllReward, all) << floor.m_nID;
    }
    talk.player.SetVariable(SystemCommon::Instance()->m_nMatch_Cur0, 20);  // as on the second evening
    const TOVUHeroInfo& hero = talk.player.MainHero();
    // Each day brings one sweep, then the book is raised until the items run out. Levels stay from
    // call to call while the days start again at 1, so each limit counts from the level reached
    // before. 365 means the level wasn't reached.
    const auto daysTo = [&](int level) {
        for (int day = 1; day < 365; ++day) {
            talk.Say(Msg_C_S_REQ_PaTaSaoDang{Msg_C_S_REQ_PaTa::ePaTa_Match});
            while (talk.Ask<Answer>(Msg_C_S_Req_TianShu_UpLevel{hero.nOnlyHeroID})->byResult !=
                   Answer::emRE_NotItem) {
                if (hero.sTianShu.byLevel >= level) return day;
            }
            talk.game.PassTime(std::chrono::hours(24));
        }
        return 365;
    };
    EXPECT_LE(daysTo(1), 2);  // with its first move
    talk.player.SetVariable(SystemCommon::Instance()->m_nMatch_Cur0, 30);
    EXPECT_LE(daysTo(10), 10);
    EXPECT_LE(daysTo(40), 120);
}

}  // namespace
