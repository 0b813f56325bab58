/*
 * Builds the ground of a cave from a grid of squares and turns it into meshes. The constructor
 * lays four tiles in a row for each square that isn't rock, and other methods lean on that order:
 * the first of the four is the lower left one, and its number stands for the whole square in the
 * list of places to give away. DetailMesh only notes into how many parts a tile is to be split, so
 * it has to run before CreateMesh, which does the splitting.
 */
#include "MapGenerator/TileMeshData.h"

#include <bit>

#include "platform/Log.h"
#include "platform/Random.h"

namespace {

// Whether a point of a square, counted in half squares, lies on rock.
bool IsRaised(std::uint32_t square, glm::ivec2 point) {
    if (square == SquareGrid::eWalkableExpand) return true;
    // The corner test at the end would ask only two opposite corners for the middle, so it has its
    // own rule: two corners of floor keep it low, a single one doesn't.
    if (point == glm::ivec2(1, 1)) return std::popcount(square) <= 1;
    const auto isRock = [&](std::int32_t x, std::int32_t y) {
        const auto corner = y == 0 ? (x == 0 ? SquareGrid::eBottomLeft : SquareGrid::eBottomRight)
                                   : (x == 0 ? SquareGrid::eTopLeft : SquareGrid::eTopRight);
        return (square & corner) == 0;
    };
    // A corner point asks the same corner twice, a point halfway along an edge asks both ends: (1,
    // 0) asks (0, 0) and (1, 0). One end of floor is enough to keep the halfway point low.
    return isRock(point.x / 2, point.y / 2) && isRock((point.x + 1) / 2, (point.y + 1) / 2);
}

using enum GridCorner;
// The corners go top left, top right, lower left, lower right, as the vertices of a tile do. The
// lower left quarter must stay first, since a whole square is known by the number of that tile.
constexpr struct {
    glm::ivec2 small;
    SquareGrid::eSquareConfiguration floor;
    std::array<GridCorner, 4> corners;
} kQuarters[] = {
    {{0, 0}, SquareGrid::eBottomLeft, {eCentreLeft, eCenter, eBottomLeft, eCentreBottom}},
    {{1, 0}, SquareGrid::eBottomRight, {eCenter, eCenterRight, eCentreBottom, eBottomRight}},
    {{0, 1}, SquareGrid::eTopLeft, {eTopLeft, eCentreTop, eCentreLeft, eCenter}},
    {{1, 1}, SquareGrid::eTopRight, {eCentreTop, eTopRight, eCenter, eCenterRight}},
};
constexpr std::array<Vec2, 4> kWholeTexture{Vec2(0, 1), Vec2(1, 1), Vec2(0, 0), Vec2(1, 0)};

}  // namespace

void TilesDetail::Split(const std::array<Vec3, 4>& vertices, const std::array<Vec2, 4>& uvs,
                        std::int32_t iSplits) {
    m_Splits = MapGrid<MultiLayerTile>::Filled(iSplits, iSplits);
    const auto at = [](const auto& corners, float right, float down) {
        return glm::mix(glm::mix(corners[0], corners[1], right), glm::mix(corners[2], corners[3], right),
                        down);
    };
    for (std::int32_t row = 0; row < iSplits; ++row)
        for (std::int32_t column = 0; column < iSplits; ++column)
            for (std::int32_t corner = 0; corner < 4; ++corner) {
                // Neighbouring parts get a shared point from the same fractions, so no gap opens
                // between them. With iSplits 2, corner 3 of row 0, column 1 lies at right (1 + 1)
                // / 2 = 1 and down (0 + 1) / 2 = 0.5.
                const float right = static_cast<float>(column + corner % 2) / static_cast<float>(iSplits),
                            down = static_cast<float>(row + corner / 2) / static_cast<float>(iSplits);
                const auto i = static_cast<std::size_t>(corner);
                m_Splits(row, column).vertices[i] = at(vertices, right, down);
                m_Splits(row, column).uvs[i] = at(uvs, right, down);
            }
}

