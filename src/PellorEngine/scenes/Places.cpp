/*
 * Turns a text with tables into the files of hand-made scenes. The constructor lets PlaceReader go
 * through the text line by line and keeps the places that have both a size and light; after that
 * nothing changes. Each question then finds its place by the column File and makes its answer anew
 * from the same pieces and areas: settings and things, the terrain's objects, the ground one can
 * walk on, the sky, light maps or a map. What is written down for the scene and what is handed to
 * the painters have to agree, as both show one place.
 */
#include "PellorEngine/scenes/Places.h"

#include <map>
#include <set>

#include "PellorEngine/AStar.h"
#include "PellorEngine/GridGenerate.h"
#include "PellorEngine/scenes/PaintedGround.h"
#include "PellorEngine/scenes/PlacePictures.h"
#include "PellorEngine/scenes/SceneCfg.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/Xml.h"
#include "platform/scene3d/TriangleTree.h"

namespace {

// Of these only the stem is in the way; so far from its middle, in metres.
const std::map<std::string, float, std::less<>> kStems = {
    {"pine", 0.3f},         {"bamboo", 0.75f},     {"lantern", 0.22f},
    {"banner", 0.22f},      {"banner_inn", 0.22f}, {"banner_arena", 0.22f},
    {"banner_fort", 0.22f}, {"maple", 0.3f},       {"poplar", 0.38f}};
constexpr float kPlayer = 0.3f;             // from the middle to the side
constexpr float kLow = 0.3f, kHigh = 1.7f;  // what is lower or higher is in nobody's way
constexpr float kPlayerFromCamera = 21;     // where towns.md counts the haze from
constexpr float kBeforeBarrier = 0.8f;      // so far from it one is stopped
constexpr std::string_view kBuildings[] = {"house", "temple", "tent", "tomb"};
constexpr const char* kPlainGround = "9aa56d";
constexpr float kSmallPlace = 30;  // smaller ones are seen from near, as fights are

struct Piece {
    std::string name;
    Vec2 at{0};
    float turn = 0;
};
struct Area {
    std::string kind;
    Vec2 low{0}, high{0};
    // Both edges belong to it, so areas that touch share a line, on which KindAt takes the later
    // one.
    bool Contains(Vec2 p) const { return p.x >= low.x && p.x <= high.x && p.y >= low.y && p.y <= high.y; }
};
using Row = std::map<std::string, std::string, std::less<>>;
/// Where something happens to whom walks there.
struct Trigger {
    std::string kind;  // the component that does it
    Vec2 at{0};
    float turn = 0;
    std::map<std::string, std::string> settings;
};
struct Place {
    Vec2 size{0}, walkLow{0}, walkHigh{0};
    std::vector<Piece> pieces;
    std::vector<Trigger> triggers;
    std::vector<Area> areas;
    Row light, sky;

    // Goes backwards, since the last area lies on top. What it returns points into areas, so it
    // mustn't outlive them or a change to them.
    std::string_view KindAt(Vec2 p) const {
        for (std::size_t i = areas.size(); i-- > 0;)
            if (areas[i].Contains(p)) return areas[i].kind;
        return "grass";
    }
    // The same depth as PaintedGround::kWaterDepth, so that things stand on the bed of the water;
    // the two have to change together. A bridge stays level with the banks.
    float HeightOf(const Piece& piece) const {
        return piece.name != "bridge" && KindAt(piece.at) == "water" ? -0.5f : 0;
    }
};

// Text that is no number counts as 0, and onError hears nothing of it.
float Number(std::string_view text) {
    return ParseNumber<float>(text).value_or(0);
}

// The columns of the tables that tell how all places look, but for the first.
constexpr std::string_view kLight[] = {"File",    "Sun",  "Strength", "Side", "High",
                                       "Ambient", "Haze", "From",     "To",   "Lanterns"},
                           kSky[] = {"Top", "Hills"};
/// For people, and for the tools that draw people.
constexpr std::string_view kOtherTables[] = {"Point", "Number", "Record"};

/// "f2e9d5" as parts of full light, or as on the screen.
Color ReadColor(std::string_view hex, bool isLight) {
    const auto part = [&](std::size_t at) {
        const auto value =
            static_cast<float>(std::strtol(std::string(hex.substr(at, 2)).c_str(), nullptr, 16)) / 255;
        // Light is linear, the screen is not: "80" is 128 / 255, about 0.5 on the screen, but
        // about 0.22 as light.
        return isLight ? std::pow(value, 2.2f) : value;
    };
    // Without exactly six digits it is a default Color and no error; a pair that isn't hexadecimal
    // reads as 0.
    return hex.size() == 6 ? Color{part(0), part(2), part(4), 1} : Color{};
}

class PlaceReader {
public:
    // Wants all lines in their order, then one call of Places. Headings choose the place, the
    // first row of a table gives its columns, and the name of the first column tells what kind of
    // table it is. Models and onError are kept as references and have to outlive the reader.
    PlaceReader(const PlaceModels& models, const std::function<void(const std::string&)>& onError)
        : m_models(models), m_onError(onError) {}

