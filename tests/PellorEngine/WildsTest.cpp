/*
 * Builds the generated maps from the real settings and models and checks that they can be walked
 * and that they still look the same. SetUp seeds the shared random numbers, reads the tree that
 * holds the map settings and lists the model names by number; the models themselves are read when
 * a map first asks for them. One test walks between random free places, the other turns a map into
 * lines of text and compares them through Record. Both run once for each kind of map named at the
 * end.
 */
#include <gtest/gtest.h>

#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/scenes/MadeMap.h"
#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/ObjectTree.h"
#include "platform/Random.h"
#include "platform/SceneObject.h"
#include "platform/Text.h"
#include "platform/World.h"
#include "platform/io/Files.h"
#include "platform/scene3d/ModelData.h"
#include "support/Record.h"

namespace {

/// The maps of the wilds as players get them: with the settings and the models of content/.
class WildsTest : public testing::TestWithParam<const char*> {
protected:
    void SetUp() override {
        Random::Shared() = Random(1);      // by which the maps are made
        const LogCapture otherComponents;  // they aren't known here
        RegisterComponent<AutoSceneMapInfos>();
        m_root = ReadObjectTree(AsText(Content("start/root.xml")), "root.xml");
        const Bytes resources = Content("resources.csv");
        TextLines lines(AsText(resources));
        for (std::string_view line; lines.Next(line);)
            if (const std::size_t comma = line.find(','); comma != line.npos)
                if (const auto id = ParseNumber<std::int32_t>(line.substr(0, comma)))
                    m_names[*id] = line.substr(comma + 1);
    }
    void TearDown() override { World::Get().Clear(); }

    // A file that can't be read gives empty bytes, not a failure at this point.
    static Bytes Content(const std::string& file) {
        return ReadFile(PROJECT_DIR "/content/" + file).value_or(Bytes());
    }
    // Reads each model at most once. The entry is made before the reading, so a number without a
    // name keeps a null pointer and isn't tried again.
    std::shared_ptr<const ModelData> ModelOf(std::int32_t id) {
        const auto [found, isNew] = m_models.try_emplace(id);
        if (isNew && m_names.contains(id))
            found->second = ReadModel(Content("models/" + m_names[id] + ".glb"), m_names[id]);
        return found->second;
    }

    SceneObject* m_root = nullptr;
    std::map<std::int32_t, std::string> m_names;
    std::map<std::int32_t, std::shared_ptr<const ModelData>> m_models;
};

TEST_P(WildsTest, OneReachesEveryFreePlace) {
    const AutoGenMapInfo* info = m_root->GetBelow<AutoSceneMapInfos>()->GetAutoGenMapInfo(GetParam());
    ASSERT_TRUE(info);
    constexpr int kMaps = 3, kWalks = 50;
    // Chooses the goals only, so their sequence doesn't depend on how many numbers the making of a
    // map uses up.
    Random random(1);
    for (int map = 0; map < kMaps; ++map) {
        SavedMapInfo record;
        DungeonMap::MapCfg style;
        style.WallDecrease = style.WallIncrease = 0;
        MadeMap made(*info, style);
        SceneObject* root = SceneObject::Create("map");
        made.Build(
            *root, [this](std::int32_t id) { return ModelOf(id); }, {}, record, false);
        Ground ground = made.MakeGround();
        const float half = made.Size() / 2;
        const auto start = made.RandomGetWalkableTile({});
        ASSERT_TRUE(start);
        Vec2 at(start->x, start->z);
        for (int walk = 0; walk < kWalks; ++walk) {
            Vec2 goal;
            // Draws from the whole square of the map until the place is free.
            do {
                goal = {random.Float(-half, half), random.Float(-half, half)};
            } while (ground.IsBlock(goal));
            const std::vector<Vec2> way = ground.FindPath(at, goal).points;
            ASSERT_FALSE(way.empty()) << at.x << " " << at.y << " to " << goal.x << " " << goal.y;
            EXPECT_EQ(way.back(), goal);
            for (const Vec2& next : way) {
                // Cuts each leg into steps shorter than about 0.1: a leg of 0.25 gives 1 + 2 = 3
                // steps. The 1 also keeps the division below from zero when both points are the
                // same.
                const int steps = 1 + static_cast<int>(glm::distance(at, next) / 0.1f);
                // Starts at 1 because the point at 0 is where the last leg ended.
                for (int i = 1; i <= steps; ++i)
                    ASSERT_FALSE(ground.IsBlock(
                        glm::mix(at, next, static_cast<float>(i) / static_cast<float>(steps))));
                // The next walk sets out from the goal of this one, so the 50 walks form one
                // chain.
                at = next;
            }
        }
        // Gone at once, so that the next map is built without this one beside it.
        SceneObject::DestroyNow(root);
    }
}

TEST_P(WildsTest, LookAsTheyHaveLooked) {
    const AutoGenMapInfo* info = m_root->GetBelow<AutoSceneMapInfos>()->GetAutoGenMapInfo(GetParam());
    ASSERT_TRUE(info);
    SavedMapInfo saved;
    MadeMap made(*info, {});
    SceneObject* root = SceneObject::Create("map");
    made.Build(
        *root, [this](std::int32_t id) { return ModelOf(id); }, {}, saved, false);
    Record record("wilds_" + std::string(GetParam()));
    constexpr float kStep = 3;  // metres
    const Ground ground = made.MakeGround();
    const float half = made.Size() / 2;
    // The largest y comes first, so the picture in the record has it at the top.
    for (float y = half; y > -half; y -= kStep) {
        std::string line;
        for (float x = -half; x < half; x += kStep) line += ground.IsBlock({x, y}) ? '#' : '.';
        record.Add(line);
    }
    // Sorted by name, so the record doesn't depend on the order of the objects in the tree. Each
    // name holds a count and the sum of the places.
    std::map<std::string, std::pair<int, Vec3>> things;
    root->Visit([&things](const SceneObject& object) {
        auto& [count, places] = things[object.Name()];
        ++count;
        places += object.WorldPosition();
    });
    for (const auto& [name, thing] : things) {
        // The mean place: two objects at x 2 and 6 are recorded around 4. The count is at least 1,
        // since an entry is made only for an object that was met.
        const Vec3 middle = thing.second / static_cast<float>(thing.first);
        record.Add(std::to_string(thing.first) + " " + name + " around " + std::to_string(Rounded(middle.x)) +
                   "," + std::to_string(Rounded(middle.z)));
    }
    const std::string difference = record.Difference();
    if (!difference.empty()) ADD_FAILURE() << difference;
}

// Each name serves three times: as the key of the settings, in the name of the record and as the
// ending of the test's name, for which gtest wants letters, digits and underscores only.
INSTANTIATE_TEST_SUITE_P(Kinds, WildsTest,
                         testing::Values("bamboo", "ridge", "cave", "hill", "swamp", "temple"),
                         [](const auto& test) { return std::string(test.param); });

}  // namespace
