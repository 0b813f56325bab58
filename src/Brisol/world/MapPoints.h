#pragma once
#include <initializer_list>
#include <map>
#include <memory>

#include "Brisol/player/AutoSceneDataInfo.h"
#include "platform/Delegate.h"
#include "platform/Math.h"

class CBiology;
struct CSceneMapPointPair;
struct CWorldMapCfgPair;
struct MsgHeader;
struct MSG_S_C_CreateNpcShow;
struct Msg_S_C_AckDelMapElement;
struct Msg_S_C_AckMapElement;
struct Msg_S_C_AckSaveMapElement;

/// What stands on the present map, as the server names it: people, monsters, gates, things to gather. It
/// comes after the scene has loaded, and ends the loading screen.
class MapPoints {
public:
    static MapPoints* Instance();
    static void RegisterMessages();

    /// Makes what stands at a point; it is put into its place and configured afterwards. None for nothing.
    /// Each kind of creature names its own, once at start-up:
    ///     MapPoints::SetCreator({Type::eMatchType_NPC}, [](const SceneItemPoint& point, std::int64_t uid) {
    ///         return std::unique_ptr<CBiology>(new CNpc(uid, point.m_iID));
    ///     });
    using Creator = std::unique_ptr<CBiology> (*)(const SceneItemPoint& point, std::int64_t uid);
    static void SetCreator(std::initializer_list<eMapPoint_MatchType> types, Creator creator);

    /// By their numbers.
    const std::map<std::int32_t, SceneItemPoint>& All() const { return m_points; }
    /// Puts what the point says into the scene.
    void CreateBySceneItemPoint(SceneItemPoint& point);
    /// Without a server: what the tables say of a made map, on random places.
    void FillSceneMapPointRandom();
    /// In the babel tower one meets and gathers nothing before the run begins and after it has ended.
    static bool AreOpen();
    /// It was fought, taken or is gone: with what stands there.
    void RemoveScenePoint(std::int32_t number);
    void Clear() { m_points.clear(); }

    /// The server has told what stands on the map that the player has come to.
    static inline Delegate<void()> OnArrived;

private:
    static void OnMsgAckDelMapElement(const MsgHeader& header, const Msg_S_C_AckDelMapElement& message);
    static void AckCreateNpcShow(const MsgHeader& header, const MSG_S_C_CreateNpcShow& message);
    static void OnMsgAckSaveMapElement(const MsgHeader& header, const Msg_S_C_AckSaveMapElement& message);
    struct Filling;
    static std::vector<Filling> FillingsOf(const CWorldMapCfgPair& map, const CSceneMapPointPair& row);
    void PlaceAnew();
    void SaveMapElement() const;
    /// Who comes through a gate arrives at the one that leads back.
    void PutPlayerAtGate() const;
    static void OnMsgAckMapElement(const MsgHeader& header, const Msg_S_C_AckMapElement& message);

    std::map<std::int32_t, SceneItemPoint> m_points;
};
