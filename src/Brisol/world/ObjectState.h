#pragma once
#include <cstdint>
#include <string_view>

#include "Brisol/world/AttackState.h"
#include "Brisol/world/CBiologyStatusControl.h"
#include "platform/Math.h"
#include "platform/Object.h"

class CBiology;
struct CClientSkillPair;

/// What creatures do. The numbers are those of the data.
enum class StateID : std::int32_t {
    Null = 0,
    Idle = 1,       // looks around, once
    Stand = 2,      // for some seconds
    Move = 3,       // on its way to a place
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
    Manual = 25,         // is steered by hand
};

/// What a creature does at the moment, and the clip that shows it. One thing leads to the next: who stands
/// looks around now and then, who has come to a place decides anew, who was struck stays on guard for a
/// while. Walks need no command: whoever's Walker has somewhere to go walks.
class ObjectState {
public:
    explicit ObjectState(CBiology& owner) : m_owner(owner) {}
    ObjectState(const ObjectState&) = delete;

    StateID Id() const { return m_id; }
    bool IsInState(StateID id) const { return m_id == id; }
    /// From outside, at once. False when what it does now comes first: a blow is struck to its end, and the
    /// dead rise before they do anything else. `seconds` is for how long it gathers.
    bool PushCommand(StateID id, double seconds = 0);
    /// For Dialog, Follow and Navigate: with whom. It ends when they are gone, a talk also when they are far.
    bool PushCommand(StateID id, CBiology& target);
    /// The same with the movement of a skill, which some prepare first.
    bool Attack(const CClientSkillPair& skill);
    /// A normal attack goes on with its next step, see AttackState. False when it can't.
    bool ContinueAttack() { return m_id == StateID::Attack && m_attack.GoOn(); }
    /// How often it has gone on.
    std::int32_t ComboeIndex() const { return m_attack.ComboeIndex(); }
    /// Cuts a blow short; whoever strikes it is on guard then.
    void InterruptAttack();
    /// Dashes to a place. A skill with hit times hides it from the first of them on until it is there.
    bool Dodge(Vec2 place, const CClientSkillPair& skill);
    /// Has been hit. The clip is the one that the skill asks for; empty for the usual one.
    bool Strike(std::string_view clip);

    /// Loses control of itself for so many seconds: it can only be struck and die.
    void EnterHoldTime(double seconds) { m_filter.Enter(enumFilterStatus::efs_LoseControl, seconds); }
    CBiologyStatusControl& GetStatusControl() { return m_filter; }

    /// Otherwise a walk waits until it can go on.
    bool CanWalk() const;
    /// Since the last fight, or since it has drawn it.
    bool HoldsWeapon() const { return m_bHoldWeapon; }
    /// After the creature has walked. Seconds of game time.
    void Update(double seconds);
    /// The clip has come to a moment that the model's file names.
    void OnEvent(std::string_view event);

private:
    bool Refuses(StateID id) const;
    /// A blow still holds it.
    bool IsFrozen() const;
    /// Starts what somebody has ordered.
    void Obey(StateID id);
    void Start(StateID id);
    void GoOn();
    /// Until the clip's end; one that the figure lacks is over at once.
    void PlayOnce(std::string_view clip);
    /// The second one for figures without the first.
    std::string_view Either(std::string_view clip, std::string_view other) const;
    /// Whether it goes on by itself: a dash, or after somebody.
    bool Pursue();

    CBiology& m_owner;
    StateID m_id = StateID::Null;
    const CClientSkillPair* m_skill = nullptr;
    Ref<CBiology> m_target;
    Vec2 m_goal{0};                         // of a dash, or of the way after somebody
    double m_hidesAt = 0;                   // seconds after its begin
    StateID m_interrupted = StateID::Null;  // by a blow, and goes on after it
    double m_leftOfIt = 0;                  // seconds
    double m_time = 0, m_length = 0;        // seconds in this state, and how many it takes
    CBiologyStatusControl m_filter;
    AttackState m_attack{m_owner};
    bool m_bHoldWeapon = false;
};
