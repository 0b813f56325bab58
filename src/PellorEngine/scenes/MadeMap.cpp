#include "PellorEngine/scenes/MadeMap.h"

#include <set>

#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/scenes/GroundMesh.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Model.h"

namespace {

constexpr float kBody = 0.3f;     // from the middle of who walks there to the side
constexpr float kPieceSize = 32;  // of the ground that is shown or hidden at once, in metres
constexpr float kBehindWall = 2;  // things along walls stand that far behind the edge of the floor
constexpr float kAlongWalls = 1, kSquare = 2;  // where weeds grow in a dungeon
constexpr std::string_view kDungeonPieces[] = {"floor",
                                               "left",
                                               "up",
                                               "right",
                                               "bottom",
                                               "left_up",
                                               "up_right",
                                               "right_bottom",
                                               "bottom_left",
                                               "corner_left_up",
                                               "corner_up_right",
                                               "corner_right_bottom",
                                               "corner_bottom_left"};

constexpr float kHalfTile = DungeonMap::MapCfg().GridMoveDist / 2;

using Thing = MapGameObjeInfo;

bool IsWall(const Thing& thing) {
    return thing.m_GameObjType == Thing::BorderObjType::BorderObjType_Wall;
}

SceneObject& Show(SceneObject& root, std::string name, std::shared_ptr<const ModelData> model) {
    SceneObject* object = SceneObject::Create(std::move(name), &root);
    object->Add<Model>()->SetData(std::move(model));
    return *object;
}

/// What is painted of a tile, clockwise, in soft curves; one can go straight from its first point to all
/// others. `half` is where the edge of the paint crosses the side that follows a corner.
template <typename F>
std::vector<Vec3> Outline(std::span<const Vec3, 4> corners, int painted, const F& half) {
    static constexpr int kBits[] = {1, 4, 8, 2};
    const auto isPainted = [painted](int corner) { return (painted & kBits[corner % 4]) != 0; };
    const auto side = [&](int corner) {
        return (corners[static_cast<std::size_t>(corner)] +
                corners[static_cast<std::size_t>(corner + 1) % 4]) *
               0.5f;
    };
    int first = 0;  // a corner whose opposite isn't painted, if there is one
    while (first < 4 && !(isPainted(first) && !isPainted(first + 2))) ++first;
    if (first == 4) first = isPainted(0) ? 0 : 1;
    std::vector<Vec3> outline;
    for (int step = 0; step < 4; ++step) {
        const int corner = (first + step) % 4;
        if (!isPainted(corner)) continue;
        outline.push_back(corners[static_cast<std::size_t>(corner)]);
        if (isPainted(corner + 1)) continue;
        int back = (corner + 1) % 4;  // where the paint begins again
        while (!isPainted(back + 1)) back = (back + 1) % 4;
        constexpr int kPieces = 4;
        constexpr float kRound = 0.55f;  // as a circle, nearly
        const Vec3 middle = (corners[0] + corners[2]) * 0.5f, out = half(corner), in = half(back),
                   outwards = out + (middle - side(corner)) * kRound,
                   inwards = in + (middle - side(back)) * kRound;
        for (int point = 0; point <= kPieces; ++point) {
            const float t = static_cast<float>(point) / kPieces, u = 1 - t;
            outline.push_back(u * u * u * out + 3 * u * u * t * outwards + 3 * u * t * t * inwards +
                              t * t * t * in);
        }
    }
    return outline;
}

}  // namespace

std::int32_t MadeMap::DungeonModel(std::string_view piece) const {
    const std::string& style = m_info.m_autoSceneCfgInfo.DungeonMapWallResName;
    const ResInfoPtr model = ResInfosResource::GetResInfo(
        "mdl_" + (style.empty() ? m_info.name : style) + "_" + std::string(piece), true);
    return model ? static_cast<std::int32_t>(model->nResID) : 0;
}

std::vector<std::int32_t> MadeMap::Models() const {
    const AutoSceneCfgInfo& cfg = m_info.m_autoSceneCfgInfo;
    std::vector<std::int32_t> models = cfg.m_lstResIDs;
    models.insert(models.end(), cfg.GroundResIDs.begin(), cfg.GroundResIDs.end());
    for (const auto& group : cfg.BorderGroupResIDs)
        models.insert(models.end(), group.ResIDs.begin(), group.ResIDs.end());
    if (cfg.Is2DDungeon)
        for (const std::string_view piece : kDungeonPieces) models.push_back(DungeonModel(piece));
    return models;
}

