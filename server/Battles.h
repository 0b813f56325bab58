#pragma once
#include <span>
#include <vector>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/HeroRecords.h"
#include "Brisol/tables/ItemCounts.h"

class Game;
class Player;

// Battles, which the server decides as a whole and the client replays.

struct Fighter {
    std::int64_t id = 0;  // by which the messages name it
    int attack = 0, defence = 0, speed = 0;
    int health = 0, maxHealth = 0;
    int skill = 1000;     // of its blows
    int strongSkill = 0;  // of each third one, if there is one
    int strongHarm = 0;   // what that adds
    int strongTargets = 1;
    int strongWounds = 0;    // what the bleeding takes besides
    int innerArt = 0;        // goes with the strong blows
    int healing = 0;         // what that gives back, of a hundred
    int ward = 0;            // of a hundred blows so many are parried, and do half the harm
    int parries = 0;         // on the way to the next one
    int hit = 0, dodge = 0;  // a dodge that equals the attacker's hit lets one blow of four pass
    int dodges = 0;          // on the way to the next one
    bool wild = false;       // strikes at all in turn, not at the first who stands
};
struct Battle {
    bool won = false;  // by the first side
    std::vector<AttackData> blows;
};
/// All living fighters strike by speed, until a side is down. The fighters are
/// afterwards as the battle leaves them. Who hasn't won after sixty blows has lost.
Battle Decide(std::vector<Fighter>& side, std::vector<Fighter>& others);

/// The player's heroes who fight, by place. What the client computes from the same record agrees.
std::vector<Fighter> SquadOf(Player& player);
/// Anybody's heroes; those without an id are nobody.
std::vector<Fighter> FightersOf(Player& player, std::span<const TOVUHeroInfo> heroes);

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
