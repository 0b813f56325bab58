/*
 * Makes a cave or a dungeon from a map's settings and fills a scene with it. Build draws a seed,
 * creates the map or recovers the saved one, writes the record and then places the objects. A cave
 * gets painted layers, walls, a worn path, plants and things along its edges; a dungeon gets floor
 * and wall pieces on a masked sheet. Placing a cave also notes what stands in the way, which
 * MakeGround needs later, so Build has to come first. The map lies around the origin.
 */
#include "PellorEngine/scenes/MadeMap.h"

#include <set>

#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/MathEx.h"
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
constexpr float kAlongWalls = 1, kSquare = 2;  // where weeds grow and dirt lies in a dungeon
constexpr int kEdgeLayer = 14;                 // of what stands along the edges
using Thing = MapGameObjeInfo;

bool IsWall(const Thing& thing) {
    return thing.m_GameObjType == Thing::BorderObjType::BorderObjType_Wall;
}

SceneObject& Show(SceneObject& root, std::string name, std::shared_ptr<const ModelData> model) {
    SceneObject* object = SceneObject::Create(std::move(name), &root);
    object->Add<Model>()->SetData(std::move(model));
    return *object;
}

// Gives 0 for an empty name and for one without a resource, so a style may leave pieces out.
std::int32_t NumberOf(std::string_view model) {
    const ResInfoPtr info = model.empty() ? nullptr : ResInfosResource::GetResInfo(model, true);
    return info ? static_cast<std::int32_t>(info->nResID) : 0;
}

/// Which of the eight ways to lay a square picture is taken there.
std::size_t TurnAt(Vec2 place) {
    // Rounded to quarter metres, so that tiny differences in a place don't change the turn. Hash
    // can give exactly 1, and 7.99 keeps that at 7.
    return static_cast<std::size_t>(GroundMesh::Hash(static_cast<int>(std::lround(place.x * 4)),
                                                     static_cast<int>(std::lround(place.y * 4)), 20) *
                                    7.99f);
}
/// The corner of the picture that lies at this corner, both in reading order.
std::size_t Turned(std::size_t corner, std::size_t turn) {
    // Turns 0 to 3 go round by quarters, 4 to 7 do so on the mirrored picture. Corner 2 is the
    // last one clockwise: turn 1 takes it on to corner 0, turn 5 gives (3 - 3 + 5) % 4 = 1, which
    // is corner 1.
    constexpr std::size_t kRound[] = {0, 1, 3, 2};  // clockwise
    const auto at = static_cast<std::size_t>(std::find(kRound, kRound + 4, corner) - kRound);
    return kRound[(turn < 4 ? at + turn : 3 - at + turn) % 4];
}

/// How far a line that would be straight is aside there, in metres.
float Bend(float along, int seed) {
    const auto wave = [=](float length, int number) {
        return GroundMesh::Noise({along, 0}, length, seed + number) * 2 - 1;
    };
    // At most 4.6 metres to either side. The second wave uses the seed two further on, so the
    // neighbouring seeds 33 and 34 take 33, 35 and 34, 36 and share none.
    return wave(11, 0) * 3.4f + wave(5, 2) * 1.2f;
}

/// The same for any place on the picture, 0 to 1 from its lower left.
Vec2 TurnedUv(Vec2 uv, std::size_t turn) {
    // Each corner is turned by itself and the places between them are mixed. Turn 0 gives back the
    // same uv.
    const auto corner = [turn](std::size_t i) {
        const std::size_t seen = Turned(i, turn);
        return Vec2(seen % 2, 1 - seen / 2);
    };
    return glm::mix(glm::mix(corner(2), corner(3), uv.x), glm::mix(corner(0), corner(1), uv.x), uv.y);
}

/// How a tile is painted, read from the picture that it shows of an atlas of 4 x 4: see CustomTerrain.
struct Paint {
    Vec2 toWhole{0};   // from that picture to one without edges
    int corners = 15;  // the sum of those that are painted

    Paint() = default;
    Paint(Vec2 upperLeft, Vec2 lowerRight) {
        const Vec2 middle = (upperLeft + lowerRight) * 0.5f;
        // Column from the left and row from the top, taken from the middle of the picture because
        // its corners lie on the borders between cells.
        const glm::ivec2 cell(Vec2(middle.x, 1 - middle.y) * 4.0f);
        // The first cell would give the sum 0, a tile without paint. It keeps the defaults instead
        // and counts as painted all over.
        if (cell == glm::ivec2(0)) return;
        // Moves the uv to the last cell, column 3 and row 3. From column 1 and row 2 that is 0.5
        // to the right and 0.25 down.
        toWhole = Vec2(3 - cell.x, cell.y - 3) / 4.0f;
        // Bits 0 and 1 stand for the lower left and lower right corner, bits 2 and 3 for the upper
        // ones; Has swaps the rows to get from reading order to bits. Column 1 and row 2 give 6,
        // so the upper left and the lower right are painted.
        corners = cell.x * 4 + cell.y;
    }
    /// In reading order.
    bool Has(std::size_t corner) const { return (corners >> (corner ^ 2) & 1) != 0; }
    /// Whether the tile is folded from its upper right to its lower left, so that paint thins out evenly.
    bool IsFoldedBack() const { return Has(1) == Has(2) && (Has(0) != Has(3) || (Has(1) && !Has(0))); }
};

