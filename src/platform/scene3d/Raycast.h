#pragma once
#include <optional>
#include <vector>

#include "platform/Component.h"
#include "platform/scene3d/ModelData.h"

struct Ray {
    Vec3 origin{0}, direction{0, 0, 1};  // of length 1
    Vec3 At(float distance) const { return origin + direction * distance; }
};

struct RayHit {
    SceneObject* object;  // that has the Solid
    Vec3 point, normal;
    float distance;
};

constexpr float kAnyDistance = 10000;

/// The nearest solid thing on the ray's way. `layers` has a bit for each layer that counts.
std::optional<RayHit> RaycastNearest(const Ray& ray, std::uint32_t layers = ~0u,
                                     float distance = kAnyDistance);
/// Each solid thing on the ray's way once, the nearest first.
std::vector<RayHit> RaycastAll(const Ray& ray, std::uint32_t layers = ~0u, float distance = kAnyDistance);

/// Makes its object solid for the world's rays, which meet it from outside only. Nothing is held up by it.
/// Sizes are those of the object's own coordinates.
class Solid : public Component {
public:
    enum class Shape {
        Box,
        Capsule,  // upright: size.x is its width, size.y its height
        Mesh,     // the triangles of the object's model at rest
    };
    Shape shape = Shape::Box;
    Vec3 center{0}, size{1};
    /// Around it, in the object's own coordinates.
    Box Bounds() const;

    void OnEnable() override;
    void OnDisable() override;
    void OnParentChanged() override;
    void Fields(FieldVisitor& v) override;
};
