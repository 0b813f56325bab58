/*
 * Plays a player with the martial arts of the main hero: learning a manual, raising it, breaking
 * through, refining, forgetting, ordering and choosing which one is used. SetUp leaves the hero
 * with one known manual. The tests then use Learned or Change to put the server's hero into the
 * state they need, and ShowHero passes it to the client. Windows take the number of a manual,
 * while the hero stores numbers of skills; Skill() leads from one to the other. Clicks send
 * requests, and Settle must run before their results can be read.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/WQ_Profile_SkillInfoLogic.h"
#include "Brisol/roster/WQ_Profile_SkillLevelUpLogic.h"
#include "Brisol/roster/WQ_Profile_SkillLogic.h"
#include "Brisol/roster/WQ_Profile_SkillQueueLogic.h"
#include "Brisol/roster/WQ_Profile_Skill_SignleVerLogic.h"
#include "Brisol/tables/CSkill_TuPo_wqTable.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/CloseTopWindow.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Finger.h"
#include "platform/ui/UIInput.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"
#include "support/TableText.h"

namespace {

constexpr std::uint16_t kSword = 1, kTiger = 2;  // manuals
// What the hero's list stores for a manual: kSwordSkill belongs to kSword and kTigerSkill to
// kTiger.
constexpr std::uint16_t kSwordSkill = 1601, kTigerSkill = 1603, kSabreSkill = 1605, kBreathSkill = 1613;
// The book teaches the tiger manual and is used up in refining it; potential pays for raising, and
// an insight for a breakthrough without waiting.
constexpr int kTigerBook = 302, kPotential = 4, kInsight = 5892;

/// What a player does with the martial arts of a hero, and what the server makes of it.
class WQ_Profile_SkillTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        // After the skill come a further value, the stage (ustBreach) and the step within it
        // (ustAdvanced). Ten steps make a stage, and then a breakthrough is due.
        Learned({{kSwordSkill, 1, 1, 1}});
        WQ_Profile_SkillLogic::GetInstance()->ShowHeroSkill(Hero().OnlyID());
        Frame();
    }
    void TearDown() override {
        // The manager outlives a test, so the skill_version that some tests set would otherwise
        // reach the next one.
        GameLogicManager::GetInstance()->ModuleCfg() = {};
        GameFixture::TearDown();
    }
    static const CHero& Hero() { return *GameHeroMgr::GetInstance()->GetMainHero(); }
    static const TOVUHeroSkillData& Skill(std::uint16_t manual) {
        // Stands for a manual that the hero doesn't know. It is static because a reference to it
        // is returned, and it lets callers ask IsNull without a check for a null pointer.
        static const TOVUHeroSkillData kNone;
        const TOVUHeroSkillData* skill = WQ_SkillTool::GetHeroMijiSkill_byMijiID(Hero(), manual);
        return skill ? *skill : kNone;
    }
    /// The main hero knows this and nothing else.
    void Learned(const std::vector<TOVUHeroSkillData>& skills) {
        Change([&skills](TOVUHeroInfo& hero) {
            // Empties the whole list first, including the place for fate stones at index 33, so
            // that nothing from the account is left.
            hero.vCharSkill = {};
            // The list given must not be longer than the hero's array, as copy doesn't check it.
            std::copy(skills.begin(), skills.end(), hero.vCharSkill.begin());
        });
    }
    // Changes the hero on the server and shows it at once, so that both sides agree when this
    // returns.
    void Change(const std::function<void(TOVUHeroInfo&)>& change) {
        Server([&change](Player& player) {
            change(player.MainHero());
            player.ShowHero(player.MainHero());
        });
    }
    // Opens the details directly, without the list, so a test can look at any manual it names.
    void OpenInfo(std::uint16_t manual) {
        WQ_Profile_SkillInfoLogic::GetInstance()->ShowSkillInfo(Hero().OnlyID(), manual);
        Frame();
    }
    // Counts from the start of the test, so a check for nothing new needs the count from before.
    std::size_t Asked(int type) { return m_server.Received(type).size(); }
};

TEST_F(WQ_Profile_SkillTest, AManualIsLearnedAndRaised) {
    Server([](Player& player) {
        // Takes away whatever the account has, so that exactly one book is left to learn from.
        player.Take(kTigerBook, player.Count(kTigerBook));
        player.Give(kTigerBook, 1, false);
    });
    EXPECT_EQ(TextOf("WQ_Profile_Skill/Label_NowSkillCount"), "外功 1/3");
    Click("WQ_Profile_Skill/Button_ShowSkillBooks");
    EXPECT_TRUE(WQ_Profile_SkillLogic::GetInstance()->HasAlert());
    EXPECT_EQ(TextOf("WQ_Profile_SkillBook/Label_SkillName"), "虎扑");  // what can be learned comes first
    Click("WQ_Profile_SkillBook/Button_Learn");
    // The book window closes with the click, not with the answer, which comes in Settle.
    EXPECT_FALSE(IsShown("WQ_Profile_SkillBook"));
    Settle();
    EXPECT_EQ(TextOf("WQ_Profile_Skill/Label_NowSkillCount"), "外功 2/3");

    // Rows of the list share this name; the checks below rely on the click finding the tiger's.
    Click("WQ_Profile_Skill/Entry_ProfileSkill(Clone)");
    Click("WQ_Profile_SkillInfo/Button_SkillUpgrade");
    Click("WQ_Profile_SkillLevelUp/Button_SKUP");
    // Shut between request and answer, or a quick second tap would pay for another step.
    EXPECT_FALSE(CanClick("WQ_Profile_SkillLevelUp/Button_SKUP"));
    Settle();
    EXPECT_EQ(Skill(kTiger).ustAdvanced, 2);
    EXPECT_EQ(TextOf("WQ_Profile_SkillLevelUp/Label_SKUP_CurPJ"), "一层二重");
    EXPECT_TRUE(CanClick("WQ_Profile_SkillLevelUp/Button_SKUP"));

    // Without potential nothing is sent, and the player hears of it.
    Server([](Player& player) { player.Take(kPotential, player.Count(kPotential)); });
    const std::size_t before = Asked(Msg_C_S_Req_Tovu_MIJI_UpLevel::kMsg.type);
    Tips();
    Click("WQ_Profile_SkillLevelUp/Button_SKUP");
    // Either of the two ways to tell the player will do.
    EXPECT_TRUE(IsShown("WQ_JumpTo") || !Tips().empty());
    Settle();
    EXPECT_EQ(Asked(Msg_C_S_Req_Tovu_MIJI_UpLevel::kMsg.type), before);
}

TEST_F(WQ_Profile_SkillTest, AHeldButtonRaisesAManualUntilItsBreakthrough) {
    // Step 5 of stage 1, so five more steps lead to the breakthrough.
    Learned({{kSwordSkill, 1, 1, 5}});
    Server([](Player& player) { player.Give(kPotential, 1'000'000, false); });
    OpenInfo(kSword);
    Click("WQ_Profile_SkillInfo/Button_SkillUpgrade");
    UIInput& input = Canvas::Get().Input();
    input.PointerDown(0, Finger::MiddleOf(*Finger::Find("WQ_Profile_SkillLevelUp/Button_SKUP")));
    // Long enough for a held button to repeat, but without Settle no answer has come.
    Run(0.9);
    EXPECT_EQ(Asked(Msg_C_S_Req_Tovu_MIJI_UpLevel::kMsg.type), 1u);  // the next one waits for the answer
    // Five answers would do. The other rounds give the held button time to run into the
    // breakthrough if it didn't stop.
    for (int i = 0; i < 12; ++i) {
        Settle();
        Run(0.4);
    }
    EXPECT_EQ(Skill(kSword).ustAdvanced, 10);
    EXPECT_EQ(Skill(kSword).ustBreach, 1);
    EXPECT_TRUE(IsShown("WQ_Profile_SkillLevelUp/Button_SKBreak"));
    input.PointerCancelled(0);
}

TEST_F(WQ_Profile_SkillTest, ATapTooManyBuysNoBreakthrough) {
    // At step 9 a single tap reaches 10, and the buttons for the breakthrough take the place of
    // the one just tapped.
    Learned({{kSwordSkill, 1, 1, 9}});
    Server([](Player& player) {
        player.Give(kPotential, 1'000'000, false);
        // An insight is there, so the paid button is shut by the wait and not for want of one.
        player.Give(kInsight, 1, false);
    });
    OpenInfo(kSword);
    Click("WQ_Profile_SkillInfo/Button_SkillUpgrade");
    Click("WQ_Profile_SkillLevelUp/Button_SKUP");
    Settle();
    // This way costs time and can be open at once; only the one that spends an insight waits about
    // a second.
    EXPECT_TRUE(CanClick("WQ_Profile_SkillLevelUp/Button_SKBreak"));
    EXPECT_FALSE(CanClick("WQ_Profile_SkillLevelUp/Button_DYBreak"));
    Run(1.1);
    EXPECT_TRUE(CanClick("WQ_Profile_SkillLevelUp/Button_DYBreak"));
}

TEST_F(WQ_Profile_SkillTest, ABreakthroughTakesTimeOrInsights) {
    // Both are ready for a breakthrough, so that the second can be tried while the first is under
    // way.
    Learned({{kSwordSkill, 1, 1, 10}, {kTigerSkill, 1, 1, 10}});
    OpenInfo(kSword);
    Click("WQ_Profile_SkillInfo/Button_SkillUpgrade");
    EXPECT_EQ(TextOf("WQ_Profile_SkillLevelUp/Label_SKBK_NextPJ"), "二层一重");
    EXPECT_EQ(TextOf("WQ_Profile_SkillLevelUp/Label_Com_TuPoTime"), "05分00秒");
    Click("WQ_Profile_SkillLevelUp/Button_SKBreak");
    Settle();
    EXPECT_EQ(Hero().BreachMiJiID(), kSword);
    EXPECT_FALSE(CanClick("WQ_Profile_SkillLevelUp/Button_DYBreak"));
    // Moves the server's clock by 100 seconds; of the five minutes, less than 3:20 is left.
    m_server.Play([](Game& game) { game.Advance(std::chrono::seconds(100)); });
    Settle();
    // The label gets more than a second to show the new time.
    Run(1.2);
    // Five bytes: two digits and one character that takes three in UTF-8. The seconds are left out
    // because they depend on the running time.
    EXPECT_EQ(TextOf("WQ_Profile_SkillLevelUp/Label_Com_TuPoTime").substr(0, 5), "03分");
    Tips();

    // Meanwhile it can't be refined, and no other one can begin; but it can be forgotten.
    Click("WQ_Profile_SkillLevelUp/Button_CloseMake");
    Click("WQ_Profile_SkillInfo/Button_MijiQiangHua");
    OpenInfo(kTiger);
    Click("WQ_Profile_SkillInfo/Button_SkillUpgrade");
    // One refusal for refining the busy manual and one for raising the other.
    EXPECT_EQ(Tips().size(), 2u);
    EXPECT_FALSE(IsShown("WQ_Profile_SkillLevelUp"));
    OpenInfo(kSword);
    Click("WQ_Profile_SkillInfo/Button_Delete");
    EXPECT_TRUE(IsShown("WQ_Profile_SkillLevelUp/Button_SKReturn"));
    Click("WQ_Profile_SkillLevelUp/Button_CloseMake");
    // Leaves the tiger's details open, which the clicks after the wait go on with.
    OpenInfo(kTiger);

    // With the 100 from before this makes 400 seconds, well past the 300 that are needed.
    m_server.Play([](Game& game) { game.Advance(std::chrono::seconds(300)); });
    Settle();
    Run(1.2);
    Settle();
    // 0 means that no breakthrough is under way, so the next manual may begin.
    EXPECT_EQ(Hero().BreachMiJiID(), 0);
    EXPECT_EQ(Skill(kSword).ustBreach, 2);

    Server([](Player& player) { player.Give(kInsight, 1, false); });
    Click("WQ_Profile_SkillInfo/Button_SkillUpgrade");
    Click("WQ_Profile_SkillLevelUp/Button_DYBreak");
    Settle();
    // No clock was moved this time: the insight finishes the breakthrough at once.
    EXPECT_EQ(Skill(kTiger).ustBreach, 2);
    EXPECT_TRUE(IsShown("WQ_Profile_SkillLevelUp/Button_SKUP"));
}

TEST_F(WQ_Profile_SkillTest, PillsShortenALongBreakthrough) {
    // The pill selector belongs to this window, so it has to be open beforehand.
    Click("WQ_GameMain/Button_Profile");
    Server([](Player& player) {
        TOVUHeroInfo& hero = player.MainHero();
        // Stage 2 at step 10, with the breakthrough begun this moment by hand, which saves the
        // clicks that start it.
        hero.vCharSkill[0] = {kSwordSkill, 1, 2, 10};
        hero.ustBreachMiJiID = kSword;
        hero.lnBreachStartTime = player.game.Now();
        player.ShowHero(hero);
    });
    OpenInfo(kSword);
    Click("WQ_Profile_SkillInfo/Button_SkillUpgrade");
    Click("WQ_Profile_SkillLevelUp/Button_AddBreakTime");
    ASSERT_TRUE(IsShown("WQ_GameMain_Profile/Panel_SelectorElixir"));
    EXPECT_TRUE(CanClick("WQ_GameMain_Profile/Button_CloseSelectorElixir"));
}

TEST_F(WQ_Profile_SkillTest, AManualIsRefinedAndForgotten) {
    Learned({{kTigerSkill, 1, 1, 5}, {kSwordSkill, 1, 1, 1}});
    // Without the book the click on refining has to tell where one can be had.
    Server([](Player& player) { player.Take(kTigerBook, player.Count(kTigerBook)); });
    OpenInfo(kTiger);
    Click("WQ_Profile_SkillInfo/Button_MijiQiangHua");
    Click("WQ_Profile_SkillLevelUp/Button_SKJY");
    EXPECT_NE(TextsOf("WQ_JumpTo").find("顾先生"), std::string::npos);  // who has a copy
    CloseTopWindow();
    // The refining page has stayed open and must notice the new book by itself.
    Server([](Player& player) { player.Give(kTigerBook, 1, false); });
    Click("WQ_Profile_SkillLevelUp/Button_SKJY");
    Settle();
    EXPECT_EQ(Skill(kTiger).JianYanLevel(), 1);
    const SceneObject* flash = Finger::Find("WQ_Profile_SkillLevelUp/SkillInfo")->Child("Texture_Effect");
    EXPECT_TRUE(flash->Get<UIEffectCtrl>()->Enabled());
    // The details behind the page follow too: the name now carries the refining level.
    EXPECT_NE(TextsOf("WQ_Profile_SkillInfo/ItemSkill").find("虎扑+1"), std::string::npos);
    EXPECT_FALSE(CanClick("WQ_Profile_SkillLevelUp/Button_SKJY"));  // until the next stage
    Click("WQ_Profile_SkillLevelUp/Button_CloseMake");

    Click("WQ_Profile_SkillInfo/Button_Delete");
    Click("WQ_Profile_SkillLevelUp/Button_SKReturn");
    // The answer is about the manual that was asked about.
    WQ_Profile_SkillLevelUpLogic::GetInstance()->ShowSkillLevelUp(
        Hero().OnlyID(), kSword, WQ_Profile_SkillLevelUpLogic::EShowModeType::eType_Return);
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_TRUE(Skill(kTiger).IsNull());
    EXPECT_FALSE(Skill(kSword).IsNull());
    EXPECT_FALSE(IsShown("WQ_Profile_SkillInfo"));
}

TEST_F(WQ_Profile_SkillTest, NobodyIsAskedToForgetOnceTheHeroHasLeft) {
    OpenInfo(kSword);
    Click("WQ_Profile_SkillInfo/Button_Delete");
    Click("WQ_Profile_SkillLevelUp/Button_SKReturn");
    // The hero is gone from the client between the question and the answer, so its number leads
    // nowhere.
    GameHeroMgr::GetInstance()->ClearAll();
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_TRUE(m_server.Received(Msg_C_S_Req_Tovu_Miji_Delete::kMsg.type).empty());
    // The request is given up with one line in the log, not with a crash or a message that names
    // no hero.
    EXPECT_EQ(m_log.Count(LogLevel::Info, "Send_C_S_Hero_Skill_Delete ID not found"), 1);
}

TEST_F(WQ_Profile_SkillTest, WhatTablesLackIsToldAndPromisesNothing) {
    constexpr std::string_view kCost = "WQ_Profile_SkillLevelUp/Label_Com_Xiaohao1";
    // Stage 2, so the tiger may be refined, and step 3, so it can still be raised.
    Learned({{kTigerSkill, 1, 2, 3}});
    OpenInfo(kTiger);
    Click("WQ_Profile_SkillInfo/Button_MijiQiangHua");
    Server([](Player& player) { player.Give(kTigerBook, 1, false); });
    EXPECT_TRUE(CanClick("WQ_Profile_SkillLevelUp/Button_SKJY"));  // it needs the first stage only
    // Replaces the table while the page is open; the row for refining level 1 is no longer there.
    FillTable<CMartialCheats_UpgradeTable>("2,2,2,1,1,1,1,1,0,0,0\n");
    // The news makes the page draw itself again, and only then is the absent row looked up.
    Server([](Player& player) { player.Take(kTigerBook, player.Count(kTigerBook)); });
    EXPECT_GT(m_log.Count(LogLevel::Error, "CMartialCheats_UpgradePair(1)"), 0);
    EXPECT_TRUE(CanClick("WQ_Profile_SkillLevelUp/Button_SKJY"));
    // The cost can't be told, so its item is hidden instead of showing an old or empty one.
    EXPECT_FALSE(IsShown("WQ_Profile_SkillLevelUp/SKJY_ItemSkill_Xiaohao"));
    Click("WQ_Profile_SkillLevelUp/Button_CloseMake");

    Click("WQ_Profile_SkillInfo/Button_SkillUpgrade");
    const std::string cost = TextOf(kCost);
    EXPECT_NE(cost, "");
    FillTable<CSkill_TuPo_wqTable>("99,4*1,4*1,4*1,4*1,4*1,,,,,,1,1,1,1,1\n");
    // Draws the page again after the table was replaced, as above.
    Server([](Player& player) { player.Give(kPotential, 5); });
    EXPECT_GT(m_log.Count(LogLevel::Error, "CSkill_TuPo_wqPair(14)"), 0);
    EXPECT_TRUE(IsShown(kCost));
    // The step itself can still be offered, so the cost shown before stays.
    EXPECT_EQ(TextOf(kCost), cost);
    Learned({{kTigerSkill, 1, 2, 10}});  // a breakthrough can't be offered at all
    EXPECT_FALSE(IsShown("WQ_Profile_SkillLevelUp"));
}

TEST_F(WQ_Profile_SkillTest, AtTheTopNothingMoreIsOffered) {
    // The last step of the last stage: neither raising nor a breakthrough is left.
    Learned({{kSwordSkill, 1, 10, 10}});
    OpenInfo(kSword);
    Tips();
    Click("WQ_Profile_SkillInfo/Button_SkillUpgrade");
    EXPECT_EQ(Tips(), std::vector<std::string>{"已修至大成"});
    using Window = WQ_Profile_SkillLevelUpLogic;
    // Opens the page past the refusal in the details, as it has to cope with a finished manual
    // itself.
    Window::GetInstance()->ShowSkillLevelUp(Hero().OnlyID(), kSword, Window::EShowModeType::eType_Breach);
    Frame();
    EXPECT_TRUE(IsShown("WQ_Profile_SkillLevelUp/Label_Com_MaxMijiLevel"));
    EXPECT_FALSE(IsShown("WQ_Profile_SkillLevelUp/Button_SKBreak"));
}

TEST_F(WQ_Profile_SkillTest, TheOrderIsDragged) {
    // The tiger stands third in the hero's list but has no row in the window, so rows and list
    // positions differ from there on.
    Learned(
        {{kSwordSkill, 1, 1, 1}, {kBreathSkill, 1, 1, 1}, {kTigerSkill, 1, 1, 1}, {kSabreSkill, 1, 1, 1}});
    Click("WQ_Profile_Skill/Button_Setting");
    const auto rows = [] {
        return WQ_Profile_SkillQueueLogic::GetInstance()->GetRoot()->AllBelow<Item_SkillQueueCtrl>(false);
    };
    // An assertion, because the rows are reached by index further down.
    ASSERT_EQ(rows().size(), 3u);  // one that isn't used in turn has no place here
    UIInput& input = Canvas::Get().Input();
    // Both places are taken before the drag begins, while the rows still lie where they belong.
    const Vec2 last = Finger::MiddleOf(*rows()[2]->Owner()), first = Finger::MiddleOf(*rows()[0]->Owner());
    input.PointerDown(0, last);
    // A first move of 30 to the side starts the drag before the finger goes to the other row.
    input.PointerMove(0, last - Vec2(30, 0));
    input.PointerMove(0, first);
    Server([](Player& player) { player.Give(1, 5, false); });  // news leave the arrangement alone
    // The row under the finger stays empty during the drag. A list rebuilt by the news would show
    // its item again.
    EXPECT_FALSE(rows()[0]->GetItemSkillObject()->ActiveSelf());
    input.PointerUp(0, first);
    Frame();
    EXPECT_TRUE(rows()[0]->GetItemSkillObject()->ActiveSelf());
    Click("WQ_Profile_SkillQueue/Button_Confirm");
    Settle();
    const auto& skills = Hero().m_HeroInfo.vCharSkill;
    // The two rows change places, nothing moves up: sword, breath, sabre become sabre, breath,
    // sword. The tiger, which has no row, goes to the end.
    EXPECT_EQ(skills[0].ustSkillID, kSabreSkill);
    EXPECT_EQ(skills[1].ustSkillID, kBreathSkill);
    EXPECT_EQ(skills[2].ustSkillID, kSwordSkill);
    EXPECT_EQ(skills[3].ustSkillID, kTigerSkill);
}

TEST_F(WQ_Profile_SkillTest, WhereOneManualOfAClassIsUsedItIsChosen) {
    // Switches to the version with one used manual for a class; TearDown takes it back.
    GameLogicManager::GetInstance()->ModuleCfg().Analyze("skill_version|1");
    Learned({{kSwordSkill, 1, 1, 1}, {kTigerSkill, 1, 1, 1}, {kBreathSkill, 1, 1, 1}});
    auto* window = WQ_Profile_Skill_SignleVerLogic::GetInstance();
    window->ShowHeroSkill(Hero().OnlyID());
    OpenInfo(kSword);
    Click("WQ_Profile_SkillInfo/Button_UseSkill_SingleVersion");
    Settle();
    EXPECT_TRUE(IsShown("WQ_Profile_SkillInfo/Label_HaveBeenUsing"));
    OpenInfo(kTiger);
    // Same class as the sword, so it takes over the sword's place instead of getting a second one.
    Click("WQ_Profile_SkillInfo/Button_UseSkill_SingleVersion");
    Settle();
    Click("WQ_Profile_SkillInfo/Button_CloseMake");
    // One place for a class; the 0s are classes without a chosen manual.
    EXPECT_EQ(Hero().m_HeroInfo.ustJifaMijiID, (std::array<std::uint16_t, 3>{kTiger, 0, 0}));
    const auto used = window->GetRoot()->AllBelow<Entry_ProfileSkill_SingleVer_NowUseSkillCtrl>(false);
    ASSERT_EQ(used.size(), 3u);
    EXPECT_NE(TextsOf("WQ_Profile_Skill_SignleVer/NowSelSkill").find("虎扑"), std::string::npos);
    // The three cells are reached by position, so the click goes straight to the object of the
    // second one.
    UIMessageManager::GetInstance()->OnClick(used[1]->Owner());
    Frame();
    // Six bytes are the two characters of the class name; the count after it doesn't matter here.
    EXPECT_EQ(TextOf("WQ_Profile_Skill_SignleVer/Label_NowSkillCount").substr(0, 6), "内功");
}

TEST_F(WQ_Profile_SkillTest, FateStonesOpenAPlaceOfTheirOwn) {
    GameLogicManager::GetInstance()->ModuleCfg().Analyze("skill_version|1");
    Learned({{kSwordSkill, 1, 1, 1}});
    // Index 33 is the place that fate stones open. It is filled here although the hero has no such
    // stones yet.
    Change([](TOVUHeroInfo& hero) { hero.vCharSkill[33] = {kTigerSkill, 1, 1, 1}; });
    auto* window = WQ_Profile_Skill_SignleVerLogic::GetInstance();
    window->ShowHeroSkill(Hero().OnlyID());
    Frame();
    // Looked up anew at each call, since the list may have been built again after news. Throwing
    // makes a list without such a place fail at once.
    const auto cell = [window]() -> SceneObject& {
        for (auto* row : window->GetRoot()->AllBelow<Entry_ProfileSkill_SingleVerCtrl>(false))
            if (row->place.ofFate) return *row->Owner();
        throw std::logic_error("no such place");
    };
    EXPECT_TRUE(cell().Child("Sprite_MingGeActivationSx")->ActiveSelf());
    Tips();
    // Without the stones the place answers with a tip and doesn't open the details.
    UIMessageManager::GetInstance()->OnClick(&cell());
    EXPECT_EQ(Tips(), std::vector<std::string>{"命格尚未解锁该类武功"});
    EXPECT_FALSE(IsShown("WQ_Profile_SkillInfo"));
    Change([](TOVUHeroInfo& hero) {
        // Fills the sockets with stones of level 10, which opens the place.
        for (SHeroMingGe& stone : hero.sMingGe) stone = {8, 10, 0};
    });
    EXPECT_FALSE(cell().Child("Sprite_MingGeActivationSx")->ActiveSelf());

    // Who looks at that place and then into the book learns for it, if it is free by then.
    Server([](Player& player) {
        player.Take(kTigerBook, player.Count(kTigerBook));
        // One book for each of the three learnings below.
        player.Give(kTigerBook, 3, false);
    });
    // Goes through the book window and back and tells whether the manual ended up at index 33. The
    // list has to hide while the book is open and return with the click on learning, before the
    // answer.
    const auto learnsForFate = [this] {
        Click("WQ_Profile_Skill_SignleVer/Button_ShowSkillBooks");
        EXPECT_FALSE(IsShown("WQ_Profile_Skill_SignleVer"));
        Click("WQ_Profile_SkillBook/Button_Learn");
        EXPECT_TRUE(IsShown("WQ_Profile_Skill_SignleVer"));
        Settle();
        return !Hero().m_HeroInfo.vCharSkill[33].IsNull();
    };
    UIMessageManager::GetInstance()->OnClick(&cell());
    EXPECT_TRUE(WQ_Profile_SkillInfoLogic::GetInstance()->IsMingGe);
    WQ_Profile_SkillInfoLogic::GetInstance()->SetVisible(false);
    // The place was occupied when it was looked at and becomes free only now; the choice must hold
    // nevertheless.
    Change([](TOVUHeroInfo& hero) { hero.vCharSkill[33] = {}; });
    EXPECT_TRUE(learnsForFate());
    Change([](TOVUHeroInfo& hero) { hero.vCharSkill[33] = {}; });
    // The first learning has used up the choice, so the free place alone doesn't draw the manual
    // to it.
    EXPECT_FALSE(learnsForFate());

    // Who opens the list anew hasn't looked at any.
    Change([](TOVUHeroInfo& hero) {
        // Removes the tiger wherever the last learning put it. Index 33 is filled after the loop,
        // which would clear it as well.
        for (TOVUHeroSkillData& skill : hero.vCharSkill)
            if (skill.ustSkillID == kTigerSkill) skill = {};
        hero.vCharSkill[33] = {kTigerSkill, 1, 1, 1};
    });
    UIMessageManager::GetInstance()->OnClick(&cell());
    WQ_Profile_SkillInfoLogic::GetInstance()->SetVisible(false);
    // Opening the list again forgets the place that was looked at, although it is free when the
    // book is used.
    window->ShowHeroSkill(Hero().OnlyID());
    Change([](TOVUHeroInfo& hero) { hero.vCharSkill[33] = {}; });
    EXPECT_FALSE(learnsForFate());
}

}  // namespace
