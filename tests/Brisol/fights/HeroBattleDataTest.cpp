/*
 * Checks the client's book of heroes: how server replies change the squad, which squad requests
 * are refused before they are sent, and what a hero's power comes to. The first test fills the
 * hero pack, then feeds replies through NetworkUtility::ProcessMsg, so the later requests depend
 * on the squad those replies left behind. The second calls GetHeroFight directly on heroes that
 * are in no pack.
 */
#include "Brisol/fights/HeroBattleData.h"

#include <gtest/gtest.h>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroTables.h"
#include "Utilites/net/NetworkUtility.h"
#include "support/GameFixture.h"

namespace {

using Request = Msg_C_S_Req_HeroBattle;

class HeroBattleDataTest : public GameFixture {};

TEST_F(HeroBattleDataTest, TheSquadFollowsTheServer) {
    const CHeroData main{.bMain = true, .nOnlyHeroID = 1, .nFight = 100, .nQuality = 2};
    const CHeroData friendly{.nOnlyHeroID = 2, .nFight = 50, .nQuality = 1};
    const CHeroData rare{.nOnlyHeroID = 3, .nFight = 70, .nQuality = 5};
    HeroBattleData::UpdateHeroPack(std::array{main, friendly, rare});
    const auto hear = [](const auto& message) { NetworkUtility::ProcessMsg(WriteMessage(message)); };
    hear(MSG_S_C_ACK_HeroBattle{MSG_S_C_ACK_HeroBattle::e_Succeed, {main}});
    // This reply reports a failure and carries an empty list. The list must not be taken over: the
    // power stays at the main hero's 100 instead of falling to 0.
    hear(MSG_S_C_ACK_HeroBattle{MSG_S_C_ACK_HeroBattle::e_Lost, {}});
    EXPECT_EQ(HeroBattleData::GetHeroPower(), 100u);
    const std::vector<CHeroData> all = HeroBattleData::GetHeroAllList();
    ASSERT_EQ(all.size(), 3u);
    // Hero 3 was handed in last but stands before hero 2, having both the higher quality and the
    // higher fight value.
    EXPECT_EQ(all[1].nOnlyHeroID, 3u);

    // Empties the tips gathered so far, so that the two counted below come from the two refused
    // requests alone.
    Tips();
    const auto ask = HeroBattleData::SendMsg_C_S_Req_HeroBattle;
    EXPECT_FALSE(ask(Request::eHeroBattle_AddHero, main, {}, 0));
    EXPECT_FALSE(ask(Request::eHeroBattle_DownHero, main, {}, 0));
    EXPECT_EQ(Tips().size(), 2u);
    // Place 5 is refused while place 4 is accepted two lines on, which fixes the last valid index.
    EXPECT_FALSE(ask(Request::eHeroBattle_SwapHero, main, {}, 5));
    EXPECT_TRUE(ask(Request::eHeroBattle_AddHero, friendly, {}, 0));
    EXPECT_TRUE(ask(Request::eHeroBattle_SwapHero, main, {}, 4));
    hear(MSG_S_C_ACK_UpdateSquadHeroInfo{{.bMain = true, .nOnlyHeroID = 1, .nFight = 130}});
    EXPECT_EQ(HeroBattleData::GetHeroPower(), 130u);
}

TEST_F(HeroBattleDataTest, LevelTransfersAndEquipmentMakeAHeroWorthMore) {
    constexpr std::int32_t kQuality = 77, kSword = 401;
    Cfg_Data::Instance()->m_mapHeroUpPower.Set(kQuality, 10);
    const std::int32_t first = CHeroTable::Instance()->GetHeroPair(1)->m_nInitialPower;
    CHeroData hero{.ustHeroCsvID = 1, .nOnlyHeroID = 5, .ustTransfer = 2, .nLevel = 10};
    // Level 10 brings 50 and transfer 2 brings 200, less 1 makes 249. At 10 power each that is
    // 2490 above the initial power.
    EXPECT_EQ(HeroBattleData::GetHeroFight(hero, kQuality), first + 10 * (5 * 10 + 50 * 4 - 1));
    // No step is set for this quality, so level and transfers add nothing.
    EXPECT_EQ(HeroBattleData::GetHeroFight(hero, kQuality + 1), first);
    hero.nEquipID = kSword;
    EXPECT_GT(HeroBattleData::GetHeroFight(hero, kQuality + 1), first);
    hero.ustTransfer = hero.nLevel = 65535;
    // The product exceeds 32 bits and must stop at the maximum rather than wrap round.
    EXPECT_EQ(HeroBattleData::GetHeroFight(hero, kQuality), std::numeric_limits<std::int32_t>::max());
    EXPECT_EQ(HeroBattleData::GetHeroFight({.ustHeroCsvID = 9999}, kQuality), 0);
}

}  // namespace
