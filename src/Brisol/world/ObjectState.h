#pragma once
#include <cstdint>

class CBiology;
struct CClientSkillPair;

/// What creatures do. The numbers are those of the data.
enum class StateID : std::int32_t {
    Null = 0,
    Idle = 1,       // looks around, once
    Stand = 2,      // for some seconds
    Move = 3,       // on its way to a place
    Auto = 5,       // decides what to do next
    BattleIng = 7,  // ready for the next blow
    Attack = 9,
    EndAttack = 10,
    Strike = 11,  // has been hit
    Die = 13,
    Pick = 16,    // gathers or picks up
    Born = 22,    // appears
    Manual = 25,  // is steered by hand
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
    /// The same with the movement of a skill.
    bool Attack(const CClientSkillPair& skill);
    /// Otherwise a walk waits until it can go on.
    bool CanWalk() const;
    /// After the creature has walked. Seconds of game time.
    void Update(double seconds);

private:
    void Start(StateID id);
    void GoOn();
    /// Until the clip's end; one that the figure lacks is over at once.
    void PlayOnce(const char* clip);

    CBiology& m_owner;
    StateID m_id = StateID::Null;
    const CClientSkillPair* m_skill = nullptr;
    double m_time = 0, m_length = 0;  // seconds in this state, and how many it takes
};