/// The holder of wall pieces of one side.
std::string GroupOf(std::string_view piece) {
    // The first word that is found decides, so a piece with both "left" and "up" in its name goes
    // to TileLeft. Without any of them the group is empty, and the piece hangs directly below the
    // walls.
    for (const auto& [word, group] :
         {std::pair("left", "TileLeft"), {"up", "TileUp"}, {"right", "TileRight"}, {"bottom", "TileBottom"}})
        if (piece.find(word) != piece.npos) return group;
    return "";
}

/// Pieces that lie lower on the map cover those behind them where they meet.
void SortZ(const std::vector<SceneObject*>& pieces, float mapSize) {
    constexpr float kLift = 0.01f;
    for (SceneObject* piece : pieces) {
        const Vec3 at = piece->Position();
        // A whole centimetre at the lower edge of the map, nothing at the upper one. The lift is
        // added to the present height, so a piece may go through here only once.
        piece->SetPosition({at.x, at.y + (0.5f - at.z / mapSize) * kLift, at.z});
    }
}

/// A picture over all of a flat sheet, in a colour.
void LaySheet(SceneObject& object, const MapMesh& sheet, float height, Color color,
              std::shared_ptr<const Texture> picture) {
    ModelData data;
    // The sheet needs a second uv for each of its vertices. That one counts upwards, the model's
    // counts downwards.
    for (std::size_t i = 0; i < sheet.vertices.size(); ++i)
        data.vertices.push_back({.position = sheet.vertices[i] + Vec3(0, height, 0),
                                 .color = GroundMesh::Paint(color, 1),
                                 .uv = {sheet.uvs2[i].x, 1 - sheet.uvs2[i].y}});
    data.indices = sheet.triangles;
    data.Finish();
    data.isGround = true;
    Model* model = object.Add<Model>();
    model->SetData(std::make_shared<ModelData>(std::move(data)));
    model->SetPicture(std::move(picture));
    // Paint makes each vertex opaque, so the alpha of the colour has to go in here.
    model->SetAlpha(color.a);
}

/// What lies on the slabs of a tile.
ModelData WearOf(Vec2 tile, float half) {
    constexpr float kAbove = 0.025f, kCell = 0.25f;
    ModelData wear;
    for (float x = -half; x < half; x += kSquare)
        for (float z = -half; z < half; z += kSquare) {
            // The tile is covered by squares of two metres, each with its own picture and its own
            // turn.
            const Vec2 low = tile + Vec2(x, z);
            const std::size_t turn = TurnAt(low);
            // One of 16 pictures, with 15.99 keeping a hash of 1 at the last. Number 6 is column 1
            // and row 2, so its uv begins at 0.25 and 0.5.
            const int cell = static_cast<int>(
                GroundMesh::Hash(static_cast<int>(low.x), static_cast<int>(low.y), 21) * 15.99f);
            const auto first = static_cast<std::uint32_t>(wear.vertices.size());
            for (std::size_t corner = 0; corner < 4; ++corner) {
                const std::size_t seen = Turned(corner, turn);
                const Vec2 at = low + Vec2(corner % 2, 1 - corner / 2) * kSquare;
                wear.vertices.push_back(
                    {.position = {at.x, kAbove, at.y},
                     .uv = (Vec2(cell / 4, cell % 4) + Vec2(seen % 2, seen / 2)) * kCell});
            }
            // Two triangles, clockwise from above, that share the fold from upper left to lower
            // right.
            for (const std::uint32_t corner : {0, 3, 2, 0, 1, 3}) wear.indices.push_back(first + corner);
        }
    wear.Finish();
    wear.isGround = true;
    return wear;
}

}  // namespace

MadeMap::MadeMap(const AutoGenMapInfo& info, DungeonMap::MapCfg style)
    : m_info(info), m_cfg(info.m_autoSceneCfgInfo), m_style(std::move(style)) {}

std::vector<std::int32_t> MadeMap::Models() const {
    std::vector<std::int32_t> models = m_cfg.m_lstResIDs;
    models.insert(models.end(), m_cfg.GroundResIDs.begin(), m_cfg.GroundResIDs.end());
    for (const auto& group : m_cfg.BorderGroupResIDs)
        models.insert(models.end(), group.ResIDs.begin(), group.ResIDs.end());
    // Only a dungeon shows pieces of the style. Names without a resource go in as 0, and a number
    // may be there more than once.
    if (!m_cfg.Is2DDungeon) return models;
    models.push_back(NumberOf(m_style.floor));
    for (const DungeonMap::MapCfg::Prefab& wall : m_style.Prefabs) models.push_back(NumberOf(wall.model));
    for (const std::string& corner : m_style.CornerPrefabs) models.push_back(NumberOf(corner));
    return models;
}

