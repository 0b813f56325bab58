/*
 * Plays a new character through the opening story by pressing what the screen shows, with a server
 * that the tests can change directly. A round of the story goes from DoStep, which fulfils the
 * current step on the server, to FollowQuest, which taps the quest in the log and walks to whoever
 * it concerns, and on to ExpectRewards. TapQuest notes the promised rewards in m_promised and the
 * server's watcher gathers the real ones in m_given, so the comparison only holds after both.
 * Agree and Read keep dialogues, guides and windows from blocking the way.
 */
#include <gtest/gtest.h>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/messages/LoginMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/GuideLogic.h"
#include "Brisol/quests/WQ_GameMain_TaskData.h"
#include "Brisol/quests/WQ_GameMain_TaskUI.h"
#include "Brisol/quests/WQ_NpcChatDialogLogic.h"
#include "Brisol/roster/WQ_HeroBattleUI.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UIMessageManager.h"
#include "Brisol/ui/WindowDefine.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"
#include "server/Heroes.h"
#include "server/QuestBook.h"
#include "server/Quests.h"
#include "support/GameFixture.h"
#include "support/TableText.h"

namespace {

constexpr int kTown = 7, kWood = 11, kLastQuest = 3044;

/// A new player, who does nothing but press what he sees.
class FirstChapterTest : public GameFixture {
protected:
    const char* Account() const override { return "xinshou"; }
    // The watcher set by a test captures the fixture and writes to m_given, so it has to go before
    // the base class takes the rest down.
    void TearDown() override {
        m_server.Watch(nullptr);
        GameFixture::TearDown();
    }
    void ChooseCharacter() override {
        FillTable<CHeroBronPro_wqTable>("6,20,18,16,14");  // each attribute is another number
        ASSERT_TRUE(Until([this] { return CanClick("Story/Button_Next"); }));
        Click("Story/Button_Next");
        Click("Create/Btn_Random");
        // The labels have to be read between the draw and Btn_Enter, which leaves this screen.
        // Label_Pro counts from 1, m_drawn from 0.
        for (std::size_t i = 0; i < m_drawn.size(); ++i)
            m_drawn[i] = TextOf("Create/Label_Pro" + std::to_string(i + 1));
        Click("Create/Btn_Enter");
    }
    std::array<std::string, 4> m_drawn;  // attributes

    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    static bool Guides() { return GuideLogic::GetInstance()->IsShow(); }
    bool Talks() { return WQ_NpcChatDialogLogic::GetInstance()->IsShow(); }

