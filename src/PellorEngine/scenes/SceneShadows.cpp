/*
 * Makes flat shadows in two ways. For a whole scene, DrawSceneShadows gathers the models that cast
 * one, CoverWithShadows projects their triangles along the light onto the plane at height 0 and
 * softens the result, and LayDown spreads that picture over the ground once. For things that move,
 * MakeMovingShadow lays down a shared soft disc, and TurnShadow stretches and turns it to fit the
 * body and the light. TurnShadow has to be called again when the light or the heading changes,
 * since nothing here follows them.
 */
#include "PellorEngine/scenes/SceneShadows.h"

#include "platform/SceneObject.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/Stage.h"

namespace {

constexpr float kDots = 36;           // a metre, on scenes of usual size
constexpr float kLargest = 2048;      // picture, in dots
constexpr float kLeastHeight = 0.2f;  // of what throws a shadow

/// The picture of the shadows, as coverage.
class Shadows {
public:
    // The longer side gets at most kLargest dots: 128 by 64 metres at 36 dots would need 4608, so
    // it falls to 16 dots a metre and 2048 by 1024. The members must stay declared in this order,
    // since each is worked out from those before it. high must be greater than low.
    Shadows(Vec2 low, Vec2 high, float dots)
        : m_low(low),
          m_dots(std::min(dots, kLargest / std::max(high.x - low.x, high.y - low.y))),
          m_size((high - low) * m_dots),
          m_cover(static_cast<std::size_t>(m_size.x) * static_cast<std::size_t>(m_size.y)) {}

    // rays.y must be negative, which CoverWithShadows sees to. Each vertex slides along the light
    // down to height 0: with rays (0.6, -0.8, 0) one at height 2 goes 2.5 lengths and lands 1.5
    // metres further along x. Vertices below the ground drop straight onto the plane.
    void Add(const ModelData& model, const Mat4& toWorld, Vec3 rays) {
        m_points.clear();
        for (const ModelVertex& vertex : model.vertices) {
            const Vec3 at(toWorld * Vec4(vertex.position, 1));
            const float up = std::max(at.y, 0.0f) / -rays.y;
            m_points.push_back((Vec2(at.x + rays.x * up, at.z + rays.z * up) - m_low) * m_dots);
        }
        for (std::size_t i = 0; i + 2 < model.indices.size(); i += 3)
            if (model.vertices[model.indices[i]].color >> 24 != 0)  // no outline
                Fill(m_points[model.indices[i]], m_points[model.indices[i + 1]],
                     m_points[model.indices[i + 2]]);
    }

    /// With soft edges; the first row is the farthest one.
    ShadowCover Soft() const {
        // Weights 1, 2, 1 across and then down, 16 in all. On a straight upright edge the last
        // covered dot gets 12/16, or 191, and the first free one 4/16, or 63.
        std::vector<std::uint8_t> soft(m_cover.size()), across(m_cover.size());
        // Runs over the row ends, where it mixes in dots of the next row. Those sums are not used:
        // the loop below leaves out the first and last column, which stay 0 like the first and
        // last row.
        for (std::size_t i = 1; i + 1 < m_cover.size(); ++i)
            across[i] = static_cast<std::uint8_t>(m_cover[i - 1] + 2 * m_cover[i] + m_cover[i + 1]);
        const auto width = static_cast<std::size_t>(m_size.x);
        for (int y = 1; y + 1 < m_size.y; ++y) {
            const std::uint8_t* row = &across[Index(0, y)];
            const std::uint8_t *before = row - width, *after = row + width;
            std::uint8_t* to = &soft[Index(0, m_size.y - 1 - y)];
            for (std::size_t x = 1; x + 1 < width; ++x)
                to[x] = static_cast<std::uint8_t>((before[x] + 2 * row[x] + after[x]) * 255 / 16);
        }
        return {m_size, std::move(soft)};
    }

private:
    std::size_t Index(int x, int y) const {
        return static_cast<std::size_t>(y) * static_cast<std::size_t>(m_size.x) + static_cast<std::size_t>(x);
    }
    void Fill(Vec2 a, Vec2 b, Vec2 c) {
        const auto height = static_cast<float>(m_size.y), width = static_cast<float>(m_size.x);
        // A row counts when its middle lies within the triangle: heights from 2.3 to 5.2 take rows
        // 2 to 4, with middles 2.5 to 4.5. Clamping keeps triangles that reach beyond the picture
        // from writing outside it.
        const auto first =
            static_cast<int>(std::clamp(std::ceil(std::min({a.y, b.y, c.y}) - 0.5f), 0.f, height));
        const float last = std::min(std::max({a.y, b.y, c.y}) - 0.5f, height - 1);
        for (int y = first; static_cast<float>(y) <= last; ++y) {
            const float line = static_cast<float>(y) + 0.5f;
            float from = std::numeric_limits<float>::max(), to = -from;
            const auto cross = [&](Vec2 p, Vec2 q) {
                // Both ends on the same side: no crossing. This also leaves out level edges, whose
                // division would be by 0.
                if ((p.y <= line) == (q.y <= line)) return;
                const float x = p.x + (q.x - p.x) * (line - p.y) / (q.y - p.y);
                from = std::min(from, x);
                to = std::max(to, x);
            };
            cross(a, b);
            cross(b, c);
            cross(c, a);
            if (to < from) continue;  // the line only touches a corner
            // Sideways the rule is wider than for rows, so that thin things leave a trace: a span
            // from 3.7 to 3.8 fills dots 3 and 4.
            const float end = std::min(to + 0.5f, width - 1);
            for (int x = static_cast<int>(std::clamp(from, 0.f, width)); static_cast<float>(x) <= end; ++x)
                m_cover[Index(x, y)] = 1;
        }
    }

