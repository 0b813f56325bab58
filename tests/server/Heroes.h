#pragma once
#include "Brisol/messages/HeroRecords.h"

class Game;
class Player;

// What the rules of heroes share.

/// A hero of the hero table as it is born, with that level. Throws std::out_of_range for an unknown one.
TOVUHeroInfo MakeHero(Game& game, int heroId, int level);
/// Puts it into the roster and tells the client. None when the roster is full or has this hero already.
TOVUHeroInfo* AddHero(Player& player, int heroId, int level = 1);
/// Works out the fighting attributes from level, attributes and what the hero wears. After each change of
/// these.
void UpdateFightData(Game& game, TOVUHeroInfo& hero);
/// Raises the level as often as the experience allows. The player's level is that of the main hero.
void GainExperience(Player& player, TOVUHeroInfo& hero, std::int64_t experience);
