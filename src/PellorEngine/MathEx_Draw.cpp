/*
 * Shows areas on the ground for developers. Each Draw function works out corners in the space of
 * whoever stands at the origin, turns them by the rotation and passes them to Fill or Line. These
 * build a mesh, and Show puts it into the scene as an object of its own, which SeenArea removes
 * again. Callers therefore keep nothing and clean up nothing.
 */
#include "PellorEngine/MathEx.h"
#include "PellorEngine/scenes/GroundMesh.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Model.h"

// What developers see of areas.

namespace {

// The height keeps the shapes from lying in the same plane as flat ground, where the two would
// flicker.
constexpr float kAbove = 0.05f, kWidth = 0.06f;

/// Gone after a moment.
class SeenArea : public Component {
public:
    void OnAwake() override { CallLater(0.2, {this, &SeenArea::End}); }

private:
    void End() { SceneObject::Destroy(Owner()); }
};

// Takes the content out of the mesh, so the caller can't go on using it.
void Show(GroundMesh& mesh) {
    SceneObject* object = SceneObject::Create("SeenArea");
    auto* model = object->Add<Model>();
    model->SetData(std::make_shared<ModelData>(mesh.Take()));
    model->SetAlpha(0.4f);
    object->Add<SeenArea>();
}

/// The corners in order around it.
void Fill(const std::vector<Vec3>& corners, Color color) {
    GroundMesh mesh;
    for (const Vec3& corner : corners)
        mesh.Add({corner.x, corner.z}, corner.y + kAbove, GroundMesh::Paint(color, 1));
    // A fan from the first corner, which must therefore see all the others. Each triangle goes in
    // both ways round, so the area shows from either side: five corners give three pairs.
    for (std::uint32_t i = 2; i < mesh.PointCount(); ++i) {
        mesh.Triangle(0, i - 1, i);
        mesh.Triangle(0, i, i - 1);
    }
    Show(mesh);
}

void Line(Vec3 from, Vec3 to, Color color) {
    GroundMesh mesh;
    const Vec3 above(0, kAbove, 0);
    mesh.Line(from + above, to + above, kWidth, GroundMesh::Paint(color, 1));
    if (!mesh.IsEmpty()) Show(mesh);
}

}  // namespace

namespace MathEx {

void DrawAreaEx(Vec3 origin, Quat rotation, float distance, float angle, Color color) {
    constexpr int kParts = 24;
    std::vector<Vec3> corners{origin};
    for (int i = 0; i <= kParts; ++i) {
        // Spreads the turns evenly around straight ahead: an angle of 60 goes from -30 to 30 in
        // steps of 2.5.
        const float turn = angle * (static_cast<float>(i) / kParts - 0.5f);
        corners.push_back(origin + rotation * FromEuler({0, turn, 0}) * Vec3(0, 0, distance));
    }
    // Without an opening all tips fall together and the triangles would have no area, so a line
    // stands in for them.
    if (angle > 0)
        Fill(corners, color);
    else
        Line(origin, corners.back(), color);
}

void DrawRect(Vec3 origin, Quat rotation, float halfWidth, float halfHeight, float distance) {
    std::vector<Vec3> corners;
    for (const Vec2& corner : {Vec2(-1, 1), Vec2(1, 1), Vec2(1, -1), Vec2(-1, -1)})
        corners.push_back(origin +
                          rotation * Vec3(corner.x * halfWidth, 0, distance + corner.y * halfHeight));
    Fill(corners, kRed);
}

void DrawArea(Vec3 origin, Quat rotation, float distance, float angle) {
    const auto tip = [&](float turn) {
        return origin + rotation * FromEuler({0, turn, 0}) * Vec3(0, 0, distance);
    };
    // The angle goes to each side, so the fan opens twice as far as DrawAreaEx with the same
    // number. Each line becomes an object of its own.
    for (const float turn : {0.0f, -angle, angle}) Line(origin, tip(turn), kRed);
    Line(tip(-angle), tip(angle), kRed);
}

}  // namespace MathEx
