#pragma once
#include <cstdint>

class LocalPlayer;

/// For developers: a player of his own on a map, without a server. Nobody else is there.
void LocalVersionPlayerEnterWorld(std::int32_t nMapID);
/// The same where and as whom stChangeLandInfo says, with somebody to fight with.
void LocalVersionPlayerEnterWorld();
/// The player stands on the map: gets skills, and whom there is to fight with.
void LocalVersionArrived(LocalPlayer& player);
