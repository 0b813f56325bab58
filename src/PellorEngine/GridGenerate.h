#pragma once
#include <functional>

#include "MapGenerator/MapGrid.h"
#include "MapGenerator/MapMesh.h"

/// Finds out where one can walk on a hand-made scene, by looking straight down at each cell. What comes of
/// it, AStar can use.
class GridGenerate {
public:
    enum class eGridType : std::uint8_t { eGT_none, eGT_block, eGT_walkable };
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

    float maxClimb = 0.6f;      // the highest step between two cells; 0: any
    float maxSlope = 90;        // the steepest ground that one walks on
    float collisionheight = 2;  // room that one needs above a floor
    float checkHeight = 100;    // of the highest ground
    int erodeIterations = 0;    // cells to leave free along all edges

    /// Sizes in units; a cell is at most one unit wide.
    void Scan(glm::ivec2 size, float nodesize, const LookDown& lookDown);

    /// Cell (x, y) lies at x and z.
    const MapGrid<GridNode>& Nodes() const { return m_nodes; }
    /// The height of the ground at each whole unit.
    MapGrid<float> Heights() const;
    /// Ground with these heights, squareSize units from one to the next.
    static MapMesh GenerateTerrainMesh(const MapGrid<float>& heights, float squareSize);
    /// A small quad on each cell in the colour of what it is.
    MapMesh GenGizmos(Color walkable, Color blocked, Color none) const;

private:
    GridNode Probe(Vec3 position, const LookDown& lookDown) const;
    bool IsConnected(glm::ivec2 from, glm::ivec2 to) const;
    /// Whether one can go on from there to all sides.
    bool IsOpen(glm::ivec2 cell) const;

    MapGrid<GridNode> m_nodes;
    float m_nodeSize = 1;
};
