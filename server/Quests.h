#pragma once
#include <string_view>
#include <vector>

#include "Brisol/tables/ItemCounts.h"

class Player;

// What other rules tell the quests.

/// Something happened that a step of a quest may count or that drops what it asks for. The sources are those
/// of content/quests/notes/counts.csv: CountForQuests(player, "Monster", 2001, 3).
void CountForQuests(Player& player, std::string_view source, int sourceId, int count = 1);
/// The same for the tasks of the day; CountForQuests does it.
void CountForDailyTasks(Player& player, std::string_view source, int sourceId);
/// Whether a step under way still waits for that.
bool IsWantedByQuests(Player& player, std::string_view source, int sourceId);
/// Whether all is done that the quest's present step asks for, also before anybody is told: clients open then
/// what comes with the quest.
bool HasDoneStep(Player& player, int quest);
/// Whether a quest under way is about that hero at the player's side: he stays until its end.
bool IsCompanionOfQuests(Player& player, int heroId);
/// The first of these items that a step under way asks for and the player lacks; 0 for none.
int MissingForQuests(Player& player, const std::vector<std::uint16_t>& items);
/// Whether a hero will join in the course of the story: nobody shall pay for that.
bool WillJoinByQuests(Player& player, int heroId);
/// What such a monster drops for the quests under way goes to the loot, as far as it and the bag lack it.
void AddQuestLoot(Player& player, int monsterId, ItemCounts& loot);
/// The player has done what a guide of the tutorial leads to; `quest` records that guide.
void EndGuide(Player& player, int quest);
/// The squad has changed: some steps ask how many fight, how much the main hero wears or has learned, or
/// whether all points are used.
void CountSquad(Player& player);
