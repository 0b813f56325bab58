#pragma once
#include <optional>

#include "platform/Component.h"
#include "platform/Math.h"

class CBiology;
struct HitPointFeedbackParam;

/// The orders that the movement actions below carry out, beside a creature's figure. Ways are x and z of the
/// world, in metres.
class BiologyObjectHelper : public Component {
public:
    /// Made when it is first asked for. State machines below the figure's root find it there.
    static BiologyObjectHelper& AddBilogyHelperObject(CBiology& creature);

    /// A dash, for BiologyAssault; the direction has the length 1.
    void UpdateTranslateData(Vec2 vForward, float fTranslateSpeed, float fTransDistance);
    void ResetTranslateData() { UpdateTranslateData(m_vTranslateDir, 0, 0); }
    /// A place to go to, for BiologyMove.
    void UpdateMoveToPos(Vec2 vMoveToPos) { m_vMoveTo = vMoveToPos; }
    /// The creature has struck somebody; BiologyPushForce throws back those around it.
    void UpdateHitPointFeedbackData(const HitPointFeedbackParam& param);

    Ref<CBiology> m_creature;
    Vec2 m_vTranslateDir{0};
    float m_fTranslateSpeed = 0, m_fNeedTransDistance = 0;
    std::optional<Vec2> m_vMoveTo;
    float m_fMoveSpeed = 0.2f;  // metres in each fixed step
    float m_fPushForce = 0;     // metres that it throws those beside it
};

/// Moves the creature to which its state machine belongs while its state lasts. The ground's borders stop it.
class MovementAction : public Component {
protected:
    /// Null outside of a creature's figure.
    BiologyObjectHelper* Orders();
    /// False where one can't stand.
    bool Move(Vec2 way);

private:
    Ref<BiologyObjectHelper> m_orders;
};

/// Dashes as ordered when the state began, in real time: slow motion doesn't hold it up.
class BiologyAssault : public MovementAction {
public:
    void OnEnable() override;
    void Update(const FrameTime& time) override;
    void OnDisable() override;

private:
    float m_fTranslated = 0, m_fNeedTransDistance = 0;
};

/// Goes straight to the ordered place. What was ordered before the state began doesn't count.
class BiologyMove : public MovementAction {
public:
    void OnEnable() override;
    void FixedUpdate(const FrameTime& time) override;
};

/// Goes along a direction of the world for a given length.
class BiologyTranslate : public MovementAction {
public:
    Vec2 direction{0, 1};
    float speed = 1, length = 1;  // metres a second, metres

    void OnEnable() override { m_fTranslated = 0; }
    void FixedUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    float m_fTranslated = 0;
};

/// Shoves the monsters around it ahead of it. The event is sent when the state ends.
class BiologyPush : public MovementAction {
public:
    float radius = 2, speed = 15;  // metres, metres a second
    std::string exitEvent;

    void FixedUpdate(const FrameTime& time) override;
    void OnDisable() override;
    void Fields(FieldVisitor& v) override;
};

/// Throws back the monsters around it, once for each hit of its own.
class BiologyPushForce : public MovementAction {
public:
    float radius = 3;

    void OnEnable() override { DoExplosion(); }
    void FixedUpdate(const FrameTime&) override;
    void Fields(FieldVisitor& v) override;

private:
    struct Thrown {
        Ref<CBiology> monster;
        Vec2 step;
        int left;  // steps
    };
    void DoExplosion();

    std::vector<Thrown> m_thrown;
};

/// So that files of scene objects can name them.
void RegisterMovementActions();
