/*
 * Runs a game against a scripted server and checks creatures that serve as things, then fighting
 * zones and moving platforms. A message announces a creature under one fixed id, frames run until
 * the creature manager knows it as the expected class, and the test reads its state or the ground
 * around it. A second message under that id makes it die.
 */
#include "Brisol/world/MonsterThings.h"

#include <gtest/gtest.h>

#include "Brisol/config/SceneMonsterCfg.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMovePlatformBiologys.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameZoneMgr.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "support/GameFixture.h"

namespace {

class MonsterThingsTest : public GameFixture {
protected:
    static constexpr std::int16_t kId = 6100, kBox = 2013, kTrap = 2014, kBlocker = 2019, kCart = 2020;
    void SetUp() override {
        constexpr int kTown = 7;
        GameFixture::SetUp();
        EnterMap(kTown);
    }
    template <typename T>
    T* Come(std::int16_t model, std::int32_t hp = 10) {
        // The creatures share kId, so the former one has to go first; else find() could return it
        // at once, as with the second cart. A creature of another class fails the cast, and Come
        // then returns null.
        Creatures::Instance()->DeleteBiology(kId);
        m_server.Push({WriteMessage(
            MsgNPCEnterMySight{
                .fX = 24, .fY = 20, .stModelID = model, .stCharType = 4, .nHp = hp, .nHpMax = 10},
            {kId})});
        const auto find = [] { return dynamic_cast<T*>(Creatures::Instance()->FindBiology(kId)); };
        EXPECT_TRUE(Until([&] { return find(); }));
        return find();
    }
    void Die() { m_server.Push({WriteMessage(MsgExitMySight{.bDie = true}, {kId})}); }
};

TEST_F(MonsterThingsTest, ABoxHasANameAndFadesAway) {
    const Ref<CBox> box = Come<CBox>(kBox);
    ASSERT_TRUE(box);
    EXPECT_EQ(box->GetName(), "旧木箱");
    Die();
    ASSERT_TRUE(Until([&] { return box->IsDied(); }));
    // 1.5 seconds after the death the box still exists but is see-through; after 2.2 seconds the
    // Ref has turned false, as the box is gone.
    Run(1.5);
    EXPECT_TRUE(box);
    EXPECT_EQ(box->GetFigure().Material(), ST_TOONYTRANSPARENT);
    Run(0.7);
    EXPECT_FALSE(box);
    EXPECT_TRUE(Come<CTrap>(kTrap)->GetName().empty());
}

TEST_F(MonsterThingsTest, NobodyGetsPastABlocker) {
    const auto isBlocked = [] { return SceneManager::GetInstance()->IsBlock({24, 20}); };
    EXPECT_FALSE(isBlocked());
    Walker& walk = GameMain::m_GameMainPlayer->Body()->Walk();
    // The order to go from z 16 to 24 is given before the blocker appears at z 20, so the way must
    // change while the player is on it.
    walk.Warp({24, 16});
    GameMain::m_GameMainPlayer->Body()->MoveToPos({24, 24});
    ASSERT_TRUE(Come<CBlockItem>(kBlocker));
    EXPECT_TRUE(isBlocked());
    ASSERT_TRUE(Until([&] {  // also who is on the way already
        EXPECT_FALSE(SceneManager::GetInstance()->IsBlock({walk.Position().x, walk.Position().z}));
        return !walk.IsMoving();
    }));
    EXPECT_GT(walk.Position().z, 23.5f);
    Die();
    EXPECT_TRUE(Until([&] { return !isBlocked(); }));
    // The ground is free soon after the death and has to stay so when the creature itself is
    // removed.
    Until([] { return !Creatures::Instance()->FindBiology(kId); });
    EXPECT_FALSE(isBlocked());
}

TEST_F(MonsterThingsTest, WhoStandsWhereABlockerComesWalksOut) {
    Walker& me = GameMain::m_GameMainPlayer->Body()->Walk();
    me.Warp({24, 20});
    ASSERT_TRUE(Come<CBlockItem>(kBlocker));
    Run(0.2);
    ASSERT_TRUE(SceneManager::GetInstance()->IsBlock({24, 20}));
    EXPECT_TRUE(GameMain::m_GameMainPlayer->Body()->MoveToPos({24, 24}));
    Run(2);
    EXPECT_LT(glm::distance(Vec2(me.Position().x, me.Position().z), Vec2(24, 24)), 0.1f);
}

TEST_F(MonsterThingsTest, ACartIsInNeedBelowHalfOfItsLife) {
    // Come sends a full life of 10, so 5 is exactly half and still counts as need, while 6 does
    // not.
    EXPECT_TRUE(Come<CTruck>(kCart, 5)->IsBless());
    CTruck* cart = Come<CTruck>(kCart, 6);
    EXPECT_FALSE(cart->IsBless());
    EXPECT_TRUE(GameMain::m_GameMainPlayer->Body()->Targets().IsValidTarget(cart));  // robbers strike it
}

TEST_F(MonsterThingsTest, TheFirstZoneOfAPlaceCounts) {
    EXPECT_FALSE(GameZoneMgr::CanPK());
    const Vec2 place = GameMain::m_GameMainPlayer->Body()->GetPlace();
    // Both zones hold the player's place, and the arena wins as it comes first in the list. Two
    // metres aside only the town is left, and x 100 lies outside its 99.
    CClientZoneInfo arena{.m_rect = {place.x, place.y, 2, 2}, .CanPK = true}, town;
    town.m_rect = {0, 0, 99, 99};
    // As from the file "Scene-7.monstercfg.xml".
    SceneMonsterCfg::GetInstrance()->AddElementZoneInfo(7 << 16, {arena, town});
    EXPECT_TRUE(GameZoneMgr::CanPK());
    EXPECT_FALSE(GameZoneMgr::MapGuildCanPK());
    EXPECT_FALSE(GameZoneMgr::CheckZoneInfo(place + Vec2(2, 0))->CanPK);
    EXPECT_EQ(GameZoneMgr::CheckZoneInfo({100, 5}), nullptr);
}

TEST_F(MonsterThingsTest, WhatAPlatformTookComesBack) {
    const Ref<SceneObject> platform = SceneObject::Create("Platform"), thing = SceneObject::Create("Thing");
    CMovePlatformBiologys taken;
    taken.AddElement(*thing, *platform);
    platform->SetPosition({1, 2, 3});
    EXPECT_EQ(thing->WorldPosition(), Vec3(1, 2, 3));
    // The thing had no parent before the platform took it, so it must have none again.
    taken.ResetMovePlatform();
    EXPECT_EQ(thing->Parent(), nullptr);
    SceneObject::Destroy(platform);
    SceneObject::Destroy(thing);
}

}  // namespace
