/*
 * Runs the quests: who offers them, what a step still needs, what its end brings, and the talks in
 * which this happens. A quest's state is the player variable with the quest's own number, and
 * progress within a step lies in further variables or in the bag. Greet opens a talk and Say
 * remembers what each answer does; Answer looks the chosen one up and calls Begin or GoOn, which
 * move the state. Other rules report events through CountForQuests, while CountSquad measures how
 * things stand. The texts and needs come from one QuestBook shared by all players.
 */
#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/tables/GuideTables.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/TaskTables.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Mails.h"
#include "server/QuestBook.h"
#include "server/Quests.h"

namespace {

// Values of a quest's variable; a number from 1 up is the step the player is at. kDone lies below
// kNotTaken, so "greater than kNotTaken" means under way.
constexpr int kDone = -1, kNotTaken = 0, kFirstStep = 1;
constexpr int kFirstGuide = 3010, kLastGuide = 3019;
constexpr char kGoodbye[] = "告辞。", kLater[] = "让我再想想。";

const QuestBook& Book(Player& player) {
    // Built at the first use with that player's item list; later calls get the same book, whoever
    // the player is.
    static const QuestBook s_book(player.game.Items());
    return s_book;
}

/// Whom the player talks with, and about what.
struct Talk {
    std::int32_t npc = 0, quest = 0;
    KeptList<KeptText> answers{};  // what each does
};
Talk& Talking(Player& player) {
    return player.Kept<Talk>("talk");
}

// Steps.

bool Meets(const Player& player, const QuestNeed& need) {
    return (need.itemId ? player.Count(need.itemId) : player.Variable(need.variable)) >= need.count;
}
bool IsFinished(const Player& player, const QuestStep& step) {
    const auto meets = [&player](const QuestNeed& need) { return Meets(player, need); };
    // One of `any` is enough, but all of `all` must be met. A step that asks for nothing is
    // finished at once.
    return std::all_of(step.all.begin(), step.all.end(), meets) &&
           (step.any.empty() || std::any_of(step.any.begin(), step.any.end(), meets));
}

/// The player hasn't yet done what its present step asks for.
bool IsRunning(Player& player, int id) {
    const int state = player.Variable(id);
    return state != kNotTaken && !IsFinished(player, Book(player).Find(id)->steps.at(state));
}

bool IsOffered(const Player& player, int id, const QuestText& quest) {
    const auto done = [&player](int before) { return player.Variable(before) == kDone; };
    // The higher of the two lower limits counts: level 10, minLevel 12 and maxLevel 20 offer the
    // quest from 12 to 20, both included. A repeatable quest returns to kNotTaken, so only
    // timesADay holds it back, and 0 there means no limit.
    return player.Variable(id) == kNotTaken && player.Level() >= std::max(quest.level, quest.minLevel) &&
           player.Level() <= quest.maxLevel && std::all_of(quest.before.begin(), quest.before.end(), done) &&
           (quest.timesADay == 0 || player.TaskCount(id) < quest.timesADay);
}

// Positive seconds start a time limit in a free entry; 0 clears the entry of this quest. When no
// entry fits, nothing changes and nothing is sent.
void SetHurry(Player& player, int id, int seconds) {
    auto& hurries = player.record.otherdataclient_9.sQuestTimeData;
    const auto entry = std::find_if(hurries.begin(), hurries.end(), [&](const SQuestStateTime& time) {
        return time.stQuestID == (seconds > 0 ? 0 : id);
    });
    if (entry == hurries.end()) return;
    *entry = {};
    if (seconds > 0)
        *entry = {static_cast<std::int16_t>(id), static_cast<std::int16_t>(seconds), player.game.Now()};
    player.Send(Msg_S_C_AckTaskTimeInfo{hurries});
}

void Begin(Player& player, int id, const QuestText& quest, int step) {
    // The step's counters go back to 0 first, so that what an earlier round or quest left in them
    // doesn't count for this one.
    for (const QuestCount& count : Book(player).Counts())
        if (count.quest == id && count.step == step && count.variable && player.Variable(count.variable) != 0)
            player.SetVariable(count.variable, 0);
    if (const int seconds = quest.steps.at(step).seconds) SetHurry(player, id, seconds);
    player.SetVariable(
        id, step,
        step == kFirstStep ? MsgTellCharVar_State::eGetNewQuest : MsgTellCharVar_State::eStateChange);
    // Must follow the new state, since only rows of the present step are measured. A need that is
    // already met, such as a hero in the squad, then counts right away.
    CountSquad(player);
}

/// Nobody comes along as a beginner.
void Join(Player& player, int heroId) {
    // One level below the player, but at least 1: a player of level 30 gets a companion of level
    // 29.
    TOVUHeroInfo* hero = AddHero(player, heroId, std::max(player.Level() - 1, 1));
    if (!hero) return;
    // All free points go into the first attribute and none stay open. UpdateFightData has to come
    // after this, and ShowHero after both, for the client to see the final values.
    hero->ustBaseAttrAddPoint[0] = std::exchange(hero->ustAssignPoint, 0);
    UpdateFightData(player, *hero);
    player.ShowHero(*hero);
    player.Tell(player.game.Table<CHeroTable>().Find(heroId)->m_strName + "从今天起与你同行");
}

/// Who was sent away and is asked for joins again.
void BringBack(Player& player, int id) {
    for (const QuestCount& count : Book(player).Counts())
        if (count.quest == id && count.step == player.Variable(id) && count.source == "Squad")
            Join(player, count.sourceId);
}

/// What people add when a step ends: somebody who joins, or things.
void AddGift(std::string_view gives, std::vector<int>& heroes, ItemCounts& items) {
    // "hero*2" adds hero 2 to the list, "706*1" adds one of item 706 to whatever is there already.
    // Text without a star, as in talks that give nothing, is ignored.
    const std::size_t star = gives.find('*');
    if (star == std::string_view::npos) return;
    if (gives.starts_with("hero"))
        heroes.push_back(Numbers(gives.substr(star + 1)).at(0));
    else
        items[static_cast<std::uint16_t>(Numbers(gives).at(0))] += Numbers(gives).at(1);
}

/// A quest of the story brings more than it says itself.
ItemCounts RewardsOf(Player& player, int id, const QuestText& quest) {
    ItemCounts rewards = quest.rewards;
    if (const CTask_AddExp_wqPair* more = player.game.Table<CTask_AddExp_wqTable>().Find(id)) {
        rewards[kMoneyItem] += more->m_nAddMoney;
        rewards[kExpItem] += more->m_nAddExp;
        rewards[kPotentialItem] += more->m_nAddPotential;
    }
    return rewards;
}

/// The main hero has it from the rewards.
void TeachCompanions(Player& player, const ItemCounts& rewards) {
    const auto experience = rewards.find(kExpItem);
    if (experience == rewards.end()) return;
    for (const std::int64_t id : player.squad)
        if (TOVUHeroInfo* hero = player.FindHero(id); hero && !hero->bMain)
            GainExperience(player, *hero, experience->second);
}

/// The step's needs are met: what it asked for goes, the next one comes, or the rewards. False when the bag
/// is full.
bool GoOn(Player& player, int id, const QuestText& quest) {
    const int now = player.Variable(id);
    const QuestStep& step = quest.steps.at(now);
    // The next higher number, so steps may leave gaps: after 1 comes 3 if there is no 2. None
    // higher means that this was the last step.
    const auto next = quest.steps.upper_bound(now);
    ItemCounts taken;
    for (const QuestNeed& need : step.all)
        if (need.itemId) taken[static_cast<std::uint16_t>(need.itemId)] += need.count;
    // Where one of several items is enough, only the first that the player has in full is taken.
    // When `all` has needs too, nothing from `any` goes.
    for (const QuestNeed& need : step.any)
        if (need.itemId && step.all.empty() && taken.empty() && Meets(player, need))
            taken[static_cast<std::uint16_t>(need.itemId)] += need.count;
    std::vector<int> heroes;
    const ItemCounts rewards = next == quest.steps.end() ? RewardsOf(player, id, quest) : ItemCounts();
    // Kept apart from `rewards`, so that TeachCompanions shares only what the quest itself pays
    // and not what a person adds.
    ItemCounts given = rewards;
    for (const QuestTalk* talk : Book(player).Talks(Talking(player).npc, id, now))
        AddGift(talk->gives, heroes, given);
    // Before anything else changes: if it fails, the step, its items and its time limit are as
    // they were and the player can come again. What the step takes is still in the bag here, so it
    // makes no room for the gift.
    if (!player.GiveGift(given)) return false;
    player.Take(taken);
    // Has to end before Begin, which may start a limit for the next step under the same quest
    // number.
    if (step.seconds) SetHurry(player, id, 0);
    for (const int hero : heroes) Join(player, hero);
    if (next != quest.steps.end()) {
        Begin(player, id, quest, next->first);
    } else {
        TeachCompanions(player, rewards);
        player.SetVariable(id, quest.repeats ? kNotTaken : kDone, MsgTellCharVar_State::eQuestDone);
        // This count is what IsOffered holds against timesADay.
        if (quest.repeats) player.SetTaskCount(id, player.TaskCount(id) + 1);
        player.Send(MsgDoneQuest{player.Ids().object, id});
        if (const QuestLetter* letter = Book(player).LetterAfter(id)) {
            SMailData mail;
            mail.sMailType = static_cast<std::int16_t>(enumMailType::eMailType_NoticeMail);
            mail.szSendName = letter->from;
            mail.szMailContent = letter->text;
            PostMail(player, mail);
        }
    }
    return true;
}

// Talks.

void Close(Player& player) {
    // Sent before the talk is cleared, because the message needs the person's number.
    player.Send(MsgAckScript{.byType = MsgAckScript::eCloseDlg,
                             .stNpcId = static_cast<std::int16_t>(Talking(player).npc)});
    Talking(player) = {};
}

/// What the player can say, and what it does.
using Answers = std::vector<std::pair<std::string, std::string>>;

/// Words are divided by spaces on the wire.
std::string Word(std::string text) {
    // The wide space put in isn't the one searched for, so the loop ends.
    for (std::size_t at; (at = text.find(' ')) != std::string::npos;) text.replace(at, 1, "　");
    return text;
}
// Sends the text and the answers as one line parted by spaces. What each answer does stays here in
// the same order, so the client sends back only an index, and Answer finds the action under it.
void Say(Player& player, const std::string& text, const Answers& answers = {{kGoodbye, "Leave"}}) {
    Talk& talk = Talking(player);
    talk.answers.clear();
    std::string line = Word(text);
    for (const auto& [answer, does] : answers) {
        line += ' ' + Word(answer);
        talk.answers.push_back(does);
    }
    MsgAckScript message{.byType = MsgAckScript::eAskQuestion,
                         .stNpcId = static_cast<std::int16_t>(talk.npc)};
    message.szString = line;
    player.Send(message);
}

/// The quests that this person has a word in now.
std::vector<int> QuestsOf(Player& player, int npc) {
    std::vector<int> quests;
    for (const CTaskHelpPair& row : player.game.Table<CTaskHelpTable>().Rows()) {
        const QuestText* quest = Book(player).Find(row.m_nId);
        const int state = player.Variable(row.m_nId);
        // The person is looked up for the present state, so a quest moves from one to another as
        // it goes on. A finished quest drops out, since kDone is no step.
        if (quest && row.GetGuildNpc(state).nNpcID == npc &&
            (state == kNotTaken ? IsOffered(player, row.m_nId, *quest) : quest->steps.contains(state)))
            quests.push_back(row.m_nId);
    }
    return quests;
}

/// What one can have of a person whatever there is to talk about: their goods, say.
Answers Business(Player& player, int npc) {
    const std::vector<const QuestTalk*> talks = Book(player).Talks(npc, 0, 0);
    // Without a row of their own people still need one answer, or the talk would offer no way out.
    if (talks.empty()) return {{kGoodbye, "Leave"}};
    return talks[0]->answers;
}

// True if the first step counts a "Spar"; such a quest goes straight on with its talk once it is
// accepted.
bool BeginsWithAMatch(Player& player, int id) {
    const std::vector<QuestCount>& counts = Book(player).Counts();
    return std::any_of(counts.begin(), counts.end(), [id](const QuestCount& count) {
        return count.quest == id && count.step == kFirstStep && count.source == "Spar";
    });
}

/// To the offer of a quest or the end of one of its steps.
Answers AnswersTo(Player& player, int id) {
    const int npc = Talking(player).npc, state = player.Variable(id);
    const bool taken = state != kNotTaken;
    // An untaken quest has state 0, so the talk for its offer stands in the table under step 0.
    const std::vector<const QuestTalk*> talks = Book(player).Talks(npc, id, state);
    auto answers = talks.empty()
                       ? std::vector{std::pair<std::string, std::string>{"好。", taken ? "Done" : "Accept"}}
                       : talks[0]->answers;
    // Who is asked to a match shall agree first: one before that doesn't count.
    const bool sparsFirst = BeginsWithAMatch(player, id);
    // An offer mustn't hide the person's goods, so their usual answers follow it, without their
    // "Leave".
    if (!taken)
        for (const auto& answer : Business(player, npc))
            if (answer.second != "Leave" && !(sparsFirst && answer.second == "Spar"))
                answers.push_back(answer);
    return answers;
}

/// `first` is what is still to be said to the last answer.
void TalkAbout(Player& player, int id, const std::string& first = "") {
    Talk& talk = Talking(player);
    const QuestText* quest = Book(player).Find(id);
    const std::vector<int> quests = QuestsOf(player, talk.npc);
    // The number may come from the client through OnQuestChosen, so the quest must be one this
    // person has a word in now; otherwise the talk closes.
    if (!quest || std::find(quests.begin(), quests.end(), id) == quests.end()) return Close(player);
    // Answer has only an index to go by and reads from here which quest is meant.
    talk.quest = id;
    const int state = player.Variable(id);
    const bool taken = state != kNotTaken;
    if (taken && !IsFinished(player, quest->steps.at(state))) {
        // The step can't be finished without a companion who was sent away, so asking again brings
        // them back.
        BringBack(player, id);
        return Say(player, first + quest->steps.at(state).open, Business(player, talk.npc));
    }
    Say(player, first + (taken ? quest->steps.at(state).finished : quest->talk), AnswersTo(player, id));
}

/// A question gets its answer; then one can still say the rest.
void AnswerQuestion(Player& player, const std::string& question, const std::string& line) {
    Answers answers = AnswersTo(player, Talking(player).quest);
    // Compared with the whole action, words included, so that other questions, which also begin
    // with "Ask", stay in the list.
    std::erase_if(answers, [&question](const auto& answer) { return answer.second == question; });
    answers.emplace_back(kLater, "Leave");
    Say(player, line, answers);
}

/// Who isn't asked for by a step, but has what it still wants, speaks of that.
const QuestTalk* HelpFrom(Player& player, int npc) {
    for (const CTaskHelpPair& row : player.game.Table<CTaskHelpTable>().Rows()) {
        const QuestText* quest = Book(player).Find(row.m_nId);
        const int state = player.Variable(row.m_nId);
        // The step's own person is left to QuestsOf; here it is the others who have a talk for
        // this very step.
        if (!quest || !quest->steps.contains(state) || row.GetGuildNpc(state).nNpcID == npc) continue;
        const std::vector<const QuestTalk*> talks = Book(player).Talks(npc, row.m_nId, state);
        if (!talks.empty() && !IsFinished(player, quest->steps.at(state))) return talks[0];
    }
    return nullptr;
}

void Greet(Player& player, int npc) {
    Talking(player) = {.npc = npc};
    // Looked up before the talk is counted: counting may finish the step, and then this person's
    // words would no longer be found.
    const QuestTalk* help = HelpFrom(player, npc);
    // Comes before the quests are looked at, so a step that only asks to speak with this person is
    // already finished below.
    CountForQuests(player, "Talk", npc);
    const std::vector<const QuestTalk*> talks = Book(player).Talks(npc, 0, 0);
    const QuestTalk* talk =
        talks.empty()
            ? nullptr
            : talks[static_cast<std::size_t>(player.game.random.Int(0, static_cast<int>(talks.size())))];
    const std::vector<int> quests = QuestsOf(player, npc);
    // A single quest under way needs no choice. An offer, a finished step or several quests go
    // through the client's list, which comes back as OnQuestChosen.
    if (quests.size() == 1 && IsRunning(player, quests[0])) return TalkAbout(player, quests[0]);
    if (help) return Say(player, help->text, help->answers);
    if (!quests.empty())
        return player.Send(
            MsgScriptReqShowQuestDlg{static_cast<std::int16_t>(npc), talk ? talk->text : kGoodbye});
    if (!talk) return Close(player);
    Say(player, talk->text, talk->answers);
}

void Answer(Player& player, int npc, std::size_t index) {
    Talk& talk = Talking(player);
    // The answer must belong to the talk that is open here; one for another person or past the end
    // of the list closes it.
    if (talk.npc != npc || index >= talk.answers.size()) return Close(player);
    // A copy, because Say clears the list while these words are still needed.
    const std::string chosen = talk.answers[index];
    const std::string does = chosen.substr(0, chosen.find(' ')),
                      line = chosen.substr(std::min(does.size() + 1, chosen.size()));
    const int id = talk.quest;
    const QuestText* quest = Book(player).Find(id);
    if (does == "Ask" && quest) return AnswerQuestion(player, chosen, line);
    // Asked again, since level, daily count or state may have changed after the offer was shown.
    if (does == "Accept" && quest && IsOffered(player, id, *quest)) {
        Begin(player, id, *quest, kFirstStep);
        player.Send(Msg_Accept_Quest{id});
        if (BeginsWithAMatch(player, id)) return TalkAbout(player, id);  // here and now
    } else if (does == "Done" && quest && quest->steps.contains(player.Variable(id)) &&
               IsFinished(player, quest->steps.at(player.Variable(id)))) {
        if (!GoOn(player, id, *quest)) {
            player.Tell("背包满了，先腾出地方来。");
        } else if (const std::vector<int> next = QuestsOf(player, npc);
                   quest->steps.contains(player.Variable(id)) &&
                   std::find(next.begin(), next.end(), id) != next.end()) {
            const QuestStep& step = quest->steps.at(player.Variable(id));  // comes before all other matters
            return IsFinished(player, step) ? TalkAbout(player, id, line) : Say(player, line + step.open);
        } else if (!line.empty()) {
            return Say(player, line);
        }
    } else {
        // Everything else goes to whoever registered that word with OnTalk, and the talk closes
        // afterwards.
        player.game.Talk(does, player, npc);
    }
    Close(player);
}

void OnTalk(Player& player, const MsgReqScript& request) {
    // A negative index means the player has just walked up and chosen nothing yet.
    if (request.chSelItem < 0)
        Greet(player, request.stNpcId);
    else
        Answer(player, request.stNpcId, static_cast<std::size_t>(request.chSelItem));
}
void OnQuestChosen(Player& player, const MsgScriptAckShowQuestDlg& request) {
    TalkAbout(player, request.stQuestId);
}
void OnTalkEnded(Player& player, const MsgScriptCancel&) {
    Talking(player) = {};
}

// The state of things.

void SendVariables(Player& player) {
    MsgTellCharVar message{.m_bFristEnterTheWorld = true};
    // Quest states and counters lie in the same map, so this one message tells the client both.
    for (const auto& [id, value] : player.variables) message.states.push_back({id, value, {}});
    message.nStateCount = static_cast<std::int32_t>(message.states.size());
    player.Send(message);
}

/// Who has a word in which quest, and when: a message for each.
void SendQuestsOfPeople(Player& player) {
    // Grouped by person, since the rows are ordered by quest and each message speaks of one
    // person.
    std::map<int, MsgTellMapNpcQuest> messages;
    for (const CTaskHelpPair& row : player.game.Table<CTaskHelpTable>().Rows())
        for (const auto& [state, guide] : row.m_mapGuideNpc)
            messages[guide.nNpcID].quests.push_back({static_cast<std::int16_t>(row.m_nId),
                                                     static_cast<std::int16_t>(guide.nNpcID),
                                                     static_cast<std::int8_t>(state)});
    for (auto& [npc, message] : messages) {
        message.byQuestCount = static_cast<std::uint8_t>(message.quests.size());
        player.Send(message);
    }
}

/// Who is too late begins anew. The client shows why, since the hurry is still there when the state changes.
void EndHurries(Player& player) {
    // Copied, because SetHurry clears the entry in the list while the loop is at it.
    for (const SQuestStateTime time : player.record.otherdataclient_9.sQuestTimeData) {
        // A limit of 60 seconds begun at 1000 still holds at 1059 and has run out at 1060. Entries
        // with quest 0 are free.
        if (time.stQuestID == 0 || time.dwStartTime + time.nTime > player.game.Now()) continue;
        player.SetVariable(time.stQuestID, kNotTaken);
        SetHurry(player, time.stQuestID, 0);
    }
}

/// Behind the last one the whole tutorial is over.
void SetGuide(Player& player, int quest, int state) {
    player.SetVariable(quest, state);
    const auto& guides = player.game.Table<CGuideTable>().Rows();
    if (std::all_of(guides.begin(), guides.end(),
                    [&player](const CGuidePair& one) { return player.Variable(one.m_nQuestId) == kDone; }))
        player.SetVariable(kLastGuide, kDone);
}
/// How far the tutorial is: the guide's own quest keeps it.
void OnGuide(Player& player, const Msg_C_S_REQ_DoneGuild& request) {
    const CGuideTable& guides = player.game.Table<CGuideTable>();
    const CGuidePair* guide = guides.Find(request.nGuildIndex);
    // The index is either a row of the guide table or, without such a row, the quest number
    // itself.
    const int quest = guide ? guide->m_nQuestId : request.nGuildIndex;
    // Only the tutorial's own quests from 3010 to 3019 can be set this way, so a request can't
    // move a quest of the story. kDone is the lowest state allowed, and a known guide must stay
    // below its number of steps.
    if (quest < kFirstGuide || quest > kLastGuide || request.nGuildState < kDone ||
        (guide && request.nGuildState >= guide->GetTotalSteps()))
        return;
    SetGuide(player, quest, request.nGuildState);
}
/// How far beginners come with their first talk.
void OnFirstTalk(Player& player, const Msg_C_S_Req_Tovu_Event_Monitor_Guide& request) {
    // Only the one configured variable may be written. The limits keep the value in a signed byte
    // and away from kDone.
    if (request.stSysVar == Cfg_Data::Instance()->m_stEventMonitor_GuideSysVar1)
        player.SetVariable(request.stSysVar, std::clamp<int>(request.stSysVal, 0, 127));
}

/// Beginners start with the first quest before them; who has a level has done what leads there.
void BeginStory(Player& player) {
    for (const CTaskHelpPair& row : player.game.Table<CTaskHelpTable>().Rows()) {
        const QuestText* quest = Book(player).Find(row.m_nId);
        if (quest && !quest->repeats)
            player.variables[static_cast<std::int16_t>(row.m_nId)] =
                static_cast<std::int8_t>(quest->level + 1 < player.Level() ? kDone : kNotTaken);
    }
    for (int guide = kFirstGuide; guide <= kLastGuide; ++guide)
        player.variables[static_cast<std::int16_t>(guide)] =
            static_cast<std::int8_t>(player.Level() > 1 ? kDone : kNotTaken);
}

/// Some steps ask how something is, not how often it happens. The source's number may say more of it.
template <typename Measure>
void SetForQuests(Player& player, std::string_view source, Measure measure) {
    for (const QuestCount& count : Book(player).Counts()) {
        if (count.source != source || player.Variable(count.quest) != count.step) continue;
        // Set to the measure itself rather than added to, so it can fall again: with a count of 3,
        // a measure of 5 gives 3, and a later 2 gives 2.
        const int value = std::min(static_cast<int>(measure(count.sourceId)), count.count);
        if (value != player.Variable(count.variable)) player.SetVariable(count.variable, value);
    }
}

template <Tovu_OpenClientUI Window>
void OpenWindow(Player& player, int) {
    player.Send(MsgOpenUI{Window, 0});
}

const Rules kQuests("Quests", [](Game& game) {
    game.OnNewPlayer(BeginStory, Game::Entry::Variables);
    game.OnEnter(SendVariables, Game::Entry::Variables);
    game.OnEnter(SendQuestsOfPeople, Game::Entry::World);
    game.OnSecond(EndHurries);
    game.OnRequest(OnTalk);
    game.OnRequest(OnQuestChosen);
    game.OnRequest(OnTalkEnded);
    game.OnRequest(OnGuide);
    game.OnRequest(OnFirstTalk);
    game.OnTalk("Storage", OpenWindow<Tovu_OpenClientUI::emWQOpenUI_Storage>);
    game.OnTalk("Recycle", OpenWindow<Tovu_OpenClientUI::emWQOpenUI_MijiRecycle>);
});

}  // namespace

