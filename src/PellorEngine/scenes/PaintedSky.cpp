/*
 * Builds the sky as one mesh around the origin: a dome of rings that closes overhead, and before
 * it three ridges of hills, each a band of its own. Build adds the rings from below upwards, so
 * the order of its calls makes the shape. OnAwake hands the result to the object's Model, while
 * OnEnable and OnDisable keep a count in Camera, so that one sky can go while another stays.
 */
#include "PellorEngine/scenes/PaintedSky.h"

#include "PellorEngine/scenes/GroundMesh.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Model.h"

namespace {

constexpr int kAround = 72;  // pieces
constexpr std::uint32_t kSkyLight = 0x80000000;

Color Mix(Color a, Color b, float part) {
    return {glm::mix(a.r, b.r, part), glm::mix(a.g, b.g, part), glm::mix(a.b, b.b, part), 1};
}

/// Rings of points, one above the other, seen from inside.
class Rings {
public:
    /// height(i) of each point, so far from the middle.
    template <typename F>
    void Add(float distance, Color color, F&& height) {
        const std::uint32_t paint = (GroundMesh::Paint(color, 1) & 0xffffff) | kSkyLight;
        const auto first = static_cast<std::uint32_t>(model.vertices.size());
        // One point more than there are pieces: the last lies on the first, and i % kAround gives
        // it the same height, so the ring closes without a gap.
        for (int i = 0; i <= kAround; ++i) {
            const float turn = static_cast<float>(i) * 6.2831853f / kAround;
            model.vertices.push_back(
                {.position = {std::sin(turn) * distance, height(i % kAround), std::cos(turn) * distance},
                 .color = paint});
        }
        constexpr std::uint32_t kRow = kAround + 1;
        // Two triangles for each piece, between this ring and the one added just before. Without
        // m_isJoined the first ring would reach for points before the model's start.
        for (std::uint32_t i = 0; m_isJoined && i < kAround; ++i)
            for (const std::uint32_t corner : {first - kRow + i, first + i, first + i + 1, first - kRow + i,
                                               first + i + 1, first - kRow + i + 1})
                model.indices.push_back(corner);
        m_isJoined = true;
    }
    /// The next ring doesn't hang together with the last one.
    void Part() { m_isJoined = false; }

    ModelData model;

private:
    bool m_isJoined = false;
};

}  // namespace

ModelData PaintedSky::Build() const {
    constexpr float kFar = 600, kDeep = -200;
    Rings rings;
    const auto at = [](float height) { return [height](int) { return height; }; };
    rings.Add(kFar, low, at(kDeep));
    for (const auto& [up, part] :
         {std::pair(0.0f, 0.0f), {0.12f, 0.25f}, {0.35f, 0.7f}, {0.8f, 1.0f}, {1.0f, 1.0f}}) {
        const float angle = up * 1.5707963f;
        rings.Add(std::cos(angle) * kFar, Mix(low, top, part), at(std::sin(angle) * kFar));
    }
    // The nearer, the darker.
    for (int range = 0; range < 3; ++range) {
        // The ranges stand at 540, 480 and 420 with heights of 75, 55 and 35, so the farther ones
        // look out over the nearer.
        const float distance = kFar - 60 * static_cast<float>(range + 1),
                    high = 75 - 20 * static_cast<float>(range);
        const Color color = Mix(low, hills, 0.35f + 0.3f * static_cast<float>(range));
        rings.Part();
        rings.Add(distance, low, at(kDeep));
        rings.Add(distance, Mix(low, color, 0.6f), at(0));
        rings.Add(distance, color, [&](int i) {
            // Counts up to 36 and back down to 1, so the ridge has near neighbours where the
            // circle closes; another row for the second half keeps it from being a mirror image.
            const Vec2 place(static_cast<float>(std::min(i, kAround - i)),
                             static_cast<float>(range * 40 + (i > kAround / 2 ? 9 : 0)));
            return high * (0.15f + 0.65f * GroundMesh::Noise(place, 7, 90) +
                           0.3f * GroundMesh::Noise(place, 2.3f, 91));
        });
    }
    rings.model.Finish();
    rings.model.isGround = true;
    return std::move(rings.model);
}

void PaintedSky::OnAwake() {
    Owner()->GetOrAdd<Model>()->SetData(std::make_shared<ModelData>(Build()));
}
void PaintedSky::OnEnable() {
    ++Camera::skies;
}
void PaintedSky::OnDisable() {
    --Camera::skies;
}

void PaintedSky::Fields(FieldVisitor& v) {
    v("top", top);
    v("low", low);
    v("hills", hills);
}
