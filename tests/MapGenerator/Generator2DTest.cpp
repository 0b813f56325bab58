/*
 * Floods generated dungeons from their first room and compares the count with all cells that
 * aren't None, so a room or hallway that is cut off shows as a difference. Generate fills the grid
 * and the record of rooms and hall rates; Recover has to rebuild an equal grid from that record
 * and the same settings. The tests run this over many seeds, over settings that leave no place for
 * rooms, and over records damaged on purpose. Captured logs must stay empty for good settings and
 * hold one error for poor ones.
 */
#include "MapGenerator/Generator2D.h"

#include <gtest/gtest.h>

#include "platform/Log.h"
#include "platform/Random.h"

namespace {

using Settings = Generator2D::Settings;
using enum Generator2D::CellType;

// Each entry must leave place for three rooms on all 200 seeds, as the first test asserts that
// many.
const Settings kSettings[] = {
    {},
    {.size{20, 12}, .roomCount = 25, .roomMaxSize{1, 4}, .HallwaysRate = 0.5f},
    {.size{6, 40}, .roomCount = 60, .roomMaxSize{2, 3}, .HallwaysRate = 0},
};

/// How many cells of the dungeon can be reached from its first room.
std::int64_t CountReached(const Generator2D& dungeon) {
    // A copy, since the flood marks visited cells by setting them to None.
    auto grid = dungeon.Grid();
    const auto& room = dungeon.SavedRecoverData().SavedRooms.at(0);
    std::vector<glm::ivec2> open{{room.x, room.y}};
    std::int64_t reached = 0;
    while (!open.empty()) {
        const auto [x, y] = std::pair(open.back().x, open.back().y);
        open.pop_back();
        // A cell can be pushed by several neighbours; the first visit turns it to None, so it
        // counts once. Contains comes first, as pushed places may lie beyond the edge.
        if (!grid.Contains(x, y) || grid(x, y) == None) continue;
        grid(x, y) = None;
        ++reached;
        open.insert(open.end(), {{x + 1, y}, {x - 1, y}, {x, y + 1}, {x, y - 1}});
    }
    return reached;
}

std::int64_t CountFloor(const Generator2D& dungeon) {
    const auto& cells = dungeon.Grid().cells;
    return static_cast<std::int64_t>(cells.size()) - std::count(cells.begin(), cells.end(), None);
}

TEST(Generator2D, EveryRoomIsReachedAndASavedDungeonComesBack) {
    LogCapture log;
    for (const Settings& settings : kSettings) {
        for (std::uint32_t seed = 0; seed < 200; ++seed) {
            Generator2D dungeon, again, saved;
            // Two generators with one seed: the first has moved on after Generate, so the repeat
            // needs its own.
            Random random(seed), sameRandom(seed);
            dungeon.Generate(settings, random);
            ASSERT_GE(dungeon.SavedRecoverData().SavedRooms.size(), 3u) << seed;
            ASSERT_EQ(CountReached(dungeon), CountFloor(dungeon)) << seed;

            again.Generate(settings, sameRandom);
            ASSERT_EQ(again.Grid(), dungeon.Grid()) << seed;
            ASSERT_TRUE(saved.Recover(settings, dungeon.SavedRecoverData())) << seed;
            ASSERT_EQ(saved.Grid(), dungeon.Grid()) << seed;
            ASSERT_EQ(saved.SavedRecoverData(), dungeon.SavedRecoverData()) << seed;
        }
    }
    EXPECT_TRUE(log.Lines().empty());
}

TEST(Generator2D, HallwaysRateAddsRoundTours) {
    std::int64_t few = 0, all = 0;
    for (std::uint32_t seed = 0; seed < 20; ++seed) {
        for (const auto& [rate, floor] : {std::pair(0.0f, &few), std::pair(1.0f, &all)}) {
            Random random(seed);
            Generator2D dungeon;
            dungeon.Generate({.size{20, 20}, .HallwaysRate = rate}, random);
            *floor += CountFloor(dungeon);
        }
    }
    // Over a quarter more floor: if few is 1000, all must be over 1250.
    EXPECT_GT(all, few * 5 / 4);
}

TEST(Generator2D, SettingsWithoutPlaceForRoomsStillGiveADungeon) {
    const Settings kPoor[] = {
        {.roomCount = 0}, {.roomCount = 1},       {.roomCount = 2},     {.size{2, 30}},  // all on one line
        {.size{0, -5}},   {.roomMaxSize{50, 60}}, {.roomMaxSize{0, 0}},
    };
    for (const Settings& settings : kPoor) {
        // Made anew for each settings, so that the one error expected below belongs to them alone.
        LogCapture log;
        Random random(1);
        Generator2D dungeon, saved;
        dungeon.Generate(settings, random);
        EXPECT_EQ(log.Count(LogLevel::Error), 1);
        EXPECT_GE(CountFloor(dungeon), 1);
        EXPECT_EQ(CountReached(dungeon), CountFloor(dungeon));
        EXPECT_TRUE(saved.Recover(settings, dungeon.SavedRecoverData()));
        EXPECT_EQ(saved.Grid(), dungeon.Grid());
    }
}

TEST(Generator2D, DamagedRecordsAreRefused) {
    Random random(7);
    Generator2D dungeon;
    dungeon.Generate({}, random);
    const RecoverData good = dungeon.SavedRecoverData();
    const auto refuses = [&good](const std::function<void(RecoverData&)>& damage) {
        RecoverData data = good;
        damage(data);
        return !Generator2D().Recover({}, data);
    };
    // The undamaged record must pass, or the refusals below would prove nothing.
    EXPECT_FALSE(refuses([](RecoverData&) {}));
    EXPECT_TRUE(refuses([](RecoverData& data) { data = {}; }));
    EXPECT_TRUE(refuses([](RecoverData& data) { data.SavedRooms[1] = data.SavedRooms[0]; }));
    EXPECT_TRUE(refuses([](RecoverData& data) { data.RandomHallRate.pop_back(); }));
    EXPECT_TRUE(refuses([](RecoverData& data) { data.RandomHallRate.push_back(0); }));
    constexpr std::int32_t kLarge = std::numeric_limits<std::int32_t>::max();
    // The last value is the lowest int32. Next to such numbers a sum like x + width can leave the
    // int32 range, and the record must be refused all the same.
    for (const std::int32_t wrong : {-1, 10, kLarge, -kLarge - 1}) {
        EXPECT_TRUE(refuses([&](RecoverData& data) { data.SavedRooms[2].x = wrong; })) << wrong;
        EXPECT_TRUE(refuses([&](RecoverData& data) { data.SavedRooms[2].y = wrong; })) << wrong;
        EXPECT_TRUE(refuses([&](RecoverData& data) { data.SavedRooms[2].width = wrong; })) << wrong;
        EXPECT_TRUE(refuses([&](RecoverData& data) { data.SavedRooms[2].height = wrong; })) << wrong;
    }
}

}  // namespace
