#pragma once
#include <optional>

#include "MapGenerator/AutoSceneCfgInfo.h"
#include "MapGenerator/CustomTerrain.h"
#include "MapGenerator/SavedMapInfo.h"
#include "platform/Random.h"

/// Turns the ground plan of a cave into what is seen: ground with its textures, walls, and things along them.
/// All of it follows from the ground plan, so that a map looks the same when one comes back.
class MeshGenerator {
public:
    /// A pattern of noise over the map. The larger the scale, the finer.
    struct SplatSetting {
        std::int32_t OffsetX = 1, OffsetY = 1, Scale = 4;
        std::size_t SplatText = 0;  // the picture that is blended in, by its place among the textures
    };
    /// A texture of the ground: 0 the ground itself, 1 along the walls, 2 in patches, 3 on the path.
    struct LayerMesh {
        bool m_wide = false;        // its atlas has 8 x 4 pictures and not 4 x 4
        /// The noise from which on patches are painted. Below 0 they are water: from the same noise without
        /// its sign on, and only where nobody walks. What lies along the walls has patches above 0.
        float m_heightCompare = 0;
        bool IsWater() const { return m_heightCompare < 0; }
        bool AlphaLayer = false;    // its mesh has uvs2 that span the whole map
        SplatSetting SelfNoise;
        std::vector<SplatSetting> Splattings;  // of the last layer: the textures from its own on
        std::string BrushText;                 // a brush of its own, for those who paint maps by hand
        float BrushSize = 3, BrushStrong = 4;
    };
    std::vector<LayerMesh> LayerMeshes = std::vector<LayerMesh>(4);
    float noiseScale = 26, persistance = 0.24f, lacunarity = 8.8f;  // of the finer noise of UpdateNoise
    std::int32_t octaves = 5;
    Vec2 offset{48, 0};
    float m_fRockHeight = 0;         // how high the ground rises behind the walls
    std::int32_t m_iSplitCount = 3;  // parts along each side of the ground's tiles there
    bool bSimpleWallMesh = true;     // walls go straight from turn to turn, else from point to point
    bool is2D = false;               // for maps that are seen from above: lines instead of walls

    MeshGenerator() = default;
    MeshGenerator(const MeshGenerator&) = delete;
    MeshGenerator& operator=(const MeshGenerator&) = delete;

    /// Before a map is made: the sizes of its textures, and from what noise on each is painted. With too few
    /// of them nothing is painted on the ground. A layer from 1000 on isn't painted either.
    void SetLayerData(const std::vector<glm::ivec2>& textureSizes, const std::vector<float>& fHeightCmp);

    /// Builds everything but the things along the walls.
    void GenerateMesh(const AutoSceneCfgInfo& cfg, const MapGrid<std::int32_t>& map);

    const SquareGrid& Squares() const { return m_squares; }
    TileMeshData& Tiles() { return m_tiles; }
    const TileMeshData& Tiles() const { return m_tiles; }
    /// What one sees of a layer; without vertices where it is painted nowhere.
    MapMesh LayerMeshOf(int layer) const;
    /// None in dungeons, whose walls are things.
    MapMesh WallMesh() const { return m_isDungeon || is2D ? MapMesh{} : m_squares.WallMesh(bSimpleWallMesh); }
    /// The same as lines of x and z around the floor and the rocks in it; the last point is the first.
    std::vector<std::vector<Vec2>> Generate2DColliders() const;

    /// Paints the patches anew, with finer noise.
    void UpdateNoise();

    /// What the ground's looks hang on besides its plan, for records: where patches are, and CustomTerrain's
    /// base blocks.
    const MapGrid<float>& BrushNoiseMap() const { return m_brushNoise; }
    const std::vector<std::int32_t>& BaseBrushBlock() const;
    /// A record that doesn't fit the map is left.
    void RecoverBrush(const MapGrid<float>& noise, const std::vector<std::int32_t>& blocks);
    /// The path as a soft white line on a black picture of the whole map.
    Image PaintAlpha(std::int32_t pictureSize, const MapGrid<float>& brush) const;
    /// The tiles in the middle of the ways: one band through as much of the map as straight lines can join.
    std::vector<glm::ivec2> WalkablePath() const;

    /// Lays out the things along the walls and on the ground, unless there are some already. Those of groups
    /// stand only where there is room for them: see AutoSceneCfgInfo::SortBorderRes.
    void UpdateBoaderGameObjects(const AutoSceneCfgInfo& cfg);
    /// As they were saved.
    void SetBoaderGameObjects(std::vector<MapGameObjeInfo> objects);
    /// Those along the walls face along them: turned by 90 degrees, they look out of the floor. Those on the
    /// ground have room around them, so that they may be solid.
    const std::vector<MapGameObjeInfo>& BorderGameObjects() const { return m_lstBorderGameObjects; }
    std::vector<MapGameObjeInfo>& BorderGameObjects() { return m_lstBorderGameObjects; }

private:
    void TakePlaces();
    bool IsPainted(int layer) const;
    void PaintWall(int layer);
    void PaintNoiseMap(int layer, const MapGrid<float>& noise);
    void PaintWater(int layer, float from);

    SquareGrid m_squares;
    TileMeshData m_tiles;
    std::optional<CustomTerrain> m_terrain;
    std::vector<MapGameObjeInfo> m_lstBorderGameObjects;
    MapGrid<float> m_brushNoise;
    std::uint32_t m_seed = 0;
    bool m_isDungeon = false;
};
