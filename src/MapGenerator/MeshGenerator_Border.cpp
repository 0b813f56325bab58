#include "MapGenerator/MeshGenerator.h"

// Things along the walls, such as rocks and bamboo, and a few on the ground.

namespace {

using BorderObjType = MapGameObjeInfo::BorderObjType;

// Things that stand together: those whose width is known, the widest first.
struct Group {
    std::vector<std::int32_t> resIDs;
    float maxSize = 0;
    std::vector<std::size_t> lines;  // walls that have room for them
};

struct Line : SquareGrid::WallLine {
    const Group* SelectedRes = nullptr;
    float Length() const { return glm::distance(vStart, vEnd); }
};

// The widest goes first; where none could be measured, the group stays empty.
Group Measure(const AutoSceneCfgInfo::BorderRes& group,
              const std::unordered_map<std::int32_t, float>& widths) {
    Group measured;
    for (const std::int32_t id : group.ResIDs) {
        const auto width = widths.find(id);
        if (width == widths.end()) continue;
        measured.resIDs.push_back(id);
        if (width->second > measured.maxSize) {
            measured.maxSize = width->second;
            std::swap(measured.resIDs.front(), measured.resIDs.back());
        }
    }
    return measured;
}

class Decorator {
public:
    Decorator(std::uint32_t seed, const SquareGrid& squares, std::vector<MapGameObjeInfo>& objects)
        : m_random(seed), m_squares(squares), m_spacing(squares.SquareSize() / 2), m_objects(objects) {}

    void SelectGroups(std::vector<Group>& groups, std::vector<Line>& lines) {
        std::vector<Group*> fitting;
        for (Group& group : groups) {
            for (std::size_t i = 0; i < lines.size(); ++i)
                if (!group.resIDs.empty() && lines[i].Length() >= std::max(group.maxSize, 2 * m_spacing))
                    group.lines.push_back(i);
            if (!group.lines.empty()) fitting.push_back(&group);
        }
        if (fitting.empty()) return;
        // Each group has its turn before one comes again.
        const auto count = static_cast<std::size_t>(m_random.Int(1, 4));
        for (std::size_t placed = 0; placed < count; ++placed) {
            const Group& group = placed < fitting.size() ? *fitting[placed] : *Pick(fitting);
            for (int attempt = 0; attempt < 10; ++attempt) {
                Line& line = lines[Pick(group.lines)];
                if (line.SelectedRes) continue;
                line.SelectedRes = &group;
                break;
            }
        }
    }

    void AddSimpleBorderLine(const Line& line, const std::vector<std::int32_t>& generalBorderRes) {
        const float length = line.Length();
        const Vec3 along = (line.vEnd - line.vStart) / length;
        const float facing = std::atan2(-along.x, -along.z) / kDegree;  // back to the start
        const Quat rotation = FromEuler({0, facing, 0});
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
            for (float distance = 0; distance <= length; distance += m_spacing)
                add(distance, Pick(generalBorderRes));
            return;
        }
        const std::vector<std::int32_t>& all = line.SelectedRes->resIDs;
        add(length / 2, all.front());
        const std::vector<std::int32_t> others(all.begin() + (all.size() > 1 ? 1 : 0), all.end());
        const int eachHalf = static_cast<int>((length - 2 * m_spacing) / m_spacing) / 2 + 1;
        for (int i = 0; i < eachHalf; ++i) add((static_cast<float>(i) + 0.5f) * m_spacing, Pick(others));
        for (int i = 0; i < eachHalf; ++i)
            add(std::min(length, length / 2 + (static_cast<float>(i) + 1.5f) * m_spacing), Pick(others));
    }

    void AddGroundObjects(TileMeshData& tiles, const std::vector<std::int32_t>& GroundResIDs) {
        const auto places = static_cast<int>(tiles.WalkableSquares().size());
        if (places < 20 || GroundResIDs.empty()) return;
        std::vector<Vec3> taken;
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

void MeshGenerator::UpdateBoaderGameObjects(const AutoSceneCfgInfo& cfg,
                                            const std::unordered_map<std::int32_t, float>& widths) {
    if (m_isDungeon || !m_lstBorderGameObjects.empty()) return;
    std::vector<Group> groups;
    for (const auto& group : cfg.BorderGroupResIDs) groups.push_back(Measure(group, widths));
    std::vector<Line> lines;
    for (const SquareGrid::WallLine& line : m_squares.WallLines()) lines.push_back({line});

    Decorator decorator(m_seed, m_squares, m_lstBorderGameObjects);
    decorator.SelectGroups(groups, lines);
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
    for (const MapGameObjeInfo& thing : m_lstBorderGameObjects)
        if (thing.m_GameObjType == BorderObjType::BorderObjType_Ground) m_tiles.TakeSquare(thing.m_vPos);
}
