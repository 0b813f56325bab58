#pragma once
#include <string>

#include "Brisol/world/ObjectState.h"

struct CClientSkillPair;
struct HitPointFeedback;
struct HitPointFeedbackParam;

/// A blow as its skill describes it: the clip, the effects around who strikes, and how long it takes. What it
/// does to others is told by WorldFights.
class AttackState : public ObjectState {
public:
    explicit AttackState(CBiology& obj) : ObjectState(obj, StateID::Attack) {}

    /// A normal attack goes on with the next step of its skill, up to the third. False before the effect of
    /// the present one, and after the last.
    bool GoOn();
    /// Seconds after which the skill's blow has struck home at the latest: when its clip tells of no hit.
    static double LatestHit(CBiology& attacker, const CClientSkillPair& skill);
    /// How often it has gone on.
    std::int32_t ComboIndex() const { return m_iComboIndex; }
    /// 0 for the event "HitPoint", 2 for "HitPoint2"; -1 for others.
    static std::int32_t GetHitPointIndex(std::string_view name);

    void StartState(const FrameTime& time, StateID) override { RegistEvent(time); }
    void StartCommand(const FrameTime& time, StateID) override { RegistEvent(time); }
    void CheckState(const FrameTime& time) override;
    bool PermitState(const FrameTime&, StateID) override { return m_bExitedAttackState; }
    bool PermitCommand(const FrameTime& time, StateID ToId) override;
    bool CheckInterrupt(const FrameTime& time) override;
    void InterruptState(const FrameTime& time) override;
    void Destroy() override;
    void OnEvent(std::string_view event) override;
    bool CanWalk() const override { return MayWalkAway(); }

private:
    /// A player needn't strike a normal attack to its end.
    bool IsNormalAttack() const;
    bool MayWalkAway() const;
    void RegistEvent(const FrameTime& time);
    void PlayAction();
    void NextStep(const FrameTime& time);
    void ExitState(const FrameTime& time);
    /// From that time on who wants to turn elsewhere needn't wait for the end.
    void CheckEffectExit(double fExitTime);
    void PlayEffect(std::int32_t effect, std::uint32_t& shown);
    void ProcessHitPoint_AllTargets(const HitPointFeedbackParam& param);
    void ProcessHitPointCaster(std::string_view event, const HitPointFeedback& step);

    const CClientSkillPair* m_newskillinfo = nullptr;
    bool m_bExitedAttackState = false;
    bool m_bStartCheckInterrupt = false;  // the clip has told of a moment
    EventID m_exit = 0, m_effectExit = 0;
    std::int32_t m_iCasterComboIndex = 0;  // whose effect comes next
    std::int32_t m_iComboIndex = 0;
    bool m_goesOn = false;
    double m_mayEndAt = 0;  // the next step needn't wait longer
    std::uint32_t m_uPlayEffect = 0, m_uHitPointEffect = 0;
};

/// The movement after a blow, where the skill names one.
class EndAttackState : public ObjectState {
public:
    explicit EndAttackState(CBiology& obj) : ObjectState(obj, StateID::EndAttack) {}
    void StartState(const FrameTime& time, StateID FromId) override;
    void CheckState(const FrameTime& time) override;
    bool PermitState(const FrameTime&, StateID ToId) override {
        return ToId == StateID::BattleIng || ToId == StateID::Navigate;
    }
    bool PermitCommand(const FrameTime&, StateID ToId) override {
        return ToId == StateID::BattleIng || ToId == StateID::Dodge || ToId == StateID::Die;
    }
    bool CanWalk() const override { return false; }
};