    void Line(std::string_view line) {
        if (!line.starts_with("|")) {
            // A line outside of a table ends it, so the next one that starts with | gives new
            // heads. Plain text leaves the chosen place as it is.
            m_heads.clear();
            if (!line.starts_with("## ") && !line.starts_with("### ")) return;
            m_name = Trim(line.substr(line.find(' ')));
            // A heading that comes again goes on with the same place. The pointer stays good while
            // more are added, because std::map doesn't move its nodes. Headings over mere text
            // make places too; having no size, they drop out in Places.
            m_place = &m_places[m_name];
        } else if (line.find_first_not_of("|-") != line.npos) {
            // The rule under the heads, nothing but | and -, doesn't come this far. With a blank
            // or a colon in it, it would be read as a row.
            std::vector<std::string> cells;
            // Takes one character off at both ends, so a row has to end with its |: "| pine | 3 4
            // |" gives "pine" and "3 4".
            for (std::string_view cell : Split(line.substr(1, line.size() - 2), '|'))
                cells.emplace_back(Trim(cell));
            if (m_heads.empty()) {
                m_heads = cells;
                return;
            }
            // Emptied first, so that a shorter row doesn't keep cells of the one before. Cells
            // without a head are dropped.
            m_row.clear();
            for (std::size_t i = 0; i < std::min(cells.size(), m_heads.size()); ++i)
                m_row[m_heads[i]] = cells[i];
            ReadRow();
        }
    }
    // Light and sky stand in tables about all places, which may come before or after the places
    // themselves, so they are joined here when everything is read. The result is moved out, so
    // call it once.
    std::map<std::string, Place> Places() {
        for (const auto& [name, light] : m_lights) {
            if (const auto place = m_places.find(name); place != m_places.end() && place->second.size.x > 0)
                place->second.light = light;
            else
                m_onError(name + " has light, but no size");
        }
        // A sky for an unknown name makes a place without size, which the next line takes away
        // again; so the order of the two matters.
        for (const auto& [name, sky] : m_skies) m_places[name].sky = sky;
        std::erase_if(m_places, [](const auto& place) { return place.second.size.x <= 0; });
        return std::move(m_places);
    }
    std::map<std::string, std::string> colors;

private:
    /// Once for all rows of a table.
    void Tell(const std::string& error) {
        if (m_told.insert(m_name + ": " + error).second) m_onError(m_name + ": " + error);
    }
    /// Of the present row; empty where its table has no such column.
    std::string Cell(std::string_view column) {
        if (const auto found = m_row.find(column); found != m_row.end()) return found->second;
        Tell("the table \"" + m_heads[0] + "\" has no column \"" + std::string(column) + "\"");
        return "";
    }
    /// So many numbers with blanks between them; 0 for what is none.
    std::array<float, 2> Numbers(std::string_view column, std::size_t count) {
        // The views in texts point into this string, so it has to live as long as they do.
        const std::string cell = Cell(column);
        const std::vector<std::string_view> texts = Split(cell, ' ');
        // Room for two, so count can't be more. "3 x" with a count of 2 gives 3 and 0 and one
        // error.
        std::array<float, 2> numbers{};
        bool isGood = texts.size() == count;
        for (std::size_t i = 0; i < std::min(count, texts.size()); ++i) {
            const auto number = ParseNumber<float>(texts[i]);
            isGood = isGood && number;
            numbers[i] = number.value_or(0);
        }
        // A missing column has been told of by Cell already, so this is for bad cells alone.
        if (!isGood && m_row.contains(column))
            Tell("\"" + cell + "\" is no \"" + std::string(column) + "\" of " + m_row[m_heads[0]]);
        return numbers;
    }
    float NumberAt(std::string_view column) { return Numbers(column, 1)[0]; }
    Vec2 PairAt(std::string_view column) {
        const auto numbers = Numbers(column, 2);
        return {numbers[0], numbers[1]};
    }
    Vec2 Spot() { return {NumberAt("x"), NumberAt("z")}; }
    // Puts an empty text where a column is missing, so that those who look into light or sky later
    // find all of these names.
    Row Complete(std::span<const std::string_view> columns) {
        for (const std::string_view column : columns) m_row[std::string(column)] = Cell(column);
        return m_row;
    }

