/*
 * Moves a player to a random step of a random story quest by overwriting his progress. Quests that
 * don't repeat are gathered first, then his level is raised if too low, never lowered, and quests
 * are marked done or not taken by level before the step's needs are handed out.
 */
#include "evening/Story.h"

#include "Brisol/tables/TaskTables.h"
#include "platform/Random.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/QuestBook.h"

std::string LiveThroughStory(Player& player, Random& random) {
    constexpr int kStory = 2, kDone = -1, kNotTaken = 0;
    static const QuestBook s_book(player.game.Items());
    std::vector<int> quests, story;
    for (const CTaskHelpPair& row : player.game.Table<CTaskHelpTable>().Rows()) {
        if (s_book.Find(row.m_nId)->repeats) continue;
        quests.push_back(row.m_nId);
        if (row.m_nTaskType == kStory) story.push_back(row.m_nId);
    }
    const int now = story[std::size_t(random.Int(0, int(story.size())))];
    const QuestText& quest = *s_book.Find(now);
    while (player.Level() < quest.level) GainExperience(player, player.MainHero(), 3000);
    for (const int id : quests)
        player.SetVariable(id, s_book.Find(id)->level < quest.level ? kDone : kNotTaken);

    const int number = random.Int(1, int(quest.steps.size()) + 1);
    const QuestStep& step = quest.steps.at(number);
    // Must follow the loop above, which has just set this quest to not taken as well.
    player.SetVariable(now, number);
    const bool isDone = random.Int(0, 2) == 0;
    for (const auto* needs : {&step.all, &step.any})
        for (const QuestNeed& need : *needs) {
            // For a need of 3 this draws 0 to 3, so a step not reported as done may still be
            // complete.
            const int count = isDone ? need.count : random.Int(0, need.count + 1);
            if (need.itemId)
                player.Give(need.itemId, count, false);
            else
                player.SetVariable(need.variable, count);
        }
    return "quest " + std::to_string(now) + ", step " + std::to_string(number) + (isDone ? ", done" : "");
}
