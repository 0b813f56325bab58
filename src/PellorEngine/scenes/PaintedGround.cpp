/*
 * Turns a list of rectangular areas into the mesh of a ground and the mesh of the plants on it.
 * Areas lie on each other in the order of the list, and what shows at a place is the last one that
 * contains it. OnAwake asks for both meshes. Build hands over to Builder, which cuts water out of
 * the land below and then draws surfaces, details and borders area by area; Grow walks over square
 * metres and then along edges. Both first call Surface, which has TerrainDetail work out the wear
 * and the grass around buildings. All chance comes from hashes of places or cells.
 */
#include "PellorEngine/scenes/PaintedGround.h"

#include "MapGenerator/TerrainDetail.h"
#include "PellorEngine/scenes/GroundMesh.h"
#include "PellorEngine/scenes/Undergrowth.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Model.h"

namespace {

using Area = PaintedGround::Area;

// Details of an area are raised by a third of this, so they stay above its own surface and still
// below the next area.
constexpr float kLayer = 0.003f;  // from one area to the one that lies on it, in metres
// Scatter keeps its spots 0.5 m from the edges of a piece and Grow tests this far around each
// square, so a larger value here needs a look at both.
constexpr float kWander = 0.45f;  // how far edges of soft ground leave their line
constexpr int kCells = 2;         // of the surface, on a metre
constexpr Color kBank{0.52f, 0.52f, 0.47f}, kPile{0.42f, 0.33f, 0.26f};

// Edges count as inside, so two areas that touch both contain their common line; SeenAt then picks
// the later one.
bool Contains(const Area& area, Vec2 at) {
    return at.x >= area.low.x && at.x <= area.high.x && at.y >= area.low.y && at.y <= area.high.y;
}

/// One more than the number of the area that one sees there; 0: there is none.
std::size_t SeenAt(const std::vector<Area>& areas, Vec2 at) {
    // Goes from the end, since later areas cover earlier ones. With three areas, a place in the
    // first and second gives 2, and callers subtract 1 to get the index.
    std::size_t i = areas.size();
    while (i > 0 && !Contains(areas[i - 1], at)) --i;
    return i;
}

/// Calls visit(from, to, out, chance) for pieces of uneven length along the area's edges, clockwise as seen
/// from above; `out` leads away from the area.
template <typename F>
void AlongEdges(const Area& area, float shortest, float longest, F&& visit) {
    const Vec2 corners[] = {area.low, {area.low.x, area.high.y}, area.high, {area.high.x, area.low.y}};
    constexpr Vec2 kOut[] = {{-1, 0}, {0, 1}, {1, 0}, {0, -1}};
    for (std::size_t side = 0; side < 4; ++side) {
        const Vec2 first = corners[side], last = corners[(side + 1) % 4];
        // The lower bound keeps the divisions by length from dividing by zero on a side without
        // extent.
        const float length = std::max(glm::distance(first, last), 1e-3f);
        for (float at = 0; at < length;) {
            const Vec2 from = glm::mix(first, last, at / length);
            // Hashing the start in eighths of a metre gives the same pieces each time. The visitor
            // gets the same number that set the length, so a high chance goes with a long piece.
            const float chance =
                GroundMesh::Hash(static_cast<int>(from.x * 8), static_cast<int>(from.y * 8), 16);
            // The last piece is cut off at the corner and may be shorter than the shortest. On a
            // side of 2 m with 0.6 to 1.5 and a chance of 0.5 twice, the pieces are 1.05 and 0.95
            // m long.
            at = std::min(at + glm::mix(shortest, longest, chance), length);
            visit(from, glm::mix(first, last, at / length), kOut[side], chance);
        }
    }
}

bool IsPaved(std::string_view kind) {
    return kind == "stone" || kind == "planks";
}

// Draws the areas one after the other into the mesh it inherits from. The methods share m_height,
// the level at which they draw: Build sets it for each piece, and Land, Rows, Water and Quay
// change it, so the order of their calls matters.
class Builder : GroundMesh {
public:
    // Keeps its own copy of the wear, because the next call of Surface starts the shared
    // TerrainDetail anew. The copy of the areas is changed below but keeps its order, so its
    // indices are also those of the original list.
    explicit Builder(const PaintedGround& ground)
        : m_ground(ground), m_trodden(ground.Surface().textures.back()), m_areas(ground.areas) {
        for (Area& area : m_areas) {
            for (int axis = 0; axis < 2; ++axis) {
                // Areas that reach the border of the map go on beyond it, so that the ground
                // doesn't end there. Types and Grow use the areas without this, so nothing grows
                // outside.
                if (area.low[axis] <= 0) area.low[axis] = -PaintedGround::kAround;
                if (area.high[axis] >= ground.size[axis])
                    area.high[axis] = ground.size[axis] + PaintedGround::kAround;
            }
        }
    }

