#pragma once

class Player;

/// A young pet grows up beside the player. False when there is one of its kind already.
bool AddPet(Player& player, int petId);
