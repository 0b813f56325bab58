#include "PellorEngine/scenes/MadeMap.h"

#include <set>

#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/scenes/GroundMesh.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/SceneObject.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/Model.h"

namespace {

constexpr float kBody = 0.3f;     // from the middle of who walks there to the side
constexpr float kPieceSize = 32;  // of the ground that is shown or hidden at once, in metres
constexpr float kBehindWall = 2;  // things along walls stand that far behind the edge of the floor
constexpr float kAlongWalls = 1, kSquare = 2;  // where weeds grow in a dungeon
using Thing = MapGameObjeInfo;

bool IsWall(const Thing& thing) {
    return thing.m_GameObjType == Thing::BorderObjType::BorderObjType_Wall;
}

SceneObject& Show(SceneObject& root, std::string name, std::shared_ptr<const ModelData> model) {
    SceneObject* object = SceneObject::Create(std::move(name), &root);
    object->Add<Model>()->SetData(std::move(model));
    return *object;
}

std::int32_t NumberOf(std::string_view model) {
    const ResInfoPtr info = model.empty() ? nullptr : ResInfosResource::GetResInfo(model, true);
    return info ? static_cast<std::int32_t>(info->nResID) : 0;
}

/// Which of the eight ways to lay a square picture is taken there.
std::size_t TurnAt(Vec2 place) {
    return static_cast<std::size_t>(GroundMesh::Hash(static_cast<int>(std::lround(place.x * 4)),
                                                     static_cast<int>(std::lround(place.y * 4)), 20) *
                                    7.99f);
}
/// The corner of the picture that lies at this corner, both in reading order.
std::size_t Turned(std::size_t corner, std::size_t turn) {
    constexpr std::size_t kRound[] = {0, 1, 3, 2};  // clockwise
    const auto at = static_cast<std::size_t>(std::find(kRound, kRound + 4, corner) - kRound);
    return kRound[(turn < 4 ? at + turn : 3 - at + turn) % 4];
}

/// A picture that lies flat around the origin, in a colour.
void LaySheet(SceneObject& object, float side, float height, Color color,
              std::shared_ptr<const Texture> picture) {
    GroundMesh sheet;
    sheet.Quad(Vec2(-side / 2), Vec2(side / 2), height, GroundMesh::Paint(color, 1));
    ModelData data = sheet.Take();
    for (ModelVertex& vertex : data.vertices)
        vertex.uv = {vertex.position.x / side + 0.5f, 0.5f - vertex.position.z / side};
    Model* model = object.Add<Model>();
    model->SetData(std::make_shared<ModelData>(std::move(data)));
    model->SetPicture(std::move(picture));
    model->SetAlpha(color.a);
}

/// What lies on the slabs of a tile.
ModelData WearOf(Vec2 tile, float half) {
    constexpr float kSlab = 2, kAbove = 0.025f, kCell = 0.25f;
    ModelData wear;
    for (float x = -half; x < half; x += kSlab)
        for (float z = -half; z < half; z += kSlab) {
            const Vec2 low = tile + Vec2(x, z);
            const std::size_t turn = TurnAt(low);
            const int cell = static_cast<int>(
                GroundMesh::Hash(static_cast<int>(low.x), static_cast<int>(low.y), 21) * 15.99f);
            const auto first = static_cast<std::uint32_t>(wear.vertices.size());
            for (std::size_t corner = 0; corner < 4; ++corner) {
                const std::size_t seen = Turned(corner, turn);
                const Vec2 at = low + Vec2(corner % 2, 1 - corner / 2) * kSlab;
                wear.vertices.push_back(
                    {.position = {at.x, kAbove, at.y},
                     .uv = (Vec2(cell / 4, cell % 4) + Vec2(seen % 2, seen / 2)) * kCell});
            }
            for (const std::uint32_t corner : {0, 3, 2, 0, 1, 3}) wear.indices.push_back(first + corner);
        }
    wear.Finish();
    wear.isGround = true;
    return wear;
}

}  // namespace

std::vector<std::int32_t> MadeMap::Models() const {
    const AutoSceneCfgInfo& cfg = m_info.m_autoSceneCfgInfo;
    std::vector<std::int32_t> models = cfg.m_lstResIDs;
    models.insert(models.end(), cfg.GroundResIDs.begin(), cfg.GroundResIDs.end());
    for (const auto& group : cfg.BorderGroupResIDs)
        models.insert(models.end(), group.ResIDs.begin(), group.ResIDs.end());
    if (!cfg.Is2DDungeon) return models;
    models.push_back(NumberOf(m_style.floor));
    for (const DungeonMap::MapCfg::Prefab& wall : m_style.Prefabs) models.push_back(NumberOf(wall.model));
    for (const std::string& corner : m_style.CornerPrefabs) models.push_back(NumberOf(corner));
    return models;
}