    ModelData Build() {
        for (std::size_t i = 0; i < m_areas.size(); ++i) {
            std::vector<Area> pieces{m_areas[i]};
            // Only water is cut out, since its surface lies lower and the land would hide it.
            // Other kinds just lie on top. Land that comes after water isn't cut, and so can lead
            // over it like a bridge.
            for (std::size_t later = i + 1; later < m_areas.size(); ++later)
                if (m_areas[later].kind == "water") Cut(pieces, m_areas[later]);
            for (const Area& piece : pieces) {
                m_height = static_cast<float>(i) * kLayer;
                piece.kind == "water" ? Water(piece) : Land(piece, m_areas[i]);
            }
            // Drawing the pieces has moved the height, so it is set again before the stones along
            // the edges. These go along the whole area, not along its pieces, or they would also
            // follow the cuts.
            m_height = static_cast<float>(i) * kLayer;
            if (m_areas[i].kind == "stone") Kerb(m_areas[i], i);
            if (m_areas[i].kind == "water") Quay(m_areas[i]);
        }
        return Take();
    }

private:
    /// Takes what lies below the hole out of the pieces.
    static void Cut(std::vector<Area>& pieces, const Area& hole) {
        // Each piece that overlaps the hole becomes up to four: two strips over its full width,
        // before and behind the hole, and two beside it. From 10 x 10 m with a hole from (4, 2) to
        // (6, 5) remain 20, 50, 12 and 12 square metres.
        std::vector<Area> left;
        for (const Area& piece : pieces) {
            const Vec2 low = glm::max(piece.low, hole.low), high = glm::min(piece.high, hole.high);
            // Pieces that only touch the hole stay whole.
            if (low.x >= high.x || low.y >= high.y) {
                left.push_back(piece);
                continue;
            }
            const auto add = [&](Vec2 from, Vec2 to) {
                // Where the hole reaches the edge of the piece or beyond, that strip has no extent
                // and is left out. A piece wholly inside the hole vanishes.
                if (from.x >= to.x || from.y >= to.y) return;
                left.push_back(piece);
                left.back().low = from;
                left.back().high = to;
            };
            add(piece.low, {piece.high.x, low.y});
            add({piece.low.x, high.y}, piece.high);
            add({piece.low.x, low.y}, {low.x, high.y});
            add({high.x, low.y}, {piece.high.x, high.y});
        }
        pieces = std::move(left);
    }

    std::string_view KindAt(Vec2 at) const {
        const std::size_t seen = SeenAt(m_areas, at);
        return seen > 0 ? std::string_view(m_areas[seen - 1].kind) : "";
    }
    bool IsWater(Vec2 at) const { return KindAt(at) == "water"; }

    /// Soft ground has no corners, but where it goes on as the same.
    Vec2 Rounded(Vec2 at, const Area& area) const {
        constexpr float kWidest = 4;
        const Vec2 size = area.high - area.low, middle = (area.low + area.high) * 0.5f;
        const float radius = std::min({size.x / 2, size.y / 2, kWidest});
        // How far the point is into the corner on each axis: 1 on the edge, 0 from the radius
        // inwards.
        const Vec2 side = glm::sign(at - middle), corner = middle + side * size * 0.5f,
                   in = glm::max(1.0f - glm::abs(corner - at) / radius, 0.0f);
        // Looks 0.3 m past the corner along each of its two edges. The corner stays if either side
        // has the same kind, since a notch would show between them, or water, whose shore is
        // straight, or nothing.
        const auto goesOn = [&](Vec2 beyond) {
            const std::string_view kind = KindAt(corner + side * beyond * 0.3f);
            return kind.empty() || kind == area.kind || kind == "water";
        };
        if (in.x <= 0 || in.y <= 0 || goesOn({1, -1}) || goesOn({-1, 1})) return at;
        // Maps the square of the corner onto a quarter of a disc. The corner itself, (1, 1),
        // becomes (0.71, 0.71), so with a radius of 4 m it moves in by about 1.17 m on both axes;
        // points with 0 on one axis stay.
        const Vec2 round = in * glm::sqrt(1.0f - Vec2(in.y * in.y, in.x * in.x) * 0.5f);
        return at - side * (in - round) * radius;
    }