void MadeMap::Build(SceneObject& root, const ModelOf& modelOf, SavedMapInfo& record, bool bRecover) {
    const auto seed = static_cast<std::uint32_t>(Random::Shared().Int(1, 1 << 30));
    const SavedMapInfo* saved = bRecover && record.m_strAutoSceneCfgName == m_info.name ? &record : nullptr;
    if (m_info.m_autoSceneCfgInfo.Is2DDungeon) {
        MakeDungeon(saved, seed);
        record = {};
        record.Recover2DData = m_dungeon.SavedRecoverData();
    } else {
        MakeCave(saved, seed);
        std::unordered_map<std::int32_t, float> widths;
        for (const std::int32_t id : Models())
            if (const auto model = modelOf(id)) widths[id] = model->bounds.Size().x;
        m_cave.Meshes().UpdateBoaderGameObjects(m_info.m_autoSceneCfgInfo, widths);
        m_cave.Save(record);
    }
    record.m_strAutoSceneCfgName = m_info.name;
    Place(root, modelOf);
}

void MadeMap::MakeCave(const SavedMapInfo* saved, std::uint32_t seed) {
    const AutoSceneCfgInfo& cfg = m_info.m_autoSceneCfgInfo;
    m_cave.Meshes().SetLayerData(std::vector(4, glm::ivec2(512)), cfg.m_lstHeightCmp);
    if (saved)
        m_cave.RecoverMap(cfg, *saved, seed);
    else
        m_cave.CreateMap(cfg, seed);
}

void MadeMap::MakeDungeon(const SavedMapInfo* saved, std::uint32_t seed) {
    const AutoSceneCfgInfo& cfg = m_info.m_autoSceneCfgInfo;
    const Generator2D::Settings settings{
        .size = cfg.MapSize, .roomCount = cfg.RoomCount, .HallwaysRate = cfg.HallwaysRate};
    Random random(seed);
    if (saved)
        m_dungeon.RecoverMap(saved->Recover2DData, {}, settings, random);
    else
        m_dungeon.CreateMap({}, settings, random);
}

GroundMesh& MadeMap::PieceAt(std::vector<GroundMesh>& pieces, Vec2 place) const {
    const float mapSize = m_cave.Meshes().Squares().MapSize();
    const int perSide = static_cast<int>(std::ceil(mapSize / kPieceSize));
    const glm::ivec2 cell = glm::clamp(glm::ivec2((place + mapSize / 2) / kPieceSize), 0, perSide - 1);
    return pieces[static_cast<std::size_t>(cell.y * perSide + cell.x)];
}

// The generator says which corners of a tile are painted, as the number of a picture in an atlas. Here a line
// goes between them and the others.
void MadeMap::PaintLayer(int layer, std::vector<GroundMesh>& pieces) const {
    const MapMesh mesh = m_cave.Meshes().LayerMeshOf(layer);
    const Color color = m_info.GroundColor(layer);
    for (std::size_t i = 0; i + 3 < mesh.vertices.size(); i += 4) {
        // In reading order; the ways round go clockwise from the lower left.
        const Vec3 corners[] = {mesh.vertices[i + 2], mesh.vertices[i], mesh.vertices[i + 1],
                                mesh.vertices[i + 3]};
        const int picture = static_cast<int>(std::lround(mesh.uvs[i].x * 4)) * 4 +
                            static_cast<int>(std::lround((1 - mesh.uvs[i].y) * 4));
        const int painted = layer == 0 || picture <= 0 || picture >= 16 ? 15 : picture;
        const Vec3 middle = (corners[0] + corners[2]) * 0.5f;
        GroundMesh& piece = PieceAt(pieces, {middle.x, middle.z});
        const auto add = [&](Vec3 at) {
            const Vec2 place(at.x, at.z);
            return piece.Add(place, at.y, GroundMesh::Paint(color, GroundMesh::Grain(place)));
        };
        // The same for both tiles that share the side.
        const auto half = [&](int corner) {
            const Vec3 from = corners[corner], to = corners[(corner + 1) % 4], at = (from + to) * 0.5f;
            const float wander = (GroundMesh::Noise({at.x, at.z}, 1.3f, 20 + layer) - 0.5f) * 0.7f;
            return at + glm::abs(to - from) * wander;
        };
        std::vector<std::uint32_t> outline;
        for (const Vec3& at : Outline(corners, painted, half)) outline.push_back(add(at));
        for (std::size_t point = 2; point < outline.size(); ++point)
            piece.Triangle(outline[0], outline[point - 1], outline[point]);
        if (painted != 15) continue;
        const Vec2 low(corners[0].x, corners[0].z), size = Vec2(corners[2].x, corners[2].z) - low;
        for (int spot = 0; spot < 3; ++spot) {
            const int x = static_cast<int>(low.x * 7) + spot * 131, z = static_cast<int>(low.y * 7);
            const float chance = GroundMesh::Hash(x, z, 23);
            const Vec2 at = low + size * Vec2(GroundMesh::Hash(x, z, 21), GroundMesh::Hash(x, z, 22));
            piece.Spot(at, middle.y + 0.002f, 0.04f + 0.07f * chance, 24,
                       GroundMesh::Paint(color, chance < 0.6f ? 0.84f : 1.12f));
        }
    }
}

