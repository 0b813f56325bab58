// map_picture KIND FILE.png [SEED] [SETTING=VALUE ...] [light=PLACE] [save [scene=NUMBER]] [noise]: draws a
// made map of that kind (bamboo, ridge, cave, hill, swamp) from above, with the settings of
// content/start/root.xml and with those given here. "save" writes them there, as a kind of their own if they
// name one (name=grove); "light" takes sun and haze over from a place of content/scenes/towns.md (linjiang),
// and "scene" makes a scene of tables/Scene.csv a map of that kind. "noise" lays the patches out anew, and
// finer. Without KIND it lists kinds, scenes, models and pictures. Run it in the project's folder. Ground is
// light, its edge darker, patches green, the path brown; dots are things, the red line is a walk.
#include <iostream>

#include "Brisol/start/ContentFolder.h"
#include "Brisol/tables/AllTableDefines.h"
#include "Brisol/tables/WorldMapTables.h"
#include "MapGenerator/MapGenerator.h"
#include "PellorEngine/AStar.h"
#include "PellorEngine/MapGenerateCfg.h"
#include "PellorEngine/scenes/SceneCfg.h"
#include "platform/Log.h"
#include "platform/Numbers.h"
#include "platform/draw/Image.h"
#include "platform/scene3d/Stage.h"

namespace {

// A map 100 units wide becomes 400 pixels wide.
constexpr int kPixelsPerUnit = 4;

// An image in which places are given in map units, with the origin in the middle and y upwards.
// Colours replace what is there without blending, so what is drawn later lies on top.
class Picture {
public:
    explicit Picture(float mapSize) : m_mapSize(mapSize) {
        m_image.width = m_image.height = static_cast<int>(mapSize) * kPixelsPerUnit;
        // Four bytes a pixel: red, green, blue and opacity. The dark colour set below remains
        // wherever no layer is painted.
        m_image.pixels.resize(static_cast<std::size_t>(m_image.width) *
                              static_cast<std::size_t>(m_image.height) * 4);
        for (std::size_t i = 0; i < m_image.pixels.size(); i += 4)
            Set(&m_image.pixels[i], {0.12f, 0.11f, 0.1f});
    }