    void ReadRow() {
        // The order of the cases counts. Place, Sky and a Ground table with colours hold for all
        // places and are read even before the first heading. The areas of one place are in a table
        // called Ground as well, so that case has to come later. From kOtherTables on a place is
        // needed, and rows without one are passed over.
        const std::string table = m_heads[0], first = m_row[table];
        if (table == "Place") {
            m_lights[first] = Complete(kLight);
        } else if (table == "Sky") {
            m_skies[first] = Complete(kSky);
        } else if (table == "Ground" && m_row.contains("Colour")) {
            colors[first] = m_row["Colour"];
        } else if (std::find(std::begin(kOtherTables), std::end(kOtherTables), table) !=
                       std::end(kOtherTables) ||
                   !m_place) {
            return;
        } else if (table == "Size") {
            m_place->size = PairAt("Size");
            m_place->walkLow = PairAt("Walk from x z");
            m_place->walkHigh = PairAt("Walk to x z");
        } else if (table == "Piece") {
            m_place->pieces.push_back({first, Spot(), NumberAt("Turn")});
        } else if (table == "Pieces in turn") {
            ReadPiecesInTurn(first);
        } else if (table == "Ground") {
            m_place->areas.push_back({first, PairAt("From x z"), PairAt("To x z")});
        } else if (table == "Barrier") {
            // With a depth of 6 the middle lies at 6 / 2 - 0.8 = 2.2, so the box reaches from 0.8
            // metres before the spot to 5.2 behind it.
            const float deep = PairAt("Behind").y;
            m_place->triggers.push_back({"TriggerController",
                                         Spot(),
                                         NumberAt("Turn"),
                                         {{"collider", first},
                                          {"size", Cell("Behind")},
                                          {"center", "0 " + NumberText(deep / 2 - kBeforeBarrier)},
                                          {"barrier", IdOf("mdl_" + Cell("Piece"))}}});
        } else if (table == "Gangplank") {
            m_place->triggers.push_back({"BridgeArea",
                                         Spot(),
                                         NumberAt("Turn"),
                                         {{"size", Cell("Near")},
                                          {"enter", "IsOn"},
                                          {"leave", "IsOff"},
                                          {"piece", IdOf("mdl_" + first)}}});
        } else if (table == "Quest zone") {
            m_place->triggers.push_back(
                {"ZoneColliderCtrl",
                 Spot(),
                 0,
                 {{"enter", first}, {"leave", Cell("Left")}, {"size", Cell("Size")}}});
        } else if (table == "Guide mark") {
            m_place->triggers.push_back({"GuideColliderCtrl",
                                         Spot(),
                                         0,
                                         {{"size", Cell("Size")},
                                          {"quest", Cell("Quest")},
                                          {"state", Cell("State")},
                                          {"effect", IdOf("vfx_" + Cell("Effect"))}}});
        } else {
            Tell("nobody knows the table \"" + table + "\"");
        }
    }
    void ReadPiecesInTurn(std::string_view all) {
        const Vec2 from = PairAt("From x z"), to = PairAt("To x z");
        const float every = NumberAt("Every"), turn = NumberAt("Turn");
        // Has to come before the division. It also stops a cell that is no number, as that reads
        // as 0.
        if (every <= 0) return Tell(std::string(all) + " stands too close");
        std::vector<std::string> names;
        for (std::string_view name : Split(all, ',')) names.emplace_back(Trim(name));
        // Both ends are kept and the distance gives way: 10 metres with one every 3 are 3 steps
        // after rounding, so four pieces stand 3.33 metres apart. The names are taken in turn,
        // over and over. If both ends are one spot, count is 0, a single piece stands there, and
        // the maximum below avoids 0 / 0.
        const auto count = static_cast<std::size_t>(std::lround(glm::distance(from, to) / every));
        for (std::size_t i = 0; i <= count; ++i)
            m_place->pieces.push_back(
                {names[i % names.size()],
                 glm::mix(from, to,
                          static_cast<float>(i) / static_cast<float>(std::max<std::size_t>(count, 1))),
                 turn});
    }
    // Settings are text, so the id of a model or an effect goes in as digits.
    std::string IdOf(const std::string& bundle) const { return std::to_string(m_models.id(bundle)); }

