#pragma once
#include <memory>

#include "Brisol/world/SeenPlaces.h"
#include "platform/Object.h"
#include "platform/draw/Image.h"

class Scene;
class SceneObject;
class Texture;

/// The present scene from above, painted from where one can walk in it. Made maps fill as the player sees
/// them.
class MapPicture {
public:
    static MapPicture& Present();

    /// Each frame: the scene may be another one, and the player may see more of it.
    void Update();
    /// Null while there is no scene.
    const std::shared_ptr<Texture>& GetTexture() const { return m_texture; }
    /// Where a place of the world lies in it: 0 to 1 from the lower left, and not beyond.
    Vec2 PartOf(Vec2 place) const { return glm::clamp((place - m_low) / m_side, 0.0f, 1.0f); }
    /// The same for the corners of all that one can walk on.
    Vec2 FloorLow() const { return m_floorLow; }
    Vec2 FloorHigh() const { return m_floorHigh; }
    /// Towns are known to everybody.
    bool IsSeen(Vec2 place) const { return !m_isMade || m_seen.IsSeen(place); }

private:
    void Enter(const Scene& scene);
    void Paint();
    /// The made map as the camera above it sees it.
    static Image Photograph();
    void ShowSeen(Vec2 low, Vec2 high);

    Ref<SceneObject> m_scene;
    Vec2 m_low{0};     // the corner with the lowest x and z
    float m_side = 1;  // metres
    Vec2 m_floorLow{0}, m_floorHigh{1};
    bool m_isMade = false;
    SeenPlaces m_seen;
    Image m_image;  // all of it
    std::shared_ptr<Texture> m_texture;
};
