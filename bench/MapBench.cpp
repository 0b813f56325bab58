// Made maps, and ways over them beside those of Recast and Detour: the same cave, the same places, the same
// body.
#include <DetourNavMesh.h>
#include <DetourNavMeshBuilder.h>
#include <DetourNavMeshQuery.h>
#include <Recast.h>
#include <benchmark/benchmark.h>

#include "MapGenerator/MapGenerator.h"
#include "PellorEngine/AStar.h"

namespace {

// The radius of the walker, given to both AStar and Detour.
constexpr float kBody = 0.3f;

// A finished cave, borders included. The seed decides its shape, so two caves with equal seeds can
// stand for each other in the comparisons.
struct Cave : MapGenerator {
    explicit Cave(std::uint32_t seed) {
        AutoSceneCfgInfo cfg;
        cfg.m_lstResIDs = {1, 2, 3, 4};
        cfg.GroundResIDs = {5};
        // The height is set before the map is made, and the borders come last because they need
        // the finished map.
        Meshes().LayerMeshes[2].m_heightCompare = 0.5f;
        CreateMap(cfg, seed);
        Meshes().UpdateBoaderGameObjects(cfg);
    }
};

AStar WaysOf(const SquareGrid& squares) {
    // The lambda refers to the squares and doesn't copy them, so the cave must outlive whatever
    // use AStar makes of it.
    return AStar(squares.MapSize(), kBody,
                 [&](Vec3 place, float radius) { return squares.IsFloor(place, radius); });
}

std::vector<Vec2> Places(Cave& cave) {
    Random random(1);
    std::vector<Vec2> places;
    // 201 places give 200 ways, each from one place to the next.
    for (int i = 0; i < 201; ++i) {
        const Vec3 place = cave.Meshes().Tiles().RandomGetWalkableTile(false, random)->Center();
        // The ground lies in x and z, so the y of these points is the z of the world.
        places.emplace_back(place.x, place.z);
    }
    return places;
}

// The deleter is a lambda without captures, so it takes no room in the pointer. Recast and Detour
// have a free function of their own for each type, and unique_ptr doesn't call it for null.
template <typename T, void (*Free)(T*)>
using Owned = std::unique_ptr<T, decltype([](T* object) { Free(object); })>;

// Turns the triangles of a floor into a Detour mesh in its constructor, where the stages in
// between are also freed. The query points to the mesh, so it is declared after it and destroyed
// before it.
struct Navigation {
    Owned<dtNavMesh, dtFreeNavMesh> mesh{dtAllocNavMesh()};
    Owned<dtNavMeshQuery, dtFreeNavMeshQuery> query{dtAllocNavMeshQuery()};
    dtQueryFilter filter;

