/*
 * Turns orders left in a BiologyObjectHelper into steps of a creature's walk. Callers write a
 * dash, a destination or a push force into the helper; the actions find it by climbing from their
 * own scene object through its parents, and move the creature or the monsters around it. The dash
 * and the push force are used up: the dash is reset when its state ends, the force is set to 0
 * once it is read. BiologyTranslate and BiologyPush take their distances from their own fields
 * instead.
 */
#include "Brisol/world/MovementActions.h"

#include "Brisol/world/CMonster.h"
#include "Brisol/world/Targets.h"
#include "PellorEngine/HitPointFeedbackParam.h"
#include "PellorEngine/StateMachine.h"

namespace {

// The distance is measured again here, so nothing beyond the radius gets through. DoExplosion
// relies on that: its factor 1 - distance / radius would turn negative outside and pull monsters
// in.
std::vector<CMonster*> MonstersAround(const CBiology& creature, float radius) {
    std::vector<CMonster*> monsters;
    for (CBiology* other : GetNearestBiologys(creature, {.fCircleRadius = radius}))
        if (auto* monster = dynamic_cast<CMonster*>(other);
            monster && glm::distance(monster->GetPlace(), creature.GetPlace()) <= radius)
            monsters.push_back(monster);
    return monsters;
}

}  // namespace

BiologyObjectHelper& BiologyObjectHelper::AddBilogyHelperObject(CBiology& creature) {
    // A second call finds the same helper and sets its creature anew; orders already in it stay.
    BiologyObjectHelper& helper = *creature.GetFigure().Root().GetOrAdd<BiologyObjectHelper>();
    helper.m_creature = &creature;
    return helper;
}

void BiologyObjectHelper::UpdateTranslateData(Vec2 vForward, float fTranslateSpeed, float fTransDistance) {
    m_vTranslateDir = vForward;
    m_fTranslateSpeed = fTranslateSpeed;
    m_fNeedTransDistance = fTransDistance;
}

void BiologyObjectHelper::UpdateHitPointFeedbackData(const HitPointFeedbackParam& param) {
    m_fPushForce = param.m_fForcePush;
}

BiologyObjectHelper* MovementAction::Orders() {
    // The search ends at the nearest helper above and is kept in m_orders, so later calls skip the
    // climb while that reference holds.
    for (SceneObject* at = Owner(); at && !m_orders; at = at->Parent())
        m_orders = at->Get<BiologyObjectHelper>();
    return m_orders && m_orders->m_creature ? m_orders.Get() : nullptr;
}

bool MovementAction::Move(Vec2 way) {
    return Orders() && Orders()->m_creature->Walk().Move(way);
}

void BiologyAssault::OnEnable() {
    m_fTranslated = 0;
    // The length is fixed here, while speed and direction are read from the helper in each frame.
    m_fNeedTransDistance = Orders() ? Orders()->m_fNeedTransDistance : 0;
}

void BiologyAssault::Update(const FrameTime& time) {
    if (m_fTranslated >= m_fNeedTransDistance || !Orders()) return;
    const BiologyObjectHelper& order = *Orders();
    // The last step is cut to what is left: 1 metre at 20 metres a second, with frames of 0.03 s,
    // goes 0.6 and then 0.4.
    const float step = std::min(order.m_fTranslateSpeed * static_cast<float>(time.realDelta),
                                m_fNeedTransDistance - m_fTranslated);
    // A blocked step counts as the whole length, which ends the dash.
    m_fTranslated = Move(order.m_vTranslateDir * step) ? m_fTranslated + step : m_fNeedTransDistance;
}

void BiologyAssault::OnDisable() {
    // Otherwise the next dash state would repeat this order.
    if (Orders()) Orders()->ResetTranslateData();
}

void BiologyMove::OnEnable() {
    if (Orders()) Orders()->m_vMoveTo.reset();
}

