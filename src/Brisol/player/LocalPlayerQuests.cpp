// Whether the player has done what quests ask for, and what variables say of the way through the game.
#include "Brisol/config/SystemCommon.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/WorldMapTables.h"

namespace {

// A need of a type not listed here counts as unmet, so a quest state that asks for it can't be
// done by this check.
bool IsMet(const LocalPlayer& player, const Reward& need) {
    switch (need.byType) {
        case eRewardType::eReward_Var:
            return player.GetCharVar(need.wVar) >= need.nValue;
        case eRewardType::eReward_Item:
            // An item that the tables don't know counts as unmet, even with an nValue of 0 that
            // any count would satisfy.
            return CItemDetail::GetTheItemDetail()->GetItemByID(need.ustItemID) &&
                   player.GetItemCount(need.ustItemID) >= need.nValue;
        default:
            return false;
    }
}

// The kinds of need are tried in order and the first one present decides. All of stNextState must
// be met; only when that is empty does a single entry of sNextStateEX suffice. With two needs in
// stNextState and one met, the state isn't done, whatever sNextStateEX says.
bool IsMet(const LocalPlayer& player, const QuestState& state) {
    const auto met = [&player](const Reward& need) { return IsMet(player, need); };
    if (!state.stNextState.empty())
        return std::all_of(state.stNextState.begin(), state.stNextState.end(), met);
    if (!state.sNextStateEX.empty())
        return std::any_of(state.sNextStateEX.begin(), state.sNextStateEX.end(),
                           [&met](const RewardEx& way) { return met(way.sReward); });
    // Nothing to collect: the state is done unless both texts are filled.
    return state.wszOpenUI.empty() || state.wszOpenUIInfo.empty();
}

}  // namespace

// Works out the answer anew and stores it, so a done quest falls back when the needed items are
// gone. If the quest, its record, its state or its activity is missing, the answer is false and
// the stored mark stays untouched.
bool LocalPlayer::CheckTaskIsDone(std::int32_t nTaskID) {
    const Quest* quest = CQuestMgr::Instance()->GetQuest(nTaskID);
    const QuestInfo* info = FindQuestInfoById(nTaskID);
    const QuestState* state = quest && info ? quest->GetQuestState(info->chState) : nullptr;
    if (!state || !m_quests.QuestIsActive(nTaskID)) return false;
    const bool done = IsMet(*this, *state);
    m_quests.SetDone(nTaskID, done);
    return done;
}

// Adds to listTask without emptying it, so several calls can gather into one list. bTaskItem says
// whether nID is an item or a variable.
void LocalPlayer::CheckTaskPress(std::int32_t nID, std::vector<std::int32_t>& listTask,
                                 bool bTaskItem) const {
    CQuestMgr& all = *CQuestMgr::Instance();
    const auto add = [&](std::int32_t quest) {  // also when its needs were met: they may be so no more
        if (m_quests.QuestIsActive(quest) && std::ranges::find(listTask, quest) == listTask.end())
            listTask.push_back(quest);
    };
    if (const auto* concerned = bTaskItem ? all.GetTaskItemList(nID) : all.GetTaskVarList(nID))
        std::ranges::for_each(*concerned, add);
    // These are added whatever nID is, so the caller has to check them after any change.
    for (const std::int32_t id : m_quests.GetActiveQuestList()) {  // those that ask for one of several things
        const Quest* quest = all.GetQuest(id);
        const QuestState* state = quest ? quest->GetQuestState(GetCharVar(id)) : nullptr;
        if (state && !state->sNextStateEX.empty()) add(id);
    }
}

std::int32_t LocalPlayer::GetCurBattleMapID() const {
    const SystemCommon& common = *SystemCommon::Instance();
    return m_quests.GetCharVar(common.m_nRecordCheckpoint_100, common.m_nRecordCheckpoint_0);
}
std::int32_t LocalPlayer::GetHangMapID() const {
    const SystemCommon& common = *SystemCommon::Instance();
    // 0 means that no map was chosen; the current battle map then stands in.
    const std::int32_t chosen =
        m_quests.GetCharVar(common.m_nSelRecordCheckpoint_100, common.m_nSelRecordCheckpoint_0);
    return chosen != 0 ? chosen : GetCurBattleMapID();
}
std::int32_t LocalPlayer::GetCurMatchID() const {
    const SystemCommon& common = *SystemCommon::Instance();
    return m_quests.GetCharVar(common.m_nMatch_Cur100, common.m_nMatch_Cur0);
}

const CWorldMapCfgPair* LocalPlayer::GetMapPair() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player ? CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(player->GetMapID()) : nullptr;
}

// A missing row is locked, a row without a quest is open. Otherwise the quest must be known and
// either done or far enough: with an m_nActTaskState of 3, chState 2 is locked and 3 is open.
bool LocalPlayer::IsLockCity(const CWorldMapCfgPair* pCity) const {
    if (!pCity) return true;
    if (pCity->m_nActTaskID < 1) return false;
    const QuestInfo* quest = FindQuestInfoById(pCity->m_nActTaskID);
    return !quest || (!quest->bDone && quest->chState < pCity->m_nActTaskState);
}

bool LocalPlayer::IsLockCityByID(std::int32_t nCityID) const {
    return IsLockCity(CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(nCityID));
}
// A map without a quest never counts as done, though IsLockCity calls it open.
bool LocalPlayer::IsDoneMap(std::int32_t nMapID) const {
    const CWorldMapCfgPair* map = CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(nMapID);
    return map && map->m_nActTaskID > 0 && m_quests.IsDoneQuest(map->m_nActTaskID);
}

// With m_bIsReturnVarValue off the answer is true without a look at the quest.
bool LocalPlayer::IsGuildOver() const {
    return !m_bIsReturnVarValue || m_quests.QuestIsDone(SystemCommon::Instance()->m_nGuildQuestID);
}
