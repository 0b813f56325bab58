/*
 * Checks which mouse image a creature gets and where a click on it sends the player: to a spot
 * before an NPC, but right onto a dropped item.
 */
#include "Brisol/world/MouseImage.h"

#include <gtest/gtest.h>

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CItem.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameNpcMgr.h"
#include "support/GameFixture.h"

namespace {

using MouseImageTest = GameFixture;

TEST_F(MouseImageTest, OneStepsBeforePeopleAndOntoThings) {
    constexpr int kTown = 7, kSmith = 3002;
    EnterMap(kTown);
    CMainRolePlayer& body = *GameMain::m_GameMainPlayer->Body();
    CNpc* smith = GameNpcMgr::GetByNpcID(kSmith);
    ASSERT_TRUE(smith);
    EXPECT_EQ(MouseImageOf(*smith, body), MouseImage::eShop);
    EXPECT_EQ(MouseImageOf(*GameNpcMgr::GetByNpcID(3001), body), MouseImage::eDialog);
    ASSERT_TRUE(OnProcess_PickTarget(*smith, body));
    const float heading = smith->Walk().Heading() * kDegree;
    // The way from the smith to the goal must be about a metre long and point along his heading,
    // hence a dot product above 0.5.
    const Vec2 way = body.Walk().Goal() - smith->GetPlace();
    EXPECT_NEAR(glm::length(way), 1, 0.5f);
    EXPECT_GT(glm::dot(way, Vec2(std::sin(heading), std::cos(heading))), 0.5f);  // he sees the player
    // Once the player stands on that spot, a second click must not send him elsewhere.
    body.Walk().Warp(smith->GetPlace() + way);
    ASSERT_TRUE(OnProcess_PickTarget(*smith, body));
    EXPECT_LT(glm::distance(body.Walk().Goal(), body.GetPlace()), 1);  // one is there already

    CItem& chest = Creatures::Instance()->Add(std::make_unique<CItem>(78, CItem::Drop{.owner = 999}));
    // About three metres off, so a goal within 0.5 of the chest can't be the player's old place.
    const Vec2 place = body.GetPlace() + way * 3.0f;
    chest.Walk().Warp(place);
    EXPECT_EQ(MouseImageOf(chest, body), MouseImage::ePickup);
    ASSERT_TRUE(OnProcess_PickTarget(chest, body));
    EXPECT_LT(glm::distance(body.Walk().Goal(), place), 0.5f);
}

}  // namespace
