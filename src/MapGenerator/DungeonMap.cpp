/*
 * Turns the cell grid of m_generator into world places for tiles, walls, meshes and a ground mask,
 * and hands out random places on the floor. CreateMap and RecoverMap first fill the grid; Generate
 * then copies the style, lists the tiles, measures the cells they span and places the walls. Cells
 * become world places through TransPosToWorldPos, which needs the style and that span to be final.
 * The const methods only read the lists, while the random ones use up m_canUseTiles and remember
 * what they gave until the next map.
 */
#include "MapGenerator/DungeonMap.h"

#include "platform/Fields.h"
#include "platform/Log.h"

namespace {

using Cell = glm::ivec2;

constexpr Cell kLeft(-1, 0), kUp(0, 1), kRight(1, 0), kBottom(0, -1);

/// The pieces at a point where four tiles meet, by those of them that are there: 1 for the one to the lower
/// left, 2 lower right, 4 upper right, 8 upper left.
constexpr std::array<std::string_view, 2> kMeetingPieces[16] = {
    {},
    {"up_right"},
    {"left_up"},
    {"up"},
    {"bottom_left"},
    {"up_right", "bottom_left"},
    {"left"},
    {"corner_up_right"},
    {"right_bottom"},
    {"right"},
    {"corner_left_up", "corner_right_bottom"},
    {"corner_left_up"},
    {"bottom"},
    {"corner_bottom_left"},
    {"corner_right_bottom"},
    {},
};

/// By eMapDir, then those of CornerPrefabs.
constexpr std::string_view kPieces[] = {"left",
                                        "left_up",
                                        "up",
                                        "up_right",
                                        "right",
                                        "right_bottom",
                                        "bottom",
                                        "bottom_left",
                                        "corner_bottom_left",
                                        "corner_right_bottom",
                                        "corner_up_right",
                                        "corner_left_up"};

}  // namespace

// Derives the measures from three pieces around the tile. With bottom left at (-6, 0, -6), left up
// at (-6, 0, 6) and right bottom at (6, 0, -6), the side is 12, UpDir (0, 0, 1) and RightDir (1,
// 0, 0). With fewer than eight pieces the earlier measures stay.
void DungeonMap::MapCfg::Calc() {
    if (Prefabs.size() < eMapDirMax) return;
    Center = Vec3(0);
    for (const Prefab& prefab : Prefabs) Center += prefab.place / static_cast<float>(Prefabs.size());
    const Vec3 corner = Prefabs[eMapDirBottomLeft].place, up = Prefabs[eMapDirLeftUp].place - corner,
               right = Prefabs[eMapDirRightBottom].place - corner;
    GridMoveDist = glm::length(up);
    if (GridMoveDist <= 0 || right == Vec3(0)) return LogError("The dungeon style " + name + " has no tile");
    UpDir = up / GridMoveDist;
    RightDir = glm::normalize(right);
}

void DungeonMap::StretchInfo::Calc() {
    UpDir = FromEuler({0, AngleX, 0}) * Vec3(1, 0, 0);
    RightDir = FromEuler({0, AngleY, 0}) * Vec3(1, 0, 0);
}

// Goes by the place of the name in kPieces: the first eight lead into Prefabs, the others into
// CornerPrefabs. corner_left_up stands at 11 and gives CornerPrefabs[3]. The answer points into
// the style's own strings and holds only while they stay unchanged.
std::string_view DungeonMap::MapCfg::ModelOf(std::string_view piece) const {
    const auto index = static_cast<std::size_t>(std::find(std::begin(kPieces), std::end(kPieces), piece) -
                                                std::begin(kPieces));
    if (index < eMapDirMax) return index < Prefabs.size() ? std::string_view(Prefabs[index].model) : "";
    const std::size_t corner = index - eMapDirMax;
    return corner < CornerPrefabs.size() ? std::string_view(CornerPrefabs[corner]) : "";
}

void DungeonMap::MapCfg::Prefab::Fields(FieldVisitor& v) {
    v("model", model);
    v("place", place);
}

