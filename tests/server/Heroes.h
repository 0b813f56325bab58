#pragma once
#include "Brisol/messages/HeroRecords.h"

class Player;

// What the rules of heroes share.

/// A hero of the hero table as it is born, with that level. Throws std::out_of_range for an unknown one.
TOVUHeroInfo MakeHero(Player& player, int heroId, int level);
/// Puts it into the roster and tells the client. None when the roster is full or has this hero already.
TOVUHeroInfo* AddHero(Player& player, int heroId, int level = 1);
/// Works out the fighting attributes from level, attributes, what the hero wears, and whatever else raises
/// them (Game::OnFightData). After each change of these, and before Player::ShowHero.
void UpdateFightData(Player& player, TOVUHeroInfo& hero);
/// The numbers of a cell such as "1*28*2"; what is no number gives 0.
std::vector<int> Numbers(std::string_view part, char between = '*');
/// The value that items, skills and talents mean by a number (1 attack, 2 defence, 3 health ...); else null.
DataWeight::SStoreIntData* FightValue(FightingHeroDataLV2& fight, int attribute);
/// A fighting attribute as it counts now: with health and talents, cut like the client's.
int FightAttribute(Player& player, const TOVUHeroInfo& hero, int attribute);
/// Raises the level as often as the experience allows. The player's level is that of the main hero, and rises
/// when the client hears of the hero: at once, unless it adds the experience by itself and asks later.
void GainExperience(Player& player, TOVUHeroInfo& hero, std::int64_t experience, bool tell = true);
