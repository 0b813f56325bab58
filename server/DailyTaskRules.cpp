/*
 * Counts what a player does in a day towards tasks, turns finished tasks into points and opens
 * chests at set numbers of points. CountForDailyTasks raises the progress, Claim adds a finished
 * task's points to the score, and ClaimBox gives the chest that the score has reached. All of it
 * is kept in one achievement record of the player, with a slot for each task. BeginDay empties
 * that record when the day changes, after posting the chests that were missed.
 */
#include <algorithm>

#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/tables/ActivityTables.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "server/Game.h"
#include "server/Mails.h"
#include "server/Quests.h"

using enum eDailyTasks_wq_TaskType;

namespace {

SAchievement& Tasks(Player& player) {
    return player.record.otherdataclient_5.sAchievementData;
}
// Slots are found by the task's id, and an id past the end makes at() throw. Slot 0 serves the
// chests instead: its iID holds the points of the last chest opened, 0 when none was.
SAchElement& StateOf(Player& player, int task) {
    return Tasks(player).AchArray.at(static_cast<std::size_t>(task));
}

/// Done, and its points not claimed yet.
bool IsWaiting(Player& player, const CDailyTasks_wqPair& task) {
    const SAchElement& state = StateOf(player, task.m_nDTID);
    return state.ucSuc >= task.m_nNeedCount && state.ucReWardSuc == 0;
}

void AddRewards(const CDailyTasks_BaoXiang_wqPair& chest, ItemCounts& items) {
    for (const SReward& reward : chest.m_lstReward)
        items[static_cast<std::uint16_t>(reward.nItemID)] += reward.nItemCnt;
}

/// Those that the player might have opened, and hasn't.
void PostChests(Player& player) {
    // Tasks that are done but not claimed count as if they were. With a score of 30, 15 points
    // waiting and the chest of 20 opened last, the sum is 45: a chest at 40 is posted, one at 60
    // is not.
    int points = Tasks(player).iCurGameScore;
    for (const CDailyTasks_wqPair& task : player.game.Table<CDailyTasks_wqTable>().Rows())
        if (IsWaiting(player, task)) points += task.m_nRewardValue;
    ItemCounts items;
    for (const CDailyTasks_BaoXiang_wqPair& chest : player.game.Table<CDailyTasks_BaoXiang_wqTable>().Rows())
        if (chest.m_nNeedActiveValue > StateOf(player, 0).iID && chest.m_nNeedActiveValue <= points)
            AddRewards(chest, items);
    PostPrize(player, "陈伯", "上回的匣子你没来开，给你寄来了。", items);
}

/// Each day begins without points.
void BeginDay(Player& player) {
    auto& day = player.Kept<std::int64_t>("daily tasks");
    // The exchange stores today while it compares the old day, so the rest runs once a day however
    // often this is called.
    if (std::exchange(day, player.game.Today()) == player.game.Today()) return;
    // Must come before the record is emptied, as it reads the score, the progress and the last
    // chest from it.
    PostChests(player);
    Tasks(player) = {};
    // Emptying cleared the ids as well. Slot 0 gets 0 here, which means that no chest has been
    // opened today.
    for (int i = 0; i < std::ssize(Tasks(player).AchArray); ++i) StateOf(player, i).iID = i;
    player.Send(Msg_S_C_Tell_Tovu_Daily_Tasks_Get{Tasks(player)});
}

void ShowAll(Player& player, const Msg_C_S_Req_Tovu_Daily_Tasks_Get&) {
    BeginDay(player);
    player.Send(Msg_S_C_Tell_Tovu_Daily_Tasks_Get{Tasks(player)});
}
void ShowOne(Player& player, int task) {
    player.Send(Msg_S_C_Tell_Tovu_Daily_Tasks_Single{Tasks(player).iCurGameScore, StateOf(player, 0),
                                                     StateOf(player, task)});
}

void Claim(Player& player, const Msg_C_S_Req_Tovu_Daily_Tasks_Claim& request) {
    const CDailyTasks_wqPair* task = player.game.Table<CDailyTasks_wqTable>().Find(request.ustDTID);
    const bool good = task && IsWaiting(player, *task);
    if (good) {
        // From here on IsWaiting is false for this task, so a second claim adds no points.
        StateOf(player, task->m_nDTID).ucReWardSuc = 1;
        Tasks(player).iCurGameScore += task->m_nRewardValue;
        ShowOne(player, task->m_nDTID);
    }
    player.Send(Msg_S_C_Ack_Tovu_Daily_Tasks_Claim{request.ustDTID, !good});
}

/// The record knows the last chest alone: with it, all that open earlier are gone.
void ClaimBox(Player& player, const Msg_C_S_Req_Tovu_Daily_Tasks_ClaimBaoXiang& request) {
    const int points = request.ustBaoXiangIdx;
    const auto* box = player.game.Table<CDailyTasks_BaoXiang_wqTable>().GetBaoXiangPairByActiveValue(points);
    ItemCounts items;
    if (box) AddRewards(*box, items);
    // GiveGift stands last, so nothing is handed out unless the score and the last chest allow it.
    // If it fails, iID stays as it was and the chest can be claimed again.
    const bool good = box && Tasks(player).iCurGameScore >= points && StateOf(player, 0).iID < points &&
                      player.GiveGift(items);
    if (good) StateOf(player, 0).iID = points;
    player.Send(Msg_S_C_Ack_Tovu_Daily_Tasks_ClaimBaoXiang{request.ustBaoXiangIdx, !good});
}

/// What the other rules tell the quests counts here, too.
eDailyTasks_wq_TaskType TypeOf(Player& player, std::string_view source, int sourceId) {
    if (source == "Collect") {
        const CCollectRes_wqPair* found = player.game.Table<CCollectRes_wqTable>().Find(sourceId);
        const auto type = CCollectRes_wqTable::GetMatType(found ? found->m_strMatType : "");
        return type == eCollectRes_wq_MatType::eMatType_KuangShi   ? eTaskType_WaJue
               : type == eCollectRes_wq_MatType::eMatType_PingGuan ? eTaskType_None
                                                                   : eTaskType_CaiJi;
    }
    // These sources count whatever their sourceId is. A source that is not listed gives
    // eTaskType_None, which CountForDailyTasks ignores.
    static const std::map<std::string_view, eDailyTasks_wq_TaskType> kTypes = {
        {"Smith", eTaskType_ZhuZao},    {"Alchemy", eTaskType_LianDan},
        {"Spar", eTaskType_QieCuo},     {"Meridian", eTaskType_JingMai},
        {"Skill", eTaskType_WuXue},     {"Explore", eTaskType_TanSuo},
        {"Treasure", eTaskType_XunBao}, {"Practice", eTaskType_LianGong},
        {"Pill", eTaskType_TunDanYao},  {"Refine", eTaskType_ZhuangBeiShengJi}};
    const auto found = kTypes.find(source);
    return found == kTypes.end() ? eTaskType_None : found->second;
}

const Rules kDailyTasks("DailyTasks", [](Game& game) {
    game.OnRequest(ShowAll);
    game.OnRequest(Claim);
    game.OnRequest(ClaimBox);
    game.OnEnter(BeginDay);
    game.OnSecond(BeginDay);
});

}  // namespace

void CountForDailyTasks(Player& player, std::string_view source, int sourceId) {
    const eDailyTasks_wq_TaskType type = TypeOf(player, source, sourceId);
    if (type == eTaskType_None) return;
    // What is done just after midnight has to land in the new day's record; without this, the next
    // BeginDay would wipe it.
    BeginDay(player);
    for (const CDailyTasks_wqPair& task : player.game.Table<CDailyTasks_wqTable>().Rows()) {
        if (task.m_nTaskTyp != static_cast<int>(type)) continue;
        std::int8_t& done = StateOf(player, task.m_nDTID).ucSuc;
        // Progress stops at the number needed. With 3 needed, the third call goes from 2 to 3, and
        // a fourth changes and sends nothing.
        if (done >= task.m_nNeedCount) continue;
        ++done;
        ShowOne(player, task.m_nDTID);
    }
}
