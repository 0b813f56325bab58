#pragma once

class Player;

/// The crafts, by their number in LiveSkill_wq.csv.
enum class Craft { Mining = 1, Herbs, Alchemy, Smithing };

/// From 1 on.
int CraftLevel(const Player& player, Craft craft);
/// Whether a point of a map that was made by hand was emptied, and nothing has grown there again.
bool IsEmptied(Player& player, int point);
void GainCraft(Player& player, Craft craft, int experience);
