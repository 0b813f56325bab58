/*
 * Paints a misty landscape of peaks, water, a boat and a pine on a rock. PaintLandscape first
 * covers the drawing with Scenery, which works out the colour of a point from noise and the ridge
 * table, then lays shapes over it: birds, boat, and the rock with its tree and reeds. Later paint
 * hides earlier paint, so the order of calls is the depth of the scene. Coordinates are layout
 * units with y growing downwards.
 */
#include "Art.h"

// 720 x 1560 units of the layout: the tallest phones see all of it, others its middle.
namespace {

constexpr float kShore = 1215;
const Vec4 kMist = Rgb(0xf3ecdd);

struct Ridge {
    float base, fade, ink;  // where it stands, how far its ink runs down, how dark it is
    Vec4 color;
    std::vector<Vec3> peaks;  // x, height, half width
};

/// Steep limestone peaks, the far ones pale.
const std::vector<Ridge>& Ridges() {
    // Kept from far to near, because Scenery paints them in turn and a later ridge covers an
    // earlier one: bases sink from 830 to 1190 while the ink grows from 0.3 to 0.8.
    static const std::vector<Ridge> s_ridges{
        {830,
         260,
         0.3f,
         Rgb(0x8fa3a8),
         {{40, 300, 60}, {165, 400, 52}, {255, 300, 50}, {400, 170, 90}, {585, 210, 60}, {700, 300, 60}}},
        {940,
         260,
         0.45f,
         Rgb(0x74898f),
         {{-10, 420, 60}, {100, 330, 50}, {330, 250, 60}, {470, 150, 80}, {655, 420, 46}, {735, 330, 50}}},
        {1070,
         250,
         0.62f,
         Rgb(0x546a70),
         {{35, 380, 52}, {140, 220, 60}, {250, 110, 90}, {560, 170, 70}, {690, 360, 50}}},
        {1190,
         170,
         0.8f,
         Rgb(0x3c4f53),
         {{-20, 270, 70}, {90, 120, 70}, {230, 40, 110}, {500, 50, 90}, {640, 140, 60}, {740, 240, 50}}},
    };
    return s_ridges;
}

float Top(const Ridge& ridge, float x) {
    float height = 0;
    // The tallest peak wins instead of the sum, so close neighbours don't pile up. One half width
    // from its centre a peak keeps exp(-0.7), about half its height; at two, about a fortieth.
    for (const Vec3& peak : ridge.peaks)
        height = std::max(height, peak.y * std::exp(-std::pow(std::abs(x - peak.x) / peak.z, 2.4f) * 0.7f));
    const float jagged =
        (Clouds({x / 26, ridge.base}) - 0.5f) * 60 + (Clouds({x / 6, ridge.base}) - 0.5f) * 12;
    // The roughness has a quarter of its strength on flat ground and all of it from a height of
    // 150, so the feet of the peaks stay smooth.
    return ridge.base - height - jagged * std::min(1.0f, 0.25f + height / 200);
}

Vec4 Scenery(Vec2 at) {
    Vec4 color = glm::mix(Rgb(0xdfd3bb), kMist,
                          glm::smoothstep(0.0f, 700.0f, at.y + (Clouds(at / 240.0f) - 0.5f) * 200));
    const float sun = glm::length(at - Vec2(500, 415));
    color = glm::mix(color, Rgb(0xe9b79c), 0.5f * std::exp(-std::max(sun - 62, 0.0f) / 60));
    // The smoothstep edges run from high to low, which gives 1 within 61 units of the centre and 0
    // beyond 63: a soft rim. The last factor thins the disc from 0.92 to about 0.51 between y 380
    // and 480, so its lower part sinks into haze.
    color = glm::mix(
        color, Rgb(0xc8452f),
        0.92f * glm::smoothstep(63.0f, 61.0f, sun) * (1 - 0.45f * glm::smoothstep(380.0f, 480.0f, at.y)));
    for (const Ridge& ridge : Ridges()) {
        const float below = at.y - Top(ridge, at.x);
        if (below < -1) continue;
        const float streaks = Clouds({at.x / 16 + at.y / 90, at.y / 70 + ridge.base}),
                    wash = Clouds(at / 90.0f + ridge.base);
        // A dark rim fades within a few times 14 units of the crest, the body over ridge.fade. On
        // the nearest crest, with streaks at 0.5, this gives 0.8 * 1.35 * 0.95 = 1.03, hence the
        // clamp below.
        const float ink = ridge.ink *
                          (0.35f * std::exp(-below / 14) + std::exp(-below / ridge.fade * (1.1f + wash))) *
                          (0.55f + 0.8f * streaks);
        // Where the ink runs out the stone turns to mist but stays opaque, so the foot of a ridge
        // still hides the ridges behind it.
        const Vec4 stone = glm::mix(kMist, ridge.color, std::clamp(ink, 0.0f, 1.0f));
        color = glm::mix(color, stone, glm::smoothstep(-1.0f, 1.0f, below));
    }
    // Noise makes the shoreline waver. With noise at 0.5, depth 345 is the bottom edge, 1215 + 345
    // = 1560, where the darkening of the water is complete.
    const float depth = at.y - kShore - (Clouds({at.x / 120, 7}) - 0.5f) * 16;
    const float ripples = glm::smoothstep(0.52f, 0.8f, Clouds({at.x / 150, at.y / 7}));
    const Vec4 water = glm::mix(kMist, Rgb(0x9fb2b3),
                                0.18f + 0.3f * ripples + 0.25f * glm::smoothstep(100.0f, 345.0f, depth));
    return glm::mix(color, water, glm::smoothstep(0.0f, 40.0f, depth));
}

void Boat(Drawing& d, Vec2 at) {
    const Vec4 ink = Rgb(0x2d3334);
    // Shapes are given around the boat's own origin and moved here; at {235, 1318} the hull runs
    // from x 163 to 313.
    const auto put = [&](const Shape& shape, const Paint& paint, float soft = 0) {
        d.Fill(Move(shape, at), paint, soft);
    };
    put(Ellipse({0, 16}, {74, 6}), Rgb(0x3c4f53, 0.4f), 8);
    put(Stroke({{-72, -6, 1.5f}, {-40, 7, 8}, {10, 10, 11}, {52, 5, 7}, {78, -9, 1.5f}}), ink);
    put(Blob({{-30, 6}, {-26, -16}, {-4, -24}, {18, -16}, {22, 6}}), {Rgb(0x77654d), Rgb(0x4a3d30)});
    for (const float x : {-18.0f, -4.0f, 10.0f})
        put(Stroke({{x - 2, 4, 1}, {x, -20, 1}}), Rgb(0x2d3334, 0.5f));
    put(Stroke({{46, 4, 9}, {47, -12, 9}, {46, -22, 5}}), Rgb(0x4f6a75));
    put(Polygon({{33, -24}, {46, -34}, {60, -24}}, 0.5f), Rgb(0xa8844f));
    put(Stroke({{34, -44, 1}, {56, -2, 1.6f}, {70, 26, 1}}), ink);
}

void Needles(Drawing& d, Vec2 at, float size) {
    constexpr int kCount = 34;
    for (int i = 0; i < kCount; ++i) {
        const float random = Noise({at.x + static_cast<float>(i) * 7.3f, at.y});
        // A needle gets a slot of 176 / 34, about 5.2 degrees, and noise from 0 to 1 shifts it
        // within; negative angles point up the page. The same number sets length and colour, so
        // longer needles are paler.
        const float angle = (-178 + 176 * (static_cast<float>(i) + random) / kCount) * kDegree;
        const Vec2 tip = at + size * (0.75f + 0.4f * random) * Vec2(std::cos(angle), std::sin(angle) * 0.62f);
        d.Fill(Stroke({{at, 1.6f}, {(at + tip) / 2.0f, 1.7f}, {tip, 0.3f}}),
               glm::mix(Rgb(0x1f2d2b, 0.85f), Rgb(0x47605a, 0.85f), random));
    }
}

void Pine(Drawing& d) {
    const Vec4 bark = Rgb(0x2b2a28);
    const Shape wood = Stroke({{742, 1390, 44},
                               {690, 1320, 30},
                               {676, 1240, 24},
                               {640, 1180, 18},
                               {628, 1110, 12},
                               {590, 1060, 6}}) |
                       Stroke({{682, 1260, 14}, {620, 1240, 9}, {560, 1246, 3}}) |
                       Stroke({{636, 1170, 10}, {690, 1120, 7}, {716, 1070, 3}}) |
                       Stroke({{632, 1130, 8}, {580, 1130, 5}, {530, 1142, 2}});
    d.Fill(Rough(wood, 2.2f, 9), bark);
    for (const Vec3& at :
         {Vec3(560, 1252, 40), Vec3(600, 1236, 44), Vec3(640, 1246, 38), Vec3(530, 1146, 36),
          Vec3(568, 1134, 42), Vec3(606, 1140, 34), Vec3(590, 1066, 40), Vec3(622, 1082, 38),
          Vec3(560, 1078, 32), Vec3(716, 1078, 40), Vec3(690, 1104, 42), Vec3(662, 1150, 32)})
        Needles(d, Vec2(at), at.z);
}

void Foreground(Drawing& d) {
    const Shape rock = Rough(
        Blob({{430, 1580}, {500, 1500}, {560, 1470}, {610, 1410}, {680, 1370}, {760, 1350}, {780, 1600}}), 10,
        34);
    d.Fill(rock, {Rgb(0x3b4a4d), Rgb(0x76878a)});
    // Keeps the dabs inside the rock. It must be lifted before Pine, whose crown stands well above
    // the rock.
    d.Clip(rock);
    for (int i = 0; i < 90; ++i) {  // dabs of a half-dry brush, down the slope
        const float along = static_cast<float>(i), size = 0.5f + Noise({along * 2.3f, 5});
        const Vec2 at(440 + 330 * Noise({along * 3.1f, 2}), 1350 + 230 * Noise({along * 5.7f, 9}));
        d.Fill(Rough(Stroke({{at, 1}, {at + size * Vec2(-10, 16), 6 * size}, {at + size * Vec2(-34, 30), 1}}),
                     3, 5),
               Rgb(0x1d2728, 0.16f + 0.2f * Noise({along * 1.7f, 11})), 2 + 5 * size);
    }
    d.Unclip();
    Pine(d);
    for (int i = 0; i < 30; ++i) {  // reeds
        const float along = static_cast<float>(i), x = 150 * Noise({along * 4.3f, 21}) - 8;
        const float lean = 70 * Noise({along * 2.9f, 3}) - 18, height = 70 + 110 * Noise({along * 6.1f, 13});
        // Rooted at 1570, below the edge at 1560, so the lower ends of the stems don't show.
        d.Fill(Stroke({{x, 1570, 2.6f},
                       {x + lean * 0.25f, 1560 - height * 0.6f, 2.8f},
                       {x + lean, 1560 - height, 0.3f}}),
               Rgb(0x3c4d4a, 0.35f + height / 400));
    }
}

void Birds(Drawing& d) {
    for (const Vec3& at : {Vec3(330, 330, 13), Vec3(365, 312, 10), Vec3(388, 338, 9), Vec3(300, 352, 8)})
        d.Fill(Stroke({{at.x - at.z, at.y - at.z * 0.5f, 0.5f},
                       {at.x - at.z * 0.4f, at.y - at.z * 0.45f, 2},
                       {at.x, at.y, 2.2f},
                       {at.x + at.z * 0.5f, at.y - at.z * 0.5f, 2},
                       {at.x + at.z * 1.1f, at.y - at.z * 0.3f, 0.5f}}),
               Rgb(0x3a4446));
}

}  // namespace

Drawing PaintLandscape() {
    Drawing drawing(720, 1560, 1.25f);
    drawing.Cover(Scenery);
    Birds(drawing);
    Boat(drawing, {235, 1318});
    Foreground(drawing);
    return drawing;
}
