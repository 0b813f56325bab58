#pragma once
#include <map>
#include <string>
#include <vector>

#include "Brisol/tables/ItemCounts.h"

class ItemList;

/// What a step asks for: a variable's value or items.
struct QuestNeed {
    int variable = 0, itemId = 0, count = 0;
};
struct QuestStep {
    std::vector<QuestNeed> all, any;
    std::string open, finished;  // what its person says before and after
    int seconds = 0;             // 0 for no hurry
};
struct QuestText {
    std::string talk;  // with which it is offered
    int level = 0, minLevel = 0, maxLevel = 127;
    std::vector<int> before;  // quests that must be done
    bool repeats = false;
    int timesADay = 0;
    ItemCounts rewards;
    std::map<int, QuestStep> steps;  // from 1
};
/// What raises a variable or drops an item during a step.
struct QuestCount {
    int quest = 0, step = 0, variable = 0, itemId = 0;
    std::string source;
    int sourceId = 0, count = 0;
};
/// What somebody says, and the answers with what they do.
struct QuestTalk {
    int npc = 0, quest = 0, step = 0;  // quest 0: when there is none to talk about
    std::string text;
    std::vector<std::pair<std::string, std::string>> answers;
    std::string gives;  // "hero*2" or "706*1", when the step ends
};

/// Comes by mail when the quest is done: a chapter ends with it.
struct QuestLetter {
    std::string from, text;
};

/// The quests as content/quests tells them.
class QuestBook {
public:
    explicit QuestBook(const ItemList& items);
    const QuestText* Find(int quest) const;
    const std::vector<QuestCount>& Counts() const { return m_counts; }
    /// Those of a person for that step of a quest, or for none.
    std::vector<const QuestTalk*> Talks(int npc, int quest, int step) const;
    /// Null for most.
    const QuestLetter* LetterAfter(int quest) const;
    /// The quest in which a hero joins; 0 for none.
    int QuestOfHero(int hero) const;

private:
    std::map<int, QuestText> m_quests;
    std::vector<QuestCount> m_counts;
    std::vector<QuestTalk> m_talks;
    std::map<int, QuestLetter> m_letters;
};
