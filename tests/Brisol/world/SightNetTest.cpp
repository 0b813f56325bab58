/*
 * Has the test server tell of players, beasts, items and blows, and checks what the client makes
 * of them and what it asks for in return. Tell pushes a message together with the number of the
 * creature it concerns; frames pass until it has taken effect, and Find looks that number up in
 * Creatures. Numbers can be given to somebody else and creatures disappear with time, so tests
 * that watch one go hold it by a Ref, which turns empty when the creature is gone.
 */
#include "Brisol/world/SightNet.h"

#include <gtest/gtest.h>

#include "Brisol/config/CMap_Config.h"
#include "Brisol/messages/CPosChangePackage.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/CItem.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/CPlayerRobotMonster.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/world/ReputeListMgr.h"
#include "platform/Log.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"
#include "support/GameFixture.h"

namespace {

/// A player in a town, and what the server shows there.
class SightNetTest : public GameFixture {
protected:
    static constexpr int kTown = 7;
    void SetUp() override {
        GameFixture::SetUp();
        EnterMap(kTown);
    }
    template <typename T>
    static T* Find(std::int64_t uid) {
        // Null when nobody has the number, and also when the creature is of another class. Waiting
        // for a result thus waits for the right kind as well.
        return dynamic_cast<T*>(Creatures::Instance()->FindBiology(uid));
    }
    template <typename T>
    void Tell(const T& message, std::int16_t id) {
        // The number is handed over apart from the message's own fields. It is 0 where the message
        // itself names whom it concerns.
        m_server.Push({WriteMessage(message, {id})});
    }
    /// Another player comes into sight, and has a name.
    void Meet(std::int16_t id, MsgPlayerEnterMySight who, MsgAckCharInfo info) {
        who.fX = 24000;
        who.fY = 18000;
        who.stCharType = static_cast<std::int16_t>(eCharType::ePLAYER_CHAR);
        Tell(who, id);
        // The name comes in a second message. The wait below is for the HUD too, because the tests
        // look into it at once.
        info.stChar = id;
        info.szDisplayName = "红缨";
        Tell(info, id);
        ASSERT_TRUE(Until([id] { return Find<CPlayer>(id) && Find<CPlayer>(id)->GetHUD(); }));
    }
};

TEST_F(SightNetTest, OtherPlayersComeWalkAndGo) {
    std::int16_t id = 0;
    // Another player who has no client: he acts on the server, and what he would send is given to
    // the game directly. The same name and id are asked for at each call, so it is the same player
    // again.
    const auto other = [this](const std::function<void(Player&)>& play) {
        m_server.Play([&](Game& game) { play(game.PlayerOf({.name = "白衣客", .id = 20002, .level = 15})); });
    };
    const auto hear = [](Player& player, const auto& message) {
        player.game.Hear(player, WriteMessage(message));
    };
    other([&](Player& player) {
        id = player.Ids().object;
        // The steps of an entry in their order: into the game, to the map, and the report that the
        // map has loaded.
        player.game.Enter(player);
        hear(player, Msg_C_S_Req_Tovu_FlyToMap{.nMapID = kTown});
        hear(player, Msg_C_S_Req_Tovu_MapLoaded{kTown});
    });
    ASSERT_TRUE(Until([&] { return Find<CPlayer>(id) && Find<CPlayer>(id)->GetName() == "白衣客"; }));
    // Valid only until he leaves. That is why the last check looks his number up anew and doesn't
    // use this reference.
    CPlayer& player = *Find<CPlayer>(id);
    // As a walk begins, he only turns: else he would stop again until the next report.
    const Vec2 begin = player.GetPlace() + Vec2(0.05f, 0);
    other([&](Player& player) { hear(player, Msg_C_S_CheckMovePos{.vEndPos = {begin.x, 0, begin.y}}); });
    // The step of 0.05 points along x, a heading of 90. More than 80 shows that he has turned,
    // while his state must not be Move yet.
    ASSERT_TRUE(Until([&] { return player.Walk().Heading() > 80; }));
    EXPECT_FALSE(player.IsInState(StateID::Move));
    // Two units on, far enough for a real walk; a second is enough to get there.
    const Vec2 place = player.GetPlace() + Vec2(0, 2);
    other([&](Player& player) { hear(player, Msg_C_S_CheckMovePos{.vEndPos = {place.x, 0, place.y}}); });
    ASSERT_TRUE(Until([&] { return player.IsInState(StateID::Move); }));
    Run(1);
    EXPECT_LT(glm::distance(player.GetPlace(), place), 0.01f);
    other([](Player& player) { player.game.Leave(player); });
    EXPECT_TRUE(Until([&] { return !Find<CPlayer>(id); }));
}

TEST_F(SightNetTest, OneSeesWhoIsHurt) {
    constexpr std::int16_t kId = 6002;
    // 40 of 100 life points are left, so the bar over his head has to show.
    Meet(kId, {.nHp = 40, .nHpMax = 100}, {});
    CPlayer& player = *Find<CPlayer>(kId);
    const SceneObject* bar = player.GetHUD()->Owner()->Below("transPanel");
    ASSERT_TRUE(bar);
    EXPECT_TRUE(bar->ActiveSelf());
    // Who falls becomes a shadow, also when he was the target.
    GameMain::m_GameMainPlayer->Body()->Targets().SetTarget(&player);
    // The outline marks him as the target. It is checked first so that the change of material
    // below comes from his fall.
    EXPECT_EQ(player.GetFigure().Material(), ST_OUTLINE);
    MsgSeeDamage blow{.stResultNum = 1};
    // nTagHp is what remains after the blow, and 0 means death. stResultNum has to match the
    // number of results put in.
    blow.results.push_back({.stTargetWho = kId, .stTagNum = 40, .nTagHp = 0});
    Tell(blow, 0);
    ASSERT_TRUE(Until([&] { return player.IsDied(); }));
    Run(0.1);
    EXPECT_EQ(player.GetFigure().Material(), ST_TOONYTRANSPARENT);
}

TEST_F(SightNetTest, OneSeesWhoSomebodyIs) {
    constexpr std::int16_t kId = 6001;
    const MsgAckCharInfo info{
        .stChar = kId, .szDisplayName = "红缨", .m_ucSex = 1, .ownAttribute = 1, .uchCurTitle = 5};
    // No nHp is given, so it is 0 of 100 and he is dead when he comes into sight.
    Meet(kId, {.dwPlayerCharacterID = 6001, .nHpMax = 100, .ucGodClan = 1}, info);
    // Held by a Ref, because the end of his figure is part of this test.
    const Ref<CPlayer> player = Find<CPlayer>(kId);
    EXPECT_TRUE(Until([&] { return player->IsInState(StateID::Die); }));  // lies there already
    EXPECT_EQ(player->GetFigure().Material(), ST_TOONYTRANSPARENT);
    Tell(MsgUpdateVipLevel{4}, kId);
    EXPECT_TRUE(Until([&] { return player->PropertyPublic().nVipLevel == 4; }));
    // A part that doesn't exist counts as not shown, just like one that is switched off.
    const auto shown = [&](std::string_view part) {
        const SceneObject* object = player->GetHUD()->Owner()->Below(part);
        return object && object->ActiveSelf();
    };
    EXPECT_TRUE(shown("text_repute"));
    EXPECT_FALSE(shown("pic_battlefield"));
    // The same call each time: it switches his title from shown to hidden and back, so the first
    // hides it and the second brings it back.
    const auto wish = [&] { ReputeListMgr::OnChange_OwnAttribute({.m_stID = kId}, {0}); };
    wish();
    EXPECT_TRUE(Until([&] { return !shown("text_repute"); }));
    wish();
    EXPECT_TRUE(Until([&] { return shown("text_repute"); }));

    const auto title = [&] { return player->GetHUD()->Owner()->Below("text_repute")->Get<Label>()->Text(); };
    ReputeListMgr::OnMsgTellOpenTitleIndex({}, {kId, 6, {}, false});  // one that he doesn't choose
    ReputeListMgr::OnMsgTellOpenTitleIndex({}, {kId, 4, {}, true});
    EXPECT_TRUE(Until([&] { return title() == "初出茅庐"; }));
    // He still has title 6, but it doesn't step in for the lost one: without a chosen title the
    // text goes.
    ReputeListMgr::OnMsgTellDelTitleIndex({}, {kId, 4, 0});
    EXPECT_TRUE(Until([&] { return !shown("text_repute"); }));

    // Makes this town the battle map. His info is told again so that the HUD is set up under the
    // new rule, in which the picture replaces the title. The config is shared, so the number is
    // set back to 0 afterwards.
    CMap_Config::Instance()->m_nBattleMapID = kTown;
    Tell(info, kId);
    EXPECT_TRUE(Until([&] { return shown("pic_battlefield"); }));
    EXPECT_FALSE(shown("text_repute"));
    EXPECT_EQ(player->GetHUD()->Owner()->Below("pic_battlefield")->Get<Sprite>()->SpriteName(), "zhenying_b");
    CMap_Config::Instance()->m_nBattleMapID = 0;

    Tell(MsgExitMySight{.bDie = true}, kId);  // and doesn't lie there for ever
    EXPECT_TRUE(Until([&] { return !player; }));

    // A captive gets the same kind of message with a name, yet has no HUD and can't be a target.
    const CBiology& captive =
        Creatures::Instance()->Add(Creatures::CreateBiology(tEntity_Class::tEntity_Class_SlavePerson, 6002));
    Tell(MsgAckCharInfo{.stChar = 6002, .szDisplayName = "红缨"}, 6002);
    // What must not appear can't be waited for, so a fixed time passes before the check.
    Run(0.2);
    EXPECT_EQ(captive.GetHUD(), nullptr);
    EXPECT_FALSE(GameMain::m_GameMainPlayer->Body()->Targets().IsValidTarget(&captive));
}

TEST_F(SightNetTest, WhomOnlyThisClientKnowsComesAlongToTheNextMap) {
    constexpr int kHome = 1;
    // Made by the client itself, with no message from the server behind it. The Ref shows that the
    // same robot lives through both changes of map.
    const Ref<CBiology> robot = &GamePlayerMgr::CreatePlayerRobot(1, {24, 18});
    GameMain::GetInstance()->ChangeLand(kHome);
    Run(0.5);
    ASSERT_TRUE(robot);
    // Between the maps it is kept but hidden.
    EXPECT_FALSE(robot->GetFigure().Root().ActiveSelf());
    EnterMap(kTown);
    ASSERT_TRUE(robot);
    // It is put near the place where the player arrives, not left at the coordinates of the old
    // map.
    EXPECT_LT(glm::distance(robot->GetPlace(), GameMain::m_GameMainPlayer->Body()->GetPlace()), 8);
    EXPECT_TRUE(robot->GetFigure().Root().ActiveSelf());
}

TEST_F(SightNetTest, PeopleDontStopWhoWalksPastThem) {
    CMainRolePlayer& body = *GameMain::m_GameMainPlayer->Body();
    auto& elder = Creatures::Instance()->Add(std::make_unique<CNpc>(6003, 3001));
    const Vec2 begin = body.GetPlace(), end = begin + Vec2(0, 6);
    // Halfway along the path and 1.2 to the side, near enough to hold somebody up.
    elder.Walk().Warp(begin + Vec2(1.2f, 3));
    Run(0.1);
    ASSERT_TRUE(body.MoveToPos(end));
    ASSERT_TRUE(Until([&] { return !body.Walk().IsMoving(); }));
    EXPECT_LT(glm::distance(body.GetPlace(), end), 0.1f);
    // Nor who lets go of the stick for an instant.
    for (int i = 0; i < 400 && body.GetPlace().y > begin.y; ++i) {
        if (i % 8 != 0) body.Steer({0, -1});
        Frame();
    }
    EXPECT_LE(body.GetPlace().y, begin.y);
    Run(0.5);
    // Who stays is held up.
    const Vec2 beside = begin + Vec2(0, 3);
    ASSERT_TRUE(body.MoveToPos(beside));
    ASSERT_TRUE(Until([&] { return !body.Walk().IsMoving(); }));
    Run(0.1);
    // He sets off from a stand right beside the elder, and 20 frames of steering move him less
    // than 0.1. Before, he was already walking when he came by.
    for (int i = 0; i < 20; ++i) {
        body.Steer({0, 1});
        Frame();
    }
    EXPECT_LT(glm::distance(body.GetPlace(), beside), 0.1f);
}

TEST_F(SightNetTest, TheServerLeadsBeasts) {
    constexpr std::int16_t kId = 6001;
    const auto monster = static_cast<std::int16_t>(eCharType::eMONSTER_CHAR);
    // Beasts are told in whole units: 24 here is the same place as 24000 in the orders below.
    Tell(MsgNPCEnterMySight{.fX = 24, .fY = 24, .stModelID = 2001, .stCharType = monster, .fMoveRate = 2},
         kId);
    ASSERT_TRUE(Until([] { return Find<CMonster>(kId); }));
    EXPECT_EQ(Find<CMonster>(kId)->GetName(), "野狼");
    // The rate of 2 in the message comes out as a walking speed of 1.
    EXPECT_EQ(Find<CMonster>(kId)->Walk().speed, 1);
    using enum CPosChangePackage::MsgType;
    // Packs one order by hand: the creature's number, the kind, then the values in the sequence
    // that this kind is read in. It returns where the beast is heading once the order has been
    // taken in.
    const auto order = [&](CPosChangePackage::MsgType type, std::initializer_list<float> values) {
        MsgPosChange message{.nCharNum = 1};
        Writer out(message.szBuff);
        out.Put(kId);
        out.Put(type);
        for (const float value : values) out.Put(value);
        Tell(message, kId);
        Settle();
        return Find<CMonster>(kId)->Walk().Goal();
    };
    // Two places of three values each, the start and the goal. The goal's 24000 and 20000 are
    // thousandths and give (24, 20).
    EXPECT_EQ(order(PACK_MSG_UNPLAYERMOVINGTOPOS, {24000, 24000, 0, 24000, 20000, 0}), Vec2(24, 20));
    // It is about there, and goes on.
    EXPECT_EQ(order(PACK_MSG_UNPLAYERVERIFYPOS, {0, 0, 0, 24000, 23500, 0}), Vec2(24, 20));
    // Here it should be about 4 units away from where it is, so the told place becomes its goal.
    // Above, the difference was only about half a unit and the goal stayed.
    EXPECT_EQ(order(PACK_MSG_UNPLAYERVERIFYPOS, {0, 0, 0, 20000, 24000, 0}), Vec2(20, 24));
    // The number is free again, and somebody else has it now.
    Tell(MsgNPCEnterMySight{.fX = 20, .fY = 24, .stModelID = 2002, .stCharType = monster}, kId);
    ASSERT_TRUE(Until([] { return Find<CMonster>(kId)->GetName() == "山贼喽啰"; }));
    // The new creature stands where its own message says, and takes over nothing from the wolf's
    // walk.
    EXPECT_EQ(Find<CMonster>(kId)->GetPlace(), Vec2(20, 24));

    // Held to see two steps: it lies dead first and disappears later.
    const Ref<CMonster> robber = Find<CMonster>(kId);
    Tell(MsgExitMySight{.bDie = true}, kId);
    EXPECT_TRUE(Until([&] { return robber->IsInState(StateID::Die); }));
    EXPECT_TRUE(Until([&] { return !robber; }));
    // Nobody else may move the player's own figure.
    const auto self = static_cast<std::int16_t>(GameMain::m_GameMainPlayer->GetUid());
    Tell(MsgExitMySight{}, self);
    Settle();
    EXPECT_TRUE(GameMain::m_GameMainPlayer->Body());
}

TEST_F(SightNetTest, WhatIsThePlayersComesToHimWhereverHeIs) {
    constexpr std::int16_t kMine = 6002, kOthers = 6003, kLater = 6004;
    // The place is in thousandths, so it lies at (24, 16). A master of -1 counts as the player
    // himself here, while 999 below is somebody else.
    const MsgItemEnterMySight item{.fX = 24000,
                                   .fY = 16000,
                                   .byClientDisplayDelaySecond = 1,
                                   .ustItemId = 401,
                                   .ustItemCount = 1,
                                   .nMasterID = -1};
    Tell(item, kMine);
    MsgItemEnterMySight others = item;
    others.nMasterID = 999;
    Tell(others, kOthers);
    ASSERT_TRUE(Until([] { return Find<CItem>(kMine) && Find<CItem>(kOthers); }));
    // Gives the requests received since the start of the test, so the expected numbers add up from
    // 1 to 3.
    const auto asked = [this] { return m_server.Received(MsgPickItem::kMsg.type); };
    // Still short of the item's delay of 1 second, so nothing may have been asked for.
    Run(0.8);
    EXPECT_TRUE(asked().empty());
    CMainRolePlayer& body = *GameMain::m_GameMainPlayer->Body();
    const Vec2 place = body.GetPlace();
    Run(2);
    ASSERT_TRUE(Until([&] { return !asked().empty(); }));
    // One more second shows that the request isn't repeated while the item still lies there.
    Run(1);
    ASSERT_EQ(asked().size(), 1u);
    MsgPickItem request;
    // What was received begins with the header, which is skipped to read the fields.
    ReadBody(ByteView(asked()[0]).subspan(wire_size<MsgHeader>), request);
    EXPECT_EQ(request.stItemCharID, kMine);
    EXPECT_EQ(body.GetPlace(), place);  // without a step
    Find<CItem>(kMine)->OnTouched();    // the bag was full, for example
    // After the touch the item may be asked for again, which makes two requests.
    EXPECT_TRUE(Until([&] { return asked().size() == 2; }));
    Tell(item, kLater);
    ASSERT_TRUE(Until([] { return Find<CItem>(kLater); }));
    Find<CItem>(kLater)->OnTouched();
    // One unit from the item. The third request must come right away, although the delay of this
    // item hasn't run out.
    body.Walk().Warp({24, 17});
    Run(0.1);
    Settle();
    EXPECT_EQ(asked().size(), 3u);  // who comes for it needn't wait
}

TEST_F(SightNetTest, WhatIsNobodysIsAskedForOnceFromAnywhere) {
    constexpr std::int16_t kFree = 6002, kPoint = 31;
    // No master is given, so it belongs to nobody. It lies at (24, 20).
    Tell(MsgItemEnterMySight{.fX = 24000, .fY = 20000, .byClientDisplayDelaySecond = 1, .ustItemId = 401},
         kFree);
    // A second item of the same kind at the same place, made from a point of the map and not from
    // a message. Only its origin sets it apart.
    SceneItemPoint point;
    point.m_vTileCenter = {24, 0, 20};
    point.m_iTileIndex = kPoint;
    point.m_type = eMapPoint_MatchType::eMatchType_Material;
    point.m_iID = 401;
    MapPoints::Instance()->CreateBySceneItemPoint(point);
    const auto asked = [this] { return m_server.Received(MsgPickItem::kMsg.type); };
    Run(0.5);
    EXPECT_TRUE(asked().empty());
    Run(2);
    // Going up to both of them must not bring a further request for either.
    GameMain::m_GameMainPlayer->Body()->Walk().Warp({24, 19});
    Run(1);
    Settle();
    ASSERT_EQ(asked().size(), 1u);  // and never for what lies at a point of the map
    MsgPickItem request;
    ReadBody(ByteView(asked()[0]).subspan(wire_size<MsgHeader>), request);
    EXPECT_EQ(request.stItemCharID, kFree);
}

TEST_F(SightNetTest, AHeapLiesThereWithAllItsPieces) {
    constexpr std::int16_t kHeap = 6004;
    MsgItemExEnterMySight heap{.iChangeCount = 3, .fX = 24000, .fY = 16000};
    heap.sItemCharEx[0] = {.m_usIndex = 1, .m_usItemID = 401};
    heap.sItemCharEx[1] = {.m_usIndex = 1, .m_usItemID = 402};
    // Two of the three pieces have the number 1. The second of those is dropped, so 401 and the
    // piece with master 7 remain.
    heap.sItemCharEx[2] = {.m_MasterID = 7, .m_usIndex = 2, .m_usItemID = 402};
    Tell(heap, kHeap);
    ASSERT_TRUE(Until([] { return Find<CItemEx>(kHeap); }));
    const CItemEx& item = *Find<CItemEx>(kHeap);
    EXPECT_FALSE(item.GetName().empty());
    ASSERT_EQ(item.Pieces().size(), 2u);
    EXPECT_EQ(item.Pieces()[0].m_usItemID, 401);
    EXPECT_EQ(item.Pieces()[1].m_MasterID, 7);
    // Each piece has one number, wherever it lies, until its heap has gone.
    heap.sItemCharEx[0].m_usIndex = 3;
    Tell(heap, kHeap + 1);
    ASSERT_TRUE(Until([] { return Find<CItemEx>(kHeap + 1); }));
    // This heap was told with the numbers 3, 1 and 2. The first heap still holds 1 and 2, so only
    // 3 is taken.
    EXPECT_EQ(Find<CItemEx>(kHeap + 1)->Pieces().size(), 1u);
    Tell(MsgExitMySight{}, kHeap);
    ASSERT_TRUE(Until([] { return !Find<CItemEx>(kHeap); }));
    // With the first heap gone its number 2 is free, and the piece can be added.
    EXPECT_TRUE(Find<CItemEx>(kHeap + 1)->AddElement(heap.sItemCharEx[2]));
    // Heaps are not asked for by themselves, however long they lie near the player.
    Run(5);
    EXPECT_TRUE(m_server.Received(MsgPickItem::kMsg.type).empty());
}

TEST_F(SightNetTest, ATeamDancesTogether) {
    constexpr std::int32_t kTeam = 3;
    auto& creatures = *Creatures::Instance();
    const Ref<CPlayer> first = &creatures.Add(std::make_unique<CPlayer>(6005, 6005)),
                       second = &creatures.Add(std::make_unique<CPlayer>(6006, 6006));
    EXPECT_EQ(GamePlayerMgr::GetDanceTeamer(kTeam), nullptr);
    GamePlayerMgr::AddDance(*first, kTeam);
    GamePlayerMgr::AddDance(*second, kTeam);
    // Added a second time on purpose: the single RemoveDance at the end must be enough to empty
    // the team.
    GamePlayerMgr::AddDance(*second, kTeam);
    Run(0.5);
    EXPECT_TRUE(first->IsInState(StateID::Dance));
    // The one who joined first stands for the team.
    EXPECT_EQ(GamePlayerMgr::GetDanceTeamer(kTeam), first);
    // A walk interrupts the dance but doesn't take him out of the team, so he dances again when he
    // has arrived.
    ASSERT_TRUE(first->MoveToPos(first->GetPlace() + Vec2(0, 2)));
    Run(0.1);
    EXPECT_TRUE(first->IsInState(StateID::Move));
    Run(2);
    EXPECT_TRUE(first->IsInState(StateID::Dance));
    // Deleting a creature also takes it off the team, and the next in line moves up.
    creatures.DeleteBiology(6005);
    Run(0.1);
    EXPECT_EQ(GamePlayerMgr::GetDanceTeamer(kTeam), second);
    GamePlayerMgr::RemoveDance(*second);
    EXPECT_EQ(GamePlayerMgr::GetDanceTeamer(kTeam), nullptr);

    // The player must have come to level 10 for it.
    LocalPlayer& player = *GameMain::m_GameMainPlayer;
    const bool may = player.GetLevel() >= 10;
    // The command is accepted whatever the level is; the level decides only whether the state is
    // entered.
    EXPECT_TRUE(player.Body()->PushCommand(StateID::Dance));
    Run(0.1);
    EXPECT_EQ(player.Body()->IsInState(StateID::Dance), may);
}

TEST_F(SightNetTest, BlowsInTheWorldAreSeen) {
    constexpr std::int16_t kWolf = 6001, kHound = 6002;
    const auto monster = static_cast<std::int16_t>(eCharType::eMONSTER_CHAR);
    // The hound is told of first, and messages are taken in order. When the wolf has been found,
    // the hound is there as well.
    for (const std::int16_t beast : {kHound, kWolf})
        Tell(
            MsgNPCEnterMySight{
                .fX = 24, .fY = 16, .stModelID = 2001, .stCharType = monster, .nHp = 50, .nHpMax = 50},
            beast);
    ASSERT_TRUE(Until([] { return Find<CMonster>(kWolf); }));
    const Ref<CMonster> wolf = Find<CMonster>(kWolf);
    CBiology& hound = *Find<CMonster>(kHound);
    // The hound strikes the wolf for 25, and the argument is what the wolf has left. The message
    // goes out under the attacker's number; the one who is hit is named in it.
    const auto strike = [&](std::int32_t left) {
        MsgSeeAttack3 message{.ustSkillID = 1000, .bIsCharTarget = true, .target = {kWolf}, .stResultNum = 1};
        message.results.push_back({.stTargetWho = kWolf, .stTagNum = 25, .nTagHp = left});
        Tell(message, kHound);
    };
    strike(25);
    ASSERT_TRUE(Until([&] { return hound.IsInState(StateID::Attack); }));
    EXPECT_EQ(wolf->GetWounds().GetHp(), 50);  // the blow is on its way
    ASSERT_TRUE(Until([&] { return wolf->GetWounds().GetHp() == 25; }));
    EXPECT_EQ(wolf->GetFigure().Material(), ST_OUTLINE);  // it lights up
    Run(0.3);
    EXPECT_EQ(wolf->GetFigure().Material(), ST_ORIGIN);
    // Waits until the hound has finished, so that the next Attack state can only come from the
    // second blow.
    EXPECT_TRUE(Until([&] { return hound.IsInState(StateID::BattleIng); }));
    // It falls by the last blow, also when the server has told of its death already.
    const LogCapture log;
    strike(0);
    // The death is told right behind the blow and before it lands. The wolf has to keep standing
    // until then, which the check on IsDied during the attack shows.
    Tell(MsgExitMySight{.bDie = true}, kWolf);
    ASSERT_TRUE(Until([&] { return hound.IsInState(StateID::Attack); }));
    EXPECT_FALSE(wolf->IsDied());
    EXPECT_TRUE(Until([&] { return !wolf; }));
    // The blow did come, so no error about a missing last blow may be logged.
    EXPECT_EQ(log.Count(LogLevel::Error, "最后一击"), 0);
    // Here death comes without any blow: it is logged once, with the hound's number 6002.
    Tell(MsgExitMySight{.bDie = true}, kHound);  // nobody has struck it
    EXPECT_TRUE(Until([&] { return log.Count(LogLevel::Error, "没有最后一击而进入死亡状态6002") == 1; }));
}

}  // namespace