    const PlaceModels& m_models;
    const std::function<void(const std::string&)>& m_onError;
    std::map<std::string, Place> m_places;
    std::map<std::string, Row> m_lights, m_skies;
    std::string m_name;  // of the place that is being read
    Place* m_place = nullptr;
    std::vector<std::string> m_heads;
    Row m_row;
    std::set<std::string> m_told;
};

void Configure(const Place& place, const PlaceModels& models, SceneCfg& cfg) {
    // Doesn't check what find gives back, so place.light needs all names of kLight. Complete sees
    // to that for the places that were read, and Of for the empty one.
    const auto light = [&place](std::string_view name) { return place.light.find(name)->second; };
    DirectionLightData& sun = cfg.GetDirLightData();
    sun.m_Color = ReadColor(light("Sun"), true);
    sun.m_fIntensity = Number(light("Strength"));
    sun.m_uLightMode = 1;
    // It goes where the camera looks when it shines from behind it.
    sun.m_quat = FromEuler({Number(light("High")), -Number(light("Side")), 0});
    // A scene at least 30 metres wide moves both ends of the fog by 30 - 21 = 9 metres, so a From
    // of 20 starts at 29. For a smaller one the table's numbers stay as they are.
    const float camera = place.size.x < kSmallPlace ? kPlayerFromCamera : 30.0f;
    RenderSettingData& render = cfg.GetRenderSettingBoxData();
    render.m_colorAmbientLight = ReadColor(light("Ambient"), true);
    render.m_bFog = true;
    render.m_fogMode = 1;
    render.m_FogColor = ReadColor(light("Haze"), false);
    render.m_fFogStartDistance = Number(light("From")) + camera - kPlayerFromCamera;
    render.m_fFogEndDistance = Number(light("To")) + camera - kPlayerFromCamera;
    cfg.GetShadowData().m_fShadowStrength = 1;
    if (!place.sky.empty()) {
        render.m_nTerrainLightIndex = 1;
        render.m_fHaloStrength = render.m_fFlareStrength = 0.5f;
    }
    // The background has the colour of the haze, so that what fades out in the distance goes over
    // into it without an edge.
    cfg.GetCamBlendSkyBoxData().m_colBGColor = render.m_FogColor;
    cfg.GetCamBlendSkyBoxData().m_fFar = 90;
    for (const Piece& piece : place.pieces) {
        EntityBaseInfo& thing = cfg.GetEntityInfoListModel().m_ListAllEntityBaseInfo.emplace_back();
        thing.m_vPos = {piece.at.x, place.HeightOf(piece), piece.at.y};
        thing.m_vRotate = FromEuler({0, piece.turn, 0});
        thing.m_bLightMap = false;
        thing.m_bCastShadow = thing.m_bReceShadow = true;
        thing.m_nResID = models.id("mdl_" + piece.name);
        thing.m_eResType = ResType::eRT_Model;
    }
}

std::vector<PaintedGround::Building> BuildingsOf(const Place& place, const PlaceModels& models) {
    std::vector<PaintedGround::Building> buildings;
    for (const Piece& piece : place.pieces) {
        const bool isOne =
            std::find(std::begin(kBuildings), std::end(kBuildings), piece.name) != std::end(kBuildings);
        const auto shape = isOne ? models.shape("mdl_" + piece.name) : nullptr;
        if (!shape) continue;
        const Box box = shape->bounds.Moved(glm::translate(Mat4(1), Vec3(piece.at.x, 0, piece.at.y)) *
                                            glm::mat4_cast(FromEuler({0, piece.turn, 0})));
        constexpr float kEaves = 0.6f;  // the roof is wider than the walls
        buildings.push_back({Vec2(box.low.x, box.low.z) + kEaves, Vec2(box.high.x, box.high.z) - kEaves});
    }
    return buildings;
}

/// As it is seen, for those who paint it.
PaintedGround GroundOf(const Place& place, const PlaceModels& models,
                       const std::map<std::string, std::string>& colors) {
    // The same ground that MakeTerrain writes down, so a change to areas, colours or buildings
    // belongs in both. The lamps differ: here they are there for each place, as the light maps are
    // painted from them.
    PaintedGround ground;
    ground.size = place.size;
    ground.lampLight = Number(place.light.at("Lanterns"));
    for (const Area& area : place.areas) {
        const auto color = colors.find(area.kind);
        ground.areas.push_back({area.kind,
                                ReadColor(color == colors.end() ? kPlainGround : color->second, false),
                                area.low, area.high});
    }
    for (const Piece& piece : place.pieces)
        if (piece.name == "lantern") ground.lamps.push_back(piece.at);
    ground.buildings = BuildingsOf(place, models);
    return ground;
}

std::vector<ShadowThing> ThingsOf(const Place& place, const PlaceModels& models) {
    // Has an entry for each piece, also if there is no shape for it, so a null may be among them;
    // PaintPlaceMap leaves those out.
    std::vector<ShadowThing> things;
    for (const Piece& piece : place.pieces)
        things.emplace_back(models.shape("mdl_" + piece.name),
                            glm::translate(Mat4(1), Vec3(piece.at.x, place.HeightOf(piece), piece.at.y)) *
                                glm::mat4_cast(FromEuler({0, piece.turn, 0})));
    return things;
}

std::string MakeTerrain(const Place& place, const PlaceModels& models,
                        const std::map<std::string, std::string>& colors) {
    // Elements stand for objects and components, attributes for the fields of a component by the
    // names it has in Fields, such as size for PaintedWater. Who renames one has to rename the
    // other.
    XmlDocument document;
    XmlElement object = document.MakeRoot("object");
    object.SetAttribute("name", "Terrain");
    XmlElement ground = object.AddChild("PaintedGround");
    const auto pair = [](Vec2 v) { return NumberText(v.x) + " " + NumberText(v.y); };
    ground.SetAttribute("size", pair(place.size));
    // Where there is a sky, the lamps are in the painted light maps already. With 0 here they
    // don't shine twice, and no lamps are written below.
    const float lamps =
        place.sky.empty() ? Number(place.light.at("Lanterns")) : 0;  // else light maps have it
    ground.SetAttribute("lampLight", NumberText(lamps));
    for (const Area& area : place.areas) {
        XmlElement element = ground.AddChild("areas");
        element.SetAttribute("kind", area.kind);
        const auto color = colors.find(area.kind);
        element.SetAttribute("color", color == colors.end() ? kPlainGround : color->second);
        element.SetAttribute("low", pair(area.low));
        element.SetAttribute("high", pair(area.high));
    }
    for (const Piece& piece : place.pieces)
        if (lamps > 0 && piece.name == "lantern")
            ground.AddChild("lamps").SetAttribute("value", pair(piece.at));
    for (const PaintedGround::Building& building : BuildingsOf(place, models)) {
        XmlElement element = ground.AddChild("buildings");
        element.SetAttribute("low", pair(building.low));
        element.SetAttribute("high", pair(building.high));
    }
    // Each water gets a sheet with ripples over its bed. The ground itself has the water among its
    // areas, so this comes on top of it.
    for (const Area& area : place.areas) {
        if (area.kind != "water") continue;
        constexpr float kAbove = 0.03f;
        const float around = PaintedGround::kAround;  // it goes on beyond the edges
        // Water that reaches an edge goes as far as the ground around: from 0 to 10 in a place 40
        // metres wide becomes -16 to 10, a sheet 26 metres wide.
        const Vec2 low(area.low.x <= 0 ? -around : area.low.x, area.low.y <= 0 ? -around : area.low.y),
            high(area.high.x >= place.size.x ? area.high.x + around : area.high.x,
                 area.high.y >= place.size.y ? area.high.y + around : area.high.y);
        XmlElement water = object.AddChild("object");
        water.SetAttribute("name", "Water");
        // 0.03 - 0.5 = -0.47, a little above the bed, so that sheet and ground don't lie in one
        // plane.
        water.SetAttribute("position", NumberText(low.x) + " " +
                                           NumberText(kAbove - PaintedGround::kWaterDepth) + " " +
                                           NumberText(low.y));
        water.AddChild("PaintedWater").SetAttribute("size", pair(high - low));
        XmlElement flow = water.AddChild("UVAnimCtrl");
        for (const auto& [name, value] :
             {std::pair("isOffset", "true"), {"countX", "1"}, {"countY", "1"}, {"ox", "-0.0008"}})
            flow.SetAttribute(name, value);
    }
    // All guide marks are children of one object, in the order of the tables. It is made when the
    // first one comes, so a place without marks has no such list.
    std::optional<XmlElement> marks;  // which come one after the other
    for (const Trigger& trigger : place.triggers) {
        const bool isMark = trigger.kind == "GuideColliderCtrl";
        if (isMark && !marks) {
            marks = object.AddChild("object");
            marks->SetAttribute("name", "GuideColliderList");
            marks->AddChild("GuideColliderList");
        }
        // Other triggers hang on the terrain itself. The kind is both the object's name and the
        // component's, and the settings become its attributes as they are.
        XmlElement area = (isMark ? *marks : object).AddChild("object");
        area.SetAttribute("name", trigger.kind);
        area.SetAttribute("position", NumberText(trigger.at.x) + " 0 " + NumberText(trigger.at.y));
        area.SetAttribute("rotation", "0 " + NumberText(trigger.turn) + " 0");
        XmlElement component = area.AddChild(trigger.kind);
        for (const auto& [name, value] : trigger.settings) component.SetAttribute(name, value);
    }
    return document.Save();
}

/// Where one can walk, on squares of a tenth of a metre.
class WalkPlan {
public:
    WalkPlan(const Place& place, const PlaceModels& models)
        : m_place(place),
          m_size(glm::ivec2(place.size) * kFine),
          m_shut(std::size_t(m_size.x) * std::size_t(m_size.y)) {
        // Each step changes what the one before it left. First water and all outside the walk
        // limits is shut, then bridges open a way over the water, then the other pieces shut the
        // cells where they stand. If bridges came last, they would open again what a piece on them
        // had shut.
        for (int z = 0; z < m_size.y; ++z) {
            for (int x = 0; x < m_size.x; ++x) {
                const Vec2 at = MiddleOf({x, z});
                const bool isOutside = glm::any(glm::lessThan(at, place.walkLow)) ||
                                       glm::any(glm::greaterThan(at, place.walkHigh));
                At({x, z}) = isOutside || place.KindAt(at) == "water";
            }
        }
        for (const Piece& piece : place.pieces)
            if (const auto shape = piece.name == "bridge" ? models.shape("mdl_bridge") : nullptr)
                Cross(piece, *shape);
        for (const Piece& piece : place.pieces)
            if (const auto shape = piece.name == "bridge" ? nullptr : models.shape("mdl_" + piece.name))
                Stand(piece, *shape);
    }