// GridMoveDist, UpDir, RightDir and Center aren't visited: Calc derives them from Prefabs and has
// to run again once these fields have changed.
void DungeonMap::MapCfg::Fields(FieldVisitor& v) {
    v("name", name);
    v("floor", floor);
    v("Prefabs", Prefabs);
    v("CornerPrefabs", CornerPrefabs);
    v("Scale", Scale);
    v("MaskTextureWidth", MaskTextureWidth);
    v("WallDecrease", WallDecrease);
    v("WallIncrease", WallIncrease);
    v("AlphaWalkTileWidth", AlphaWalkTileWidth);
    v("ground", ground);
}

void DungeonMap::CreateMap(const MapCfg& style, const Generator2D::Settings& settings, Random& random) {
    m_generator.Generate(settings, random);
    Generate(style);
}

// A sound record draws nothing from random. A failed Recover may leave the grid half filled, but
// Generator2D::Generate clears it before each try.
bool DungeonMap::RecoverMap(const RecoverData& data, const MapCfg& style,
                            const Generator2D::Settings& settings, Random& random) {
    const bool recovered = m_generator.Recover(settings, data);
    if (!recovered) {
        LogWarning("A saved dungeon is damaged; a new one is made");
        m_generator.Generate(settings, random);
    }
    Generate(style);
    return recovered;
}

void DungeonMap::Generate(const MapCfg& style) {
    m_style = style;
    m_usedTile.clear();
    m_extraPlaces.clear();
    m_savedPos.clear();
    m_low = Vec2(std::numeric_limits<float>::max());
    m_high = -m_low;
    for (int y = 0; y < m_generator.Grid().columns; ++y) {
        for (int x = 0; x < Width(); ++x) {
            if (!HasTile({x, y})) continue;
            m_usedTile.push_back(x + Width() * y);
            m_low = glm::min(m_low, Vec2(x, y) - 0.5f);
            m_high = glm::max(m_high, Vec2(x, y) + 0.5f);
        }
    }
    m_canUseTiles = m_usedTile;
    // Only now, since the middle of the map, from which all places are counted, isn't known before
    // the last tile.
    PlaceWalls();
}

// Cells beyond the grid count as empty, so a tile on its rim can be asked for neighbours and gets
// a wall there.
bool DungeonMap::HasTile(Cell cell) const {
    const auto& grid = m_generator.Grid();
    return grid.Contains(cell.x, cell.y) && grid(cell.x, cell.y) != Generator2D::CellType::None;
}

// Counts from the middle of the span. With m_low (-0.5, -0.5), m_high (2.5, 0.5), a side of 12,
// scale 1 and the default directions, the middle is (1, 0) and cell (0, 0) comes to (-12, 0, 0).
Vec3 DungeonMap::TransPosToWorldPos(Vec2 cells) const {
    const Vec2 way = (cells - (m_low + m_high) * 0.5f) * m_style.GridMoveDist * m_style.Scale;
    const Vec3 place = m_style.RightDir * way.x + m_style.UpDir * way.y;
    return {place.x, 0, place.z};
}

void DungeonMap::PlaceWalls() {
    m_wallPieces.clear();
    m_borders.clear();
    for (const std::int32_t index : m_usedTile) {
        const Cell tile = TileAt(index);
        const auto side = [&](std::string_view name, Cell way, Vec2 from, Vec2 to) {
            if (HasTile(tile + way)) return;
            m_wallPieces.push_back({name, TransPosToWorldPos(Vec2(tile) + Vec2(way) * 0.5f)});
            m_borders.push_back({TransPosToWorldPos(Vec2(tile) + from), TransPosToWorldPos(Vec2(tile) + to),
                                 way == kLeft || way == kUp});
        };
        constexpr float h = 0.5f;
        side("left", kLeft, {-h, -h}, {-h, h});
        side("up", kUp, {h, h}, {-h, h});
        side("right", kRight, {h, h}, {h, -h});
        side("bottom", kBottom, {-h, -h}, {h, -h});
    }
    // Visits the corners of the cells, hence one more each way than there are cells. Point (x, y)
    // is the lower left corner of cell (x, y). For a lone tile at (0, 0), point (0, 0) has only
    // its upper right cell: the sum is 4, and bottom_left goes to (-0.5, -0.5).
    for (int x = 0; x <= Width(); ++x) {
        for (int y = 0; y <= m_generator.Grid().columns; ++y) {
            const int tiles = HasTile({x - 1, y - 1}) + 2 * HasTile({x, y - 1}) + 4 * HasTile({x, y}) +
                              8 * HasTile({x - 1, y});
            for (const std::string_view name : kMeetingPieces[tiles])
                if (!name.empty()) m_wallPieces.push_back({name, TransPosToWorldPos(Vec2(x, y) - 0.5f)});
        }
    }
}

