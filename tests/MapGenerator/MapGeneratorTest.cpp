/*
 * Builds cave maps from the game's own scene settings and checks what depends on them: walking,
 * things on the ground and along the walls, painting, saving and recovering. CaveKinds reads the
 * settings. A Cave needs its steps in order: the layer height first, then CreateMap or RecoverMap,
 * then Decorate, which places the border objects on the finished map. In the map's cells 0 is
 * floor and 1 is rock, while positions are in units around a centre at the origin. Comparisons
 * rest on the seed, so whatever else feeds a map has to be the same each time.
 */
#include "MapGenerator/MapGenerator.h"

#include <gtest/gtest.h>

#include "PellorEngine/AStar.h"
#include "PellorEngine/AutoSceneMapInfos.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/draw/Image.h"
#include "platform/io/Files.h"

namespace {

constexpr float kBody = 0.3f;

// Those that the game has.
std::vector<AutoGenMapInfo> CaveKinds() {
    const LogCapture otherComponents;
    RegisterComponent<AutoSceneMapInfos>();
    const auto file = ReadFile(PROJECT_DIR "/content/start/root.xml");
    const SceneObject* root = file ? ReadObjectTree(AsText(*file), "root.xml") : nullptr;
    std::vector<AutoGenMapInfo> kinds;
    if (root) kinds = root->GetBelow<AutoSceneMapInfos>()->m_AutoGenMapInfo;
    // The kinds are copies by now, so they outlast the objects cleared here; root isn't used after
    // this.
    World::Get().Clear();
    std::erase_if(kinds, [](const AutoGenMapInfo& kind) { return kind.m_autoSceneCfgInfo.Is2DDungeon; });
    return kinds;
}

// A map with everything that belongs to it.
struct Cave : MapGenerator {
    // Set before a map is made, as the layer meshes are built from it; the water test puts its own
    // value in its place.
    Cave() { Meshes().LayerMeshes[2].m_heightCompare = 0.5f; }
    Cave(const AutoSceneCfgInfo& kind, std::uint32_t seed) : Cave() {
        CreateMap(kind, seed);
        Decorate(kind);
    }
    void Decorate(const AutoSceneCfgInfo& kind) {
        AutoSceneCfgInfo cfg = kind;
        // Resources without known bounds get some made from their id, 1234 for example the vector
        // (4, 1, 1). The same id thus has the same bounds in each map, without which equal seeds
        // could place different things.
        for (const auto& group : kind.BorderGroupResIDs)
            for (const std::int32_t id : group.ResIDs)
                if (Box known; !GetResBounds(id, known)) SetResBounds(id, {{}, Vec3(id % 10, 1, 1)});
        cfg.SortBorderRes();
        Meshes().UpdateBoaderGameObjects(cfg);
    }
};

void ExpectSame(const Cave& a, const Cave& b) {
    EXPECT_EQ(a.Map(), b.Map());
    EXPECT_EQ(a.Meshes().BorderGameObjects(), b.Meshes().BorderGameObjects());
    EXPECT_EQ(a.Meshes().WallMesh(), b.Meshes().WallMesh());
    // Two empty meshes would be equal as well, so each layer must also have vertices.
    for (int layer = 0; layer < 4; ++layer) {
        EXPECT_FALSE(a.Meshes().LayerMeshOf(layer).vertices.empty()) << layer;
        EXPECT_EQ(a.Meshes().LayerMeshOf(layer), b.Meshes().LayerMeshOf(layer)) << layer;
    }
}

}  // namespace

// Of each kind a test of its own, so that they run side by side.
/// A kind of cave, and the first seed of ten.
class Walkers : public testing::TestWithParam<std::tuple<std::size_t, std::uint32_t>> {};

