// map_picture KIND FILE.png [SEED] [SETTING=VALUE ...] [save]: draws a made map of that kind (bamboo, ridge,
// cave, hill, swamp) from above, with the settings of content/start/root.xml and with those given here;
// "save" writes them there, as a kind of their own if they name one (name=grove). Run it in the project's
// folder. Ground is light, its edge darker, patches green, the path brown; dots are things, the red line is a
// walk.
#include <iostream>

#include "MapGenerator/MapGenerator.h"
#include "PellorEngine/AStar.h"
#include "PellorEngine/AutoSceneMapInfos.h"
#include "PellorEngine/MapGenerateCfg.h"
#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"
#include "platform/draw/Image.h"
#include "platform/io/Files.h"

namespace {

constexpr int kPixelsPerUnit = 4;

class Picture {
public:
    explicit Picture(float mapSize) : m_mapSize(mapSize) {
        m_image.width = m_image.height = static_cast<int>(mapSize) * kPixelsPerUnit;
        m_image.pixels.resize(static_cast<std::size_t>(m_image.width) *
                              static_cast<std::size_t>(m_image.height) * 4);
        for (std::size_t i = 0; i < m_image.pixels.size(); i += 4)
            Set(&m_image.pixels[i], {0.12f, 0.11f, 0.1f});
    }

    void Dot(Vec2 place, int radius, Color color) {
        const glm::ivec2 middle = PixelAt(place);
        for (int y = middle.y - radius; y <= middle.y + radius; ++y)
            for (int x = middle.x - radius; x <= middle.x + radius; ++x) Set(x, y, color);
    }
    void Line(Vec2 from, Vec2 to, int radius, Color color) {
        const int steps = 1 + static_cast<int>(glm::distance(from, to) * kPixelsPerUnit);
        for (int i = 0; i <= steps; ++i)
            Dot(glm::mix(from, to, static_cast<float>(i) / static_cast<float>(steps)), radius, color);
    }
    // Tiles of a painted layer, with the shapes that a 4 x 4 atlas would have.
    void Layer(const MapMesh& mesh, bool isGround, Color color) {
        for (std::size_t i = 0; i < mesh.vertices.size(); i += 4) {
            const int column = static_cast<int>(std::lround(mesh.uvs[i].x * 4)),
                      row = static_cast<int>(std::lround((1 - mesh.uvs[i].y) * 4));
            const int corners = isGround || column * 4 + row == 0 ? 15 : column * 4 + row;
            const glm::ivec2 low = PixelAt({mesh.vertices[i].x, mesh.vertices[i].z}),
                             high = PixelAt({mesh.vertices[i + 3].x, mesh.vertices[i + 3].z});
            for (int y = low.y; y < high.y; ++y) {
                for (int x = low.x; x < high.x; ++x) {
                    const Vec2 at = (Vec2(x, high.y - 1 - y + low.y) - Vec2(low) + 0.5f) / Vec2(high - low);
                    const auto painted = [&](int bit) { return corners & bit ? 1.0f : 0.0f; };
                    const float share = glm::mix(glm::mix(painted(1), painted(2), at.x),
                                                 glm::mix(painted(4), painted(8), at.x), at.y);
                    if (share >= 0.5f) Set(x, y, color);
                }
            }
        }
    }
    const Image& Result() const { return m_image; }

private:
    glm::ivec2 PixelAt(Vec2 place) const {
        return glm::ivec2(glm::round(Vec2(place.x + m_mapSize / 2, m_mapSize / 2 - place.y) *
                                     static_cast<float>(kPixelsPerUnit)));
    }
    static void Set(std::uint8_t* pixel, Color color) {
        pixel[0] = static_cast<std::uint8_t>(color.r * 255);
        pixel[1] = static_cast<std::uint8_t>(color.g * 255);
        pixel[2] = static_cast<std::uint8_t>(color.b * 255);
        pixel[3] = 255;
    }
    void Set(int x, int y, Color color) {
        if (x < 0 || y < 0 || x >= m_image.width || y >= m_image.height) return;
        Set(&m_image.pixels[(static_cast<std::size_t>(y) * static_cast<std::size_t>(m_image.width) +
                             static_cast<std::size_t>(x)) *
                            4],
            color);
    }