    // A square with sides of 2 * radius + 1 pixels, so a radius of 0 sets a single one. It may
    // reach over the edge of the image.
    void Dot(Vec2 place, int radius, Color color) {
        const glm::ivec2 middle = PixelAt(place);
        for (int y = middle.y - radius; y <= middle.y + radius; ++y)
            for (int x = middle.x - radius; x <= middle.x + radius; ++x) Set(x, y, color);
    }
    void Line(Vec2 from, Vec2 to, int radius, Color color) {
        // One step more than the length in pixels: the dots leave no gap, and a line from a place
        // to itself doesn't divide by zero. A length of 2.5 units takes 11 steps.
        const int steps = 1 + static_cast<int>(glm::distance(from, to) * kPixelsPerUnit);
        for (int i = 0; i <= steps; ++i)
            Dot(glm::mix(from, to, static_cast<float>(i) / static_cast<float>(steps)), radius, color);
    }
    // Tiles of a painted layer, with the shapes that a 4 x 4 atlas would have.
    void Layer(const MapMesh& mesh, bool isGround, Color color) {
        // Four vertices make a tile. The first must be its upper left corner in the picture and
        // the fourth its lower right one, or the loops below run over nothing.
        for (std::size_t i = 0; i < mesh.vertices.size(); i += 4) {
            // The first vertex's place in the atlas tells which shape the tile has. At u = 0.25
            // and v = 0.5 this gives column 1 and row 2, so the shape is 1 * 4 + 2 = 6.
            const int column = static_cast<int>(std::lround(mesh.uvs[i].x * 4)),
                      row = static_cast<int>(std::lround((1 - mesh.uvs[i].y) * 4));
            // The shape's number has a bit for each painted corner: 1 lower left, 2 lower right, 4
            // upper left, 8 upper right. Shape 0 counts as fully painted, as does any tile of the
            // ground.
            const int corners = isGround || column * 4 + row == 0 ? 15 : column * 4 + row;
            const glm::ivec2 low = PixelAt({mesh.vertices[i].x, mesh.vertices[i].z}),
                             high = PixelAt({mesh.vertices[i + 3].x, mesh.vertices[i + 3].z});
            for (int y = low.y; y < high.y; ++y) {
                for (int x = low.x; x < high.x; ++x) {
                    // Where the middle of the pixel lies in the tile, from 0 to 1. Rows of the
                    // image run downwards, so y is turned round to count from the bottom.
                    const Vec2 at = (Vec2(x, high.y - 1 - y + low.y) - Vec2(low) + 0.5f) / Vec2(high - low);
                    const auto painted = [&](int bit) { return corners & bit ? 1.0f : 0.0f; };
                    // The corners are blended across the tile and cut at one half. Corners 3 thus
                    // fill the lower half, and corners 1 only a rounded piece at the lower left.
                    const float share = glm::mix(glm::mix(painted(1), painted(2), at.x),
                                                 glm::mix(painted(4), painted(8), at.x), at.y);
                    if (share >= 0.5f) Set(x, y, color);
                }
            }
        }
    }
    const Image& Result() const { return m_image; }

private:
    // On a map of 100 units the middle lands on pixel (200, 200), and the upper left corner (-50,
    // 50) on (0, 0).
    glm::ivec2 PixelAt(Vec2 place) const {
        return glm::ivec2(glm::round(Vec2(place.x + m_mapSize / 2, m_mapSize / 2 - place.y) *
                                     static_cast<float>(kPixelsPerUnit)));
    }
    // Expects parts from 0 to 1 and cuts off the fraction, so 0.5 becomes 127. The pixel is made
    // opaque whatever the colour's own opacity.
    static void Set(std::uint8_t* pixel, Color color) {
        pixel[0] = static_cast<std::uint8_t>(color.r * 255);
        pixel[1] = static_cast<std::uint8_t>(color.g * 255);
        pixel[2] = static_cast<std::uint8_t>(color.b * 255);
        pixel[3] = 255;
    }
    void Set(int x, int y, Color color) {
        // Pixels outside are dropped here, so Dot and Line needn't clip.
        if (x < 0 || y < 0 || x >= m_image.width || y >= m_image.height) return;
        Set(&m_image.pixels[(static_cast<std::size_t>(y) * static_cast<std::size_t>(m_image.width) +
                             static_cast<std::size_t>(x)) *
                            4],
            color);
    }

