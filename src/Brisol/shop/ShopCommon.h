#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "Brisol/tables/ItemCounts.h"
#include "Brisol/tables/eString_client_EnumType.h"

class Component;
struct SReward;

// What the windows of shops and gifts share.

/// A reward as its settings list it.
ItemCounts CountsOf(const std::vector<SReward>& rewards);
/// Sums like coins need no room in the bag, and what joins a stack needs none either.
bool FitsIntoBag(const ItemCounts& items);
/// The same, but a tip says what is wrong.
bool BagHasRoom(const ItemCounts& items);
/// The same for something of which nobody knows yet what it is: a free place.
bool BagHasRoom();
/// Silver and bound silver; 0 without a player.
std::int64_t AllSilver();
/// "02天23时59分", a span of seconds as the table of texts wants it, without days on the last one.
std::string TimeSpanText(std::int64_t seconds);
/// The word on a button: what a press does, or what it costs.
void SetCaption(Component* button, const std::string& text);
/// An item as a cell shows it in a reward: with its number. Hidden for an item that doesn't exist.
void ShowReward(Component* cell, std::int32_t itemId, std::int64_t count, bool withName = false);
