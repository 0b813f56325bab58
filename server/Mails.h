#pragma once
#include "Brisol/messages/MailMessages.h"
#include "Brisol/tables/ItemCounts.h"

class Player;

/// Puts a mail into the player's box and tells the client. Id, times and owner are filled in.
void PostMail(Player& player, SMailData mail);
/// Letters with things in them, five kinds in each, which wait until the player takes them.
void PostPrize(Player& player, const std::string& from, const std::string& text, const ItemCounts& things);
/// Gives the items; those for which the bag has no room go after the player. False when there are such.
bool GiveOrPost(Player& player, const ItemCounts& items, bool tell = true);