    float m_mapSize;
    Image m_image;
};

constexpr const char* kContent = "content";

// What the command line asks for. An empty `light` and a `scene` of 0 mean that none was given;
// both are used only when something is saved.
struct Wishes {
    std::vector<std::string> names;  // kind and file
    std::uint32_t seed = 1;
    std::vector<MapSetting> settings;
    std::string light;
    std::int32_t scene = 0;
    bool saves = false, hasFinerNoise = false;
};

// Arguments may come in any order, except that the kind must stand before the file among the
// names. If seeds, lights or scenes are given twice, the last one counts.
Wishes Read(std::span<char*> arguments) {
    Wishes wishes;
    for (const std::string_view argument : arguments) {
        // Without "=" the name is the whole argument and the value is empty.
        const std::size_t equals = argument.find('=');
        const std::string name(argument.substr(0, equals)),
            value(equals == argument.npos ? "" : argument.substr(equals + 1));
        // Light and scene are picked out before the general case, so they don't end up among the
        // settings of the kind.
        if (name == "light")
            wishes.light = value;
        else if (name == "scene")
            wishes.scene = ParseNumber<std::int32_t>(value).value_or(0);
        else if (equals != argument.npos)
            wishes.settings.emplace_back(name, value);
        else if (argument == "save")
            wishes.saves = true;
        else if (argument == "noise")
            wishes.hasFinerNoise = true;
        else if (const auto number = ParseNumber<std::uint32_t>(argument))
            wishes.seed = *number;
        else
            wishes.names.push_back(name);
    }
    return wishes;
}

void List(std::string_view title, const std::vector<std::string>& names) {
    std::cout << title << "\n";
    for (const std::string& name : names) std::cout << "  " << name << "\n";
}

/// "411 竹林小径"
std::vector<std::string> ScenesOf(const MapGenerateCfg& cfg) {
    // The tables are registered first and then filled from their files; the lookup by scene below
    // reads the filled ones.
    AllTableDefines::RegisteAllTables();
    const LogCapture loaded;
    cfg.InitAllCsvTable();
    std::vector<std::string> scenes;
    // A scene with several maps gets all their names after its number, and one without a map only
    // the number.
    for (const std::string& id : cfg.GetScenesID()) {
        scenes.push_back(id);
        const auto number = ParseNumber<std::int32_t>(id).value_or(0);
        for (const CWorldMapCfgPair* map : CWorldMapCfgTable::Instance()->GetLstWorldMapCfgBySceneID(number))
            scenes.back() += " " + map->m_strMapName;
    }
    return scenes;
}

/// As the place's own configuration has it.
std::optional<Lighting> LightOf(const ContentFolder& content, const std::string& place) {
    // For linjiang this is "cfg_linjiang"; a place without such a bundle gives no light at all.
    const std::string bundle = "cfg_" + place;
    if (!content.Bundles().contains(bundle)) return std::nullopt;
    SceneCfg::RegisterBlocks();
    SceneCfg cfg;
    // The bundle's assets are tried in turn, and the first that can be read as a configuration
    // ends the search.
    for (const Asset& asset : content.Read(bundle).assets)
        if (cfg.Initialize(asset.bytes)) break;
    const DirectionLightData& sun = cfg.GetDirLightData();
    const RenderSettingData& render = cfg.GetRenderSettingBoxData();
    Lighting light;
    // The sun shines along its own z axis, turned as the sun is.
    light.rays = RotationOrNone(sun.m_quat) * Vec3(0, 0, 1);
    // Brightness is multiplied into the colour, so a colour of 0.5 at an intensity of 1.2 becomes
    // 0.6.
    light.light = {sun.m_Color.r * sun.m_fIntensity, sun.m_Color.g * sun.m_fIntensity,
                   sun.m_Color.b * sun.m_fIntensity, 1};
    light.ambient = render.m_colorAmbientLight;
    light.fog = render.m_bFog ? Lighting::Fog::Linear : Lighting::Fog::None;
    light.fogColor = render.m_FogColor;
    light.fogStart = render.m_fFogStartDistance;
    light.fogEnd = render.m_fFogEndDistance;
    light.shadow = cfg.GetShadowData().m_fShadowStrength;
    light.shadowBias = cfg.GetShadowData().m_fShadowBias;
    light.halo = render.m_fHaloStrength;
    light.flare = render.m_fFlareStrength;
    return light;
}

/// Writes what shall stay, and gives the name of the kind to draw.
std::optional<std::string> Save(const Wishes& wishes, const ContentFolder& content, MapGenerateCfg& cfg) {
    // The steps go from the kind to its light to the scene, because each later one refers to the
    // kind saved before. The first failure ends it, and nothing here takes back what was already
    // saved. Needs at least one name.
    std::string kind = wishes.names[0];
    if (!wishes.settings.empty() && !cfg.SaveAutoSceneCfg(kind, wishes.settings)) return std::nullopt;
    // A new name takes over only after the settings were saved from the old kind; light, scene and
    // drawing then use the new one.
    for (const auto& [name, value] : wishes.settings)
        if (name == "name") kind = value;
    if (!wishes.light.empty()) {
        const auto light = LightOf(content, wishes.light);
        if (!light || !cfg.SaveRenderSetting(kind, kind, *light)) return std::nullopt;
    }
    if (wishes.scene > 0 && !cfg.SaveSceneInfo(wishes.scene, kind)) return std::nullopt;
    return kind;
}

// Draws from the ground up: layers, walls, things and last a walk, each over what came before. The
// map must have been generated already.
void Draw(MapGenerator& generator, std::uint32_t seed, Picture& picture) {
    const SquareGrid& squares = generator.Meshes().Squares();
    constexpr Color kLayers[] = {
        {0.78f, 0.72f, 0.6f}, {0.62f, 0.56f, 0.46f}, {0.6f, 0.68f, 0.46f}, {0.7f, 0.58f, 0.4f}};
    // Only layer 0 is ground and fills its tiles; the other three show their shapes.
    for (int layer = 0; layer < 4; ++layer)
        picture.Layer(generator.Meshes().LayerMeshOf(layer), layer == 0, kLayers[layer]);
    // A wall is a row of points joined one to the next, and isn't closed unless its last point is
    // the first again.
    for (const std::vector<Vec2>& wall : generator.Meshes().Generate2DColliders())
        for (std::size_t i = 1; i < wall.size(); ++i)
            picture.Line(wall[i - 1], wall[i], 1, {0.1f, 0.1f, 0.1f});
    for (const MapGameObjeInfo& thing : generator.Meshes().BorderGameObjects()) {
        const bool isWall = thing.m_GameObjType == MapGameObjeInfo::BorderObjType::BorderObjType_Wall;
        // For a wall piece the dot is moved 2 units to a side that turns with the piece; other
        // things are marked where they stand.
        const Vec3 out = isWall ? thing.m_Rot * FromEuler({0, 90, 0}) * Vec3(0, 0, 2) : Vec3(0);
        Box size;
        // Size is asked only for wall pieces. One wider than 4.5 units gets a dot of 17 pixels,
        // about 4 units, the others one of 7.
        const bool isLarge =
            isWall && MapGenerator::GetResBounds(thing.m_iResID, size) && size.Size().x > 4.5f;
        picture.Dot({thing.m_vPos.x + out.x, thing.m_vPos.z + out.z}, isLarge ? 8 : 3,
                    isWall ? Color{0.2f, 0.36f, 0.24f} : Color{0.45f, 0.45f, 0.5f});
    }
    // The search asks the same grid that was drawn whether a place is floor, so the walk shows
    // where one can really pass.
    AStar ways(squares.MapSize(), 0.3f,
               [&](Vec3 place, float radius) { return squares.IsFloor(place, radius); });
    // The same seed on the same map picks the same two ends.
    Random random(seed);
    const auto somewhere = [&] {
        const auto* tile = generator.Meshes().Tiles().RandomGetWalkableTile(true, random);
        // Without a walkable tile the walk begins or ends in the middle of the map.
        return tile ? Vec2(tile->Center().x, tile->Center().z) : Vec2(0);
    };
    Vec2 at = somewhere();
    picture.Dot(at, 5, {0.9f, 0.1f, 0.1f});
    // The goal is drawn by lot once, before the first step. If no way is found, `at` stays where
    // it was and the last dot covers the first.
    for (const Vec2& next : ways.FindPath(at, somewhere()).points) {
        picture.Line(at, next, 0, {0.9f, 0.1f, 0.1f});
        at = next;
    }
    picture.Dot(at, 5, {0.9f, 0.1f, 0.1f});
}

}  // namespace

