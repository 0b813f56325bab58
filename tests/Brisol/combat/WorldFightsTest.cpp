/*
 * Checks what the player sees of fights in the world: who turns to whom, and when a number appears
 * over the one who is hit. Messages go straight to ProcessMsg, without the fixture's server, and
 * time passes only through Run. The numbers are counted below the one GameHUDMgr.
 */
#include <gtest/gtest.h>

#include "Brisol/combat/GameHUDMgr.h"
#include "Brisol/frame/GameMain.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/LocalPlayer.h"
#include "Brisol/worldmap/WQ_GameMain_FightTravel.h"
#include "Utilites/net/NetworkUtility.h"
#include "support/GameFixture.h"

namespace {

/// In a town, where somebody else stands beside the player.
class WorldFightsTest : public GameFixture {
protected:
    static constexpr std::int16_t kOther = 900;
    void SetUp() override {
        constexpr int kTown = 7;
        GameFixture::SetUp();
        ASSERT_TRUE(WQ_GameMain_FightTravel::ReqFlyToMap(kTown, true));
        // The body comes only some frames after the flight begins, and the tests need it as a
        // target.
        ASSERT_TRUE(Until([] { return Me().Body() != nullptr; }));
        Settle();
        Creatures::Instance()
            ->Add(std::make_unique<CBiology>(kOther, tEntity_Class::tEntity_Class_Monster))
            .Walk()
            .Warp({24, 18});
    }
    static LocalPlayer& Me() { return *GameMain::m_GameMainPlayer; }
    /// Numbers that are there.
    static std::size_t Numbers() {
        return GameHUDMgr::getSingleton()->Owner()->AllBelow<UIHUDEffect>().size();
    }
    template <typename T>
    static void Hear(const T& message, std::int16_t who) {
        // The header names the one who acts; true means only that a handler was found, even when
        // that one is unknown.
        EXPECT_TRUE(NetworkUtility::ProcessMsg(WriteMessage(message, {.object = who})));
    }
};

TEST_F(WorldFightsTest, ABlowTurnsToItsTargetAndIsFeltWhenItStrikesHome) {
    MsgSeeAttack3 blow{.ustSkillID = 1000};
    blow.results.push_back({.stTargetWho = Me().GetUid(), .stAttackerWho = kOther, .stTagNum = 12});
    blow.stResultNum = 1;
    // Starts nothing, so it adds no second number to the count below.
    Hear(blow, 999);  // nobody
    Hear(blow, kOther);
    // The blow is still on its way; its number must wait until it lands.
    Run(0.2);
    EXPECT_EQ(Numbers(), 0u);
    Run(1);
    EXPECT_EQ(Numbers(), 1u);
    // 180 and -180 are the same direction, hence the absolute value.
    EXPECT_NEAR(std::abs(Creatures::Instance()->FindBiology(kOther)->Walk().Heading()), 180, 1);
}

TEST_F(WorldFightsTest, TheOwnBlowHasBeenSeenBeforeTheServerTellsOfIt) {
    MsgSeeAttack3 blow{.ustSkillID = 1000};
    blow.results.push_back({.stTargetWho = kOther, .stTagNum = 12});
    blow.stResultNum = 1;
    Hear(blow, static_cast<std::int16_t>(Me().GetUid()));
    // The player's body must not strike a second time when the server repeats its blow, yet the
    // number still appears.
    EXPECT_FALSE(Me().Body()->State().IsInState(StateID::Attack));
    Run(1);
    EXPECT_EQ(Numbers(), 1u);
}

TEST_F(WorldFightsTest, DamageWithoutABlowIsFeltAtOnce) {
    MsgSeeDamage damage;
    // A negative number shows too, while the target 999 does not exist and is passed over: two
    // results, one number.
    damage.results.push_back({.stTargetWho = kOther, .stTagNum = -5});
    damage.results.push_back({.stTargetWho = 999, .stTagNum = 5});
    damage.stResultNum = 2;
    Hear(damage, 0);
    Run(0.1);
    EXPECT_EQ(Numbers(), 1u);
    // Nothing to see is expected of these; they must find a handler and get through the next
    // frames.
    Hear(MsgCastInefficacySkill{.ustSkillID = 1000}, kOther);
    Hear(MsgCastInefficacySkill{.ustSkillID = 4}, kOther);
    Run(0.1);
}

}  // namespace