    Vec2 m_low;
    float m_dots;
    glm::ivec2 m_size;
    std::vector<std::uint8_t> m_cover;
    std::vector<Vec2> m_points;
};

/// How much darker the ground is where the stage's light doesn't reach it, 0 to 1.
float ShadowDarkness() {
    const Lighting& lighting = Stage::World().lighting;
    const auto brightness = [](Color color) { return 0.3f * color.r + 0.6f * color.g + 0.1f * color.b; };
    const float ambient = brightness(lighting.ambient), all = ambient + brightness(lighting.light) * 0.9f;
    // The share of light left in shadow, brought to screen brightness by the 1/2.2 power. Ambient
    // 0.3 and light 1 give 0.3 / 1.2 = 0.25, which becomes about 0.53, so the darkness is 0.47
    // times lighting.shadow. Without any light it is 0 instead of a division by 0.
    return all > 0 ? (1 - std::pow(ambient / all, 1 / 2.2f)) * lighting.shadow : 0;
}

/// A picture that lies on the ground.
void LayDown(SceneObject& object, Vec2 low, Vec2 high, std::shared_ptr<const Texture> picture) {
    const float above = Stage::World().lighting.shadowBias;
    ModelData sheet;
    for (const Vec2& corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
        const Vec2 at = glm::mix(low, high, corner);
        // v runs against z because Soft puts the row with the greatest z first.
        sheet.vertices.push_back(
            {.position = {at.x, above, at.y}, .color = 0, .uv = {corner.x, 1 - corner.y}});
    }
    sheet.indices = {0, 1, 2, 0, 2, 3};
    sheet.Finish();
    Model* model = object.Add<Model>();
    model->SetData(std::make_shared<ModelData>(std::move(sheet)));
    model->SetPicture(std::move(picture));
    model->SetAlpha(ShadowDarkness());
}

std::shared_ptr<const Texture> SoftDisc() {
    // Held weakly: shadows in use share one disc, and when the last has gone the next call makes a
    // new one.
    static std::weak_ptr<const Texture> s_disc;
    if (auto disc = s_disc.lock()) return disc;
    constexpr int kSize = 32;
    std::vector<std::uint8_t> dots;
    for (int y = 0; y < kSize; ++y)
        for (int x = 0; x < kSize; ++x) {
            // Distance of the dot's middle from the center, 1 at the rim. Full up to 0.55 and gone
            // by 0.95, so the sheet's edges don't show.
            const float far = glm::length(Vec2(x, y) + 0.5f - kSize / 2.0f) / (kSize / 2.0f);
            dots.push_back(static_cast<std::uint8_t>(255 * (1 - glm::smoothstep(0.55f, 0.95f, far))));
        }
    auto disc = std::make_shared<Texture>(kSize, kSize, Texture::Kind::Coverage);
    disc->Update(0, 0, kSize, kSize, dots.data());
    s_disc = disc;
    return disc;
}

}  // namespace

ShadowCover CoverWithShadows(const std::vector<ShadowThing>& things, Vec3 rays, Vec2 low, Vec2 high,
                             float dotsPerMetre) {
    Shadows shadows(low, high, dotsPerMetre);
    rays = glm::normalize(rays);
    // A lower light would draw shadows out to about ten times the height and more; the picture
    // then stays empty but keeps its size. Normalizing first makes the limit depend on the angle
    // alone.
    if (rays.y <= -0.1f)
        for (const auto& [model, place] : things)
            if (model && model->bounds.Moved(place).high.y > kLeastHeight) shadows.Add(*model, place, rays);
    return shadows.Soft();
}

