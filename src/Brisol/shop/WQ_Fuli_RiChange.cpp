#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/ChestRow.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/ActivityTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"

using enum eString_client_EnumType;
using UI = WQ_FuliUI;

namespace {

constexpr std::int32_t kMostPoints = 150;
constexpr ChestRow::Chest kChests[] = {
    {30, &UI::GetButton_RC_Box30Object},   {60, &UI::GetButton_RC_Box60Object},
    {90, &UI::GetButton_RC_Box90Object},   {120, &UI::GetButton_RC_Box120Object},
    {150, &UI::GetButton_RC_Box150Object},
};

SAchievement& Tasks() {
    return GameMain::m_GameMainPlayer->Record().otherdataclient_5.sAchievementData;
}
bool IsLegalDailyTaskID(std::int32_t id) {
    return id > 0 && id < std::ssize(SAchievement().AchArray);
}
const SAchElement& StateOf(const CDailyTasks_wqPair& task) {
    return Tasks().AchArray[static_cast<std::size_t>(task.m_nDTID)];
}
/// The points of the last chest that was taken. Without one the record may hold -1.
std::int32_t LastBox() {
    return std::max(Tasks().AchArray[0].iID, 0);
}
ChestRow Chests() {
    return {kChests, Tasks().iCurGameScore, LastBox()};
}
bool IsDone(const CDailyTasks_wqPair& task) {
    return StateOf(task).ucSuc >= task.m_nNeedCount;
}
bool IsClaimed(const CDailyTasks_wqPair& task) {
    return IsDone(task) && StateOf(task).ucReWardSuc == 1;
}
std::vector<const CDailyTasks_wqPair*> AllTasks() {
    return CDailyTasks_wqTable::Instance()->FindAll(
        [](const CDailyTasks_wqPair& task) { return IsLegalDailyTaskID(task.m_nDTID); });
}
const CDailyTasks_wqPair* TaskOf(const SceneObject* button) {
    return CDailyTasks_wqTable::Instance()->GetDailyTasks_wqPair(
        button->GetAbove<RC_ItemCtrl>()->DailyTask_DTID);
}

}  // namespace

void WQ_FuliLogic::InitRiChange() {
    for (const auto& chest : kChests) BindClick((GetUI()->*chest.button)(), &WQ_FuliLogic::OnTaskBox);
}

bool WQ_FuliLogic::NeedRedPoint_RiChange() {
    if (!GameMain::m_GameMainPlayer) return false;
    const auto tasks = AllTasks();
    return Chests().HasDue() || std::any_of(tasks.begin(), tasks.end(), [](const auto* task) {
               return IsDone(*task) && !IsClaimed(*task);
           });
}

void WQ_FuliLogic::RefreshRiChange() {
    const std::int32_t points = Tasks().iCurGameScore;
    SetText(GetUI()->GetLabel_RC_CountObject(), std::to_string(points));
    if (Slider* bar = GetUI()->GetRC_ProgressObject())
        bar->SetValue(static_cast<float>(points) / kMostPoints);
    Chests().Show(*GetUI());
    // What can be taken stands first, what was taken last.
    std::vector<const CDailyTasks_wqPair*> tasks = AllTasks();
    const auto order = [](const CDailyTasks_wqPair* task) {
        return std::pair(IsClaimed(*task) ? 2 : IsDone(*task) ? 0 : 1, task->m_nDTID);
    };
    std::sort(tasks.begin(), tasks.end(),
              [&order](const auto* a, const auto* b) { return order(a) < order(b); });
    FillList<RC_ItemCtrl>(
        GetUI()->GetRC_GridObject(), GetUI()->GetRC_ItemObject(), tasks.size(),
        [this](RC_ItemCtrl& row) {
            BindClick(row.GetButton_ClaimObject(), &WQ_FuliLogic::OnTaskClaim);
            BindClick(row.GetButton_GOONObject(), &WQ_FuliLogic::OnTaskGoOn);
        },
        [this, &tasks](RC_ItemCtrl& row, std::size_t i) { FillTask(row, *tasks[i]); });
}

