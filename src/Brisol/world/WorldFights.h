#pragma once

#include <vector>

#include "Brisol/world/CFormula.h"
#include "platform/Delegate.h"

class CBiology;
class SkillCastInfo;
struct CClientSkillPair;
struct MsgCastInefficacySkill;
struct MsgHeader;
struct MsgSeeAttack3;
struct MsgSeeDamage;

/// Blows between creatures of the scene, as the server tells of them: who strikes turns to the target and
/// plays the skill, the targets stagger when it strikes home, and the numbers rise from them.
class WorldFights {
public:
    static void RegisterMessages();

    /// Works out what a cast does, which has begun. It is felt where no server tells of it: without one, and
    /// when a robot player gives or takes it. The attacker already plays the skill.
    static void Strike(CBiology& attacker, SkillCastInfo& cast, const std::vector<CBiology*>& targets);
    /// The same with a cast that begins now.
    static void Strike(CBiology& attacker, const CClientSkillPair& skill,
                       const std::vector<CBiology*>& targets);
    /// Without a server a further hit point of the present cast also strikes those who have come into its
    /// reach.
    static void FillTargets(CBiology& attacker, std::int32_t nHitPointIndex);
    /// Without a server a blow at one alone is a duel, in which defence and elements count: who works it out.
    static inline Delegate<CFormula::SATResult(CBiology& attacker, CBiology& target)> TryAttack;

private:
    static void Show(CBiology& attacker, SkillCastInfo& cast, const std::vector<SAttTargetResult>& results);
    static void OnMsgSeeAttack3(const MsgHeader& header, const MsgSeeAttack3& message);
    static void OnMsgSeeDamage(const MsgHeader& header, const MsgSeeDamage& message);
    static void OnMsgCastInefficacySkill(const MsgHeader& header, const MsgCastInefficacySkill& message);
};
