#pragma once
#include "Brisol/world/ObjectState.h"

// What blows do to who is struck.

/// Staggers, and then goes on with what it did.
class StrikeState : public ObjectState {
public:
    explicit StrikeState(CBiology& obj) : ObjectState(obj, StateID::Strike) {}
    void StartCommand(const FrameTime& time, StateID FromId) override;
    void CheckState(const FrameTime& time) override;
    bool PermitCommand(const FrameTime& time, StateID ToId) override;
    void TerminalCommand(StateID FromId) override;
    bool CanWalk() const override { return false; }

private:
    StateID m_fromCommandId = StateID::Null;
    std::string_view m_clip;
    bool m_isStunned = false;  // and stands there until that is over
};

/// Lies on the ground, and gets up.
class DownState : public ObjectState {
public:
    explicit DownState(CBiology& obj) : ObjectState(obj, StateID::Down) {}
    void StartState(const FrameTime& time, StateID) override { Fall(time); }
    void StartCommand(const FrameTime& time, StateID) override { Fall(time); }
    bool PermitState(const FrameTime&, StateID) override { return m_Restore; }
    bool PermitCommand(const FrameTime&, StateID ToId) override { return ToId == StateID::Die || m_Restore; }
    bool CanWalk() const override { return false; }

private:
    void Fall(const FrameTime& time);

    bool m_Restore = false;
};

/// Shakes its head until something else comes: picking has brought nothing.
class ShakeState : public ObjectState {
public:
    explicit ShakeState(CBiology& obj) : ObjectState(obj, StateID::Shake) {}
    void StartCommand(const FrameTime& time, StateID) override;
    bool PermitState(const FrameTime&, StateID) override { return false; }
};

/// Is blown away, and falls where it comes down.
class BlowState : public ObjectState {
public:
    explicit BlowState(CBiology& obj) : ObjectState(obj, StateID::Blow) { m_aimStateID = StateID::Die; }
    void StartCommand(const FrameTime& time, StateID FromId) override;
    bool PermitState(const FrameTime& time, StateID ToId) override;
    bool PermitCommand(const FrameTime&, StateID ToId) override { return ToId == StateID::Die; }
    bool CanWalk() const override { return false; }
};
