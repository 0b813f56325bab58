#pragma once

class Player;

/// The crafts, by their number in LiveSkill_wq.csv.
enum class Craft { Mining = 1, Herbs, Alchemy, Smithing };

/// From 1 on.
int CraftLevel(const Player& player, Craft craft);
void GainCraft(Player& player, Craft craft, int experience);
