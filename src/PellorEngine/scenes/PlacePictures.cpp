/*
 * Paints the pictures of a place from its ground and models. PaintLight goes through the pixels of
 * each light map and works out how much the lamps give there and, for the ground, how much shadow
 * covers it. PaintPlaceMap draws triangles from above into a View, which keeps the highest surface
 * of each pixel, and then shrinks that to the map with ink along steps in height. Light maps reach
 * kAround beyond the ground, the map shows just a square around it.
 */
#include "PellorEngine/scenes/PlacePictures.h"

#include "PellorEngine/scenes/PaintedGround.h"
#include "PellorEngine/scenes/SceneCfg.h"

namespace {

constexpr int kGroundSide = 1024, kThingsSide = 256, kMapSide = 512;  // pixels
constexpr Vec3 kLampColor(2.2f, 1, 0.25f);

Vec3 Parts(Color color) {
    return {color.r, color.g, color.b};
}

void Put(Image& image, int x, int y, Vec3 color) {
    std::uint8_t* pixel = &image.pixels[(static_cast<std::size_t>(y) * static_cast<std::size_t>(image.width) +
                                         static_cast<std::size_t>(x)) *
                                        4];
    for (int i = 0; i < 3; ++i)
        pixel[i] = static_cast<std::uint8_t>(std::lround(glm::clamp(color[i], 0.0f, 1.0f) * 255));
    pixel[3] = 255;
}
Image Square(int side) {
    return {side, side, Bytes(static_cast<std::size_t>(side) * static_cast<std::size_t>(side) * 4)};
}

/// A picture of the ground and all around it.
class LightPicture {
public:
    // Keeps only a reference, so the ground has to outlive it. The picture is square whatever the
    // ground is: 48 by 16 metres become 80 by 48 with the surroundings, and both are stretched
    // over side pixels.
    LightPicture(const PaintedGround& ground, int side)
        : m_ground(ground),
          m_low(-PaintedGround::kAround),
          m_size(ground.size + 2 * PaintedGround::kAround),
          m_side(side) {}

    /// color(place, x, y) of each pixel.
    template <typename F>
    Image Paint(F&& color) const {
        Image image = Square(m_side);
        for (int y = 0; y < m_side; ++y)
            for (int x = 0; x < m_side; ++x) {
                // The middle of the pixel; the first row is the far side, where z is highest.
                const Vec2 part = (Vec2(x, m_side - 1 - y) + 0.5f) / static_cast<float>(m_side);
                Put(image, x, y, color(m_low + part * m_size, x, y));
            }
        return image;
    }
    /// What lamps add to the light of a place, and from where.
    std::pair<float, Vec3> Lamps(Vec2 at) const {
        constexpr float kHigh = 1.6f;
        float sum = 0;
        // Points up a little from the start, so that normalize has a direction even where there is
        // no lamp.
        Vec3 way(0, 0.01f, 0);
        for (const Vec2& lamp : m_ground.lamps) {
            // The brightest spot lies half a metre from the lamp towards lower z. At 1.6 metres
            // from that spot exp(-2.56 / 2.6) leaves about 0.37 of lampLight.
            const Vec2 to = lamp - Vec2(0, 0.5f) - at;
            const float light = std::exp(-glm::dot(to, to) / 2.6f) * m_ground.lampLight;
            sum += light;
            way += Vec3(to.x, kHigh, to.y) * light;
        }
        return {sum, glm::normalize(way)};
    }

private:
    const PaintedGround& m_ground;
    Vec2 m_low, m_size;
    int m_side;
};

/// Colours and heights, seen from above.
class View {
public:
    // heights takes its length from colors, so colors must stay declared before it. What lies
    // lower than the -10 it starts from isn't drawn.
    View(Vec2 low, float side, int pixels)
        : m_low(low),
          m_scale(static_cast<float>(pixels) / side),
          m_side(pixels),
          colors(std::size_t(pixels) * std::size_t(pixels), Vec3(0.85f, 0.8f, 0.68f)),
          heights(colors.size(), -10) {}