TileMeshData::TileMeshData(const SquareGrid& grid, float rockHeight)
    : m_tileAt(MapGrid<std::int32_t>::Filled(grid.Size() * 2, grid.Size() * 2, -1)),
      m_mapSize(grid.MapSize()) {
    for (std::int32_t x = 0; x < grid.Size(); ++x) {
        for (std::int32_t y = 0; y < grid.Size(); ++y) {
            const std::int32_t square = grid.Squares()(x, y);
            if (square == SquareGrid::eRock) continue;
            std::array<Vec3, static_cast<std::size_t>(eGridCornerMax)> points;
            for (std::int32_t i = 0; i < 9; ++i) {
                // Reading order starts at the top, half squares at the bottom: 0 becomes (0, 2)
                // and 8 becomes (2, 0).
                const glm::ivec2 point(i % 3, 2 - i / 3);
                Vec3& position = points[static_cast<std::size_t>(i)];
                position = grid.PointAt(2 * x + point.x, 2 * y + point.y);
                if (IsRaised(static_cast<std::uint32_t>(square), point)) position.y += rockHeight;
            }
            // Noted before the four tiles are added, so the size is the number the lower left one
            // will get.
            if (square == SquareGrid::eFloor)
                m_allBigTileWalkable.push_back(static_cast<std::int32_t>(m_tiles.size()));
            for (const auto& quarter : kQuarters) {
                const auto tile = static_cast<std::int32_t>(m_tiles.size());
                TileInfo& info = m_tiles.emplace_back();
                info.m_SmallGrid = glm::ivec2(2 * x, 2 * y) + quarter.small;
                for (std::size_t i = 0; i < 4; ++i)
                    info.vertices[i] = points[static_cast<std::size_t>(quarter.corners[i])];
                info.m_bWalkable = square <= SquareGrid::eFloor && (square & quarter.floor) != 0;
                if (info.m_bWalkable) m_walkableTiles.push_back(tile);
                m_tileAt(info.m_SmallGrid.x, info.m_SmallGrid.y) = tile;
            }
        }
    }
}

glm::ivec2 TileMeshData::PosToTile(Vec3 position) const {
    // A plain cast would pull places just outside the left or lower edge into tile 0. On a map 16
    // wide with 8 tiles a side, x = 3 gives (3 / 16 + 0.5) * 8 = 5.5 and so tile 5.
    return glm::ivec2(glm::floor(MapUv(position) * static_cast<float>(Size())));
}

const TileMeshData::TileInfo* TileMeshData::RandomGetWalkableTile(bool bRemoveTile, Random& random) {
    std::vector<std::int32_t>& squares = m_allBigTileWalkable;
    // Once no whole square is left, single floor tiles are given, and these are never used up.
    const std::vector<std::int32_t>& places = squares.empty() ? m_walkableTiles : squares;
    if (places.empty()) {
        LogError("RandomGetWalkableTile error ");
        return nullptr;
    }
    const auto place = static_cast<std::size_t>(random.Int(0, static_cast<int>(places.size())));
    const TileInfo& tile = m_tiles[static_cast<std::size_t>(places[place])];
    if (bRemoveTile && !squares.empty()) {
        // The last entry fills the gap, so the list changes its order. The tile was looked up
        // before that, and m_tiles isn't touched.
        squares[place] = squares.back();
        squares.pop_back();
    }
    return &tile;
}

void TileMeshData::TakeSquare(Vec3 position) {
    const glm::ivec2 small = PosToTile(position);
    // Halving and doubling leads to the lower left tile of the square, from (5, 2) to (4, 2),
    // whose number the list holds. A square without ground gives -1, which isn't in it.
    std::erase(m_allBigTileWalkable, TileAt(small / 2 * 2));
}

void TileMeshData::DetailMesh(std::int32_t splitCount) {
    for (std::size_t i = 0; i + 3 < m_tiles.size(); i += 4) {
        // One tile of floor keeps its whole square unsplit. The others get at least 1, as 0 parts
        // would leave a hole in the mesh.
        const bool isFloor =
            std::any_of(&m_tiles[i], &m_tiles[i] + 4, [](const TileInfo& t) { return t.m_bWalkable; });
        for (std::size_t tile = i; tile < i + 4; ++tile)
            m_tiles[tile].m_detail = isFloor ? 1 : std::max(1, splitCount);
    }
}

MapMesh TileMeshData::CreateMesh(bool bWithUV2) const {
    MapMesh mesh;
    TilesDetail detail;
    for (const TileInfo& tile : m_tiles) {
        detail.Split(tile.vertices, kWholeTexture, tile.m_detail);
        for (const TilesDetail::MultiLayerTile& part : detail.m_Splits.cells)
            mesh.AddQuad(part.vertices, part.uvs);
    }
    if (!bWithUV2) return mesh;
    bool isInside = true;
    for (const Vec3& vertex : mesh.vertices) {
        // A point on the very edge of the map already counts as outside. That is only logged; the
        // mesh is returned all the same.
        const Vec2 uv = mesh.uvs2.emplace_back(MapUv(vertex));
        isInside &= std::min(uv.x, uv.y) > 0 && std::max(uv.x, uv.y) < 1;
    }
    if (!isInside) LogError("uv Error");
    return mesh;
}

MapMesh TileMeshData::CreatePlaneMesh() const {
    // Size counts tiles, two to a square: with 40 of them the texture coordinates run to 20.
    const float half = m_mapSize / 2, squares = static_cast<float>(Size()) / 2;
    MapMesh mesh;
    mesh.AddQuad({Vec3(-half, 0, half), Vec3(half, 0, half), Vec3(-half, 0, -half), Vec3(half, 0, -half)},
                 {Vec2(0, squares), Vec2(squares), Vec2(0), Vec2(squares, 0)});
    mesh.uvs2.assign(kWholeTexture.begin(), kWholeTexture.end());
    return mesh;
}