void MadeMap::Build(SceneObject& root, const ModelOf& modelOf, const Layers& layers, SavedMapInfo& record,
                    bool bRecover) {
    const auto seed = static_cast<std::uint32_t>(Random::Shared().Int(1, 1 << 30));
    // A record helps only if it was made from the same map; for another one a new map is created.
    // The pointer leads into the record itself, so that must stay as it is until the map is made.
    const SavedMapInfo* saved = bRecover && record.m_strAutoSceneCfgName == m_info.name ? &record : nullptr;
    if (m_cfg.Is2DDungeon) {
        MakeDungeon(saved, seed);
        // Only now, since MakeDungeon may just have read from it.
        record = {};
        record.Recover2DData = m_dungeon.SavedRecoverData();
        PlaceDungeon(root, modelOf, layers);
    } else {
        std::vector<glm::ivec2> sizes;
        // Each picture that is given must exist here, as its size is read. Layers beyond the end
        // of the list are allowed and get none.
        for (const auto& picture : layers) sizes.emplace_back(picture->Width(), picture->Height());
        // The path is the last layer. WearPath relies on that and on the three splattings which
        // are set here.
        MeshGenerator::LayerMesh& path = m_cave.Meshes().LayerMeshes.back();
        path.AlphaLayer = true;
        path.Splattings.resize(3);  // its own picture, and those that are blended in
        m_cave.Meshes().SetLayerData(sizes, m_cfg.m_lstHeightCmp);
        MakeCave(saved, seed);
        // The sizes of the models have to be known and the border models sorted before the border
        // objects are worked out from them.
        Measure(modelOf);
        m_cave.Meshes().UpdateBoaderGameObjects(m_cfg);
        m_cave.Save(record);
        PlaceCave(root, modelOf, layers);
    }
    record.m_strAutoSceneCfgName = m_info.name;
}

void MadeMap::Measure(const ModelOf& modelOf) {
    for (const std::int32_t id : Models()) {
        Box known;
        // A model is fetched only when its size isn't known yet, so a second map with the same
        // models asks for none of them again. One that can't be had is passed over.
        const auto model = MapGenerator::GetResBounds(id, known) ? nullptr : modelOf(id);
        if (model) MapGenerator::SetResBounds(id, model->bounds);
    }
    m_cfg.SortBorderRes();
}

void MadeMap::MakeCave(const SavedMapInfo* saved, std::uint32_t seed) {
    constexpr std::int32_t kFinerGrain = 2;  // on large tiles one would see how coarse the shades are
    m_cave.Meshes().m_iSplitCount = kFinerGrain;
    if (saved)
        m_cave.RecoverMap(m_cfg, *saved, seed);
    else
        m_cave.CreateMap(m_cfg, seed);
}

void MadeMap::MakeDungeon(const SavedMapInfo* saved, std::uint32_t seed) {
    const Generator2D::Settings settings{.size = m_cfg.MapSize,
                                         .roomCount = m_cfg.RoomCount,
                                         .roomMaxSize{1, 3},
                                         .HallwaysRate = m_cfg.HallwaysRate};
    // Its own generator, started from the seed, so that other draws from the shared one don't
    // change the layout.
    Random random(seed);
    if (saved)
        m_dungeon.RecoverMap(saved->Recover2DData, m_style, settings, random);
    else
        m_dungeon.CreateMap(m_style, settings, random);
}

std::size_t MadeMap::PieceCount() const {
    // Rounded up, so that a rest at the edge has its piece too: 100 metres make 4 pieces per side
    // and 16 in all.
    const auto perSide =
        static_cast<std::size_t>(std::ceil(m_cave.Meshes().Squares().MapSize() / kPieceSize));
    return perSide * perSide;
}

std::size_t MadeMap::PieceAt(Vec2 place) const {
    const float mapSize = m_cave.Meshes().Squares().MapSize();
    const int perSide = static_cast<int>(std::ceil(mapSize / kPieceSize));
    // Half the map is added because places count from its middle. On a map of 100 metres the place
    // (10, 20) becomes (60, 70), which is column 1 and row 2, so piece 9. What lies outside goes
    // to the nearest piece at the edge.
    const glm::ivec2 cell = glm::clamp(glm::ivec2((place + mapSize / 2) / kPieceSize), 0, perSide - 1);
    return static_cast<std::size_t>(cell.y * perSide + cell.x);
}

// Notes for each point of the grid how far it is to the nearest point of the other kind, floor or
// not. Wander scales its bends by this, so that they fade towards the edge of the floor. The
// points are half a square apart.
void MadeMap::MeasureRoom() {
    constexpr int kFar = 3;  // tiles
    const SquareGrid& squares = m_cave.Meshes().Squares();
    const int side = 2 * squares.Size() + 1;
    auto isFloor = MapGrid<std::uint8_t>::Filled(side, side);
    // Asked once for each point and kept, as the search below looks at a point up to 49 times.
    for (int x = 0; x < side; ++x)
        for (int y = 0; y < side; ++y) isFloor(x, y) = squares.IsFloor(squares.PointAt(x, y)) ? 1 : 0;
    // 1 is full room. It stays where nothing of the other kind is within reach; the border of the
    // map itself doesn't count as an edge.
    m_room = MapGrid<float>::Filled(side, side, 1);
    for (int x = 0; x < side; ++x)
        for (int y = 0; y < side; ++y)
            for (int nearX = std::max(0, x - kFar); nearX <= std::min(side - 1, x + kFar); ++nearX)
                for (int nearY = std::max(0, y - kFar); nearY <= std::min(side - 1, y + kFar); ++nearY)
                    if (isFloor(nearX, nearY) != isFloor(x, y))
                        m_room(x, y) = std::min(
                            m_room(x, y), (glm::length(Vec2(nearX - x, nearY - y)) - 0.5f) / (kFar - 0.5f));
}

