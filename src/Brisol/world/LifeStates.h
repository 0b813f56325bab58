#pragma once
#include "Brisol/world/ObjectState.h"

// What creatures do as they come, as they die and between blows.

/// On guard, until nobody has struck for some seconds.
class BattleIngState : public ObjectState {
public:
    explicit BattleIngState(CBiology& obj) : ObjectState(obj, StateID::BattleIng) {}
    void StartState(const FrameTime&, StateID) override { Begin(); }
    void StartCommand(const FrameTime&, StateID) override { Begin(); }
    void CheckState(const FrameTime& time) override;
    bool PermitCommand(const FrameTime&, StateID ToId) override { return ToId != StateID::Stand; }

private:
    void Begin();
};

/// Lies there until somebody helps it up.
class DieState : public ObjectState {
public:
    explicit DieState(CBiology& obj) : ObjectState(obj, StateID::Die) {}
    void StartState(const FrameTime& time, StateID FromId) override { Fall(time, FromId); }
    void StartCommand(const FrameTime& time, StateID FromId) override;
    void CheckState(const FrameTime& time) override;
    bool PermitState(const FrameTime&, StateID) override { return m_Restore; }
    bool PermitCommand(const FrameTime&, StateID) override { return m_Restore; }
    void Destroy() override;
    bool CanWalk() const override { return false; }

private:
    void Fall(const FrameTime& time, StateID FromId);

    bool m_Restore = false;
};

/// Draws its weapon or puts it away, on the way too.
class WeaponState : public ObjectState {
public:
    explicit WeaponState(CBiology& obj) : ObjectState(obj, StateID::Weapon) {}
    void CheckState(const FrameTime& time) override;
    void TerminalCommand(StateID FromId) override;
};

/// Becomes another being, or itself again.
class RevingState : public ObjectState {
public:
    explicit RevingState(CBiology& obj) : ObjectState(obj, StateID::Reving) {}
    void StartCommand(const FrameTime& time, StateID FromId) override;
    void CheckState(const FrameTime& time) override;
};

/// Comes into the world.
class BornState : public ObjectState {
public:
    explicit BornState(CBiology& obj) : BornState(obj, StateID::Born) {}
    void StartState(const FrameTime&, StateID) override { Begin(); }
    void StartCommand(const FrameTime&, StateID) override { Begin(); }
    void CheckState(const FrameTime& time) override;
    void OnEvent(std::string_view event) override;
    bool CanWalk() const override { return false; }

protected:
    BornState(CBiology& obj, StateID id) : ObjectState(obj, id) {}
    virtual void Begin();
};

/// Greets a new place.
class EnterSceneState : public BornState {
public:
    explicit EnterSceneState(CBiology& obj) : BornState(obj, StateID::EnterSceneJoy) {}
    bool CanWalk() const override { return true; }

private:
    void Begin() override;
};
