#pragma once
#include <cstdint>
#include <optional>

#include "platform/Delegate.h"
#include "platform/FrameTime.h"
#include "platform/Math.h"

class Component;
class LocalPlayer;
struct CWorldMapCfgPair;
struct MsgChangeMap;
struct MsgFlyToMap;
struct MsgHeader;
struct MsgUpdateMoveSpeed;

/// Brings the player from map to map: the loading screen, the scene, the player's body in it, and what the
/// server and the windows hear of it. GameMain::ChangeLand is the door to it.
class MapChange {
public:
    static MapChange* Instance();
    static void RegisterMessages();

    /// Asks the server to let the player into a map; a tip says so when he is already there.
    static bool ReqFlyToMap(std::int32_t nMapID, bool bNewExploreMap);
    /// A map without a scene, such as the main city, is there at once. Without a place the player arrives at
    /// the map's birth point. The heading is in degrees.
    void Go(std::int32_t nMapID, std::optional<Vec2> place, float heading = 0);
    /// For developers: to the first of the maps where fights take place.
    static void EnterFightMap();
    /// The player goes on in the present scene after a lost connection.
    void GoOn();
    /// It was said where the player arrives; otherwise it is at the gate, or anywhere.
    bool HasPlace() const { return m_place.has_value(); }
    /// Asks the server to bring the player home: because he is dead, for silver in place of the scroll,
    /// because he is stuck, or for an advert. The button is off until the answer.
    static void ReqReturnMainCity(bool bDie, bool bUseSilver, bool bStuck, bool bAds,
                                  Component* button = nullptr);
    /// Leaves the scene and everybody in it, as the world is left.
    void LeaveScene();
    /// Told of each map that the player goes to.
    static inline Delegate<void(std::int32_t nMapID)> OnChangeLand;
    /// The server has told what stands on the map that the player has come to.
    static inline Delegate<void()> OnArrived;
    /// Everybody on the map is known: the player sees it and goes on with what has led there.
    static void Arrived(LocalPlayer& player);
    /// Gives up a scene that doesn't come: no player may be stuck in the loading screen.
    void Update(const FrameTime& time);

private:
    static void OnMsgChangeMap(const MsgHeader& header, const MsgChangeMap& message);
    static void OnMsgFlyToMap(const MsgHeader& header, const MsgFlyToMap& message);
    static void OnUpdateMoveSpeed(const MsgHeader& header, const MsgUpdateMoveSpeed& message);
    void EnterScene(const CWorldMapCfgPair& map);
    /// The log tells from where to where: the same scene may be that of several maps.
    void RecordSceneID(std::int32_t nSceneID);
    void ChooseRecord(bool isMade) const;
    Vec2 ArrivalPlace(const CWorldMapCfgPair& map) const;
    /// Somewhere on a made map; none elsewhere.
    static std::optional<Vec2> RandomExploreMapPos();
    void OnSceneLoaded();
    /// Puts the player's body into the scene, and tells the server.
    void EnterWorld(const CWorldMapCfgPair& map);
    void GiveUp();
    /// Without `isNew` the player only stands elsewhere on the same map.
    static void SendMapLoaded(bool isNew);

    std::int32_t m_nMapID = 0;
    std::int32_t m_nOldMapID = 0, m_nOldSceneID = 0;
    std::optional<Vec2> m_place;
    float m_heading = 0;
    double m_fEnterMap = 0;  // seconds of waiting for the scene
    int m_tries = 0;
};
