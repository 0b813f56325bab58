#pragma once
#include <span>
#include <vector>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/HeroRecords.h"
#include "Brisol/tables/ItemCounts.h"
#include "server/Combatants.h"

class Game;
class Player;

// Battles, which the server decides as a whole and the client replays.

/// The player's heroes who fight, by place. What the client computes from the same record agrees.
std::vector<Combatant> SquadOf(Player& player);
/// Anybody's heroes; those without an id are nobody.
std::vector<Combatant> FightersOf(Player& player, std::span<const TOVUHeroInfo> heroes);
/// One of the monster table.
Combatant MonsterFighter(Player& player, int monsterId);

/// Shows the player a battle, once the client knows the opponents, and what it has brought. The items must be
/// given besides. What the player knows already takes less time to watch.
void ShowBattle(Player& player, const Battle& battle, MSG_S_C_ACK_CheckpointChallenge outcome,
                const ItemCounts& items = {}, bool isKnown = false);

/// The kind by which quests count a monster: some grow stronger with the story.
int UsualKind(Game& game, int monsterId);

/// What a battle brings beside what the monsters leave.
struct Prize {
    ItemCounts items = {};  // amounts too
    int sparring = 0;       // the match, when it is one among friends
};
/// Lets the squad fight up to five monsters of the monster table, tells the client everything, gives prize
/// and loot after a victory, and counts for quests. `place` tells the client what it is about; fill in what
/// the request named. True for a victory.
bool FightMonsters(Player& player, SFightMonsterID place, const std::vector<int>& monsters,
                   const Prize& prize = {});
/// There will be no battle: the client leaves its waiting.
void RefuseBattle(Player& player, SFightMonsterID place, std::string_view why);
