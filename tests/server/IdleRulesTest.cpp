/*
 * Checks what a squad earns, finds and regains while nobody does anything with it. Each test plays
 * one player through GameTalk, moves the clock by hand and looks at the counts and messages that
 * follow.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "server/GameTalk.h"

namespace {

TEST(IdleRulesTest, TheSquadEarnsAndFindsUntilItsBowlIsFull) {
    GameTalk talk;
    Player& player = talk.player;
    const std::int64_t coins = player.Count(1);
    const auto pass = [&talk](int minutes) {
        for (int i = 0; i < minutes; ++i) {
            // The clock is moved first and the Tick after it lets the game act on the new time, so
            // the two go in pairs, once a minute.
            talk.game.Advance(std::chrono::minutes(1));
            talk.game.Tick();
        }
    };
    pass(1);
    EXPECT_EQ(player.Count(1), coins + 10);  // what the first city pays
    player.SetVariable(3091, 1);
    pass(1);
    // 10 for the first minute and 10 + 1 for the second make 21.
    EXPECT_EQ(player.Count(1), coins + 21);  // a card adds a tenth
    player.SetVariable(3091, 0);
    pass(600);
    int found = 0;
    for (const CCharItemOverview& place : player.record.baseinfo.liveinfo.stTbowlItem)
        found += place.m_ustItemCount;
    EXPECT_EQ(found, 30);
    const std::int64_t ore = player.Count(201), herbs = player.Count(211);
    ASSERT_EQ(talk.Ask<Msg_S_C_TBowl_AckFetchItem>(Msg_C_S_TBowl_ReqFetchItem{})->ustResult,
              Msg_S_C_TBowl_AckFetchItem::E_SUCCESS);
    EXPECT_EQ(player.Count(201) + player.Count(211), ore + herbs + 30);
    // The first fetch has emptied the bowl, so the second has nothing to give.
    EXPECT_EQ(talk.Ask<Msg_S_C_TBowl_AckFetchItem>(Msg_C_S_TBowl_ReqFetchItem{})->ustResult,
              Msg_S_C_TBowl_AckFetchItem::E_NOT_ITEM);
}

TEST(IdleRulesTest, ANightAwayHealsTheSquad) {
    GameTalk talk;
    for (const int hours : {1, 8}) {
        talk.Say(Msg_C_S_Req_Tovu_Hero_Info{});
        talk.player.MainHero().ustHealthState = 50;
        talk.game.Leave(talk.player);
        talk.game.Advance(std::chrono::hours(hours));
        talk.game.Enter(talk.player);
        const auto roster = talk.News<Msg_S_C_Ack_Tovu_HeroData>();
        EXPECT_EQ(roster->lstHeroData[0].ustHealthState, hours == 1 ? 50 : 100);
    }
}

}  // namespace
