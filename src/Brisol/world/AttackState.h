#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "platform/Object.h"

class CBiology;
class SceneObject;
struct CClientSkillPair;

/// A blow as its skill describes it: the clips, the effects around who strikes, and how long it takes. What
/// it does to others is told by WorldFights.
class AttackState {
public:
    explicit AttackState(CBiology& attacker) : m_attacker(attacker) {}
    AttackState(const AttackState&) = delete;

    /// Null for a skill that no table knows.
    void Begin(const CClientSkillPair* skill);
    /// The movement after the blow. False for skills without one.
    bool BeginEnd();
    /// False once the present one of both is over.
    bool Update(double seconds);
    /// A normal attack goes on with the next step of its skill, up to the third. False before the effect of
    /// the present one, and after the last.
    bool GoOn();
    /// How often it has gone on.
    std::int32_t ComboeIndex() const { return m_comboe; }
    /// Effects without a time of their own and the size of the body end with it.
    void End();
    /// The clip has come to a moment that the model's file names.
    void OnEvent(std::string_view event);

    /// A player may walk away from it.
    bool IsNormalAttack() const;

private:
    void NextStep();
    /// Some skills make the body larger for a moment.
    void Grow();
    void PlayClip();
    void Show(std::int32_t effect, std::uint32_t& shown);

    CBiology& m_attacker;
    const CClientSkillPair* m_skill = nullptr;
    bool m_isActive = false, m_isEnd = false;
    double m_time = 0, m_length = 0;  // seconds
    double m_clipAt = 0;              // seconds; infinite once it plays
    std::int32_t m_step = 0;          // whose effect comes next
    std::int32_t m_comboe = 0;
    bool m_goesOn = false;
    double m_mayEndAt = 0;    // seconds; the next step needn't wait longer
    bool m_hasEvent = false;  // the clip has told of one
    float m_ownScale = 0;     // of the figure, while the skill changes it; else 0
    std::uint32_t m_castEffect = 0, m_stepEffect = 0;
};