void MadeMap::Build(SceneObject& root, const ModelOf& modelOf, const Layers& layers, SavedMapInfo& record,
                    bool bRecover) {
    const auto seed = static_cast<std::uint32_t>(Random::Shared().Int(1, 1 << 30));
    const SavedMapInfo* saved = bRecover && record.m_strAutoSceneCfgName == m_info.name ? &record : nullptr;
    if (m_info.m_autoSceneCfgInfo.Is2DDungeon) {
        MakeDungeon(saved, seed);
        record = {};
        record.Recover2DData = m_dungeon.SavedRecoverData();
        PlaceDungeon(root, modelOf, layers);
    } else {
        std::vector<glm::ivec2> sizes;
        for (const auto& picture : layers) sizes.emplace_back(picture->Width(), picture->Height());
        m_cave.Meshes().SetLayerData(sizes, m_info.m_autoSceneCfgInfo.m_lstHeightCmp);
        MakeCave(saved, seed);
        std::unordered_map<std::int32_t, float> widths;
        for (const std::int32_t id : Models())
            if (const auto model = modelOf(id)) widths[id] = model->bounds.Size().x;
        m_cave.Meshes().UpdateBoaderGameObjects(m_info.m_autoSceneCfgInfo, widths);
        m_cave.Save(record);
        PlaceCave(root, modelOf, layers);
    }
    record.m_strAutoSceneCfgName = m_info.name;
}

void MadeMap::MakeCave(const SavedMapInfo* saved, std::uint32_t seed) {
    const AutoSceneCfgInfo& cfg = m_info.m_autoSceneCfgInfo;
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
        m_dungeon.RecoverMap(saved->Recover2DData, m_style, settings, random);
    else
        m_dungeon.CreateMap(m_style, settings, random);
}

std::size_t MadeMap::PieceCount() const {
    const auto perSide =
        static_cast<std::size_t>(std::ceil(m_cave.Meshes().Squares().MapSize() / kPieceSize));
    return perSide * perSide;
}

std::size_t MadeMap::PieceAt(Vec2 place) const {
    const float mapSize = m_cave.Meshes().Squares().MapSize();
    const int perSide = static_cast<int>(std::ceil(mapSize / kPieceSize));
    const glm::ivec2 cell = glm::clamp(glm::ivec2((place + mapSize / 2) / kPieceSize), 0, perSide - 1);
    return static_cast<std::size_t>(cell.y * perSide + cell.x);
}

void MadeMap::ShowLayer(SceneObject& root, int layer, const Layers& layers) const {
    const auto index = static_cast<std::size_t>(layer);
    const std::shared_ptr<Texture> picture = index < layers.size() ? layers[index] : nullptr;
    if (!picture && layer > 0) return;
    const MapMesh mesh = m_cave.Meshes().LayerMeshOf(layer);
    std::vector<ModelData> pieces(PieceCount());
    for (std::size_t i = 0; i + 3 < mesh.vertices.size(); i += 4) {
        const Vec3 middle = (mesh.vertices[i] + mesh.vertices[i + 3]) * 0.5f;
        ModelData& piece = pieces[PieceAt({middle.x, middle.z})];
        const auto first = static_cast<std::uint32_t>(piece.vertices.size());
        // The ground is the same on every tile: turned, one doesn't see it.
        const std::size_t turn = layer > 0 ? 0 : TurnAt({middle.x, middle.z});
        for (std::size_t corner = 0; corner < 4; ++corner) {
            const Vec3 position = mesh.vertices[i + corner];
            const Vec2 uv = mesh.uvs[i + Turned(corner, turn)];
            constexpr float kFullLight = 0.93f;  // so that the brightest spots don't lose their colour
            const float grain = GroundMesh::Grain({position.x, position.z});
            piece.vertices.push_back({.position = position,
                                      .color = GroundMesh::Paint(Color{1, 1, 1, 1}, kFullLight * grain),
                                      .uv = {uv.x, 1 - uv.y}});
        }
        for (const std::uint32_t corner : {0, 3, 2, 0, 1, 3}) piece.indices.push_back(first + corner);
    }
    for (ModelData& piece : pieces) {
        if (piece.indices.empty()) continue;
        piece.Finish();
        piece.isGround = true;
        Show(root, "Ground", std::make_shared<ModelData>(std::move(piece))).Get<Model>()->SetPicture(picture);
    }
}

/// Around the path the ground is worn: softly, over all that lies there.
void MadeMap::WearPath(SceneObject& root) const {
    constexpr int kSide = 512, kBrush = 15;
    constexpr float kAbove = 0.013f;  // all layers
    auto brush = MapGrid<float>::Filled(kBrush, kBrush);
    for (int x = 0; x < kBrush; ++x)
        for (int y = 0; y < kBrush; ++y) {
            const float away = glm::length(Vec2(x, y) - static_cast<float>(kBrush / 2)) / (kBrush / 2);
            brush(x, y) = glm::smoothstep(1.0f, 0.2f, away) * 0.5f;
        }
    const Image control = m_cave.Meshes().PaintAlpha(kSide, brush);
    std::vector<std::uint8_t> cover(control.pixels.size() / 4);
    for (std::size_t i = 0; i < cover.size(); ++i) cover[i] = control.pixels[i * 4 + 3];
    const auto picture = std::make_shared<Texture>(kSide, kSide, Texture::Kind::Coverage);
    picture->Update(0, 0, kSide, kSide, cover.data());
    LaySheet(*SceneObject::Create("Path", &root), m_cave.Meshes().Squares().MapSize(), kAbove, m_info.trodden,
             picture);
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
        Grow(pieces[PieceAt({middle.x, middle.z})], {low.x, low.z}, {high.x, high.z}, low.y);
    });
}