// On each map a walker goes to 200 places, from one to the next, and must neither touch rock nor get stuck.
TEST_P(Walkers, ReachEveryPlaceAndNeverTouchRock) {
    const auto [index, first] = GetParam();
    const AutoGenMapInfo kind = CaveKinds().at(index);
    for (std::uint32_t seed = first; seed < first + 10; ++seed) {
        SCOPED_TRACE(kind.name + " " + std::to_string(seed));
        const Cave cave(kind.m_autoSceneCfgInfo, seed);
        const SquareGrid& squares = cave.Meshes().Squares();
        AStar ways(squares.MapSize(), kBody,
                   [&](Vec3 p, float radius) { return squares.IsFloor(p, radius); });
        std::vector<Vec2> things;
        // Things on the ground are rocks of 2.5 units.
        const auto isOnThing = [&](Vec2 place, float half) {
            return std::any_of(things.begin(), things.end(), [&](const Vec2& thing) {
                // The larger of the two axis distances, so a stone is a square: with half 1.25, a
                // place 1.2 away on both axes is on it, one 1.3 away on a single axis is not.
                const Vec2 way = glm::abs(thing - place);
                return std::max(way.x, way.y) < half;
            });
        };
        for (const MapGameObjeInfo& thing : cave.Meshes().BorderGameObjects())
            if (thing.m_GameObjType == MapGameObjeInfo::BorderObjType::BorderObjType_Ground)
                things.emplace_back(thing.m_vPos.x, thing.m_vPos.z);
        // Blocks 1.25 + 0.3 = 1.55 units to each side of a stone, as the way is planned for the
        // walker's centre.
        for (const Vec2& thing : things)
            ways.GenBoundGrid(thing - 1.25f - kBody, thing + 1.25f + kBody, true);
        Random random(seed);
        // Draws until a place has floor for the whole body and is clear of stones. It ends only on
        // finding one, so the map must have such a place.
        const auto somewhere = [&] {
            const float half = squares.MapSize() / 2;
            while (true) {
                const Vec2 place(random.Float(-half, half), random.Float(-half, half));
                if (squares.IsFloor({place.x, 0, place.y}, kBody) && !isOnThing(place, 1.25f + kBody))
                    return place;
            }
        };
        Vec2 at = somewhere();
        for (int i = 0; i < 200; ++i) {
            const Vec2 goal = somewhere();
            for (const Vec2& next : ways.FindPath(at, goal).points) {
                const Vec2 way = next - at;
                // Samples lie at most 0.2 units apart: a way of 0.9 gives 1 + 4 = 5 steps of 0.18.
                // The 1 also keeps a way of no length from dividing by zero.
                const int steps = 1 + static_cast<int>(glm::length(way) / 0.2f);
                for (int step = 1; step <= steps; ++step) {
                    const Vec2 place = at + way * (static_cast<float>(step) / static_cast<float>(steps));
                    ASSERT_TRUE(squares.IsFloor({place.x, 0, place.y}, kBody)) << place.x << " " << place.y;
                    ASSERT_FALSE(isOnThing(place, 1.25f)) << place.x << " " << place.y;
                }
                at = next;
            }
            // Into the narrowest corners, walkers don't go to the end.
            ASSERT_LT(glm::distance(at, goal), 1) << goal.x << " " << goal.y;
        }
    }
}
// Range leaves out its end: kinds 0 to 4 with first seeds 0, 10, 20, 30 and 40 make 25 tests, 250
// maps in all.
INSTANTIATE_TEST_SUITE_P(Caves, Walkers,
                         testing::Combine(testing::Range(std::size_t{0}, std::size_t{5}),
                                          testing::Range(0u, 50u, 10u)));

TEST(MapGenerator, ThingsAlongTheWallsStandBesideTheFloor) {
    for (const AutoGenMapInfo& kind : CaveKinds()) {
        const Cave cave(kind.m_autoSceneCfgInfo, 7);
        EXPECT_GT(cave.Meshes().BorderGameObjects().size(), 200u);
        for (const MapGameObjeInfo& thing : cave.Meshes().BorderGameObjects()) {
            // As they are planted: turned, and then moved back.
            const bool isWall = thing.m_GameObjType == MapGameObjeInfo::BorderObjType::BorderObjType_Wall;
            // A wall thing is checked 2 units along its turned axis, not at its own position;
            // there must be no floor there, while under other things there must be.
            const Vec3 back = isWall ? thing.m_Rot * FromEuler({0, 90, 0}) * Vec3(0, 0, 2) : Vec3(0);
            EXPECT_NE(cave.Meshes().Squares().IsFloor(thing.m_vPos + back), isWall)
                << kind.name << thing.m_iIndex;
        }
    }
}

