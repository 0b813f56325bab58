/*
 * Follows one aura from its start to its owner's death, with its friends walking in and out of
 * reach. Creatures, tables and effects are shared by the process, so the test clears them at the
 * start and the creatures at the end. Membership is renewed when the manager is updated, which the
 * test does by hand, a second at a time.
 */
#include "Brisol/world/GameAurasMgr.h"

#include <gtest/gtest.h>

#include "Brisol/tables/BuffTables.h"
#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "Brisol/world/GameEffectMgr.h"
#include "support/TableText.h"

namespace {

using enum tEntity_Class;

CBiology& Add(std::int64_t id, tEntity_Class kind, Vec2 place) {
    CBiology& creature = Creatures::Instance()->Add(std::make_unique<CBiology>(id, kind));
    creature.Walk().Warp(place);
    return creature;
}

TEST(GameAurasMgrTest, FriendsAreUnderAnAuraWhileTheyAreNear) {
    EntityManager::Init();
    GameEffectMgr::DeleteAllEffect();
    FillTable<CEffectTable>("806,0,glow,2,,Root_node,Root_node,0,\n");
    // The reach is 3: the pet at 2 is inside, at 3.5 outside. The last column gives 50 to the
    // attack.
    FillTable<CAurasTable>("1,aura,,,,3,360,,,,806,806,,,0#50\n");
    GameAurasMgr& auras = *GameAurasMgr::GetInstance();
    const auto second = [&auras] {
        FrameTime time;
        time.delta = 1;
        auras.SingletonAfterUpdate(time);
    };
    CBiology& owner = Add(1, tEntity_Class_Player, {0, 0});
    CBiology& pet = Add(2, tEntity_Class_Pet, {2, 0});
    CBiology& monster = Add(3, tEntity_Class_Monster, {1, 0});
    CBiology& other = Add(4, tEntity_Class_Player, {0, 9});

    EXPECT_FALSE(auras.AddElement(owner, 7));
    EXPECT_TRUE(auras.AddElement(owner, 1));
    // A second start succeeds but doubles nothing, as the count of two effects shows.
    EXPECT_TRUE(auras.AddElement(owner, 1));
    EXPECT_EQ(GameEffectMgr::PrintEffects(), "glow:2");  // on the owner and on the pet
    EXPECT_TRUE(auras.InTargets(owner, 1, pet));
    // Nearer than the pet, but no friend.
    EXPECT_FALSE(auras.InTargets(owner, 1, monster));

    pet.Walk().Warp({3.5f, 0});
    other.Walk().Warp({0, 1});
    second();
    EXPECT_FALSE(auras.InTargets(owner, 1, pet));
    EXPECT_TRUE(auras.InTargets(owner, 1, other));
    const auto attack = [&other] { return other.GetFighter()->Info().m_sFightLV2.sAtt.GetFinalVal(); };
    EXPECT_EQ(attack(), 50);

    owner.m_bKilled = true;
    second();
    EXPECT_FALSE(auras.InTargets(owner, 1, other));
    EXPECT_EQ(attack(), 0);
    // The effects leave with the effect manager's own update.
    GameEffectMgr::GetInstance()->SingletonAfterUpdate({});
    EXPECT_EQ(GameEffectMgr::PrintEffects(), "");
    EXPECT_FALSE(auras.DelElement(owner, 1));
    Creatures::Instance()->Clean();
}

}  // namespace