void WQ_FuliLogic::FillTask(RC_ItemCtrl& row, const CDailyTasks_wqPair& task) {
    row.DailyTask_DTID = task.m_nDTID;
    if (Button* cell = row.GetItemObject()) {
        UICommon::SetItemBaseIcon(cell->Owner(), task.m_strIconName,
                                  {.eShowAtlasType = eAtlasShowType::eShowType_DailyTasks});
        if (SceneObject* name = cell->Owner()->Child("base_name")) {
            name->SetActive(true);
            SetText(name->Get<Label>(), task.m_strTitle);
        }
    }
    SetText(row.GetLabel_NeedCountObject(), UICommon::GetString(eEnumType_WQ_DailyTasks_NeedCount,
                                                                int{StateOf(task).ucSuc}, task.m_nNeedCount));
    SetText(row.GetLabel_RewardValueObject(),
            UICommon::GetString(eEnumType_WQ_DailyTasks_RewardValue, task.m_nRewardValue));
    ShowWidget(row.GetButton_GOONObject(), !IsDone(task) && task.m_nJumoToUI > 0);
    ShowWidget(row.GetButton_ClaimObject(), IsDone(task) && !IsClaimed(task));
    ShowWidget(row.GetSprite_HasGetObject(), IsClaimed(task));
}

void WQ_FuliLogic::OnTaskClaim(SceneObject* button) {
    const CDailyTasks_wqPair* task = TaskOf(button);
    if (task && IsDone(*task) && !IsClaimed(*task))
        AskServer(button->Get<Button>(),
                  Msg_C_S_Req_Tovu_Daily_Tasks_Claim{static_cast<std::uint16_t>(task->m_nDTID)});
}

void WQ_FuliLogic::OnTaskGoOn(SceneObject* button) {
    const CDailyTasks_wqPair* task = TaskOf(button);
    if (auto* ways = WQ_JumpToLogic::GetInstance(); ways && task)
        ways->ShowInfo(task->m_nJumoToUI, task->m_strTitle, eUI_WQ_Fuli);
}

void WQ_FuliLogic::OnTaskBox(SceneObject* pressed) {
    Chests().Press(
        *GetUI(), pressed,
        [](const ChestRow::Chest& chest) {
            const auto* row =
                CDailyTasks_BaoXiang_wqTable::Instance()->GetBaoXiangPairByActiveValue(chest.need);
            return row ? ChestRow::Content{row->m_strBXName, CountsOf(row->m_lstReward)}
                       : ChestRow::Content{};
        },
        [](Component* button, const ChestRow::Chest& chest) {
            AskServer(button,
                      Msg_C_S_Req_Tovu_Daily_Tasks_ClaimBaoXiang{static_cast<std::uint16_t>(chest.need)});
        });
}

void WQ_FuliLogic::TellDailyTasksGet(const MsgHeader&, const Msg_S_C_Tell_Tovu_Daily_Tasks_Get& message) {
    if (!GameMain::m_GameMainPlayer) return;
    Tasks() = message.sDailyTasks;
    UIUpdate::NeedUpdateUI();
}

void WQ_FuliLogic::AckDailyTasksSingle(const MsgHeader&,
                                       const Msg_S_C_Tell_Tovu_Daily_Tasks_Single& message) {
    if (!GameMain::m_GameMainPlayer || !IsLegalDailyTaskID(message.sTask.iID)) return;
    Tasks().iCurGameScore = message.iCurGameScore;
    Tasks().AchArray[0] = message.sGlobal;
    Tasks().AchArray[static_cast<std::size_t>(message.sTask.iID)] = message.sTask;
    UIUpdate::NeedUpdateUI();
}

void WQ_FuliLogic::AckDailyTasksClaim(const MsgHeader&, const Msg_S_C_Ack_Tovu_Daily_Tasks_Claim& message) {
    const CDailyTasks_wqPair* task = CDailyTasks_wqTable::Instance()->GetDailyTasks_wqPair(message.ustDTID);
    if (message.byResult != 0) return MessageTipsLogic::Tip(eEnumType_Fail);
    if (task)
        MessageTipsLogic::Tip(
            UICommon::GetString(eEnumType_WQ_DailyTasks_ActiveValueAdd, task->m_nRewardValue));
}

void WQ_FuliLogic::AckDailyTasksClaimBaoXiang(const MsgHeader&,
                                              const Msg_S_C_Ack_Tovu_Daily_Tasks_ClaimBaoXiang& message) {
    if (message.byResult != 0) return MessageTipsLogic::Tip(eEnumType_Fail);
    if (GameMain::m_GameMainPlayer) Tasks().AchArray[0].iID = message.ustBaoXiangIdx;
    UIUpdate::NeedUpdateUI();
}
