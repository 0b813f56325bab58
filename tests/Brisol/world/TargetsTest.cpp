/*
 * Checks whom a strike or skill can reach: the creatures in a circle, sector or rectangle, the
 * single nearest one, the cut to a skill's limit and the PK rules, and also where summoned
 * monsters and random points are placed. The creatures stand in the Creatures singleton, where the
 * fixture puts the player at (10, 10) before a test turns him and adds others around him. The
 * queries work from their places, headings and flags. As the singleton outlives a test, the
 * fixture empties it on destruction.
 */
#include "Brisol/world/Targets.h"

#include <gtest/gtest.h>

#include "Brisol/tables/CPartDamge.h"
#include "Brisol/world/Creatures.h"
#include "platform/Random.h"

namespace {

class TargetsTest : public testing::Test {
protected:
    ~TargetsTest() override { Creatures::Instance()->Clean(); }
    static CBiology& Add(Vec2 place, tEntity_Class kind = tEntity_Class::tEntity_Class_Monster) {
        Creatures& all = *Creatures::Instance();
        // Creatures takes the object over, so the reference handed out is good only until Clean.
        CBiology& creature = all.Add(std::make_unique<CBiology>(all.NewId(), kind));
        creature.Walk().Warp(place);
        return creature;
    }
    CBiology& m_me = Add({10, 10}, tEntity_Class::tEntity_Class_Player);
};

TEST_F(TargetsTest, AreasLieWhereTheCasterLooks) {
    m_me.Walk().TurnTo(90);  // along x
    CBiology &front = Add({15, 10}), &left = Add({10, 13}), &behind = Add({8, 10});
    using List = std::vector<CBiology*>;
    // The list runs from the nearest outwards: behind is 2 away, left 3, and front 5, which is
    // just the radius and still inside. The player himself isn't in it.
    EXPECT_EQ(GetNearestBiologys(m_me, {.fCircleRadius = 5, .fAngle = 360}), (List{&behind, &left, &front}));
    EXPECT_EQ(GetNearestBiologys(m_me, {.fCircleRadius = 5, .fAngle = 90}), List{&front});
    // 200 degrees reach 100 to either side, so left at 90 is in and behind at 180 is out.
    EXPECT_EQ(GetNearestBiologys(m_me, {.fCircleRadius = 5, .fAngle = 200}), (List{&left, &front}));
    TargetArea rect{.fRectWidth = 4, .fRectHeight = 6, .fCastDistance = 5};  // from 2 to 8 metres in front
    EXPECT_EQ(GetNearestBiologys(m_me, rect), List{&front});
    front.Walk().Warp({11.5f, 10});
    // 1.5 in front is short of the rectangle's near edge at 5 - 6 / 2 = 2.
    EXPECT_EQ(GetNearestBiologys(m_me, rect), List{});
    // Whose body reaches into a circle stands in it.
    behind.Walk().Warp({7.6f, 10});
    EXPECT_EQ(GetNearestBiologys(m_me, {.fCircleRadius = 2}), (List{&front, &behind}));
    // Half of 359 is 179.5 degrees, and the one straight behind is 180 away from the heading.
    EXPECT_EQ(GetNearestBiologys(m_me, {.fCircleRadius = 2, .fAngle = 359}), List{&front});
    behind.Walk().Warp({8, 10});
    front.Walk().Warp({11.5f, 10});
    // A rectangle without height counts as no area.
    rect.fRectHeight = 0;
    EXPECT_EQ(rect.GetCheckAurasDistanceType(), ECheckAurasType::eCAT_Max);

    Add({10.5f, 10}, tEntity_Class::tEntity_Class_Player);  // nobody turns to another player by himself
    // The other player is only 0.5 away and passed over; front follows at 1.5.
    EXPECT_EQ(GetNearestBiology(m_me, 9), &front);
    front.m_bKilled = true;
    behind.m_bInSight = false;
    EXPECT_EQ(GetNearestBiology(m_me, 9), &left);
    // left is the nearest that still counts, but stands 3 away.
    EXPECT_EQ(GetNearestBiology(m_me, 1), nullptr);
    left.SetHide(true, true);
    EXPECT_EQ(GetNearestBiology(m_me, 9), nullptr);
}

TEST_F(TargetsTest, CastsHaveShapes) {
    m_me.Walk().TurnTo(90);
    CBiology &front = Add({13, 10}), &left = Add({10.5f, 14}), &behind = Add({8.2f, 10.5f});
    using List = std::vector<CBiology*>;
    const auto hit = [this](std::uint16_t type) {
        // Every type gets the same measures, so the type alone decides who is hit.
        CPartDamge damage{.shCastType = type, .fRadius = 5, .fWidth = 2, .fHeight = 4, .fCastDistance = 3};
        return GetNearestBiologys(m_me, TargetArea::Of(damage));
    };
    EXPECT_EQ(hit(0), List{});
    // Distances are about 1.87, 3 and 4.03, all within the radius of 5.
    EXPECT_EQ(hit(3), (List{&behind, &front, &left}));
    EXPECT_EQ(hit(4), List{&front});
    EXPECT_EQ(hit(7), List{&front});  // from the front to the right
    EXPECT_EQ(hit(9), List{&behind});
    EXPECT_EQ(hit(10), List{&front});
    EXPECT_EQ(hit(11), List{});
}

TEST_F(TargetsTest, SummonedMonstersStandAroundTheirCaller) {
    Random random(7);
    m_me.Walk().TurnTo(0);
    struct Case {
        int index, flag;
        Vec2 place;
        float heading;
    };
    // With heading 0 the caller looks along y, so flag 1 is to his right, 3 in front, and 2 and 4
    // behind. The fourth in front stands 2 to the left and 4 ahead, and turns outwards by atan(2 /
    // 4) = 26.565 degrees.
    for (const Case& c : {Case{1, 1, {14, 10}, 90}, Case{2, 2, {10, 6}, 0}, Case{1, 3, {10, 14}, 0},
                          Case{4, 3, {8, 14}, -26.565f}, Case{2, 4, {9, 6}, 0}}) {
        const SummonPlace place = CalcNewPosAndRotate(m_me, c.index, 4, 4, c.flag, random);
        EXPECT_LT(glm::distance(place.place, c.place), 0.01f) << c.index << ' ' << c.flag;
        EXPECT_NEAR(place.heading, c.heading, 0.01) << c.index << ' ' << c.flag;
    }
    // Flag 0 leaves the direction open, so just the distance can be checked.
    EXPECT_LE(glm::distance(CalcNewPosAndRotate(m_me, 1, 4, 4, 0, random).place, Vec2(10, 10)), 4.01f);
}

TEST_F(TargetsTest, ASkillReachesTheNearestUpToItsLimit) {
    CBiology &far = Add({19, 10}), &near = Add({11, 10}), &middle = Add({10, 6});
    std::vector<CBiology*> targets{&far, &near, &middle};
    CheckBySkillMaxTargetNum(targets, m_me, 3);
    EXPECT_EQ(targets.size(), 3u);
    CheckBySkillMaxTargetNum(targets, m_me, 2);
    // At distances 9, 1 and 4, far is dropped and the others come out nearest first.
    EXPECT_EQ(targets, (std::vector<CBiology*>{&near, &middle}));
}

TEST_F(TargetsTest, WhomThePlayerMayAttack) {
    using enum PKMode;
    const CBiology& monster = Add({1, 1});
    const CBiology& npc = Add({1, 1}, tEntity_Class::tEntity_Class_Npc);
    EXPECT_TRUE(IsTargetCanPK(&monster, PKMODE_PEACE, false));
    EXPECT_FALSE(IsTargetCanPK(&npc, PKMODE_FREE, false));
    EXPECT_FALSE(IsTargetCanPK(nullptr, PKMODE_FREE, false));
    // The player's own body serves as the player to be attacked. The last argument spares him
    // under PKMODE_FAMILY but not under PKMODE_FREE.
    EXPECT_TRUE(IsTargetCanPK(&m_me, PKMODE_FREE, true));
    EXPECT_FALSE(IsTargetCanPK(&m_me, PKMODE_TEAM, false));
    EXPECT_FALSE(IsTargetCanPK(&m_me, PKMODE_FAMILY, true));
    EXPECT_TRUE(IsTargetCanPK(&m_me, PKMODE_FAMILY, false));
}

TEST_F(TargetsTest, Places) {
    EXPECT_EQ(GetCampPosIndex(6, 0), 2);
    EXPECT_EQ(GetCampPosIndex(6, 5), 1);
    EXPECT_EQ(GetCampPosIndex(6, 6), 0);
    EXPECT_EQ(GetCampPosIndex(5, 3), 0);
    EXPECT_EQ(GetCampPosIndex(1, 1), 0);
    // The number is added to a base that depends on class and flag, here 10000 and 200000; an Npc
    // gets 0.
    EXPECT_EQ(CreateOnlyID(tEntity_Class::tEntity_Class_Monster, false, 7), 10'007);
    EXPECT_EQ(CreateOnlyID(tEntity_Class::tEntity_Class_Pet, true, 7), 200'007);
    EXPECT_EQ(CreateOnlyID(tEntity_Class::tEntity_Class_Npc, false, 7), 0);
    Random random(7);
    const std::vector<Vec2> points = GenRandomPointInCircle(10, 4, random);
    ASSERT_EQ(points.size(), 4u);
    for (const Vec2& point : points) {
        // Points keep at least 1 away from the centre; the bounds leave 0.01 for rounding.
        EXPECT_GE(glm::length(point), 0.99f);
        EXPECT_LE(glm::length(point), 10.01f);
    }
    EXPECT_GT(points[0].y, 0);  // a quarter each, clockwise from the top
    EXPECT_LT(points[1].y, 0);
    EXPECT_LT(points[2].x, 0);
    EXPECT_GT(points[3].y, 0);
}

}  // namespace