float MadeMap::RoomAt(Vec2 place) const {
    // A little less than the last point, so that the next one, which is mixed in, still exists.
    // MeasureRoom must have run before.
    const Vec2 most(static_cast<float>(m_room.rows - 1) - 0.01f);
    const Vec2 at =
        glm::clamp(place / (m_cave.Meshes().Squares().SquareSize() / 2) + most / 2.0f, Vec2(0), most);
    const glm::ivec2 low(at);
    const Vec2 part = at - Vec2(low);
    const auto along = [&](int x) { return glm::mix(m_room(x, low.y), m_room(x, low.y + 1), part.y); };
    return glm::mix(along(low.x), along(low.x + 1), part.x);
}

/// Tiles are squares; what is painted on the ground and grows there has edges that wander. However far it is
/// moved, nothing comes to lie on its neighbour, and nothing crosses the edge of the floor: no path leads
/// into rocks, and nobody walks on water.
Vec2 MadeMap::Wander(Vec2 tile) const {
    // This slow part isn't scaled by the room. It moves a place by at most 0.9 metres along each
    // axis.
    constexpr float kWave = 7, kWider = 0.9f;  // or narrower
    const auto wide = [tile](int seed) { return (GroundMesh::Noise(tile, kWave, seed) * 2 - 1) * kWider; };
    const float room = RoomAt(tile);
    Vec2 at = tile + Vec2(wide(31), wide(32));
    // First x, then y from the x that has already moved. BeforeWandering goes back in the opposite
    // order, so both must change together.
    at.x += Bend(at.y, 33) * room;
    at.y += Bend(at.x, 34) * room;
    return at;
}

/// Where about on the tiles that lies which has come there.
Vec2 MadeMap::BeforeWandering(Vec2 at) const {
    Vec2 tile = at;
    // The room is that of the place which is being looked for, so it starts with the room at the
    // goal and tries again from what it found. Only the bends are taken back, not the slow part,
    // so the answer is only near.
    for (int i = 0; i < 2; ++i) {
        const float room = RoomAt(tile);
        tile.y = at.y - Bend(at.x, 34) * room;
        tile.x = at.x - Bend(tile.y, 33) * room;
    }
    return tile;
}

void MadeMap::ShowLayer(SceneObject& root, int layer, const std::shared_ptr<Texture>& picture,
                        const CoverAt& coverAt) const {
    // The lowest layer is shown even without a picture, so that there is ground at all.
    if (!picture && layer > 0) return;
    const MapMesh mesh = m_cave.Meshes().LayerMeshOf(layer);
    const float tileSize = m_cave.Meshes().Squares().SquareSize() / 2;
    const MeshGenerator::LayerMesh& kind = m_cave.Meshes().LayerMeshes[static_cast<std::size_t>(layer)];
    const bool thinsOut = layer > 0 && !kind.IsWater() && !kind.m_wide;  // or ends at a line
    std::vector<ModelData> pieces(PieceCount());
    // Four vertices make one square, in reading order, so the first and the last lie opposite each
    // other.
    for (std::size_t i = 0; i + 3 < mesh.vertices.size(); i += 4) {
        const Vec3 middle = (mesh.vertices[i] + mesh.vertices[i + 3]) * 0.5f;
        // Chosen by the middle before anything is moved, so the four corners stay together in one
        // piece.
        ModelData& piece = pieces[PieceAt({middle.x, middle.z})];
        const auto first = static_cast<std::uint32_t>(piece.vertices.size());
        // The ground is the same on every tile: turned, one doesn't see it.
        const Vec2 tile = (glm::floor(Vec2(middle.x, middle.z) / tileSize) + 0.5f) * tileSize;
        // Taken from the middle of the whole tile, so that smaller squares within it turn alike.
        // Upper layers aren't turned: their pictures have edges that must fit those next to them.
        const std::size_t turn = layer > 0 ? 0 : TurnAt(tile);
        const Paint paint = thinsOut ? Paint(mesh.uvs[i], mesh.uvs[i + 3]) : Paint();
        for (std::size_t corner = 0; corner < 4; ++corner) {
            const Vec3 place = mesh.vertices[i + corner];
            // The move depends on nothing but the place, so squares that share a corner still
            // share it afterwards and no gaps open.
            const Vec2 at = layer > 0 ? Wander({place.x, place.z}) : Vec2(place.x, place.z);
            const Vec3 position(at.x, place.y, at.y);
            const Vec2 uv = TurnedUv(mesh.uvs[i + corner], turn) + paint.toWhole;
            constexpr float kFullLight = 0.93f;  // so that the brightest spots don't lose their colour
            const float grain = GroundMesh::Grain({position.x, position.z});
            // Goes into the first weight: 0 at a corner without paint, 255 at a fully covered one.
            // Between them the layer thins out across the triangle.
            const float cover = !paint.Has(corner) ? 0 : coverAt ? coverAt(mesh.uvs2[i + corner]) : 1;
            piece.vertices.push_back({.position = position,
                                      .color = GroundMesh::Paint(Color{1, 1, 1, 1}, kFullLight * grain),
                                      .weights = {static_cast<std::uint8_t>(cover * 255), 0, 0, 0},
                                      .uv = {uv.x, 1 - uv.y}});
        }
        // The first fold joins corners 0 and 3, the second 1 and 2. A fold should join corners
        // that are alike: with paint on corner 0 alone it runs from 1 to 2, with paint on 0 and 3
        // alone it runs between those two.
        constexpr std::uint32_t kFolds[2][6] = {{0, 3, 2, 0, 1, 3}, {0, 1, 2, 1, 3, 2}};
        for (const std::uint32_t corner : kFolds[paint.IsFoldedBack()])
            piece.indices.push_back(first + corner);
    }
    for (ModelData& piece : pieces) {
        // A layer rarely reaches everywhere; pieces without any of it get no object.
        if (piece.indices.empty()) continue;
        piece.Finish();
        piece.isGround = true;
        Show(root, "Ground", std::make_shared<ModelData>(std::move(piece))).Get<Model>()->SetPicture(picture);
    }
}

