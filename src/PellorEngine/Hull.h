#pragma once
#include "MapGenerator/MapMesh.h"

class UvMapper;

/// Fills what lies between the edges of a flat shape. Their order doesn't count; edges within the shape bound
/// holes.
class Triangulator {
public:
    struct Edge {
        Vec2 from, to;
    };
    void Add(Vec2 from, Vec2 to) { m_edges.push_back({from, to}); }
    /// Counterclockwise.
    std::vector<std::array<Vec2, 3>> Fill() const;

private:
    std::vector<Edge> m_edges;
};

/// A solid shape that can be cut through.
class Hull {
public:
    explicit Hull(MapMesh mesh) : m_mesh(std::move(mesh)) {}
    const MapMesh& Mesh() const { return m_mesh; }

    /// The part that lies where the plane's normal points, and the other one; both are closed where they were
    /// cut, with the picture that the mapper lays there. A part may be empty.
    std::pair<Hull, Hull> Split(Vec3 pointOnPlane, Vec3 normal, const UvMapper* mapper = nullptr) const;

private:
    MapMesh m_mesh;
};
