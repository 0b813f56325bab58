/*
 * Checks which mark an NPC shows over its head and which quest it offers next. The fixture plays
 * the server: messages with people and quests are written to bytes and handed to NetworkUtility,
 * which passes them to the handlers of CNpcInfoMgr. AddQuest only queues a pair of quest and NPC
 * state, and Mark sends the queue before it asks for the mark. The managers are singletons that
 * outlive a test, so the list of people is emptied in SetUp and the tests use quest numbers of
 * their own.
 */
#include "Brisol/player/CNpcInfoMgr.h"

#include <gtest/gtest.h>

#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/tables/TaskTables.h"
#include "Utilites/net/NetworkUtility.h"
#include "support/TableText.h"
#include "support/TestPlayer.h"

namespace {

/// A player of level 20 on a map where the server names the people.
class NpcMarks : public testing::Test {
protected:
    static constexpr std::int32_t kNpc = 31;

    // The order matters: the handlers must be registered before NamePeople sends a message, and
    // the old people must be gone before new ones are named.
    void SetUp() override {
        NetworkUtility::InitSocket({});
        m_npcs.RegisterMessages();
        m_npcs.CleaNpcInfos();
        m_player.UpdateData(TYPE_LEVEL, 20);
        // The cases on professions below compare with this value.
        m_player.Record().baseinfo.aptotic.usProfession = 1;
        NamePeople({kNpc});
    }
    void TearDown() override { NetworkUtility::Reset(); }

    // Sends the message as the server would. The count is a field of its own and must match the
    // list.
    static void NamePeople(const std::vector<std::int16_t>& ids) {
        MsgAllNpcOnTheMap message;
        for (const std::int16_t id : ids) message.npcs.push_back({.stNpcId = id, .x = 5});
        message.wNpcCount = static_cast<std::uint16_t>(ids.size());
        NetworkUtility::ProcessMsg(WriteMessage(message));
    }
    static void NameQuests(const std::vector<MsgTellMapNpcQuest_Info>& quests) {
        MsgTellMapNpcQuest message;
        message.byQuestCount = static_cast<std::uint8_t>(quests.size());
        message.quests.assign(quests.begin(), quests.end());
        NetworkUtility::ProcessMsg(WriteMessage(message));
    }
    /// Defines a quest and has the NPC deal with it in a state.
    static void AddQuest(std::int16_t id, std::int8_t npcState,
                         const std::function<void(Quest&)>& change = {}) {
        // A fresh Quest sets no conditions, so each test changes just the one it is about.
        Quest quest;
        quest.stId = id;
        if (change) change(quest);
        CQuestMgr::Instance()->SetQuest(quest);
        s_quests.push_back({id, kNpc, npcState});
    }
    eNPCTipsType Mark() {
        // The queue must go out in one message, because a second list for the same NPC is not
        // taken. The exchange empties it, so later calls only work out the mark anew from the
        // player's state.
        if (!s_quests.empty()) NameQuests(std::exchange(s_quests, {}));
        return m_npcs.UpdateNpcTipsType(kNpc);
    }

