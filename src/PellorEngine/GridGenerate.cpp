/*
 * Samples a scene from above on a regular grid and decides for its cells whether one can walk
 * there. Scan fills m_nodes: Probe picks one surface per cell with the help of FloorOf, then
 * rounds of IsOpen turn walkable cells at edges into blocked ones. Blocks, Heights and GenGizmos
 * read that result, so Scan has to come first; a cell size of 0 or less leaves the grid without
 * cells. GenerateTerrainMesh stands apart and takes its heights from the caller.
 */
#include "PellorEngine/GridGenerate.h"

#include "PellorEngine/scenes/GroundMesh.h"
#include "platform/Log.h"
#include "platform/SceneObject.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/Model.h"

// Needs at least one surface, for size() - 1 would wrap around on an empty list; Probe returns
// before that.
std::size_t GridGenerate::FloorOf(const std::vector<Surface>& surfaces) const {
    const bool hasGround = std::any_of(surfaces.begin(), surfaces.end(), [](const Surface& surface) {
        return std::count(std::begin(kGroundLayers), std::end(kGroundLayers), surface.layer) > 0;
    });
    if (hasGround || collisionMode == eCollisionMode::eCM_NavMesh) return surfaces.size() - 1;
    // Climbs from the lowest surface as long as the next one is too close above. With heights 0,
    // 1.5 and 4 and a collisionheight of 2, the gap of 1.5 is too small and that of 2.5 is enough,
    // so the answer is index 1.
    std::size_t floor = 0;
    while (floor + 1 < surfaces.size() &&
           surfaces[floor + 1].point.y - surfaces[floor].point.y < collisionheight)
        ++floor;
    return floor;
}

GridGenerate::GridNode GridGenerate::Probe(Vec3 position, const LookDown& lookDown) const {
    const bool isNavMesh = collisionMode == eCollisionMode::eCM_NavMesh;
    const std::uint32_t mask = isNavMesh ? 1u << kNavMeshLayer : heightMask;
    // The look starts checkHeight above the position, whose y is 0 when Scan calls, and reaches
    // 0.005 further than that, so that ground exactly at 0 isn't lost to rounding.
    std::vector<Surface> surfaces = lookDown(position + Vec3(0, checkHeight, 0), checkHeight + 0.005f);
    // This comes before FloorOf, so a ground layer that the mask leaves out can't turn the choice
    // to the highest surface.
    std::erase_if(surfaces, [mask](const Surface& surface) { return (mask >> surface.layer & 1) == 0; });
    if (surfaces.empty()) return {.position = position};
    std::sort(surfaces.begin(), surfaces.end(),
              [](const Surface& a, const Surface& b) { return a.point.y < b.point.y; });
    const Surface& found = surfaces[FloorOf(surfaces)];
    GridNode node{.position = found.point, .isObject = found.isObject};
    // Water keeps eGT_none, the type of a new node, but its position is the water's surface.
    if (found.layer == kWaterLayer) return node;
    // The y of a unit normal is the cosine of the slope: with a maxSlope of 45 it must reach about
    // 0.7071. The 1e-5 lets ground of just that slope pass in spite of rounding.
    const bool isSteep = bCheckSlope && glm::normalize(found.normal).y < std::cos(maxSlope * kDegree) - 1e-5f;
    node.type = isSteep ? eGridType::eGT_block : eGridType::eGT_walkable;
    return node;
}

// The bounds are checked for the second cell alone; the first must lie in the grid.
bool GridGenerate::IsConnected(glm::ivec2 from, glm::ivec2 to) const {
    if (!m_nodes.Contains(to.x, to.y)) return false;
    const GridNode &a = m_nodes(from.x, from.y), &b = m_nodes(to.x, to.y);
    return a.type == eGridType::eGT_walkable && b.type == eGridType::eGT_walkable &&
           (maxClimb == 0 || std::abs((a.position - b.position)[maxClimbAxis]) <= maxClimb);
}

// A cell at the border of the grid has neighbours outside, so it isn't open. The cell itself is
// among the nine, with a step of 0.
bool GridGenerate::IsOpen(glm::ivec2 cell) const {
    for (int x = -1; x <= 1; ++x)
        for (int y = -1; y <= 1; ++y)
            if (!IsConnected(cell, cell + glm::ivec2(x, y))) return false;
    return true;
}

