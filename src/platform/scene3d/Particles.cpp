/*
 * Gives off short-lived particles and hands them to the renderer. Update moves and ages the living
 * ones, drops those whose life is over, and then adds new ones by burst and rate while the effect
 * plays. Collect turns each into a quad in the world, and Reach gives the box they fill. Positions
 * and velocities are kept in the owner's space, so particles follow when the owner moves. m_time
 * runs from -delay through 0 to duration, and m_due carries fractions of a particle from one frame
 * to the next.
 */
#include "platform/scene3d/Particles.h"

#include "platform/Random.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/ModelData.h"
#include "platform/scene3d/SceneRenderer.h"

namespace {
// For one effect; whatever would go beyond it is left out silently.
constexpr std::size_t kMost = 500;

// Limits that are equal or the wrong way round give the first: {3, 3} and {3, 0} are both 3.
float Between(Vec2 limits) {
    return limits.x < limits.y ? Random::Shared().Float(limits.x, limits.y) : limits.x;
}
Color Mix(const Color& a, const Color& b, float part) {
    const auto mix = [part](float from, float to) { return from + (to - from) * part; };
    return {mix(a.r, b.r), mix(a.g, b.g), mix(a.b, b.b), mix(a.a, b.a)};
}
}  // namespace

// Starts the clock anew but leaves particles that are still flying alone.
void Particles::Play() {
    m_playing = true;
    m_time = -delay;
    m_due = 0;
}

void Particles::OnEnable() {
    Visual::OnEnable();
    Play();
}

void Particles::OnDisable() {
    Visual::OnDisable();
    Clear();
}

// A tilt of 0 sends it straight up, 90 sideways. `age` is the time it has already lived within
// this frame; it starts as far along its way as that.
void Particles::GiveOff(float age) {
    if (m_particles.size() >= kMost) return;
    Random& random = Random::Shared();
    const float down = Between(tilt) * kDegree, around = random.Float(0, 360) * kDegree;
    const Vec3 way(std::sin(down) * std::cos(around), std::cos(down), std::sin(down) * std::sin(around));
    const Vec3 place(random.Float(-1, 1), random.Float(-1, 1), random.Float(-1, 1));
    const Vec3 velocity = way * Between(speed);
    // Life is at least a hundredth of a second, because Collect divides by it.
    m_particles.push_back({area * place + velocity * age, velocity, age, std::max(0.01f, Between(life)),
                           Between(size), Between(turn), Between(spin), random.Float(0, 1)});
}

void Particles::Update(const FrameTime& time) {
    const auto seconds = static_cast<float>(realTime ? time.realDelta : time.delta);
    for (Particle& particle : m_particles) {
        particle.age += seconds;
        particle.velocity += pull * seconds;
        // Drag can stop a particle but not turn it back: a drag of 2 over 0.6 seconds would give
        // -0.2 and is held at 0.
        particle.velocity *= std::max(0.0f, 1 - drag * seconds);
        particle.position += particle.velocity * seconds;
        particle.angle += particle.spin * seconds;
    }
    std::erase_if(m_particles, [](const Particle& particle) { return particle.age >= particle.life; });
    // Comes after the loop above, so what was given off before the end still flies on.
    if (!m_playing) return;

    const float before = m_time;
    m_time += seconds;
    if (m_time < 0) return;
    // The burst belongs to the frame in which the clock passes 0. With a delay of 0.1 and frames
    // of 0.06 it runs -0.1, -0.04, 0.02, and the third value sets it off.
    if (before <= 0)
        for (int i = 0; i < burst; ++i) GiveOff(0);
    // Just the part of the frame after the delay counts, in that example 0.02 seconds.
    m_due += rate * std::min(seconds, m_time);
    // Spreads new particles over the frame instead of in clumps. At a rate of 100 with 2.5 due,
    // two start with ages of 0.015 and 0.005, and 0.5 stays for the next frame.
    for (; m_due >= 1; --m_due) GiveOff(std::min(seconds, (m_due - 1) / rate));
    if (m_time < duration) return;
    m_time = 0;
    m_playing = loops;
}

void Particles::Collect(SceneRenderer& renderer, const StageView& view) {
    if (m_particles.empty() || !(view.layers >> Owner()->Layer() & 1)) return;
    const Mat4& place = Owner()->LocalToWorld();
    // The length of the x axis stands for the scale in all directions.
    const float scale = glm::length(Vec3(place[0]));
    const Vec3 right = lies ? glm::normalize(Vec3(place[0])) : view.right,
               up = lies ? glm::normalize(Vec3(place[2])) : view.up;
    const Vec3 above = lies ? Vec3(place[1]) * 0.02f : Vec3(0);
    for (const Particle& particle : m_particles) {
        const float part = particle.age / particle.life;
        const float half = particle.size * (growth.x + (growth.y - growth.x) * part) * scale / 2;
        Vec3 x, y;
        const Vec3 way = Mat3(place) * particle.velocity * stretch;
        const Vec3 seen = way - view.forward * glm::dot(way, view.forward);
        // Flying along the line of sight leaves next to nothing of `seen`, and normalizing that
        // would fail; such a particle is drawn unstretched.
        if (stretch > 0 && glm::length(seen) > half * 0.01f) {
            x = seen * 0.5f + glm::normalize(seen) * half;
            y = glm::normalize(glm::cross(view.forward, seen)) * half;
        } else {
            const float cos = std::cos(particle.angle * kDegree), sin = std::sin(particle.angle * kDegree);
            x = (right * cos + up * sin) * half;
            y = (up * cos - right * sin) * half;
        }
        // The colours are spread evenly over the life. With three of them, 0.75 of the life gives
        // 1.5: halfway from the second to the third.
        const float at = part * static_cast<float>(colors.size() - 1);
        const auto key = std::min(static_cast<std::size_t>(at), colors.size() - 1);
        Color color =
            Mix(colors[key], colors[std::min(key + 1, colors.size() - 1)], at - static_cast<float>(key));
        color.a *= alpha;
        renderer.Add(ParticleItem{Vec3(place * Vec4(particle.position, 1)) + above, x, y, color,
                                  static_cast<int>(shape), glows, particle.chance});
    }
}

Box Particles::Reach() const {
    // A little more than the square root of 2, so a quad fits however it is turned: at size 10 its
    // corner is 7.07 from the middle, and 7.1 is allowed.
    constexpr float kToCorner = 1.42f;
    const Mat4& place = Owner()->LocalToWorld();
    const float scale = glm::length(Vec3(place[0]));
    Box all{Vec3(place[3]), Vec3(place[3])};
    for (const Particle& particle : m_particles) {
        const float size = particle.size * std::max(growth.x, growth.y) * kToCorner +
                           glm::length(particle.velocity) * stretch;
        const Vec3 at(place * Vec4(particle.position, 1)), half(size * scale / 2);
        all = {glm::min(all.low, at - half), glm::max(all.high, at + half)};
    }
    return all;
}

void Particles::Fields(FieldVisitor& v) {
    v("shape", shape);
    v("glows", glows);
    v("lies", lies);
    v("stretch", stretch);
    v("burst", burst);
    v("rate", rate);
    v("duration", duration);
    v("loops", loops);
    v("delay", delay);
    v("realTime", realTime);
    v("area", area);
    v("life", life);
    v("speed", speed);
    v("tilt", tilt);
    v("pull", pull);
    v("drag", drag);
    v("size", size);
    v("growth", growth);
    v("turn", turn);
    v("spin", spin);
    v("colors", colors);
    // Collect counts on at least one colour, as colors.size() - 1 would wrap round for none.
    if (colors.empty()) colors.emplace_back();
}