    /// From 0 beside land to 1 in the middle of the water.
    float Depth(Vec2 at) const {
        constexpr float kFarthest = 3;
        // Looks in four directions in steps of half a metre. Land first met at 1.5 m gives (1.5 -
        // 0.5) / 3 = 0.33; none up to 2.5 m gives 1.
        for (float away = 0.5f; away < kFarthest; away += 0.5f)
            for (const Vec2& way : {Vec2(1, 0), Vec2(-1, 0), Vec2(0, 1), Vec2(0, -1)})
                if (!IsWater(at + way * away)) return (away - 0.5f) / kFarthest;
        return 1;
    }

    /// Lamps shine on the ground.
    std::uint32_t Paint(Color color, float light, Vec2 at) const {
        Vec3 lit(light);
        for (const Vec2& lamp : m_ground.lamps) {
            // The light is brightest half a metre from the lamp towards -z.
            const Vec2 away = at - lamp + Vec2(0, 0.5f);
            const float distance = glm::dot(away, away);
            // The distance is squared, so this is a radius of 4 m. There the factor for red is
            // only about 1.005 at a lampLight of 1, so no rim shows. Lamps multiply: where two
            // overlap, it is brighter than their sum.
            if (distance < 16)
                lit *= 1.0f + std::exp(-distance / 2.6f) * m_ground.lampLight * Vec3(2.2f, 1, 0.25f);
        }
        return GroundMesh::Paint(color, lit);
    }

    /// How bright the ground is there: darker where people walk along walls.
    float Trodden(Vec2 at) const {
        constexpr float kDarker = 0.16f;
        const glm::ivec2 cell(glm::floor(at * float{kCells}));
        // The grid covers only the map, so ground that goes on beyond it is never darkened.
        return 1 - (m_trodden.Contains(cell.x, cell.y) ? m_trodden(cell.x, cell.y) * kDarker : 0);
    }

    /// Points on the whole metres of the piece and on its edges; those of the area's own edges wander. Paths
    /// and spots have twice as many, or one would see the corners of their edges.
    void Surface(const Area& piece, const Area& area, bool isSoft, float light) {
        constexpr float kNarrow = 16;
        const Vec2 size = area.high - area.low;
        const float step = isSoft && std::min(size.x, size.y) < kNarrow ? 0.5f : 1;
        // Points of the area's edge move by up to 0.45 m. With an edge at 0.8, a line at 1 would
        // fall short of 1.25 and is left out; otherwise the moved edge could pass it and the
        // triangles fold over.
        const float reach = isSoft ? kWander : 0;  // nearer points would stand out beyond the edge
        const auto lines = [&](int axis) {
            std::vector<float> points{piece.low[axis]};
            for (float next = std::floor(piece.low[axis]) + 1; next < piece.high[axis]; next += step)
                if (next > area.low[axis] + reach && next < area.high[axis] - reach) points.push_back(next);
            points.push_back(piece.high[axis]);
            return points;
        };
        const std::vector<float> xs = lines(0), zs = lines(1);
        const auto first = static_cast<std::uint32_t>(PointCount());
        for (const float x : xs) {
            for (const float z : zs) {
                const Vec2 line(x, z);
                Vec2 at = isSoft ? Rounded(line, area) : line;
                for (int axis = 0; isSoft && axis < 2; ++axis) {
                    // Exact comparison works because Cut and the lines pass the coordinates on
                    // unchanged. Edges that come from a cut inside the area don't match and stay
                    // straight.
                    const bool isLow = line[axis] == area.low[axis], isHigh = line[axis] == area.high[axis];
                    if (isLow || isHigh) at[axis] += (Noise(line, 1.6f, 1 + axis) - 0.5f) * 2 * kWander;
                }
                // Five centimetres outwards, to find water beside an edge or diagonally across a
                // corner. Such points go back to their line, because Banks builds its sides along
                // the straight edges of the piece and a gap would open.
                const Vec2 beyond = line + glm::sign(line - (area.low + area.high) * 0.5f) * 0.05f;
                if (at != line && (IsWater(at) || IsWater(beyond) || IsWater({beyond.x, line.y}) ||
                                   IsWater({line.x, beyond.y})))
                    at = line;
                // Water is brighter near land and darker in its middle; land is darkened by wear.
                const float shown = area.kind == "water" ? glm::mix(1.3f, 0.85f, Depth(line)) : Trodden(line);
                Add(at, m_height, Paint(area.color, light * Grain(line) * shown, at));
            }
        }
        // Points were added column by column along z, so the neighbour in z is one further and the
        // neighbour in x is `depth` further.
        const auto depth = static_cast<std::uint32_t>(zs.size());
        for (std::uint32_t x = 0; x + 1 < xs.size(); ++x) {
            for (std::uint32_t z = 0; z + 1 < depth; ++z) {
                const std::uint32_t a = first + x * depth + z, d = a + depth;
                Triangle(a, a + 1, d + 1);
                Triangle(a, d + 1, d);
            }
        }
    }

