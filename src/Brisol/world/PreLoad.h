#pragma once

class CMainRolePlayer;

/// What the fights of a map will need, fetched as the player arrives: the first blow mustn't wait for its
/// light.
struct PreLoad {
    /// For the player's skills and for the monsters that the map's file names. What the map before needed
    /// goes.
    static void PreLoadResouce(CMainRolePlayer& player);
    static void UnloadPreLoadResource();
    /// How many monsters the client itself puts on the map.
    static int GetMapMonsterNum(int nMapID);
};
