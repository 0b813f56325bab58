/*
 * Flies an effect from its caster to a target or a fixed place and reports at the end whether it
 * arrived or was lost. Throw hands it hidden to GameEffectMgr; Update then waits out the delay,
 * calls Begin once, moves it with Fly and finishes with End. It flies either straight at a speed,
 * or hangs for a while and then follows an arc of fixed duration.
 */
#include "Brisol/world/Bullet.h"

#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/CBiology.h"
#include "Brisol/world/GameEffectMgr.h"
#include "PellorEngine/MathEx.h"
#include "platform/Random.h"
#include "platform/scene3d/Model.h"

namespace {

constexpr float kUsualSpeed = 30, kHangs = 1;
// With arcSeconds of 2 it hangs for 1 s and flies for 0.6 s, so it is over after 1.6 s.
constexpr float kOfArc = 0.3f;  // the rest of its time has passed when it begins

/// The middle of those whose model lacks the bone, or isn't there yet.
Vec3 BonePlace(CBiology& creature, const std::string& bone) {
    const Entity* entity = creature.GetFigure().GetEntity();
    if (const Model* model = entity ? entity->FindBind(bone) : nullptr) return model->NodePosition(bone);
    return creature.GetPos() + Vec3(0, creature.GetFigure().Height() / 2, 0);
}

}  // namespace

// The two flags remember who was there at the start, so that Update can tell one who has vanished
// from one who never was. They read m_flight, which must therefore be declared before them.
Bullet::Bullet(Flight flight)
    : EffectObject(flight.effect, CEffectTable::Instance()->GetEffect(flight.effect), 0),
      m_flight(std::move(flight)),
      m_hasCaster(m_flight.caster),
      m_hasTarget(m_flight.target) {
    // Begin divides by the speed, so it must be above zero.
    if (m_flight.speed <= 0) m_flight.speed = kUsualSpeed;
}

std::uint32_t Bullet::Throw(Flight flight) {
    // Without an entry in the table nothing is made and 0 comes back. The later steps use m_config
    // untested.
    if (!CEffectTable::Instance()->GetEffect(flight.effect)) return 0;
    const bool isQuiet = flight.isQuiet;
    auto bullet = std::make_unique<Bullet>(std::move(flight));
    bullet->Init(!isQuiet);
    if (Entity* entity = bullet->GetEntity()) entity->SetActive(false);  // until it is thrown
    return GameEffectMgr::AddEffect(std::move(bullet));
}

// Asked anew each frame, so the bullet follows a target that moves.
Vec3 Bullet::Goal() const {
    return m_flight.target ? BonePlace(*m_flight.target, m_config->strBindBone2) : m_flight.to;
}

void Bullet::Begin() {
    constexpr float kUp = 0.5f, kPatience = 5;
    // Taken after the delay and not when thrown, so it starts from where the caster's bone is by
    // then.
    if (m_flight.caster) m_flight.from = BonePlace(*m_flight.caster, m_config->strBindBone1);
    SetPosition(m_flight.from);
    GetEntity()->SetActive(m_flight.arcSeconds <= 0);
    Sound();
    // Five times the straight way's time: 30 away at speed 30 gives 5 s. A target that runs from
    // it can't keep it flying for ever.
    m_longest = kPatience * glm::distance(m_flight.from, Goal()) / m_flight.speed;
    if (!m_flight.speeds.empty()) m_longest = std::max(m_longest, m_flight.speeds.back().m_fTime * 2);
    if (m_flight.arcSeconds <= 0) return;
    m_flight.from.y += kUp;
    Random& random = Random::Shared();
    // Chance bends each arc differently, so several thrown together spread out.
    m_bulge = {random.Float(-2, 2), random.Float(0, 1), random.Float(-2, 2)};
    m_longest = kHangs + kOfArc * m_flight.arcSeconds;
}

void Bullet::Fly(float seconds) {
    const Vec3 here = GetPos(), goal = Goal();
    Vec3 next = goal;
    if (m_flight.arcSeconds > 0) {
        const float share = std::clamp((m_time - kHangs) / (kOfArc * m_flight.arcSeconds), 0.0f, 1.0f);
        if (share > 0) GetEntity()->SetActive(true);
        // Halfway, share 0.5, the sine is 1 and the bulge is full. At share 1 next stays the goal
        // itself, as the computed sine of pi isn't exactly 0.
        if (share < 1)
            next = glm::mix(m_flight.from, goal, share) + m_bulge * std::sin(share * glm::pi<float>());
    } else {
        const float speed = m_flight.speeds.empty() ? m_flight.speed : ValueAt(m_flight.speeds, m_time);
        const float step = speed * seconds, left = glm::distance(here, goal);
        // A step that would reach or pass the goal lands exactly on it. That also keeps left from
        // being 0 in the division.
        if (step < left) next = here + (goal - here) * (step / left);
    }
    const Vec3 way = next - here;
    // Without movement there is no direction, so the last rotation stays.
    if (way != Vec3(0))
        SetRotation(FromEuler({-std::atan2(way.y, glm::length(Vec2(way.x, way.z))) / kDegree,
                               MathEx::HeadingOf({way.x, way.z}), 0}));
    SetPosition(next);
}

void Bullet::End(bool isThere) {
    m_isOver = true;
    // The callback is emptied before it runs and m_isOver is already set, so it can't be called a
    // second time.
    std::exchange(isThere ? m_flight.onHit : m_flight.onLost, {})();
}

void Bullet::Update(const FrameTime& time) {
    if (m_isOver) return;
    // Tested before the delay, so a bullet is lost even while it waits if its caster or target has
    // gone.
    if ((m_hasTarget && !m_flight.target) || (m_hasCaster && !m_flight.caster)) return End(false);
    const auto seconds = static_cast<float>(time.delta);
    if ((m_flight.delay -= seconds) > 0) return;
    if (!std::exchange(m_hasBegun, true)) Begin();
    m_time += seconds;
    Fly(seconds);
    // An exact comparison suffices because Fly puts it on the goal itself. Running out of time
    // elsewhere counts as lost.
    const bool isThere = GetPos() == Goal();
    if (isThere || m_time >= m_longest) End(isThere);
}
