/*
 * Checks what players are told about whatever is around them in a town: other players, beasts,
 * fallen things, traps and boxes. GameTalk is one client and Other a second one in the same game,
 * so what one does can be read from the messages the other gets. The clock has to be moved with
 * Advance and followed by Tick before beasts stroll or come back.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CPosChangePackage.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/tables/MapPointTables.h"
#include "server/GameTalk.h"
#include "server/Maps.h"
#include "server/Sight.h"

namespace {

constexpr int kTown = 7;

/// Another player of the same game, and what that client was told.
class Other {
public:
    explicit Other(Game& game) : player(game.PlayerOf({.name = "白衣客", .id = 10002, .level = 15})) {
        game.Enter(player);
    }
    // Goes through the whole outbox and keeps the messages of type T that can be read, each with
    // the id from its header, which tells whom it is about. Messages of other types are passed
    // over.
    template <typename T>
    std::vector<std::pair<std::int16_t, T>> News() {
        std::vector<std::pair<std::int16_t, T>> news;
        for (const Bytes& message : player.game.TakeOutbox(player)) {
            T one;
            if (ReadHeader(message).m_stMsgType == T::kMsg.type &&
                ReadBody(ByteView(message).subspan(wire_size<MsgHeader>), one))
                news.emplace_back(ReadHeader(message).m_stID, one);
        }
        return news;
    }
    template <typename T>
    void Say(const T& request) {
        player.game.Hear(player, WriteMessage(request));
    }
    Player& player;
};

// Needs nothing but Say, so it serves both kinds of client. A change of map takes two messages:
// the flight, then the word that the map is loaded.
template <typename Who>
void GoTo(Who& who, int map) {
    who.Say(Msg_C_S_Req_Tovu_FlyToMap{.nMapID = map});
    who.Say(Msg_C_S_Req_Tovu_MapLoaded{map});
}

TEST(SightRulesTest, PlayersOfATownSeeEachOther) {
    GameTalk talk;
    Other other(talk.game);
    GoTo(other, kTown);
    // The result is dropped on purpose: the call clears the outbox, so the next one shows what the
    // second arrival brought.
    other.News<MsgExitMySight>();
    GoTo(talk, kTown);
    const auto here = talk.News<MsgPlayerEnterMySight>();
    ASSERT_TRUE(here);
    EXPECT_EQ(here->dwPlayerCharacterID, other.player.id);
    const auto came = other.News<MsgPlayerEnterMySight>();
    ASSERT_EQ(came.size(), 1u);
    EXPECT_EQ(came[0].first, talk.player.Ids().object);

    const auto name = talk.Ask<MsgAckCharInfo>(MsgQueryCharInfo{other.player.Ids().object});
    ASSERT_TRUE(name);
    EXPECT_EQ(name->szDisplayName, "白衣客");

    talk.Say(MsgReqChangeOwnAttribute{});  // hides the title
    EXPECT_EQ(other.News<MsgReqChangeOwnAttribute>().size(), 1u);

    talk.Say(Msg_C_S_CheckMovePos{.vEndPos = {25, 0, 16.5f}, .bMove = true});
    const auto moves = other.News<MsgPosChange>();
    ASSERT_EQ(moves.size(), 1u);
    const auto places = CPosChangePackage::LoadPackMsg(moves[0].second);
    ASSERT_EQ(places.size(), 1u);
    EXPECT_EQ(places[0].vPos, Vec3(25, 0, 16.5f));

    talk.Say(Msg_C_S_ReturnMainCity{});
    EXPECT_EQ(other.News<MsgExitMySight>().size(), 1u);
    // The player must be back in town for his leaving to be seen. Earlier farewells are cleared,
    // so the one counted next comes from Leave.
    GoTo(talk, kTown);
    other.News<MsgExitMySight>();
    talk.game.Leave(talk.player);
    EXPECT_EQ(other.News<MsgExitMySight>().size(), 1u);
}

TEST(SightRulesTest, ABeatenBeastLeavesSomethingBehind) {
    constexpr int kWolf = 10719;
    GameTalk talk(30);
    GoTo(talk, kTown);
    // BeastAt gives the number of the beast standing at that point, and 0 while it is beaten.
    ASSERT_EQ(BeastAt(talk.player, kWolf), 2001);
    talk.Say(Msg_C_S_Req_CheckpointChallenge{.nMapID = kTown, .nElementID = kWolf});
    const auto blow = talk.News<MsgSeeAttack3>();  // before it falls
    ASSERT_TRUE(blow && blow->results.size() == 1);
    EXPECT_EQ(blow->results.front().nTagHp, 0);
    const auto left = talk.News<MsgItemEnterMySight>();
    ASSERT_TRUE(left);
    EXPECT_EQ(BeastAt(talk.player, kWolf), 0);
    const std::int64_t before = talk.player.Count(left->ustItemId);
    talk.Say(MsgPickItem{.stItemCharID = 3001});
    EXPECT_TRUE(talk.News<MsgExitMySight>());
    talk.Say(MsgPickItem{.stItemCharID = 3001});  // there is only one
    EXPECT_EQ(talk.player.Count(left->ustItemId), before + 1);
    // Three minutes are enough for the beast's return, but it takes the Tick to put it back.
    talk.game.Advance(std::chrono::minutes(3));
    talk.game.Tick();
    EXPECT_EQ(BeastAt(talk.player, kWolf), 2001);
}

TEST(SightRulesTest, ABeastStandsStillBeforeAPlayer) {
    constexpr int kWolf = 10719;
    GameTalk talk;
    Other other(talk.game);
    GoTo(other, kTown);
    // Plays a minute second by second, because one jump of 60 seconds would give the beast a
    // single Tick. Only moves with the wolf's id in the header count.
    const auto strolls = [&] {
        int count = 0;
        for (int second = 0; second < 60; ++second) {
            talk.game.Advance(std::chrono::seconds(1));
            talk.game.Tick();
            for (const auto& [who, move] : other.News<MsgPosChange>()) count += who == kWolf;
        }
        return count;
    };
    EXPECT_GT(strolls(), 0);
    const CMapPointPair& home = *talk.game.Table<CMapPointTable>().Find(kWolf);
    other.Say(Msg_C_S_CheckMovePos{.vEndPos = {home.m_fX, 0, home.m_fY}, .bMove = true});
    strolls();  // it may have been far from there, and comes back
    EXPECT_EQ(strolls(), 0);
}

TEST(SightRulesTest, TrapsShootAndBoxesOpen) {
    GameTalk talk(30);
    GoTo(talk, kTown);
    talk.Say(Msg_C_S_CheckMovePos{.vEndPos = {22, 0, 43}, .bMove = true});
    const auto shot = talk.News<MsgSeeAttack3>();
    // The size is checked before front() is read. The one who was hit must be the player who
    // walked up.
    ASSERT_TRUE(shot && shot->results.size() == 1);
    EXPECT_EQ(shot->results.front().stTargetWho, talk.player.Ids().object);
    talk.Say(Msg_C_S_CheckMovePos{.vEndPos = {20, 0, 47}, .bMove = true});
    EXPECT_TRUE(talk.News<MsgItemEnterMySight>());
}

}  // namespace