void DrawSceneShadows(SceneObject& root, Vec2 low, Vec2 high) {
    const Vec3 rays = Stage::World().lighting.rays;
    if (glm::normalize(rays).y > -0.1f) return;
    // Gathered before the sheet is added under root, so it can't be among the things that cast.
    std::vector<ShadowThing> things;
    for (const Model* model : root.AllBelow<Model>())
        if (model->castsShadow) things.emplace_back(model->Data(), model->Owner()->LocalToWorld());
    const ShadowCover cover = CoverWithShadows(things, rays, low, high, kDots);
    const auto picture = std::make_shared<Texture>(cover.size.x, cover.size.y, Texture::Kind::Coverage);
    picture->Update(0, 0, cover.size.x, cover.size.y, cover.dots.data());
    LayDown(*SceneObject::Create("Shadows", &root), low, high, picture);
}

Model* MakeMovingShadow(SceneObject& parent) {
    SceneObject* object = SceneObject::Create("Shadow", &parent);
    // One unit to each side, so that the scale set in TurnShadow is the ellipse's half length and
    // half width in metres.
    LayDown(*object, {-1, -1}, {1, 1}, SoftDisc());
    object->SetLayer(parent.Layer());
    return object->Get<Model>();
}

// The body covers an ellipse of the ground. Its shadow is that one and all others on the way to where the
// light puts the head; a longer ellipse comes near to that.
void TurnShadow(Model& shadow, Vec3 size, float heading) {
    constexpr float kLongest = 1.5f;  // times the height
    const Vec3 rays = Stage::World().lighting.rays;
    // From the feet to the shadow of the head. The lower bound on -rays.y prevents a division by 0
    // when the light is level.
    const Vec2 way = Vec2(rays.x, rays.z) * (size.y / std::max(-rays.y, 0.1f)),
               far = glm::length(way) > kLongest * size.y ? glm::normalize(way) * (kLongest * size.y) : way;
    const Vec2 ahead(std::sin(heading * kDegree), std::cos(heading * kDegree)), aside(ahead.y, -ahead.x);
    // An ellipse is kept as the xx, xy and yy of a symmetric matrix, the sum of its half axes
    // multiplied by themselves. In this form stretching is an addition.
    const auto spread = [](Vec2 axis) { return Vec3(axis.x * axis.x, axis.x * axis.y, axis.y * axis.y); };
    const Vec3 body = spread(ahead * (size.z / 2)) + spread(aside * (size.x / 2));
    // The least value avoids a division by 0 when the light falls straight down.
    const float half = std::max(glm::length(far) / 2, 0.01f);
    const Vec2 along = far / (2 * half);
    const float reach = std::sqrt(glm::dot(body, Vec3(1, 2, 1) * spread(along)));
    // Makes the reach along the way exactly half + reach. A round body of radius 0.5 with its
    // head's shadow 2 metres off has half 1 and reach 0.5: 0.25 + 1 * (1 + 2 * 0.5) = 2.25, the
    // square of 1.5. Around a center 1 metre off, this covers -0.5 to 2.5.
    const Vec3 whole = body + spread(along) * (half * (half + 2 * reach));
    // middle + range and middle - range are the squares of the long and the short half axis.
    // Rounding can bring the second just below 0, hence the max before its root.
    const float middle = (whole.x + whole.z) / 2, range = std::hypot((whole.x - whole.z) / 2, whole.y);
    SceneObject& object = *shadow.Owner();
    object.SetScale({std::sqrt(middle + range), 1, std::sqrt(std::max(middle - range, 0.0f))});
    // The long axis lies along the object's x. The angle is negative because a positive turn about
    // y takes x towards -z.
    object.SetWorldRotation(FromEuler({0, -0.5f * std::atan2(2 * whole.y, whole.x - whole.z) / kDegree, 0}));
    constexpr float kAboveOthers = 0.02f;
    const Vec2 center = far * 0.5f;
    const SceneObject* parent = object.Parent();
    // The offset is in world directions but the position is relative to the parent, so the
    // parent's turn is taken out. The shadow must therefore have a parent, as MakeMovingShadow
    // gives it.
    object.SetPosition(glm::inverse(parent->WorldRotation()) * Vec3(center.x, kAboveOthers, center.y));
}
