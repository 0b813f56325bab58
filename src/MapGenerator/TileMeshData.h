#pragma once
#include "MapGenerator/SquareGrid.h"

class Random;

/// The nine points of a square in reading order; the top is the far side (+z).
enum class GridCorner : std::uint8_t {
    eTopLeft,
    eCentreTop,
    eTopRight,
    eCentreLeft,
    eCenter,
    eCenterRight,
    eBottomLeft,
    eCentreBottom,
    eBottomRight,
    eGridCornerMax,
};

/// A tile in smaller ones; rows go from the top, as the corners of each do.
struct TilesDetail {
    struct MultiLayerTile {
        std::array<Vec3, 4> vertices{};
        std::array<Vec2, 4> uvs{};
    };
    MapGrid<MultiLayerTile> m_Splits;

    void Split(const std::array<Vec3, 4>& vertices, const std::array<Vec2, 4>& uvs, std::int32_t iSplits);
};

/// The ground of a cave: four square tiles on each square that is floor or lies close to it. Tiles are
/// counted in half squares from the lower left of the map.
class TileMeshData {
public:
    struct TileInfo {
        glm::ivec2 m_SmallGrid{0};
        std::array<Vec3, 4> vertices{};  // as in MapMesh::AddQuad
        bool m_bWalkable = false;        // the cell below it is floor
        std::int32_t m_detail = 1;       // how many parts each side of it is split into

        Vec3 Center() const { return (vertices[0] + vertices[1] + vertices[2] + vertices[3]) * 0.25f; }
    };

    TileMeshData() = default;
    /// What is rock is lifted by rockHeight; the ground rises towards it from the edge of the floor.
    explicit TileMeshData(const SquareGrid& grid, float rockHeight = 0);

    const std::vector<TileInfo>& Tiles() const { return m_tiles; }
    /// The number of the tile at that place, or -1 where there is no ground.
    std::int32_t TileAt(glm::ivec2 small) const {
        return m_tileAt.Contains(small.x, small.y) ? m_tileAt(small.x, small.y) : -1;
    }
    bool IsWalkable(glm::ivec2 small) const {
        const std::int32_t tile = TileAt(small);
        return tile >= 0 && m_tiles[static_cast<std::size_t>(tile)].m_bWalkable;
    }
    /// Of a square, counted from its upper left: (1, 0) is the upper right one. Null where there is no
    /// ground.
    const TileInfo* GetTileByIndex(glm::ivec2 square, glm::ivec2 small) const {
        const std::int32_t tile = TileAt({2 * square.x + small.x, 2 * square.y + 1 - small.y});
        return tile >= 0 ? &m_tiles[static_cast<std::size_t>(tile)] : nullptr;
    }
    /// Tiles along each side of the map.
    std::int32_t Size() const { return m_tileAt.rows; }
    float MapSize() const { return m_mapSize; }
    glm::ivec2 PosToTile(Vec3 position) const;
    /// From 0 to 1 over the whole map.
    Vec2 MapUv(Vec3 position) const { return Vec2(position.x, position.z) / m_mapSize + Vec2(0.5f); }

    /// The lower left tiles of the squares that are all floor.
    const std::vector<std::int32_t>& WalkableSquares() const { return m_allBigTileWalkable; }
    /// A place for a thing or a creature, with room around it. A removed place isn't given again until all
    /// others are taken. None on a map without floor.
    const TileInfo* RandomGetWalkableTile(bool bRemoveTile, Random& random);
    /// Doesn't give the place around there any more.
    void TakeSquare(Vec3 position);

    /// Splits the ground behind the walls into smaller tiles, for shapes that need more points.
    void DetailMesh(std::int32_t splitCount);
    /// The ground itself; its texture covers each tile whole.
    MapMesh CreateMesh(bool bWithUV2 = false) const;
    /// One sheet over the whole map; its texture comes once a square, and with uvs2 once.
    MapMesh CreatePlaneMesh() const;

private:
    std::vector<TileInfo> m_tiles;
    MapGrid<std::int32_t> m_tileAt;
    std::vector<std::int32_t> m_walkableTiles, m_allBigTileWalkable;
    float m_mapSize = 0;
};
