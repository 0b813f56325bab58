/*
 * Follows titles as they are won, chosen, hidden and lost, in the client's state and in the
 * messages that reach the test server. ReputeListMgr works through static functions on shared
 * state: a list of owned titles beside the player's record, which holds the title bits, the
 * current title and the attribute that lets it show. List and bits can differ, so HasReputeID and
 * is_open_index_title are asked separately. Settle has to run before received messages are
 * counted.
 */
#include "Brisol/world/ReputeListMgr.h"

#include <gtest/gtest.h>

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "support/GameFixture.h"

namespace {

class ReputeListMgrTest : public GameFixture {};

TEST_F(ReputeListMgrTest, ATitleIsWonChosenAndLost) {
    const auto me = static_cast<std::int16_t>(GameMain::m_GameMainPlayer->GetUid());
    EXPECT_EQ(ReputeListMgr::get_cur_titlename(), "黑风克星");
    EXPECT_TRUE(ReputeListMgr::IsShowRepute());
    ReputeListMgr::sendMsg2_changeOwnAttribute(0);  // hides it
    EXPECT_FALSE(ReputeListMgr::IsShowRepute());
    ReputeListMgr::SendMsg_changeTitle(7);  // not won yet
    // What the server tells counts from the next entry on.
    Server([](Player& player) {
        ReputeListMgr::set_index_title(player.record.baseinfo.liveinfo, 7, true);
        player.Send(Msg_S_C_TitleOpenTitleIndex{player.Ids().object, 7, {}, true});
    });
    EXPECT_FALSE(ReputeListMgr::HasReputeID(7));
    // Handled directly, so it takes effect at once. The last field is false: the title is won but
    // not chosen, and the old one goes on showing.
    ReputeListMgr::OnMsgTellOpenTitleIndex({}, {me, 7, {}, false});
    EXPECT_EQ(ReputeListMgr::get_cur_titlename(), "黑风克星");
    EXPECT_TRUE(ReputeListMgr::HasReputeID(7));
    ReputeListMgr::SendMsg_changeTitle(7);
    // The second choice comes before Settle. The first one makes the hidden titles show again, and
    // the second must not switch that over once more.
    ReputeListMgr::SendMsg_changeTitle(7);
    Settle();
    EXPECT_TRUE(ReputeListMgr::IsShowRepute());
    EXPECT_EQ(m_server.Received(1414).size(), 2u);
    EXPECT_EQ(m_server.Received(1151).size(), 2u);  // a third one would hide it again
    // Losing the title that shows leaves none; the earlier one doesn't come back by itself.
    ReputeListMgr::OnMsgTellDelTitleIndex({}, {me, 7, 0});
    EXPECT_EQ(ReputeListMgr::get_cur_titlename(), "");
    EXPECT_FALSE(ReputeListMgr::HasReputeID(7));
}

TEST_F(ReputeListMgrTest, ForgottenTitlesAreListedAnew) {
    SCharLiveInfo& info = GameMain::m_GameMainPlayer->Record().baseinfo.liveinfo;
    const auto me = static_cast<std::int16_t>(GameMain::m_GameMainPlayer->GetUid());
    for (const int title : {4, 5, 6}) ReputeListMgr::set_index_title(info, title, true);
    // Empties the list only. The bits in the record stay, and from them the titles can be listed
    // again.
    ReputeListMgr::ClearReputeList();
    EXPECT_FALSE(ReputeListMgr::HasReputeID(4));
    EXPECT_TRUE(ReputeListMgr::is_open_index_title(info, 4));
    EXPECT_EQ(ReputeListMgr::set_repute_ex(me, 4, true), "初出茅庐");
    Settle();
    EXPECT_EQ(m_server.Received(1414).size(), 3u);  // each with the one that shows
}

TEST_F(ReputeListMgrTest, WhatShowsIsOwnedFromTheEntryOn) {
    SCharLiveInfo& info = GameMain::m_GameMainPlayer->Record().baseinfo.liveinfo;
    // No bit is set, yet title 7 is the current one: the record contradicts itself until the entry
    // puts it right.
    info.dwTitleStorage = {};
    info.chCurTitleIndex = 7;
    info.ownAttribute = 0;  // no title shows
    EXPECT_EQ(ReputeListMgr::get_cur_titlename(), "");
    // The first call makes the current title owned and lets it show, with one message for each of
    // the two changes. The second finds both done and sends nothing.
    ReputeListMgr::init_title_forserver();
    ReputeListMgr::init_title_forserver();  // nothing is new any more
    EXPECT_EQ(ReputeListMgr::get_cur_titlename(), "一诺千金");
    Settle();
    EXPECT_EQ(m_server.Received(MsgReqChangeOwnAttribute::kMsg.type).size(), 1u);
    EXPECT_EQ(m_server.Received(Msg_C_S_TitleReqSetCurTitleIndex::kMsg.type).size(), 1u);
}

TEST_F(ReputeListMgrTest, RelationshipsNameTheOther) {
    const auto name = &ReputeListMgr::get_player_reputname_byindex;
    // For title 1 the last argument chooses the word: 0 gives 夫君, 1 gives 娘子.
    EXPECT_EQ(name("苏晚晴", 1, 0), "苏晚晴的夫君");
    EXPECT_EQ(name("林清风", 1, 1), "林清风的娘子");
    EXPECT_EQ(name("金兰", 2, 0), "金兰");
    EXPECT_EQ(name("周铁匠", 3, 0), "周铁匠的徒弟");
    // A title with a fixed text leaves the name out.
    EXPECT_EQ(name("周铁匠", 5, 0), "打虎少年");
    // 200 is within the range of the bits but has no title; 0, 256 and -1 are outside it.
    for (const int unknown : {0, 200, 256, -1}) EXPECT_EQ(name("某", unknown, 0), "") << unknown;
}

TEST(TitleBitsTest, TheThirtySecondTitleIsTheLowestBit) {
    struct Case {
        int title;
        std::size_t word;
        std::uint32_t bit;
    };
    // Title t is in word (t - 1) / 32 at bit t % 32. Title 33 gives 32 / 32 = 1 and bit 1, value
    // 2; title 64 gives 63 / 32 = 1 and bit 0, value 1.
    for (const Case& one :
         {Case{1, 0, 2}, {31, 0, 0x80000000}, {32, 0, 1}, {33, 1, 2}, {64, 1, 1}, {255, 7, 0x80000000}}) {
        // A new record for each case, so that the whole word can be compared with a single bit.
        SCharLiveInfo info;
        EXPECT_TRUE(ReputeListMgr::set_index_title(info, one.title, true));
        EXPECT_EQ(info.dwTitleStorage[one.word], one.bit) << one.title;
        EXPECT_TRUE(ReputeListMgr::is_open_index_title(info, one.title));
        ReputeListMgr::set_index_title(info, one.title, false);
        EXPECT_FALSE(ReputeListMgr::is_open_index_title(info, one.title));
    }
    SCharLiveInfo info;
    // Whole-number division would put 0 into word 0, bit 0, which belongs to title 32, and 256
    // into word 7, bit 0. Both are refused before that.
    EXPECT_FALSE(ReputeListMgr::set_index_title(info, 0, true));
    EXPECT_FALSE(ReputeListMgr::set_index_title(info, 256, true));
}

}  // namespace
