/*
 * Moves characters, or shoves others, while a state of a figure is active. An action finds the
 * BiologyObjectHelper above it through Orders, reads there what was ordered, and passes its steps
 * to that helper's controller by Move; those that act on others call the controllers from Others
 * directly. OnEnable takes up or discards an order, the updates carry it out piece by piece, and
 * OnDisable resets or undoes what must not outlast the state.
 */
#include "ImitatorLib/MovementActions.h"

#include "ImitatorLib/BiologyStateBase.h"
#include "ImitatorLib/StateMachine.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/scene3d/Animator.h"

BiologyObjectHelper* MovementAction::Orders() {
    // Climbs from its own object to the nearest helper and keeps it, so later calls skip the
    // search. The controller is checked on each call, so callers may use it without a test of
    // their own.
    for (SceneObject* at = Owner(); at && !m_orders; at = at->Parent())
        m_orders = at->Get<BiologyObjectHelper>();
    return m_orders && m_orders->Controller() ? m_orders.Get() : nullptr;
}

// The dead aren't moved. The result is then the same as for an obstacle, which ends a dash.
bool MovementAction::Move(Vec2 way) {
    const BiologyStateBase* state = Orders() ? Orders()->GetBiologyStateHelper() : nullptr;
    const bool isDead = state && state->m_StateID == StateID::Die;
    return Orders() && !isDead && Orders()->Controller()->Move(way);
}

std::vector<CharacterController*> ActionOnOthers::Others() {
    std::uint32_t mask = layers.empty() ? ~0u : 0;
    // Layers 8 and 10 give 256 + 1024 = 1280. The mask of 31 keeps the shift below the width of
    // the type, beyond which it would be undefined.
    for (const int layer : layers) mask |= 1u << (layer & 31);
    return Orders() ? Orders()->Controller()->Around(radius, mask) : std::vector<CharacterController*>{};
}

void ActionOnOthers::Fields(FieldVisitor& v) {
    v("radius", radius);
    v("layers", layers);
}

SceneObject* ActionOnTarget::Target() {
    SceneObject* machine = Owner()->Parent();
    if (gameObject.empty() || !machine) return machine;
    // A name is looked up from the figure's own object, so it can lie outside the state machine's
    // branch.
    return (Orders() ? Orders()->Owner() : machine)->Below(gameObject);
}

void BiologyAssault::OnEnable() {
    m_fTranslated = 0;
    m_fNeedTransDistance = Orders() ? Orders()->m_fNeedTransDistance : 0;
}

void BiologyAssault::Update(const FrameTime& time) {
    if (m_fTranslated >= m_fNeedTransDistance || !Orders() || !Target()) return;
    const BiologyObjectHelper& order = *Orders();
    // The last step is cut to what is left: at speed 20 a frame of 0.05 seconds gives 1, but with
    // 0.4 to go just 0.4.
    const float step = std::min(order.m_fTranslateSpeed * static_cast<float>(time.realDelta),
                                m_fNeedTransDistance - m_fTranslated);
    // An obstacle counts as the whole distance, so the dash doesn't start again once the way is
    // free.
    m_fTranslated = Move(order.m_vTranslateDir * step) ? m_fTranslated + step : m_fNeedTransDistance;
}

void BiologyAssault::OnDisable() {
    if (Orders()) Orders()->ResetTranslateData();
}

void BiologyMove::OnEnable() {
    if (Orders()) Orders()->m_vMoveTo.reset();
}

void BiologyMove::FixedUpdate(const FrameTime&) {
    constexpr float kNear = 0.2f;
    const BiologyObjectHelper* order = Orders();
    if (!order || !order->m_vMoveTo) return;
    const Vec2 way = *order->m_vMoveTo - order->Controller()->Place();
    const float distance = glm::length(way);
    // The speed is a length for each fixed step, not for a second. At 0.1 and a distance of 5 the
    // factor is 0.02; the limit of 1 keeps a fast character from overshooting the place.
    if (distance >= kNear) Move(way * std::min(order->m_fMoveSpeed / distance, 1.0f));
}

void BiologyGoThrough::Update(const FrameTime&) {
    for (CharacterController* other : Others()) {  // once let pass, it is no longer among them
        other->LetPass(true);
        m_Collided.emplace_back(other);
    }
}

void BiologyGoThrough::OnDisable() {
    // LetPass counts, so each entry takes back exactly the one call made when it was added.
    // Characters that are gone are skipped.
    for (const Ref<CharacterController>& other : m_Collided)
        if (other) other->LetPass(false);
    m_Collided.clear();
}

void BiologyTranslate::Update(const FrameTime&) {
    if (!fixedUpdate) Translate(speed);
}

void BiologyTranslate::FixedUpdate(const FrameTime& time) {
    if (fixedUpdate) Translate(speed * static_cast<float>(time.delta));
}

