#pragma once
#include <cstdint>

/// For developers: a player of his own on a map, without a server. Nobody else is there.
void LocalVersionPlayerEnterWorld(std::int32_t nMapID);