    float m_mapSize;
    Image m_image;
};

constexpr const char* kRootScene = "content/start/root.xml";

std::optional<AutoSceneCfgInfo> ReadKind(std::string_view rootScene, std::string_view name) {
    const LogCapture otherComponents;  // they aren't known here
    RegisterComponent<AutoSceneMapInfos>();
    const SceneObject* root = ReadObjectTree(rootScene, "root.xml");
    const AutoSceneMapInfos* infos = root ? root->GetBelow<AutoSceneMapInfos>() : nullptr;
    const AutoGenMapInfo* info = infos ? infos->GetAutoGenMapInfo(name) : nullptr;
    return info ? std::optional(info->m_autoSceneCfgInfo) : std::nullopt;
}

}  // namespace

int main(int argc, char** argv) {
    std::uint32_t seed = 1;
    bool saves = false;
    std::string kind = argc >= 3 ? argv[1] : "";
    std::vector<MapSetting> settings;
    for (const std::string_view argument : std::span(argv, static_cast<std::size_t>(argc)).subspan(1)) {
        if (const std::size_t equals = argument.find('='); equals != argument.npos)
            settings.emplace_back(argument.substr(0, equals), argument.substr(equals + 1));
        else if (argument == "save")
            saves = true;
        else if (const auto number = ParseNumber<std::uint32_t>(argument))
            seed = *number;
    }
    const auto file = ReadFile(kRootScene);
    const auto rootScene = file ? SaveAutoSceneCfg(AsText(*file), kind, settings) : std::nullopt;
    for (const auto& [name, value] : settings)
        if (name == "name") kind = value;
    const auto cfg = rootScene ? ReadKind(*rootScene, kind) : std::nullopt;
    if (!cfg || (saves && !WriteFile(kRootScene, AsBytes(*rootScene)))) {
        std::cerr << "map_picture KIND FILE.png [SEED] [SETTING=VALUE ...] [save]\n";
        return 1;
    }
    MapGenerator generator;
    generator.Meshes().SetLayerData(std::vector(4, glm::ivec2(512)), cfg->m_lstHeightCmp);
    generator.CreateMap(*cfg, seed);
    std::unordered_map<std::int32_t, float> widths;
    for (const auto& group : cfg->BorderGroupResIDs)
        for (const std::int32_t id : group.ResIDs) widths[id] = id == group.ResIDs.front() ? 8.0f : 2.5f;
    generator.Meshes().UpdateBoaderGameObjects(*cfg, widths);

    const SquareGrid& squares = generator.Meshes().Squares();
    Picture picture(squares.MapSize());
    constexpr Color kLayers[] = {
        {0.78f, 0.72f, 0.6f}, {0.62f, 0.56f, 0.46f}, {0.6f, 0.68f, 0.46f}, {0.7f, 0.58f, 0.4f}};
    for (int layer = 0; layer < 4; ++layer)
        picture.Layer(generator.Meshes().LayerMeshOf(layer), layer == 0, kLayers[layer]);
    for (const SquareGrid::WallLine& line : squares.WallLines())
        picture.Line({line.vStart.x, line.vStart.z}, {line.vEnd.x, line.vEnd.z}, 1, {0.1f, 0.1f, 0.1f});
    for (const MapGameObjeInfo& thing : generator.Meshes().BorderGameObjects()) {
        const bool isWall = thing.m_GameObjType == MapGameObjeInfo::BorderObjType::BorderObjType_Wall;
        const Vec3 out = isWall ? thing.m_Rot * FromEuler({0, 90, 0}) * Vec3(0, 0, 2) : Vec3(0);
        const auto width = widths.find(thing.m_iResID);
        picture.Dot({thing.m_vPos.x + out.x, thing.m_vPos.z + out.z},
                    isWall && width != widths.end() && width->second > 5 ? 8 : 3,
                    isWall ? Color{0.2f, 0.36f, 0.24f} : Color{0.45f, 0.45f, 0.5f});
    }
    AStar ways(squares.MapSize(), 0.3f,
               [&](Vec3 place, float radius) { return squares.IsFloor(place, radius); });
    Random random(seed);
    const auto somewhere = [&] {
        const auto* tile = generator.Meshes().Tiles().RandomGetWalkableTile(true, random);
        return tile ? Vec2(tile->Center().x, tile->Center().z) : Vec2(0);
    };
    Vec2 at = somewhere();
    picture.Dot(at, 5, {0.9f, 0.1f, 0.1f});
    for (const Vec2& next : ways.FindPath(at, somewhere()).points) {
        picture.Line(at, next, 0, {0.9f, 0.1f, 0.1f});
        at = next;
    }
    picture.Dot(at, 5, {0.9f, 0.1f, 0.1f});
    return SavePng(picture.Result(), argv[2]) ? 0 : 1;
}
