#pragma once
#include <vector>

#include "platform/Object.h"

class CBiology;

/// Whom a creature fights: one enemy at a time, and everybody whom its present blow is meant for. Those who
/// have fallen or gone are left out.
///     CBiology* enemy = wolf.GetFighter()->Targets().Target();
class FightTargets {
public:
    /// Null when there is none, or no longer.
    CBiology* Target() const;
    void SetTarget(CBiology* target) { m_target = target; }

    std::vector<CBiology*> Targets() const;
    /// The first one also becomes the target.
    void SetTargets(const std::vector<CBiology*>& targets);
    /// False for one that is there already.
    bool AddElementToTarget(CBiology& target);
    bool TargetsContainsBiology(const CBiology& target) const;
    /// The nearest of them, or null.
    CBiology* FindNearestTargetInTargets(const CBiology& from) const;

    /// Who of these has it as the target and is nearest to it, or null.
    static CBiology* GetNearesetBiologyInAttacker(const CBiology& attacked,
                                                  const std::vector<CBiology*>& attackers);

private:
    Ref<CBiology> m_target;
    std::vector<Ref<CBiology>> m_targets;
};
