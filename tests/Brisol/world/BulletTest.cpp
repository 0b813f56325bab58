/*
 * Throws bullets and moves time on with Run() to see where they are, whether they strike and when
 * their effect is gone. Bullet::Throw gives the number of an effect, under which GameEffectMgr
 * finds it until the flight ends. Hits are counted in m_hits through the delegate from Count(),
 * losses through onLost.
 */
#include "Brisol/world/Bullet.h"

#include <gtest/gtest.h>

#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameEffectMgr.h"
#include "support/TableText.h"
#include "support/WindowFixture.h"

namespace {

constexpr std::uint32_t kKnife = 813;

class BulletTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        FillTable<CEffectTable>("813,0,knife,2,,Bind_bone,Bind_bone,0,\n");
    }
    // The creatures go first, while what the fixture has set up is still there.
    void TearDown() override {
        Creatures::Instance()->Clean();
        WindowFixture::TearDown();
    }
    // Creatures owns what is added, so the reference holds until Clean(). The second number of the
    // place is z in the world.
    static CBiology& Add(std::int64_t uid, Vec2 place) {
        CBiology& creature =
            Creatures::Instance()->Add(std::make_unique<CBiology>(uid, tEntity_Class::tEntity_Class_Monster));
        creature.Walk().Warp(place);
        return creature;
    }
    // Only for a bullet still in flight, as the effect is used without a check.
    static Vec3 PlaceOf(std::uint32_t bullet) { return GameEffectMgr::GetEffect(bullet)->GetPos(); }
    Delegate<void()> Count() {
        return [this] { ++m_hits; };
    }

    int m_hits = 0;
};

TEST_F(BulletTest, ItFollowsItsTarget) {
    CBiology& archer = Add(1, {0, 0});
    CBiology& wolf = Add(2, {0, 10});
    // The table row in SetUp is for 813. Effect 4 has none there, and the throw gives 0.
    EXPECT_EQ(Bullet::Throw({.effect = 4, .caster = &archer, .target = &wolf}), 0u);
    const std::uint32_t knife = Bullet::Throw(
        {.effect = kKnife, .caster = &archer, .target = &wolf, .speed = 10, .delay = 0.3f, .onHit = Count()});
    // After the delay of 0.3 there is 0.5 left to fly at speed 10, so the knife is near z = 5.
    // From there to the wolf's new place it is about 6.4, or 0.64 seconds: no hit after 0.4, one
    // after 1.0.
    Run(0.8);
    ASSERT_TRUE(GameEffectMgr::GetEffect(knife));
    EXPECT_GT(PlaceOf(knife).z, 3);
    EXPECT_LT(PlaceOf(knife).z, 7);
    wolf.Walk().Warp({4, 10});
    Run(0.4);
    EXPECT_EQ(m_hits, 0);
    Run(0.6);
    EXPECT_EQ(m_hits, 1);
    EXPECT_FALSE(GameEffectMgr::GetEffect(knife));
}

TEST_F(BulletTest, OneWhoseTargetIsGoneStrikesNobody) {
    CBiology& wolf = Add(2, {0, 10});
    const std::uint32_t knife = Bullet::Throw({.effect = kKnife, .target = &wolf, .onHit = Count()});
    Run(0.1);
    Creatures::Instance()->Clean();
    Run(0.1);
    EXPECT_FALSE(GameEffectMgr::GetEffect(knife));
    EXPECT_EQ(m_hits, 0);
}

TEST_F(BulletTest, OneThatIsLostStrikesNobody) {
    // Kept out of Creatures so that the archer can vanish alone while the wolf stays.
    auto archer = std::make_unique<CBiology>(1, tEntity_Class::tEntity_Class_Monster);
    CBiology& wolf = Add(2, {0, 10});
    int lost = 0;
    const auto shoot = [&] {
        return Bullet::Throw({.effect = kKnife,
                              .caster = archer.get(),
                              .target = &wolf,
                              .speed = 10,
                              .onHit = Count(),
                              .onLost = [&lost] { ++lost; }});
    };
    // It follows for five times as long as the way would have taken.
    const std::uint32_t tired = shoot();
    // The way of 10 at speed 10 would take 1 second, so the knife gives up after 5: it still flies
    // at 4.8 and is gone at 5.2. The wolf jumps away at 0.5, before it is reached, and 99 is
    // farther than the knife gets in that time.
    Run(0.5);
    wolf.Walk().Warp({0, 99});
    Run(4.3);
    EXPECT_TRUE(GameEffectMgr::GetEffect(tired));
    Run(0.4);
    EXPECT_FALSE(GameEffectMgr::GetEffect(tired));
    EXPECT_EQ(lost, 1);
    const std::uint32_t orphan = shoot();
    Run(0.5);
    archer.reset();
    Run(0.1);
    EXPECT_FALSE(GameEffectMgr::GetEffect(orphan));
    EXPECT_EQ(lost, 2);
    EXPECT_EQ(m_hits, 0);
}

TEST_F(BulletTest, ItFliesToAPlaceFasterAndFasterOrInACurve) {
    const std::uint32_t fast =
        Bullet::Throw({.effect = kKnife, .to = {0, 0, 9}, .speeds = {{0, 0}, {1, 10}}, .onHit = Count()});
    const std::uint32_t high =
        Bullet::Throw({.effect = kKnife, .to = {0, 0, 9}, .arcSeconds = 3.4f, .onHit = Count()});
    // Speed grows from 0 to 10 within the first second, so the way is 5 * t * t, about 4 after
    // 0.9. The curved one is still inactive at its start by then, is under way at 1.5 and has
    // struck by 2.2.
    Run(0.9);
    ASSERT_TRUE(GameEffectMgr::GetEffect(fast) && GameEffectMgr::GetEffect(high));
    EXPECT_NEAR(PlaceOf(fast).z, 4, 0.6f);
    EXPECT_EQ(PlaceOf(high), Vec3(0, 0.5f, 0));
    EXPECT_FALSE(GameEffectMgr::GetEffect(high)->GetEntity()->IsActive());
    Run(0.6);
    EXPECT_EQ(m_hits, 1);
    EXPECT_GT(PlaceOf(high).z, 2);
    EXPECT_TRUE(GameEffectMgr::GetEffect(high)->GetEntity()->IsActive());
    Run(0.7);
    EXPECT_EQ(m_hits, 2);
}

}  // namespace
