/*
 * Builds generated maps from settings and checks the ground people walk on, the blocking by trees
 * and the blending of pictures. Build fills a SavedMapInfo on its first run; a second map built
 * from that record must leave it as it is and have the same free places. MakeGround is called
 * after Build and gives the Ground that answers the questions about blocking and paths. The last
 * tests make a Ground by hand and ask for its heights alone.
 */
#include "PellorEngine/scenes/MadeMap.h"

#include <gtest/gtest.h>

#include "PellorEngine/AutoSceneMapInfos.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/ModelData.h"

namespace {

/// A player who comes to a cave and to a dungeon, and comes back.
class MadeMapTest : public testing::TestWithParam<bool> {
protected:
    // The maps put their objects into the one shared World, where the next test would find them.
    void TearDown() override { World::Get().Clear(); }
};

// Runs twice, with GetParam false for a cave and true for a dungeon.
TEST_P(MadeMapTest, OneStandsAndWalksOnItsFloorAndFindsItAgain) {
    AutoGenMapInfo info;
    info.name = "wilds";
    info.m_autoSceneCfgInfo.Is2DDungeon = GetParam();
    info.m_autoSceneCfgInfo.m_lstHeightCmp = {0, 0, 0.5f, 0};
    const MadeMap::ModelOf noModels = [](std::int32_t) { return nullptr; };
    SavedMapInfo record;
    DungeonMap::MapCfg style;
    style.WallDecrease = style.WallIncrease = 0;  // its walls stop people where they stand
    MadeMap first(info, style);
    first.Build(*SceneObject::Create("first"), noModels, {}, record, true);  // nothing is saved yet
    Ground ground = first.MakeGround();

    // The places found so far are handed in again for each further one.
    std::vector<Vec3> places;
    for (int i = 0; i < 20; ++i) {
        const auto place = first.RandomGetWalkableTile(places);
        ASSERT_TRUE(place);
        EXPECT_FALSE(ground.IsBlock({place->x, place->z}));
        places.push_back(*place);
    }
    // A path that isn't empty shows that two of the free places are connected.
    EXPECT_FALSE(ground.FindPath({places[0].x, places[0].z}, {places[1].x, places[1].z}).points.empty());

    // Build takes the record by reference, so a copy is needed to see whether the second run
    // changes it.
    const SavedMapInfo saved = record;
    MadeMap again(info, style);
    again.Build(*SceneObject::Create("again"), noModels, {}, record, true);
    EXPECT_EQ(record, saved);
    const Ground same = again.MakeGround();
    for (const Vec3& place : places) EXPECT_FALSE(same.IsBlock({place.x, place.z}));
}

// TEST_F runs this once, without a parameter, so GetParam must not be called here.
TEST_F(MadeMapTest, OneWalksBelowTheBranchesOfTrees) {
    ModelData tree;  // a stem of 0.4 metres, and branches of 6 above it
    for (const auto& [from, to, half] : {std::tuple(0.0f, 3.0f, 0.2f), std::tuple(3.0f, 5.0f, 3.0f)}) {
        const auto first = static_cast<std::uint32_t>(tree.vertices.size());
        // One slanted quad is enough for each part: its low edge is at -half and its high edge at
        // +half in z, so its bounds fill the whole box.
        for (const Vec3& at :
             {Vec3(-half, from, -half), Vec3(half, to, half), Vec3(half, from, -half), Vec3(-half, to, half)})
            tree.vertices.push_back({.position = at});
        for (const std::uint32_t corner : {0, 1, 2, 0, 3, 1}) tree.indices.push_back(first + corner);
    }
    tree.Finish();
    const auto model = std::make_shared<const ModelData>(std::move(tree));
    AutoGenMapInfo info;
    info.m_autoSceneCfgInfo.m_lstHeightCmp = {0, 0, 0.5f, 0};
    info.m_autoSceneCfgInfo.GroundResIDs = {1};
    SavedMapInfo record;
    MadeMap map(info);
    map.Build(
        *SceneObject::Create("map"), [&](std::int32_t) { return model; }, {}, record, false);
    const Ground ground = map.MakeGround();
    // Without things on the map the loop below would check nothing.
    ASSERT_FALSE(record.m_lstBorderObjects.empty());
    for (const MapGameObjeInfo& thing : record.m_lstBorderObjects) {
        const Vec2 at(thing.m_vPos.x, thing.m_vPos.z);
        EXPECT_TRUE(ground.IsBlock(at));
        // 1.2 metres aside is outside the stem, which reaches 0.2, but well below the branches,
        // which reach 3.
        EXPECT_FALSE(ground.IsBlock(at + Vec2(1.2f, 0)));
    }
}

TEST_F(MadeMapTest, FurtherPicturesAreBlendedIntoThePath) {
    AutoGenMapInfo info;
    info.m_autoSceneCfgInfo.m_lstHeightCmp = {0, 0, 0.5f, 0};
    // Builds a map with so many pictures and tells whether some vertex has a first weight strictly
    // between none and full, which means a mixture.
    const auto hasBlended = [&info](std::size_t pictures) {
        MadeMap::Layers layers(pictures);
        for (auto& layer : layers) layer = std::make_shared<Texture>(4, 4);
        SceneObject* root = SceneObject::Create("map");
        SavedMapInfo record;
        MadeMap(info).Build(
            *root, [](std::int32_t) { return nullptr; }, layers, record, false);
        for (const Model* model : root->AllBelow<Model>())
            for (const ModelVertex& vertex : model->Data()->vertices)
                if (vertex.weights[0] > 0 && vertex.weights[0] < 255) return true;
        return false;
    };
    EXPECT_FALSE(hasBlended(4));
    EXPECT_TRUE(hasBlended(5));
}

INSTANTIATE_TEST_SUITE_P(Kinds, MadeMapTest, testing::Bool(),
                         [](const auto& test) { return test.param ? "Dungeon" : "Cave"; });

// Ground of 3 x 3 points, with a peak of the given height at (1, 1).
Ground Hill(float middle) {
    TerrainHeightRecord heights;
    heights.SetSize(3, 3);
    heights.SetTerrainHeight(1, 1, middle);
    heights.SetTerrainHeight(3, 1, 9);  // there is no such point
    return Ground(AStar(Vec2(0), {4, 4}, [](Vec2) { return false; }), std::move(heights));
}

TEST(GroundTest, IsFlatOutside) {
    const Ground ground = Hill(2);
    // Neither NaN nor 1e30 can be converted to an integer index in C++ with a defined result, so
    // such places have to be sorted out before that.
    constexpr float kNone = std::numeric_limits<float>::quiet_NaN(), kFar = 1e30f;
    for (const Vec2& place :
         {Vec2(-5, 1), Vec2(kFar, -kFar), Vec2(kNone, 1), Vec2(1, kNone), Vec2(2.5f, 0.5f)})
        EXPECT_EQ(ground.HeightAt(place), 0) << place.x << " " << place.y;
}

// The z of each point is the height expected at its x and y. In the first cell only the far corner
// is raised, to 1, and the cell is split along the diagonal to it: the middle is 0.5 high, where
// blending all four corners would give 0.25. At (1.9, 1.9) the diagonal has come down to 0.1.
TEST(GroundTest, IsMadeOfTriangles) {
    const Ground ground = Hill(1);
    for (const Vec3& point :
         {Vec3(0.5f, 0.5f, 0.5f), Vec3(0.75f, 0.25f, 0.25f), Vec3(0.25f, 0.75f, 0.25f), Vec3(1, 1, 1),
          Vec3(1.9f, 1.9f, 0.1f), Vec3(2, 1, 0), Vec3(2, 2, 0), Vec3(9, 1, 0)})
        EXPECT_NEAR(ground.HeightAt(Vec2(point)), point.z, 1e-5f) << point.x << " " << point.y;
}

}  // namespace