/// Below the edge of the floor, where the ground ends.
void MadeMap::ShowWalls(SceneObject& root) const {
    constexpr Color kRock{0.42f, 0.38f, 0.34f, 1};
    const MapMesh mesh = m_cave.Meshes().WallMesh();
    if (mesh.vertices.empty()) return;
    ModelData walls;
    // The grain depends on x and z alone, so points above one another are equally bright.
    for (const Vec3& at : mesh.vertices)
        walls.vertices.push_back(
            {.position = at, .color = GroundMesh::Paint(kRock, GroundMesh::Grain({at.x, at.z}))});
    walls.indices = mesh.triangles;
    walls.Finish();
    walls.isGround = true;
    Show(root, "Walls", std::make_shared<ModelData>(std::move(walls)));
}

/// In its middle the path shows what feet leave there, and around it the ground is worn: softly, over all
/// that lies there.
void MadeMap::WearPath(SceneObject& root, const Layers& layers) const {
    constexpr int kSide = 512, kBrush = 15;
    constexpr float kAbove = 0.013f;  // all layers
    auto brush = MapGrid<float>::Filled(kBrush, kBrush);
    for (int x = 0; x < kBrush; ++x)
        for (int y = 0; y < kBrush; ++y) {
            const float away = glm::length(Vec2(x, y) - static_cast<float>(kBrush / 2)) / (kBrush / 2);
            // Half strength near the middle, falling to nothing at 7 pixels from it. The corners
            // of the brush are farther away and stay empty.
            brush(x, y) = glm::smoothstep(1.0f, 0.2f, away) * 0.5f;
        }
    const Image control = m_cave.Meshes().PaintAlpha(kSide, brush);
    const std::vector<MeshGenerator::LayerMesh>& meshes = m_cave.Meshes().LayerMeshes;
    const std::vector<MeshGenerator::SplatSetting>& splats = meshes.back().Splattings;
    // Number 0 is the path's own picture, which is already there. Each further one shows the path
    // layer again with another picture, covered as far as the channel of the same number says. The
    // first that names a picture which isn't given ends the loop.
    for (std::size_t i = 1; i < splats.size() && splats[i].SplatText < layers.size(); ++i)
        ShowLayer(root, static_cast<int>(meshes.size()) - 1, layers[splats[i].SplatText],
                  [&control, i](Vec2 place) {
                      const glm::ivec2 pixel(Vec2(place.x, 1 - place.y) * static_cast<float>(kSide));
                      // A uv of exactly 1 would give pixel 512, one too far.
                      const glm::ivec2 inside = glm::clamp(pixel, 0, kSide - 1);
                      return static_cast<float>(control.At(inside.x, inside.y)[i]) / 255;
                  });
    std::vector<std::uint8_t> cover;
    const float pixel = m_cave.Meshes().Squares().MapSize() / kSide;
    for (int y = 0; y < kSide; ++y)
        for (int x = 0; x < kSide; ++x) {
            // The sheet is flat and its corners don't wander, so the picture has to do it: for
            // each pixel this looks up where the ground that lies there came from. The pixel is
            // turned into metres from the middle of the map, moved, and turned back.
            const Vec2 at = BeforeWandering(Vec2(x - kSide / 2, kSide / 2 - y) * pixel) / pixel;
            const glm::ivec2 from(Vec2(at.x, -at.y) + float{kSide} / 2);
            const glm::ivec2 inside = glm::clamp(from, 0, kSide - 1);
            // The fourth channel holds the trodden middle of the path. Rows follow each other from
            // the top, as the loops run.
            cover.push_back(control.At(inside.x, inside.y)[3]);
        }
    const auto picture = std::make_shared<Texture>(kSide, kSide, Texture::Kind::Coverage);
    picture->Update(0, 0, kSide, kSide, cover.data());
    LaySheet(*SceneObject::Create("Path", &root), m_cave.Meshes().Tiles().CreatePlaneMesh(), kAbove,
             m_info.trodden, picture);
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
    // Looks at the edges of each triangle after it has been placed in the world, since turn and
    // scale decide what is at the height of a body.
    for (std::size_t i = 0; i + 2 < model.indices.size(); i += 3) {
        Vec3 corners[3];
        for (std::size_t corner = 0; corner < 3; ++corner)
            corners[corner] = Vec3(toWorld * Vec4(model.vertices[model.indices[i + corner]].position, 1));
        for (std::size_t corner = 0; corner < 3; ++corner) {
            const Vec3 from = corners[corner], to = corners[(corner + 1) % 3];
            if (from.y >= kLow && from.y <= kHigh) add(from);
            // An edge that passes through one of the two heights adds the place where it does.
            // From 0 up to 2 metres that is at 0.15 and 0.85 of its length. Its ends can't be
            // equally high then, so the division is sound.
            for (const float height : {kLow, kHigh})
                if ((from.y < height) != (to.y < height))
                    add(glm::mix(from, to, (height - from.y) / (to.y - from.y)));
        }
    }
    return obstacle;
}

