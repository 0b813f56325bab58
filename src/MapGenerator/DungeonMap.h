#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "MapGenerator/Generator2D.h"
#include "MapGenerator/MapMesh.h"
#include "platform/Random.h"

class FieldVisitor;

/// A dungeon in the world: which models stand where, where its walls are and where one can stand. It lies
/// around the origin at height 0; all places are in the world.
class DungeonMap {
public:
    /// Where a neighbour of a tile lies.
    enum eMapDir {
        eMapDirLeft,
        eMapDirLeftUp,
        eMapDirUp,
        eMapDirUpRight,
        eMapDirRight,
        eMapDirRightBottom,
        eMapDirBottom,
        eMapDirBottomLeft,
        eMapDirMax,
    };
    /// A style: its models, and the measures of a tile, which follow from where they stand around it.
    struct MapCfg {
        struct Prefab {
            std::string model;
            Vec3 place{0};  // seen from the middle of the tile
            void Fields(FieldVisitor& v);
        };
        std::string name, floor;                 // the floor's model covers a tile
        std::vector<Prefab> Prefabs;             // by eMapDir
        std::vector<std::string> CornerPrefabs;  // where a corner juts into a room: bottom left, right
                                                 // bottom, up right, left up

        float GridMoveDist = 12;  // side of a tile
        Vec3 UpDir{0, 0, 1}, RightDir{1, 0, 0};
        Vec3 Center{0};   // of a tile, seen from where its models count from
        float Scale = 1;  // of the finished map, in x and z
        int MaskTextureWidth = 512;
        float WallDecrease = -3.75f, WallIncrease = 3.75f;  // along z, of what stops one at the upper and
                                                            // left edge of a tile, and at the others
        float AlphaWalkTileWidth = 20;      // of what the mask shows of a tile; 0: the tile itself
        Color ground{0.4f, 0.4f, 0.4f, 1};  // around the walls, as far as the mask reaches

        /// Works the measures out; call it once the models are known.
        void Calc();
        /// The model of a wall piece; empty for an unknown one.
        std::string_view ModelOf(std::string_view piece) const;
        void Fields(FieldVisitor& v);
    };
    /// Two ways over the ground as angles: how a picture of tiles is stretched.
    struct StretchInfo {
        float AngleX = 0, AngleY = 0;  // degrees clockwise from x
        Vec3 UpDir{0}, RightDir{0};
        Ref<SceneObject> StrectchGo, OrigGo;
        void Calc();
    };
    struct WallPiece {
        std::string_view Name;  // where it stands around a tile: "left_up", "corner_left_up"
        Vec3 Pos;
    };
    /// A straight piece of wall on the ground, as long as a tile.
    struct Border {
        Vec3 From, To;
        bool IsUpperOrLeft = false;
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
    /// bottom (lowest z), the map in the middle. A style can have it reach beyond the walls.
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
