/*
 * Gives a new player the main hero and the first place of the squad to it, sends the roster and
 * then the squad when a player enters, and answers requests for a single hero.
 */
#include "Brisol/messages/HeroMessages.h"
#include "server/Game.h"
#include "server/Heroes.h"

namespace {

constexpr int kMainHero = 1;

void GiveMainHero(Player& player) {
    TOVUHeroInfo* hero = AddHero(player, kMainHero, player.Level());
    hero->bMain = true;
    hero->bBattle = 1;
    player.squad[0] = hero->nOnlyHeroID;
}

void SendHeroes(Player& player) {
    Msg_S_C_Ack_Tovu_HeroData roster;
    std::copy(player.heroes.begin(), player.heroes.end(), roster.lstHeroData.begin());
    player.Send(roster);
    player.Send(Msg_S_C_Ack_Tovu_HeroData_Battle{player.squad});
}

void SendHero(Player& player, const Msg_C_S_Req_Tovu_Hero_Info& request) {
    // The id comes from the client, so it may fit no hero; then nothing is sent.
    if (const TOVUHeroInfo* hero = player.FindHero(request.dwOnlyHeroID)) player.ShowHero(*hero);
}

const Rules kHeroes("Heroes", [](Game& game) {
    game.OnNewPlayer(GiveMainHero, Game::Entry::Heroes);
    game.OnEnter(SendHeroes, Game::Entry::Heroes);
    game.OnRequest(SendHero);
});

}  // namespace