    Bytes Write() const {
        SceneCfg::RegisterBlocks();
        SceneCfg grid;
        const glm::ivec2 size(m_place.size);
        grid.CreateDataBlock(eDBType::eDB_Block, size.x, size.y);
        grid.CreateDataBlock(eDBType::eDB_Heights, size.x, size.y);
        GridGenerate ways;
        // Scan gets its ground from Below. The height it asks from is left out, since Below knows
        // just one surface for each place.
        ways.Scan(size, AStar::kCell, [this](Vec3 from, float) { return Below({from.x, from.z}); });
        const std::vector<std::uint8_t> blocks = ways.Blocks();
        // Squares of half a metre, row after row: 40 metres make a row of 80, so number 85 is x 5,
        // z 1.
        const glm::ivec2 cells = 2 * size;
        for (std::size_t i = 0; i < blocks.size(); ++i)
            grid.GetBlockData()->SetTerrainBlock(static_cast<int>(i) % cells.x, static_cast<int>(i) / cells.x,
                                                 blocks[i]);
        const MapGrid<float> heights = ways.Heights();
        // Heights belong to the corners of the square metres, so there is one more than metres
        // each way.
        for (int z = 0; z <= size.y; ++z)
            for (int x = 0; x <= size.x; ++x)
                grid.GetTerrainHeightData()->SetTerrainHeight(x, z, heights(x, z));
        // Sun, fog and things are in what Configuration writes; this one is about blocks and
        // heights.
        for (const eDBType type :
             {eDBType::eDB_Lights, eDBType::eDB_Shadow, eDBType::eDB_CameraData, eDBType::eDB_EntityList,
              eDBType::eDB_RenderSetting, eDBType::eDB_MapPoint})
            grid.DeleteDataBlock(type);
        return grid.WriteFile();
    }

private:
    static constexpr int kFine = 10;