    explicit Navigation(const MapMesh& floor) {
        // Without logging and timers, which would otherwise count in the measured time.
        rcContext context(false);
        rcConfig config{};
        // The same cell size as AStar's, so that both work at the same fineness.
        config.cs = AStar::kCell;
        config.ch = 0.2f;
        config.walkableSlopeAngle = 45;
        // Recast counts these in cells: 10 steps of 0.2 are a height of 2, and 2 steps are a climb
        // of 0.4. Detour gets the same limits below in the units of the world. Change them
        // together.
        config.walkableHeight = 10;
        config.walkableClimb = 2;
        config.walkableRadius = 1;
        config.maxEdgeLen = 24;
        config.maxSimplificationError = 1.3f;
        config.minRegionArea = 8;
        config.mergeRegionArea = 20;
        // Six corners are the most that Detour accepts for a polygon.
        config.maxVertsPerPoly = 6;
        // Recast reads the vertices as one run of floats, three for each. The floor must therefore
        // have at least one vertex, and Vec3 no padding.
        const float* vertices = &floor.vertices[0].x;
        const int vertexCount = static_cast<int>(floor.vertices.size());
        const std::vector<int> triangles(floor.triangles.begin(), floor.triangles.end());
        const int triangleCount = static_cast<int>(triangles.size() / 3);
        rcCalcBounds(vertices, vertexCount, config.bmin, config.bmax);
        rcCalcGridSize(config.bmin, config.bmax, config.cs, &config.width, &config.height);

        const Owned<rcHeightfield, rcFreeHeightField> solid(rcAllocHeightfield());
        const Owned<rcCompactHeightfield, rcFreeCompactHeightfield> open(rcAllocCompactHeightfield());
        const Owned<rcContourSet, rcFreeContourSet> contours(rcAllocContourSet());
        const Owned<rcPolyMesh, rcFreePolyMesh> polygons(rcAllocPolyMesh());
        rcCreateHeightfield(&context, *solid, config.width, config.height, config.bmin, config.bmax,
                            config.cs, config.ch);
        // Each triangle starts as walkable; Recast would treat an area of 0 as closed.
        const std::vector<unsigned char> areas(static_cast<std::size_t>(triangleCount), RC_WALKABLE_AREA);
        rcRasterizeTriangles(&context, vertices, vertexCount, triangles.data(), areas.data(), triangleCount,
                             *solid, config.walkableClimb);
        rcBuildCompactHeightfield(&context, config.walkableHeight, config.walkableClimb, *solid, *open);
        // Takes one cell off along every edge, so that the search may treat the body as a point.
        rcErodeWalkableArea(&context, config.walkableRadius, *open);
        // The regions grow along these distances, so this has to come before rcBuildRegions.
        rcBuildDistanceField(&context, *open);
        rcBuildRegions(&context, *open, 0, config.minRegionArea, config.mergeRegionArea);
        rcBuildContours(&context, *open, config.maxSimplificationError, config.maxEdgeLen, *contours);
        rcBuildPolyMesh(&context, *contours, config.maxVertsPerPoly, *polygons);
        // Recast leaves the flags at 0, and the default filter of Detour passes only polygons with
        // some flag set. Without this line no way would be found.
        for (int i = 0; i < polygons->npolys; ++i) polygons->flags[i] = 1;

        dtNavMeshCreateParams params{};
        params.verts = polygons->verts;
        params.vertCount = polygons->nverts;
        params.polys = polygons->polys;
        params.polyAreas = polygons->areas;
        params.polyFlags = polygons->flags;
        params.polyCount = polygons->npolys;
        params.nvp = polygons->nvp;
        params.walkableHeight = 2;
        params.walkableRadius = kBody;
        params.walkableClimb = 0.4f;
        params.cs = config.cs;
        params.ch = config.ch;
        rcVcopy(params.bmin, polygons->bmin);
        rcVcopy(params.bmax, polygons->bmax);
        unsigned char* data = nullptr;
        int size = 0;
        // On success Detour has allocated the data. The flag in the next line hands it to the
        // mesh, which frees it at its own end.
        if (!dtCreateNavMeshData(&params, &data, &size)) return;
        mesh->init(data, size, DT_TILE_FREE_DATA);
        query->init(mesh.get(), 2048);
    }

