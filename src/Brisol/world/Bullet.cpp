#include "Brisol/world/Bullet.h"

#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/CBiology.h"
#include "Brisol/world/GameEffectMgr.h"
#include "PellorEngine/MathEx.h"
#include "platform/Random.h"
#include "platform/scene3d/Model.h"

namespace {

constexpr float kUsualSpeed = 30, kHangs = 1;

const EffectData* FindEffect(std::uint32_t id) {
    return CEffectTable::Instance()->GetEffect(id);
}

/// The middle of those whose model lacks the bone, or isn't there yet.
Vec3 BonePlace(CBiology& creature, const std::string& bone) {
    Model* model = creature.GetFigure().GetModel();
    if (const SceneObject* node = model ? model->Node(bone) : nullptr) return node->WorldPosition();
    return creature.GetPos() + Vec3(0, creature.GetFigure().Height() / 2, 0);
}

}  // namespace

SceneObject* Bullet::Throw(Flight flight) {
    if (!FindEffect(flight.effect)) return nullptr;
    if (flight.speed <= 0) flight.speed = kUsualSpeed;
    Bullet* bullet = SceneObject::Create("Bullet")->Add<Bullet>();
    bullet->m_hasCaster = static_cast<bool>(flight.caster);
    bullet->m_hasTarget = static_cast<bool>(flight.target);
    bullet->m_flight = std::move(flight);
    return bullet->Owner();
}

Vec3 Bullet::Goal() const {
    return m_flight.target ? BonePlace(*m_flight.target, FindEffect(m_flight.effect)->strBindBone2)
                           : m_flight.to;
}

void Bullet::Begin() {
    constexpr float kUp = 0.5f, kPatience = 5;
    const EffectData& effect = *FindEffect(m_flight.effect);
    if (m_flight.caster) m_flight.from = BonePlace(*m_flight.caster, effect.strBindBone1);
    Owner()->SetPosition(m_flight.from);
    SceneObject* shown = GameEffectMgr::Show(effect.nResID, Owner(), 0);
    if (!m_flight.isQuiet) GameEffectMgr::PlaySounds(effect, *shown);
    m_longest = kPatience * glm::distance(m_flight.from, Goal()) / m_flight.speed;
    if (!m_flight.speeds.empty()) m_longest = std::max(m_longest, m_flight.speeds.back().m_fTime * 2);
    if (m_flight.arcSeconds <= 0) return;
    m_flight.from.y += kUp;
    Random& random = Random::Shared();
    m_bulge = {random.Float(-2, 2), random.Float(0, 1), random.Float(-2, 2)};
    m_longest = kHangs + m_flight.arcSeconds;
}

void Bullet::Fly(float seconds) {
    const Vec3 here = Owner()->Position(), goal = Goal();
    Vec3 next = goal;
    if (m_flight.arcSeconds > 0) {
        const float share = std::clamp((m_time - kHangs) / m_flight.arcSeconds, 0.0f, 1.0f);
        if (share < 1)
            next = glm::mix(m_flight.from, goal, share) + m_bulge * std::sin(share * glm::pi<float>());
    } else {
        const float speed = m_flight.speeds.empty() ? m_flight.speed : ValueAt(m_flight.speeds, m_time);
        const float step = speed * seconds, left = glm::distance(here, goal);
        if (step < left) next = here + (goal - here) * (step / left);
    }
    const Vec3 way = next - here;
    if (way != Vec3(0))
        Owner()->SetEuler({-std::atan2(way.y, glm::length(Vec2(way.x, way.z))) / kDegree,
                           MathEx::HeadingOf({way.x, way.z}), 0});
    Owner()->SetPosition(next);
}

void Bullet::End(bool isThere) {
    SceneObject::Destroy(Owner());
    std::exchange(isThere ? m_flight.onHit : m_flight.onLost, {})();
}

void Bullet::Update(const FrameTime& time) {
    if ((m_hasTarget && !m_flight.target) || (m_hasCaster && !m_flight.caster)) return End(false);
    const auto seconds = static_cast<float>(time.delta);
    if ((m_flight.delay -= seconds) > 0) return;
    if (!std::exchange(m_hasBegun, true)) Begin();
    m_time += seconds;
    Fly(seconds);
    const bool isThere = Owner()->Position() == Goal();
    if (isThere || m_time >= m_longest) End(isThere);
}
