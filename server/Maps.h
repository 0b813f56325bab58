#pragma once
#include "Brisol/messages/MapMessages.h"

class Player;
struct CWorldMapCfgPair;

/// A map that the player is on, or was: what stands there, as the client placed it.
struct KnownMap {
    std::int64_t madeAt = 0;  // server time
    std::array<TOVU_SceneItemPoint, 50> points{};
};

// What the rules of maps share.

/// The map of the world, where nobody walks.
constexpr std::int32_t kHome = 1;

/// Where the player is now: a row of the world map table.
std::int32_t CurrentMap(const Player& player);
/// Where the squad stays and earns; null before it has come to a city.
const CWorldMapCfgPair* CityOfSquad(Player& player);
KnownMap& MapOf(Player& player, std::int32_t mapId);
/// Brings the player to a map, as if the way there were free. What is met there is made anew: always, or when
/// its time has come.
void EnterMap(Player& player, std::int32_t mapId, bool anew = false);
void EnterHome(Player& player);
/// Whether that person, or stone, stands on the player's map.
bool IsThere(Player& player, std::int32_t npcId);
/// The thing with that number on the player's map; null when it isn't there any more.
TOVU_SceneItemPoint* FindPoint(Player& player, std::int32_t number);
/// It is gone, and the client hears of it. In the wild others come for the last monster of a kind, and
/// whatever a quest still asks for.
void RemovePoint(Player& player, TOVU_SceneItemPoint& point);
