/*
 * Finds what a ray hits among the components that stand in one shared list while they are enabled.
 * Both searches filter that list by layer and hand each candidate to Meet, which tries its box in
 * the world first and then the exact shape in the object's own coordinates. The list holds bare
 * pointers, so a component has to leave it before it dies.
 */
#include "platform/scene3d/Raycast.h"

#include "platform/SceneObject.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/ModelView.h"
#include "platform/scene3d/TriangleTree.h"

namespace {

std::vector<Solid*>& Solids() {
    static auto* s_solids = new std::vector<Solid*>;
    return *s_solids;
}

using Hit = TriangleTree::Hit;

std::optional<Hit> MeetBox(const Box& box, Vec3 origin, Vec3 direction, float distance) {
    const std::optional<float> at = EnterBox(box, origin, 1.0f / direction, distance);
    if (!at || *at == 0) return std::nullopt;  // it begins inside
    // Measured in parts of the box's size, the place is about 0.5 from the middle on the axis of
    // the face it lies on. In a box of 2 by 4 by 2 around 0, (1, 1, 0) gives (0.5, 0.25, 0), so
    // the normal is +x. The lower limit keeps a flat box from a division by zero.
    const Vec3 from = (origin + direction * *at - box.Center()) / glm::max(box.Size(), Vec3(1e-6f));
    Vec3 normal(0);
    const Vec3 size = glm::abs(from);
    const int axis = size.x > size.y && size.x > size.z ? 0 : size.y > size.z ? 1 : 2;
    normal[axis] = from[axis] > 0 ? 1.0f : -1.0f;
    return Hit{*at, normal};
}

std::optional<Hit> MeetCapsule(Vec3 center, Vec3 size, Vec3 origin, Vec3 direction, float distance) {
    // A size of 1 by 2 gives a radius of 0.5 and a tube that reaches 0.5 up and down; one wider
    // than high has a reach of 0 and is a ball. size.z has no say.
    const float radius = std::min(size.x, size.y) / 2, reach = size.y / 2 - radius;
    const Vec3 from = origin - center;
    std::optional<Hit> nearest;
    // Both solve |p + t d| = radius, for the upright tube without y.
    const auto meet = [&](Vec3 p, Vec3 d, bool tube) {
        const float a = glm::dot(d, d), b = glm::dot(p, d), c = glm::dot(p, p) - radius * radius;
        const float root = b * b - a * c;
        if (a <= 0 || root < 0) return;
        // The smaller root is where the ray enters. A ray straight up has a = 0 for the tube and
        // can meet the two balls only.
        const float at = (-b - std::sqrt(root)) / a;
        const Vec3 place = from + direction * at;
        if (at < 0 || at > distance || (tube && std::abs(place.y) > reach)) return;
        // Shortens the limit for the pieces still to come, so a farther one can't replace this
        // hit.
        distance = at;
        nearest = {at, place - Vec3(0, std::clamp(place.y, -reach, reach), 0)};
    };
    const Vec3 flat(1, 0, 1);
    const float outside = glm::length(from - Vec3(0, std::clamp(from.y, -reach, reach), 0));
    if (outside <= radius) return std::nullopt;
    meet(from * flat, direction * flat, true);
    meet(from - Vec3(0, reach, 0), direction, false);
    meet(from + Vec3(0, reach, 0), direction, false);
    return nearest;
}

std::optional<RayHit> Meet(const Solid& solid, const Ray& ray, float distance) {
    SceneObject* object = solid.Owner();
    const Mat4& toWorld = object->LocalToWorld();
    const Model* model = solid.shape == Solid::Shape::Mesh ? object->Get<Model>() : nullptr;
    const Box box = solid.Bounds();
    if (!EnterBox(box.Moved(toWorld), ray.origin, 1.0f / ray.direction, distance)) return std::nullopt;
    // In the object's own coordinates, where the ray takes as long as in the world.
    const Mat4 toObject = glm::inverse(toWorld);
    const Vec3 origin(toObject * Vec4(ray.origin, 1)), direction(toObject * Vec4(ray.direction, 0));
    std::optional<Hit> hit;
    if (solid.shape == Solid::Shape::Box)
        hit = MeetBox(box, origin, direction, distance);
    else if (solid.shape == Solid::Shape::Capsule)
        hit = MeetCapsule(solid.center, solid.size, origin, direction, distance);
    else if (model && model->Data())
        hit = model->Data()->Triangles().Nearest(origin, direction, distance);
    if (!hit) return std::nullopt;
    // Normals need the transposed inverse, or uneven scale would tilt them off the surface. The
    // capsule's comes in with the length of its radius.
    const Vec3 normal = glm::normalize(glm::transpose(Mat3(toObject)) * hit->normal);
    return RayHit{object, ray.At(hit->distance), normal, hit->distance};
}

}  // namespace

std::optional<RayHit> RaycastNearest(const Ray& ray, std::uint32_t layers, float distance) {
    std::optional<RayHit> nearest;
    for (const Solid* solid : Solids())
        if (layers >> solid->Owner()->Layer() & 1)
            if (const auto hit = Meet(*solid, ray, nearest ? nearest->distance : distance)) nearest = hit;
    return nearest;
}

std::vector<RayHit> RaycastAll(const Ray& ray, std::uint32_t layers, float distance) {
    std::vector<RayHit> all;
    for (const Solid* solid : Solids())
        if (layers >> solid->Owner()->Layer() & 1)
            if (const auto hit = Meet(*solid, ray, distance)) all.push_back(*hit);
    std::stable_sort(all.begin(), all.end(),
                     [](const RayHit& a, const RayHit& b) { return a.distance < b.distance; });
    return all;
}

Box Solid::Bounds() const {
    const Model* model = shape == Shape::Mesh ? Owner()->Get<Model>() : nullptr;
    return model ? model->Bounds() : Box{center - size * 0.5f, center + size * 0.5f};
}

void Solid::OnEnable() {
    // Rays belong to the world; in windows one touches widgets.
    if (!Owner()->GetAbove<ModelView>()) Solids().push_back(this);
}

void Solid::OnDisable() {
    std::erase(Solids(), this);
}

// A new parent can bring it under a ModelView or out of one. Leaving first keeps it from standing
// in the list twice.
void Solid::OnParentChanged() {
    if (!Running()) return;
    OnDisable();
    OnEnable();
}

void Solid::Fields(FieldVisitor& v) {
    v("shape", shape);
    v("center", center);
    v("size", size);
}
