#pragma once
#include "server/Battles.h"

// What other rules ask about the floors of the babel tower.

/// What the next victory on the player's map brings besides: now and then something of what is said to be
/// found there.
Prize MapPrize(Player& player);
/// On a floor the run counts what the player has been given there.
void FoundOnFloor(Player& player, const ItemCounts& items);
void TowerBattleOver(Player& player, bool won, const Prize& prize);
/// Whether a player who logs in goes on on the floor where he has left the game.
bool WakesUpInTower(Player& player);