int main(int argc, char** argv) {
    // Skips the program's own name.
    const Wishes wishes = Read(std::span(argv, static_cast<std::size_t>(argc)).subspan(1));
    const ContentFolder content(kContent, [](const std::string& error) { std::cerr << error << "\n"; });
    MapGenerateCfg cfg(kContent, content.Index());
    // Both the lists and the drawing need the configuration, so nothing goes on without it.
    if (!cfg.Init()) return 1;
    if (wishes.names.empty()) {
        List("kinds", cfg.GetAutoSceneCfgs());
        List("scenes", ScenesOf(cfg));
        List("pictures of the ground", cfg.GetAllLayerTextureName());
        List("models", cfg.GetModels());
        return 0;
    }
    // What isn't to stay is only tried out.
    const auto kind =
        wishes.saves ? Save(wishes, content, cfg) : cfg.TryOut(wishes.names[0], wishes.settings);
    MapGenerator generator;
    // Set before UpdateScene builds the map, whose walls are later drawn from the 2D colliders.
    generator.Meshes().is2D = true;
    // The kind is tested before it is used: it is empty if saving or trying out failed. A missing
    // file name ends here too.
    if (wishes.names.size() < 2 || !kind || !cfg.UpdateScene(*kind, wishes.seed, generator)) {
        std::cerr
            << "map_picture KIND FILE.png [SEED] [SETTING=VALUE ...] [light=PLACE] [save [scene=NUMBER]] "
               "[noise]\n";
        return 1;
    }
    // Works on the map just generated, so it has to come after UpdateScene and before the drawing.
    if (wishes.hasFinerNoise) generator.Meshes().UpdateNoise();
    Picture picture(generator.Meshes().Squares().MapSize());
    Draw(generator, wishes.seed, picture);
    return SavePng(picture.Result(), wishes.names[1]) ? 0 : 1;
}
