#pragma once
#include "Brisol/messages/MailMessages.h"
#include "Brisol/tables/ItemCounts.h"

class Player;

/// Puts a mail into the player's box and tells the client. Id, time and owner are filled in; `days` is how
/// long it is kept.
void PostMail(Player& player, SMailData mail, int days = 7);
/// What has been paid for is never lost: what the bag has no room for comes by mail.
void GiveOrPost(Player& player, const ItemCounts& items);