void EndGuide(Player& player, int quest) {
    // One that is done already is left alone, which also spares the look through all guides.
    if (player.Variable(quest) != kDone) SetGuide(player, quest, kDone);
}

// To be called after changes to the squad, the main hero's equipment and skills, or free points,
// as nothing here watches them. Begin calls it for each new step. "Squad" and "Points" measure yes
// or no, as 1 or 0; "Wear" and "Learned" measure how many.
void CountSquad(Player& player) {
    const TOVUHeroInfo& main = player.MainHero();
    SetForQuests(player, "Squad", [&player](int heroId) {
        return std::ranges::any_of(player.squad, [&player, heroId](std::int64_t id) {
            const TOVUHeroInfo* hero = player.FindHero(id);
            return hero && hero->ustHeroCsvID == heroId;
        });
    });
    // Here the source's number is a level: 20 counts the worn pieces of level 20 and above.
    SetForQuests(player, "Wear", [&](int fromLevel) {
        return std::count_if(main.vEquip.begin(), main.vEquip.end(), [&](const SCharItem& item) {
            const ItemRow* row = player.game.Items().Find(item.itembaseinfo.ustItemID);
            return !item.IsNull() && row && row->level >= fromLevel;
        });
    });
    SetForQuests(player, "Learned", [&main](int) {
        return std::count_if(main.vCharSkill.begin(), main.vCharSkill.end(),
                             [](const TOVUHeroSkillData& skill) { return !skill.IsNull(); });
    });
    SetForQuests(player, "Points", [&player](int heroId) {
        constexpr int kMany = 20;  // from so many on the client has a red dot for them
        return std::none_of(player.squad.begin(), player.squad.end(), [&player, heroId](std::int64_t id) {
            const TOVUHeroInfo* hero = player.FindHero(id);
            // With 19 points left a hero is fine, with 20 the measure is 0. Hero 0 looks at the
            // whole squad.
            return hero && (heroId == 0 || hero->ustHeroCsvID == heroId) && hero->ustAssignPoint >= kMany;
        });
    });
}