    void Draw(const ModelData& model, const Mat4& place, Vec3 toLight) {
        for (std::size_t i = 0; i + 2 < model.indices.size(); i += 3) {
            const ModelVertex& first = model.vertices[model.indices[i]];
            if (first.color >> 24 == 0) continue;  // an outline
            Vec3 corners[3];
            for (std::size_t corner = 0; corner < 3; ++corner)
                corners[corner] = Vec3(place * Vec4(model.vertices[model.indices[i + corner]].position, 1));
            const Vec3 normal = glm::cross(corners[1] - corners[0], corners[2] - corners[0]);
            if (normal.y <= 0) continue;  // seen from below
            // One light for the whole triangle, with the colour of its first corner, so faces look
            // flat. It can reach 1.05, which Put cuts off in the end.
            const float light = 0.72f + 0.33f * std::max(glm::dot(glm::normalize(normal), toLight), 0.0f);
            const auto part = [&](int shift) {
                return static_cast<float>(first.color >> shift & 255) / 255 * light;
            };
            Fill(corners, {part(0), part(8), part(16)});
        }
    }

private:
    void Fill(const Vec3 (&corners)[3], Vec3 color) {
        Vec2 at[3];
        for (int i = 0; i < 3; ++i) at[i] = (Vec2(corners[i].x, corners[i].z) - m_low) * m_scale;
        const auto side = [](Vec2 a, Vec2 b, Vec2 p) {
            return (b.x - a.x) * (p.y - a.y) - (b.y - a.y) * (p.x - a.x);
        };
        const float area = side(at[0], at[1], at[2]);
        if (std::abs(area) < 1e-6f) return;
        const Vec2 low = glm::min(glm::min(at[0], at[1]), at[2]),
                   high = glm::max(glm::max(at[0], at[1]), at[2]);
        const glm::ivec2 from = glm::clamp(glm::ivec2(glm::floor(low)), 0, m_side),
                         to = glm::clamp(glm::ivec2(glm::ceil(high)), 0, m_side);
        for (int y = from.y; y < to.y; ++y)
            for (int x = from.x; x < to.x; ++x) {
                const Vec2 p = Vec2(x, y) + 0.5f;
                // The shares of the three corners, 1 in all. Dividing by the signed area makes
                // them positive inside, whichever way round the corners go.
                const float a = side(at[1], at[2], p) / area, b = side(at[2], at[0], p) / area, c = 1 - a - b;
                if (a < 0 || b < 0 || c < 0) continue;
                const float height = a * corners[0].y + b * corners[1].y + c * corners[2].y;
                const std::size_t pixel = std::size_t(y) * std::size_t(m_side) + std::size_t(x);
                // At equal heights the one drawn later stays.
                if (height < heights[pixel]) continue;
                heights[pixel] = height;
                colors[pixel] = color;
            }
    }

    Vec2 m_low;
    float m_scale;
    int m_side;

public:
    std::vector<Vec3> colors;  // rows from the near side on
    std::vector<float> heights;
};

}  // namespace

