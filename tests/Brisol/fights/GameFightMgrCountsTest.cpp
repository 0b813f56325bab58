/*
 * Checks how fights are reckoned for the time a player was away, and that the report on them
 * reaches the server once. The first test calls the calculation directly with made-up records; the
 * others run in the game fixture and cover the monster type on a change of map and the sending
 * after the world entry.
 */
#include <gtest/gtest.h>

#include "Brisol/fights/GameFightMgr.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedEnums.h"
#include "support/GameFixture.h"

namespace {

SMapLevelsData Fought(std::int64_t fights, std::int64_t wins, std::int32_t seconds) {
    // The count is kept in the upper 32 bits. The 5 in the lower half is there to be ignored: read
    // as a whole, the numbers would be far off.
    return {.stMapID = 1, .n64AllCnt = fights << 32 | 5, .n64WinCnt = wins << 32 | 5, .nTime = seconds};
}

TEST(OutLineFightsTest, GoOnAtThePaceOfTheRecord) {
    // The pace is the time per win, and wins keep their share of the fights. In the second case
    // 700 / 10 gives 70 seconds, 3600 / 70 gives 51 fights, and 51 * 10 / 15 gives 34 wins. Time
    // away is capped at one day, 86400 seconds.
    const struct {
        SMapLevelsData record;
        std::int64_t away;
        std::int32_t fights, wins, seconds;
    } kCases[] = {
        {Fought(20, 10, 600), 3600, 60, 30, 3600},
        {Fought(15, 10, 700), 3600, 51, 34, 3600},
        {Fought(20, 10, 600), 2 * 86400, 1440, 720, 86400},
        {Fought(20, 0, 600), 3600, 0, 0, 3600},
        {Fought(20, 10, 0), 3600, 0, 0, 3600},
        {Fought(0, 10, 600), 3600, 60, 60, 3600},  // wins without fights
        {Fought(20, 10, 600), -3600, 0, 0, 0},     // a clock that was set back
    };
    for (const auto& [record, away, fights, wins, seconds] : kCases) {
        const Msg_C_S_Req_ChangeMapLevelsData report = GameFightMgr::OutLineFights(record, away);
        EXPECT_EQ(report.nFightCnt, fights);
        EXPECT_EQ(report.nWinCnt, wins);
        EXPECT_EQ(report.nTime, seconds);
        EXPECT_TRUE(report.bOutLine);
    }
}

using GameFightMgrCountsTest = GameFixture;

TEST_F(GameFightMgrCountsTest, ABossIsLeftBehindOnHisMap) {
    using enum enumQv_MonsterType;
    GameFightMgr& fight = *GameFightMgr::GetInstance();
    EnterMap(7);
    fight.SetMonsterType(eQvMType_Boss);
    EXPECT_EQ(fight.GetMonsterType(), eQvMType_Boss);
    EnterMap(2);  // the server sends the player there
    EXPECT_EQ(fight.GetMonsterType(), eQvMType_Normal);
}

TEST_F(GameFightMgrCountsTest, AreReportedOnceAfterTheWorldEntry) {
    constexpr int kReport = Msg_C_S_Req_ChangeMapLevelsData::kMsg.type;
    LocalPlayer& me = *GameMain::m_GameMainPlayer;
    const std::int32_t map = me.GetMapID();
    SMapLevelsData& record = me.Record().otherdataclient_8.sMapLevels[static_cast<std::size_t>(map)];
    record = Fought(20, 10, 600);
    // The helper writes map 1, so the record must be given the map on which the player really is.
    record.stMapID = static_cast<std::int16_t>(map);
    // Three days away, of which one counts: 86400 / 60 gives the 1440 fights expected below.
    me.Update_LastSaveTime(static_cast<std::int32_t>(ELASTSAVEITME::eRT_OutLine),
                           CServerTime::Instance()->GetNowTime() - 86400 * 3);
    GameFightMgr::m_bFirstEnterWorld = true;
    // The time is asked for twice, and the second answer must not bring a second report.
    for (int i = 0; i < 2; ++i) {
        Send(Msg_C_S_Req_ServerTime{});
        Settle();
    }
    EXPECT_TRUE(Until([&] { return m_server.Received(kReport).size() == 1; }));
    // Leaves time for a surplus report to arrive before the count is checked again.
    Settle();
    ASSERT_EQ(m_server.Received(kReport).size(), 1u);
    Msg_C_S_Req_ChangeMapLevelsData report;
    // The received bytes begin with the message header, which has to be skipped before the body is
    // read.
    ASSERT_TRUE(ReadBody(ByteView(m_server.Received(kReport)[0]).subspan(wire_size<MsgHeader>), report));
    EXPECT_EQ(report.nMapID, map);
    EXPECT_EQ(report.nFightCnt, 1440);
}

}  // namespace
