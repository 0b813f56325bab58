#pragma once
#include <string>
#include <vector>

#include "PellorEngine/scenes/TerrainTypeData.h"
#include "platform/Component.h"
#include "platform/Math.h"
#include "platform/scene3d/ModelData.h"

struct TerrainSurface;

/// The ground of a hand-made scene, from its lower left corner on: areas of stone, grass, water and others.
/// Later ones lie on earlier ones; what reaches an edge of the scene goes on beyond it.
class PaintedGround : public Component {
public:
    struct Area {
        std::string kind;  // see PaintedGround.cpp; an unknown one is even
        Color color;
        Vec2 low{0}, high{0};
        void Fields(FieldVisitor& v);
    };
    /// Where a building stands: grass grows around it, and the ground along its walls is trodden.
    struct Building {
        Vec2 low{0}, high{0};
        void Fields(FieldVisitor& v);
    };
    Vec2 size{0};
    std::vector<Area> areas;
    std::vector<Building> buildings;
    float lampLight = 0;  // how brightly lamps shine on the ground around them
    std::vector<Vec2> lamps;

    /// What one sees beyond the scene's edge.
    static constexpr float kAround = 16;
    /// Water lies that much lower.
    static constexpr float kWaterDepth = 0.5f;

    /// What the ground of each square metre is.
    TerrainTypeData Types() const;
    /// With what the buildings have changed; until it is asked for again, also for another ground.
    const TerrainSurface& Surface() const;

    ModelData Build() const;
    /// What grows and lies on it, from the scene's corner on.
    ModelData Grow() const;
    void OnAwake() override;
    void Fields(FieldVisitor& v) override;
};