void BiologyMove::FixedUpdate(const FrameTime&) {
    constexpr float kNear = 0.2f;
    const BiologyObjectHelper* order = Orders();
    if (!order || !order->m_vMoveTo) return;
    const Vec2 way = *order->m_vMoveTo - order->m_creature->GetPlace();
    const float distance = glm::length(way);
    // The step is m_fMoveSpeed long: 2 metres away at 0.2, the way is scaled by 0.1. The limit of
    // 1 keeps it from overshooting, and kNear keeps the division away from 0.
    if (distance >= kNear) Move(way * std::min(order->m_fMoveSpeed / distance, 1.0f));
}

void BiologyTranslate::FixedUpdate(const FrameTime& time) {
    const float step = std::min(speed * static_cast<float>(time.delta), length - m_fTranslated);
    if (step <= 0) return;
    // Counted before the move and whether or not it succeeds, so an obstacle uses up the length
    // too.
    m_fTranslated += step;
    Move(direction * step);
}

void BiologyTranslate::Fields(FieldVisitor& v) {
    v("direction", direction);
    v("speed", speed);
    v("length", length);
}

void BiologyPush::FixedUpdate(const FrameTime& time) {
    if (!Orders()) return;
    const CBiology& pusher = *Orders()->m_creature;
    const float heading = pusher.Walk().Heading() * kDegree;
    // Heading 0 gives (0, 1) and 90 gives (1, 0). All monsters get this same way, not one away
    // from the pusher.
    const Vec2 way = Vec2(std::sin(heading), std::cos(heading)) * speed * static_cast<float>(time.delta);
    for (CMonster* monster : MonstersAround(pusher, radius)) monster->Walk().Move(way);
}

void BiologyPush::OnDisable() {
    const SceneObject* machine = Owner()->Parent();
    if (StateMachine* states = machine ? machine->Get<StateMachine>() : nullptr) states->SendEvent(exitEvent);
}

void BiologyPush::Fields(FieldVisitor& v) {
    v("radius", radius);
    v("speed", speed);
    v("exitEvent", exitEvent);
}

void BiologyPushForce::FixedUpdate(const FrameTime&) {
    // Comes first, so that a hit noted since the last step already moves its monsters in this one.
    DoExplosion();
    // A monster that is gone or blocked gets 0 and drops out at the countdown below; the others
    // leave after kSteps moves.
    for (Thrown& thrown : m_thrown)
        if (!thrown.monster || !thrown.monster->Walk().Move(thrown.step)) thrown.left = 0;
    std::erase_if(m_thrown, [](Thrown& thrown) { return --thrown.left <= 0; });
}

void BiologyPushForce::DoExplosion() {
    constexpr int kSteps = 10;
    if (!Orders() || Orders()->m_fPushForce <= 0) return;
    // Taking the force out makes one hit throw once, whether OnEnable or FixedUpdate sees it
    // first.
    const float force = std::exchange(Orders()->m_fPushForce, 0.0f);
    const CBiology& caster = *Orders()->m_creature;
    for (CMonster* monster : MonstersAround(caster, radius)) {
        const Vec2 away = monster->GetPlace() - caster.GetPlace();
        const float distance = glm::length(away);
        // At distance 0 there is no direction to throw in. With force 2 and radius 3, a monster
        // 1.5 away flies 2 * 0.5 = 1 metre, in ten steps of 0.1.
        if (distance > 0)
            m_thrown.push_back(
                {monster, away / distance * force * (1 - distance / radius) * (1.0f / kSteps), kSteps});
    }
}

void BiologyPushForce::Fields(FieldVisitor& v) {
    v("radius", radius);
}

void RegisterMovementActions() {
    RegisterComponent<StateMachine>();
    RegisterComponent<StateWay>();
    RegisterComponent<BiologyAssault>();
    RegisterComponent<BiologyMove>();
    RegisterComponent<BiologyTranslate>();
    RegisterComponent<BiologyPush>();
    RegisterComponent<BiologyPushForce>();
}
