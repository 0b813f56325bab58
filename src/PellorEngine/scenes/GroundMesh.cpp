/*
 * Gathers the points and triangles of painted ground in one model, which Take finishes and hands
 * over. The shapes all go through Add and Triangle. Chance comes from Hash alone, which keeps no
 * state, so the same place and seed look the same each time.
 */
#include "PellorEngine/scenes/GroundMesh.h"

#include "platform/Numbers.h"

float GroundMesh::Hash(int x, int y, int seed) {
    auto h = static_cast<std::uint32_t>(x) * 374761393u + static_cast<std::uint32_t>(y) * 668265263u +
             static_cast<std::uint32_t>(seed) * 2246822519u;
    h = (h ^ (h >> 13)) * 1274126177u;
    // 24 bits are what a float holds exactly. Both 0 and 1 can come out, so who scales this to an
    // index must stay below the count.
    return static_cast<float>((h ^ (h >> 16)) & 0xffffff) / static_cast<float>(0xffffff);
}

float GroundMesh::Noise(Vec2 at, float width, int seed) {
    const Vec2 place = at / width, cell = glm::floor(place);
    Vec2 part = place - cell;
    // This curve is level at 0 and 1, so no creases show where two cells meet.
    part = part * part * (3.0f - 2.0f * part);
    // Far below the largest int, so that x + 1 and y + 1 still fit.
    constexpr float kFarthest = 1 << 30;
    const int x = CutTo<int>(glm::clamp(cell.x, -kFarthest, kFarthest)),
              y = CutTo<int>(glm::clamp(cell.y, -kFarthest, kFarthest));
    return glm::mix(glm::mix(Hash(x, y, seed), Hash(x + 1, y, seed), part.x),
                    glm::mix(Hash(x, y + 1, seed), Hash(x + 1, y + 1, seed), part.x), part.y);
}

std::uint32_t GroundMesh::Paint(Color color, Vec3 light) {
    // Half the light leaves 0.73 of the colour, as 0.5 is raised to 1 / 2.2. The alpha of the
    // colour is dropped: the top byte is always full.
    const auto byte = [](float value, float part) {
        return static_cast<std::uint32_t>(glm::clamp(value * std::pow(part, 1 / 2.2f), 0.0f, 1.0f) * 255);
    };
    return byte(color.r, light.x) | byte(color.g, light.y) << 8 | byte(color.b, light.z) << 16 | 0xff000000;
}

float GroundMesh::Grain(Vec2 at) {
    // From 0.93 to at most 1.08: soft spots 3 wide, and a fine grain in cells of half a unit.
    return 0.93f + 0.10f * Noise(at, 3, 3) +
           0.05f * Hash(static_cast<int>(at.x * 2), static_cast<int>(at.y * 2), 4);
}

std::uint32_t GroundMesh::Add(Vec2 at, float height, std::uint32_t color, Vec3 normal) {
    m_model.vertices.push_back({.position = {at.x, height, at.y}, .normal = normal, .color = color});
    return static_cast<std::uint32_t>(m_model.vertices.size() - 1);
}

void GroundMesh::Triangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) {
    for (const std::uint32_t corner : {a, b, c}) m_model.indices.push_back(corner);
}

void GroundMesh::Quad(Vec2 low, Vec2 high, float height, std::uint32_t color) {
    const std::uint32_t a = Add(low, height, color), b = Add({low.x, high.y}, height, color),
                        c = Add(high, height, color), d = Add({high.x, low.y}, height, color);
    Triangle(a, b, c);
    Triangle(a, c, d);
}

void GroundMesh::Line(Vec3 from, Vec3 to, float width, std::uint32_t color) {
    const Vec2 start(from.x, from.z), end(to.x, to.z), way = end - start;
    const float length = glm::length(way);
    // The step aside divides by the length.
    if (length <= 0) return;
    const Vec2 aside = Vec2(-way.y, way.x) / length * (width / 2);
    const std::uint32_t a = Add(start - aside, from.y, color), b = Add(start + aside, from.y, color),
                        c = Add(end + aside, to.y, color), d = Add(end - aside, to.y, color);
    // The same two triangles twice, the second time the other way round, for the side that looks
    // down.
    for (const auto& [left, right] : {std::pair(b, d), std::pair(d, b)}) {
        Triangle(a, left, right);
        Triangle(c, right, left);
    }
}

void GroundMesh::Spot(Vec2 at, float height, float size, int seed, std::uint32_t color) {
    // Half a turn is enough: the diamond looks the same after it.
    const float turn = Hash(static_cast<int>(at.x * 97), static_cast<int>(at.y * 97), seed) * 3.14f;
    const Vec2 along(std::cos(turn) * size, std::sin(turn) * size), aside(-along.y * 0.6f, along.x * 0.6f);
    const std::uint32_t a = Add(at + along, height, color), b = Add(at - aside, height, color),
                        c = Add(at - along, height, color), d = Add(at + aside, height, color);
    Triangle(a, b, c);
    Triangle(a, c, d);
}

ModelData GroundMesh::Take() {
    m_model.Finish();
    m_model.isGround = true;
    return std::exchange(m_model, {});
}
