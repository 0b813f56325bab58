#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "MapGenerator/DungeonMap.h"
#include "MapGenerator/MapGenerator.h"
#include "PellorEngine/scenes/Ground.h"
#include "platform/Object.h"

class GroundMesh;
class SceneObject;
class Texture;
struct AutoGenMapInfo;
struct ModelData;

/// A map that is made when the player comes: a grove, a cave, or the rooms of a dungeon. It lies around the
/// origin.
class MadeMap {
public:
    /// The information must outlive it. The style is that of a dungeon.
    explicit MadeMap(const AutoGenMapInfo& info, DungeonMap::MapCfg style = {});

    /// The numbers of the models that stand there; they must have loaded before Build.
    std::vector<std::int32_t> Models() const;
    /// Null for a model that isn't there.
    using ModelOf = std::function<std::shared_ptr<const ModelData>(std::int32_t id)>;
    /// The pictures of the ground, one for each layer of MeshGenerator, and up to two that are blended into
    /// the path; in a dungeon one with 4 x 4 pictures of what lies on slabs of two metres.
    using Layers = std::vector<std::shared_ptr<Texture>>;
    /// Makes the map again when there is a record that fits, else anew, and puts it below the object. The
    /// record then holds the map.
    void Build(SceneObject& root, const ModelOf& modelOf, const Layers& layers, SavedMapInfo& record,
               bool bRecover);
    /// What stands along the edges isn't there until the player comes near, and then it stays.
    void HideBorderObjects();
    void UpdateAutoMapBorderObjects(Vec3 player, bool bPlantAll);

    /// Of the square that it fills, in metres.
    float Size() const;
    Ground MakeGround() const;
    /// Places all along the walls, for maps.
    std::vector<Vec3> BorderPoints() const;
    /// A place to stand or to put something, away from those given: 20 draws, of which the last counts all
    /// the same. None on a map without floor.
    std::optional<Vec3> RandomGetWalkableTile(const std::vector<Vec3>& taken);

private:
    void MakeCave(const SavedMapInfo* saved, std::uint32_t seed);
    void MakeDungeon(const SavedMapInfo* saved, std::uint32_t seed);
    /// How much of a picture shows there, 0 to 1; the place goes from 0 to 1 over the whole map.
    using CoverAt = std::function<float(Vec2 place)>;
    std::size_t PieceAt(Vec2 place) const;
    std::size_t PieceCount() const;
    void Measure(const ModelOf& modelOf);
    void MeasureRoom();
    float RoomAt(Vec2 place) const;
    Vec2 Wander(Vec2 tile) const;
    Vec2 BeforeWandering(Vec2 at) const;
    void ShowLayer(SceneObject& root, int layer, const std::shared_ptr<Texture>& picture,
                   const CoverAt& coverAt = nullptr) const;
    void ShowWalls(SceneObject& root) const;
    void WearPath(SceneObject& root, const Layers& layers) const;
    void Plant(std::vector<GroundMesh>& pieces) const;
    void Grow(GroundMesh& ground, Vec2 low, Vec2 high, float height) const;
    void PlaceDungeon(SceneObject& root, const ModelOf& modelOf, const Layers& layers) const;
    void PlaceCave(SceneObject& root, const ModelOf& modelOf, const Layers& layers);

    struct Obstacle {
        Vec2 low, high;
    };
    static Obstacle InTheWay(const ModelData& model, const Mat4& toWorld);

    const AutoGenMapInfo& m_info;
    AutoSceneCfgInfo m_cfg;  // that of the information, with the sizes of its things
    DungeonMap::MapCfg m_style;
    MapGenerator m_cave;
    DungeonMap m_dungeon;
    MapGrid<float> m_room;  // from each corner of a cave's tiles to the edge of its floor, 1 from some way on
    std::vector<Obstacle> m_obstacles;
    std::vector<Ref<SceneObject>> m_LstBorderGo;  // what stands along the edges, in the order of its records
};