    /// What fights and gathering bring; other tests try these.
    void DoStep(int quest) {
        // Works on the server's own player, so the client learns of the change only through the
        // server's messages.
        Server([quest](Player& player) {
            const QuestBook book(player.game.Items());
            const int state = player.Variable(quest);
            const QuestText& text = *book.Find(quest);
            while (player.Level() < text.level) GainExperience(player, player.MainHero(), 500);
            // The level has been raised by now, even if the quest has no step for this state; so a
            // quest for which the player was too young can go on. Counts with the source "Squad"
            // are left out below, as FillSquad meets them through the window. Of needed items only
            // the missing ones are given: with 1 of 3 in the bag, 2 come, and with 4 none.
            if (!text.steps.contains(state)) return;
            for (const QuestCount& count : book.Counts())
                if (count.quest == quest && count.step == state && count.source != "Squad")
                    CountForQuests(player, count.source, count.sourceId, count.count);
            for (const QuestNeed& need : text.steps.at(state).all)
                if (need.itemId)
                    player.Give(need.itemId,
                                std::max<std::int64_t>(need.count - player.Count(need.itemId), 0));
        });
    }
    /// Closes the windows over a button, once the map has loaded on which it is.
    void Uncover(std::string_view button) {
        // A failed ASSERT leaves only this method, which is why TapQuest wraps its calls in
        // ASSERT_NO_FATAL_FAILURE.
        ASSERT_TRUE(Until([&] { return !IsShown("LoadingMap") && IsShown(button); })) << button;
        // Closing one window may bare another, hence up to four passes.
        for (int layers = 0; layers < 4 && !CanClick(button); ++layers)
            for (const WindowDefine& window : AllWindows()) {
                // The object picked at the button's place may lie deep inside a window, so the
                // search climbs its parents up to the window's root. CanClick is asked again
                // because a window closed earlier in the same pass may already have freed the
                // button.
                const SceneObject* covers = Finger::PickedAt(*Finger::Find(button));
                while (covers && covers->Name() != window.root) covers = covers->Parent();
                if (covers && !CanClick(button))
                    GameLogicManager::GetInstance()->SetUIVisable(window.type, false);
            }
    }
    /// Taps the quest in the log.
    void TapQuest(int quest) {
        ASSERT_NO_FATAL_FAILURE(Uncover("WQ_GameMain/Button_Task"));
        ASSERT_NO_FATAL_FAILURE(Click("WQ_GameMain/Button_Task"));
        ASSERT_TRUE(IsShown("WQ_GameMain_Task"));
        TaskItemCtrl* row = nullptr;
        for (TaskItemCtrl* one : Finger::Find("WQ_GameMain_Task")->AllBelow<TaskItemCtrl>())
            if (one->m_nTaskID == quest) row = one;
        ASSERT_TRUE(row) << quest;
        // Read before the click, while the row still shows the quest as it stood before the
        // answer.
        m_promised = PromisedIn(*row);
        UIMessageManager::GetInstance()->OnClick(row->Owner());
    }
    /// The rewards of a quest in the log, by their pictures.
    static std::map<std::string, std::int64_t> PromisedIn(const TaskItemCtrl& row) {
        // Keyed by sprite name, since the cells show pictures and no item ids. ExpectRewards turns
        // the ids from the server into the same names, so items that share a picture are added up
        // on both sides.
        std::map<std::string, std::int64_t> promised;
        const auto add = [&promised](const std::string& picture, const Label* number) {
            // A hidden label promises nothing, whatever text it still holds.
            if (number && number->Owner()->ActiveSelf())
                promised[picture] += std::atoll(number->Text().c_str());
        };
        for (const auto* cell : row.Owner()->AllBelow<RewardTaskItemCtrl>())
            add(cell->GetSprite_ItemObject()->SpriteName(), cell->GetLabel_CountObject());
        const CItemDetail& items = *CItemDetail::GetTheItemDetail();
        // Money, experience and potential have labels of their own instead of cells; items 1, 3
        // and 4 lend them their pictures.
        for (const auto& [itemId, number] :
             {std::pair(1, row.GetLabel_AddMoneyObject()), std::pair(3, row.GetLabel_AddExpObject()),
              std::pair(4, row.GetLabel_AddPotentialObject())})
            add(items.GetItemByID(itemId)->strIconInItemBag, number);
        return promised;
    }
    /// What the server has given since the last call is what the log has promised, or more.
    void ExpectRewards(int quest) {
        ItemCounts given;
        // The swap runs inside Play because the server's thread writes to m_given. It comes before
        // the check for -1, so what an unfinished quest gave is dropped and isn't counted for the
        // next one.
        m_server.Play([&](Game&) { given = std::exchange(m_given, {}); });
        if (Me().GetCharVar(quest) != -1) return;
        std::map<std::string, std::int64_t> came;
        for (const auto& [itemId, count] : given)
            came[CItemDetail::GetTheItemDetail()->GetItemByID(itemId)->strIconInItemBag] += count;
        // A promised picture has to match in number, and one that never came counts as 0 and
        // fails. Pictures that came without a promise aren't compared.
        for (const auto& [picture, count] : m_promised)
            EXPECT_EQ(came[picture], count) << picture << " of " << quest;
    }
    std::map<std::string, std::int64_t> m_promised;
    ItemCounts m_given;  // the server's thread fills it