    /// Calls visit(place, number) for places that lie about, so many on a square metre.
    template <typename F>
    void Scatter(const Area& piece, float density, int seed, F&& visit) {
        // One place for each cell of a grid, moved about within it. A density of 0.4 makes cells
        // of 1.58 m. They are counted from the origin, not from the piece, so cutting an area
        // doesn't shift what lies on the rest.
        const float step = 1 / std::sqrt(density);
        for (int x = int(std::floor(piece.low.x / step)); float(x) * step < piece.high.x; ++x) {
            for (int z = int(std::floor(piece.low.y / step)); float(z) * step < piece.high.y; ++z) {
                const Vec2 at = (Vec2(x, z) + Vec2(Hash(x, z, seed), Hash(x, z, seed + 1))) * step;
                // Half a metre from the edge is more than kWander, so nothing lies outside a
                // straight stretch of edge that has wandered inwards.
                if (glm::all(glm::greaterThan(at, piece.low + 0.5f)) &&
                    glm::all(glm::lessThan(at, piece.high - 0.5f)))
                    visit(at, Hash(x, z, seed + 2));
            }
        }
    }

    /// Rows of stones or planks with gaps between them.
    void Rows(const Area& piece, float wide, float deep, float gap, float darkest, float range) {
        // Above the surface that Land has drawn before; its darker paint shows through the gaps.
        m_height += kLayer / 3;
        for (int row = int(std::floor(piece.low.y / deep)); float(row) * deep < piece.high.y; ++row) {
            // Every second row is shifted by half a stone. Rows below zero give a remainder of -1,
            // hence the comparison with 0 instead of 1.
            const float shift = row % 2 != 0 ? wide / 2 : 0;
            for (int i = int(std::floor((piece.low.x - shift) / wide));
                 float(i) * wide + shift < piece.high.x; ++i) {
                // Stones are clipped at the piece but keep their number, so the parts on both
                // sides of a cut have the same brightness. Stones of 1.4 x 0.9 m with a gap of
                // 0.06 measure 1.34 x 0.84.
                const Vec2 corner(float(i) * wide + shift, float(row) * deep),
                    low = glm::max(corner + gap / 2, piece.low),
                    high = glm::min(corner + Vec2(wide, deep) - gap / 2, piece.high);
                if (low.x >= high.x || low.y >= high.y) continue;
                const Vec2 middle = (low + high) * 0.5f;
                const float light =
                    (darkest + range * Hash(i, row, 5)) * (0.94f + 0.12f * Noise(middle, 3, 3));
                Quad(low, high, m_height, Paint(piece.color, light, middle));
            }
        }
    }

    /// A worn block.
    void Block(Vec2 low, Vec2 high, float top, Color color, float light) {
        constexpr float kWorn = 0.035f;
        const Vec2 feet[] = {low, {low.x, high.y}, high, {high.x, low.y}}, middle = (low + high) * 0.5f;
        const std::uint32_t above = Paint(color, light, middle), side = Paint(color, light * 0.62f, middle);
        Quad(low + kWorn, high - kWorn, top, above);
        // Each side leans inwards from the foot at m_height to the edge of the top. It has its own
        // points, because shared ones would blend its darker paint into the top.
        for (std::size_t i = 0; i < 4; ++i) {
            const Vec2 from = feet[(i + 1) % 4], to = feet[i];
            const Vec2 inFrom = from + glm::sign(middle - from) * kWorn,
                       inTo = to + glm::sign(middle - to) * kWorn;
            const std::uint32_t first = Add(from, m_height, side);
            Add(inFrom, top, side);
            Add(inTo, top, side);
            Add(to, m_height, side);
            Triangle(first, first + 1, first + 2);
            Triangle(first, first + 2, first + 3);
        }
    }

