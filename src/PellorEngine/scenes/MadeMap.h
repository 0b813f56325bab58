#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "MapGenerator/DungeonMap.h"
#include "MapGenerator/MapGenerator.h"
#include "PellorEngine/scenes/Ground.h"

class GroundMesh;
class SceneObject;
struct AutoGenMapInfo;
struct ModelData;

/// A map that is made when the player comes: a grove, a cave, or the rooms of a dungeon. It lies around the
/// origin.
class MadeMap {
public:
    /// The information must outlive it.
    explicit MadeMap(const AutoGenMapInfo& info) : m_info(info) {}

    /// The numbers of the models that stand there; they must have loaded before Build.
    std::vector<std::int32_t> Models() const;
    /// Null for a model that isn't there.
    using ModelOf = std::function<std::shared_ptr<const ModelData>(std::int32_t id)>;
    /// Makes the map again when there is a record that fits, else anew, and puts it below the object. The
    /// record then holds the map.
    void Build(SceneObject& root, const ModelOf& modelOf, SavedMapInfo& record, bool bRecover);

    /// Of the square that it fills, in metres.
    float Size() const;
    Ground MakeGround() const;
    /// A place to stand or to put something, away from those given: 20 draws, of which the last counts all
    /// the same. None on a map without floor.
    std::optional<Vec3> RandomGetWalkableTile(const std::vector<Vec3>& taken);

private:
    void MakeCave(const SavedMapInfo* saved, std::uint32_t seed);
    void MakeDungeon(const SavedMapInfo* saved, std::uint32_t seed);
    GroundMesh& PieceAt(std::vector<GroundMesh>& pieces, Vec2 place) const;
    void PaintLayer(int layer, std::vector<GroundMesh>& pieces) const;
    void Plant(std::vector<GroundMesh>& pieces) const;
    void Grow(GroundMesh& ground, Vec2 low, Vec2 high, float height) const;
    std::int32_t DungeonModel(std::string_view piece) const;
    void Place(SceneObject& root, const ModelOf& modelOf) const;

    struct Obstacle {
        Vec2 low, high;
    };
    static Obstacle InTheWay(const ModelData& model, const Mat4& toWorld);

    const AutoGenMapInfo& m_info;
    MapGenerator m_cave;
    DungeonMap m_dungeon;
    mutable std::vector<Obstacle> m_obstacles;
};