std::vector<Image> PaintLight(const PlaceToPaint& place) {
    const DirectionLightData& sun = place.cfg.GetDirLightData();
    const Vec3 ambient = Parts(place.cfg.GetRenderSettingBoxData().m_colorAmbientLight),
               light = Parts(sun.m_Color) * sun.m_fIntensity * 0.9f;
    // What is left in full shadow: ambient 0.4 and sunlight 0.6 give 0.4. The maximum avoids
    // dividing by zero where there is no light at all.
    const Vec3 shadow = ambient / glm::max(ambient + light, Vec3(1e-3f));
    const LightPicture ground(place.ground, kGroundSide), things(place.ground, kThingsSide);
    const Vec2 low(-PaintedGround::kAround), high = place.ground.size + PaintedGround::kAround;
    const ShadowCover cover = CoverWithShadows(place.things, RotationOrNone(sun.m_quat) * Vec3(0, 0, 1), low,
                                               high, kGroundSide / std::max(high.x - low.x, high.y - low.y));
    constexpr float kFull = 0.5f;
    // A place without lamps is half bright, which leaves room above: lamps of 0.4 make red 0.94
    // and blue 0.55.
    const auto lit = [](float lamps) { return (Vec3(1) + lamps * kLampColor) * kFull; };
    std::vector<Image> maps;
    maps.push_back(things.Paint([&](Vec2 at, int, int) { return lit(things.Lamps(at).first); }));
    maps.push_back(ground.Paint([&](Vec2 at, int x, int y) {
        // y isn't turned here, so the cover's first row is taken as the far side, like that of
        // Paint.
        const glm::ivec2 dot = glm::min(glm::ivec2(x, y) * cover.size / kGroundSide, cover.size - 1);
        const float taken =
            static_cast<float>(
                cover.dots[std::size_t(dot.y) * std::size_t(cover.size.x) + std::size_t(dot.x)]) /
            255;
        return lit(ground.Lamps(at).first) * glm::mix(Vec3(1), shadow, taken);
    }));
    if (place.ground.lampLight <= 0 || place.ground.lamps.empty()) return maps;
    // The same picture twice, behind the two of light. Parts of a direction go from -1 to 1 and
    // are stored as 0 to 1: straight up becomes (0.5, 1, 0.5).
    for (int i = 0; i < 2; ++i)
        maps.push_back(
            things.Paint([&](Vec2 at, int, int) { return things.Lamps(at).second * 0.5f + 0.5f; }));
    return maps;
}

Image PaintPlaceMap(const PlaceToPaint& place) {
    constexpr int kFine = 2, kPixels = kMapSide * kFine;
    const Vec2 size = place.ground.size;
    // A ground of 40 by 20 metres gives a square of 40 that starts at (0, -10). The 1 keeps View
    // from dividing by zero.
    const float side = std::max({size.x, size.y, 1.0f});
    View view((size - side) / 2.0f, side, kPixels);
    const Vec3 toLight = glm::normalize(Vec3(-0.5f, 1, 0.5f));
    view.Draw(place.ground.Build(), Mat4(1), toLight);
    for (const auto& [model, at] : place.things)
        if (model) view.Draw(*model, at, toLight);
    const auto heightAt = [&](int x, int y) {
        return view.heights[std::size_t(std::clamp(y, 0, kPixels - 1)) * std::size_t(kPixels) +
                            std::size_t(std::clamp(x, 0, kPixels - 1))];
    };
    constexpr Vec3 kPaper(0.93f, 0.87f, 0.73f), kInk(0.22f, 0.17f, 0.13f);
    Image map = Square(kMapSide);
    for (int y = 0; y < kMapSide; ++y)
        for (int x = 0; x < kMapSide; ++x) {
            Vec3 sum(0);
            for (int i = 0; i < kFine * kFine; ++i) {
                // Four fine pixels make one of the map. The view's rows begin at the near side,
                // the map's at the far one, so the last map row takes rows 0 and 1.
                const int column = x * kFine + i % kFine, row = (kMapSide - 1 - y) * kFine + i / kFine;
                const float here = heightAt(column, row);
                float step = 0;  // up to what stands beside it
                // Just what is higher beside it counts, so the ink lies around the foot of a thing
                // and not on its top. A step of 0.625 metres is half way and gives 40% ink.
                for (const glm::ivec2& way :
                     {glm::ivec2(1, 0), glm::ivec2(-1, 0), glm::ivec2(0, 1), glm::ivec2(0, -1)})
                    step = std::max(step, heightAt(column + 2 * way.x, row + 2 * way.y) - here);
                const Vec3 washed =
                    glm::mix(view.colors[std::size_t(row) * std::size_t(kPixels) + std::size_t(column)],
                             kPaper, 0.22f);
                sum += glm::mix(washed, kInk, glm::smoothstep(0.35f, 0.9f, step) * 0.8f);
            }
            Put(map, x, y, sum / static_cast<float>(kFine * kFine));
        }
    return map;
}
