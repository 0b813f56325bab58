/*
 * Lays out things along the walls and on the floor, and marks the squares that the ground things
 * occupy. UpdateBoaderGameObjects first gives some walls a group, then fills the walls one after
 * another, and scatters the ground things last. All these steps draw from one random stream seeded
 * by the ground plan, so changing their order or the number of draws changes everything after it.
 * SetBoaderGameObjects puts in a finished list instead, and both ways end in TakePlaces.
 */
#include "MapGenerator/MeshGenerator.h"
#include "platform/Log.h"

// Things along the walls, such as rocks and bamboo, and a few on the ground.

namespace {

using BorderObjType = MapGameObjeInfo::BorderObjType;

using Group = AutoSceneCfgInfo::BorderRes;

// A wall with the group chosen for it; null means that it gets the general things. The pointer
// leads into the caller's list of groups, which must outlive the line.
struct Line : SquareGrid::WallLine {
    const Group* SelectedRes = nullptr;
    float Length() const { return glm::distance(vStart, vEnd); }
};

// Appends to the caller's list and keeps references to it and to the squares, so both must outlive
// it. Distances are measured in m_spacing, half the side of a square.
class Decorator {
public:
    Decorator(std::uint32_t seed, const SquareGrid& squares, std::vector<MapGameObjeInfo>& objects)
        : m_random(seed), m_squares(squares), m_spacing(squares.SquareSize() / 2), m_objects(objects) {}

    void SelectGroups(const std::vector<Group>& groups, std::vector<Line>& lines) {
        struct Fitting {
            const Group* group;
            std::vector<std::size_t> lines;  // walls that have room for it
        };
        std::vector<Fitting> fitting;
        for (const Group& group : groups) {
            Fitting one{&group, {}};
            // A wall must hold the group's largest thing and be longer than one square. With
            // squares of 4 the spacing is 2, so a wall of exactly 4 is too short.
            // AddSimpleBorderLine relies on this when it divides up the length.
            for (std::size_t i = 0; i < lines.size(); ++i)
                if (!group.ResBoundInfos.empty() && lines[i].Length() >= group.MaxSize &&
                    lines[i].Length() > 2 * m_spacing)
                    one.lines.push_back(i);
            if (!one.lines.empty()) fitting.push_back(std::move(one));
        }
        if (fitting.empty()) return;
        // Whose first wall comes first has its turn first.
        std::stable_sort(fitting.begin(), fitting.end(), [](const Fitting& a, const Fitting& b) {
            return a.lines.front() < b.lines.front();
        });
        // Each group has its turn before one comes again.
        const auto count = static_cast<std::size_t>(m_random.Int(1, 4));
        for (std::size_t placed = 0; placed < count; ++placed) {
            const Fitting& one = placed < fitting.size() ? fitting[placed] : Pick(fitting);
            // A wall takes one group at most. A turn that hits occupied walls ten times is given
            // up, so fewer groups than count may be placed.
            for (int attempt = 0; attempt < 10; ++attempt) {
                Line& line = lines[Pick(one.lines)];
                if (line.SelectedRes) {
                    LogInfo("SelectedRes!=null");
                    continue;
                }
                line.SelectedRes = one.group;
                break;
            }
        }
    }

