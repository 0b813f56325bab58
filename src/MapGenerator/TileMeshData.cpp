#include "MapGenerator/TileMeshData.h"

#include <bit>

#include "platform/Random.h"

namespace {

// Whether a point of a square, counted in half squares, lies on rock.
bool IsRaised(std::uint32_t square, glm::ivec2 point) {
    if (square == SquareGrid::eWalkableExpand) return true;
    if (point == glm::ivec2(1, 1)) return std::popcount(square) <= 1;
    const auto isRock = [&](std::int32_t x, std::int32_t y) {
        const auto corner = y == 0 ? (x == 0 ? SquareGrid::eBottomLeft : SquareGrid::eBottomRight)
                                   : (x == 0 ? SquareGrid::eTopLeft : SquareGrid::eTopRight);
        return (square & corner) == 0;
    };
    return isRock(point.x / 2, point.y / 2) && isRock((point.x + 1) / 2, (point.y + 1) / 2);
}

}  // namespace

TileMeshData::TileMeshData(const SquareGrid& grid, float rockHeight)
    : m_tileAt(MapGrid<std::int32_t>::Filled(grid.Size() * 2, grid.Size() * 2, -1)),
      m_mapSize(grid.MapSize()) {
    for (std::int32_t x = 0; x < grid.Size(); ++x) {
        for (std::int32_t y = 0; y < grid.Size(); ++y) {
            const std::int32_t square = grid.Squares()(x, y);
            if (square == SquareGrid::eRock) continue;
            const auto pointAt = [&](glm::ivec2 point) {
                Vec3 position = grid.PointAt(2 * x + point.x, 2 * y + point.y);
                if (IsRaised(static_cast<std::uint32_t>(square), point)) position.y += rockHeight;
                return position;
            };
            if (square == SquareGrid::eFloor)
                m_allBigTileWalkable.push_back(static_cast<std::int32_t>(m_tiles.size()));
            constexpr std::pair<glm::ivec2, std::int32_t> kQuarters[] = {{{0, 0}, SquareGrid::eBottomLeft},
                                                                         {{1, 0}, SquareGrid::eBottomRight},
                                                                         {{0, 1}, SquareGrid::eTopLeft},
                                                                         {{1, 1}, SquareGrid::eTopRight}};
            for (const auto& [quarter, corner] : kQuarters) {
                const auto tile = static_cast<std::int32_t>(m_tiles.size());
                TileInfo& info = m_tiles.emplace_back();
                info.m_SmallGrid = glm::ivec2(2 * x, 2 * y) + quarter;
                info.vertices = {pointAt(quarter + glm::ivec2(0, 1)), pointAt(quarter + glm::ivec2(1, 1)),
                                 pointAt(quarter), pointAt(quarter + glm::ivec2(1, 0))};
                info.m_bWalkable = square <= SquareGrid::eFloor && (square & corner) != 0;
                if (info.m_bWalkable) m_walkableTiles.push_back(tile);
                m_tileAt(info.m_SmallGrid.x, info.m_SmallGrid.y) = tile;
            }
        }
    }
}

glm::ivec2 TileMeshData::PosToTile(Vec3 position) const {
    return glm::ivec2(glm::floor(MapUv(position) * static_cast<float>(Size())));
}

const TileMeshData::TileInfo* TileMeshData::RandomGetWalkableTile(bool bRemoveTile, Random& random) {
    std::vector<std::int32_t>& squares = m_allBigTileWalkable;
    const std::vector<std::int32_t>& places = squares.empty() ? m_walkableTiles : squares;
    if (places.empty()) return nullptr;
    const auto place = static_cast<std::size_t>(random.Int(0, static_cast<int>(places.size())));
    const TileInfo& tile = m_tiles[static_cast<std::size_t>(places[place])];
    if (bRemoveTile && !squares.empty()) {
        squares[place] = squares.back();
        squares.pop_back();
    }
    return &tile;
}

void TileMeshData::TakeSquare(Vec3 position) {
    const glm::ivec2 small = PosToTile(position);
    std::erase(m_allBigTileWalkable, TileAt(small / 2 * 2));
}

void TileMeshData::DetailMesh(std::int32_t splitCount) {
    for (std::size_t i = 0; i + 3 < m_tiles.size(); i += 4) {
        const bool isFloor =
            std::any_of(&m_tiles[i], &m_tiles[i] + 4, [](const TileInfo& t) { return t.m_bWalkable; });
        for (std::size_t tile = i; tile < i + 4; ++tile)
            m_tiles[tile].m_detail = isFloor ? 1 : std::max(1, splitCount);
    }
}

MapMesh TileMeshData::CreateMesh(bool bWithUV2) const {
    MapMesh mesh;
    for (const TileInfo& tile : m_tiles) {
        const auto& v = tile.vertices;
        const auto at = [&](Vec2 uv) {
            return glm::mix(glm::mix(v[2], v[3], uv.x), glm::mix(v[0], v[1], uv.x), uv.y);
        };
        const float step = 1 / static_cast<float>(tile.m_detail);
        for (std::int32_t row = 0; row < tile.m_detail; ++row) {
            for (std::int32_t column = 0; column < tile.m_detail; ++column) {
                const Vec2 low = Vec2(column, row) * step, high = Vec2(column + 1, row + 1) * step;
                const std::array<Vec2, 4> uvs{Vec2(low.x, high.y), high, low, Vec2(high.x, low.y)};
                mesh.AddQuad({at(uvs[0]), at(uvs[1]), at(uvs[2]), at(uvs[3])}, uvs);
            }
        }
    }
    if (bWithUV2)
        for (const Vec3& vertex : mesh.vertices) mesh.uvs2.push_back(MapUv(vertex));
    return mesh;
}
