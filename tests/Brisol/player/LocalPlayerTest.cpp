/*
 * Checks what the local player keeps and answers: quest states, values by number, the hero squad,
 * currencies, power, attributes from the server, monthly cards and hero practice. Each test
 * changes a player through its methods or its raw record and reads the result back. Items, quests
 * and the server time live in shared singletons, so the tests that need them set them up before
 * creating the player. Many cases sit right at a limit, where a value is capped, refused or
 * ignored.
 */
#include <gtest/gtest.h>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/PlayerPower.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/tables/SharedEnums.h"
#include "support/TestItems.h"
#include "support/TestPlayer.h"

namespace {

TEST(LocalPlayerTest, QuestStatesAndWhatTheyNeed) {
    TestItems items;
    items.Add<CItemCommon>(25, enumItemType::ITEMTYPE_TASK, "信");
    CItemDetail::GetTheItemDetail()->Load(items.File());
    CQuestMgr& quests = *CQuestMgr::Instance();
    // State 1 needs both of its lines: three of item 25, and quest 3100 at state 2. The Ex lines
    // of state 2 are alternatives, nine of item 25 or quest 3101 at state 1. State 3 has no need
    // that could be counted.
    const std::string text =
        "[Name] 送信\n[State] 1 取信\n[NextStateNeed] Item 25 3\n[NextStateNeed] 3100 信 2\n"
        "[State] 2 送到\n[NextStateNeedEx] Item 25 9 阿青\n[NextStateNeedEx] 3101 人 1 阿青\n"
        "[State] 3 开窗\n[OpenUI] Pack 5\n";
    quests.SetQuest(quests.CreateQuest(text, 3990));

    TestPlayer player;
    EXPECT_EQ(player.FindQuestInfoById(3990)->chState, 0);  // every quest has a record
    EXPECT_EQ(player.FindQuestInfoById(12), nullptr);
    EXPECT_TRUE(player.Quests().ChangeQuestState(3990, 1));
    EXPECT_EQ(player.Quests().GetActiveQuestList(), std::vector<std::int32_t>{3990});
    player.Give(25, 3);
    // One short of the state 2 that is needed, so the three items alone don't finish the quest.
    player.SetQuest(3100, 1);
    EXPECT_FALSE(player.CheckTaskIsDone(3990));
    player.SetQuest(3100, 2);
    std::vector<std::int32_t> concerned;
    // The last argument tells an item id from a quest id. Both 3100 and 25 lead to quest 3990,
    // which is listed just once, and 26 leads to none.
    player.CheckTaskPress(3100, concerned, false);
    player.CheckTaskPress(25, concerned, true);
    player.CheckTaskPress(26, concerned, true);
    EXPECT_EQ(concerned, std::vector<std::int32_t>{3990});
    EXPECT_TRUE(player.CheckTaskIsDone(3990));
    EXPECT_TRUE(player.FindQuestInfoById(3990)->bDone);

    // False here, where a running quest moves on, but true above, where it was taken from state 0.
    EXPECT_FALSE(player.Quests().ChangeQuestState(3990, 2));
    // Three of item 25 are held where nine are needed, and quest 3101 hasn't started.
    EXPECT_FALSE(player.CheckTaskIsDone(3990));
    player.SetQuest(3101, 1);  // one way is enough
    EXPECT_TRUE(player.CheckTaskIsDone(3990));
    player.SetQuest(3990, 3);
    EXPECT_FALSE(player.CheckTaskIsDone(3990));  // only the window says so

    // A state of -1 marks a finished quest.
    player.SetQuest(3990, -1);
    EXPECT_TRUE(player.Quests().IsDoneQuest(3990));
    player.SetQuest(3990, 0);  // it can be taken again
    EXPECT_FALSE(player.Quests().IsDoneQuest(3990));
}

TEST(LocalPlayerTest, ValuesByNumber) {
    TestPlayer player;
    player.Record().baseinfo.fight.sHPMax.nbase = 500;
    // Health is capped by the highest health, so 800 becomes 500.
    EXPECT_TRUE(player.UpdateData(TYPE_HP, 800));
    EXPECT_EQ(player.GetData(TYPE_HP), 500);
    player.SetMoney(7);
    // kNoData is refused as a value, and the money stays as it was.
    EXPECT_FALSE(player.UpdateData(TYPE_MONEY, LocalPlayer::kNoData));
    EXPECT_EQ(player.GetData(TYPE_MONEY), 7);
    EXPECT_EQ(player.GetData(TYPE_LUCK), LocalPlayer::kNoData);
    // Each amount fits into 32 unsigned bits but the sum doesn't, so it has to be added in 64
    // bits.
    player.Record().baseinfo.liveinfo.dwSilver = player.Record().baseinfo.liveinfo.dwBindSilver = 4000000000;
    EXPECT_EQ(player.GetAllSliver(), 8000000000);

    // The card in use lifts TYPE_VIPLEVEL to 4, while TYPE_VIPLEVELBYRMB leaves it out and stays
    // at 3.
    player.Record().baseinfo.liveinfo.bIsVIP = 3;
    player.Record().otherdataclient_5.sVipCard = {.bUseVipCard = true, .shType = 3};
    EXPECT_EQ(player.GetData(TYPE_VIPLEVEL), 4);
    EXPECT_EQ(player.GetData(TYPE_VIPLEVELBYRMB), 3);

    player.UpdateData(TYPE_SHENGWANGPOINT, 100);
    // YBShengWang holds the last change, 120 - 100 = 20, and not a sum over both updates.
    player.UpdateData(TYPE_SHENGWANGPOINT, 120);
    EXPECT_EQ(player.YBShengWang, 20);
}

TEST(LocalPlayerTest, SquadAndCurrencies) {
    TestPlayer player;
    player.Features().sHeroSquad[0] = {.ustHeroCsvID = 7, .nOnlyHeroID = 70};
    EXPECT_FALSE(player.ChangHeroSquad(1, 0));  // nobody stands there
    // The squad has the places 0 to 4, so 5 is refused.
    EXPECT_FALSE(player.ChangHeroSquad(0, 5));
    EXPECT_TRUE(player.ChangHeroSquad(0, 4));
    EXPECT_EQ(player.Features().sHeroSquad[4].nOnlyHeroID, 70u);
    EXPECT_EQ(player.GetHeroSquadDataByID(7).nOnlyHeroID, 70u);
    // A hero who isn't in the squad gives an empty record, as does a place outside it.
    EXPECT_EQ(player.GetHeroSquadDataByID(8).nOnlyHeroID, 0u);
    EXPECT_EQ(player.GetHeroSquadDataByIndex(4).ustHeroCsvID, 7);
    EXPECT_EQ(player.GetHeroSquadDataByIndex(5).ustHeroCsvID, 0);
    EXPECT_EQ(player.GetBattleHeroCount(), 1);
    EXPECT_TRUE(player.IsFightHero(7) && player.IsFightHeroByOnlyID(70));
    EXPECT_FALSE(player.IsFightHero(0) || player.IsFightHeroByOnlyID(0));  // free places

    // This type and currency number 1 are the same value, reached in two ways.
    EXPECT_TRUE(player.UpdateData(TYPE_CharAttr_PoZhangShi, 30));
    EXPECT_EQ(player.GetCurrencyByType(1), 30);
    EXPECT_EQ(player.GetData(TYPE_CharAttr_PoZhangShi), 30);
    player.SetCurrencyByType(9, 5, 0, 0);
    EXPECT_EQ(player.GetCurrencyByType(9), 5);
    EXPECT_TRUE(player.UpdateData(TYPE_CharAttr_9, 6));
    EXPECT_EQ(player.GetData(TYPE_CharAttr_9), LocalPlayer::kNoData);

    // The number of fights sits in the upper 32 bits of n64AllCnt.
    player.SetMapData({.stMapID = 3, .n64AllCnt = std::int64_t{4} << 32});
    EXPECT_EQ(player.GetMapData(3).FightCnt(), 4);
    // Map 100 must not turn up under number 0.
    player.SetMapData({.stMapID = 100});
    EXPECT_EQ(player.GetMapData(0).FightCnt(), 0);
}

TEST(LocalPlayerTest, PowerStaysWithinItsBounds) {
    TestPlayer player;
    PlayerPower& power = player.Power();
    power.ChangePower(150, 100);
    EXPECT_EQ(power.GetPower(), 100);
    power.ChangePower(-5, 100);
    EXPECT_EQ(power.GetPower(), 0);
    // Power before, power used, power after. Using 30 of 20 is refused as a whole, 30 of 50 leaves
    // 20, and a negative use must not add power.
    for (const auto& [before, used, after] : {std::tuple{20, 30, 20}, {50, 30, 20}, {50, -3, 50}}) {
        power.ChangePower(before, 100);
        power.CrossPower(static_cast<std::int16_t>(used));
        EXPECT_EQ(power.GetPower(), after);
    }
    // The loop has left 50, one less than asked for.
    EXPECT_FALSE(power.IsMeetPower(51));
    // Even a number this large ends at the limit of 100 that was last given to ChangePower.
    power.CheckAddPower(2'000'000'000);
    EXPECT_EQ(power.GetPower(), 100);
    power.ChangePowerPoint(9, 5);
    EXPECT_EQ(power.GetPowerPoint(), 5);

    SCharInfoClient2 record;
    record.baseinfo.TemporaryInfo.stPower = 70;
    EXPECT_EQ(LocalPlayer(record).Power().GetPower(), 0);  // as it enters the world
}

TEST(LocalPlayerTest, TheServersAttributes) {
    TestPlayer player;
    player.SetQuest(3100, 0);
    const auto change = [](std::uint16_t attribute, std::int64_t value) {
        return SCharAttrChange{.ustWhichAttr = attribute, .data = {0, value}};
    };
    // Health comes before the highest health; experience has the number 4, the level comes otherwise.
    player.ApplyAttrs({change(0, 900), change(1, 1000), change(4, 55), change(10, 9), change(128, 12)});
    EXPECT_EQ(player.GetData(TYPE_HP), 900);
    EXPECT_EQ(player.GetData(TYPE_EXP), 55);
    EXPECT_EQ(player.GetLevel(), 0);
    EXPECT_EQ(player.GetData(TYPE_MONEY), 12);
    // Attribute 19 at 0 makes the player count as dead.
    player.ApplyAttrs({change(19, 0)});
    EXPECT_TRUE(player.IsDied());
}

TEST(LocalPlayerTest, CardsAndPractice) {
    CServerTime::Instance()->SetServerTime("Tue Mar 10 08:00:00 2026");
    const std::int64_t now = CServerTime::Instance()->GetNowTime();
    TestPlayer player;
    // 36 hours are one and a half days, and only whole days are counted.
    player.QZ_SetMonthlyCardActivationTime(1, now + 36 * 3600);
    EXPECT_TRUE(player.QZ_IsMonthlyCard(1));
    EXPECT_FALSE(player.QZ_IsMonthlyCard(2));
    // No time was ever set for this number, so it doesn't count as a card.
    EXPECT_FALSE(player.QZ_IsMonthlyCard(3));
    EXPECT_EQ(player.QZ_GetMonthlyCardRemainingDays(1), 1);
    // One hour back is 07:00 of the same day. The nine hours below reach 23:00 of the day before,
    // so the gift can be taken again.
    player.QZ_SetMonthlyCardLastReceiveTime(1, now - 3600);
    EXPECT_TRUE(player.QZ_ReceivedGiveBySameDay(1));
    player.QZ_SetMonthlyCardLastReceiveTime(1, now - 9 * 3600);
    EXPECT_FALSE(player.QZ_ReceivedGiveBySameDay(1));

    // A practice runs or is over, in every second.
    for (const std::int64_t left : {1, 0, -1}) {
        // The start is placed so that this many seconds of the 3600 remain. With 0 left the
        // practice is already over, and the two answers are never the same.
        player.Features().sPracticeHero = {.nOnlyHeroID = 5, .ustItemID = 1, .nStartTime = now - 3600 + left};
        EXPECT_EQ(player.IsHeroPractice(), left > 0) << left;
        EXPECT_EQ(player.IsHeroPracticeEnd(), left <= 0) << left;
    }
}

}  // namespace
