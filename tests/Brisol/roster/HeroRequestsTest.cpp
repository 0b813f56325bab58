/*
 * Calls the request functions of WQ_HeroDataNet directly, without windows. Their result tells
 * whether a request was sent: false means that the client refused by itself. The tests set up the
 * hero on the server, show it to the client and then ask; where the server's work matters, Settle
 * brings in the answer before the hero is read.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/roster/WQ_HeroDataNet.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"

namespace {

/// Requests that the client refuses by itself, and what the server makes of the others.
class HeroRequestsTest : public GameFixture {
protected:
    static CHero& Hero() { return *GameHeroMgr::GetInstance()->GetMainHero(); }
};

TEST_F(HeroRequestsTest, PillsNeedAHeroWhoLacksSomethingAndAPill) {
    constexpr std::uint16_t kHealthPill = 5701, kNoPill = 5702;
    using Net = WQ_HeroDataNet;
    // Full health is refused first, and its tip is the only one.
    EXPECT_FALSE(Net::Send_C_S_Hero_Medicine_HealthState(Hero().OnlyID(), kNoPill));
    EXPECT_EQ(Tips(), std::vector<std::string>{"满健康值"});
    Server([](Player& player) {
        player.MainHero().ustHealthState = 50;
        player.ShowHero(player.MainHero());
        // Takes away as many as there are, so that none is left whatever the account began with.
        player.Take(kNoPill, player.Count(kNoPill));
        player.Give(kHealthPill);
    });
    // Drops the tips that the changes above may have raised, so that the two refusals can be
    // counted.
    Tips();
    EXPECT_FALSE(Net::Send_C_S_Hero_Medicine_HealthState(Hero().OnlyID(), kNoPill));
    EXPECT_FALSE(Net::Send_C_S_Hero_Medicine_Exp(Hero().OnlyID(), kNoPill));
    EXPECT_EQ(Tips().size(), 2u);
    EXPECT_TRUE(Net::Send_C_S_Hero_Medicine_HealthState(Hero().OnlyID(), kHealthPill));
    Settle();
    // The hero had 50, and the pill adds 20.
    EXPECT_EQ(Hero().GetHealth(), 70);
}

TEST_F(HeroRequestsTest, TheFirstThirtyLevelsTakePointsBackForNothing) {
    // Sets the level on the server and shows the hero before asking, because the client judges by
    // its own copy.
    const auto reset = [this](std::uint16_t level) {
        Server([level](Player& player) {
            player.MainHero().nLevel = level;
            player.ShowHero(player.MainHero());
        });
        return WQ_HeroDataNet::Send_C_S_Hero_ResetBit(Hero().OnlyID());
    };
    // Level 30 is the last that pays nothing. From 31 on the request is refused until the player
    // has item 60053.
    EXPECT_TRUE(reset(30));
    EXPECT_FALSE(reset(31));
    Server([](Player& player) { player.Give(60053); });
    EXPECT_TRUE(reset(31));
}

TEST_F(HeroRequestsTest, OrdinarySkillsChangePlacesAmongThemselves) {
    // 1603 and 1605 are ordinary, 1613 is of another use.
    Server([](Player& player) {
        TOVUHeroInfo& hero = player.MainHero();
        hero.vCharSkill = {};
        // The ordinary skills lie in places 0 and 3, with another kind between them and place 2
        // empty.
        hero.vCharSkill[0] = {1603, 1, 1, 1};
        hero.vCharSkill[1] = {1613, 1, 1, 1};
        hero.vCharSkill[3] = {1605, 1, 1, 1};
        player.ShowHero(hero);
    });
    const auto order = [](std::vector<std::uint16_t> skills) {
        return WQ_HeroDataNet::Send_C_S_Hero_Miji_Queue(Hero().OnlyID(), skills);
    };
    EXPECT_FALSE(order({1603, 1605}));  // as it is
    // The list must name each ordinary skill exactly once, so one left out or given twice is
    // refused.
    EXPECT_FALSE(order({1605}));
    EXPECT_FALSE(order({1605, 1605}));
    ASSERT_TRUE(order({1605, 1603}));
    Settle();
    const auto& skills = Hero().m_HeroInfo.vCharSkill;
    // The new order fills only the places that ordinary skills held: 1605 goes to 0 and 1603 to 3,
    // while 1613 stays in 1.
    EXPECT_EQ(skills[0].ustSkillID, 1605);
    EXPECT_EQ(skills[1].ustSkillID, 1613);
    EXPECT_EQ(skills[3].ustSkillID, 1603);
}

}  // namespace
