#pragma once
#include <optional>
#include <vector>

#include "Utilites/net/MsgHeader.h"
#include "platform/Math.h"

class Player;
struct MsgSeeAttack3;

// Who sees whom in a town: its players, and the beasts at its edge.

/// The player's client shows the map now: it hears of all who are there, and they of the player.
void AppearOnMap(Player& player);
/// The player has walked to where the record says. Boxes open there, and traps spring.
void TellWalk(Player& player);
/// The others who see the player there.
std::vector<Player*> Onlookers(Player& player);
/// Whether the player has come to the map and is told what happens there.
bool SeesMap(Player& player);
/// The others don't see the player any more.
void VanishFromMap(Player& player);

/// The monster with that number on the player's map; 0 when there is none, or not just now.
int BeastAt(Player& player, int number);
/// Where it is just now.
std::optional<Vec2> PlaceOfBeast(Player& player, int number);
/// What blows have left of a hundred.
int HealthOf(Player& player);
/// Everybody on the player's map sees the blow.
void ShowBlow(Player& player, const MsgSeeAttack3& blow, MsgIds attacker);
/// It comes back later.
void BeastFalls(Player& player, int number);
/// The same after a battle, of which others on the map see the last blow.
void BeastIsBeaten(Player& player, int number);
