#pragma once
#include <cstdint>

class Player;
struct ItemRow;

/// A young pet grows up beside the player. False when there is one of its kind already.
bool AddPet(Player& player, int petId);
/// Whether the player has such a young one, or the pet that it becomes.
bool HasPetOf(Player& player, const ItemRow& young);
/// The pet of a hero who leaves is free for another one.
void FreePetOf(Player& player, std::int64_t heroId);
