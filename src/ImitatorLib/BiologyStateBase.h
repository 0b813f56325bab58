#pragma once
#include <cstdint>

#include "platform/FrameTime.h"

/// What creatures do, also as commands. The numbers are those of the data.
enum class StateID : std::int32_t {
    Null = 0,
    Idle = 1,       // looks around, once
    Stand = 2,      // for some seconds
    Move = 3,       // on its way to a place, or steered
    Dialog = 4,     // talks with somebody
    Auto = 5,       // decides what to do next
    Riding = 6,     // gets on its mount
    BattleIng = 7,  // ready for the next blow
    Guide = 8,      // prepares a skill, and may walk meanwhile
    Attack = 9,
    EndAttack = 10,
    Strike = 11,  // has been hit
    Dodge = 12,   // dashes to a place
    Die = 13,
    Weapon = 14,         // draws it, or puts it away
    Follow = 15,         // goes after somebody
    Pick = 16,           // gathers or picks up
    Reving = 17,         // becomes another being, and gets off its mount for that
    Navigate = 18,       // goes to somebody and talks
    Shake = 19,          // got nothing by picking
    Blow = 20,           // is blown away, and dies of it
    Dance = 21,          // until something else comes
    Born = 22,           // appears
    EnterSceneJoy = 23,  // greets a new place
    Down = 24,           // lies on the ground, and gets up
    Manual = 25,         // turns, or waits for the hand that steers it
    Sit = 26,
    Max = 27,
};

/// One thing that a creature does. It becomes the present one by a command from outside, or because the one
/// before it has aimed at it; it is asked before another takes its place, either way.
class BiologyStateBase {
public:
    explicit BiologyStateBase(StateID id = StateID::Null) : m_StateID(id) {}
    virtual ~BiologyStateBase() = default;
    BiologyStateBase(const BiologyStateBase&) = delete;
    BiologyStateBase& operator=(const BiologyStateBase&) = delete;

    const StateID m_StateID;
    /// What it wants to come next; its own number while it wants to go on.
    StateID m_aimStateID = StateID::Idle;

    /// In each frame, from the one on in which it begins.
    virtual void CheckState(const FrameTime&) {}
    /// It begins, since the one before has aimed at it.
    virtual void StartState(const FrameTime&, StateID /*FromId*/) {}
    /// Whether it ends now for what it aims at.
    virtual bool PermitState(const FrameTime&, StateID /*ToId*/) { return true; }
    /// It begins by a command.
    virtual void StartCommand(const FrameTime&, StateID /*FromId*/) {}
    /// Whether it ends now for a command.
    virtual bool PermitCommand(const FrameTime&, StateID /*ToId*/) { return true; }
    /// It was a command, and the present state has refused it.
    virtual void TerminalCommand(StateID /*FromId*/) {}
    /// It is the first one of a creature.
    virtual void InitCommand() {}
    /// In each frame, before anything changes.
    virtual bool CheckInterrupt(const FrameTime&) { return false; }
    /// Somebody outside cuts it short.
    virtual void InterruptState(const FrameTime&) {}
};