void MadeMap::Grow(GroundMesh& ground, Vec2 low, Vec2 high, float height) const {
    int seed = 50;
    // Each kind gets a seed of its own, 55, 60 and so on, so that they don't all grow in the same
    // spots. A new kind at the end leaves the others where they were.
    for (const Undergrowth& kind : m_info.undergrowth)
        kind.Fill(ground, low, high, height + 0.01f, seed += 5);
}

/// Everywhere but on the path and in water.
void MadeMap::Plant(std::vector<GroundMesh>& pieces) const {
    constexpr int kPatches = 2, kPath = 3;
    using Name = std::pair<long, long>;
    const float tileSize = m_cave.Meshes().Squares().SquareSize() / 2;
    const auto nameOf = [tileSize](Vec2 middle) {
        // Column and row of a tile, from its middle: with tiles of 2 metres a middle at 3 gives 1.
        // Rounding makes small errors in the middle harmless, so that names from different meshes
        // match.
        return Name(std::lround(middle.x / tileSize - 0.5f), std::lround(middle.y / tileSize - 0.5f));
    };
    const auto tilesOf = [&](int layer) {
        std::set<Name> tiles;
        const MapMesh mesh = m_cave.Meshes().LayerMeshOf(layer);
        for (std::size_t i = 0; i + 3 < mesh.vertices.size(); i += 4) {
            const Vec3 middle = (mesh.vertices[i] + mesh.vertices[i + 3]) * 0.5f;
            tiles.insert(nameOf({middle.x, middle.z}));
        }
        return tiles;
    };
    // A set of tiles by name, as each tile of the map is looked up in them below. The water layer
    // is read only if it is water on this map.
    const std::set<Name> path = tilesOf(kPath), water = m_cave.Meshes().LayerMeshes[kPatches].IsWater()
                                                            ? tilesOf(kPatches)
                                                            : std::set<Name>();
    for (const TileMeshData::TileInfo& tile : m_cave.Meshes().Tiles().Tiles()) {
        const Vec3 low = tile.vertices[2], high = tile.vertices[1], middle = (low + high) * 0.5f;
        const Name name = nameOf({middle.x, middle.z});
        // Behind the walls nobody looks closely: every other tile will do.
        const bool isSpared =
            (name.first + name.second) % 2 == 0 && !m_cave.Meshes().Squares().IsFloor(middle);
        // Only the low corner wanders and the size stays, so the plants get an upright rectangle
        // to fill.
        const Vec2 from = Wander({low.x, low.z}), to = from + Vec2(high.x - low.x, high.z - low.z);
        // The path is looked up by the tile before it moves, since the path moves along by the
        // same rule. Water is looked up where the plants come to stand.
        if (isSpared || path.contains(name) || water.contains(nameOf((from + to) * 0.5f))) continue;
        Grow(pieces[PieceAt({middle.x, middle.z})], from, to, low.y);
    }
}

