#pragma once
#include <map>
#include <optional>
#include <string_view>

#include "MapGenerator/Generator2D.h"
#include "MapGenerator/MapMesh.h"
#include "platform/Random.h"

/// A dungeon in the world: which models stand where, where its walls are and where one can stand. It lies
/// around the origin at height 0; all places are in the world.
class DungeonMap {
public:
    /// The measures of a style's models, as those of the temple have them.
    struct MapCfg {
        float GridMoveDist = 12;  // side of a tile
        float Scale = 1;          // of the finished map, in x and z
    };
    struct WallPiece {
        std::string_view Name;  // of the model, behind the name of the style: "left_up", "corner_left_up"
        Vec3 Pos;
    };
    /// A straight piece of wall on the ground, as long as a tile.
    struct Border {
        Vec3 From, To;
    };
    struct RandomTileRecord {
        Vec3 Pos;
        std::int32_t TileIndex = 0;  // another one for each place
    };

    void CreateMap(const MapCfg& style, const Generator2D::Settings& settings,
                   Random& random = Random::Shared());
    /// Makes a saved dungeon again. When its record is damaged, a new one is made and the answer is false.
    bool RecoverMap(const RecoverData& data, const MapCfg& style, const Generator2D::Settings& settings,
                    Random& random = Random::Shared());
    /// What is to be saved of the map.
    const RecoverData& SavedRecoverData() const { return m_generator.SavedRecoverData(); }

    /// The middles of all floor tiles.
    std::vector<Vec3> FloorTiles() const;
    const std::vector<WallPiece>& WallPieces() const { return m_wallPieces; }
    const std::vector<Border>& Borders() const { return m_borders; }
    /// Points along the borders, fLineLength apart, and the end of each.
    std::vector<Vec3> GetBorderPoints(float fLineLength) const;
    /// The floor, and walls 15 high that are solid from both sides: where bodies go and what stops them.
    MapMesh CreateFloorMesh() const;
    MapMesh CreateWallMesh() const;
    /// How many whole squares of that side the map is wide and deep.
    glm::ivec2 CalcTerrainSize(float fGridWidth) const;
    /// The floor as a picture of nWidth x nWidth pixels, a unit each: 255 for floor, the first row at the
    /// bottom (lowest z), the map in the middle.
    std::vector<std::uint8_t> CreateTerrainMask(std::int32_t nWidth) const;

    /// A random place to stand or to put something. With bRemove each tile is given once, and after that
    /// places between tiles. None while there is no map.
    std::optional<RandomTileRecord> RandomGetWalkableTile(bool bRemove, Random& random = Random::Shared());
    /// A place for a thing of which many lie about: at least 2 units from those asked for before. None when
    /// the map is full of them.
    std::optional<Vec3> RandomFillItem(Random& random = Random::Shared());

private:
    bool HasTile(glm::ivec2 cell) const;
    glm::ivec2 TileAt(std::int32_t index) const { return {index % Width(), index / Width()}; }
    std::int32_t Width() const { return m_generator.Grid().rows; }
    /// From cells, whose whole numbers are the middles of tiles.
    Vec3 TransPosToWorldPos(Vec2 cells) const;
    void Generate(const MapCfg& style);
    void PlaceWalls();

    Generator2D m_generator;
    MapCfg m_style;
    Vec2 m_low{0}, m_high{0};  // cells that enclose the map
    std::vector<WallPiece> m_wallPieces;
    std::vector<Border> m_borders;
    std::vector<std::int32_t> m_usedTile;                // all tiles, as x + width * y
    std::vector<std::int32_t> m_canUseTiles;             // not yet given away
    std::map<std::int32_t, std::int32_t> m_extraPlaces;  // how many were given near a tile
    std::vector<Vec3> m_savedPos;
};