    Vec2 MiddleOf(glm::ivec2 cell) const { return (Vec2(cell) + 0.5f) / static_cast<float>(kFine); }
    bool Contains(glm::ivec2 cell) const {
        return cell.x >= 0 && cell.y >= 0 && cell.x < m_size.x && cell.y < m_size.y;
    }
    std::uint8_t& At(glm::ivec2 cell) {
        return m_shut[static_cast<std::size_t>(cell.y) * static_cast<std::size_t>(m_size.x) +
                      static_cast<std::size_t>(cell.x)];
    }
    // Beyond the grid counts as shut, so the edge of a place is like a wall. The cast just lets it
    // share At; nothing is written.
    bool IsShut(glm::ivec2 cell) const {
        return !Contains(cell) || const_cast<WalkPlan*>(this)->At(cell) != 0;
    }
    // Looks at a round body: 0.3 metres are 3 cells, so the cell (3, 0) counts, while (3, 3), with
    // 18 against 9, does not.
    bool HasRoom(glm::ivec2 middle) const {
        constexpr auto kReach = static_cast<int>(kPlayer * kFine);
        for (int x = -kReach; x <= kReach; ++x)
            for (int z = -kReach; z <= kReach; ++z)
                if (x * x + z * z <= kReach * kReach && IsShut(middle + glm::ivec2(x, z))) return false;
        return true;
    }
    template <typename F>
    void Around(Vec2 middle, float reach, F&& visit) {
        // Goes through a square of cells; for a circle or a turned shape visit has to look itself.
        // Cells outside the place are left out, so visit may write to those it gets.
        const glm::ivec2 low((middle - reach) * static_cast<float>(kFine)),
            high((middle + reach) * static_cast<float>(kFine));
        for (int z = low.y; z <= high.y; ++z)
            for (int x = low.x; x <= high.x; ++x)
                if (Contains({x, z})) visit(glm::ivec2(x, z), MiddleOf({x, z}) - middle);
    }

    struct Bridge {
        // Points into the pieces of the place, which must not change while the plan is in use.
        const Piece& piece;
        TriangleTree planks;
        /// A place as the bridge sees it.
        Vec2 Own(Vec2 place) const {
            // Turns the way back by the piece's turn, so that the bridge lies along z with its
            // middle at 0, however it stands in the place.
            const Vec2 way = place - piece.at;
            const Vec3 own = FromEuler({0, -piece.turn, 0}) * Vec3(way.x, 0, way.y);
            return {own.x, own.z};
        }
    };
    static constexpr float kWide = 1, kLong = 3;  // metres from its middle