TEST(MapGenerator, NobodyIsPlacedInAStone) {
    constexpr float kHalfStone = 1.25f;
    for (const AutoGenMapInfo& kind : CaveKinds())
        for (std::uint32_t seed = 0; seed < 5; ++seed) {
            Cave cave(kind.m_autoSceneCfgInfo, seed);
            TileMeshData& tiles = cave.Meshes().Tiles();
            Random random(seed);
            // Ends when no walkable square is left, which relies on each call with true taking its
            // square out of the list. That way the stones are checked against all of the squares.
            while (!tiles.WalkableSquares().empty()) {
                // People stand in the middle of a square, of which this is the lower left tile.
                const Vec3 place = tiles.RandomGetWalkableTile(true, random)->vertices[1];
                for (const MapGameObjeInfo& thing : cave.Meshes().BorderGameObjects()) {
                    if (thing.m_GameObjType != MapGameObjeInfo::BorderObjType::BorderObjType_Ground) continue;
                    const Vec3 way = glm::abs(thing.m_vPos - place);
                    EXPECT_GT(std::max(way.x, way.z), kHalfStone + kBody)
                        << kind.name << " " << seed << ": " << place.x << " " << place.z;
                }
            }
        }
}

TEST(MapGenerator, SeedsAndSavedMapsMakeTheSameMapAgain) {
    for (const AutoGenMapInfo& kind : CaveKinds()) {
        SCOPED_TRACE(kind.name);
        const Cave cave(kind.m_autoSceneCfgInfo, 5);
        ExpectSame(cave, Cave(kind.m_autoSceneCfgInfo, 5));
        EXPECT_NE(cave.Map(), Cave(kind.m_autoSceneCfgInfo, 6).Map());

        SavedMapInfo saved;
        cave.Save(saved);
        Cave again;
        // The seed 99 must have no effect, since the saved map is good; the result is compared
        // with the map of seed 5.
        EXPECT_TRUE(again.RecoverMap(kind.m_autoSceneCfgInfo, saved, 99));
        again.Decorate(kind.m_autoSceneCfgInfo);
        ExpectSame(again, cave);
    }
}

TEST(MapGenerator, DamagedMapsAreMadeAnew) {
    const AutoSceneCfgInfo kind = CaveKinds().at(0).m_autoSceneCfgInfo;
    // The records to be damaged come from seed 5 and are recovered with seed 6, so equality with
    // fresh shows that a new map was made and nothing of the old one kept.
    const Cave cave(kind, 5), fresh(kind, 6);
    const std::pair<const char*, std::function<void(SavedMapInfo&)>> damages[] = {
        {"nothing saved", [](SavedMapInfo& map) { map = {}; }},
        {"another size", [](SavedMapInfo& map) { map.m_map = MapGrid<std::int32_t>::Filled(10, 10); }},
        {"no floor", [](SavedMapInfo& map) { map.m_map = MapGrid<std::int32_t>::Filled(48, 48, 1); }},
        {"an unknown cell", [](SavedMapInfo& map) { map.m_map.cells[100] = 2; }},
        {"a part that can't be reached",
         [](SavedMapInfo& map) {
             // A column of rock cuts the 48 x 48 map in two; opening one cell on each side makes
             // sure both parts have floor.
             for (int y = 0; y < 48; ++y) map.m_map(24, y) = 1;
             map.m_map(10, 10) = map.m_map(40, 40) = 0;
         }},
    };
    for (const auto& [name, damage] : damages) {
        SCOPED_TRACE(name);
        SavedMapInfo saved;
        cave.Save(saved);
        damage(saved);
        Cave again;
        EXPECT_FALSE(again.RecoverMap(kind, saved, 6));
        again.Decorate(kind);
        ExpectSame(again, fresh);
    }

    SavedMapInfo saved;
    cave.Save(saved);
    // One bad position doesn't cost the map: RecoverMap still succeeds but drops the whole list of
    // things, and Decorate then places them again just as before.
    saved.m_lstBorderObjects[3].m_vPos.x = std::numeric_limits<float>::quiet_NaN();
    Cave again;
    EXPECT_TRUE(again.RecoverMap(kind, saved, 6));
    EXPECT_TRUE(again.Meshes().BorderGameObjects().empty());
    again.Decorate(kind);
    ExpectSame(again, cave);
}

TEST(MapGenerator, ImpossibleSettingsGiveAnOpenPlace) {
    // One map is very small, the other would be all rock; both must still have floor in the middle
    // and keep the width asked for.
    for (const auto& [width, rock] : {std::pair(5, 45.0f), std::pair(50, 100.0f)}) {
        AutoSceneCfgInfo cfg;
        cfg.m_iWidth = width;
        cfg.m_fRandomFillPercent = rock;
        const Cave cave(cfg, 1);
        EXPECT_TRUE(cave.Meshes().Squares().IsFloor(Vec3(0)));
        EXPECT_EQ(cave.Map().rows, width);
    }
}