    /// Where paving ends at soft ground, larger stones hold it, and some are gone.
    void Kerb(const Area& area, std::size_t number) {
        AlongEdges(area, 0.6f, 1.5f, [&](Vec2 from, Vec2 to, Vec2 out, float chance) {
            const Vec2 middle = (from + to) * 0.5f, end = (to - from) * 0.45f;
            // The area itself must show just inside the edge; where a later one covers it, there
            // is nothing to hold. Each return leaves out only this one stone.
            if (SeenAt(m_areas, middle - out * 0.2f) != number + 1) return;
            // Tested near both ends and in the middle, at 5, 50 and 95 percent of the length, so a
            // stone doesn't reach into a neighbour that needs no kerb.
            for (const Vec2& at : {middle - end, middle, middle + end})
                if (const auto beyond = KindAt(at + out * 0.4f);
                    beyond.empty() || beyond == "water" || IsPaved(beyond))
                    return;
            // A second number, from the middle and another seed, so that height and inner reach
            // don't follow from the length as the outer reach does.
            const float other = Hash(static_cast<int>(middle.x * 8), static_cast<int>(middle.y * 8), 17);
            if (other < 0.12f) return;
            const float inner = 0.16f + 0.16f * other, outer = 0.1f + 0.14f * chance;
            Stone(from - out * inner, to + out * outer, m_height + 0.035f + 0.03f * other, area.color,
                  0.84f + 0.16f * chance);
        });
    }

    /// Around water that lies in paving.
    void Quay(const Area& water) {
        AlongEdges(water, 1, 2, [&](Vec2 from, Vec2 to, Vec2 out, float chance) {
            const Vec2 middle = (from + to) * 0.5f, end = (to - from) * 0.45f;
            if (!IsWater(middle - out * 0.2f)) return;
            for (const Vec2& at : {middle - end, middle, middle + end})
                if (KindAt(at + out * 0.4f) != "stone") return;
            // The test above found stone at this very place, so SeenAt isn't 0 and the subtraction
            // can't wrap around.
            const std::size_t land = SeenAt(m_areas, middle + out * 0.4f) - 1;
            // The stones stand on the paving and take its colour, so the level is that of the land
            // and not of the water. Build sets the height again for the next area.
            m_height = static_cast<float>(land) * kLayer;
            Stone(from - out * 0.08f, to + out * 0.6f, m_height + 0.1f, m_areas[land].color,
                  0.9f + 0.14f * chance);
        });
    }
    /// Between two of its corners, with a gap to its neighbours.
    void Stone(Vec2 a, Vec2 b, float top, Color color, float light) {
        constexpr float kGap = 0.02f;
        // Sorts the corners first, since AlongEdges runs up one side and down the opposite one.
        // Each stone gives 2 cm, which makes 4 cm between neighbours.
        Block(glm::min(a, b) + kGap, glm::max(a, b) - kGap, top, color, light);
    }

