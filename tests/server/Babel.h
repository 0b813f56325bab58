#pragma once
#include "server/Battles.h"

// The floors of the babel tower, for the rules of battles on maps. Elsewhere nothing happens.

/// What the next victory brings besides.
Prize TowerPrize(Player& player);
void TowerBattleOver(Player& player, bool won, const Prize& prize);
