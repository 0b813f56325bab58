/*
 * Keeps a single target and a list of targets apart from each other, and filters both when they
 * are read. Fallen creatures aren't removed from the fields but left out of the answers, so
 * callers should go through Target and Targets and not expect the stored list to shrink. Both
 * searches for the nearest one first build a filtered list and then hand it to Nearest.
 */
#include "Brisol/world/FightTargets.h"

#include <algorithm>

#include "Brisol/world/CBiology.h"
#include "Brisol/world/Fighter.h"

namespace {

/// The first of several that are equally near.
CBiology* Nearest(const CBiology& from, const std::vector<CBiology*>& all) {
    const auto distance = [&from](const CBiology* one) {
        return glm::distance(one->GetPlace(), from.GetPlace());
    };
    const auto found = std::min_element(all.begin(), all.end(), [&](const CBiology* a, const CBiology* b) {
        return distance(a) < distance(b);
    });
    // For an empty list min_element returns the end, which must not be dereferenced.
    return found == all.end() ? nullptr : *found;
}

}  // namespace

CBiology* FightTargets::Target() const {
    return m_target && !m_target->IsDied() ? m_target.Get() : nullptr;
}

std::vector<CBiology*> FightTargets::Targets() const {
    std::vector<CBiology*> present;
    for (const Ref<CBiology>& target : m_targets)
        if (target && target->CanBeSelected()) present.push_back(target.Get());
    return present;
}

void FightTargets::SetTargets(const std::vector<CBiology*>& targets) {
    // An empty list clears the group but leaves the single target as it was. Duplicates in the
    // list are dropped by AddElementToTarget.
    m_targets.clear();
    for (CBiology* target : targets) AddElementToTarget(*target);
    if (!targets.empty()) SetTarget(targets.front());
}

bool FightTargets::AddElementToTarget(CBiology& target) {
    // Compares the objects themselves, not their state: one that has fallen still counts as being
    // there.
    if (TargetsContainsBiology(target)) return false;
    m_targets.emplace_back(&target);
    return true;
}

bool FightTargets::TargetsContainsBiology(const CBiology& target) const {
    return std::any_of(m_targets.begin(), m_targets.end(),
                       [&target](const Ref<CBiology>& one) { return one.Get() == &target; });
}

CBiology* FightTargets::FindNearestTargetInTargets(const CBiology& from) const {
    return Nearest(from, Targets());
}

CBiology* FightTargets::GetNearesetBiologyInAttacker(const CBiology& attacked,
                                                     const std::vector<CBiology*>& attackers) {
    std::vector<CBiology*> its;
    for (CBiology* one : attackers) {
        const Fighter* fighter = one->GetFighter();
        // Target already hides the dead, so for an attacked creature that has died nobody matches
        // and the result is null.
        if (fighter && one->CanBeSelected() && fighter->Targets().Target() == &attacked) its.push_back(one);
    }
    return Nearest(attacked, its);
}
