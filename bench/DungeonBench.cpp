/*
 * Times the making of a whole dungeon, and apart from it two of the tasks involved: triangulating
 * points and finding the cheapest way over cells. Both tasks are also given to a library, with
 * input from the same fixed seed, so that the pairs can be compared. What can be prepared once,
 * such as points, costs and finders, is made before the loop.
 */
#include <benchmark/benchmark.h>
#include <libqhull_r/qhull_ra.h>

#include "LemonPath.h"
#include "MapGenerator/Delaunay2D.h"
#include "MapGenerator/DungeonMap.h"
#include "MapGenerator/DungeonPathfinder2D.h"

namespace {

/// Everything that a dungeon needs before it is shown.
void CreateDungeon(benchmark::State& state) {
    // It lives outside the loop, so the iterations make different dungeons, in the same sequence
    // whenever the benchmark starts anew.
    Random random(1);
    const Generator2D::Settings settings{.size{30, 30}, .roomCount = 60};
    for (auto _ : state) {
        DungeonMap map;
        map.CreateMap({}, settings, random);
        benchmark::DoNotOptimize(map.Borders().data());
    }
}
BENCHMARK(CreateDungeon)->Unit(benchmark::kMillisecond);

// Triangulation, also with Qhull. A dungeon has some ten to fifty rooms.

std::vector<Vec2> RoomCentres(std::int64_t count) {
    Random random(1);
    std::vector<Vec2> points;
    for (std::int64_t i = 0; i < count; ++i) points.emplace_back(random.Float(0, 100), random.Float(0, 100));
    return points;
}

void Triangulate(benchmark::State& state) {
    const std::vector<Vec2> points = RoomCentres(state.range(0));
    for (auto _ : state) benchmark::DoNotOptimize(Delaunay2D::Triangulate(points).Edges.data());
}
BENCHMARK(Triangulate)->Arg(10)->Arg(50)->Arg(500);

void TriangulateWithQhull(benchmark::State& state) {
    std::vector<double> coordinates;
    for (const Vec2& point : RoomCentres(state.range(0)))
        coordinates.insert(coordinates.end(), {point.x, point.y});
    // Qhull takes its options as char*, so they stand in an array that may be written to. The d
    // asks for a Delaunay triangulation, Qbb scales the last coordinate and Qt makes every facet a
    // triangle.
    char options[] = "qhull d Qbb Qt";
    for (auto _ : state) {
        qhT qhull;
        // Qhull keeps its whole state in this struct, which has to be zeroed before it is first
        // used.
        qh_zero(&qhull, stderr);
        qh_new_qhull(&qhull, 2, static_cast<int>(coordinates.size() / 2), coordinates.data(), False, options,
                     nullptr, stderr);
        benchmark::DoNotOptimize(qhull.num_facets);
        qh_freeqhull(&qhull, qh_ALL);
    }
}
BENCHMARK(TriangulateWithQhull)->Arg(10)->Arg(50)->Arg(500);

// The way across a square of cells of different cost, also with LEMON.

struct Ground {
    // The seed is fixed, so two grounds of the same side are equal and both finders cross the same
    // cells.
    explicit Ground(std::int64_t side) : size(static_cast<int>(side)) {
        Random random(1);
        for (int i = 0; i < size * size; ++i) costs.push_back(static_cast<float>(random.Int(1, 11)));
    }
    int size;
    std::vector<float> costs;
};

void FindPath(benchmark::State& state) {
    const Ground ground(state.range(0));
    DungeonPathfinder2D finder({ground.size, ground.size});
    const auto cost = [&ground](glm::ivec2, glm::ivec2 to) {
        // The cell that is entered sets the price, not the one that is left, as in LemonPath. With
        // a side of 10 the cell (3, 2) has the index 3 + 10 * 2 = 23.
        return DungeonPathfinder2D::PathCost{true, ground.costs[to.x + ground.size * to.y]};
    };
    for (auto _ : state)
        benchmark::DoNotOptimize(finder.FindPath({0, 0}, {ground.size - 1, ground.size - 1}, cost).data());
}
BENCHMARK(FindPath)->Arg(10)->Arg(30)->Arg(200);

void FindPathWithLemon(benchmark::State& state) {
    const Ground ground(state.range(0));
    // The graph is built here, outside the timing, so the loop measures the search alone.
    LemonPath finder(ground.size, ground.costs);
    for (auto _ : state) benchmark::DoNotOptimize(finder.Find().data());
}
BENCHMARK(FindPathWithLemon)->Arg(10)->Arg(30)->Arg(200);

}  // namespace
