/*
 * Checks how CQuestMgr turns quest texts into Quest records. A text has one tag per line, and Read
 * hands it over as bytes and fetches the parsed quest. Lines before the first [State] belong to
 * the quest or to an entry the parser puts in front of the states. Bad lines are logged and left
 * out while reading goes on, so the tests look at the record and the log together. The last test
 * reads the real quest files of the project with the same parser.
 */
#include "Brisol/player/CQuestMgr.h"

#include <gtest/gtest.h>

#include "Brisol/messages/CScriptWords2.h"
#include "platform/Log.h"
#include "platform/Text.h"
#include "platform/io/Files.h"
#include "support/TestItems.h"

using enum eRewardType;

namespace {

// Quests and items live in singletons and stay from test to test, while the log is captured anew
// for each.
class CQuestMgrTest : public testing::Test {
protected:
    /// Items as the texts below name them.
    static void SetUpTestSuite() {
        // The texts name items by word or number, and both must lead to the same record, so the
        // items have to be loaded before any text is read.
        TestItems items;
        items.Add<CItemCommon>(2425, enumItemType::ITEMTYPE_OTHER, "测试甘草");
        items.Add<CItemCommon>(2426, enumItemType::ITEMTYPE_OTHER, "测试狼牙");
        CItemDetail::GetTheItemDetail()->Load(items.File());
    }
    /// Delivers a text and asks for the quest. Each test needs numbers of its own: the first text stays.
    const Quest& Read(std::int32_t id, std::string_view text) {
        // The bytes are handed over first, because GetQuest has nothing to return for a number
        // without a text.
        m_quests.SetQuestRawByte(static_cast<std::uint32_t>(id), AsBytes(text));
        const Quest* quest = m_quests.GetQuest(id);
        // Static, so that the reference stays valid after the return. A missing quest then fails
        // the checks instead of crashing the test.
        static const Quest s_none;
        return quest ? *quest : s_none;
    }
    // Null means that no quest waits. The list may hold quests of other tests, so it is searched
    // and not compared.
    static bool Waits(const std::vector<std::int32_t>* list, std::int32_t quest) {
        return list && std::find(list->begin(), list->end(), quest) != list->end();
    }