TEST(MapGenerator, GroundIsPaintedAsItsTexturesAllow) {
    const AutoSceneCfgInfo kind = CaveKinds().at(0).m_autoSceneCfgInfo;
    Cave cave(kind, 3);
    // Copies, to compare with after UpdateNoise: the patches must come out different, the path
    // unchanged.
    const MapMesh patches = cave.Meshes().LayerMeshOf(2), path = cave.Meshes().LayerMeshOf(3);
    cave.Meshes().UpdateNoise();
    EXPECT_FALSE(cave.Meshes().LayerMeshOf(2).vertices.empty());
    EXPECT_NE(cave.Meshes().LayerMeshOf(2), patches);
    EXPECT_EQ(cave.Meshes().LayerMeshOf(3), path);

    // The path as a picture: white where it runs, black elsewhere.
    const Image picture = cave.Meshes().PaintAlpha(256, MapGrid<float>::Filled(4, 4, 1));
    const TileMeshData& tiles = cave.Meshes().Tiles();
    for (const glm::ivec2& place : cave.Meshes().WalkablePath()) {
        ASSERT_TRUE(tiles.IsWalkable(place));
        // From the middle of a tile to a pixel: in a map of 64 tiles, tile 10 gives 10.5 / 64 *
        // 256 = 42. Rows of the picture count from the top, so y 42 becomes row 213.
        const Vec2 at = (Vec2(place) + 0.5f) / static_cast<float>(tiles.Size()) * 256.0f;
        EXPECT_GE(picture.At(static_cast<int>(at.x), 255 - static_cast<int>(at.y))[0], 127);
    }
    EXPECT_EQ(picture.At(0, 0)[0], 0);

    // Atlases may be wide; with a texture missing, the ground stays plain.
    const LogCapture log;
    cave.Meshes().SetLayerData({{512, 512}, {512, 256}, {512, 512}, {512, 512}}, {0, 0, 1000, 0});
    cave.CreateMap(kind, 3);
    EXPECT_FALSE(cave.Meshes().LayerMeshOf(1).vertices.empty());
    EXPECT_TRUE(cave.Meshes().LayerMeshOf(2).vertices.empty());
    cave.Meshes().SetLayerData({{512, 512}}, {0, 0, 0, 0});
    cave.CreateMap(kind, 3);
    EXPECT_EQ(log.Count(LogLevel::Error, "SetLayerData Error"), 1);
    EXPECT_FALSE(cave.Meshes().LayerMeshOf(0).vertices.empty());
    for (int layer = 1; layer < 6; ++layer) EXPECT_TRUE(cave.Meshes().LayerMeshOf(layer).vertices.empty());
}

TEST(MapGenerator, UnderADungeonLiesOpenGround) {
    AutoSceneCfgInfo cfg;
    cfg.Is2DDungeon = true;
    cfg.m_lstResIDs = {1};
    Cave cave(cfg, 1);
    EXPECT_EQ(cave.Meshes().Tiles().WalkableSquares().size(), 49u * 49u);
    EXPECT_TRUE(cave.Meshes().WallMesh().vertices.empty());
    // A resource id is given, and still no things may be placed.
    EXPECT_TRUE(cave.Meshes().BorderGameObjects().empty());
}

TEST(MapGenerator, NobodyWalksOnWater) {
    for (std::uint32_t seed = 1; seed < 6; ++seed) {
        Cave cave;
        // Replaces the 0.5 set by Cave() and must come before CreateMap, which builds the layer
        // from it.
        cave.Meshes().LayerMeshes[2].m_heightCompare = -0.4f;
        cave.CreateMap({}, seed);
        const MapMesh water = cave.Meshes().LayerMeshOf(2);
        EXPECT_FALSE(water.vertices.empty());
        // Four vertices make a square, and the first and fourth are opposite corners, so half
        // their sum is its middle.
        for (std::size_t i = 0; i + 3 < water.vertices.size(); i += 4)
            EXPECT_FALSE(cave.Meshes().Squares().IsFloor((water.vertices[i] + water.vertices[i + 3]) * 0.5f));
    }
}