    // Draws what the kind asks for; a kind without a branch of its own, such as snow, becomes
    // plain soft ground. Details come after the surface and are raised above it. Banks comes last,
    // as it reaches up to the height that the others leave.
    void Land(const Area& piece, const Area& area) {
        const std::string& kind = area.kind;
        if (kind == "stone") {
            Surface(piece, area, false, 0.76f);
            Rows(piece, 1.4f, 0.9f, 0.06f, 0.9f, 0.14f);
        } else if (kind == "planks") {
            Surface(piece, area, false, 0.6f);
            // The planks are made so long that hardly any ends within the piece: 10 m of width
            // gives 120 m, with ends at x = 0 and 120, and at 60 in odd rows.
            Rows(piece, std::max(piece.high.x - piece.low.x, 1.0f) * 2 + 100, 0.36f, 0.06f, 0.86f, 0.22f);
        } else if (kind == "ashes") {
            Fire(area);
        } else {
            Surface(piece, area, true, 1);
            m_height += kLayer / 3;
            if (kind == "grass") Tufts(piece);
            if (kind == "leaves") Leaves(piece);
            if (kind == "gravel" || kind == "earth" || kind == "sand")
                Pebbles(piece, kind == "gravel" ? 3.0f : 0.35f);
        }
        Banks(piece, kind == "planks" ? kPile : kBank);
    }
    void Tufts(const Area& piece) {
        Scatter(piece, 1.6f, 6, [&](Vec2 at, float chance) {
            Spot(at, m_height, 0.05f + 0.07f * chance, 7,
                 Paint(piece.color, chance < 0.7f ? 0.85f : 1.1f, at));
        });
    }
    void Leaves(const Area& piece) {
        constexpr Color kLeaves[] = {
            {0.76f, 0.57f, 0.29f}, {0.72f, 0.25f, 0.18f}, {0.81f, 0.38f, 0.22f}, {0.51f, 0.21f, 0.18f}};
        Scatter(piece, 5, 8, [&](Vec2 at, float chance) {
            // With 3.99 instead of 4 a chance of 1 still gives index 3, the last colour.
            Spot(at, m_height, 0.07f + 0.05f * chance, 9,
                 Paint(kLeaves[static_cast<int>(chance * 3.99f)], 1, at));
        });
    }
    void Pebbles(const Area& piece, float density) {
        Scatter(piece, density, 10, [&](Vec2 at, float chance) {
            Spot(at, m_height, 0.03f + 0.05f * chance, 11,
                 Paint(piece.color, chance < 0.5f ? 0.8f : 1.12f, at));
        });
    }
    void Fire(const Area& area) {
        constexpr int kCorners = 20;
        const Vec2 middle = (area.low + area.high) * 0.5f, half = (area.high - area.low) * 0.5f;
        // A fan around a dark centre with a bright rim, whose corners lie at 0.85 to 1.1 of the
        // half size.
        const std::uint32_t center = Add(middle, m_height, Paint(area.color, 0.6f, middle));
        // One step more than there are corners: the last point repeats the first through the
        // remainder, which closes the ring.
        for (int i = 0; i <= kCorners; ++i) {
            const float turn = static_cast<float>(i % kCorners) * 6.2832f / kCorners;
            const Vec2 at = middle + Vec2(std::sin(turn), std::cos(turn)) * half *
                                         (0.85f + 0.25f * Hash(i % kCorners, 0, 12));
            Add(at, m_height, Paint(area.color, 1.3f, at));
            if (i > 0)
                Triangle(center, center + static_cast<std::uint32_t>(i),
                         center + static_cast<std::uint32_t>(i) + 1);
        }
    }

    void Water(const Area& piece) {
        // The level doesn't depend on the place in the list. Build has cut later water out of
        // earlier water, so two surfaces never share a place at this height.
        m_height = -PaintedGround::kWaterDepth;
        Surface(piece, piece, false, 0.95f);
        m_height += kLayer;
        Scatter(piece, 0.4f, 13, [&](Vec2 at, float chance) {
            // Bright streaks, 0.4 to 1.1 m long, gather where the noise is high and leave other
            // stretches calm.
            if (Noise(at, 4, 14) < 0.42f) return;
            const Vec2 half(0.2f + 0.35f * chance, 0.04f);
            Quad(at - half, at + half, m_height, Paint(piece.color, 1.6f, at));
        });
    }

    /// Where land ends at water, one sees its side. Banks towards +z are behind it.
    void Banks(const Area& piece, Color color) {
        const auto bank = [&](Vec2 from, Vec2 to, Vec2 out) {
            // Steps of about a metre, each tested on its own, so a bank also appears where water
            // lies along only a part of the edge.
            const int steps = std::max(static_cast<int>(glm::distance(from, to)), 1);
            for (int i = 0; i < steps; ++i) {
                const Vec2 a = glm::mix(from, to, float(i) / float(steps)),
                           b = glm::mix(from, to, float(i + 1) / float(steps));
                if (!IsWater((a + b) * 0.5f + out * 0.05f)) continue;
                const Vec3 normal(out.x, 0, out.y);
                const std::uint32_t paint =
                    Paint(color, 0.9f + 0.2f * Hash(int(a.x * 3), int(a.y * 3), 15), a);
                const std::uint32_t first = Add(a, -0.6f, paint, normal);
                Add(a, m_height, paint, normal);
                Add(b, m_height, paint, normal);
                Add(b, -0.6f, paint, normal);
                Triangle(first, first + 1, first + 2);
                Triangle(first, first + 2, first + 3);
            }
        };
        const Vec2 low = piece.low, high = piece.high;
        // The edges run round the opposite way from AlongEdges, and the order of the points
        // decides which way the triangles face; keep both together.
        bank(low, {high.x, low.y}, {0, -1});
        bank({high.x, low.y}, high, {1, 0});
        bank(high, {low.x, high.y}, {0, 1});
        bank({low.x, high.y}, low, {-1, 0});
    }

