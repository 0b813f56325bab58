#pragma once
#include <cstdint>
#include <map>

class CBiology;

/// What a cutscene can put into the scene.
enum class eSceneItemType : std::int32_t {
    eSIT_Bone,   // somebody
    eSIT_Dyn,    // a thing that only moves from place to place
    eSIT_Eff,    // an effect, by its resource
    eSIT_Break,  // what lies there in pieces: it has no name and never turns
};

/// Whom a cutscene has brought into the scene, by the cutscene's own numbers.
class GameSceneItemMgr {
public:
    /// The one who is there already, whatever he is, or a new one. Null where there is no player to look
    /// like.
    CBiology* CreateItem(std::int32_t number, eSceneItemType type);
    CBiology* CreatePlayer(std::int32_t number);
    /// Null for an unknown one, and once he has gone.
    CBiology* Get(std::int32_t number) const;
    void Remove(std::int32_t number);
    /// All of them go.
    void CleanUp();

private:
    std::map<std::int32_t, std::int64_t> m_dicScene;
};
