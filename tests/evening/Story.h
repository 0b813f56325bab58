#pragma once
#include <string>

class Player;
class Random;

/// The player has lived through a part of the story, back or ahead, and stands in the middle of a quest: what
/// comes before is done, and some or all of what its step asks for, but nobody has been told. Says where.
std::string LiveThroughStory(Player& player, Random& random);
