#pragma once
#include <vector>

#include "platform/scene3d/Stage.h"

struct Box;

/// Gives off small pictures that fly, grow, change their colour and vanish. An effect is an object with some
/// of these, written as a file of scene objects:
///     <object name="vfx_spark">
///       <Particles shape="Spark" glows="true" burst="12" life="0.2 0.4" speed="2 4" size="0.1 0.2">
///         <colors value="fff0c0"/> <colors value="ff802000"/>
///       </Particles>
///     </object>
/// Lengths are metres of the object's own coordinates; two numbers are the limits between which each particle
/// draws its own.
class Particles : public Visual {
public:
    enum class Shape {
        Glow,
        Ring,
        Spark,  // a star of four points
        Puff,   // a cloud of ink
        Petal,
        Slash,  // a sickle, as a blade leaves it in the air
        Disc,   // even, with a soft edge, as a shadow
    };

    Shape shape = Shape::Glow;
    bool glows = false;  // adds its light to what is behind it
    bool lies = false;   // flat, a little above the ground, else turned to the player
    float stretch = 0;   // how many seconds of its way it is drawn along; 0: it keeps its shape

    int burst = 0;          // so many at once, at the beginning and whenever it begins anew
    float rate = 0;         // and so many a second
    float duration = 1;     // seconds in which it gives them off
    bool loops = false;     // begins anew afterwards
    float delay = 0;        // seconds before the first
    bool realTime = false;  // goes on while game time stands still

    Vec3 area{0};       // half the size of the box in which they begin
    Vec2 life{1, 1};    // seconds
    Vec2 speed{0, 0};   // metres a second
    Vec2 tilt{0, 180};  // degrees between their way and straight up
    Vec3 pull{0};       // metres a second, each second
    float drag = 0;     // the part of its speed that a particle loses in a second
    Vec2 size{0.2f, 0.2f};
    Vec2 growth{1, 1};                   // times its size, at the beginning and at the end of its life
    Vec2 turn{0, 0};                     // degrees at the beginning
    Vec2 spin{0, 0};                     // degrees a second
    std::vector<Color> colors{Color()};  // from the beginning to the end of its life
    float alpha = 1;                     // fades all of them

    /// Begins anew; what flies already goes on. It does so by itself when the object appears.
    void Play();
    /// Gives off no more.
    void Stop() { m_playing = false; }
    /// Takes away at once what flies.
    void Clear() { m_particles.clear(); }
    /// Whether there is, or will be, something to see.
    bool Alive() const { return m_playing || !m_particles.empty(); }
    /// Around the particles that fly now, in the world.
    Box Reach() const;

    void OnEnable() override;
    void OnDisable() override;
    void Update(const FrameTime& time) override;
    void Collect(SceneRenderer& renderer, const StageView& view) override;
    void Fields(FieldVisitor& v) override;

private:
    struct Particle {
        Vec3 position, velocity;
        float age, life, size, angle, spin, chance;
    };
    void GiveOff(float age);

    std::vector<Particle> m_particles;
    float m_time = 0;  // since it began
    float m_due = 0;   // particles that the rate owes
    bool m_playing = false;
};
