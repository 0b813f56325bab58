#pragma once
#include <cstdint>
#include <string>

#include "Brisol/tables/eString_client_EnumType.h"

class Component;

// What the windows of shops and gifts share.

/// False, and a tip says so, when nothing more fits into the bag.
bool BagHasRoom();
/// Silver and bound silver; 0 without a player.
std::int64_t AllSilver();
/// "00天23时59分", a span of seconds as the table of texts wants it.
std::string TimeSpanText(std::int64_t seconds);
/// The word on a button: what a press does, or what it costs.
void SetCaption(Component* button, const std::string& text);
/// An item as a cell shows it in a reward: with its number. Hidden for an item that doesn't exist.
void ShowReward(Component* cell, std::int32_t itemId, std::int64_t count, bool withName = false);
