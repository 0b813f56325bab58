#pragma once
#include <functional>

#include "MapGenerator/MapGrid.h"
#include "MapGenerator/MapMesh.h"

class SceneObject;

/// Finds out where one can walk on a hand-made scene, by looking straight down at each cell. What comes of
/// it, AStar can use.
class GridGenerate {
public:
    enum class eGridType : std::uint8_t { eGT_none, eGT_block, eGT_walkable };
    /// Which of the surfaces below a point one stands on.
    enum class eCollisionMode : std::int32_t {
        eCM_NavMesh,  // the highest, which must be made for that
        eCM_DownUp,   // on ground the highest, in buildings the lowest floor with room above it
    };
    /// A surface below a point.
    struct Surface {
        Vec3 point{0};
        Vec3 normal{0, 1, 0};
        int layer = 0;
        bool isObject = false;  // not ground: one walks on it only where there is room all around
    };
    /// All surfaces straight below a point, down to that distance.
    using LookDown = std::function<std::vector<Surface>(Vec3 from, float length)>;
    struct GridNode {
        Vec3 position{0};
        eGridType type = eGridType::eGT_none;
        bool isObject = false;
    };

    static constexpr int kWaterLayer = 13;  // nobody walks there
    static constexpr int kGroundLayers[] = {11, 14};
    static constexpr int kNavMeshLayer = 31;

    eCollisionMode collisionMode = eCollisionMode::eCM_DownUp;
    std::uint32_t heightMask = ~0u;  // a bit for each layer that counts
    float maxClimb = 0.6f;           // the highest step between two cells; 0: any
    int maxClimbAxis = 1;            // along x, y or z
    bool bCheckSlope = false;
    float maxSlope = 45;        // the steepest ground that one walks on, if that is looked at
    float collisionheight = 2;  // room that one needs above a floor
    float checkHeight = 100;    // of the highest ground
    int erodeIterations = 0;    // cells to leave free along all edges

    /// Sizes in units. With cells that are wider than one unit nobody walks anywhere.
    void Scan(glm::ivec2 size, float nodesize, const LookDown& lookDown);

    /// Cell (x, y) lies at x and z.
    const MapGrid<GridNode>& Nodes() const { return m_nodes; }
    /// A byte for each cell, in rows along x: 0 where one can walk.
    std::vector<std::uint8_t> Blocks() const;
    /// The height of the ground at each whole unit.
    MapGrid<float> Heights() const;
    /// Ground with these heights, squareSize units from one to the next.
    static MapMesh GenerateTerrainMesh(const MapGrid<float>& heights, float squareSize);
    /// Shows in the scene what was found, in place of what was there before: a small quad on each cell in the
    /// colour of what it is.
    SceneObject* GenGizmos(Color walkable, Color blocked, Color none) const;

private:
    GridNode Probe(Vec3 position, const LookDown& lookDown) const;
    /// Of surfaces from the lowest to the highest.
    std::size_t FloorOf(const std::vector<Surface>& surfaces) const;
    bool IsConnected(glm::ivec2 from, glm::ivec2 to) const;
    /// Whether one can go on from there to all sides.
    bool IsOpen(glm::ivec2 cell) const;

    MapGrid<GridNode> m_nodes;
    glm::ivec2 m_size{0};
    float m_nodeSize = 1;
};
