#pragma once
#include "MapGenerator/TileMeshData.h"

struct Image;
class Random;

/// Paints textures onto the ground of a cave. A texture is painted at points where four tiles meet; a tile
/// shows that picture of the texture's atlas which covers just its painted corners, so that the edges of what
/// is painted are soft and fit from tile to tile.
class CustomTerrain {
public:
    static constexpr int kMaxLayers = 5;  // the ground itself and four textures above it
    /// Corners of a tile that are painted. Their sum is the number of the picture: in the column n / 4 and
    /// the row n % 4 of the atlas, counted from the upper left. 0, 15 and all from 16 on cover a tile whole.
    enum TileCorner : std::uint8_t { BottomLeft = 1, BottomRight = 2, TopLeft = 4, TopRight = 8 };

    /// The tiles must outlive it. An atlas has 4 x 4 pictures, or 8 x 4 where wide says so.
    CustomTerrain(const TileMeshData& tiles, std::array<bool, kMaxLayers> wide, std::uint32_t seed);

    /// Layer 0 is always the whole ground; points are the lower left corners of the tiles with the same
    /// numbers.
    void paintTile(glm::ivec2 point, int layer);
    void paintTile(Vec3 position, int layer) { paintTile(m_tiles->PosToTile(position), layer); }
    /// Takes all paint of a layer away.
    void Clear(int layer);

    /// Which picture of the ground's atlas each tile has, if it is one: four equal numbers a tile, as records
    /// keep them. They are drawn by chance, unless those of a record are taken.
    const std::vector<std::int32_t>& GetTileLayerBaseBlock() const { return m_baseBlocks; }
    void RecoverTileLayerBaseBlock(const std::vector<std::int32_t>& blocks);

    /// The painted tiles, a little above the layer below. With uvs2 that go from 0 to 1 over the whole map.
    MapMesh CreateMesh(int layer, bool bWithUV2 = false) const;

    /// Draws a square brush (a grid of its strengths) onto a picture that spans the whole map, at a tile's
    /// middle.
    static void UpdateTextureAlpha(const TileMeshData& tiles, const TileMeshData::TileInfo& tile,
                                   const MapGrid<float>& brush, Image& picture, Color target, float strength);

private:
    const TileMeshData* m_tiles;
    std::array<bool, kMaxLayers> m_wide;
    std::uint32_t m_seed;
    // For each layer and tile, the painted corners.
    std::array<std::vector<std::uint8_t>, kMaxLayers> m_corners;
    std::vector<std::int32_t> m_baseBlocks;
};