void MadeMap::PlaceDungeon(SceneObject& root, const ModelOf& modelOf, const Layers& layers) const {
    SceneObject& walls = *SceneObject::Create("WallObjs", &root);
    std::vector<SceneObject*> placed;
    const auto put = [&](std::string_view name, Vec3 at, const std::string& group) {
        // A piece without a model is left out. The holder of a group is made when its first piece
        // comes.
        const auto model = modelOf(NumberOf(name));
        if (!model) return;
        SceneObject* holder = group.empty() ? &walls : walls.Child(group);
        if (!holder) holder = SceneObject::Create(group, &walls);
        placed.push_back(&Show(*holder, "Piece", model));
        placed.back()->SetPosition(at);
    };
    // The rock in which it lies, as far as one sees over the walls.
    constexpr float kBelow = -0.04f;
    // The mask has one pixel for each metre: this number is its side in pixels and also that of
    // the sheet below.
    const int side = m_style.MaskTextureWidth;
    const std::vector<std::uint8_t> mask = m_dungeon.CreateTerrainMask(side);
    const auto picture = std::make_shared<Texture>(side, side, Texture::Kind::Coverage);
    for (int row = 0; row < side; ++row)
        picture->Update(0, side - 1 - row, side, 1, &mask[static_cast<std::size_t>(row * side)]);
    const float edge = static_cast<float>(side) / 2;
    MapMesh plane;
    plane.AddQuad({Vec3(-edge, 0, edge), Vec3(edge, 0, edge), Vec3(-edge, 0, -edge), Vec3(edge, 0, -edge)});
    plane.uvs2 = {{0, 1}, {1, 1}, {0, 0}, {1, 0}};
    LaySheet(*SceneObject::Create("PlaneMask", &root), plane, kBelow, m_style.ground, picture);
    const float half = m_style.GridMoveDist * m_style.Scale / 2;
    for (const Vec3& tile : m_dungeon.FloorTiles()) put(m_style.floor, tile, "");
    // What remains in the list goes through SortZ, and only wall pieces shall be lifted.
    placed.clear();  // floors lie side by side
    for (const DungeonMap::WallPiece& piece : m_dungeon.WallPieces())
        put(m_style.ModelOf(piece.Name), piece.Pos, GroupOf(piece.Name));
    // After all of them are placed, as the lift depends on where a piece stands.
    SortZ(placed, Size());
    for (const Vec3& tile : m_dungeon.FloorTiles()) {
        GroundMesh plants;
        // Plants keep a metre away from each side of the tile. With a half of 4 that leaves 6
        // metres, so three squares each way.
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
    // Must come first: the layers, the worn path and the plants all wander by the room that is
    // measured here.
    MeasureRoom();
    for (std::size_t i = 0; i < m_cave.Meshes().LayerMeshes.size(); ++i)
        ShowLayer(root, static_cast<int>(i), i < layers.size() ? layers[i] : nullptr);
    ShowWalls(root);
    if (!layers.empty()) WearPath(root, layers);
    std::vector<GroundMesh> plants(PieceCount());
    Plant(plants);
    for (GroundMesh& piece : plants)
        if (!piece.IsEmpty()) Show(root, "Plants", std::make_shared<ModelData>(piece.Take()));
    // What an earlier map left would otherwise block this one.
    m_obstacles.clear();
    m_LstBorderGo.clear();
    SceneObject& folder = *SceneObject::Create("BorderObjectsFolder", &root);
    for (Thing& thing : m_cave.Meshes().BorderGameObjects()) {
        thing.parent = &folder;
        thing.m_bPlanted = true;
        // An empty place goes in before anything can be skipped. So both lists keep the same order
        // and length, which UpdateAutoMapBorderObjects needs to find the object of a record.
        m_LstBorderGo.emplace_back();
        const auto model = modelOf(thing.m_iResID);
        if (!model) continue;
        const Quat turn =
            IsWall(thing) ? RotationOrNone(thing.m_Rot) * FromEuler({0, 90, 0}) : RotationOrNone(thing.m_Rot);
        // Moved along the piece's own z after the turn, so it goes back from the edge whichever
        // way the wall faces.
        const Vec3 at = thing.m_vPos + (IsWall(thing) ? turn * Vec3(0, 0, kBehindWall) : Vec3(0));
        SceneObject& object = Show(*thing.parent, "Edge", model);
        object.SetPosition(at);
        object.SetRotation(turn);
        object.SetScale(Vec3(thing.m_fScale));
        object.SetLayer(kEdgeLayer, true);
        m_LstBorderGo.back() = &object;
        // Walls needn't block anything, because MakeGround takes the edge of the floor from the
        // squares.
        if (IsWall(thing)) continue;
        // Read after place, turn and scale are set, as all three are in the matrix. If nothing of
        // the model is at body height, low stays beyond high and it blocks nothing.
        if (const Obstacle obstacle = InTheWay(*model, object.LocalToWorld());
            obstacle.low.x <= obstacle.high.x)
            m_obstacles.push_back(obstacle);
    }
}

// The objects are only switched off, and UpdateAutoMapBorderObjects brings them back as the player
// comes near. What they block for MakeGround stays blocked.
void MadeMap::HideBorderObjects() {
    for (Thing& thing : m_cave.Meshes().BorderGameObjects()) thing.m_bPlanted = false;
    for (const Ref<SceneObject>& thing : m_LstBorderGo)
        if (thing) thing->SetActive(false);
}

void MadeMap::UpdateAutoMapBorderObjects(Vec3 player, bool bPlantAll) {
    const float reach = (bPlantAll ? 100 : 5) * m_cave.Meshes().Squares().SquareSize();
    std::vector<Thing>& records = m_cave.Meshes().BorderGameObjects();
    for (std::size_t i = 0; i < m_LstBorderGo.size(); ++i) {
        // The distance is compared with the square of the reach, which saves a root: with squares
        // of 4 metres the reach is 20 and the limit 400. What is already planted is passed over,
        // and nothing is hidden again here.
        if (records[i].m_bPlanted || MathEx::FastDistance(records[i].m_vPos, player) >= reach * reach)
            continue;
        // Also set for a record without an object, so that it isn't measured again on each call.
        records[i].m_bPlanted = true;
        if (m_LstBorderGo[i]) m_LstBorderGo[i]->SetActive(true);
    }
}

float MadeMap::Size() const {
    if (!m_cfg.Is2DDungeon) return m_cave.Meshes().Squares().MapSize();
    // At least a metre, so that a width of 0 in the settings can't be used as a divisor or give a
    // map without size.
    const float square = std::max(m_cfg.m_fSquareWidth, 1.0f);
    const glm::ivec2 squares = m_dungeon.CalcTerrainSize(square);
    // The longer side counts, with one square more: 30 x 20 squares of 2 metres give 62.
    return static_cast<float>(std::max(squares.x, squares.y) + 1) * square;
}

std::vector<Vec3> MadeMap::BorderPoints() const {
    constexpr float kApart = 3;
    if (m_cfg.Is2DDungeon) return m_dungeon.GetBorderPoints(kApart);
    std::vector<Vec3> points;
    for (const Thing& thing : m_cave.Meshes().BorderGameObjects())
        if (IsWall(thing)) points.push_back(thing.m_vPos);
    return points;
}

Ground MadeMap::MakeGround() const {
    if (!m_cfg.Is2DDungeon) {
        const SquareGrid& squares = m_cave.Meshes().Squares();
        Ground ground(AStar(Size(), kBody,
                            [&squares](Vec3 place, float radius) { return squares.IsFloor(place, radius); }));
        // After the grid knows the floor, the boxes that PlaceCave noted are taken out of it.
        // Before Build there are none.
        for (const Obstacle& thing : m_obstacles) ground.Block(thing.low, thing.high, true);
        return ground;
    }
    // Both meshes live only until this function returns, and the question below refers to them, so
    // AStar has to ask all it wants while it is being made.
    const MapMesh floor = m_dungeon.CreateFloorMesh(), walls = m_dungeon.CreateWallMesh();
    const auto fromAbove = [](Vec3 at) { return Vec2(at.x, at.z); };
    return Ground(AStar(Size(), kBody, [&](Vec3 place, float radius) {
        const Vec2 at = fromAbove(place);
        bool isFloor = false;
        // Four vertices to a tile, of which number 2 is the low corner and number 1 the high one.
        // The first tile that holds the place ends the search; the radius matters only for the
        // walls.
        for (std::size_t i = 0; i < floor.vertices.size() && !isFloor; i += 4) {
            const Vec2 low = fromAbove(floor.vertices[i + 2]), high = fromAbove(floor.vertices[i + 1]);
            isFloor = MathEx::InSide::InRect(low.x, low.y, high.x, high.y, at.x, at.y);
        }
        // Each wall has two sides; the last two corners of each stand on the ground.
        for (std::size_t i = 0; i < walls.vertices.size() && isFloor; i += 8)
            isFloor = MathEx::DistancePointSegment(fromAbove(walls.vertices[i + 2]),
                                                   fromAbove(walls.vertices[i + 3]), at) >= radius * radius;
        return isFloor;
    }));
}

std::optional<Vec3> MadeMap::RandomGetWalkableTile(const std::vector<Vec3>& taken) {
    constexpr int kDraws = 20;
    constexpr float kNear = 0.5f;
    Random& random = Random::Shared();
    std::optional<Vec3> place;
    // Draws again while the place is within half a metre of a taken one. After 20 draws the last
    // one is given even if it is near, so a crowded map still gets an answer. Nothing comes back
    // only when there is no tile to draw.
    for (int i = 0; i < kDraws; ++i) {
        if (m_cfg.Is2DDungeon) {
            const auto tile = m_dungeon.RandomGetWalkableTile(true, random);
            place = tile ? std::optional(tile->Pos) : std::nullopt;
        } else {
            // Of a square that is all floor the tile is the lower left one: the square's middle is its
            // corner.
            TileMeshData& tiles = m_cave.Meshes().Tiles();
            // Asked before the draw, so that it describes the list from which the tile is taken.
            const bool isSquare = !tiles.WalkableSquares().empty();
            const auto* tile = tiles.RandomGetWalkableTile(true, random);
            // Corner 1 is the upper right one, which for the lower left tile of a square is the
            // middle of that square.
            place = !tile ? std::nullopt : std::optional(isSquare ? tile->vertices[1] : tile->Center());
        }
        if (!place) return std::nullopt;
        const auto isNear = [&place](Vec3 other) { return MathEx::MagnitudeXZ(other, *place) <= kNear; };
        if (std::none_of(taken.begin(), taken.end(), isNear)) break;
    }
    return place;
}
