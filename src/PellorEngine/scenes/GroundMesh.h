#pragma once
#include "platform/scene3d/ModelData.h"

/// What painted ground is drawn with: flat pieces in one colour, which a little chance makes uneven. Places
/// are x and z of the world, seeds tell one kind of chance from another.
class GroundMesh {
public:
    /// Between 0 and 1.
    static float Hash(int x, int y, int seed);
    /// Soft spots of that width, between 0 and 1.
    static float Noise(Vec2 at, float width, int seed);
    /// `light` multiplies the colour as light does.
    static std::uint32_t Paint(Color color, Vec3 light);
    static std::uint32_t Paint(Color color, float light) { return Paint(color, Vec3(light)); }
    /// How bright the ground is there.
    static float Grain(Vec2 at);

    /// The number of the new point.
    std::uint32_t Add(Vec2 at, float height, std::uint32_t color, Vec3 normal = {0, 1, 0});
    /// Clockwise, seen from above.
    void Triangle(std::uint32_t a, std::uint32_t b, std::uint32_t c);
    void Quad(Vec2 low, Vec2 high, float height, std::uint32_t color);
    /// A strip that is seen from both sides; nothing for one that only goes up or down.
    void Line(Vec3 from, Vec3 to, float width, std::uint32_t color);
    /// A leaf, a tuft or a pebble, turned as chance wants it.
    void Spot(Vec2 at, float height, float size, int seed, std::uint32_t color);

    std::uint32_t PointCount() const { return static_cast<std::uint32_t>(m_model.vertices.size()); }
    bool IsEmpty() const { return m_model.indices.empty(); }
    /// The finished model; the mesh is empty then.
    ModelData Take();

private:
    ModelData m_model;
};
