/*
 * Builds dungeon maps, at random from seeds or from saved rooms, and checks that floor tiles,
 * borders, wall pieces, meshes and masks agree with each other. Random maps are held to rules that
 * apply whatever the seed, such as closed walls and reachable tiles, and small recovered ones to
 * exact numbers. Walker retraces a map with DungeonPathfinder2D and measures its distance to the
 * borders. One test reads the game's own styles and models, so it needs the content folder below
 * the working directory.
 */
#include "MapGenerator/DungeonMap.h"

#include <gtest/gtest.h>

#include <set>

#include "MapGenerator/DungeonPathfinder2D.h"
#include "PellorEngine/AutoSceneMapInfos.h"
#include "platform/Log.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/io/Files.h"
#include "platform/scene3d/ModelData.h"

namespace {

using Names = std::multiset<std::string_view>;

// The share of the way is clamped so that points past an end are measured to that end. For a line
// from x 0 to 4 a point at x 6 has share 1.5, becomes 1 and is 2 away, not 0. The line must have a
// length, or the division fails.
float DistanceToLine(Vec3 point, const DungeonMap::Border& line) {
    const Vec3 way = line.To - line.From;
    const float part = glm::dot(point - line.From, way) / glm::dot(way, way);
    return glm::distance(point, line.From + way * glm::clamp(part, 0.0f, 1.0f));
}

/// Walks over a map as its floor tiles allow, from the middle of one to the next.
class Walker {
public:
    // The map is kept by reference and must outlive the walker. It needs at least one floor tile,
    // since the search for the lowest corner starts from the first, and that corner must be known
    // before tiles can be turned into cells.
    explicit Walker(const DungeonMap& map) : m_map(map), m_tiles(map.FloorTiles()), m_low(m_tiles[0]) {
        for (const Vec3& tile : m_tiles) m_low = glm::min(m_low, tile);
        for (const Vec3& tile : m_tiles) m_floor.insert(CellOf(tile));
    }
    /// False when there is no way, or when it leads too close to a wall.
    bool Walk(Vec3 from, Vec3 to) {
        const auto cost = [this](glm::ivec2, glm::ivec2 cell) {
            return DungeonPathfinder2D::PathCost{m_floor.contains({cell.x, cell.y}), 1};
        };
        const auto [startX, startY] = CellOf(from);
        const auto [endX, endY] = CellOf(to);
        std::vector<Vec3> way{from};
        const auto cells = m_finder.FindPath({startX, startY}, {endX, endY}, cost);
        // Cells count from the lowest corner, so this is the reverse of CellOf and gives the
        // middle of a tile.
        for (const glm::ivec2& cell : cells) way.push_back(m_low + Vec3(cell.x, 0, cell.y) * kTile);
        way.push_back(to);
        // Each leg is tried at five points. Between two tile middles, 12 apart, that is one every
        // 3 units. Quarters are exact as floats, so the end of the leg is tried too.
        for (std::size_t i = 1; i < way.size(); ++i)
            for (float part = 0; part <= 1; part += 0.25f)
                if (!IsFree(glm::mix(way[i - 1], way[i], part))) return false;
        // Without a path the list holds just the two ends, and the walk fails here even if the
        // straight line between them was free.
        return !cells.empty();
    }

private:
    // The tile width has to match maps made with the default style, or places would fall into the
    // wrong cells. The other two add up to the distance to keep from a border, 0.83.
    static constexpr float kTile = 12, kWall = 0.53f, kBody = 0.3f;

    std::pair<int, int> CellOf(Vec3 place) const {
        // Rounding gives a tile everything up to half its width, 6 units, from its middle.
        const Vec3 cell = glm::round((place - m_low) / kTile);
        return {static_cast<int>(cell.x), static_cast<int>(cell.z)};
    }
    bool IsFree(Vec3 place) const {
        const auto& borders = m_map.Borders();
        return std::none_of(borders.begin(), borders.end(), [place](const DungeonMap::Border& border) {
            return DistanceToLine(place, border) < kWall + kBody;
        });
    }

