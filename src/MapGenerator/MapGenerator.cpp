/*
 * Makes cave maps of rock and floor from a seed, and keeps the bounds of resources by their
 * number. CreateMap fills a grid at random, smooths it and has ProcessMap drop small areas and
 * join the remaining floor by passages; a 2D dungeon gets open floor instead. RecoverMap checks a
 * saved grid and uses it in place of a new one. Either way m_meshes works from the finished m_map,
 * and Save gathers from both what RecoverMap reads.
 */
#include "MapGenerator/MapGenerator.h"

#include "Utilites/DebugCustom.h"
#include "platform/Log.h"

namespace {

// Both numbers are used in sums: SmoothMap adds cells up to count rock, and 1 - tileType swaps the
// kinds. They have to stay 0 and 1.
constexpr std::int32_t kFloor = 0, kRock = 1;
constexpr std::size_t kSmallestRegion = 50;  // in cells

using Map = MapGrid<std::int32_t>;
using Region = std::vector<glm::ivec2>;

constexpr glm::ivec2 kSides[] = {{-1, 0}, {0, -1}, {0, 1}, {1, 0}};

// Rooms name each other by their place in one vector, which mustn't be reordered once they are
// connected.
struct Room {
    Region edgeTiles;  // those beside rock
    std::vector<std::size_t> connectedRooms;
    bool isAccessibleFromMainRoom = false;
};

void RandomFillMap(Map& map, float rockPercent, Random& random) {
    for (std::int32_t x = 0; x < map.rows; ++x) {
        for (std::int32_t y = 0; y < map.columns; ++y) {
            const bool isEdge = x == 0 || y == 0 || x == map.rows - 1 || y == map.columns - 1;
            map(x, y) = isEdge || random.Float(0, 100) < rockPercent ? kRock : kFloor;
        }
    }
}

void SmoothMap(Map& map) {
    for (std::int32_t x = 0; x < map.rows; ++x) {
        for (std::int32_t y = 0; y < map.columns; ++y) {
            // Starts with the cell itself taken off, so that the sum is that of its eight
            // neighbours. Cells outside count as rock: a corner has five of them and always
            // becomes rock. With exactly 4 a cell stays as it is. The map changes in place, so
            // later cells already see smoothed neighbours.
            int rocks = -map(x, y);
            for (std::int32_t nearX = x - 1; nearX <= x + 1; ++nearX)
                for (std::int32_t nearY = y - 1; nearY <= y + 1; ++nearY)
                    rocks += map.Contains(nearX, nearY) ? map(nearX, nearY) : kRock;
            if (rocks != 4) map(x, y) = rocks > 4 ? kRock : kFloor;
        }
    }
}

// The areas of one kind whose cells touch with their sides.
std::vector<Region> GetRegions(const Map& map, std::int32_t tileType) {
    std::vector<Region> regions;
    auto seen = MapGrid<std::uint8_t>::Filled(map.rows, map.columns);
    const auto take = [&](Region& region, glm::ivec2 cell) {
        if (!map.Contains(cell.x, cell.y) || seen(cell.x, cell.y) || map(cell.x, cell.y) != tileType) return;
        seen(cell.x, cell.y) = 1;
        region.push_back(cell);
    };
    for (std::int32_t x = 0; x < map.rows; ++x) {
        for (std::int32_t y = 0; y < map.columns; ++y) {
            Region region;
            take(region, {x, y});
            // The region grows while it is walked, like a queue. This needs an index, as push_back
            // may move the cells and make iterators invalid. Cells are marked when taken, so none
            // comes in twice.
            for (std::size_t i = 0; i < region.size(); ++i)
                for (const glm::ivec2& side : kSides) take(region, region[i] + side);
            if (!region.empty()) regions.push_back(std::move(region));
        }
    }
    return regions;
}

// Turns small areas of one kind into the other, and gives the large ones.
std::vector<Region> RemoveSmallRegions(Map& map, std::int32_t tileType) {
    // All areas are found before the first one is turned. One of 49 cells is turned, one of 50
    // stays.
    std::vector<Region> regions = GetRegions(map, tileType);
    std::erase_if(regions, [&](const Region& region) {
        if (region.size() >= kSmallestRegion) return false;
        for (const glm::ivec2& cell : region) map(cell.x, cell.y) = 1 - tileType;
        return true;
    });
    return regions;
}

std::vector<glm::ivec2> GetLine(glm::ivec2 from, glm::ivec2 to) {
    std::vector<glm::ivec2> line;
    const glm::ivec2 way = to - from, length = glm::abs(way);
    const int longest = std::max(length.x, length.y);
    // Rounds to the nearest cell, and the sign makes it do so alike in both directions. From (0,
    // 0) to (4, 2) come (0, 0), (1, 1), (2, 1) and (3, 2). The end itself is left out; the radius
    // in CreatePassage covers it.
    for (int step = 0; step < longest; ++step)
        line.push_back(from + (way * step * 2 + glm::sign(way) * longest) / (2 * longest));
    return line;
}

void CreatePassage(Map& map, glm::ivec2 from, glm::ivec2 to) {
    constexpr int kRadius = 5;
    for (const glm::ivec2& middle : GetLine(from, to))
        for (int x = -kRadius; x <= kRadius; ++x)
            for (int y = -kRadius; y <= kRadius; ++y)
                if (x * x + y * y <= kRadius * kRadius && map.Contains(middle.x + x, middle.y + y))
                    map(middle.x + x, middle.y + y) = kFloor;
}

void SetAccessibleFromMainRoom(std::vector<Room>& rooms, std::size_t room) {
    // A marked room ends the walk; connections run both ways and would otherwise lead round
    // forever.
    if (std::exchange(rooms[room].isAccessibleFromMainRoom, true)) return;
    for (const std::size_t next : rooms[room].connectedRooms) SetAccessibleFromMainRoom(rooms, next);
}

// Joins the two rooms that lie closest to each other, one of each list, with a passage. False when there are
// none.
bool ConnectClosest(Map& map, std::vector<Room>& rooms, const std::vector<std::size_t>& roomsA,
                    const std::vector<std::size_t>& roomsB) {
    int best = std::numeric_limits<int>::max();
    std::size_t bestA = 0, bestB = 0;
    glm::ivec2 from{0}, to{0};
    for (const std::size_t a : roomsA) {
        for (const std::size_t b : roomsB) {
            if (a == b) continue;
            for (const glm::ivec2& tileA : rooms[a].edgeTiles) {
                for (const glm::ivec2& tileB : rooms[b].edgeTiles) {
                    const glm::ivec2 way = tileB - tileA;
                    const int distance = way.x * way.x + way.y * way.y;
                    // Only a smaller distance counts, so the first of equal pairs wins and a seed
                    // keeps giving the same map.
                    if (distance < best)
                        std::tie(best, bestA, bestB, from, to) = std::tie(distance, a, b, tileA, tileB);
                }
            }
        }
    }
    if (best == std::numeric_limits<int>::max()) return false;
    rooms[bestA].connectedRooms.push_back(bestB);
    rooms[bestB].connectedRooms.push_back(bestA);
    if (rooms[bestA].isAccessibleFromMainRoom || rooms[bestB].isAccessibleFromMainRoom) {
        for (const std::size_t room : {bestA, bestB}) {
            // The mark has to go first: SetAccessibleFromMainRoom stops at a marked room and
            // wouldn't get from the reached one to its new neighbour.
            rooms[room].isAccessibleFromMainRoom = false;
            SetAccessibleFromMainRoom(rooms, room);
        }
    }
    CreatePassage(map, from, to);
    return true;
}

// First each room gets a way to its neighbour; then the groups of rooms that came of it are joined.
void ConnectClosestRooms(Map& map, std::vector<Room>& rooms) {
    std::vector<std::size_t> all(rooms.size());
    for (std::size_t i = 0; i < all.size(); ++i) all[i] = i;
    for (const std::size_t room : all)
        if (rooms[room].connectedRooms.empty()) ConnectClosest(map, rooms, {room}, all);
    // Each pass joins one group to the reached rooms, so apart shrinks until it is empty. Both
    // lists are built anew, as one passage can bring in several rooms.
    while (true) {
        std::vector<std::size_t> apart, reached;
        for (const std::size_t room : all)
            (rooms[room].isAccessibleFromMainRoom ? reached : apart).push_back(room);
        if (apart.empty() || !ConnectClosest(map, rooms, apart, reached)) return;
    }
}

// False when no room remains.
bool ProcessMap(Map& map) {
    // Rock goes first: where it turns into floor, areas can merge, so the floor is only measured
    // afterwards.
    RemoveSmallRegions(map, kRock);
    std::vector<Region> regions = RemoveSmallRegions(map, kFloor);
    if (regions.empty()) return false;
    // The largest area becomes the main room. The stable sort keeps areas of equal size in the
    // order they were found.
    std::stable_sort(regions.begin(), regions.end(),
                     [](const Region& a, const Region& b) { return a.size() > b.size(); });
    std::vector<Room> rooms(regions.size());
    for (std::size_t i = 0; i < regions.size(); ++i) {
        for (const glm::ivec2& cell : regions[i]) {
            const bool isEdge =
                std::any_of(std::begin(kSides), std::end(kSides), [&](const glm::ivec2& side) {
                    const glm::ivec2 next = cell + side;
                    return map.Contains(next.x, next.y) && map(next.x, next.y) == kRock;
                });
            if (isEdge) rooms[i].edgeTiles.push_back(cell);
        }
    }
    rooms.front().isAccessibleFromMainRoom = true;
    ConnectClosestRooms(map, rooms);
    return true;
}

// What every made map is: floor or rock, and all floor in one piece.
bool IsSound(const Map& map, std::int32_t width) {
    if (map.rows != width || map.columns != width) return false;
    for (const std::int32_t cell : map.cells)
        if (cell != kFloor && cell != kRock) return false;
    // A map of rock alone has 0 areas and is refused, too.
    return GetRegions(map, kFloor).size() == 1;
}

// Places count from the middle of the map, hence half its size each way. NaN fails these
// comparisons and is refused; 1.01 leaves room for rounding in a rotation of length 1. An empty
// list passes.
bool IsSound(const std::vector<MapGameObjeInfo>& objects, float mapSize) {
    return std::all_of(objects.begin(), objects.end(), [&](const MapGameObjeInfo& object) {
        const auto isInMap = [&](float coordinate) { return std::abs(coordinate) <= mapSize / 2; };
        const Quat& rotation = object.m_Rot;
        return isInMap(object.m_vPos.x) && isInMap(object.m_vPos.y) && isInMap(object.m_vPos.z) &&
               glm::dot(rotation, rotation) <= 1.01f && object.m_fScale > 0 && object.m_fScale <= 100;
    });
}

}  // namespace

