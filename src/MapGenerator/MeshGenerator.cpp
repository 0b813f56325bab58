/*
 * Builds squares, tiles and painted ground layers from a ground plan, and repaints or exports them
 * afterwards. GenerateMesh works in a fixed order: the bordered plan becomes squares, the squares
 * become tiles, the tiles become the terrain, and the layers are painted onto that. The layer
 * settings must be in place before it runs, as they decide what is painted. Its hash of the plan
 * seeds the later random work, so the same plan and settings give the same result. UpdateNoise and
 * RecoverBrush can then exchange the noise of layer 2 once a terrain exists.
 */
#include "MapGenerator/MeshGenerator.h"

#include "MapGenerator/Noise.h"
#include "platform/Log.h"
#include "platform/draw/Image.h"

namespace {

constexpr float kUnpainted = 1000;

}

// If either list is shorter than LayerMeshes, neither is read: all layers become narrow and
// unpainted.
void MeshGenerator::SetLayerData(const std::vector<glm::ivec2>& textureSizes,
                                 const std::vector<float>& fHeightCmp) {
    const bool complete =
        textureSizes.size() >= LayerMeshes.size() && fHeightCmp.size() >= LayerMeshes.size();
    if (!complete) LogError("SetLayerData Error");
    for (std::size_t i = 0; i < LayerMeshes.size(); ++i) {
        LayerMeshes[i].m_wide = complete && textureSizes[i].x != textureSizes[i].y;
        LayerMeshes[i].m_heightCompare = complete ? fHeightCmp[i] : kUnpainted;
    }
    if (LayerMeshes.empty()) return;
    std::size_t picture = LayerMeshes.size() - 1;
    // Numbers run on from the last layer's own picture: with four layers its splattings get 3, 4,
    // 5 and so on.
    for (SplatSetting& splat : LayerMeshes.back().Splattings) splat.SplatText = picture++;
}

void MeshGenerator::GenerateMesh(const AutoSceneCfgInfo& cfg, const MapGrid<std::int32_t>& map) {
    const std::int32_t border = cfg.m_iBorderWidth;
    auto bordered = MapGrid<std::int32_t>::Filled(map.rows + 2 * border, map.columns + 2 * border,
                                                  SquareGrid::eMapBoarderExpand);
    // Hashes the cells in row order, without the border. The unsigned product may wrap.
    m_seed = 2166136261;
    for (std::int32_t x = 0; x < map.rows; ++x) {
        for (std::int32_t y = 0; y < map.columns; ++y) {
            bordered(x + border, y + border) = map(x, y);
            m_seed = (m_seed ^ static_cast<std::uint32_t>(map(x, y))) * 16777619;
        }
    }
    m_isDungeon = cfg.Is2DDungeon;
    // UpdateBoaderGameObjects does nothing while this list has entries, so things of the previous
    // map must go first.
    m_lstBorderGameObjects.clear();
    m_squares = SquareGrid(bordered, cfg.m_fSquareWidth, border, cfg.WalkableGridExpandWidth);
    m_tiles = TileMeshData(m_squares, m_fRockHeight);
    m_tiles.DetailMesh(m_iSplitCount);

    std::array<bool, CustomTerrain::kMaxLayers> wide{};
    for (std::size_t i = 0; i < std::min(LayerMeshes.size(), wide.size()); ++i)
        wide[i] = LayerMeshes[i].m_wide;
    m_terrain.emplace(m_tiles, wide, m_seed);
    PaintWall(1);
    const SplatSetting& noise = LayerMeshes[2].SelfNoise;
    // Kept even if layer 2 isn't painted, because records read it through BrushNoiseMap.
    m_brushNoise = Noise::CalcNoise(m_tiles.Size(), Vec2(noise.OffsetX, noise.OffsetY),
                                    static_cast<float>(noise.Scale), m_squares.Squares());
    constexpr float kScree = 15;  // many small ones
    // A value below 0 would make PaintNoiseMap paint water along the walls, so such a layer keeps
    // just what PaintWall gave it.
    if (LayerMeshes[1].m_heightCompare > 0)
        PaintNoiseMap(1, Noise::CalcNoise(m_tiles.Size(), Vec2(0.5f), kScree, m_squares.Squares()));
    PaintNoiseMap(2, m_brushNoise);
    if (IsPainted(3))
        for (const glm::ivec2& tile : WalkablePath()) m_terrain->paintTile(tile, 3);
}

MapMesh MeshGenerator::LayerMeshOf(int layer) const {
    if (!m_terrain || layer < 0 || static_cast<std::size_t>(layer) >= LayerMeshes.size()) return {};
    return m_terrain->CreateMesh(layer, LayerMeshes[static_cast<std::size_t>(layer)].AlphaLayer);
}

std::vector<std::vector<Vec2>> MeshGenerator::Generate2DColliders() const {
    std::vector<std::vector<Vec2>> lines;
    for (const SquareGrid::Outline& outline : m_squares.SimpleOutlines())
        for (auto& line = lines.emplace_back(); const Vec3& point : outline)
            line.emplace_back(point.x, point.z);
    return lines;
}