    const PaintedGround& m_ground;
    const MapGrid<float> m_trodden;
    std::vector<Area> m_areas;
    // Where the next points go, in metres; see Build for when it is set.
    float m_height = 0;
};

struct Growth {
    std::string_view ground;
    Undergrowth plant;  // of that colour, or of the ground's if it is black
};
constexpr Color kOfGround{0, 0, 0, 1};
using enum Undergrowth::Kind;
// All entries of a kind apply, so grass gets both blades and ferns. The position in the list sets
// the seed in Grow: a new entry in the middle changes where the plants of later ones stand.
const Growth kGrowth[] = {
    {"grass", {Grass, kOfGround, 0.27f, 0.9f}},   {"grass", {Fern, {0.52f, 0.64f, 0.37f, 1}, 0.28f, 0.16f}},
    {"sand", {Grass, kOfGround, 0.32f, 0.14f}},   {"sand", {Stones, {0.7f, 0.63f, 0.52f, 1}, 0.15f, 0.1f}},
    {"gravel", {Stones, kOfGround, 0.18f, 0.3f}}, {"leaves", {Fern, {0.78f, 0.36f, 0.22f, 1}, 0.24f, 0.3f}},
};

constexpr std::pair<std::string_view, eTerrainType> kTypes[] = {
    {"grass", eTerrainType::eTT_Grass},  {"earth", eTerrainType::eTT_Dirt},
    {"ashes", eTerrainType::eTT_Dirt},   {"stone", eTerrainType::eTT_Stone},
    {"gravel", eTerrainType::eTT_Stone}, {"planks", eTerrainType::eTT_Wood},
    {"snow", eTerrainType::eTT_Snow},    {"sand", eTerrainType::eTT_Sand},
    {"water", eTerrainType::eTT_Water},  {"leaves", eTerrainType::eTT_Leaf},
};

}  // namespace

// One type for each whole square metre, taken at its centre. Later areas overwrite earlier ones,
// as in SeenAt, except that a kind missing from kTypes leaves what was there.
TerrainTypeData PaintedGround::Types() const {
    TerrainTypeData data{MapGrid<eTerrainType>::Filled(
        static_cast<std::int32_t>(size.x), static_cast<std::int32_t>(size.y), eTerrainType::eTT_None)};
    for (std::int32_t x = 0; x < data.types.rows; ++x)
        for (std::int32_t z = 0; z < data.types.columns; ++z)
            for (const Area& area : areas)
                for (const auto& [kind, type] : kTypes)
                    if (kind == area.kind && Contains(area, Vec2(x, z) + 0.5f)) data.types(x, z) = type;
    return data;
}

// Works in cells of half a metre. The result belongs to the shared TerrainDetail and is replaced
// by the next call, so callers copy what they need.
const TerrainSurface& PaintedGround::Surface() const {
    constexpr float kAroundWalls = 2 * kCells / 2, kBrush = 0.7f * kCells, kOutside = 0.3f, kStep = 0.7f;
    const glm::ivec2 cells = glm::max(glm::ivec2(size * float{kCells}), 1);
    const TerrainTypeData types = Types();
    TerrainSurface surface{
        glm::max(size, Vec2(1)),
        {MapGrid<std::int32_t>::Filled(cells.x, cells.y)},
        {MapGrid<float>::Filled(cells.x, cells.y, 1), MapGrid<float>::Filled(cells.x, cells.y)}};
    for (int x = 0; x < cells.x; ++x)
        for (int z = 0; z < cells.y; ++z)
            surface.grass[0](x, z) = types.GetTerrainType(x / kCells, z / kCells) == eTerrainType::eTT_Grass;
    TerrainDetail& detail = TerrainDetail::GetInstance();
    detail.InitTerrain(std::move(surface));
    for (std::size_t i = 0; i < buildings.size(); ++i) {
        detail.PlantGrass(i, buildings[i].low, buildings[i].high, kAroundWalls, 0);
        detail.PaintTerrain(i, buildings[i].low, buildings[i].high, kBrush, kOutside, kStep);
    }
    return detail.Terrain();
}

ModelData PaintedGround::Build() const {
    return Builder(*this).Build();
}