    /// What somebody there would stand on. Where there is no room for him, that is nothing to walk on.
    std::vector<GridGenerate::Surface> Below(Vec2 place) const {
        constexpr int kFloorLayer = 30;
        float height = 0;
        // Ground is at 0, also over water, and a plank counts where it is higher. The height is
        // given for shut places too; there the layer alone tells that nobody walks.
        for (const Bridge& bridge : m_bridges) height = std::max(height, PlankAt(bridge, place));
        const bool isFree = HasRoom(glm::ivec2(place * static_cast<float>(kFine)));
        return {
            {.point = {place.x, height, place.y}, .layer = isFree ? kFloorLayer : GridGenerate::kWaterLayer}};
    }
    // Also beside it, so that nobody sinks in at its edges.
    static float PlankAt(const Bridge& bridge, Vec2 place) {
        constexpr float kAbove = 10, kGap = 0.1f;  // between planks, where one looks through
        // The bridge's own heights are used as those of the scene, which holds because HeightOf
        // leaves bridges at 0.
        const Vec2 own = bridge.Own(place);
        if (std::abs(own.x) > kWide + 1 || std::abs(own.y) > kLong + 0.5f) return 0;
        float height = 0;
        // A single ray could fall through between two planks, so two go down 0.2 metres apart and
        // the higher hit counts. Holding x within 0.6 gives somebody beside the bridge the height
        // of its planks and not that of a rail. The rays start at 10, so a hit after 9.4 metres is
        // a height of 0.6; without a hit it stays 0.
        for (const float beside : {-kGap, kGap}) {
            const auto hit = bridge.planks.Nearest({glm::clamp(own.x, -0.6f, 0.6f), kAbove, own.y + beside},
                                                   {0, -1, 0}, 2 * kAbove);
            if (hit) height = std::max(kAbove - hit->distance, height);
        }
        return height;
    }

    /// Opens the way over the water, and closes it where the rails are.
    void Cross(const Piece& piece, const ModelData& shape) {
        m_bridges.push_back({piece, TriangleTree(shape)});
        // Good until the next push_back, which may move the bridges.
        const Bridge& bridge = m_bridges.back();
        // 4 metres each way are enough for each turn, since the corners with the rails are about
        // 3.2 from the middle.
        Around(piece.at, kLong + 1, [&](glm::ivec2 cell, Vec2) {
            const Vec2 own = glm::abs(bridge.Own(MiddleOf(cell)));
            if (own.y >= kLong) return;
            // Opens first and shuts afterwards: cells between 0.92 and 1 metres from the middle
            // line fall under both and have to end shut, as rails. It opens whatever was shut
            // before, also beyond the walk limits.
            if (own.x < kWide) At(cell) = 0;
            if (std::abs(own.x - kWide) < 0.08f) At(cell) = 1;
        });
    }

    void Stand(const Piece& piece, const ModelData& shape) {
        // A round spot stands for the whole piece, so one can walk under a crown or a banner. The
        // shape isn't looked at here, but without one the constructor doesn't call Stand at all.
        if (const auto stem = kStems.find(piece.name); stem != kStems.end())
            return Around(piece.at, stem->second, [&](glm::ivec2 cell, Vec2 way) {
                if (glm::length(way) < stem->second) At(cell) = 1;
            });
        // Other pieces shut the cells under their own triangles, so the way through an open gate
        // stays free. HeightOf matters here: what stands in water is half a metre lower, and other
        // parts of it are between kLow and kHigh.
        const Mat4 place = glm::translate(Mat4(1), Vec3(piece.at.x, m_place.HeightOf(piece), piece.at.y)) *
                           glm::mat4_cast(FromEuler({0, piece.turn, 0}));
        const auto corner = [&](std::size_t i) {
            return Vec3(place * Vec4(shape.vertices[shape.indices[i]].position, 1));
        };
        for (std::size_t i = 0; i + 2 < shape.indices.size(); i += 3) {
            if (shape.vertices[shape.indices[i]].color >> 24 == 0) continue;  // an outline
            const Vec3 a = corner(i), b = corner(i + 1) - a, c = corner(i + 2) - a;
            const float longest = std::max({glm::length(b), glm::length(c), glm::length(b - c)});
            // Strews points over the triangle that are at most a cell apart, so no gap opens in a
            // wall: a longest side of 2.5 metres makes 26 steps of about 9.6 centimetres. One step
            // at least, so there is no division by zero.
            const int steps = static_cast<int>(longest * kFine) + 1;
            for (int j = 0; j <= steps; ++j) {
                for (int k = 0; j + k <= steps; ++k) {
                    const Vec3 point = a + (b * static_cast<float>(j) + c * static_cast<float>(k)) /
                                               static_cast<float>(steps);
                    // Rounds down and doesn't just cut off: -0.05 metres has to be cell -1, which
                    // Contains turns away, and not cell 0.
                    const glm::ivec2 cell(glm::floor(Vec2(point.x, point.z) * static_cast<float>(kFine)));
                    // A roof at 3 metres leaves the ground below it free, and so does a doorstep
                    // of 0.2.
                    if (point.y > kLow && point.y < kHigh && Contains(cell)) At(cell) = 1;
                }
            }
        }
    }

