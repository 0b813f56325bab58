#pragma once
#include <string_view>

#include "platform/Reader.h"

class Player;

/// What players hear who ask for something that opens later; empty when it is open to them.
std::string_view WhyTooEarly(Player& player, int request, ByteView body);
