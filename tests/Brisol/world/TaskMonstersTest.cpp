/*
 * Plays server messages to a client on a map and checks which monsters and people stand there
 * afterwards. Most tests push a message through the fixture's server, let it arrive and run a
 * frame, then look into Creatures, GameNpcMgr or the player's stored map data. In the town the
 * server gives the places; in the wilds the client picks free ones itself and reports them back.
 * The last test needs no game at all and works on a CBiologyEnmity alone.
 */
#include "Brisol/world/TaskMonsters.h"

#include <gtest/gtest.h>

#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameNpcMgr.h"
#include "Brisol/world/MapPoints.h"
#include "PellorEngine/AutoSceneMapInfos.h"
#include "support/GameFixture.h"

namespace {

constexpr int kTown = 7;

class TaskMonstersTest : public GameFixture {
protected:
    void SetUp() override {
        GameFixture::SetUp();
        EnterMap(kTown);
    }
    template <typename T>
    void Tell(const T& message) {
        // The message has to arrive first; the frame after it lets the world act on it before a
        // test looks.
        m_server.Push({WriteMessage(message)});
        Settle();
        Frame();
    }
};

TEST_F(TaskMonstersTest, QuestsPutMonstersOnMapsAndTakeThemAway) {
    constexpr int kGrove = 11, kFirst = 5001, kSecond = 5002;
    // Answers 0 both when nobody has this number and when the one who has it isn't a CMonster.
    const auto there = [](int id) {
        const auto* monster = dynamic_cast<const CMonster*>(Creatures::Instance()->FindBiology(id));
        return monster ? monster->MonsterID() : 0;
    };
    Msg_S_C_Ack_Tovu_TaskMonster message{{.m_nMapID = kTown}};
    message.sMonsterItem.smapMonster[0] = {kFirst, 20, 20, kGrove, 0};
    message.sMonsterItem.smapMonster[1] = {kSecond, 26, 20, kGrove, 0};
    Tell(message);
    // The town isn't such a map, so both monsters must stay as they are.
    Tell(Msg_S_C_Ack_Tovu_UpdateTaskMonsterPos{message.sMonsterItem});  // for maps that are made
    // The message doesn't carry 2001; the client works out the kind of monster from what it was
    // told.
    EXPECT_EQ(there(kFirst), 2001);
    EXPECT_EQ(there(kSecond), 2001);
    // An emptied slot takes its monster away when the list is sent again, while the one in the
    // other slot stays.
    message.sMonsterItem.smapMonster[0] = {};
    Tell(message);
    EXPECT_EQ(there(kFirst), 0);
    EXPECT_EQ(there(kSecond), 2001);
    Tell(Msg_S_C_AckDelMapElement{.nMapPointID = kSecond, .bSucceed = true});
    EXPECT_EQ(there(kSecond), 0);
}

TEST_F(TaskMonstersTest, InTheWildsTheyStandWhereNobodyElseDoes) {
    constexpr int kGrove = 11;
    constexpr float kFar = 100, kStep = 0.7f;
    const LogCapture log;  // whatever the grove looks like elsewhere
    // The generator object has to be in the scene before the map is entered.
    SceneObject::Create("ProducalMapGenerator")->Add<AutoSceneMapInfos>();
    EnterMap(kGrove);
    MapPoints& points = *MapPoints::Instance();
    std::array<float, 101> some;
    // The bounds of the walkable ground aren't known here, so 101 random tiles give an idea of
    // them. Sorted by x, number 101 / 4 = 25 has about a quarter of the samples below it.
    for (float& x : some) x = points.RandomGetWalkableTile(false)->x;
    std::ranges::sort(some);
    const float limit = some[some.size() / 4];  // most of the ground stays free
    for (float x = limit; x > limit - kFar; x -= kStep)
        for (float z = -kFar; z < kFar; z += kStep) points.TakeTile({x, 0, z});
    Msg_S_C_Ack_Tovu_UpdateTaskMonsterPos message{{.m_nMapID = kGrove}};
    int id = 5000;
    // Each slot gets its own number from 5001 on and the place 0, 0, which leaves the choice to
    // the client.
    for (S_TaskMonster& monster : message.sMonsterItem.smapMonster) monster = {++id, 0, 0, kGrove, 0};
    Tell(message);
    auto& maps = GameMain::m_GameMainPlayer->Features().masterInfo.mapMonsterData;
    const auto grove = std::ranges::find(maps, kGrove, &S_MapMonsterInfo::m_nMapID);
    ASSERT_NE(grove, maps.end());
    for (const S_TaskMonster& monster : grove->smapMonster) EXPECT_GT(monster.m_fPosX, limit);
    // The server acknowledges the places: they stay, and it hears nothing more.
    const auto reports = [this] {
        return m_server.Received(Msg_C_S_Req_Tovu_UpdateTaskMonsterPos::kMsg.type).size();
    };
    EXPECT_EQ(reports(), 1u);
    // A copy, because the message below writes to the stored entry and the places are compared
    // afterwards.
    const S_MapMonsterInfo told = *grove;
    Tell(Msg_S_C_Ack_Tovu_UpdateTaskMonsterPos{told});
    EXPECT_EQ(grove->smapMonster[0].m_fPosX, told.smapMonster[0].m_fPosX);
    EXPECT_EQ(reports(), 1u);
}

TEST_F(TaskMonstersTest, InTheWildsNobodyStandsInTheSignOfAGate) {
    const LogCapture log;
    SceneObject::Create("ProducalMapGenerator")->Add<AutoSceneMapInfos>();
    EnterMap(11);
    const auto placeOf = [](const SceneItemPoint& point) {
        // The centre is x, height, z; only the ground plane matters for the distance.
        return Vec2(point.m_vTileCenter[0], point.m_vTileCenter[2]);
    };
    int met = 0;
    for (int i = 0; i < 20; ++i) {
        // Points are laid out anew in each round, so twenty layouts are tried rather than a single
        // lucky one.
        MapPoints::Instance()->UpdateSceneMapPoint();
        for (const auto& [number, gate] : MapPoints::Instance()->All())
            for (const auto& [other, point] : MapPoints::Instance()->All())
                met += gate.m_type == eMapPoint_MatchType::eMatchType_Transport && other != number &&
                       glm::distance(placeOf(gate), placeOf(point)) < 6;
    }
    EXPECT_EQ(met, 0);
}

TEST_F(TaskMonstersTest, PeopleAreAwayForSomeTime) {
    constexpr int kSmith = 3002;
    const auto isThere = [] {
        const auto& all = Creatures::Instance()->All();
        // The smith is looked for by NpcID among all creatures, as the test doesn't know his
        // creature number.
        return std::any_of(all.begin(), all.end(), [](const auto& one) {
            const auto* person = dynamic_cast<const CNpc*>(one.get());
            return person && person->NpcID() == kSmith;
        });
    };
    ASSERT_TRUE(isThere());
    MSG_S_C_AckMapPointNpcShow message{.bCreate = true};
    message.sData[0] = {kSmith, false};
    Tell(message);
    EXPECT_FALSE(isThere());
    // Tells the server again that the map is loaded, which makes it name the people of the town
    // once more. Someone sent away must not come back through that.
    const auto nameAll = [this] {
        Send(Msg_C_S_Req_Tovu_MapLoaded{kTown});
        Settle();
        Frame();
    };
    nameAll();
    EXPECT_FALSE(isThere());
    message.sData[0].m_bValue = true;
    Tell(message);
    nameAll();
    EXPECT_TRUE(isThere());
    // Now there is no entry for him at all, which counts the same as one that says false.
    GameMain::m_GameMainPlayer->Features().masterInfo.mapTaskNpc = {};
    nameAll();
    EXPECT_FALSE(isThere());  // nobody has said that he may be seen
}

TEST_F(TaskMonstersTest, SomebodyComesAndGoesToAnotherPlace) {
    constexpr int kPoint = 9001, kSmith = 3002, kElder = 3001;
    MSG_S_C_CreateNpcShow message{{.m_vTileCenter = {24, 0, 20}, .m_iTileIndex = kPoint, .m_iID = kSmith}};
    Tell(message);
    // The Ref doesn't keep the person alive: it turns false once he is destroyed, which the checks
    // on elder below rely on.
    const Ref<CNpc> smith = GameNpcMgr::FindMapPointNpc(kPoint);
    ASSERT_TRUE(smith);
    EXPECT_EQ(smith->GetPlace(), Vec2(24, 20));
    message.sMpcInfo.m_vTileCenter = {26, 0, 18};
    Tell(message);
    // The same person at the same point is moved, not made anew.
    EXPECT_EQ(GameNpcMgr::FindMapPointNpc(kPoint), smith.Get());
    EXPECT_EQ(smith->GetPlace(), Vec2(26, 18));
    // Another person at the point replaces the one who stood there.
    message.sMpcInfo.m_iID = kElder;
    Tell(message);
    ASSERT_TRUE(GameNpcMgr::FindMapPointNpc(kPoint));
    EXPECT_EQ(GameNpcMgr::FindMapPointNpc(kPoint)->NpcID(), kElder);
    // Only his point goes, and he doesn't stand there twice when it comes back.
    const Ref<CNpc> elder = GameNpcMgr::FindMapPointNpc(kPoint);
    Tell(Msg_S_C_AckDelMapElement{.nMapPointID = kPoint, .bSucceed = true});
    EXPECT_TRUE(elder);
    EXPECT_FALSE(GameNpcMgr::FindMapPointNpc(kPoint));
    Tell(message);
    EXPECT_FALSE(elder);
    EXPECT_TRUE(GameNpcMgr::FindMapPointNpc(kPoint));
    Tell(MSG_S_C_CreateNpcShow{{.m_iTileIndex = kPoint + 1, .m_iID = kSmith}});
    EXPECT_FALSE(GameNpcMgr::FindMapPointNpc(kPoint + 1));  // nobody says where
}

// A grudge keeps the highest value it was given rather than a sum: 3 and then 2 leave 3. The value
// 500 isn't taken at all. Grudges fade as UpdateEnmity is called: the one of 1 lasts through ten
// calls with 1 and is gone after the eleventh, while the one of 3 is still there.
TEST(CBiologyEnmityTest, GrudgesGrowAndFade) {
    CBiologyEnmity enmity;
    EXPECT_EQ(enmity.GetMaxEnmityChar(), 0);
    enmity.FastFillEnmity(7, 500);
    EXPECT_EQ(enmity.GetEnmity(7), 0);
    enmity.FastFillEnmity(7, 3);
    enmity.FastFillEnmity(7, 2);
    EXPECT_EQ(enmity.GetEnmity(7), 3);
    enmity.FastFillEnmity(8, 1);
    EXPECT_EQ(enmity.GetMaxEnmityChar(), 7);
    for (int i = 0; i < 10; ++i) enmity.UpdateEnmity(1);
    EXPECT_TRUE(enmity.HasEnmity(8));
    enmity.UpdateEnmity(1);
    EXPECT_FALSE(enmity.HasEnmity(8));
    EXPECT_TRUE(enmity.HasEnmity(7));
}

}  // namespace