// A negative layer turns into a huge index and fails the size test. Water layers count as painted,
// since their values lie below the limit too.
bool MeshGenerator::IsPainted(int layer) const {
    const auto index = static_cast<std::size_t>(layer);
    return index < LayerMeshes.size() && LayerMeshes[index].m_heightCompare < kUnpainted;
}

void MeshGenerator::PaintWall(int layer) {
    if (!IsPainted(layer)) return;
    const MapGrid<std::int32_t>& squares = m_squares.Squares();
    for (std::int32_t x = 0; x < squares.rows; ++x) {
        for (std::int32_t y = 0; y < squares.columns; ++y) {
            // Leaves the squares strictly between rock and floor. Each covers 2 x 2 points: square
            // (3, 5) paints (6, 10), (6, 11), (7, 10) and (7, 11).
            if (squares(x, y) <= SquareGrid::eRock || squares(x, y) >= SquareGrid::eFloor) continue;
            for (std::int32_t point = 0; point < 4; ++point)
                m_terrain->paintTile({2 * x + point / 2, 2 * y + point % 2}, layer);
        }
    }
}

void MeshGenerator::PaintNoiseMap(int layer, const MapGrid<float>& noise) {
    if (!IsPainted(layer)) return;
    const float from = LayerMeshes[static_cast<std::size_t>(layer)].m_heightCompare;
    // Water ignores the noise passed in and makes its own: -0.6 paints water where that reaches
    // 0.6.
    if (from < 0) return PaintWater(layer, -from);
    for (std::int32_t x = 0; x < noise.rows; ++x)
        for (std::int32_t y = 0; y < noise.columns; ++y)
            if (noise(x, y) >= from) m_terrain->paintTile({x, y}, layer);
}

// Each point colours a tile's length around it.
void MeshGenerator::PaintWater(int layer, float from) {
    // Looks at the point and its eight neighbours, from (x - 1, y - 1) for i = 0 to (x + 1, y + 1)
    // for i = 8. Without this margin, water next to the floor would spill onto it.
    const auto isShore = [this](std::int32_t x, std::int32_t y) {
        for (std::int32_t i = 0; i < 9; ++i)
            if (m_squares.IsFloor(m_squares.PointAt(x + i % 3 - 1, y + i / 3 - 1))) return true;
        return false;
    };
    // A copy in which the squares of the walkable expansion pass for floor and the real floor for
    // rock, so that the noise is made for the land beyond.
    auto beyond = m_squares.Squares();
    for (std::int32_t& square : beyond.cells)
        square = square == SquareGrid::eWalkableExpand ? SquareGrid::eFloor : SquareGrid::eRock;
    constexpr float kLakes = 8;
    const auto noise = Noise::CalcNoise(m_tiles.Size(), Vec2(0.5f), kLakes, beyond);
    for (std::int32_t x = 0; x < noise.rows; ++x)
        for (std::int32_t y = 0; y < noise.columns; ++y)
            if (noise(x, y) >= from && !isShore(x, y)) m_terrain->paintTile({x, y}, layer);
}

void MeshGenerator::UpdateNoise() {
    if (!m_terrain) return;
    // A fresh generator from the stored seed, so that repeated calls with the same settings give
    // the same patches.
    Random random(m_seed);
    m_brushNoise = Noise::GenerateNoiseMap(m_tiles.Size(), random, noiseScale, octaves, persistance,
                                           lacunarity, offset, m_squares.Squares());
    // PaintNoiseMap only adds paint, so the old patches have to be cleared first.
    m_terrain->Clear(2);
    PaintNoiseMap(2, m_brushNoise);
}

const std::vector<std::int32_t>& MeshGenerator::BaseBrushBlock() const {
    static const std::vector<std::int32_t> s_none;
    return m_terrain ? m_terrain->GetTileLayerBaseBlock() : s_none;
}

void MeshGenerator::RecoverBrush(const MapGrid<float>& noise, const std::vector<std::int32_t>& blocks) {
    if (!m_terrain) return;
    // Handed over before the noise is checked: noise of another size leaves the patches as they
    // are, but the blocks have been passed on by then.
    m_terrain->RecoverTileLayerBaseBlock(blocks);
    if (noise.rows != m_tiles.Size() || noise.columns != m_tiles.Size()) return;
    m_brushNoise = noise;
    m_terrain->Clear(2);
    PaintNoiseMap(2, m_brushNoise);
}

Image MeshGenerator::PaintAlpha(std::int32_t pictureSize, const MapGrid<float>& brush) const {
    const auto side = static_cast<std::size_t>(pictureSize);
    // Four bytes a pixel: a side of 256 takes 262144 bytes. The side is widened first so that the
    // product isn't computed in 32 bits.
    Image picture{pictureSize, pictureSize, Bytes(side * side * 4)};
    for (const glm::ivec2& place : WalkablePath()) {
        const TileMeshData::TileInfo& tile = m_tiles.Tiles()[static_cast<std::size_t>(m_tiles.TileAt(place))];
        CustomTerrain::UpdateTextureAlpha(m_tiles, tile, brush, picture, Color{1, 1, 1, 1}, 0.5f);
    }
    return picture;
}