void MapGenerator::SetResBounds(std::int32_t iResID, const Box& bound) {
    // The first bounds given for a number stay; later ones are only logged.
    const bool isNew = AllResBounds.try_emplace(iResID, BoundInfo{iResID, bound, bound.Size().x}).second;
    if (!isNew) DebugCustom::Log(std::to_string(iResID) + " already has bound");
}

// Leaves bound as it was when the number is unknown.
bool MapGenerator::GetResBounds(std::int32_t iResID, Box& bound) {
    const auto known = AllResBounds.find(iResID);
    if (known != AllResBounds.end()) bound = known->second.Bound;
    return known != AllResBounds.end();
}

void MapGenerator::CreateMap(const AutoSceneCfgInfo& cfg, std::uint32_t seed) {
    const std::int32_t width = std::max(1, cfg.m_iWidth);
    Random random(seed);
    bool made = false;
    // The tries share one Random, so each goes on with further numbers while the seed still
    // decides the result. A width of 7 has 49 cells, fewer than kSmallestRegion, and ends as open
    // ground.
    for (int attempt = 0; attempt < 200 && !made && !cfg.Is2DDungeon; ++attempt) {
        m_map = Map::Filled(width, width);
        RandomFillMap(m_map, cfg.m_fRandomFillPercent, random);
        for (int pass = 0; pass < 5; ++pass) SmoothMap(m_map);
        made = ProcessMap(m_map);
    }
    // The rooms and corridors of a dungeon stand on open ground.
    if (!made) m_map = Map::Filled(width, width, kFloor);
    if (!made && !cfg.Is2DDungeon)
        LogError("No cave fits into " + std::to_string(width) + " cells: it is an open place");
    m_meshes.GenerateMesh(cfg, m_map);
}

