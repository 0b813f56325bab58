#pragma once
#include <string>
#include <vector>

#include "ImitatorLib/BiologyObjectHelper.h"

/// Moves the character to which its state machine belongs while its state lasts. The ground's borders stop
/// it.
class MovementAction : public Component {
protected:
    /// Null outside of a character's model.
    BiologyObjectHelper* Orders();
    /// False where one can't stand.
    bool Move(Vec2 way);

private:
    Ref<BiologyObjectHelper> m_orders;
};

/// One that acts on others, of some layers only if it names any.
class ActionOnOthers : public MovementAction {
public:
    float radius = 2;
    std::vector<int> layers;

    void Fields(FieldVisitor& v) override;

protected:
    std::vector<CharacterController*> Others();
};

/// One that moves an object: that of its state machine, or the one of this name in the same figure.
class ActionOnTarget : public MovementAction {
public:
    std::string gameObject;

    void Fields(FieldVisitor& v) override { v("gameObject", gameObject); }

protected:
    /// Null for an unknown name.
    SceneObject* Target();
};

/// Dashes as ordered when the state began, in real time: slow motion doesn't hold it up.
class BiologyAssault : public ActionOnTarget {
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

/// Passes through the others: nobody shoves them until the state ends.
class BiologyGoThrough : public ActionOnOthers {
public:
    void Update(const FrameTime&) override;
    void OnDisable() override;

private:
    std::vector<Ref<CharacterController>> m_Collided;
};

/// Goes along a direction of the world for a given length. Things that are no characters only move by frames.
class BiologyTranslate : public ActionOnTarget {
public:
    Vec2 direction{0, 1};
    float speed = 1, length = 1;  // metres a second, or in each frame; metres
    bool fixedUpdate = true;      // by time, not by frames

    void OnEnable() override { m_fTranslated = 0; }
    void Update(const FrameTime&) override;
    void FixedUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    void Translate(float step);

    float m_fTranslated = 0;
};

/// Shoves the others around it ahead of it, as fast as its clip goes. The event is sent when the state ends.
class BiologyPush : public ActionOnOthers {
public:
    float speed = 15;  // metres a second, of those who have lost their feet
    std::string exitEvent;

    void FixedUpdate(const FrameTime& time) override;
    void OnDisable() override;
    void Fields(FieldVisitor& v) override;
};

/// Throws back the others around it, once for each hit of its own.
class BiologyPushForce : public ActionOnOthers {
public:
    BiologyPushForce() { radius = 3; }
    void OnEnable() override { DoExplosion(); }
    void FixedUpdate(const FrameTime&) override;

private:
    struct Thrown {
        Ref<CharacterController> other;
        Vec2 step;
        int left;  // steps
    };
    void DoExplosion();

    std::vector<Thrown> m_thrown;
};

// Figures may name these in their states, too. They change nothing.

class BiologyHitPoint : public MovementAction {};
class BiologyColliderHitForce : public MovementAction {};
class BiologyColliderController : public MovementAction {};
class BiologyRagdoll : public MovementAction {};
class BiologySetting : public MovementAction {};
class BiologyStateProcess : public MovementAction {};
class BiologyStateMsg : public MovementAction {};
class ShakeCamera : public MovementAction {};
class TimeScaleByAction : public MovementAction {};

/// So that files of scene objects can name them.
void RegisterMovementActions();
