/*
 * Plays the story quest by quest with one StoryPlayer and writes down what each quest changed in
 * his belongings. The notes go into the record named "story", and the test fails with the text of
 * any difference that record reports.
 */
#include <gtest/gtest.h>

#include "support/Record.h"
#include "support/SteadyChance.h"
#include "support/StoryPlayer.h"

namespace {

/// What a player has, by the names of things.
std::map<std::string, std::int64_t> Belongings(StoryPlayer& story) {
    Player& player = story.player;
    std::map<std::string, std::int64_t> all;
    // Things he has none of are left out, so a thing used up vanishes from the map instead of
    // standing at 0.
    for (const ItemRow* item : player.game.Items().FindAll([](const ItemRow&) { return true; }))
        if (const std::int64_t count = player.Count(item->id)) all[item->name] = count;
    const TOVUHeroInfo& hero = player.MainHero();
    all["level"] = hero.nLevel;
    all["experience"] = hero.nExp;
    all["power"] = hero.nFight;
    all["health"] = hero.m_FightLV2.sHPMax.final;
    all["attack"] = hero.m_FightLV2.sAttack.final;
    all["heroes"] = std::ssize(player.heroes);
    all["fights"] = story.fights;
    all["defeats"] = story.defeats;
    return all;
}

/// The story from its first quest to its last, by the rules of the server alone.
TEST(EveryQuestTest, GivesWhatItHasGiven) {
    Record record("story");
    StoryPlayer story(1);
    DrawApart(story.player.game);
    auto before = Belongings(story);
    for (const int quest : story.Story()) {
        story.Do(quest);
        record.Add("# quest " + std::to_string(quest));
        const auto now = Belongings(story);
        // Two passes are needed: this one finds what is gone, the next what is new or has another
        // count.
        for (const auto& [name, count] : before)
            if (!now.contains(name)) record.Add("no more " + name);
        for (const auto& [name, count] : now)
            if (!before.contains(name) || before.at(name) != count)
                record.Add(name + " " + std::to_string(count));
        // The next quest is compared with this one, so an unchanged count is noted once and not
        // again.
        before = now;
    }
    const std::string difference = record.Difference();
    if (!difference.empty()) ADD_FAILURE() << difference;
}

}  // namespace