bool IsWantedByQuests(Player& player, std::string_view source, int sourceId) {
    const std::vector<QuestCount>& counts = Book(player).Counts();
    return std::any_of(counts.begin(), counts.end(), [&](const QuestCount& count) {
        // The number must match exactly; a row with 0 isn't taken for any source here, unlike in
        // CountForQuests.
        return count.source == source && count.sourceId == sourceId &&
               player.Variable(count.quest) == count.step &&
               (count.itemId ? player.Count(count.itemId) : player.Variable(count.variable)) < count.count;
    });
}

bool HasDoneStep(Player& player, int quest) {
    const QuestText* text = Book(player).Find(quest);
    const int state = player.Variable(quest);
    // Done but not yet handed in. The state is checked first because at() would throw for a quest
    // that isn't under way.
    return text && state > kNotTaken && text->steps.contains(state) &&
           IsFinished(player, text->steps.at(state));
}

bool IsCompanionOfQuests(Player& player, int heroId) {
    const std::vector<QuestCount>& counts = Book(player).Counts();
    return std::any_of(counts.begin(), counts.end(), [&player, heroId](const QuestCount& count) {
        return count.source == "Squad" && count.sourceId == heroId &&
               player.Variable(count.quest) > kNotTaken;
    });
}

int MissingForQuests(Player& player, const std::vector<std::uint16_t>& items) {
    for (const auto& [id, state] : player.variables) {
        const QuestText* quest = Book(player).Find(id);
        // Quests not taken, done or with a finished step want nothing; so do variables that belong
        // to no quest.
        if (!quest || !quest->steps.contains(state) || IsFinished(player, quest->steps.at(state))) continue;
        for (const auto* needs : {&quest->steps.at(state).all, &quest->steps.at(state).any})
            for (const QuestNeed& need : *needs)
                if (std::ranges::count(items, need.itemId) > 0 && !Meets(player, need)) return need.itemId;
    }
    return 0;
}

