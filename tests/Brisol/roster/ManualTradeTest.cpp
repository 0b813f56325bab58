/*
 * Plays the exchange, bounty and recycling windows through clicks, and in places sends raw
 * messages past them, then checks bag counts, tips and which window is open. A test first puts the
 * player's bag or bounty log into a known state on the server, has the server open a window,
 * clicks through it and calls Settle where the result depends on an answer. Bounty logs are
 * changed in the server's record and then sent, so that both sides hold the same one. Reading
 * Tips() also empties it, so a bare call before an action drops what earlier steps have left.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/roster/WQ_MijiOfferRewardLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/UICommon.h"
#include "server/Game.h"
#include "support/GameFixture.h"

namespace {

using enum Tovu_OpenClientUI;

constexpr std::uint16_t kSword = 301, kSabre = 303, kFist = 302, kRareSword = 305;

/// Manuals are exchanged, handed in for bounties and given away by weight. The server opens the windows.
class ManualTradeTest : public GameFixture {
protected:
    // The message comes from the server, as in play. What the argument means depends on the
    // window: for bounties it is the index into stOfferRewardTask.
    void OpenFor(Tovu_OpenClientUI window, int argument) {
        Server([=](Player& player) { player.Send(MsgOpenUI{window, argument}); });
    }
    // Asks the client's side, unlike player.Count inside Server, so an expectation also proves
    // that the change has reached the client.
    static std::int64_t Count(int item) { return UICommon::GetItemCount(item); }
};

TEST_F(ManualTradeTest, OneManualForThree) {
    Server([](Player& player) {
        // Swords from the starting bag are cleared first. With exactly three books in play, the
        // sum of 0 at the end shows that all three were spent.
        player.Take(kSword, player.Count(kSword));
        player.Give({{kSword, 2}, {kSabre, 1}}, false);
    });
    OpenFor(emWQOpenUI_MijiConvert, 2);  // two books of the sword and one of the sabre
    Tips();
    // With no book placed the refusal is about the number of books. The later one, with the slots
    // filled, is about books that are missing.
    Click("WQ_MijiConvert/Button_Convert");
    EXPECT_EQ(Tips(), std::vector<std::string>{"放入的秘籍数量不符"});
    for (const char* slot : {"1", "2", "3"}) {
        Click(std::string("WQ_MijiConvert/Button_MaterialItem") + slot);
        Click("WQ_MijiConvert/Entry_MaterialMiji(Clone)");
    }
    // What has left the bag stays chosen, and is what is missing.
    Server([](Player& player) { player.Take(kSword); });
    for (const char* slot : {"1", "2"})  // both show the piece that is left
        EXPECT_FALSE(IsShown(std::string("WQ_MijiConvert/Button_MaterialItem") + slot + "/Sprite_MijiType"));
    Click("WQ_MijiConvert/Button_Convert");
    EXPECT_EQ(Tips(), std::vector<std::string>{"秘籍不足"});
    // One sword left, one given back and the sabre make three books again. The third slot is then
    // chosen anew before the exchange.
    Server([](Player& player) { player.Give(kSword, 1, false); });
    Click("WQ_MijiConvert/Button_MaterialItem3");
    Click("WQ_MijiConvert/Entry_MaterialMiji(Clone)");
    Click("WQ_MijiConvert/Button_Convert");
    Settle();
    EXPECT_EQ(Count(kRareSword), 1);
    EXPECT_EQ(Count(kSword) + Count(kSabre), 0);
    EXPECT_FALSE(IsShown("WQ_MijiConvert"));
}

TEST_F(ManualTradeTest, BountiesPayAndRunOut) {
    Server([](Player& player) {
        auto& log = player.record.otherdataclient_9.m_sMijiOfferRewardTaskLog;
        log.stOfferRewardTask = {};
        // The second number is how often the bounty has been paid. At 2 a single hand-in is left,
        // while the next test starts at 0 and can hand in twice.
        log.stOfferRewardTask[1] = {2, 2};  // a book of the fist, the last time
        player.Give(kFist, 2, false);
        player.Send(Msg_S_C_Ack_Tovu_Miji_OfferReward_Log{log});
    });
    OpenFor(emWQOpenUI_MijiOfferReward, 1);
    // Taken before the hand-in, since the starting bag may hold both items. The checks below look
    // at the differences, 20 points more and one book fewer.
    const std::int64_t points = Count(kWuShiPointItem), books = Count(kFist);
    Click("WQ_MijiOfferReward/Button_MaterialItem1");
    Click("WQ_MijiOfferReward/Entry_MijiOfferRewardMaterial(Clone)");
    Click("WQ_MijiOfferReward/Button_Offer");
    // Checked before Settle: the button is dead as soon as the request is out, so a second click
    // can't hand in another book meanwhile.
    EXPECT_FALSE(CanClick("WQ_MijiOfferReward/Button_Offer"));
    Settle();
    EXPECT_FALSE(IsShown("WQ_MijiOfferReward"));
    EXPECT_EQ(Count(kWuShiPointItem), points + 20);
    EXPECT_EQ(Count(kFist), books - 1);
    OpenFor(emWQOpenUI_MijiOfferReward, 1);
    EXPECT_TRUE(IsShown("WQ_MijiOfferReward/Panel_OfferRewardMaxTips"));
    // The window is still open from the call before, so an index without a bounty must also close
    // what is shown.
    OpenFor(emWQOpenUI_MijiOfferReward, 6);  // there is none
    EXPECT_FALSE(IsShown("WQ_MijiOfferReward"));
}

TEST_F(ManualTradeTest, WhoHasMoreToHandInGoesOn) {
    Server([](Player& player) {
        auto& log = player.record.otherdataclient_9.m_sMijiOfferRewardTaskLog;
        log.stOfferRewardTask = {};
        log.stOfferRewardTask[0] = {2, 0};  // books of the fist
        // Exactly two books make the loop below end with an empty bag: one is left after the first
        // round and none after the second.
        player.Take(kFist, player.Count(kFist));
        player.Give(kFist, 2, false);
        player.Send(Msg_S_C_Ack_Tovu_Miji_OfferReward_Log{log});
    });
    OpenFor(emWQOpenUI_MijiOfferReward, 0);
    // EXPECT_NE reads as "open unless this was the last": with isLast false the window must still
    // be shown, with true it must be gone.
    for (const bool isLast : {false, true}) {
        Click("WQ_MijiOfferReward/Button_MaterialItem1");
        Click("WQ_MijiOfferReward/Entry_MijiOfferRewardMaterial(Clone)");
        Click("WQ_MijiOfferReward/Button_Offer");
        Settle();
        EXPECT_NE(IsShown("WQ_MijiOfferReward"), isLast);
    }
}

TEST_F(ManualTradeTest, WhatIsLockedIsNeitherOfferedNorTaken) {
    Server([](Player& player) {
        auto& log = player.record.otherdataclient_9.m_sMijiOfferRewardTaskLog;
        log.stOfferRewardTask = {};
        log.stOfferRewardTask[0] = {2, 0};  // a book of the fist
        player.Send(Msg_S_C_Ack_Tovu_Miji_OfferReward_Log{log});
        // Unlocked copies from the starting bag would spoil the test, so swords and fists are
        // counted out and given afresh before locking.
        player.Take({{kSword, player.Count(kSword)}, {kFist, player.Count(kFist)}});
        player.Give({{kSword, 2}, {kSabre, 1}, {kFist, 1}}, false);
        for (SCharItem& item : player.bag)
            if (item.itembaseinfo.ustItemID == kSword || item.itembaseinfo.ustItemID == kFist) {
                // The lock is set straight in the server's bag, and ShowItem then tells the
                // client. Without that the windows would go on offering the books.
                item.storageinfo.bIsLocked = true;
                player.ShowItem(item);
            }
    });
    OpenFor(emWQOpenUI_MijiOfferReward, 0);
    Click("WQ_MijiOfferReward/Button_MaterialItem1");
    EXPECT_TRUE(IsShown("WQ_MijiOfferReward/Label_NoMartialTips"));
    OpenFor(emWQOpenUI_MijiConvert, 2);
    Click("WQ_MijiConvert/Button_MaterialItem1");
    EXPECT_TRUE(IsShown("WQ_MijiConvert/Label_NoMartialTips"));
    Tips();
    // These requests go past the windows, which wouldn't offer the books. They show that the
    // server checks the lock itself and doesn't rely on the client.
    Send(Msg_C_S_Req_Tovu_Miji_OfferReward_Exchange{2, {kFist}});
    Send(Msg_C_S_Req_Tovu_Convert_Miji{2, 5, {kSword, kSword, kSabre}});
    Settle();
    // Two copies of the same tip, one for each refused request.
    EXPECT_EQ(Tips(), std::vector<std::string>(2, "秘籍不足"));
    EXPECT_EQ(Count(kFist), 1);
    EXPECT_EQ(Count(kSword), 2);
    // The sabre isn't locked, yet it stays too: an exchange that fails for one book takes none of
    // the others.
    EXPECT_EQ(Count(kSabre), 1);
}

TEST_F(ManualTradeTest, OtherBountiesCostSilverBeforeTheNextDay) {
    Server([](Player& player) {
        auto& log = player.record.otherdataclient_9.m_sMijiOfferRewardTaskLog;
        log.stOfferRewardTask = {};
        player.Send(Msg_S_C_Ack_Tovu_Miji_OfferReward_Log{log});
        // Without silver the paid change must be refused first. The 20 given further down are
        // enough for it.
        player.Take(kSilverItem, player.Count(kSilverItem));
    });
    // Empties the tips, asks, waits for the answer and returns just the tips of this request. True
    // claims that the time for new bounties has come, false asks for them before that, for silver.
    const auto reset = [this](bool timeEnd) {
        Tips();
        WQ_MijiOfferRewardLogic::ReqReset(timeEnd);
        Settle();
        return Tips();
    };
    // A reference into the client's log, not a copy, so the same name shows the state before and
    // after each answer.
    const auto& bounties = GameMain::m_GameMainPlayer->Features().m_sMijiOfferRewardTaskLog.stOfferRewardTask;
    EXPECT_EQ(reset(true), std::vector<std::string>{"尚未到更换时间"});
    EXPECT_EQ(reset(false), std::vector<std::string>{"元宝不足"});
    // Neither refusal may have filled the emptied log, or the last check would prove nothing.
    EXPECT_TRUE(bounties[0].IsNull());
    Server([](Player& player) { player.Give(kSilverItem, 20); });
    reset(false);
    EXPECT_FALSE(bounties[0].IsNull());
}

TEST_F(ManualTradeTest, WhoPlaysOnAfterMidnightFindsTheNewDaysBounties) {
    const auto& bounties = GameMain::m_GameMainPlayer->Features().m_sMijiOfferRewardTaskLog.stOfferRewardTask;
    Server([](Player& player) {
        auto& log = player.record.otherdataclient_9.m_sMijiOfferRewardTaskLog;
        // 99 marks the old day's bounties, so the 0 at the end can only come from new ones.
        for (auto& task : log.stOfferRewardTask) task.ustExchangeCount = 99;
        player.Send(Msg_S_C_Ack_Tovu_Miji_OfferReward_Log{log});
        player.game.Advance(std::chrono::hours(24));
    });
    // The clock has moved on by a full day, but the client still has the old log. The talk with
    // the bounty's keeper is what brings the new one.
    EXPECT_EQ(bounties[0].ustExchangeCount, 99);
    m_server.Play([](Game& game) { game.Talk("Bounty", game.Players().front(), 0); });
    Settle();
    EXPECT_EQ(bounties[0].ustExchangeCount, 0);
}

TEST_F(ManualTradeTest, OnlyTickedManualsGoUnasked) {
    Server([](Player& player) { player.Give({{kSabre, 1}, {kRareSword, 1}}, false); });
    OpenFor(emWQOpenUI_MijiRecycle, 0);
    const std::int64_t points = Count(kWuShiPointItem), books = Count(kSword);
    Click("WQ_MijiRecycle/CheckBox_Quality2");  // off: only the simplest ones
    Click("WQ_MijiRecycle/Button_AutoFill");
    // Books 303 and 305 are in the bag as well. The sum of 15 shows that filling has left them out
    // once the box is off.
    EXPECT_EQ(TextOf("WQ_MijiRecycle/Label_RewardWuShiPoint"), "15");  // 301, 302 and 307
    Click("WQ_MijiRecycle/Button_StartRecycle");
    Settle();
    EXPECT_EQ(Count(kWuShiPointItem), points + 15);
    EXPECT_EQ(Count(kSword), books - 1);
    EXPECT_EQ(Count(kSabre), 1);

    // A manual that leaves the bag keeps its place until another one takes it.
    Click("WQ_MijiRecycle/Button_AutoFill");
    Server([](Player& player) {
        // The casts are needed because a braced list in a range-based for must have one element
        // type, and 307 is an int while the constants are 16 bits wide.
        for (const int book : {int{kSword}, int{kFist}, 307}) player.Take(book, player.Count(book));
    });
    // The places are still filled but their books are gone, so they count for nothing, while the
    // button stays.
    EXPECT_EQ(TextOf("WQ_MijiRecycle/Label_RewardWuShiPoint"), "0");
    EXPECT_TRUE(IsShown("WQ_MijiRecycle/Button_StartRecycle"));
    Click("WQ_MijiRecycle/Button_RecycleItem1");
    Click("WQ_MijiRecycle/Entry_MijiRecycleMaterial(Clone)");  // the best one
    Click("WQ_MijiRecycle/Button_StartRecycle");
    // Automatic filling with the box off passed over this book. Put in by hand, it brings up a
    // question, and No must leave it in the bag.
    EXPECT_FALSE(Message().empty());
    Click("MessageBox/Button_No");
    Settle();
    EXPECT_EQ(Count(kRareSword), 1);

    // What is locked isn't offered: it would keep all others here.
    const auto offered = [this] {
        Click("WQ_MijiRecycle/Button_RecycleItem1");  // empties the place
        // The second click finds the place empty and opens the list, which is then searched for
        // the coloured name of the rare sword.
        Click("WQ_MijiRecycle/Button_RecycleItem1");
        const std::string list = TextsOf("WQ_MijiRecycle/Grid_EntryList");
        return list.find(LogicCommon::GetItemColorName(kRareSword)) != std::string::npos;
    };
    EXPECT_TRUE(offered());
    Server([](Player& player) {
        for (SCharItem& item : player.bag)
            if (item.itembaseinfo.ustItemID == kRareSword) {
                item.storageinfo.bIsLocked = true;
                player.ShowItem(item);
            }
    });
    // Fills the place again, because offered() starts with a click that empties it. On an empty
    // place that click would open the list instead.
    Click("WQ_MijiRecycle/Entry_MijiRecycleMaterial(Clone)");
    EXPECT_FALSE(offered());
}

TEST_F(ManualTradeTest, WhoBuysManualsKnowsWhoLooksForSome) {
    constexpr std::int16_t kBuyer = 42;
    // The first request carries -1, which is none of the answers, and begins the talk. The second
    // picks the answer by its number, so each question is asked in a fresh talk.
    const auto ask = [this](std::int8_t question) {
        Send(MsgReqScript{.stNpcId = kBuyer, .chSelItem = -1});
        Send(MsgReqScript{.stNpcId = kBuyer, .chSelItem = question});
        Settle();
    };
    ask(0);
    EXPECT_TRUE(IsShown("WQ_MijiRecycle"));
    ask(1);
    EXPECT_TRUE(IsShown("WQ_MijiOfferReward"));
    ask(2);
    EXPECT_TRUE(IsShown("WQ_MijiConvert"));
}

}  // namespace