std::vector<Vec3> DungeonMap::FloorTiles() const {
    std::vector<Vec3> tiles;
    for (const std::int32_t index : m_usedTile) tiles.push_back(TransPosToWorldPos(TileAt(index)));
    return tiles;
}

// Steps from the start of each border, then adds its exact end, so the last gap can be longer: 12
// in steps of 5 gives 0, 5 and 12. fLineLength has to be above 0. A corner shared by two borders
// can come twice.
std::vector<Vec3> DungeonMap::GetBorderPoints(float fLineLength) const {
    std::vector<Vec3> points;
    for (const Border& border : m_borders) {
        const float length = glm::distance(border.From, border.To);
        const Vec3 step = (border.To - border.From) / length * fLineLength;
        for (int i = 0; i < static_cast<int>(length / fLineLength); ++i)
            points.push_back(border.From + step * static_cast<float>(i));
        points.push_back(border.To);
    }
    return points;
}

MapMesh DungeonMap::CreateFloorMesh() const {
    MapMesh mesh;
    for (const std::int32_t index : m_usedTile) {
        const Vec2 tile(TileAt(index));
        const auto corner = [&](float x, float y) { return TransPosToWorldPos(tile + Vec2(x, y)); };
        mesh.AddQuad({corner(-0.5f, 0.5f), corner(0.5f, 0.5f), corner(-0.5f, -0.5f), corner(0.5f, -0.5f)});
    }
    return mesh;
}

// The shifts go along z only. In the default style a wall above a tile moves 3.75 down and one
// below it 3.75 up, both into the tile; those at the left and right slide along themselves, which
// opens gaps at corners that jut in.
MapMesh DungeonMap::CreateWallMesh() const {
    MapMesh mesh;
    const auto add = [&mesh](Vec3 from, Vec3 to) {
        constexpr Vec3 kHigh(0, 15, 0);
        mesh.AddQuad({from + kHigh, to + kHigh, from, to});
        mesh.AddQuad({to + kHigh, from + kHigh, to, from});
    };
    const Vec3 decrease(0, 0, m_style.WallDecrease * m_style.Scale),
        increase(0, 0, m_style.WallIncrease * m_style.Scale);
    for (const Border& border : m_borders) {
        const Vec3& shift = border.IsUpperOrLeft ? decrease : increase;
        add(border.From + shift, border.To + shift);
    }
    if (decrease == increase) return mesh;
    for (const WallPiece& piece : m_wallPieces)  // what the shifts have torn apart
        if (piece.Name.starts_with("corner")) add(piece.Pos + decrease, piece.Pos + increase);
    return mesh;
}

Cell DungeonMap::CalcTerrainSize(float fGridWidth) const {
    return (m_high - m_low) * m_style.GridMoveDist * m_style.Scale / fGridWidth;
}