ModelData PaintedGround::Grow() const {
    constexpr float kSquare = 1;
    constexpr Undergrowth kAlongWalls{Grass, {0.62f, 0.67f, 0.42f, 1}, 0.24f, 1.1f};
    const TerrainTypeData types = Types();
    // A copy, as the surface may be made anew by another call.
    const MapGrid<std::int32_t> grass = Surface().grass[0];
    GroundMesh plants;
    const auto areaAt = [this](Vec2 at) { return SeenAt(areas, at); };
    for (float x = 0; x < size.x; x += kSquare) {
        for (float z = 0; z < size.y; z += kSquare) {
            const Vec2 low(x, z), high = low + kSquare;
            // Edges of soft ground wander: nothing grows there.
            const std::size_t area = areaAt((low + high) * 0.5f);
            // The centre and the four corners, moved out by kWander, must show the same area. The
            // square from 3 to 4 is tested at 2.55 and 4.45.
            const bool isInside = area > 0 && areaAt(low - kWander) == area &&
                                  areaAt(high + kWander) == area &&
                                  areaAt({low.x - kWander, high.y + kWander}) == area &&
                                  areaAt({high.x + kWander, low.y - kWander}) == area;
            const bool isGrown = grass(static_cast<int>(x) * kCells, static_cast<int>(z) * kCells) != 0;
            const eTerrainType type = types.GetTerrainType(static_cast<int>(x), static_cast<int>(z));
            // Surface marks all grass as grown at first, so grass that isn't grown here was taken
            // away by TerrainDetail.
            if (!isInside || (type == eTerrainType::eTT_Grass && !isGrown)) continue;
            // Surface marks no dirt, so growth here comes from what was planted around the
            // buildings. The area counts from 1, which puts plants one layer above its surface.
            if (isGrown && type == eTerrainType::eTT_Dirt)
                kAlongWalls.Fill(plants, low, high, static_cast<float>(area) * kLayer, 65);
            int seed = 70;
            for (Growth growth : kGrowth) {
                // Counted before the test, so each entry keeps its seed whatever the ground is.
                seed += 5;
                if (growth.ground != areas[area - 1].kind) continue;
                if (growth.plant.color == kOfGround) growth.plant.color = areas[area - 1].color;
                growth.plant.Fill(plants, low, high, static_cast<float>(area) * kLayer, seed);
            }
        }
    }
    // At the edge of paving grass grows between the stones, and at that of water reed.
    for (const Area& area : areas) {
        const bool isShore = area.kind == "water";
        if (area.kind != "stone" && !isShore) continue;
        AlongEdges(area, 0.4f, 1.6f, [&](Vec2 from, Vec2 to, Vec2 out, float chance) {
            constexpr float kHalf = 0.2f;
            // From 0.2 to 0.45 m outside the edge, on the neighbouring ground.
            const Vec2 at = (from + to) * 0.5f + out * (0.2f + 0.25f * chance);
            const std::size_t beyond = areaAt(at);
            // Short pieces, with a chance below 0.3, stay bare and make the gaps.
            if (beyond == 0 || chance < 0.3f) return;
            const Area& ground = areas[beyond - 1];
            if (ground.kind != "grass" && ground.kind != "earth" && ground.kind != "leaves") return;
            Undergrowth plant = kAlongWalls;
            plant.amount = 36;
            plant.size = 0.3f;
            if (ground.kind == "grass") plant.color = ground.color;
            // On a shore a chance from 0.3 to 0.45 leaves the grass, up to 0.7 it gives stones and
            // above that reed; beside paving it is grass throughout.
            if (isShore && chance > 0.45f)
                plant = chance < 0.7f ? Undergrowth{Stones, {0.62f, 0.61f, 0.56f, 1}, 0.22f, 30}
                                      : Undergrowth{Reed, {0.58f, 0.66f, 0.4f, 1}, 0.75f, 50};
            plant.Fill(plants, at - kHalf, at + kHalf, static_cast<float>(beyond) * kLayer, 66);
        });
    }
    return plants.Take();
}

void PaintedGround::OnAwake() {
    Owner()->GetOrAdd<Model>()->SetData(std::make_shared<ModelData>(Build()));
    // The plants get an object of their own, since the Model of the owner already holds the
    // ground.
    SceneObject::Create("Plants", Owner())->Add<Model>()->SetData(std::make_shared<ModelData>(Grow()));
}

void PaintedGround::Area::Fields(FieldVisitor& v) {
    v("kind", kind);
    v("color", color);
    v("low", low);
    v("high", high);
}

void PaintedGround::Building::Fields(FieldVisitor& v) {
    v("low", low);
    v("high", high);
}

void PaintedGround::Fields(FieldVisitor& v) {
    v("size", size);
    // The order counts: it decides the height, what covers what, and the type of each square
    // metre.
    v("areas", areas);
    v("buildings", buildings);
    // Scales what each lamp adds in Paint; at 0 the lamps change nothing.
    v("lampLight", lampLight);
    v("lamps", lamps);
}
