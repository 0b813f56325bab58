#include "Brisol/world/Bullet.h"

#include <gtest/gtest.h>

#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/Creatures.h"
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
    void TearDown() override {
        Creatures::Instance()->Clean();
        WindowFixture::TearDown();
    }
    static CBiology& Add(std::int64_t uid, Vec2 place) {
        CBiology& creature =
            Creatures::Instance()->Add(std::make_unique<CBiology>(uid, tEntity_Class::tEntity_Class_Monster));
        creature.Walk().Warp(place);
        return creature;
    }
    Delegate<void()> Count() {
        return [this] { ++m_hits; };
    }

    int m_hits = 0;
};

TEST_F(BulletTest, ItFollowsItsTarget) {
    CBiology& archer = Add(1, {0, 0});
    CBiology& wolf = Add(2, {0, 10});
    EXPECT_EQ(Bullet::Throw({.effect = 4, .caster = &archer, .target = &wolf}), nullptr);
    const Ref<SceneObject> knife = Bullet::Throw(
        {.effect = kKnife, .caster = &archer, .target = &wolf, .speed = 10, .delay = 0.3f, .onHit = Count()});
    Run(0.8);
    ASSERT_TRUE(knife);
    EXPECT_GT(knife->Position().z, 3);
    EXPECT_LT(knife->Position().z, 7);
    wolf.Walk().Warp({4, 10});
    Run(0.4);
    EXPECT_EQ(m_hits, 0);
    Run(0.6);
    EXPECT_EQ(m_hits, 1);
    EXPECT_FALSE(knife);
}

TEST_F(BulletTest, OneWhoseTargetIsGoneStrikesNobody) {
    CBiology& wolf = Add(2, {0, 10});
    const Ref<SceneObject> knife = Bullet::Throw({.effect = kKnife, .target = &wolf, .onHit = Count()});
    Run(0.1);
    Creatures::Instance()->Clean();
    Run(0.1);
    EXPECT_FALSE(knife);
    EXPECT_EQ(m_hits, 0);
}

TEST_F(BulletTest, OneThatIsLostStrikesNobody) {
    auto archer = std::make_unique<CBiology>(1, tEntity_Class::tEntity_Class_Monster);
    CBiology& wolf = Add(2, {0, 10});
    int lost = 0;
    const auto shoot = [&] {
        return Ref<SceneObject>(Bullet::Throw({.effect = kKnife,
                                               .caster = archer.get(),
                                               .target = &wolf,
                                               .speed = 10,
                                               .onHit = Count(),
                                               .onLost = [&lost] { ++lost; }}));
    };
    // It follows for five times as long as the way would have taken.
    const Ref<SceneObject> tired = shoot();
    Run(0.5);
    wolf.Walk().Warp({0, 99});
    Run(4.3);
    EXPECT_TRUE(tired);
    Run(0.4);
    EXPECT_FALSE(tired);
    EXPECT_EQ(lost, 1);
    const Ref<SceneObject> orphan = shoot();
    Run(0.5);
    archer.reset();
    Run(0.1);
    EXPECT_FALSE(orphan);
    EXPECT_EQ(lost, 2);
    EXPECT_EQ(m_hits, 0);
}

TEST_F(BulletTest, ItFliesToAPlaceFasterAndFasterOrInACurve) {
    const Ref<SceneObject> fast =
        Bullet::Throw({.effect = kKnife, .to = {0, 0, 9}, .speeds = {{0, 0}, {1, 10}}, .onHit = Count()});
    const Ref<SceneObject> high =
        Bullet::Throw({.effect = kKnife, .to = {0, 0, 9}, .arcSeconds = 1, .onHit = Count()});
    Run(0.9);
    ASSERT_TRUE(fast && high);
    EXPECT_NEAR(fast->Position().z, 4, 0.6f);
    EXPECT_EQ(high->Position(), Vec3(0, 0.5f, 0));
    Run(0.6);
    EXPECT_EQ(m_hits, 1);
    EXPECT_GT(high->Position().z, 2);
    Run(0.7);
    EXPECT_EQ(m_hits, 2);
}

}  // namespace
