/*
 * Reads the quest files and the tables in content/quests/notes into memory once, in the
 * constructor, and afterwards only answers lookups. Small helpers split text and turn words into
 * numbers; a missing file reads as empty and a cell that is no number as 0, which is how absent
 * tables and heading rows drop out. An item name that the ItemList doesn't know stops the
 * construction with an exception. The lookups hand out pointers into the book, so it must outlive
 * their users.
 */
#include "server/QuestBook.h"

#include <filesystem>
#include <sstream>
#include <stdexcept>

#include "platform/Numbers.h"
#include "platform/io/Files.h"
#include "server/ItemList.h"

namespace {

// The end is exclusive: quest3999.quest is the last that is looked for.
constexpr int kFirstQuest = 3000, kEndQuest = 4000;

// Empty pieces are kept, so "a,,b" gives three and columns stay in place; even empty text gives
// one. Carriage returns are dropped for files with Windows line ends.
std::vector<std::string> Pieces(std::string_view text, char between) {
    std::vector<std::string> parts(1);
    for (const char c : text)
        if (c == between)
            parts.emplace_back();
        else if (c != '\r')
            parts.back() += c;
    return parts;
}
int Number(std::string_view text) {
    return ParseNumber<int>(text).value_or(0);
}
std::string File(const std::string& name) {
    return std::string(AsText(ReadFile("content/quests/" + name).value_or(Bytes())));
}
int ItemNamed(const ItemList& items, const std::string& name) {
    const ItemRow* item = items.Find(name);
    if (!item) throw std::runtime_error("a quest asks for " + name + ", which doesn't exist");
    return item->id;
}

/// "Item NAME COUNT" or "VARIABLE WHAT COUNT".
QuestNeed ReadNeed(const ItemList& items, std::istream& in) {
    std::string kind, name;
    QuestNeed need;
    in >> kind >> name >> need.count;
    (kind == "Item" ? need.itemId : need.variable) = kind == "Item" ? ItemNamed(items, name) : Number(kind);
    return need;
}
// "Item NAME COUNT", or a kind and a count: Money is item 1, Exp item 3, any other kind item 4.
// Several lines for the same item add up.
void ReadReward(const ItemList& items, std::istream& in, ItemCounts& rewards) {
    std::string kind, name;
    std::int64_t count = 0;
    in >> kind;
    if (kind == "Item") in >> name;
    in >> count;
    const int id = kind == "Item" ? ItemNamed(items, name) : kind == "Money" ? 1 : kind == "Exp" ? 3 : 4;
    rewards[static_cast<std::uint16_t>(id)] += count;
}

QuestText ReadQuest(const ItemList& items, const std::string& text) {
    QuestText quest;
    // Step lines ahead of the first [State], or under state 0, land in `before` and are dropped at
    // the end.
    QuestStep before, *step = &before;
    for (const std::string& line : Pieces(text, '\n')) {
        std::istringstream in(line);
        std::string key, rest;
        in >> key;
        const auto restOfLine = [&] {
            std::getline(in >> std::ws, rest);
            return rest;
        };
        int number = 0;
        if (key == "[Talk]") quest.talk = restOfLine();
        if (key == "[PlayerLevel]") in >> quest.level;
        if (key == "[PlayerLevelMin]") in >> quest.minLevel;
        if (key == "[PlayerLevelMax]") in >> quest.maxLevel;
        if (key == "[Repeat]") in >> quest.repeats;
        if (key == "[RepeatCount]") in >> quest.timesADay;
        if (key == "[Quest]")
            while (in >> number) quest.before.push_back(number);
        if (key == "[Reward]") ReadReward(items, in, quest.rewards);
        if (key == "[State]") {
            in >> number;
            // The pointer stays good while more steps are added, since a map doesn't move its
            // elements.
            step = number > 0 ? &quest.steps[number] : &before;
        }
        if (key == "[StateInfo]") step->open = restOfLine();
        if (key == "[StateDoneInfo]") step->finished = restOfLine();
        if (key == "[NextStateNeed]") step->all.push_back(ReadNeed(items, in));
        if (key == "[NextStateNeedEx]") step->any.push_back(ReadNeed(items, in));
        if (key == "[Time]") in >> step->seconds;
    }
    return quest;
}

}  // namespace

QuestBook::QuestBook(const ItemList& items) {
    for (int id = kFirstQuest; id < kEndQuest; ++id) {
        const std::string name = "quest" + std::to_string(id) + ".quest";
        if (FileExists("content/quests/" + name)) m_quests.emplace(id, ReadQuest(items, File(name)));
    }
    for (const std::string& line : Pieces(File("notes/counts.csv"), '\n')) {
        const std::vector<std::string> cells = Pieces(line, ',');
        // Short rows and those without a quest number are passed over, the heading among them. The
        // columns follow the order of QuestCount's fields.
        if (cells.size() < 7 || Number(cells[0]) == 0) continue;
        m_counts.push_back({Number(cells[0]), Number(cells[1]), Number(cells[2]), Number(cells[3]), cells[4],
                            Number(cells[5]), Number(cells[6])});
    }
    for (const std::string& line : Pieces(File("notes/talks.csv"), '\n')) {
        const std::vector<std::string> cells = Pieces(line, ',');
        if (cells.size() < 6 || Number(cells[0]) == 0) continue;
        QuestTalk& talk = m_talks.emplace_back(
            QuestTalk{Number(cells[0]), Number(cells[1]), Number(cells[2]), cells[3], {}, cells[5]});
        // "Yes*Accept|Why?*Ask Because." gives two answers, each cut at its first star into the
        // words shown and what they do. A piece without a star is left out.
        for (const std::string& answer : Pieces(cells[4], '|'))
            if (const std::size_t star = answer.find('*'); star != std::string::npos)
                talk.answers.emplace_back(answer.substr(0, star), answer.substr(star + 1));
    }
    for (const std::string& line : Pieces(File("notes/letters.csv"), '\n')) {
        const std::vector<std::string> cells = Pieces(line, ',');
        if (cells.size() < 3 || Number(cells[0]) == 0) continue;
        // A second row for the same quest replaces the first.
        QuestLetter& letter = m_letters[Number(cells[0])] = {cells[1], ""};
        // A row is one line, so a bar stands for a line break in the letter.
        for (const char c : cells[2]) letter.text += c == '|' ? '\n' : c;
    }
}

const QuestLetter* QuestBook::LetterAfter(int quest) const {
    const auto found = m_letters.find(quest);
    return found == m_letters.end() ? nullptr : &found->second;
}

const QuestText* QuestBook::Find(int quest) const {
    const auto found = m_quests.find(quest);
    return found == m_quests.end() ? nullptr : &found->second;
}

// In the order of the table, which matters to callers that use only the first.
std::vector<const QuestTalk*> QuestBook::Talks(int npc, int quest, int step) const {
    std::vector<const QuestTalk*> talks;
    for (const QuestTalk& talk : m_talks)
        if (talk.npc == npc && talk.quest == quest && talk.step == step) talks.push_back(&talk);
    return talks;
}

int QuestBook::QuestOfHero(int hero) const {
    // Compared as a whole, so hero 2 isn't found in "hero*21".
    const std::string gives = "hero*" + std::to_string(hero);
    for (const QuestTalk& talk : m_talks)
        if (talk.gives == gives) return talk.quest;
    return 0;
}
