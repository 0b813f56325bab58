/*
 * Changes grass and ground textures around buildings and can take the changes back. PlantGrass and
 * PaintTerrain only note what a building wants; Update then builds the terrain anew from the
 * untouched copy. InitTerrain must come first, as it supplies both copies.
 */
#include "MapGenerator/TerrainDetail.h"

#include "platform/Random.h"

namespace {

// Calls visit(x, y) for the cells of a grid from low to high.
template <typename Visit>
void ForCells(glm::ivec2 cells, Vec2 low, Vec2 high, Visit visit) {
    // A range wholly outside the grid becomes empty: beyond the high end, first is cells; below
    // the low end, last is -1. Clamping before the conversion keeps large values within int.
    const glm::ivec2 first(glm::clamp(glm::ceil(low), Vec2(0), Vec2(cells)));
    const glm::ivec2 last(glm::clamp(glm::floor(high), Vec2(-1), Vec2(cells - 1)));
    for (int x = first.x; x <= last.x; ++x)
        for (int y = first.y; y <= last.y; ++y) visit(x, y);
}

}  // namespace

TerrainDetail& TerrainDetail::GetInstance() {
    static TerrainDetail instance;
    return instance;
}

void TerrainDetail::InitTerrain(TerrainSurface terrain) {
    m_terrain = m_backup = std::move(terrain);
    m_buildings.clear();
}

void TerrainDetail::PlantGrass(std::uint64_t BuildID, Vec2 min, Vec2 max, float radius, std::size_t iLayer) {
    // Checked before the building is entered, because Plant uses the layer without a check.
    if (iLayer >= m_terrain.grass.size()) return;
    Building& building = m_buildings[BuildID];
    building.grassMin = min;
    building.grassMax = max;
    building.grassRadius = radius;
    building.grassLayer = iLayer;
    Update();
}

void TerrainDetail::PaintTerrain(std::uint64_t BuildID, Vec2 min, Vec2 max, float brushRadius, float fExtend,
                                 float gridSize) {
    if (m_terrain.textures.empty() || gridSize <= 0) return;
    Building& building = m_buildings[BuildID];
    building.spots.clear();
    building.spotRadius = brushRadius;
    // From 0 to 4, extended by 1 with a grid of 1, there are 6 by 6 points; only the outer ring of
    // 20 becomes spots.
    const glm::ivec2 count((max - min + 2 * fExtend) / gridSize);
    for (int x = 0; x < count.x; ++x)
        for (int y = 0; y < count.y; ++y)
            if (x == 0 || y == 0 || x == count.x - 1 || y == count.y - 1)
                building.spots.push_back(min - fExtend + Vec2(x, y) * gridSize);
    Update();
}

void TerrainDetail::Remove(std::uint64_t BuildID) {
    if (m_buildings.erase(BuildID) > 0) Update();
}

void TerrainDetail::Recover() {
    m_buildings.clear();
    Update();
}

// Everything anew, since buildings share cells: what one leaves may be another's.
void TerrainDetail::Update() {
    m_terrain = m_backup;
    // All grass is planted before any is cleared, otherwise grass around one building could grow
    // inside its neighbour.
    for (const bool isBelow : {false, true})
        for (const auto& [id, building] : m_buildings) Plant(building, isBelow);
    for (const auto& [id, building] : m_buildings) Paint(id, building);
}

void TerrainDetail::Plant(const Building& building, bool isBelow) {
    if (building.grassRadius < 0) return;
    MapGrid<std::int32_t>& grass = m_terrain.grass[building.grassLayer];
    const glm::ivec2 cells(grass.rows, grass.columns);
    const Vec2 scale = Vec2(cells) / m_terrain.size;
    // From terrain units to cells. The radius is added after scaling, so it counts cells.
    const float around = isBelow ? 0 : building.grassRadius;
    ForCells(cells, building.grassMin * scale - around, building.grassMax * scale + around,
             [&](int x, int y) { grass(x, y) = isBelow ? 0 : 1; });
}

void TerrainDetail::Paint(std::uint64_t BuildID, const Building& building) {
    // Seeded with the building's number, so that each Update paints the same ragged edge again.
    Random random(static_cast<std::uint32_t>(BuildID));
    std::vector<MapGrid<float>>& textures = m_terrain.textures;
    for (const Vec2& spot : building.spots) {
        const glm::ivec2 cells(textures[0].rows, textures[0].columns);
        const Vec2 middle = spot / m_terrain.size * Vec2(cells);
        ForCells(cells, middle - building.spotRadius, middle + building.spotRadius, [&](int x, int y) {
            const float distance = glm::distance(Vec2(x, y), middle) / building.spotRadius;
            // Full in the middle and ragged outside: at 0.9 of the radius, a roll of 5 gives 0.5.
            const float share = glm::clamp(random.Float(3, 10) * (1 - distance), 0.0f, 1.0f);
            if (share <= 0) return;
            // What the last texture gains, all lose in proportion, so shares that add up to 1
            // still do.
            for (MapGrid<float>& texture : textures) texture(x, y) *= 1 - share;
            textures.back()(x, y) += share;
        });
    }
}
