#pragma once
#include <cstdint>

class Player;

/// A young pet grows up beside the player. False when there is one of its kind already.
bool AddPet(Player& player, int petId);
/// The pet of a hero who leaves is free for another one.
void FreePetOf(Player& player, std::int64_t heroId);
