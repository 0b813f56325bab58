#pragma once
#include "Brisol/messages/MailMessages.h"
#include "Brisol/tables/ItemCounts.h"

class Player;

/// Puts a mail into the player's box and tells the client. Id, time and owner are filled in; `days` is how
/// long it is kept.
void PostMail(Player& player, SMailData mail, int days = 7);
/// Sends after the player what has no room in the bag, in as many mails as it takes.
void PostLoot(Player& player, const ItemCounts& items);