    // Static because AddQuest is static. Entries never sent would reach the next test.
    static inline std::vector<MsgTellMapNpcQuest_Info> s_quests;
    TestPlayer m_player;
    CNpcInfoMgr& m_npcs = *CNpcInfoMgr::Instance();
};

TEST_F(NpcMarks, TellWhetherAQuestCanBeTaken) {
    // A level below byPlayerLevel still shows a mark, the one for later. Missing any other
    // condition shows none. The limits themselves are allowed: level 20 passes when 20 is asked.
    const std::pair<std::function<void(Quest&)>, eNPCTipsType> kCases[] = {
        {[](Quest&) {}, eNpcTips_HaveQuest},
        {[](Quest& quest) { quest.byPlayerLevel = 20; }, eNpcTips_HaveQuest},
        {[](Quest& quest) { quest.byPlayerLevel = 21; }, eNpcTips_HaveQuestNotNow},
        {[](Quest& quest) { quest.byPlayerLevelMin = 21; }, eNpcTips_None},
        {[](Quest& quest) { quest.byPlayerLevelMax = 19; }, eNpcTips_None},
        {[](Quest& quest) { quest.byProfession = 1; }, eNpcTips_HaveQuest},
        {[](Quest& quest) { quest.byProfession = 2; }, eNpcTips_None},
        {[](Quest& quest) {
             quest.sQuest = {-1, 5801, -1, -1};
         },
         eNpcTips_HaveQuest},
        {[](Quest& quest) {
             // Of the two quests asked for, 5801 is done and 5802 is not. For the mark, one is not
             // enough.
             quest.sQuest = {5801, 5802, -1, -1};
         },
         eNpcTips_None},
        {[](Quest& quest) { quest.sCharVar = 5803, quest.sCharVarValue = 7; }, eNpcTips_HaveQuest},
        {[](Quest& quest) { quest.sCharVar = 5803, quest.sCharVarValue = 8; }, eNpcTips_None},
    };
    m_player.SetQuest(5801, eQuestDoneState);
    // Character variables are stored in the same way as quest states. The value must be equal: 7
    // passes, 8 does not.
    m_player.SetQuest(5803, 7);
    for (const auto& [change, mark] : kCases) {
        // People and their quests are named anew for each case, since the list from the case
        // before would otherwise stay in force.
        m_npcs.CleaNpcInfos();
        NamePeople({kNpc});
        AddQuest(5800, 0, change);
        EXPECT_EQ(Mark(), mark) << &mark - &kCases[0].second;
    }
}

TEST_F(NpcMarks, FollowAQuestToItsEnd) {
    AddQuest(5810, 0);
    // The same quest twice: this NPC gives it in state 0 and deals with it again in state 2. State
    // 1 has no entry, so no mark shows then.
    AddQuest(5810, 2);
    EXPECT_EQ(Mark(), eNpcTips_HaveQuest);
    m_player.SetQuest(5810, 1);
    EXPECT_EQ(Mark(), eNpcTips_None);  // goes on elsewhere
    m_player.SetQuest(5810, 2);
    m_player.Quests().SetDone(5810, false);
    EXPECT_EQ(Mark(), eNpcTips_QuestNotDone);
    m_player.Quests().SetDone(5810, true);
    EXPECT_EQ(Mark(), eNpcTips_QuestDone);
    m_player.SetQuest(5810, eQuestDoneState);
    EXPECT_EQ(Mark(), eNpcTips_None);
    m_player.SetQuest(5810, eQuestNotActiveState);  // it can be repeated
    EXPECT_EQ(Mark(), eNpcTips_HaveQuest);
}

TEST_F(NpcMarks, TheMostUrgentOfSeveralQuestsShows) {
    // From the least to the most urgent: a quest for later, one not done, one to take, one done.
    // Each step below wakes one more quest, and its mark must win over those already there.
    AddQuest(5820, 0, [](Quest& quest) { quest.byPlayerLevel = 50; });
    AddQuest(5821, 1);
    AddQuest(5822, 0);
    AddQuest(5823, 1);
    AddQuest(5824, 0);
    s_quests.push_back({5829, kNpc, 0});  // nothing is known of it
    // Finished quests give no mark, so only 5820 speaks at first. 5824 stays finished to the end.
    for (const std::int16_t id : {5821, 5822, 5823, 5824}) m_player.SetQuest(id, eQuestDoneState);
    EXPECT_EQ(Mark(), eNpcTips_HaveQuestNotNow);
    m_player.SetQuest(5821, 1);
    m_player.Quests().SetDone(5821, false);
    EXPECT_EQ(Mark(), eNpcTips_QuestNotDone);
    m_player.SetQuest(5822, 0);
    EXPECT_EQ(Mark(), eNpcTips_HaveQuest);
    m_player.SetQuest(5823, 1);
    m_player.Quests().SetDone(5823, true);
    EXPECT_EQ(Mark(), eNpcTips_QuestDone);
}

TEST_F(NpcMarks, AnNpcOffersTheNextQuestOfTheStory) {
    // Column 1 is the quest, 4 its type and 15 whether the NPC brings it up. With type 3 the quest
    // is offered only if column 15 is 1, as in 5832.
    const auto row = [](std::string_view id, std::string_view type, std::string_view talks) {
        return SparseRow<CTaskHelpTable>({{1, id}, {4, type}, {9, "3007"}, {15, talks}});
    };
    FillTable<CTaskHelpTable>(row("5830", "2", "0") + row("5831", "3", "0") + row("5832", "3", "1") +
                              row("5833", "2", "0"));
    AddQuest(5830, 0, [](Quest& quest) { quest.sQuest = {5838, 5839, -1, -1}; });
    AddQuest(5831, 0);  // the player asks for side quests himself
    AddQuest(5832, 0);
    AddQuest(5833, 1);  // given by somebody else
    // Called only to send the queue; the mark does not matter here.
    Mark();
    const auto next = [this] {
        const Quest* quest = m_npcs.GetNpcNextQuest(kNpc);
        return quest ? quest->stId : 0;
    };
    EXPECT_EQ(next(), 5832);
    // One finished quest of the two is enough here, though 5839 is still open, while the mark asks
    // for all of them. Then 5830 comes before 5832.
    m_player.SetQuest(5838, eQuestDoneState);
    EXPECT_EQ(next(), 5830);
    m_player.SetQuest(5830, 1);
    m_player.SetQuest(5832, 1);
    // Both quests are running now, so the getter returns null, which the lambda turns into 0.
    EXPECT_EQ(next(), 0);

    // 3007 stands in column 9 of the rows above, 3008 in none.
    EXPECT_EQ(CNpcInfoMgr::GetQuestOpeType(3007), eNpcTips_QuestDone);
    EXPECT_EQ(CNpcInfoMgr::GetQuestOpeType(3008), eNpcTips_None);
}

TEST_F(NpcMarks, TheServerNamesPeopleAndTheirQuestsOnce) {
    // The numbers 0 and -4 are left out, the second 32 adds nothing, and kNpc is known from SetUp,
    // so two people remain.
    NamePeople({kNpc, 32, 0, -4, 32});
    ASSERT_EQ(m_npcs.GetNpcInfos().size(), 2u);
    NameQuests({{5840, 32, 0}, {5842, 32, 2}});
    NameQuests({{5841, kNpc, 1}});
    // NPC 32 has had its list, so 5843 is ignored and its two quests stay. The list for kNpc in
    // between is taken, as the rule holds for each NPC.
    NameQuests({{5843, 32, 0}});
    EXPECT_EQ(m_npcs.FindNpcInfo(32)->vectorRelateQuestInfo.size(), 2u);
    EXPECT_TRUE(m_npcs.IsNpcHasQuest(kNpc));
    // True only if there was something to remove, hence false the second time.
    EXPECT_TRUE(m_npcs.CleaNpcInfo(32));
    EXPECT_FALSE(m_npcs.CleaNpcInfo(32));
    EXPECT_FALSE(m_npcs.IsInNpcList(32));

    m_player.SetMapID(411);  // another map, other people
    NamePeople({33});
    EXPECT_FALSE(m_npcs.IsInNpcList(kNpc));
    // An NPC that is no longer listed has no mark; asking for it is allowed.
    EXPECT_EQ(m_npcs.UpdateNpcTipsType(kNpc), eNpcTips_None);
}

}  // namespace
