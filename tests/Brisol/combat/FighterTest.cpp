/*
 * Checks where a fighter's numbers come from: for others, from the attribute changes the server
 * sends, and for the player, from its own record. The first test pushes messages through the
 * fixture's server and waits for their effect, since they are not handled at the moment of the
 * push. The second needs no messages, for the body reads the very record that the player holds.
 */
#include "Brisol/combat/Fighter.h"

#include <gtest/gtest.h>

#include "Brisol/combat/FightingPower.h"
#include "Brisol/frame/GameMain.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/tables/CUpBaseAttrTable.h"
#include "Brisol/tables/CcharmodulusTable.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/LocalPlayer.h"
#include "support/GameFixture.h"
#include "support/TableText.h"

namespace {

using FighterTest = GameFixture;

TEST_F(FighterTest, TheServerTellsHowStrongSomebodyIs) {
    constexpr std::int16_t kId = 6001;
    Creatures& creatures = *Creatures::Instance();
    CPlayer& other = creatures.Add(std::make_unique<CPlayer>(kId, 20002));
    // The changes are applied in order, so of the two for attribute 0 the later 120 stays. An
    // unknown index such as 999 is passed over without harm to the others.
    MsgCharAttrChanged message{.changes = {{0, 0, {0, 250}},
                                           {1, 0, {0, 300}},
                                           {0, 0, {0, 120}},
                                           {6, 0, {0, 77}},
                                           {13, 0, {0, 9000}},  // rates come with whole records
                                           {45, 0, {0, 12}},
                                           {999, 0, {0, 1}}}};
    // The record carries its own count, which must agree with the list.
    message.iChangeCount = static_cast<std::int32_t>(message.changes.size());
    m_server.Push({WriteMessage(message, {kId})});
    // Waits for the last health, not for 250, which the same message replaces.
    ASSERT_TRUE(Until([&] { return other.GetWounds().GetHp() == 120; }));
    EXPECT_EQ(other.GetWounds().GetMaxHp(), 300);
    const CBaseFightInfo info = other.GetFighter()->Info();
    EXPECT_EQ(info.m_sFightLV2.sHPMax.GetFinalVal(), 300);
    EXPECT_EQ(info.m_sFightLV2.sAtt.GetFinalVal(), 77);
    EXPECT_EQ(info.m_sFightLV2.sHitRate.GetFinalVal(), 0);
    EXPECT_EQ(info.m_sFightLV1[BATTR_STRENGTH].GetFinalVal(), 0);  // what others have learned is hidden
    // Potions name the new health, and without any one is dead.
    const auto tell = [&](std::uint16_t which, std::int64_t value) {
        m_server.Push({WriteMessage(
            MsgCharAttrChanged{.iChangeCount = 1, .changes = {{which, 0, {0, value}}}}, {kId})});
    };
    // 24 brings the health to nothing and 23 sets it again; both name the value itself, and a
    // fighter with health is no longer dead.
    tell(24, 0);
    EXPECT_TRUE(Until([&] { return other.IsDied(); }));
    tell(23, 200);
    EXPECT_TRUE(Until([&] { return !other.IsDied(); }));
    EXPECT_EQ(other.GetWounds().GetHp(), 200);
}

TEST_F(FighterTest, ThePlayersBodyIsAsStrongAsItsRecord) {
    LocalPlayer& player = *GameMain::m_GameMainPlayer;
    CMainRolePlayer body(player.GetUid());
    // Compares addresses: the body refers to the record's numbers, so a change there needs no
    // copying.
    EXPECT_EQ(&body.GetFighter()->Info().m_sFightLV2, &player.Record().baseinfo.fight);
    FillTable<CcharmodulusTable>("1,150,50,30\n");
    FillTable<CUpBaseAttrTable>("2,a,,,,,,,,,,,,,20,,,,,,,,,,,,,,,,,,,,\n");
    // Chooses the row of CcharmodulusTable that begins with 1.
    player.Record().baseinfo.aptotic.usProfession = 1;
    // Clears what the login may have left, so that only the health counts.
    player.Record().baseinfo.fight = {};
    player.Record().baseinfo.fight.sHPMax.nbase = 1000;
    // Fits half of 1000 less the 20 in the second table.
    EXPECT_EQ(FightingPower::GetFightingPowerData(player), 480u);
}

}  // namespace