    LogCapture m_log;
    CQuestMgr& m_quests = *CQuestMgr::Instance();
};

TEST_F(CQuestMgrTest, ReadsWhatATextSays) {
    // The text mixes what a reader must bear: a byte order mark, all three line ends, an empty
    // line, tags in any case and a last line without an end.
    const Quest& quest = Read(5901,
                              "\xEF\xBB\xBF[Name] 血衣 旧事\r\n"
                              "[Intro] 三座城，^七条命\r[Intro] 。\n"
                              "[Talk] 先别 开口。\n\n"
                              "[level] 28\n[PLAYERLEVEL] 20\n[PlayerLevelMin] 10\n[PlayerLevelMax] 40\n"
                              "[Repeat] 1\n[RepeatCount] 3\n[Reputation] -5\n[Profession] 2\n"
                              "[quest] 3001 3002 3003 3004 3005\n[CharVar] 3100 7\n[Functional] 1\n"
                              "[CanCancel] 0\n[CounterTask] 12\n[CanChooseReward] x\n"
                              "[DeliverNpc] 道人\n"
                              "[Reward] Exp 22150\n[Reward] Item 测试甘草 0\n"
                              "[Show] item 测试狼牙 2 1 3 4 0\n"
                              "[State] 1 问路 豆子\n[StateInfo] 咳。\n[StateDoneInfo] 好了！\n"
                              "[OpenUI] WQ_Home_Alchemy 3\n[ShowNpc] 12|0|7\n[HideNpc] 8\n[Time] 60 时辰到\n"
                              "[LevelUpNeedInfo] NPC 找豆子 3016\n[LevelUpNeedInfo] 2 打狼 0\n"
                              "[State] -1 完成");
    EXPECT_EQ(quest.stId, 5901);
    // A name ends at the first blank, so the second word is lost.
    EXPECT_EQ(quest.wszName, "血衣");
    // Two [Intro] lines are joined and the ^ is dropped. Talk and state texts lose their blanks
    // but keep all words.
    EXPECT_EQ(quest.wszIntro, "三座城，七条命。");
    EXPECT_EQ(quest.wszTalkInfo, "先别开口。");
    EXPECT_EQ(quest.byLevel, 28);
    EXPECT_EQ(quest.byPlayerLevel, 20);
    EXPECT_EQ(quest.byPlayerLevelMin, 10);
    EXPECT_EQ(quest.byPlayerLevelMax, 40);
    EXPECT_TRUE(quest.bRepeate && quest.bIsFunctional && !quest.bCanCancel);
    EXPECT_EQ(quest.stRepeateCount, 3);
    EXPECT_EQ(quest.wReputation, -5);
    EXPECT_EQ(quest.byProfession, 2);
    // Five numbers are given and the array holds four, so the last is dropped without a log line.
    EXPECT_EQ(quest.sQuest, (std::array<std::int16_t, 4>{3001, 3002, 3003, 3004}));
    EXPECT_EQ(quest.sCharVar, 3100);
    EXPECT_EQ(quest.sCharVarValue, 7);
    EXPECT_EQ(quest.shCounterTask, 12);

    ASSERT_EQ(quest.stReward.size(), 2u);
    EXPECT_EQ(quest.stReward[0].byType, eReward_Exp);
    EXPECT_EQ(quest.stReward[0].nValue, 22150);
    EXPECT_EQ(quest.stReward[1].ustItemID, 2425);
    // A count of 0 is read as 1. The tip of the second [LevelUpNeedInfo] below follows the same
    // rule.
    EXPECT_EQ(quest.stReward[1].nValue, 1);
    // Bound unless the line says otherwise; the final 0 of the [Show] line makes that item
    // unbound.
    EXPECT_TRUE(quest.stReward[1].bBind);
    ASSERT_EQ(quest.stShow.size(), 1u);
    const Reward& shown = quest.stShow[0];
    EXPECT_EQ(shown.wszItem, "测试狼牙");
    EXPECT_EQ((std::array{shown.usProfession, shown.stQuality, shown.stIntensifyLevel}),
              (std::array<std::int16_t, 3>{1, 3, 4}));
    EXPECT_FALSE(shown.bBind);

    ASSERT_EQ(quest.stState.size(), 3u);
    EXPECT_EQ(quest.GetQRealStateCount(), 0);
    // The entry in front of the states has the ID 255. It holds the [DeliverNpc] that came before
    // any [State].
    EXPECT_EQ(quest.stState[0].stId, 255);
    EXPECT_EQ(quest.stState[0].wszDeliverNpc, "道人");
    const QuestState* state = quest.GetQuestState(1);
    ASSERT_TRUE(state);
    EXPECT_EQ(state->wszState, "问路豆子");
    EXPECT_EQ(state->wszStateInfo + state->wszStateDoneInfo, "咳。好了！");
    EXPECT_EQ(state->wszOpenUI + state->wszOpenUIInfo, "WQ_Home_Alchemy3");
    // The 0 between the bars names nobody and is skipped. True shows an NPC and false hides it.
    EXPECT_EQ(state->dicNpcShow, (std::map<std::int32_t, bool>{{7, true}, {8, false}, {12, true}}));
    EXPECT_EQ(state->m_nTime, 60);
    EXPECT_EQ(state->wszEndTimeInfo, "时辰到");
    ASSERT_EQ(state->sLevelUpNeedTips.size(), 2u);
    EXPECT_EQ(state->sLevelUpNeedTips[0].byOpenType, eLinkType::eLevelUp_NPC);
    EXPECT_EQ(state->sLevelUpNeedTips[1].nValue, 1);
    EXPECT_EQ(quest.GetQuestState(9), nullptr);
    EXPECT_TRUE(m_log.Lines().empty());
}

TEST_F(CQuestMgrTest, KnowsWhatAQuestWaitsFor) {
    const Quest& quest =
        Read(5902,
             "[State] 1 x\n[NextStateNeed] Item 2425 0\n[NextStateNeed] 7100 野狼 3\n"
             "[NextStateNeed] Item 测试狼牙 2\n"
             "[State] 2 x\n[NextStateNeedEx] 7101 x 3 红姨\n[NextStateNeedEx] Item 测试甘草 2 豆子\n");
    // Index 0 is the entry in front, so here the index happens to equal the state's number.
    const std::vector<Reward>& needs = quest.stState.at(1).stNextState;
    ASSERT_EQ(needs.size(), 3u);
    EXPECT_EQ(needs[0].byType, eReward_Item);
    // Given as 2425, with the name filled in from the item. The third need is given by name and
    // gets its number instead.
    EXPECT_EQ(needs[0].wszItem, "测试甘草");
    EXPECT_EQ(needs[0].nValue, 1);
    EXPECT_EQ(needs[1].byType, eReward_Var);
    // A number in place of a type word is a variable to wait for.
    EXPECT_EQ(needs[1].wVar, 7100);
    EXPECT_EQ(needs[1].wszItem, "野狼");
    EXPECT_EQ(needs[2].ustItemID, 2426);
    const QuestState& either = quest.stState.at(2);
    ASSERT_EQ(either.sNextStateEX.size(), 2u);
    EXPECT_EQ(either.sNextStateEX[0].sReward.wVar, 7101);
    EXPECT_EQ(either.sNextStateEX[1].sReward.ustItemID, 2425);
    // Both needs name somebody; the first name is returned.
    EXPECT_EQ(either.GetNextStateExDeliverNPCName(), "红姨");

    EXPECT_TRUE(Waits(m_quests.GetTaskItemList(2425), 5902));
    EXPECT_TRUE(Waits(m_quests.GetTaskItemList(2426), 5902));
    EXPECT_TRUE(Waits(m_quests.GetTaskVarList(7100), 5902));
    // 7101 stands only in a [NextStateNeedEx] line, and such variables are not put on the waiting
    // lists.
    EXPECT_EQ(m_quests.GetTaskVarList(7101), nullptr);
}

TEST_F(CQuestMgrTest, LinesWithoutSenseAreLoggedAndLeftOut) {
    // Each line writes one entry, in this order. The pieces are searched for letter by letter,
    // uneven blanks included.
    constexpr std::pair<std::string_view, std::string_view> kLines[] = {
        {"[Nmae] x", "Error:5903row:[Nmae]"},
        {"[Level] 256", "Error:5903row:[Level]"},
        {"[Quest] 3001 x", "Error:5903row:[Quest]"},
        {"[ShowNpc] 12||7", "Error:5903row:[ShowNpc]"},
        {"[CanCancel] no", "Error:5903can`t find typeno"},
        {"[Reward] Gold 5", "Error:5903can`t find type Gold"},
        {"[Reward] Money much", "Error:5903row:[Reward]"},
        {"[NextStateNeed] Gold x 5", "Error:5903can`t find typeGold"},
        {"[NextStateNeed] Item 70000 5", "Error:5903row:[NextStateNeed]"},
        {"[NextStateNeed] Item 5", "Error:5903[NextStateNeed]"},
        {"[LevelUpNeedInfo] 3 x 5", "Error:5903can`t find type3"},
        {"[Time] 60", "Error:5903[Time]"},
    };
    std::string text;
    for (const auto& line : kLines) (text += line.first) += '\n';
    const Quest& quest = Read(5903, text + "[Reward] Var 5\n[Name] 还在");
    // One entry more than the list has lines: [Reward] Var 5 is logged as well, yet it is kept as
    // a reward.
    ASSERT_EQ(m_log.Lines().size(), std::size(kLines) + 1);
    for (std::size_t i = 0; i < std::size(kLines); ++i)
        EXPECT_NE(m_log.Lines()[i].text.find(kLines[i].second), std::string::npos) << m_log.Lines()[i].text;
    EXPECT_EQ(quest.wszName, "还在");
    // 3001 was readable, but the x after it spoils the whole line, so no number is stored.
    EXPECT_EQ(quest.sQuest[0], -1);
    EXPECT_TRUE(quest.bCanCancel);
    EXPECT_TRUE(quest.stState[0].stNextState.empty());
    ASSERT_EQ(quest.stReward.size(), 1u);
    EXPECT_EQ(quest.stReward[0].byType, eReward_Var);
}

TEST_F(CQuestMgrTest, TooLongATextIsCut) {
    std::string text;
    // Five lines of each kind, where an entry holds four. They stand before any [State] and so go
    // to the entry in front.
    for (int i = 0; i < 5; ++i)
        text += "[NextStateNeed] Item x 1\n[NextStateNeedEx] Item x 1 y\n[LevelUpNeedInfo] NPC x 1\n";
    for (int i = 1; i <= 20; ++i) text += "[State] " + std::to_string(i) + "\n";
    for (int i = 0; i < 65; ++i) text += "[Reward] Exp 1\n";
    const Quest& quest = Read(5904, text);
    // The entry in front counts too: with 20 states that makes 21, and the last one is cut.
    EXPECT_EQ(quest.stState.size(), 20u);
    EXPECT_EQ(quest.stReward.size(), 64u);
    EXPECT_EQ(quest.stState[0].stNextState.size(), 4u);
    EXPECT_EQ(quest.stState[0].sNextStateEX.size(), 4u);
    EXPECT_EQ(quest.stState[0].sLevelUpNeedTips.size(), 4u);
    // Five limits are passed, but only four of them write this note.
    EXPECT_EQ(m_log.Count(LogLevel::Info, "the max quest"), 4);
}

TEST_F(CQuestMgrTest, TheFirstTextStays) {
    Read(5905, "[Name] 一");
    EXPECT_EQ(Read(5905, "[Name] 二").wszName, "一");
    Quest other;
    // A Quest whose number was never set is refused.
    EXPECT_FALSE(m_quests.SetQuest(other));
    other.stId = 5905;
    other.wszName = "三";
    // Unlike a second text, SetQuest replaces what is there.
    EXPECT_TRUE(m_quests.SetQuest(other));
    EXPECT_EQ(m_quests.GetQuest(5905)->wszName, "三");
    for (int id : {5906, 2999, 6000, -1}) EXPECT_EQ(m_quests.GetQuest(id), nullptr) << id;
}

TEST_F(CQuestMgrTest, EveryQuestOfTheContentReadsWhole) {
    int quests = 0;
    for (int id = CQuestMgr::kFirstQuest; id < CQuestMgr::kEndQuest; ++id) {
        const auto text = ReadFile(PROJECT_DIR "/content/quests/quest" + std::to_string(id) + ".quest");
        // Numbers without a file are normal gaps.
        if (!text) continue;
        ++quests;
        const Quest quest = m_quests.CreateQuest(AsText(*text), id);
        EXPECT_FALSE(quest.wszName.empty()) << id;
        EXPECT_GE(quest.GetQRealStateCount(), 1) << id;
        EXPECT_TRUE(quest.GetQuestState(1)) << id;
        // A blank ends these texts.
        std::string_view line;
        for (TextLines lines(AsText(*text)); lines.Next(line);) {
            const CScriptWords2 words(line);
            // Two words are the tag and its text. A third would mean that a blank has cut the text
            // short.
            for (const std::string_view tag : {"[Name]", "[StateInfo]", "[StateDoneInfo]"})
                EXPECT_FALSE(words.Compare(0, tag) && words.GetWordCount() != 2) << id << ": " << line;
        }
    }
    // Without this the test would pass with an empty or misplaced folder.
    EXPECT_GE(quests, 30);
    // Any line in the log counts as a failure, so notes about a text that is too long do as well.
    for (const LogCapture::Line& line : m_log.Lines()) ADD_FAILURE() << line.text;
}

}  // namespace