void GridGenerate::Scan(glm::ivec2 size, float nodesize, const LookDown& lookDown) {
    constexpr int kLongestSide = 1024;
    m_nodes = {};
    m_size = size;
    m_nodeSize = nodesize;
    if (nodesize <= 0) return;
    // The cast cuts off the fraction; the 0.001 keeps a quotient such as 99.9999 from giving 99
    // cells instead of 100.
    const glm::ivec2 cells(Vec2(size) / nodesize + 0.001f);
    if (nodesize > 1) {
        m_nodes = MapGrid<GridNode>::Filled(cells.x, cells.y);
        return;
    }
    if (std::max(cells.x, cells.y) > kLongestSide)
        LogError("One of the grid's sides is longer than 1024 nodes");
    m_nodes = MapGrid<GridNode>::Filled(cells.x, cells.y);
    const auto forEach = [&](auto visit) {
        for (int x = 0; x < cells.x; ++x)
            for (int y = 0; y < cells.y; ++y) visit(m_nodes(x, y), glm::ivec2(x, y));
    };
    forEach([&](GridNode& node, glm::ivec2 cell) {
        node = Probe(Vec3(cell.x + 0.5f, 0, cell.y + 0.5f) * nodesize, lookDown);
    });
    // Each round looks at the cells as they were before it.
    const auto blockEdges = [&](bool onlyObjects) {
        std::vector<glm::ivec2> edges;
        forEach([&](const GridNode& node, glm::ivec2 cell) {
            if (node.type == eGridType::eGT_walkable && (node.isObject || !onlyObjects) && !IsOpen(cell))
                edges.push_back(cell);
        });
        for (const glm::ivec2& cell : edges) m_nodes(cell.x, cell.y).type = eGridType::eGT_block;
    };
    // Objects lose their rim once, then whatever is walkable loses one cell per round: flat ground
    // of 5 by 5 cells with erodeIterations 1 keeps 3 by 3, since the grid's border counts as an
    // edge.
    blockEdges(true);
    for (int i = 0; i < erodeIterations; ++i) blockEdges(false);
}

std::vector<std::uint8_t> GridGenerate::Blocks() const {
    std::vector<std::uint8_t> blocks;
    blocks.reserve(m_nodes.cells.size());
    // Cell (x, y) ends up at y * rows + x. Cells of type eGT_none give 1 just as blocked ones do.
    for (int y = 0; y < m_nodes.columns; ++y)
        for (int x = 0; x < m_nodes.rows; ++x)
            blocks.push_back(m_nodes(x, y).type == eGridType::eGT_walkable ? 0 : 1);
    return blocks;
}

MapGrid<float> GridGenerate::Heights() const {
    auto heights = MapGrid<float>::Filled(m_size.x + 1, m_size.y + 1);
    if (m_nodeSize <= 0 || m_nodeSize > 1) return heights;
    // With cells of 0.5, perUnit is 2 and half is 1, so the height at x = 3 comes from nodes 5 and
    // 6, one on either side. Nodes where nothing was hit count with a y of 0, those outside the
    // grid not at all.
    const auto perUnit = static_cast<int>(1 / m_nodeSize), half = perUnit / 2;
    for (int x = 0; x < heights.rows; ++x) {
        for (int y = 0; y < heights.columns; ++y) {
            float sum = 0;
            int count = 0;
            for (int nearX = x * perUnit - half; nearX <= x * perUnit; ++nearX) {
                for (int nearY = y * perUnit - half; nearY <= y * perUnit; ++nearY) {
                    if (!m_nodes.Contains(nearX, nearY)) continue;
                    sum += m_nodes(nearX, nearY).position.y;
                    ++count;
                }
            }
            if (count > 0) heights(x, y) = sum / static_cast<float>(count);
        }
    }
    return heights;
}

MapMesh GridGenerate::GenerateTerrainMesh(const MapGrid<float>& heights, float squareSize) {
    MapMesh mesh;
    const auto at = [&](int x, int y) {
        return Vec3(static_cast<float>(x) * squareSize, heights(x, y), static_cast<float>(y) * squareSize);
    };
    for (int x = 0; x + 1 < heights.rows; ++x)
        for (int y = 0; y + 1 < heights.columns; ++y)
            mesh.AddQuad({at(x, y + 1), at(x + 1, y + 1), at(x, y), at(x + 1, y)});
    return mesh;
}

SceneObject* GridGenerate::GenGizmos(Color walkable, Color blocked, Color none) const {
    constexpr std::size_t kNodesInChunk = 512;
    constexpr float kHalf = 0.25f;
    // Shared by all instances, so a call on another GridGenerate also replaces what this one
    // showed.
    static Ref<SceneObject> s_grid;
    SceneObject::Destroy(s_grid);
    s_grid = SceneObject::Create("RDGrid");
    const std::shared_ptr<const Texture> material = Texture::Named("RDVertex");
    if (!material) LogError("RDVertex.mat load failed");
    const std::vector<GridNode>& nodes = m_nodes.cells;
    for (std::size_t first = 0; first < nodes.size(); first += kNodesInChunk) {
        ModelData chunk;
        for (std::size_t i = first; i < std::min(first + kNodesInChunk, nodes.size()); ++i) {
            const eGridType type = nodes[i].type;
            const std::uint32_t color = GroundMesh::Paint(type == eGridType::eGT_walkable ? walkable
                                                          : type == eGridType::eGT_block  ? blocked
                                                                                          : none,
                                                          1);
            const auto corner = static_cast<std::uint32_t>(chunk.vertices.size());
            // The four ways lie in one tilted plane: a quad is half a unit wide and rises from
            // 0.25 below its node to 0.25 above it, whatever the cell size.
            for (const Vec3& way : {Vec3(-1, -1, -1), Vec3(1, 0, -1), Vec3(1, 1, 1), Vec3(-1, 0, 1)})
                chunk.vertices.push_back({.position = nodes[i].position + way * kHalf, .color = color});
            for (const std::uint32_t next : {0, 3, 1, 3, 2, 1}) chunk.indices.push_back(corner + next);
        }
        chunk.Finish();
        Model* model = SceneObject::Create("RDSubGrid", s_grid.Get())->Add<Model>();
        model->SetData(std::make_shared<ModelData>(std::move(chunk)));
        model->SetPicture(material);
    }
    return s_grid.Get();
}
