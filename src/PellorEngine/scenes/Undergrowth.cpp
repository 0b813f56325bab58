/*
 * Adds small plants, stones and crystals to a ground mesh as single triangles. Fill works out how
 * many stand in a rectangle and gives each a place, a size and a number; Grow chooses the shapes
 * for the kind, and Plant turns them into points and triangles. Chance comes from hashes of place,
 * index and seed instead of a running generator, so the result doesn't depend on what was filled
 * before.
 */
#include "PellorEngine/scenes/Undergrowth.h"

#include "PellorEngine/scenes/GroundMesh.h"
#include "platform/Fields.h"

namespace {

constexpr float kTurn = 6.2832f;

/// Draws one thing. Upright pieces show their front to who looks towards +z, as the game's camera does.
class Plant {
public:
    Plant(GroundMesh& ground, Vec3 at, Color color, int chance)
        : m_ground(ground), m_at(at), m_color(color), m_chance(chance) {}

    /// The same for the same number.
    float Chance(int number) const { return GroundMesh::Hash(m_chance, number, 41); }

    // Gives the index that Triangle needs. Each call adds a new point, even at a spot already
    // used, so neighbouring faces can differ in light.
    std::uint32_t Point(Vec3 offset, float light) const {
        const Vec3 at = m_at + offset;
        return m_ground.Add({at.x, at.z}, at.y, GroundMesh::Paint(m_color, light));
    }
    // The y of `foot` is the z of the world. Left foot, tip, right foot is the order that turns
    // the front to the viewer; swapping the feet would turn it away.
    void Blade(Vec2 foot, Vec3 tip, float width, float light) const {
        const std::uint32_t left = Point({foot.x - width / 2, 0, foot.y}, 0.55f * light);
        const std::uint32_t top = Point(tip, light);
        m_ground.Triangle(left, top, Point({foot.x + width / 2, 0, foot.y}, 0.55f * light));
    }
    void Blades(int count, float high, float width, float spread) const {
        for (int i = 0; i < count; ++i) {
            // Each blade has its own sector and a random turn within it: of five, blade 1 points
            // somewhere between 72 and 144 degrees. That keeps them from bunching on one side.
            const float turn = (static_cast<float>(i) + Chance(i)) * kTurn / static_cast<float>(count);
            const Vec2 out(std::cos(turn), std::sin(turn));
            // The offsets 20 and 40 keep the draws for height and light apart from those for the
            // turn, as long as `count` is at most 20.
            const float up = high * (0.65f + 0.35f * Chance(i + 20));
            Blade(out * high * 0.12f, {out.x * high * spread, up, out.y * high * spread}, width,
                  1.1f + 0.35f * Chance(i + 40));
        }
    }
    /// A leaf that rises and then hangs down, with a bright and a dark half.
    void Leaf(float turn, float length, float high) const {
        const Vec2 out(std::cos(turn), std::sin(turn)), side = Vec2(out.y, -out.x) * length * 0.2f;
        const auto edge = [&](Vec2 aside, float light) {
            return Point({out.x * length * 0.55f + aside.x, high, out.y * length * 0.55f + aside.y}, light);
        };
        // The foot starts at 15% of the height, the edges reach all of it at 55% of the length,
        // and the tip sinks back to 55%. Both halves share foot and tip.
        const std::uint32_t foot = Point({0, high * 0.15f, 0}, 0.55f),
                            tip = Point({out.x * length, high * 0.55f, out.y * length}, 1.05f);
        m_ground.Triangle(foot, edge(-side, 1.2f), tip);
        m_ground.Triangle(foot, tip, edge(side, 0.75f));
    }
    /// A thin stem whose leaves hang to both sides.
    void Cane(Vec2 foot, float high, int number) const {
        constexpr int kLeaves = 5;
        const Vec3 below(foot.x, 0, foot.y),
            tip(foot.x + high * 0.24f * (Chance(number) - 0.5f), high, foot.y);
        Blade(foot, tip, high * 0.035f, 1.05f);
        for (int i = 0; i < kLeaves; ++i) {
            // Uses the numbers from `number` to `number` + 4. The two canes of a bamboo pass 1 and
            // 10, so their leaves differ.
            const float length = high * (0.24f + 0.1f * Chance(number + i)),
                        light = 0.85f + 0.07f * static_cast<float>(i);
            const float side = i % 2 == 0 ? length : -length;
            // The leaves sit at 42, 55, 68, 81 and 94% of the stem. A sixth would be at 107%,
            // beyond the tip.
            const Vec3 at = glm::mix(below, tip, 0.42f + 0.13f * static_cast<float>(i));
            const std::uint32_t stem = Point(at, 0.8f * light),
                                bend = Point(at + Vec3(side * 0.5f, length * 0.16f, 0), 1.1f * light),
                                end = Point(at + Vec3(side, -length * 0.35f, 0), light);
            // A leaf to the left is the mirror image, so its last two points are swapped to keep
            // its front towards the viewer.
            side > 0 ? m_ground.Triangle(stem, bend, end) : m_ground.Triangle(stem, end, bend);
        }
    }
    void Stone(Vec2 middle, float wide) const {
        constexpr int kCorners = 5;
        const auto corner = [&](int i, float part, float up, float light) {
            // The remainder makes corner 5 the same as corner 0, which closes the ring. The shift
            // is at most 0.4 of a step, so corners never change their order.
            const float turn =
                -(static_cast<float>(i % kCorners) + 0.4f * Chance(i % kCorners)) * kTurn / kCorners;
            const Vec2 at = middle + Vec2(std::cos(turn), std::sin(turn)) * wide * part;
            return Point({at.x, up, at.y}, light);
        };
        const float high = wide * 0.7f;
        const std::uint32_t top = Point({middle.x, high * 1.1f, middle.y}, 1.15f);
        // The triangles below count on these five points having the indices right after `top`, so
        // no other point may be added in between.
        for (int i = 0; i < kCorners; ++i) corner(i, 0.6f, high, 1.1f);
        for (std::uint32_t i = 0; i < kCorners; ++i)
            m_ground.Triangle(top, top + 1 + i, top + 1 + (i + 1) % kCorners);
        // The walls add the upper corners anew, because each wall has a light of its own. Two
        // triangles make up one wall.
        for (int i = 0; i < kCorners; ++i) {
            const float light = 0.55f + 0.25f * Chance(i + 60);
            const std::uint32_t low = corner(i + 1, 1, 0, light * 0.8f),
                                leftTop = corner(i + 1, 0.6f, high, light);
            const std::uint32_t rightTop = corner(i, 0.6f, high, light);
            m_ground.Triangle(low, leftTop, rightTop);
            m_ground.Triangle(low, rightTop, corner(i, 1, 0, light * 0.8f));
        }
    }
    void Crystal(Vec2 foot, Vec3 tip, float width) const {
        const auto face = [&](float left, float right, float nearLeft, float nearRight, float light) {
            const std::uint32_t a = Point({foot.x + left, 0, foot.y - nearLeft}, 0.6f * light);
            const std::uint32_t top = Point(tip, 1.25f * light);
            m_ground.Triangle(a, top, Point({foot.x + right, 0, foot.y - nearRight}, 0.6f * light));
        };
        // Two faces meet at a ridge slightly left of the middle, which stands nearer to the viewer
        // by `width`. The left one is brighter; there is no back.
        face(-width, -width * 0.2f, 0, width, 1.1f);
        face(-width * 0.2f, width, width, 0, 0.8f);
    }

private:
    GroundMesh& m_ground;
    Vec3 m_at;
    Color m_color;
    int m_chance;
};

}  // namespace

