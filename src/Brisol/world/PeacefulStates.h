#pragma once
#include "Brisol/world/ObjectState.h"

// What creatures do while nobody fights them and they go nowhere.

/// Looks around, once.
class IdleState : public ObjectState {
public:
    explicit IdleState(CBiology& obj) : ObjectState(obj, StateID::Idle) {}
    void CheckState(const FrameTime& time) override;

private:
    bool m_bSync = false;
};

/// Stands there, and looks around after some seconds.
class StandState : public ObjectState {
public:
    explicit StandState(CBiology& obj) : ObjectState(obj, StateID::Stand) {}
    void StartState(const FrameTime& time, StateID) override { Begin(time); }
    void StartCommand(const FrameTime& time, StateID) override { Begin(time); }
    void CheckState(const FrameTime& time) override;

private:
    void Begin(const FrameTime& time);

    bool m_isHeld = false;  // by a status
};

/// Asks the creature what to do next.
class AutoState : public ObjectState {
public:
    explicit AutoState(CBiology& obj) : ObjectState(obj, StateID::Auto) {}
    void StartState(const FrameTime&, StateID FromId) override { m_fromId = FromId; }
    void StartCommand(const FrameTime&, StateID FromId) override { m_fromId = FromId; }
    void CheckState(const FrameTime& time) override;

private:
    StateID m_fromId = StateID::Null;
};

/// Gets on its mount, and goes on with what it did.
class RidingState : public ObjectState {
public:
    explicit RidingState(CBiology& obj) : ObjectState(obj, StateID::Riding) {}
    void StartCommand(const FrameTime& time, StateID FromId) override;
    void CheckState(const FrameTime& time) override;
    bool PermitCommand(const FrameTime&, StateID ToId) override { return ToId != StateID::Die; }

private:
    StateID m_fromCommandId = StateID::Null;
};

/// Gathers something for as long as CBiology::DoPick has said. After a blow it takes only what is left.
class PickState : public ObjectState {
public:
    explicit PickState(CBiology& obj) : ObjectState(obj, StateID::Pick) {}
    void StartState(const FrameTime&, StateID) override { Begin(); }
    void StartCommand(const FrameTime&, StateID) override { Begin(); }
    void CheckState(const FrameTime& time) override;
    bool PermitCommand(const FrameTime&, StateID ToId) override {
        return ToId != StateID::Pick && ToId != StateID::Dance;
    }

private:
    void Begin();
};

/// Dances until something else comes. The player needs some practice for it.
class DanceState : public ObjectState {
public:
    explicit DanceState(CBiology& obj) : ObjectState(obj, StateID::Dance) {}
    void StartState(const FrameTime&, StateID FromId) override { Begin(FromId); }
    void StartCommand(const FrameTime&, StateID FromId) override { Begin(FromId); }
    bool PermitState(const FrameTime&, StateID ToId) override { return ToId != StateID::Dance; }
    bool PermitCommand(const FrameTime&, StateID ToId) override { return ToId != StateID::Dance; }

private:
    void Begin(StateID FromId);
};

/// Stops on its way to turn to another place.
class ManualState : public ObjectState {
public:
    explicit ManualState(CBiology& obj) : ObjectState(obj, StateID::Manual) {}
    void CheckState(const FrameTime& time) override;
};