/// Only as high as a body: one walks below the branches of a tree. What is lower is in nobody's way: its low
/// corner is beyond the high one.
MadeMap::Obstacle MadeMap::InTheWay(const ModelData& model, const Mat4& toWorld) {
    constexpr float kLow = 0.3f, kHigh = 1.7f;
    Obstacle obstacle{Vec2(std::numeric_limits<float>::max()), Vec2(std::numeric_limits<float>::lowest())};
    const auto add = [&](Vec3 at) {
        obstacle.low = glm::min(obstacle.low, Vec2(at.x, at.z));
        obstacle.high = glm::max(obstacle.high, Vec2(at.x, at.z));
    };
    for (std::size_t i = 0; i + 2 < model.indices.size(); i += 3) {
        Vec3 corners[3];
        for (std::size_t corner = 0; corner < 3; ++corner)
            corners[corner] = Vec3(toWorld * Vec4(model.vertices[model.indices[i + corner]].position, 1));
        for (std::size_t corner = 0; corner < 3; ++corner) {
            const Vec3 from = corners[corner], to = corners[(corner + 1) % 3];
            if (from.y >= kLow && from.y <= kHigh) add(from);
            for (const float height : {kLow, kHigh})
                if ((from.y < height) != (to.y < height))
                    add(glm::mix(from, to, (height - from.y) / (to.y - from.y)));
        }
    }
    return obstacle;
}

void MadeMap::Grow(GroundMesh& ground, Vec2 low, Vec2 high, float height) const {
    int seed = 50;
    for (const Undergrowth& kind : m_info.undergrowth)
        kind.Fill(ground, low, high, height + 0.01f, seed += 5);
}

/// Everywhere but on the path.
void MadeMap::Plant(std::vector<GroundMesh>& pieces) const {
    constexpr int kGround = 0, kPath = 3;
    const auto tiles = [this](int layer, const auto& visit) {
        const MapMesh mesh = m_cave.Meshes().LayerMeshOf(layer);
        for (std::size_t i = 0; i + 3 < mesh.vertices.size(); i += 4)
            visit(mesh.vertices[i + 2], mesh.vertices[i + 1]);  // lower left, upper right
    };
    std::set<std::pair<long, long>> path;
    const auto nameOf = [](Vec3 low) { return std::pair(std::lround(low.x * 4), std::lround(low.z * 4)); };
    tiles(kPath, [&](Vec3 low, Vec3) { path.insert(nameOf(low)); });
    tiles(kGround, [&](Vec3 low, Vec3 high) {
        const auto name = nameOf(low);
        const Vec3 middle = (low + high) * 0.5f;
        // Behind the walls nobody looks closely: every other tile will do.
        const bool isSpared =
            (name.first / 8 + name.second / 8) % 2 == 0 && !m_cave.Meshes().Squares().IsFloor(middle);
        if (path.contains(name) || isSpared) return;
        Grow(PieceAt(pieces, {middle.x, middle.z}), {low.x, low.z}, {high.x, high.z}, low.y);
    });
}

