/*
 * Lays a flat sheet with a picture of ripples over a rectangle of water. The picture is white all
 * over and differs only in alpha; it is painted from hashed numbers and shared by the sheets that
 * are alive. OnAwake takes the sheet's corners from size, so size has to be set before.
 */
#include "PellorEngine/scenes/PaintedWater.h"

#include "PellorEngine/scenes/GroundMesh.h"
#include "platform/SceneObject.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/Model.h"

namespace {

constexpr float kPicture = 8;  // metres of water that the picture shows

/// Thin strokes of a brush along the way of the water; the picture fits to itself on all sides.
Image PaintRipples() {
    constexpr int kSide = 256, kStrokes = 46;
    Image picture{kSide, kSide, Bytes(std::size_t{kSide} * kSide * 4, 255)};
    for (std::size_t i = 3; i < picture.pixels.size(); i += 4) picture.pixels[i] = 0;
    const auto chance = [](int stroke, int seed) { return GroundMesh::Hash(stroke, seed, 31); };
    for (int stroke = 0; stroke < kStrokes; ++stroke) {
        const float length = glm::mix(24.0f, 84.0f, chance(stroke, 0)), wave = 3 * chance(stroke, 1),
                    strength = glm::mix(50.0f, 150.0f, chance(stroke, 2));
        const int left = static_cast<int>(chance(stroke, 3) * kSide),
                  middle = static_cast<int>(chance(stroke, 4) * kSide);
        for (int x = 0; x < static_cast<int>(length); ++x) {
            const float part = static_cast<float>(x) / length, swell = std::sin(part * 3.14159f);
            const float height = wave * std::sin(part * 6.28318f + 6 * chance(stroke, 5));
            for (int y = -6; y <= 6; ++y) {
                const float away = std::abs(static_cast<float>(y) - height) / (0.4f + 1.5f * swell);
                // A stroke that leaves one side comes in on the other. Adding kSide keeps the row
                // from being negative: middle 2 with y -6 gives row 252.
                const int column = (left + x) % kSide, row = (middle + y + kSide) % kSide;
                auto& alpha = picture.pixels[static_cast<std::size_t>(row * kSide + column) * 4 + 3];
                const float light = strength * swell * std::max(0.0f, 1 - away);
                // Where strokes cross, the stronger one counts; a sum could run over the byte.
                alpha = std::max(alpha, static_cast<std::uint8_t>(light));
            }
        }
    }
    return picture;
}

}  // namespace

void PaintedWater::OnAwake() {
    // Weak, so the picture goes when nobody holds it any more, and the next water paints it anew.
    static std::weak_ptr<Texture> s_ripples;
    auto ripples = s_ripples.lock();
    if (!ripples) s_ripples = ripples = std::make_shared<Texture>(PaintRipples());
    const bool isWide = size.x >= size.y;
    ModelData sheet;
    for (const Vec2& corner : {Vec2(0, 1), Vec2(1, 1), Vec2(0, 0), Vec2(1, 0)}) {
        const Vec2 at = corner * size;
        // u runs along the longer side, as the strokes do. A sheet of 4 by 20 metres swaps its
        // axes and has 20 / 8 = 2.5 pictures lengthwise.
        sheet.vertices.push_back(
            {.position = {at.x, 0, at.y}, .uv = (isWide ? at : Vec2(at.y, at.x)) / kPicture});
    }
    sheet.indices = {0, 3, 2, 0, 1, 3};
    sheet.Finish();
    sheet.isGround = true;
    Model* model = Owner()->GetOrAdd<Model>();
    model->SetData(std::make_shared<ModelData>(std::move(sheet)));
    model->SetPicture(std::move(ripples));
    model->castsShadow = false;
}