    void AddSimpleBorderLine(const Line& line, const std::vector<std::int32_t>& generalBorderRes) {
        const float length = line.Length();
        const Vec3 along = (line.vEnd - line.vStart) / length;
        // The yaw in degrees of the reversed direction: a wall along +x gives atan2(-1, 0), which
        // is -90.
        const float facing = std::atan2(-along.x, -along.z) / kDegree;  // back to the start
        const Quat rotation = FromEuler({0, facing, 0});
        // The offset point serves the test alone; the thing itself is put on the edge. Callers
        // draw the resource before the test, so a thing that is dropped still advances the random
        // stream.
        const auto add = [&](float distance, std::int32_t resID) {
            // Things are planted 2 units behind the edge; in the corner of a thin rock that is floor again.
            const Vec3 place = line.vStart + along * distance,
                       planted = place + Vec3(-along.z, 0, along.x) * 2.0f;
            constexpr Vec3 kAround[] = {{0, 0, 0}, {1, 0, 0}, {-1, 0, 0}, {0, 0, 1}, {0, 0, -1}};
            const bool isOnFloor =
                std::any_of(std::begin(kAround), std::end(kAround),
                            [&](const Vec3& offset) { return m_squares.IsFloor(planted + offset); });
            if (!isOnFloor) Add(place, rotation, resID, BorderObjType::BorderObjType_Wall);
        };
        if (!line.SelectedRes) {
            if (generalBorderRes.empty()) return;
            // Both ends are included: a length of 10 with a spacing of 2 gives six places, 0 to
            // 10.
            for (float distance = 0; distance <= length; distance += m_spacing)
                add(distance, Pick(generalBorderRes));
            return;
        }
        // A copy, so that the widest can be taken out without changing the group. It stands once
        // in the middle and isn't drawn again, unless it is the sole kind.
        std::vector<BoundInfo> others = line.SelectedRes->ResBoundInfos;
        const auto widest = others.begin() + static_cast<std::ptrdiff_t>(line.SelectedRes->MaxBorderResIndx);
        add(length / 2, widest->iResID);
        if (others.size() > 1) others.erase(widest);
        // With a length of 20 and a spacing of 2 this is 16 / 2 / 2 + 1 = 5. The first half gets
        // 1, 3, 5, 7 and 9, the second 13, 15, 17, 19 and 21, which is cut to 20. The gap around
        // 10 leaves room for the widest.
        const int eachHalf = static_cast<int>((length - 2 * m_spacing) / m_spacing) / 2 + 1;
        for (int i = 0; i < eachHalf; ++i)
            add((static_cast<float>(i) + 0.5f) * m_spacing, Pick(others).iResID);
        for (int i = 0; i < eachHalf; ++i)
            add(std::min(length, length / 2 + (static_cast<float>(i) + 1.5f) * m_spacing),
                Pick(others).iResID);
    }

    void AddGroundObjects(TileMeshData& tiles, const std::vector<std::int32_t>& GroundResIDs) {
        const auto places = static_cast<int>(tiles.WalkableSquares().size());
        // From 20 places on, places / 10 is at least 2, so the range below isn't empty. 45 places
        // give one to three tries.
        if (places < 20 || GroundResIDs.empty()) return;
        std::vector<Vec3> taken;
        // Counts tries, not things: a place that is refused isn't replaced by another.
        for (int left = m_random.Int(1, places / 10); left > 0; --left) {
            // One must be able to walk round each of them.
            const Vec3 place = tiles.RandomGetWalkableTile(false, m_random)->Center();
            const bool isFree = m_squares.IsFloor(place, 1.5f * m_spacing) &&
                                std::none_of(taken.begin(), taken.end(), [&](const Vec3& other) {
                                    return glm::distance(place, other) < 3 * m_spacing;
                                });
            if (!isFree) continue;
            taken.push_back(place);
            Add(place, Quat(0, 0, 0, 0), Pick(GroundResIDs), BorderObjType::BorderObjType_Ground);
        }
    }

private:
    // The list must not be empty; callers check that before they draw.
    template <typename T>
    const T& Pick(const std::vector<T>& list) {
        return list[static_cast<std::size_t>(m_random.Int(0, static_cast<int>(list.size())))];
    }

    void Add(Vec3 position, Quat rotation, std::int32_t resID, BorderObjType type) {
        m_objects.push_back({.m_iIndex = static_cast<std::int32_t>(m_objects.size()),
                             .m_iResID = resID,
                             .m_vPos = position,
                             .m_Rot = rotation,
                             .m_GameObjType = type});
    }

    Random m_random;
    const SquareGrid& m_squares;
    float m_spacing;
    std::vector<MapGameObjeInfo>& m_objects;
};

}  // namespace

void MeshGenerator::UpdateBoaderGameObjects(const AutoSceneCfgInfo& cfg) {
    // The list is laid out once for a map: GenerateMesh empties it, and saved things that were put
    // in stay.
    if (m_isDungeon || !m_lstBorderGameObjects.empty()) return;
    std::vector<Line> lines;
    for (const SquareGrid::WallLine& line : m_squares.WallLines()) lines.push_back({line});

    Decorator decorator(m_seed, m_squares, m_lstBorderGameObjects);
    decorator.SelectGroups(cfg.BorderGroupResIDs, lines);
    for (const Line& line : lines) decorator.AddSimpleBorderLine(line, cfg.m_lstResIDs);
    decorator.AddGroundObjects(m_tiles, cfg.GroundResIDs);
    TakePlaces();
}

void MeshGenerator::SetBoaderGameObjects(std::vector<MapGameObjeInfo> objects) {
    m_lstBorderGameObjects = std::move(objects);
    TakePlaces();
}

// Where something stands, nobody else appears.
void MeshGenerator::TakePlaces() {
    // Things along the walls take no squares.
    for (const MapGameObjeInfo& thing : m_lstBorderGameObjects)
        if (thing.m_GameObjType == BorderObjType::BorderObjType_Ground) m_tiles.TakeSquare(thing.m_vPos);
}