void BiologyTranslate::Translate(float step) {
    SceneObject* target = Target();
    step = std::min(step, length - m_fTranslated);
    if (step <= 0 || !target) return;
    // Counted before the move and whether or not it succeeds, so a blocked way uses up the length
    // too. Length 1 at 0.3 a step gives 0.3, 0.3, 0.3 and 0.1.
    m_fTranslated += step;
    const Vec2 way = direction * step;
    if (Orders() && (!fixedUpdate || gameObject.empty()))
        Move(way);
    else if (fixedUpdate)
        LogWarning(target->Name() + "Need RigidBody");
    else
        target->SetWorldPosition(target->WorldPosition() + Vec3(way.x, 0, way.y));
}

void BiologyTranslate::Fields(FieldVisitor& v) {
    ActionOnTarget::Fields(v);
    v("direction", direction);
    v("speed", speed);
    v("length", length);
    v("fixedUpdate", fixedUpdate);
}

void BiologyPush::FixedUpdate(const FrameTime& time) {
    if (!Orders()) return;
    CharacterController& pusher = *Orders()->Controller();
    const Animator* animator = Orders()->GetAnimator();
    const float heading = pusher.Heading() * kDegree,
                own = animator ? animator->WalkSpeed(animator->Playing()) * animator->speed *
                                     animator->Owner()->WorldScale().x
                               : 0;
    // Sine goes to x and cosine to z, as 0 degrees looks along z; 90 degrees gives (1, 0).
    const Vec2 ahead = Vec2(std::sin(heading), std::cos(heading)) * static_cast<float>(time.delta);
    for (CharacterController* other : Others()) other->Move(ahead * (other->IsLoose() ? speed : own));
}

void BiologyPush::OnDisable() {
    const SceneObject* machine = Owner()->Parent();
    // When a change of state disables this, the machine already holds the next state, so the event
    // is matched against that state's ways.
    if (StateMachine* states = machine ? machine->Get<StateMachine>() : nullptr) states->SendEvent(exitEvent);
}

void BiologyPush::Fields(FieldVisitor& v) {
    ActionOnOthers::Fields(v);
    v("speed", speed);
    v("exitEvent", exitEvent);
}

void BiologyPushForce::FixedUpdate(const FrameTime&) {
    DoExplosion();
    for (Thrown& thrown : m_thrown)
        if (!thrown.other || !thrown.other->Move(thrown.step)) thrown.left = 0;
    std::erase_if(m_thrown, [](Thrown& thrown) { return --thrown.left <= 0; });
}

void BiologyPushForce::DoExplosion() {
    constexpr int kSteps = 10;
    const float force = Orders() && Orders()->HitPoint().m_bCaster ? Orders()->HitPoint().m_fPushForce : 0;
    if (force <= 0) return;
    const float up = Orders()->HitPoint().m_hitPointParam.m_fForceUp;
    // This runs on every fixed step, so the hit has to be used up here, after its values are read,
    // or it would throw again.
    Orders()->ResetPushForceData();
    CharacterController& caster = *Orders()->Controller();
    for (CharacterController* other : Others()) {
        const Vec2 away = other->Place() - caster.Place();
        // The throw weakens evenly towards the radius. With radius 3, force 6 and distance 1 the
        // share is 2/3, so the other goes 4 metres in ten steps of 0.4.
        const float distance = glm::length(away), share = 1 - distance / radius;
        // A distance of 0 has no direction and would divide by zero below.
        if (distance <= 0 || share <= 0) continue;  // only its side is within reach
        m_thrown.push_back({other, away / distance * force * share * (1.0f / kSteps), kSteps});
        if (up > 0) other->Rise(up * share, kSteps * World::kFixedStep);
    }
}

void RegisterMovementActions() {
    // A new action needs its line here too; the shared bases MovementAction, ActionOnOthers and
    // ActionOnTarget have none.
    RegisterComponent<StateMachine>();
    RegisterComponent<StateWay>();
    RegisterComponent<BiologyAssault>();
    RegisterComponent<BiologyMove>();
    RegisterComponent<BiologyGoThrough>();
    RegisterComponent<BiologyTranslate>();
    RegisterComponent<BiologyPush>();
    RegisterComponent<BiologyPushForce>();
    RegisterComponent<BiologyHitPoint>();
    RegisterComponent<BiologyColliderHitForce>();
    RegisterComponent<BiologyColliderController>();
    RegisterComponent<BiologyRagdoll>();
    RegisterComponent<BiologySetting>();
    RegisterComponent<BiologyStateProcess>();
    RegisterComponent<BiologyStateMsg>();
    RegisterComponent<ShakeCamera>();
    RegisterComponent<TimeScaleByAction>();
}