    /// Everybody who has a place fights.
    void FillSquad() {
        // Only those not yet in eHS_Fight are clicked, so whoever is already in the squad stays as
        // he is.
        for (auto* row : Finger::Find("WQ_HeroBattle")->AllBelow<WQ_HeroBattleItemCtrl>(false))
            if (!GameHeroMgr::GetInstance()->FindHero(row->OnlyID)->IsState(eHeroState::eHS_Fight))
                UIMessageManager::GetInstance()->OnClick(row->Owner());
        Click("WQ_GameMain/Button_Fight");
        Settle();
    }
    /// Walks wherever the quest leads, and gives the first answers.
    void FollowQuest(int quest) {
        ASSERT_NO_FATAL_FAILURE(TapQuest(quest));
        // A tap on a squad quest opens the squad window instead of starting a walk. If the guide
        // is showing, Agree has to press through it first.
        if (IsShown("WQ_HeroBattle") && !Guides()) return FillSquad();
        // Up to 100 rounds of Run(0.5), until somebody talks. On the way, Read shuts whatever pops
        // up, and a town's window is passed by its Go or Enter button.
        for (int i = 0; i < 100 && !Talks() && !HasFatalFailure(); ++i) {
            Run(0.5);
            Settle();
            Read();
            for (const char* button : {"WQ_CityDetail/Button_Go", "WQ_CityDetail/Button_Enter"})
                if (IsShown(button)) Click(button);
        }
        Agree();
    }
    /// Closes what has come by itself: the question of a gate, rewards, new companions, herbs at the
    /// roadside.
    bool Read() {
        // Closes one window per call and says whether it did, so that the caller can let the
        // screen settle before the next. The message box is answered with No.
        for (const char* end :
             {"MessageBox/Button_No", "GeneralGetItemTipsBox/Button_Close",
              "WQ_GeneralHeroInfoBox/Button_Panel_HeroInfo_CloseMake", "WQ_NpcCollect/Button_Close"})
            if (CanClick(end)) {
                Click(end);
                return true;
            }
        return false;
    }
    /// Presses what the tutorial points at and gives the first answer to everybody, as long as there is
    /// something of that.
    void Agree() {
        // Six quiet rounds end the loop. After a press i is set to 0 and the loop makes it 1, so
        // five more quiet rounds are enough. These rounds leave the server time to send the next
        // dialogue or guide.
        for (int i = 0; i < 6 && !HasFatalFailure(); ++i) {
            Run(0.2);
            Settle();
            if (MainBattleData::IsFight) {  // somebody wants to be hit
                for (const char* end :
                     {"ResultReward/Button_ResultRewardLottery", "ResultReward/Button_ResultRewardFail"})
                    if (CanClick(end)) Click(end);
                // A fight counts as activity, so the rounds can't run out while it lasts. Its end
                // shows one of two buttons, for a win or a defeat.
                i = 0;
                continue;
            }
            if (Read()) i = 0;
            if (!Guides() && !Talks()) continue;
            // When dialogue and guide show together, the dialogue is answered first.
            Click(Talks() ? "WQ_NpcChatDialog/0" : "Guide/Sprite_GuildCutOutBg");
            i = 0;
        }
    }
};

TEST_F(FirstChapterTest, OneIsBornWithWhatWasDrawn) {
    const auto& born = GameHeroMgr::GetInstance()->GetMainHero()->m_HeroInfo.m_FightLV2;
    // The order has to be that of Label_Pro1 to Label_Pro4, as the values are compared by
    // position.
    const std::array attributes{born.sBiLi, born.sShenFa, born.sGenGu, born.sNeiLi};
    for (std::size_t i = 0; i < m_drawn.size(); ++i)
        EXPECT_EQ(std::to_string(attributes[i].final), m_drawn[i]) << i;
}

TEST_F(FirstChapterTest, TheTutorialLeadsToTheFirstQuest) {
    Run(1);
    ASSERT_TRUE(Guides());
    Click("Guide/Sprite_GuildCutOutBg");  // the town on the map
    Run(1);
    EXPECT_TRUE(IsShown("WQ_CityDetail"));
    ASSERT_TRUE(Guides());
    Click("Guide/Sprite_GuildCutOutBg");
    // Waits for the map as well as the guide: Body() is empty until the player stands somewhere.
    ASSERT_TRUE(Until([] { return Me().Body() && Guides(); }));
    EXPECT_EQ(Me().GetMapID(), kTown);
    Click("Guide/Sprite_GuildCutOutBg");
    ASSERT_TRUE(Until([this] { return Talks(); }));
    EXPECT_EQ(TextOf("WQ_NpcChatDialog/Label_NpcName"), "陈伯");
    Click("WQ_NpcChatDialog/0");
    Settle();
    // 1 means that the quest has been taken, -1 that it is finished.
    EXPECT_EQ(Me().GetCharVar(3000), 1);
}

TEST_F(FirstChapterTest, OneTapLeadsFromTheMapOfTheWorldIntoTheWood) {
    Server([](Player& player) {
        // Ends the quest of the tutorial, so that it doesn't lead the player elsewhere; a guide
        // already on screen is hidden separately below.
        player.SetVariable(SystemCommon::Instance()->m_nGuildQuestID, -1);
        player.SetVariable(3000, 1);
    });
    if (Guides()) GuideLogic::GetInstance()->SetVisible(false);
    TapQuest(3000);
    Run(25);  // the player reads about the town
    Click("WQ_CityDetail/Button_Enter");
    for (int i = 0; i < 200 && Me().GetMapID() != kWood; ++i) {
        Run(0.5);
        Settle();
        // A question at the gate would mean that one tap wasn't enough.
        ASSERT_FALSE(IsShown("MessageBox"));
    }
    EXPECT_EQ(Me().GetMapID(), kWood);
}

TEST_F(FirstChapterTest, AQuestForWhichOneIsTooYoungLeadsToFights) {
    Server([](Player& player) {
        player.SetVariable(SystemCommon::Instance()->m_nGuildQuestID, -1);
        player.SetVariable(3000, -1);
        player.SetVariable(3001, -1);
    });
    if (Guides()) GuideLogic::GetInstance()->SetVisible(false);
    EnterMap(kTown);
    // The earlier quests are finished but the level is still that of a new player, so the tap
    // can't lead to the quest itself.
    TapQuest(3002);
    for (int i = 0; i < 200 && !IsShown("WQ_Fight_MonsterInfo"); ++i) {
        Run(0.5);
        Settle();
        Read();
    }
    EXPECT_TRUE(IsShown("WQ_Fight_MonsterInfo"));
    EXPECT_EQ(Me().GetMapID(), kWood);
}

TEST_F(FirstChapterTest, WhatOnlyTheirLeaderCarriesLeadsToHim) {
    constexpr int kBandits = 3004, kBeaten = 7004, kRidge = 12;
    Server([](Player& player) {
        player.SetVariable(SystemCommon::Instance()->m_nGuildQuestID, -1);
        // Finishes 3000 to 3003, the quests before kBandits.
        for (int quest = 3000; quest < kBandits; ++quest) player.SetVariable(quest, -1);
        while (player.Level() < 8) GainExperience(player, player.MainHero(), 500);
        player.SetVariable(kBandits, 1);
        player.SetVariable(kBeaten, 6);
    });
    if (Guides()) GuideLogic::GetInstance()->SetVisible(false);
    // Not with those who stand where one arrives.
    const float range = std::exchange(Cfg_Data::Instance()->CommonCheckRange, -1.0f);
    // With a range of -1 no distance is near enough, so nobody at the entrance starts a fight. The
    // warp then moves the player 30 away before the range is put back, and it must be back before
    // the tap, or the walk would end in no fight.
    EnterMap(kRidge);
    Me().Body()->Walk().Warp(Me().Body()->GetPlace() + Vec2(0, 30));
    Run(0.1);
    Cfg_Data::Instance()->CommonCheckRange = range;
    TapQuest(kBandits);
    for (int i = 0; i < 300 && !IsShown("WQ_Fight_MonsterInfo"); ++i) {
        Run(0.5);
        Settle();
        Read();
    }
    EXPECT_EQ(TextOf("WQ_Fight_MonsterInfo/Label_MonsterName"), "黑风寨主");
}

TEST_F(FirstChapterTest, TheOreForTheFirstSwordIsThere) {
    constexpr int kSword = 3002, kCopper = 201;
    Server([](Player& player) {
        player.SetVariable(SystemCommon::Instance()->m_nGuildQuestID, -1);
        player.SetVariable(kSword, 1);
    });
    if (Guides()) GuideLogic::GetInstance()->SetVisible(false);
    EnterMap(kTown);
    TapQuest(kSword);  // once: it leads from one vein to the next
    // Three veins at most, and fewer if one gives more than a single ore. Closing the result sends
    // the player on to the next without another tap.
    for (int veins = 0; veins < 3 && Me().GetItemCount(kCopper) < 3; ++veins) {
        for (int i = 0; i < 100 && !IsShown("WQ_NpcCollect"); ++i) Run(0.5);
        Click("WQ_NpcCollect/Button_Start");
        Run(3.1);
        Settle();
        Click("WQ_NpcCollect/Button_ResultOk");
    }
    EXPECT_GE(Me().GetItemCount(kCopper), 3);
}

TEST_F(FirstChapterTest, TheStoryNeverStopsAndGivesWhatItPromises) {
    m_server.Watch([this](ByteView, const Player::Heard& heard) {
        for (const auto& [itemId, count] : heard.given) m_given[itemId] += count;
    });
    // The bound of 160 rounds keeps a story that goes in circles from running forever; the test
    // passes only through the return inside.
    for (int steps = 0; steps < 160 && !HasFatalFailure(); ++steps) {
        Agree();
        const std::vector<STaskData> tasks = WQ_GameMain_TaskData::UpdateTaskList(eTaskShowType::eTask_Main);
        if (Me().GetCharVar(kLastQuest) == -1) return;
        // An empty log before kLastQuest is finished means that nothing leads on.
        ASSERT_FALSE(tasks.empty());
        DoStep(tasks[0].nTaskID);
        // What DoStep has just handed over is no reward and would spoil the comparison, so it is
        // cleared before the quest is followed.
        m_server.Play([this](Game&) { m_given.clear(); });
        FollowQuest(tasks[0].nTaskID);
        ExpectRewards(tasks[0].nTaskID);
    }
    // Reached after 160 rounds, but also after a fatal failure in a helper, which merely ends the
    // loop.
    FAIL() << "the story stops";
}

TEST_F(FirstChapterTest, LostAnswersAndALostConnectionStopNobody) {
    constexpr int kFly = Msg_C_S_Req_Tovu_FlyToMap::kMsg.type, kTalk = MsgReqScript::kMsg.type;
    // An empty list of actions leaves these requests without an answer until Action::Usual is set
    // again.
    m_server.On(kFly, {});
    m_server.On(kTalk, {});
    Run(1);
    Click("Guide/Sprite_GuildCutOutBg");
    Run(1);
    Click("Guide/Sprite_GuildCutOutBg");  // into the town, which doesn't answer
    // Long enough for the client to give up waiting and let the guide return; with a shorter run
    // the next check would come too early.
    Run(7);
    ASSERT_TRUE(Guides());  // points at the way in once more
    m_server.On(kFly, {Action::Usual});
    Click("Guide/Sprite_GuildCutOutBg");
    ASSERT_TRUE(Until([] { return Me().Body() && Guides(); }));
    Click("Guide/Sprite_GuildCutOutBg");  // to somebody who doesn't answer
    Run(5);
    // Makes sure that the request did reach the server before answers are switched on again.
    ASSERT_TRUE(Until([this] { return !m_server.Received(kTalk).empty(); }));
    m_server.On(kTalk, {Action::Usual});
    FollowQuest(3000);
    EXPECT_EQ(Me().GetCharVar(3000), 1);

    m_server.Push({Action::Cut});
    ASSERT_TRUE(Until([this] { return !m_server.Received(MsgReLogin::kMsg.type).empty(); }));
    // After the new login the quest must stand where it stood, and the player must be back on a
    // map, before the story goes on.
    ASSERT_TRUE(Until([] { return Me().GetCharVar(3000) == 1 && Me().Body(); }));
    Agree();
    DoStep(3000);
    FollowQuest(3000);
    EXPECT_EQ(Me().GetCharVar(3000), -1);
}

}  // namespace
