#pragma once
#include <vector>

#include "platform/Component.h"

/// Lays a picture on the surface where a model has been cut through.
class UvMapper : public Component {
public:
    struct Surface {
        std::vector<Vec2> uvs;    // one for each point
        Vec4 tangentA, tangentB;  // of the two halves, which look at each other; w: the side of the bitangent
    };
    /// The points lie in the plane of that normal, in the model's coordinates.
    Surface Map(const std::vector<Vec3>& points, Vec3 planeNormal) const;

protected:
    /// From metres along the plane to the picture.
    virtual void Place(std::vector<Vec2>& points) const = 0;
};

/// The surface fills a part of the picture.
class TargetUvMapper : public UvMapper {
public:
    Vec2 targetStart{0}, targetSize{1};
    bool square = false;           // keeps its proportions
    bool centerMeshOrigo = false;  // the model's origin is in the middle of that part

    void Fields(FieldVisitor& v) override;

protected:
    void Place(std::vector<Vec2>& points) const override;
};

/// The picture repeats, equally large on every surface.
class WorldUvMapper : public UvMapper {
public:
    Vec2 scale{1};  // pictures a metre

    void Fields(FieldVisitor& v) override { v("scale", scale); }

protected:
    void Place(std::vector<Vec2>& points) const override {
        for (Vec2& point : points) point *= scale;
    }
};