std::vector<std::uint8_t> DungeonMap::CreateTerrainMask(std::int32_t nWidth) const {
    std::vector<std::uint8_t> mask(static_cast<std::size_t>(nWidth) * static_cast<std::size_t>(nWidth));
    const auto pixel = [nWidth](Vec3 place) {
        const Vec2 at = glm::round(Vec2(place.x, place.z) + static_cast<float>(nWidth) * 0.5f);
        return Cell(glm::clamp(at, 0.0f, static_cast<float>(nWidth)));
    };
    // half is measured in tiles. With a side of 12 and a width of 20 it is 10 / 12, so a tile
    // around the origin covers pixels 246 to 265 of 512. Neighbours then overlap, which changes
    // nothing, as all write 255.
    const float side = m_style.GridMoveDist * m_style.Scale,
                half = m_style.AlphaWalkTileWidth > 0 ? m_style.AlphaWalkTileWidth / side / 2 : 0.5f;
    for (const std::int32_t index : m_usedTile) {
        const Vec2 tile(TileAt(index));
        const Cell low = pixel(TransPosToWorldPos(tile - half)),
                   high = pixel(TransPosToWorldPos(tile + half));
        for (int y = low.y; y < high.y; ++y)
            std::fill_n(mask.begin() + y * nWidth + low.x, high.x - low.x, std::uint8_t{255});
    }
    return mask;
}

std::optional<DungeonMap::RandomTileRecord> DungeonMap::RandomGetWalkableTile(bool bRemove, Random& random) {
    if (m_usedTile.empty()) return std::nullopt;
    Vec2 place;
    std::int32_t index;
    // Numbers in between are free for whoever wants to name the sides of a tile.
    constexpr std::int32_t kIndexStep = 5;
    if (!m_canUseTiles.empty()) {
        const auto drawn = m_canUseTiles.begin() + random.Int(0, static_cast<int>(m_canUseTiles.size()));
        place = TileAt(*drawn);
        index = *drawn * kIndexStep;
        // Comes last, because erasing makes drawn invalid. Without bRemove the tile can be drawn
        // again and has the same index.
        if (bRemove) m_canUseTiles.erase(drawn);
    } else {
        // Every tile has been given away, so they are drawn again, and the count in m_extraPlaces
        // keeps the indices apart. On a grid of 10 x 10, tile 23 had 115; its extra places get
        // 615, then 1115.
        const std::int32_t tile = m_usedTile[random.Int(0, static_cast<int>(m_usedTile.size()))];
        const Cell cell = TileAt(tile);
        // Beyond those of all tiles, so that no two places share one.
        index = (tile + ++m_extraPlaces[tile] * Width() * m_generator.Grid().columns) * kIndexStep;
        // Towards a neighbour, also across a corner when both sides of it are open.
        std::vector<Cell> ways;
        // For a straight way two of the three tests fall on the neighbour and one on the tile
        // itself, so one condition serves both kinds.
        for (const Cell& way :
             {kLeft, kLeft + kUp, kUp, kUp + kRight, kRight, kRight + kBottom, kBottom, kBottom + kLeft})
            if (HasTile(cell + way) && HasTile(cell + Cell(way.x, 0)) && HasTile(cell + Cell(0, way.y)))
                ways.push_back(way);
        place = cell;
        if (!ways.empty())
            place += Vec2(ways[random.Int(0, static_cast<int>(ways.size()))]) * random.Float(0, 1);
    }
    constexpr float kSpread = 1 / 7.5f;
    place.x += random.Float(-kSpread, kSpread);
    place.y += random.Float(-kSpread, kSpread);
    return RandomTileRecord{TransPosToWorldPos(place), index};
}

// A draw uses up its tile even when the place is turned down as too near. Once the tiles are gone,
// draws go to places in between, and the limit of 60 ends the search on a crowded map. m_savedPos
// knows only places given here, not those from RandomGetWalkableTile.
std::optional<Vec3> DungeonMap::RandomFillItem(Random& random) {
    constexpr float kDistance = 2;
    constexpr int kMaxDraws = 60;
    for (int i = 0; i < kMaxDraws; ++i) {
        const auto drawn = RandomGetWalkableTile(true, random);
        if (!drawn) break;
        const auto near = [&drawn](Vec3 other) { return glm::distance(drawn->Pos, other) < kDistance; };
        if (std::any_of(m_savedPos.begin(), m_savedPos.end(), near)) continue;
        m_savedPos.push_back(drawn->Pos);
        return drawn->Pos;
    }
    return std::nullopt;
}