// The answer is false only when the grid can't be used. If just the border objects are damaged,
// they are passed over and it stays true.
bool MapGenerator::RecoverMap(const AutoSceneCfgInfo& cfg, const SavedMapInfo& saved, std::uint32_t seed) {
    if (!IsSound(saved.m_map, cfg.m_iWidth)) {
        LogWarning("A saved map is damaged or out of date, and is made anew");
        CreateMap(cfg, seed);
        return false;
    }
    m_map = saved.m_map;
    // Has to come before the brush, the objects and the question for MapSize, which all go to the
    // m_meshes of this map.
    m_meshes.GenerateMesh(cfg, m_map);
    // Records of earlier versions have neither.
    if (!saved.m_iBaseBrushBlock.empty())
        m_meshes.RecoverBrush(saved.m_brushNoiseMap, saved.m_iBaseBrushBlock);
    // Without them, new ones are laid out.
    if (IsSound(saved.m_lstBorderObjects, m_meshes.Squares().MapSize()))
        m_meshes.SetBoaderGameObjects(saved.m_lstBorderObjects);
    return true;
}

void MapGenerator::Save(SavedMapInfo& saved) const {
    saved.m_map = m_map;
    saved.m_lstBorderObjects = m_meshes.BorderGameObjects();
    saved.m_brushNoiseMap = m_meshes.BrushNoiseMap();
    saved.m_iBaseBrushBlock = m_meshes.BaseBrushBlock();
}
