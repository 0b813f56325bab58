#pragma once
#include "Brisol/world/ObjectState.h"
#include "platform/Math.h"

struct CClientSkillPair;

// What creatures do on the way. They go where their Walker leads.

/// Goes to a place, or where it is steered.
class MoveState : public ObjectState {
public:
    explicit MoveState(CBiology& obj) : MoveState(obj, StateID::Move) {}
    void StartState(const FrameTime&, StateID FromId) override { m_FromCommandId = FromId; }
    void StartCommand(const FrameTime& time, StateID FromId) override;
    void CheckState(const FrameTime& time) override;
    bool PermitState(const FrameTime& time, StateID ToId) override;
    bool PermitCommand(const FrameTime& time, StateID ToId) override;

protected:
    MoveState(CBiology& obj, StateID id) : ObjectState(obj, id) {}
    /// False once it is there, or something stops it.
    bool Step(const FrameTime& time);

    StateID m_FromCommandId = StateID::Null;

    /// Nobody stays where one can't stand.
    void CorrectPos();

private:
    void StopMove();

    float m_step = 0;  // cells that it has walked since it has last told of itself
};

/// Prepares a skill, and may walk meanwhile, from cell to cell.
class RunState : public MoveState {
public:
    explicit RunState(CBiology& obj) : MoveState(obj, StateID::Guide) {}
    void StartCommand(const FrameTime& time, StateID FromId) override;
    void CheckState(const FrameTime& time) override;
    bool PermitState(const FrameTime&, StateID) override;

private:
    const CClientSkillPair* m_skill = nullptr;
};

/// Goes after its target and stays beside it, until that is gone.
class FollowState : public ObjectState {
public:
    explicit FollowState(CBiology& obj) : FollowState(obj, StateID::Follow) {}
    void StartState(const FrameTime&, StateID) override { Begin(); }
    void StartCommand(const FrameTime&, StateID) override { Begin(); }
    void CheckState(const FrameTime& time) override;
    bool PermitCommand(const FrameTime&, StateID ToId) override;

protected:
    FollowState(CBiology& obj, StateID id) : ObjectState(obj, id) {}
    /// Metres from which it is beside its target.
    virtual float Reach() const;
    /// It is beside its target.
    virtual void Arrive() {}

private:
    void Begin();

    double m_fTick = 0;  // seconds until it looks again where the target has gone
};

/// Goes to its target and talks with it.
class NavigateState : public FollowState {
public:
    explicit NavigateState(CBiology& obj) : FollowState(obj, StateID::Navigate) {}

private:
    float Reach() const override;
    void Arrive() override;
};

/// Talks with its target until one of them goes. The player only turns there: a window does the talking.
class DialogState : public ObjectState {
public:
    explicit DialogState(CBiology& obj) : ObjectState(obj, StateID::Dialog) {}
    void StartState(const FrameTime&, StateID) override { Begin(); }
    void StartCommand(const FrameTime&, StateID) override { Begin(); }
    void CheckState(const FrameTime& time) override;

private:
    void Begin();
};

/// Dashes to a place; see CBiology::DoDodge. Some skills hide it on the way.
class DodgeState : public ObjectState {
public:
    explicit DodgeState(CBiology& obj) : ObjectState(obj, StateID::Dodge) {}
    void StartCommand(const FrameTime& time, StateID FromId) override;
    void CheckState(const FrameTime& time) override;
    bool PermitCommand(const FrameTime&, StateID ToId) override { return ToId == StateID::Die; }
    void TerminalCommand(StateID FromId) override;
    void Destroy() override;

private:
    Vec2 m_goal{0};
    float m_ownSpeed = 0;  // metres a second, without the dash
    bool m_bHideMode = false;
};