void MadeMap::PlaceDungeon(SceneObject& root, const ModelOf& modelOf, const Layers& layers) const {
    const auto put = [&](std::string_view name, Vec3 at) {
        if (const auto model = modelOf(NumberOf(name))) Show(root, "Piece", model).SetPosition(at);
    };
    // The rock in which it lies, as far as one sees over the walls.
    constexpr float kBelow = -0.04f;
    const int side = m_style.MaskTextureWidth;
    const std::vector<std::uint8_t> mask = m_dungeon.CreateTerrainMask(side);
    const auto picture = std::make_shared<Texture>(side, side, Texture::Kind::Coverage);
    for (int row = 0; row < side; ++row)
        picture->Update(0, side - 1 - row, side, 1, &mask[static_cast<std::size_t>(row * side)]);
    LaySheet(*SceneObject::Create("PlaneMask", &root), static_cast<float>(side), kBelow, m_style.ground,
             picture);
    const float half = m_style.GridMoveDist * m_style.Scale / 2;
    for (const Vec3& tile : m_dungeon.FloorTiles()) put(m_style.floor, tile);
    for (const DungeonMap::WallPiece& piece : m_dungeon.WallPieces())
        put(m_style.ModelOf(piece.Name), piece.Pos);
    for (const Vec3& tile : m_dungeon.FloorTiles()) {
        GroundMesh plants;
        const Vec2 low = Vec2(tile.x, tile.z) - half + kAlongWalls, high = low + 2 * (half - kAlongWalls);
        for (float x = low.x; x < high.x; x += kSquare)
            for (float z = low.y; z < high.y; z += kSquare)
                Grow(plants, {x, z}, Vec2(x, z) + kSquare, tile.y);
        if (!plants.IsEmpty()) Show(root, "Plants", std::make_shared<ModelData>(plants.Take()));
        if (!layers.empty())
            Show(root, "Wear", std::make_shared<ModelData>(WearOf(Vec2(tile.x, tile.z), half)))
                .Get<Model>()
                ->SetPicture(layers.front());
    }
}

void MadeMap::PlaceCave(SceneObject& root, const ModelOf& modelOf, const Layers& layers) {
    for (int layer = 0; layer < 4; ++layer) ShowLayer(root, layer, layers);
    if (!layers.empty()) WearPath(root);
    std::vector<GroundMesh> plants(PieceCount());
    Plant(plants);
    for (GroundMesh& piece : plants)
        if (!piece.IsEmpty()) Show(root, "Plants", std::make_shared<ModelData>(piece.Take()));
    m_obstacles.clear();
    m_lstUnplanted.clear();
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
        m_lstUnplanted.emplace_back(&object);
        if (IsWall(thing)) continue;
        if (const Obstacle obstacle = InTheWay(*model, object.LocalToWorld());
            obstacle.low.x <= obstacle.high.x)
            m_obstacles.push_back(obstacle);
    }
}

void MadeMap::HideBorderObjects() {
    for (const Ref<SceneObject>& thing : m_lstUnplanted)
        if (thing) thing->SetActive(false);
}

void MadeMap::UpdateAutoMapBorderObjects(Vec3 player, bool bPlantAll) {
    const float reach = (bPlantAll ? 100 : 5) * m_cave.Meshes().Squares().SquareSize();
    std::erase_if(m_lstUnplanted, [&](const Ref<SceneObject>& thing) {
        const Vec3 place = thing ? thing->WorldPosition() : player;
        if (!SceneManager::IsInValidRadius({place.x, place.z}, {player.x, player.z}, reach)) return false;
        if (thing) thing->SetActive(true);
        return true;
    });
}

float MadeMap::Size() const {
    if (!m_info.m_autoSceneCfgInfo.Is2DDungeon) return m_cave.Meshes().Squares().MapSize();
    const float square = std::max(m_info.m_autoSceneCfgInfo.m_fSquareWidth, 1.0f);
    const glm::ivec2 squares = m_dungeon.CalcTerrainSize(square);
    return static_cast<float>(std::max(squares.x, squares.y) + 1) * square;
}

std::vector<Vec3> MadeMap::BorderPoints() const {
    constexpr float kApart = 3;
    if (m_info.m_autoSceneCfgInfo.Is2DDungeon) return m_dungeon.GetBorderPoints(kApart);
    std::vector<Vec3> points;
    for (const Thing& thing : m_cave.Meshes().BorderGameObjects())
        if (IsWall(thing)) points.push_back(thing.m_vPos);
    return points;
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
    const float half = m_style.GridMoveDist * m_style.Scale / 2;
    const auto isFloor = [&](Vec2 at) {
        return std::any_of(tiles.begin(), tiles.end(), [&](const Vec3& tile) {
            return std::abs(at.x - tile.x) <= half && std::abs(at.y - tile.z) <= half;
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
