/*
 * Fills the limited lists of a quest and its states, and looks states up. Each adding method goes
 * through AddUpTo, so a full list stays unchanged and the returned false is the one sign that an
 * entry was dropped.
 */
#include "Brisol/player/Quest.h"

namespace {
template <typename T>
bool AddUpTo(std::size_t count, std::vector<T>& list, const T& entry) {
    if (list.size() >= count) return false;
    list.push_back(entry);
    return true;
}
}  // namespace

bool QuestState::AddState(const Reward& need) {
    return AddUpTo(kMaxNeeds, stNextState, need);
}

bool QuestState::AddNextStateEX(const RewardEx& need) {
    return AddUpTo(kMaxNeeds, sNextStateEX, need);
}

bool QuestState::AddLevelUpNeedTips(const LevelUpNeedInfo& info) {
    return AddUpTo(kMaxNeeds, sLevelUpNeedTips, info);
}

std::string QuestState::GetNextStateExDeliverNPCName() const {
    return sNextStateEX.empty() ? std::string() : sNextStateEX.front().wszDeliverNpc;
}

bool Quest::AddReward(const Reward& reward, bool bReward) {
    return AddUpTo(kMaxRewards, bReward ? stReward : stShow, reward);
}

bool Quest::AddCancenPunish(const Reward& punish) {
    return AddUpTo(kMaxRewards, sCancenPunish, punish);
}

// A new quest already holds one state, so 19 more fit before kMaxStates is reached.
bool Quest::AddQuestState(const QuestState& state) {
    return AddUpTo(kMaxStates, stState, state);
}

// When two states share a number, the earlier one is found.
const QuestState* Quest::GetQuestState(std::int32_t nState) const {
    for (const QuestState& state : stState)
        if (state.stId == nState) return &state;
    return nullptr;
}

// Seven states give 4 steps; fewer than three give 0 instead of a negative count.
std::int32_t Quest::GetQRealStateCount() const {
    return stState.size() < 3 ? 0 : static_cast<std::int32_t>(stState.size()) - 3;
}