    /// The length of the way; 0 when there is none.
    float FindPath(Vec2 from, Vec2 to) const {
        // The nearest polygon is sought up to 2 to each side and 4 up and down, since the places
        // may lie a little off the eroded mesh.
        const float start[] = {from.x, 0, from.y}, end[] = {to.x, 0, to.y}, reach[] = {2, 4, 2};
        dtPolyRef startPolygon = 0, endPolygon = 0, polygons[256];
        float nearestStart[3], nearestEnd[3], corners[256 * 3];
        query->findNearestPoly(start, reach, &filter, &startPolygon, nearestStart);
        query->findNearestPoly(end, reach, &filter, &endPolygon, nearestEnd);
        int count = 0, cornerCount = 0;
        query->findPath(startPolygon, endPolygon, nearestStart, nearestEnd, &filter, polygons, &count, 256);
        // When the goal can't be reached, Detour gives the way to the nearest polygon that can.
        // Such a partial way ends at another polygon and counts as none.
        if (count == 0 || polygons[count - 1] != endPolygon) return 0;
        query->findStraightPath(nearestStart, nearestEnd, polygons, count, corners, nullptr, nullptr,
                                &cornerCount, 256);
        float length = 0;
        // A corner takes three floats, so for i = 1 this is the distance from corners[0] to
        // corners[3].
        for (int i = 1; i < cornerCount; ++i) length += rcVdist(&corners[i * 3 - 3], &corners[i * 3]);
        return length;
    }
};

void MadeMap(benchmark::State& state) {
    // Each iteration makes another cave, so the time is a mean over many shapes.
    std::uint32_t seed = 0;
    for (auto _ : state) {
        const Cave cave(seed++);
        for (int layer = 0; layer < 4; ++layer) benchmark::DoNotOptimize(cave.Meshes().LayerMeshOf(layer));
        benchmark::DoNotOptimize(WaysOf(cave.Meshes().Squares()));
    }
}
BENCHMARK(MadeMap)->Unit(benchmark::kMillisecond);

void WalkGridOfACave(benchmark::State& state) {
    const Cave cave(1);
    for (auto _ : state) benchmark::DoNotOptimize(WaysOf(cave.Meshes().Squares()));
}
BENCHMARK(WalkGridOfACave)->Unit(benchmark::kMillisecond);

void WalkGridOfACave_Recast(benchmark::State& state) {
    const Cave cave(1);
    // The floor's triangles are made within the timing, as part of what Recast needs before it can
    // start.
    for (auto _ : state) benchmark::DoNotOptimize(Navigation(cave.Meshes().Squares().FloorMesh()).mesh.get());
}
BENCHMARK(WalkGridOfACave_Recast)->Unit(benchmark::kMillisecond);

/// Walks from place to place through ten caves. The time is that of one way.
template <typename Ways>
void Walk(benchmark::State& state, const std::function<Ways(const Cave&)>& make, auto findLength) {
    // Held by pointer, so that a cave stays at its address while the vector grows; the ways may
    // still refer to its squares.
    std::vector<std::unique_ptr<Cave>> caves;
    std::vector<Ways> ways;
    std::vector<std::vector<Vec2>> places;
    for (std::uint32_t seed = 0; seed < 10; ++seed) {
        caves.push_back(std::make_unique<Cave>(seed));
        ways.push_back(make(*caves.back()));
        places.push_back(Places(*caves.back()));
    }
    std::size_t i = 0, found = 0;
    double length = 0;
    for (auto _ : state) {
        // 200 ways in one cave, then the next cave, and after 2000 from the start again: i = 2201
        // is the way from place 1 to place 2 in cave 1.
        const std::vector<Vec2>& cave = places[i / 200 % 10];
        const float way = findLength(ways[i / 200 % 10], cave[i % 200], cave[i % 200 + 1]);
        // A length of 0 stands for no way, except between two equal places, where it is right.
        found += way > 0 || cave[i % 200] == cave[i % 200 + 1];
        length += way;
        ++i;
    }
    // The mean length and the share of ways found tell whether a faster finder also finds as many
    // ways, and as short ones.
    state.counters["length"] = length / static_cast<double>(i);
    state.counters["found"] = static_cast<double>(found) / static_cast<double>(i);
}

void FindPath(benchmark::State& state) {
    Walk<AStar>(
        state, [](const Cave& cave) { return WaysOf(cave.Meshes().Squares()); },
        [](AStar& ways, Vec2 from, Vec2 to) {
            float length = 0;
            // The exchange yields the last point and moves on to the next in one go. From (0, 0)
            // over (3, 4) to (3, 6) the sum is 5 + 2 = 7. With no points it stays 0, which Walk
            // counts as not found.
            for (const Vec2& point : ways.FindPath(from, to).points)
                length += glm::distance(std::exchange(from, point), point);
            return length;
        });
}
// The number is fixed so that both finders go each of the 2000 ways ten times; otherwise their
// counters would cover different ways.
BENCHMARK(FindPath)->Iterations(20000)->Unit(benchmark::kMicrosecond);

void FindPath_Detour(benchmark::State& state) {
    Walk<std::unique_ptr<Navigation>>(
        state,
        [](const Cave& cave) { return std::make_unique<Navigation>(cave.Meshes().Squares().FloorMesh()); },
        [](const std::unique_ptr<Navigation>& ways, Vec2 from, Vec2 to) { return ways->FindPath(from, to); });
}
BENCHMARK(FindPath_Detour)->Iterations(20000)->Unit(benchmark::kMicrosecond);

}  // namespace
