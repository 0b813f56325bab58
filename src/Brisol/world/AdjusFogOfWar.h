#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "platform/Component.h"
#include "platform/Math.h"

class SeenPlaces;
class Texture;

/// What the maps of the present scene show of the world.
struct CAdjustSceneInfo {
    Vec3 m_vecSceneSize{0}, m_vecSceneMin{0};
    static CAdjustSceneInfo& Current() {
        static CAdjustSceneInfo s_current;
        return s_current;
    }
};

/// Mist over all that the player hasn't seen yet of a made map; it stands on the scene's root and goes with
/// the scene. Where the player comes it clears up, and stays so. A scene that brings a camera and a mask for
/// its mist names them here: they are laid over its ground.
class AdjusFogOfWar : public Component {
public:
    /// Lies over the square that begins at that corner. What has been seen before is clear at once.
    void Adjust(const SeenPlaces& seen, Vec2 low, float side);
    /// Something new has been seen: the mist there withdraws within a second.
    void Reveal(const SeenPlaces& seen);
    void OnEnable() override;
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    void Show();

    std::vector<Ref<SceneObject>> m_SceneModel;  // the ground
    Ref<SceneObject> m_Camera, m_MaskPlane;
    Vec3 m_vecOffset{0};          // of the mask, from a single ground
    Ref<SceneObject> TerrainObj;  // counts instead of the models

    Vec2 m_low{0};
    float m_side = 1;                           // metres
    int m_cells = 1;                            // along each side
    std::vector<std::uint8_t> m_clear, m_goal;  // of each cell, 0 to 255
    std::shared_ptr<Texture> m_mask;
};

/// Clears the mist of a scene's own mask around its object.
class FogOfWarPlayer : public Component {
public:
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    Ref<SceneObject> FogOfWarPlane;  // the mask
    int Number = 1;
    float m_reach = 10;  // metres
};
