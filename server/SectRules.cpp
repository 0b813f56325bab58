#include "server/Game.h"
#include "server/Heroes.h"

// The book without words teaches a sword of its own. Who has read it belongs to its school, and so does who
// begins as no beginner.

namespace {

constexpr int kBook = 3001, kDone = -1, kPastTheBook = 10;
constexpr std::uint16_t kFallingPlum = 2;

bool Join(Player& player) {
    TOVUHeroInfo& hero = player.MainHero();
    if (hero.ustCamp != 0 || (player.Variable(kBook) != kDone && player.Level() < kPastTheBook)) return false;
    hero.ustCamp = kFallingPlum;
    UpdateFightData(player, hero);
    player.ShowHero(hero);
    return true;
}

const Rules kSect("Sect", [](Game& game) {
    game.OnEnter([](Player& player) { Join(player); });
    game.OnSecond([](Player& player) {
        if (Join(player)) player.Tell("书里的剑有了名字：你是落梅派的人了");
    });
});

}  // namespace