    const DungeonMap& m_map;
    std::vector<Vec3> m_tiles;
    Vec3 m_low;
    std::set<std::pair<int, int>> m_floor;
    // Cells are counted from the lowest tile, so the 12 by 12 maps walked here fit into this grid.
    DungeonPathfinder2D m_finder{{16, 16}};
};

TEST(DungeonMap, AWalkerReachesEveryFreePlace) {
    for (std::uint32_t seed = 0; seed < 50; ++seed) {
        Random random(seed);
        DungeonMap map;
        map.CreateMap({}, {.size{12, 12}, .roomCount = 12, .roomMaxSize{1, 4}}, random);
        Walker walker(map);
        Vec3 at = map.RandomGetWalkableTile(true, random)->Pos;
        std::set<std::int32_t> indexes;
        for (int walk = 0; walk < 200; ++walk) {
            const auto next = map.RandomGetWalkableTile(true, random);
            ASSERT_TRUE(next);
            // No tile may be given twice within these 200 draws.
            ASSERT_TRUE(indexes.insert(next->TileIndex).second) << "seed " << seed;
            ASSERT_TRUE(walker.Walk(at, next->Pos)) << "seed " << seed << ", walk " << walk;
            at = next->Pos;
        }
    }
}

TEST(DungeonMap, WallsCloseTheFloorAndStandOnce) {
    for (std::uint32_t seed = 0; seed < 50; ++seed) {
        Random random(seed);
        DungeonMap map;
        map.CreateMap({}, {.size{8, 8}, .roomCount = 30, .HallwaysRate = 0.6f}, random);
        // Places are compared in eighths of a unit, so that float errors don't make two places out
        // of one.
        const auto key = [](Vec3 place) {
            return std::pair(std::lround(place.x * 8), std::lround(place.z * 8));
        };
        std::set<std::pair<std::pair<long, long>, std::string_view>> pieces;
        std::set<std::pair<long, long>> places;
        for (const DungeonMap::WallPiece& piece : map.WallPieces()) {
            // Different pieces may share a place, but the same piece may not stand there twice.
            EXPECT_TRUE(pieces.emplace(key(piece.Pos), piece.Name).second) << piece.Name << ", seed " << seed;
            places.insert(key(piece.Pos));
        }
        std::map<std::pair<long, long>, int> ends;
        for (const DungeonMap::Border& border : map.Borders()) {
            ++ends[key(border.From)];
            ++ends[key(border.To)];
            // A border needs a piece at its middle as well as at both ends, which the next loop
            // checks.
            EXPECT_TRUE(places.contains(key((border.From + border.To) * 0.5f))) << seed;
        }
        for (const auto& [place, count] : ends) {
            // Closed walls leave no loose end, so an even number of borders meets at each point:
            // two along a wall or at a corner, four where floors touch only diagonally.
            EXPECT_EQ(count % 2, 0) << seed;
            EXPECT_TRUE(places.contains(place)) << seed;
        }
    }
}

TEST(DungeonMap, PiecesFitTheTilesAround) {
    const struct {
        RecoverData::Room room;
        Names pieces;
    } kCases[] = {
        {{0, 0, 1, 1},
         {"left", "left_up", "up", "up_right", "right", "right_bottom", "bottom", "bottom_left"}},
        {{3, 2, 2, 1},
         {"left", "left_up", "up", "up", "up", "up_right", "right", "right_bottom", "bottom", "bottom",
          "bottom", "bottom_left"}},
        {{3, 2, 1, 2},
         {"left", "left", "left", "left_up", "up", "up_right", "right", "right", "right", "right_bottom",
          "bottom", "bottom_left"}},
    };
    // Each border has a piece at its middle and each point between borders has one more. A room of
    // 2 by 1 tiles has 6 borders and 6 points, so 12 pieces, three of them up: two middles and the
    // point between them.
    for (const auto& test : kCases) {
        DungeonMap map;
        ASSERT_TRUE(map.RecoverMap({{test.room}, {}}, {}, {}));
        Names names;
        for (const DungeonMap::WallPiece& piece : map.WallPieces()) names.insert(piece.Name);
        EXPECT_EQ(names, test.pieces);
    }
    // Two rooms that touch at a corner, and the hallway that joins them.
    DungeonMap map;
    ASSERT_TRUE(map.RecoverMap({{{0, 0, 1, 1}, {1, 1, 1, 1}}, {}}, {}, {}));
    // Three tiles in an L have a single corner that points into the floor.
    EXPECT_EQ(std::count_if(map.WallPieces().begin(), map.WallPieces().end(),
                            [](const auto& piece) { return piece.Name.starts_with("corner_"); }),
              1);
    EXPECT_EQ(map.FloorTiles().size(), 3u);
}

/// The kinds and styles of the game's dungeons.
struct GameDungeons {
    std::vector<AutoGenMapInfo> kinds;
    std::vector<DungeonMap::MapCfg> styles;
};
GameDungeons ReadDungeons() {
    const LogCapture otherComponents;
    RegisterComponent<AutoSceneMapInfos>();
    SceneObject* root = SceneObject::Create("root");
    root->SetActive(false);
    const std::string path = "content/start/root.xml";
    if (!ReadObjectTree(AsText(ReadFile(path).value_or(Bytes())), path, root)) return {};
    const auto* infos = root->GetBelow<AutoSceneMapInfos>(true);
    // The lists are copied, because the component they come from goes with the world in the next
    // line.
    GameDungeons dungeons{infos->m_AutoGenMapInfo, infos->MapCfgs};
    World::Get().Clear();
    std::erase_if(dungeons.kinds, [](const auto& kind) { return !kind.m_autoSceneCfgInfo.Is2DDungeon; });
    return dungeons;
}

/// At each place where pieces stand, their models run along the floor's edge, and nowhere else.
TEST(DungeonMap, TheModelsOfWallsLeaveNoGap) {
    const auto [kinds, styles] = ReadDungeons();
    ASSERT_FALSE(kinds.empty() || styles.empty());
    for (DungeonMap::MapCfg style : styles) {
        // The style is a copy, so that Calc can change it before the map and the model names are
        // taken from it.
        style.Calc();
        std::map<std::string_view, Box> boxes;
        for (std::uint32_t seed = 0; seed < 30; ++seed) {
            Random random(seed);
            DungeonMap map;
            map.CreateMap(style, {.size{10, 10}, .roomCount = 5 + static_cast<int>(seed)}, random);
            const auto& borders = map.Borders();
            std::map<std::pair<long, long>, std::vector<const DungeonMap::WallPiece*>> places;
            for (const DungeonMap::WallPiece& piece : map.WallPieces()) {
                places[{std::lround(piece.Pos.x), std::lround(piece.Pos.z)}].push_back(&piece);
                const std::string model(style.ModelOf(piece.Name));
                // A style's model is read once for each piece name, as its bounds stay the same
                // for all seeds.
                if (boxes.contains(piece.Name)) continue;
                const auto read = ReadModel(ReadFile("content/models/" + model + ".glb").value(), model);
                ASSERT_TRUE(read) << model;
                boxes[piece.Name] = read->bounds;
            }
            // A sixth lies well within that fourth: for tiles 12 wide a piece reaches 3 units and
            // is tried at 2. Pieces stand half a tile apart, so two fourths meet.
            const float reach = style.GridMoveDist / 6;  // a piece goes on for a fourth of a tile
            for (const auto& [place, pieces] : places)
                for (const Vec3& way :
                     {Vec3(reach, 0, 0), Vec3(-reach, 0, 0), Vec3(0, 0, reach), Vec3(0, 0, -reach)}) {
                    const bool isEdge =
                        std::ranges::any_of(borders, [&, at = pieces[0]->Pos + way](const auto& border) {
                            return DistanceToLine(at, border) < 0.1f;
                        });
                    // The bounds are relative to the piece's own place, so the step is compared
                    // with them directly. Height plays no part, and one fitting piece at the place
                    // is enough.
                    const bool hasWall = std::ranges::any_of(pieces, [&](const auto* piece) {
                        const Box& box = boxes[piece->Name];
                        return box.low.x <= way.x && way.x <= box.high.x && box.low.z <= way.z &&
                               way.z <= box.high.z;
                    });
                    // Equality works both ways: an edge without a wall is a gap, and a wall
                    // without an edge stands in the way.
                    ASSERT_EQ(hasWall, isEdge) << style.name << ", seed " << seed << ": " << pieces[0]->Name
                                               << " towards " << way.x << " " << way.z;
                }
        }
    }
}

TEST(DungeonMap, LiesAroundTheOriginInItsScale) {
    DungeonMap map;
    DungeonMap::MapCfg style;
    style.GridMoveDist = 10;
    style.Scale = 0.5f;
    style.AlphaWalkTileWidth = 0;  // the tile itself
    ASSERT_TRUE(map.RecoverMap({{{5, 2, 3, 1}}, {}}, style, {}));
    // A tile is 10 * 0.5 = 5 wide. The room's position at 5, 2 drops out, as the map is centred.
    EXPECT_EQ(map.FloorTiles(), (std::vector<Vec3>{{-5, 0, 0}, {0, 0, 0}, {5, 0, 0}}));
    // The floor is 15 by 5 units. In steps of 4 that is 3.75 by 1.25, and the parts are dropped.
    EXPECT_EQ(map.CalcTerrainSize(4), glm::ivec2(3, 1));
    // Each border is 5 long: 0, 2, then its end.
    const std::vector<Vec3> points = map.GetBorderPoints(2);
    // The point at 4 is left out, so each border gives three points.
    ASSERT_EQ(points.size(), map.Borders().size() * 3);
    EXPECT_EQ(points[1], points[0] + glm::normalize(points[2] - points[0]) * 2.0f);

    // Seen from above the floor shows its front.
    const MapMesh floor = map.CreateFloorMesh(), walls = map.CreateWallMesh();
    ASSERT_EQ(floor.triangles.size(), 3u * 2 * 3);
    for (std::size_t i = 0; i < floor.triangles.size(); i += 3) {
        const Vec3 a = floor.vertices[floor.triangles[i]];
        const Vec3 ab = floor.vertices[floor.triangles[i + 1]] - a,
                   ac = floor.vertices[floor.triangles[i + 2]] - a;
        // Half a tile gives twice its area as the length, 5 * 5 = 25, and a positive y means that
        // it faces up.
        EXPECT_EQ(glm::cross(ab, ac), Vec3(0, 25, 0));
    }
    // Two quads for each border, of two triangles each.
    EXPECT_EQ(walls.triangles.size(), map.Borders().size() * 2 * 2 * 3);
    for (const Vec3& corner : walls.vertices) EXPECT_LE(std::abs(corner.z), 4.375f);  // moved into the room

    const std::vector<std::uint8_t> mask = map.CreateTerrainMask(20);
    // The mask has one pixel a unit and is centred like the map, so the 15 by 5 floor fills as
    // many pixels. It starts 2.5 pixels from the left, which is why column 1 is empty and column 3
    // is not.
    EXPECT_EQ(std::count(mask.begin(), mask.end(), 255), 15 * 5);
    EXPECT_EQ(mask[10 * 20 + 3], 255);
    EXPECT_EQ(mask[10 * 20 + 1], 0);
    // The floor begins 7.5 rows in, so the first seven are empty.
    EXPECT_EQ(std::count(mask.begin(), mask.begin() + 7 * 20, 0), 7 * 20);
    // A mask of 4 reaches just 2 units from the centre and lies wholly on the floor, whose shorter
    // half is 2.5.
    EXPECT_EQ(map.CreateTerrainMask(4), std::vector<std::uint8_t>(16, 255));
}

TEST(DungeonMap, ADamagedMapIsMadeAnew) {
    LogCapture log;
    Random random(3);
    DungeonMap map;
    EXPECT_FALSE(map.RandomGetWalkableTile(true, random));
    // A room 99 tiles wide can't be recovered. The result is false, but with a random source given
    // the map is filled anew and can be used, as the next lines show.
    EXPECT_FALSE(map.RecoverMap({{{0, 0, 99, 1}}, {}}, {}, {}, random));
    EXPECT_GE(map.SavedRecoverData().SavedRooms.size(), 3u);
    EXPECT_TRUE(map.RandomGetWalkableTile(true, random));
    DungeonMap saved;
    EXPECT_TRUE(saved.RecoverMap(map.SavedRecoverData(), {}, {}));
    // What a map saves is enough to get the same tiles in the same order.
    EXPECT_EQ(saved.FloorTiles(), map.FloorTiles());
}

TEST(DungeonMap, ThingsLieApartUntilTheMapIsFull) {
    Random random(5);
    DungeonMap map;
    map.CreateMap({}, {.size{4, 4}}, random);
    std::vector<Vec3> things;
    // The loop ends when no place is left. The limit inside stops it if the map never reports
    // itself full.
    while (const auto place = map.RandomFillItem(random)) {
        for (const Vec3& other : things) ASSERT_GE(glm::distance(other, *place), 2);
        things.push_back(*place);
        ASSERT_LT(things.size(), 1000u);
    }
    EXPECT_GT(things.size(), map.FloorTiles().size());
}

}  // namespace