    const Place& m_place;
    glm::ivec2 m_size;
    // 1 where something is in the way, 0 where not; row after row along x.
    std::vector<std::uint8_t> m_shut;
    std::vector<Bridge> m_bridges;
};

struct AllPlaces {
    std::map<std::string, Place> places;
    std::map<std::string, std::string> colors;  // of kinds of ground
};
AllPlaces ReadPlaces(std::string_view text, const PlaceModels& models,
                     const std::function<void(const std::string&)>& onError) {
    PlaceReader reader(models, onError);
    TextLines lines(text);
    for (std::string_view line; lines.Next(line);) reader.Line(line);
    AllPlaces all{reader.Places(), reader.colors};
    // Places has seen to the sizes. With this, each place that is left has all columns of kLight,
    // so that light.at("File") and the like can't throw later.
    std::erase_if(all.places, [&](const auto& place) {
        if (!place.second.light.empty()) return false;
        onError(place.first + " has no light");
        return true;
    });
    return all;
}

}  // namespace

struct Places::All : AllPlaces {
    PlaceModels models;

    const Place& Of(std::string_view file) const {
        // Stands for a file that no place has: size 0, no pieces, and an empty text for each
        // column of kLight, so that Configure finds what it looks up. It has no sky, so IsPainted
        // says no.
        static const Place s_none = [] {
            Place none;
            for (const std::string_view column : kLight) none.light[std::string(column)];
            return none;
        }();
        // If two places share a file, the first by name is taken, as the map is sorted by it.
        for (const auto& [name, place] : places)
            if (place.light.at("File") == file) return place;
        return s_none;
    }
    template <typename F>
    auto Paint(std::string_view file, F&& paint) const {
        const Place& place = Of(file);
        // PlaceToPaint refers to ground and cfg, which end with this call. So paint has to be done
        // when it returns, and its result mustn't point to them.
        const PaintedGround ground = GroundOf(place, models, colors);
        SceneCfg cfg;
        Configure(place, models, cfg);
        return paint(PlaceToPaint{ground, ThingsOf(place, models), cfg});
    }
};

Places::Places(std::string_view text, PlaceModels models, std::function<void(const std::string&)> onError) {
    // Errors are told while this runs, and onError isn't kept. Reading needs the models for their
    // ids, so they are moved away afterwards.
    AllPlaces all = ReadPlaces(text, models, onError);
    m_all = std::make_unique<const All>(All{std::move(all), std::move(models)});
}
// Stands here because All is complete here, which is needed to delete it.
Places::~Places() = default;

// Sorted by the names of the places, not by those of the files.
std::vector<std::string> Places::Files() const {
    std::vector<std::string> files;
    for (const auto& [name, place] : m_all->places) files.push_back(place.light.at("File"));
    return files;
}
bool Places::IsPainted(std::string_view file) const {
    // A row in the table Sky makes a place a painted one; Sky may be asked for these alone.
    return !m_all->Of(file).sky.empty();
}

Bytes Places::Configuration(std::string_view file) const {
    SceneCfg cfg;
    Configure(m_all->Of(file), m_all->models, cfg);
    return cfg.WriteFile();
}
std::string Places::Terrain(std::string_view file) const {
    return MakeTerrain(m_all->Of(file), m_all->models, m_all->colors);
}
Bytes Places::Navigation(std::string_view file) const {
    // The plan refers to the place and is gone at the end of this line, while m_all keeps the
    // place longer.
    return WalkPlan(m_all->Of(file), m_all->models).Write();
}
std::string Places::Sky(std::string_view file) const {
    // Needs a place with a sky: for others, and for an unknown file, at throws std::out_of_range.
    const Place& place = m_all->Of(file);
    XmlDocument document;
    XmlElement object = document.MakeRoot("object");
    object.SetAttribute("name", "Sky");
    XmlElement sky = object.AddChild("PaintedSky");
    sky.SetAttribute("top", place.sky.at("Top"));
    sky.SetAttribute("hills", place.sky.at("Hills"));
    // The same colour as the fog that Configure sets, so the far ground goes over into the lower
    // edge of the sky.
    sky.SetAttribute("low", place.light.at("Haze"));
    return document.Save();
}
std::vector<Image> Places::Light(std::string_view file) const {
    // Paints everything anew with each call, so who needs the pictures more than once should keep
    // them.
    return m_all->Paint(file, PaintLight);
}
Image Places::Map(std::string_view file) const {
    return m_all->Paint(file, PaintPlaceMap);
}
