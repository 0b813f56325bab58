/*
 * Tests fighting on the map itself, blow by blow, as time passes on the server. The fixture brings
 * a player of level 30 to the town, and its helpers walk up to the wolf, strike it or let a second
 * go by. Their order matters: a strike needs the player close by, and the wolf strikes back only
 * as time passes.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/SightMessages.h"
#include "server/GameTalk.h"
#include "server/Maps.h"
#include "server/Sight.h"

namespace {

constexpr int kTown = 7;
constexpr std::int16_t kWolf = 10719;

/// In front of the wolf of the first town.
class BlowRulesTest : public testing::Test {
protected:
    void SetUp() override {
        m_talk.Say(Msg_C_S_Req_Tovu_FlyToMap{.nMapID = kTown});
        m_talk.Say(Msg_C_S_Req_Tovu_MapLoaded{kTown});
    }
    // Looks up the wolf's place anew on each call. The place is flat, so its y becomes the third
    // coordinate. It must still have a place, or there is nothing to dereference.
    void GoThere() {
        const Vec2 place = *PlaceOfBeast(m_talk.player, kWolf);
        m_talk.Say(Msg_C_S_CheckMovePos{.vEndPos = {place.x, 0, place.y}});
    }
    std::optional<MsgSeeAttack3> Strike(int skill = 1000) {
        return m_talk.Ask<MsgSeeAttack3>(MsgQueryAttack2{
            .bCharTarget = true, .stWho = kWolf, .stSkill = static_cast<std::int16_t>(skill)});
    }
    // Reports the player's own position first, so he stays where he is. The clock moves before the
    // tick, which then does what has come due; empty if nobody struck.
    std::optional<MsgSeeAttack3> WaitASecond() {
        m_talk.Say(Msg_C_S_CheckMovePos{.vEndPos = m_talk.player.record.otherdataclient_1.sclient0.pos.vPos});
        m_talk.game.Advance(std::chrono::seconds(1));
        m_talk.game.Tick();
        return m_talk.News<MsgSeeAttack3>();
    }
    GameTalk m_talk{30};
};

TEST_F(BlowRulesTest, ABeastFallsByBlowsAndStrikesBack) {
    EXPECT_FALSE(Strike());  // from far away
    GoThere();
    EXPECT_FALSE(Strike(9999));
    const auto blow = Strike();
    ASSERT_TRUE(blow && blow->results.size() == 1);
    EXPECT_LT(blow->results[0].nTagHp, 100);
    EXPECT_TRUE(m_talk.News<MsgCharAttrChanged>());  // how healthy the player is
    GoThere();
    const auto bite = WaitASecond();
    ASSERT_TRUE(bite && bite->results.size() == 1);
    EXPECT_EQ(bite->results[0].stTargetWho, m_talk.player.Ids().object);
    // Five blows fit into one second and the sixth is refused, so each round ends by waiting. The
    // bound stops a wolf that will not fall.
    for (int i = 0; i < 12 && BeastAt(m_talk.player, kWolf) != 0; ++i) {
        GoThere();
        for (int blow = 0; blow < 5; ++blow) Strike();
        EXPECT_FALSE(Strike());  // nobody is that fast
        WaitASecond();
    }
    EXPECT_EQ(BeastAt(m_talk.player, kWolf), 0);
}

TEST_F(BlowRulesTest, WhoComesBackAfterTheLastBlowFindsNobodyDying) {
    std::optional<MsgSeeAttack3> last;
    while (!last || last->results[0].nTagHp > 0) {
        GoThere();
        if (const auto blow = Strike()) last = blow;
        // No waiting after the last blow, or the wolf would already be gone before the player
        // leaves.
        if (last && last->results[0].nTagHp > 0) WaitASecond();
    }
    EXPECT_NE(BeastAt(m_talk.player, kWolf), 0);  // it falls a moment later
    m_talk.game.Leave(m_talk.player);
    m_talk.game.Enter(m_talk.player);
    m_talk.Say(Msg_C_S_Req_Tovu_MapLoaded{kTown});
    EXPECT_EQ(BeastAt(m_talk.player, kWolf), 0);
    m_talk.game.Advance(std::chrono::seconds(1));
    m_talk.game.Tick();
    // The fall was settled when he came back, so the later tick must not report it again.
    EXPECT_FALSE(m_talk.News<MsgExitMySight>());
}

TEST_F(BlowRulesTest, WhoIsBeatenIsHealthyAgainAtHome) {
    GoThere();
    ASSERT_TRUE(Strike());
    std::optional<MsgSeeAttack3> last;
    for (int i = 0; i < 60; ++i) {
        GoThere();
        if (const auto bite = WaitASecond()) last = bite;
    }
    ASSERT_TRUE(last);
    EXPECT_EQ(last->results[0].nTagHp, 0);
    // Being near rules out distance as the reason for the refusal.
    GoThere();
    EXPECT_FALSE(Strike());
    // Who comes now sees it.
    Player& other = m_talk.game.PlayerOf({.name = "白衣客", .id = 10002, .level = 15});
    m_talk.game.Enter(other);
    m_talk.game.Hear(other, WriteMessage(Msg_C_S_Req_Tovu_FlyToMap{.nMapID = kTown}));
    m_talk.game.Hear(other, WriteMessage(Msg_C_S_Req_Tovu_MapLoaded{kTown}));
    // Starts at 100, so that a 0 can only come from the message.
    MsgPlayerEnterMySight seen{.nHp = 100};
    for (const Bytes& message : m_talk.game.TakeOutbox(other))
        if (ReadHeader(message).m_stMsgType == seen.kMsg.type)
            ReadBody(ByteView(message).subspan(wire_size<MsgHeader>), seen);
    EXPECT_EQ(seen.nHp, 0);
    m_talk.Say(Msg_C_S_ReturnMainCity{.bDie = true});
    m_talk.game.Advance(std::chrono::seconds(1));
    m_talk.game.Tick();
    const auto health = m_talk.News<MsgCharAttrChanged>();
    ASSERT_TRUE(health && health->changes.size() == 2);
    EXPECT_EQ(health->changes[1].data.i64Value, 100);
}

}  // namespace