void Undergrowth::Grow(GroundMesh& ground, Vec3 at, float size, int chance) const {
    const Plant plant(ground, at, color, chance);
    switch (kind) {
        case Kind::Grass:
            // Grass and reed are the same five blades: broad with tips far out, or thin and nearly
            // upright.
            return plant.Blades(5, size, size * 0.34f, 0.5f);
        case Kind::Reed:
            return plant.Blades(5, size, size * 0.08f, 0.16f);
        case Kind::Fern:
            for (int i = 0; i < 6; ++i)
                plant.Leaf((static_cast<float>(i) + 0.5f * plant.Chance(i)) * kTurn / 6, size * 1.2f,
                           size * (0.6f + 0.4f * plant.Chance(i + 20)));
            return;
        case Kind::Bamboo:
            plant.Cane({0, 0}, size, 1);
            return plant.Cane({size * 0.16f, size * 0.1f}, size * 0.7f, 10);
        case Kind::Stones:
            plant.Stone({0, 0}, size);
            // The second stone is half as wide and lies 1.56 sizes towards the viewer, up to 1.3
            // sizes to either side.
            if (plant.Chance(1) < 0.6f)
                plant.Stone(Vec2(plant.Chance(2) - 0.5f, -0.6f) * size * 2.6f, size * 0.5f);
            return;
        case Kind::Crystals:
            for (int i = 0; i < 4; ++i) {
                // Gives -0.45, -0.15, 0.15 and 0.45 of the size. The tips take more of it than the
                // feet, so the crystals spread like a fan.
                const float lean = (static_cast<float>(i) - 1.5f) * 0.3f * size;
                plant.Crystal({lean * 0.6f, size * 0.2f * plant.Chance(i)},
                              {lean * 1.1f, size * (0.45f + 0.55f * plant.Chance(i + 20)), 0}, size * 0.15f);
            }
            return;
    }
}

void Undergrowth::Fill(GroundMesh& ground, Vec2 low, Vec2 high, float height, int seed) const {
    constexpr float kPatch = 7;  // metres from one to the next
    constexpr float kBetween = 0.1f;
    const Vec2 side = high - low;
    // Noise up to 0.42 gives no patch and from 0.72 on a full one; the lower bound still leaves a
    // tenth of the amount in between.
    const float share = std::max(
        glm::smoothstep(0.42f, 0.72f, GroundMesh::Noise((low + high) * 0.5f, kPatch, seed)), kBetween);
    const int x = static_cast<int>(std::floor(low.x * 8)), z = static_cast<int>(std::floor(low.y * 8));
    // The hash decides about the fraction: 0.5 wanted plants become one when it is 0.5 or more,
    // otherwise none. Without it, small squares with a low amount would stay empty.
    const float wanted = amount * side.x * side.y * share + GroundMesh::Hash(x, z, seed);
    for (int i = 1; static_cast<float>(i) <= wanted; ++i) {
        const int chance = x * 31 + z * 17 + i;
        const Vec2 at =
            low + side * Vec2(GroundMesh::Hash(chance, i, seed + 1), GroundMesh::Hash(chance, i, seed + 2));
        Grow(ground, {at.x, height, at.y}, size * (0.7f + 0.5f * GroundMesh::Hash(chance, i, seed + 3)),
             chance);
    }
}

void Undergrowth::Fields(FieldVisitor& v) {
    v("kind", kind);
    v("color", color);
    v("size", size);
    v("amount", amount);
}
