#pragma once
#include "Brisol/messages/MailMessages.h"

class Player;

/// Puts a mail into the player's box and tells the client. Id, time and owner are filled in; `days` is how
/// long it is kept.
void PostMail(Player& player, SMailData mail, int days = 7);