bool WillJoinByQuests(Player& player, int heroId) {
    const int quest = Book(player).QuestOfHero(heroId);
    // True before the quest is taken as well, until it is done; false for a hero whom no talk
    // gives.
    return quest != 0 && player.Variable(quest) != kDone;
}

void AddQuestLoot(Player& player, int monsterId, ItemCounts& loot) {
    for (const QuestCount& count : Book(player).Counts()) {
        if (!count.itemId || count.source != "Monster" || count.sourceId != monsterId ||
            player.Variable(count.quest) != count.step)
            continue;
        std::int64_t& found = loot[static_cast<std::uint16_t>(count.itemId)];
        // What this loot already holds counts along with the bag: with 4 of 5 in the bag one more
        // is added, and a second row for the same item then adds none.
        if (player.Count(count.itemId) + found < count.count) ++found;
    }
}

// Adds an event to the rows of the present steps that name its source. Daily tasks hear of it
// first, whether or not a quest does.
void CountForQuests(Player& player, std::string_view source, int sourceId, int times) {
    CountForDailyTasks(player, source, sourceId);
    for (const QuestCount& count : Book(player).Counts()) {
        if (count.source != source || player.Variable(count.quest) != count.step) continue;
        // A row with 0 takes any source of that kind, for example every person one talks with.
        if (count.sourceId != 0 && count.sourceId != sourceId) continue;
        // One item for each event, whatever `times` says, and none once the player has enough.
        if (count.itemId && player.Count(count.itemId) < count.count) player.Give(count.itemId);
        if (!count.variable) continue;
        // Stops at what is asked: from 3, with 4 more and a count of 5, it becomes 5. At the limit
        // nothing is set again.
        const int value = std::min(player.Variable(count.variable) + times, count.count);
        if (value != player.Variable(count.variable)) player.SetVariable(count.variable, value);
    }
}
