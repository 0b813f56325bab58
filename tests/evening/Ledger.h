#pragma once
#include <string>

class GameServer;

/// What the player's client believes otherwise than the game server has it: amounts, bag, heroes, squad, or
/// what windows tell of them. Empty when both agree, or nobody is in the world. Only for a moment in which
/// nothing is under way.
std::string DifferenceToServer(GameServer& server);
