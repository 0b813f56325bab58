#pragma once
#include <initializer_list>
#include <map>
#include <memory>
#include <optional>
#include <vector>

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
    /// The same for all other maps, whose points have their places.
    void FillSceneMapPoint();
    /// From where one counts how near the player is to what stands there: its model may stand beside its
    /// place.
    static Vec2 MiddleOf(CBiology& thing);
    /// In the babel tower one meets and gathers nothing before the run begins and after it has ended.
    static bool AreOpen();
    /// It was fought, taken or is gone: with what stands there.
    void RemoveScenePoint(std::int32_t number);
    /// Null for a number without one.
    SceneItemPoint* GetScenePoint(std::int32_t number);
    /// What the server says of some points counts; places, too. Whether there are new ones.
    bool CheckScenePoint(const std::vector<TOVU_SceneItemPoint>& elements);
    /// All of them go to other places.
    void UpdateSceneMapPoint();
    /// Before a made map is entered: whether it is made again as it was. Then what has a place keeps it.
    void RecoverSceneMap(bool bRecover) { m_bRecoverSceneMap = bRecover; }

    /// A place of a made map where nothing stands yet; the player's own has room around it. None elsewhere.
    std::optional<Vec3> RandomGetWalkableTile(bool bMainRole);
    /// Somebody stands there now.
    void TakeTile(Vec3 place) { m_lstTmpScenePoint.push_back(place); }
    /// A made map is forgotten: it is made anew.
    static void RemoveSceneData(std::int32_t nMapID);
    /// Of the made maps only the present one is kept.
    static void RefreshAutoMapOnTime();

    /// The player begins to fight the monster of a point.
    void SetMapPointID(std::int32_t number, std::int64_t uid);
    /// That fight is over: who has lost it stays.
    void OnBattleResult(bool bWon);

    /// Remembers the map that the player leaves, and where he was; the main city is none.
    void SetLastFlyMapID();
    Vec3 LastFlyPos() const { return m_vLastFlyPos; }

    void Clear() {
        m_points.clear();
        m_lstTmpScenePoint.clear();
        m_nCurMapPointID = -1;  // whoever is fought there is out of reach
    }

    /// A point of that number is used up.
    static inline Delegate<void(std::int32_t)> OnRemoved;

private:
    static void OnMsgAckDelMapElement(const MsgHeader& header, const Msg_S_C_AckDelMapElement& message);
    static void AckCreateNpcShow(const MsgHeader& header, const MSG_S_C_CreateNpcShow& message);
    static void OnMsgAckSaveMapElement(const MsgHeader& header, const Msg_S_C_AckSaveMapElement& message);
    struct Filling;
    static std::vector<Filling> FillingsOf(const CWorldMapCfgPair& map, const CSceneMapPointPair& row);
    void PlaceAnew();
    /// Whether a gate is so near that its sign would hide who stands there.
    bool IsAtGate(Vec3 vPos) const;
    /// Whether a wall is so near that the camera, or a fight, would have no room.
    static bool IsBorder(Vec3 vPos, float fRadius);
    static bool bHasCollision(Vec3 vSrcPos, Vec3 vDirection, float fDis);
    /// In the player's file.
    void Keep() const;
    void SaveMapElement() const;
    /// Who comes through a gate arrives at the one that leads back.
    void PutPlayerAtGate() const;
    static void OnMsgAckMapElement(const MsgHeader& header, const Msg_S_C_AckMapElement& message);

    std::map<std::int32_t, SceneItemPoint> m_points;
    std::vector<Vec3> m_lstTmpScenePoint;  // places that are taken
    bool m_bRecoverSceneMap = false;
    std::int32_t m_nCurMapPointID = -1, m_nLastFlyMapID = -1;
    std::int64_t MapPointMonsterID = 0;
    Vec3 m_vLastFlyPos{0};
};
