#pragma once
#include <memory>
#include <vector>

#include "platform/Component.h"
#include "platform/Math.h"

class SceneRenderer;
class Stage;
class Texture;
class Widget;

/// How a stage is lit: colour times (ambient + light), then fog. Colours are parts of full light, not those
/// of pictures.
struct Lighting {
    Vec3 rays{0.47f, -0.7f, 0.54f};  // where the light goes
    Color light{0.58f, 0.51f, 0.40f};
    Color ambient{0.50f, 0.55f, 0.62f};
    bool isPerPixel = true;      // else it is worked out for the corners only
    float shadow = 1;            // how much of the light shadows take away, 0 to 1
    float shadowBias = 0.05f;    // how far above the ground they lie, in metres
    std::uint32_t layers = ~0u;  // a bit for each layer that the light reaches
    float halo = 0, flare = 0;   // how large and how bright the sun's shine in the lens is

    enum class Fog { None, Linear, Exponential, ExponentialSquared };
    Fog fog = Fog::None;
    Color fogColor{0.8f, 0.8f, 0.8f, 1};  // as on the screen
    float fogStart = 0, fogEnd = 300, fogDensity = 0.01f;

    /// What nobody has seen yet of a square of the ground lies in mist of the fog's colour: the picture's
    /// alpha is how clear it is there. Null where there is no such mist.
    std::shared_ptr<const Texture> seen;
    Vec2 seenLow{0};     // the square's corner with the lowest x and z
    float seenSide = 1;  // metres
};

/// From where a stage is seen.
struct StageView {
    Mat4 toClip{1};
    Vec3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1};  // of the camera
    Vec3 eye{0};
    std::uint32_t layers = ~0u;  // a bit for each layer that is seen
    float alpha = 1;
    bool clearsDepth = true;  // else what was drawn before hides what lies behind it
    const Lighting* lighting = nullptr;
};

/// Something with depth. It is shown by the ModelView above it, or in the world if there is none.
class Visual : public Component {
public:
    Visual() = default;
    Visual(const Visual& other) : Component(other) {}

    void OnEnable() override;
    void OnDisable() override;
    void OnParentChanged() override;

    /// Hands what it shows to the renderer; only that calls it.
    virtual void Collect(SceneRenderer& renderer, const StageView& view) = 0;

private:
    Ref<Stage> m_stage;
};

/// The things that are shown together: the world's, or those of one ModelView.
class Stage : public Object {
public:
    static Stage& World();

    const std::vector<Visual*>& Visuals() const { return m_visuals; }
    Lighting lighting;
    /// The widget that is drawn anew when the first thing comes or the last one goes.
    Ref<Widget> shownBy;

private:
    friend class Visual;
    void CountChanged(std::size_t from);
    std::vector<Visual*> m_visuals;
};