void MadeMap::Place(SceneObject& root, const ModelOf& modelOf) const {
    m_obstacles.clear();
    if (m_info.m_autoSceneCfgInfo.Is2DDungeon) {
        const auto put = [&](std::string_view piece, Vec3 at) {
            if (const auto model = modelOf(DungeonModel(piece))) Show(root, "Piece", model).SetPosition(at);
        };
        for (const Vec3& tile : m_dungeon.FloorTiles()) put("floor", tile);
        for (const DungeonMap::WallPiece& piece : m_dungeon.WallPieces()) put(piece.Name, piece.Pos);
        for (const Vec3& tile : m_dungeon.FloorTiles()) {
            GroundMesh plants;
            const Vec2 low = Vec2(tile.x, tile.z) - kHalfTile + kAlongWalls,
                       high = low + 2 * (kHalfTile - kAlongWalls);
            for (float x = low.x; x < high.x; x += kSquare)
                for (float z = low.y; z < high.y; z += kSquare)
                    Grow(plants, {x, z}, Vec2(x, z) + kSquare, tile.y);
            if (!plants.IsEmpty()) Show(root, "Plants", std::make_shared<ModelData>(plants.Take()));
        }
        return;
    }
    const auto perSide =
        static_cast<std::size_t>(std::ceil(m_cave.Meshes().Squares().MapSize() / kPieceSize));
    std::vector<GroundMesh> ground(perSide * perSide), plants(ground.size());
    for (int layer = 0; layer < 4; ++layer) PaintLayer(layer, ground);
    Plant(plants);
    for (auto* pieces : {&ground, &plants})
        for (GroundMesh& piece : *pieces)
            if (!piece.IsEmpty())
                Show(root, pieces == &ground ? "Ground" : "Plants",
                     std::make_shared<ModelData>(piece.Take()));
    for (const Thing& thing : m_cave.Meshes().BorderGameObjects()) {
        const auto model = modelOf(thing.m_iResID);
        if (!model) continue;
        const Quat turn =
            IsWall(thing) ? RotationOrNone(thing.m_Rot) * FromEuler({0, 90, 0}) : RotationOrNone(thing.m_Rot);
        const Vec3 at = thing.m_vPos + (IsWall(thing) ? turn * Vec3(0, 0, kBehindWall) : Vec3(0));
        SceneObject& object = Show(root, "Edge", model);
        object.SetPosition(at);
        object.SetRotation(turn);
        object.SetScale(Vec3(thing.m_fScale));
        if (IsWall(thing)) continue;
        if (const Obstacle obstacle = InTheWay(*model, object.LocalToWorld());
            obstacle.low.x <= obstacle.high.x)
            m_obstacles.push_back(obstacle);
    }
}

float MadeMap::Size() const {
    if (!m_info.m_autoSceneCfgInfo.Is2DDungeon) return m_cave.Meshes().Squares().MapSize();
    float reach = 0;
    for (const Vec3& tile : m_dungeon.FloorTiles())
        reach = std::max({reach, std::abs(tile.x), std::abs(tile.z)});
    return 2 * (reach + kHalfTile);
}

Ground MadeMap::MakeGround() const {
    if (!m_info.m_autoSceneCfgInfo.Is2DDungeon) {
        const SquareGrid& squares = m_cave.Meshes().Squares();
        Ground ground(AStar(Size(), kBody,
                            [&squares](Vec3 place, float radius) { return squares.IsFloor(place, radius); }));
        for (const Obstacle& thing : m_obstacles) ground.Block(thing.low, thing.high, true);
        return ground;
    }
    const std::vector<Vec3> tiles = m_dungeon.FloorTiles();
    const auto isFloor = [&](Vec2 at) {
        return std::any_of(tiles.begin(), tiles.end(), [&](const Vec3& tile) {
            return std::abs(at.x - tile.x) <= kHalfTile && std::abs(at.y - tile.z) <= kHalfTile;
        });
    };
    return Ground(AStar(Size(), kBody, [&](Vec3 place, float radius) {
        const Vec2 at(place.x, place.z), side(radius, -radius);
        return isFloor(at + radius) && isFloor(at - radius) && isFloor(at + side) && isFloor(at - side);
    }));
}

std::optional<Vec3> MadeMap::RandomGetWalkableTile(const std::vector<Vec3>& taken) {
    constexpr int kDraws = 20;
    constexpr float kNear = 0.5f;
    Random& random = Random::Shared();
    std::optional<Vec3> place;
    for (int i = 0; i < kDraws; ++i) {
        if (m_info.m_autoSceneCfgInfo.Is2DDungeon) {
            const auto tile = m_dungeon.RandomGetWalkableTile(true, random);
            place = tile ? std::optional(tile->Pos) : std::nullopt;
        } else {
            const auto* tile = m_cave.Meshes().Tiles().RandomGetWalkableTile(true, random);
            place = tile ? std::optional(tile->Center()) : std::nullopt;
        }
        if (!place) return std::nullopt;
        const auto isNear = [&place](Vec3 other) {
            return glm::distance(Vec2(other.x, other.z), Vec2(place->x, place->z)) <= kNear;
        };
        if (std::none_of(taken.begin(), taken.end(), isNear)) break;
    }
    return place;
}
