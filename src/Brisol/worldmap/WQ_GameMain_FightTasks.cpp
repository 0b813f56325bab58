/*
 * Lists the tracked quests in the head of the tab and turns the arrow that leads to the current
 * target. RefreshTaskList builds the rows and stores a quest id in each; taps and the renewal of
 * time limits find their quest by that id. The arrow works apart from the list: InitGuildArrow
 * fetches a target, and CheckDistance compares it with the player's place on each call.
 */
#include "Brisol/worldmap/WQ_GameMain_FightTasks.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/quests/GuideData.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/quests/WQ_GameMain_TaskData.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/GameMainCamera.h"

namespace {

std::vector<STaskData> TrackedTasks() {
    std::vector<STaskData> tasks;
    // The order of the pages is the order of the rows, so quests of the story stand above
    // adventures.
    for (const eTaskShowType page : {eTaskShowType::eTask_Main, eTaskShowType::eTask_Adventure})
        for (STaskData& task : WQ_GameMain_TaskData::UpdateTaskList(page)) {
            // The next quest of the story shows the way to whom has it.
            const bool offered = GameMain::m_GameMainPlayer->GetCharVar(task.nTaskID) == 0;
            if (task.bTrack || offered) tasks.push_back(std::move(task));
        }
    return tasks;
}

void InitTaskData(TaskTraceCtrl& row, const STaskData& task) {
    // OnTask and RefreshTaskTime read this id back from the row.
    row.m_nTaskID = task.nTaskID;
    SetText(
        row.GetLabel_TitleObject(),
        LogicCommon::GetTaskTypeNameByType(static_cast<std::int32_t>(task.stTaskType)) + task.strTaskName);
    SetText(row.GetLabel_DescObject(), WQ_GameMain_TaskData::TargetOf(task));
}

/// The texts can be tapped where they stand, and lie on paper that is no larger than they are.
void FitPaper(const TaskTraceCtrl& row) {
    int height = 0, width = 0;
    for (const Label* label : {row.GetLabel_TitleObject(), row.GetLabel_DescObject()}) {
        // A hidden description adds no height, so its visibility must be settled before the paper
        // is fitted.
        if (!label || !label->Owner()->ActiveSelf()) continue;
        height += label->Height();
        width = std::max(width, static_cast<int>(label->PrintedSize().x));
    }
    if (BoxCollider* collider = row.Owner()->Get<BoxCollider>()) {
        collider->size.y = static_cast<float>(height);
        // The texts hang down from the row's origin: a height of 60 puts the centre at -30, and
        // the collider reaches from 0 to -60.
        collider->center.y = static_cast<float>(-height) / 2;
    }
    constexpr int kMargin = 14;
    const SceneObject* paper = row.Owner()->Child("Paper");
    // The width gets the margin on both sides, the height gets it once: texts of 200 by 60 lie on
    // paper of 228 by 74.
    if (Widget* sheet = paper ? paper->Get<Widget>() : nullptr)
        sheet->SetSize(width + 2 * kMargin, height + kMargin);
}

}  // namespace

void WQ_GameMain_FightTasks::RefreshTaskList() {
    // During a battle the rows stay as they were.
    if (BattleState::IsFight) return;
    const std::vector<STaskData> tasks = TrackedTasks();
    const auto followed = std::find_if(tasks.begin(), tasks.end(), [](const STaskData& task) {
        return task.nTaskID == QuestWay::Followed();
    });
    // If the followed quest isn't in the list, the first row is the one shown whole.
    const std::size_t whole =
        followed == tasks.end() ? 0 : static_cast<std::size_t>(followed - tasks.begin());
    FillList<TaskTraceCtrl>(
        UI().GetTable_TaskListObject(), UI().GetEntry_TaskTraceObject(), tasks.size(),
        [this](TaskTraceCtrl& row) { BindClick(&row, &WQ_GameMain_FightTasks::OnTask); },
        [&tasks, whole](TaskTraceCtrl& row, std::size_t i) {
            InitTaskData(row, tasks[i]);
            // One thing at a time: of the others the name, and how long they last.
            const bool isWhole = i == whole || WQ_GameMain_TaskData::IsHaveTaskTime(row.m_nTaskID);
            // Must precede FitPaper, which measures the labels that are active.
            if (Label* target = row.GetLabel_DescObject()) target->Owner()->SetActive(isWhole);
            FitPaper(row);
        });
}

// Rewrites the texts of timed quests in place, without building rows or fitting their paper again.
// Their descriptions are visible, since RefreshTaskList shows those of timed quests whole.
void WQ_GameMain_FightTasks::RefreshTaskTime() {
    const UITable* list = UI().GetTable_TaskListObject();
    if (!list) return;
    for (TaskTraceCtrl* row : list->Owner()->AllBelow<TaskTraceCtrl>())
        if (WQ_GameMain_TaskData::IsHaveTaskTime(row->m_nTaskID))
            InitTaskData(*row, WQ_GameMain_TaskData::GetTask(row->m_nTaskID));
}

void WQ_GameMain_FightTasks::OnTask(SceneObject* row) {
    QuestWay::Follow(row->Get<TaskTraceCtrl>()->m_nTaskID);
}

void WQ_GameMain_FightTasks::InitGuildArrow() {
    m_target = WQ_GameMain_TaskData::InitGuildArrow();
    // Checked at once, so that the arrow doesn't point to the former target until the next frame.
    CheckDistance();
}

void WQ_GameMain_FightTasks::CheckDistance() {
    const Vec3 place = GameMain::m_GameMainPlayer->GetPos();
    const Vec2 way(m_target.x - place.x, m_target.z - place.z);
    const float near = SystemCommon::Instance()->m_fGuildCheckRange;
    const Logic* talk = FindLogic(eUI_WQ_NpcChatDialog);
    const bool talks = talk && talk->IsShow();  // the arrow would lie on a face
    // A zero vector stands for no target, or for a player who has no place yet; neither gives a
    // direction.
    const bool leads = m_target != Vec3(0) && place != Vec3(0) && !talks;
    // Squares are compared, which saves the root: with a range of 3, a way of (2, 2) gives 8 <= 9
    // and counts as arrived.
    const bool arrived = leads && way.x * way.x + way.y * way.y <= near * near;
    // Runs once per arrival, not each frame, and before the arrow is looked up, so it doesn't
    // depend on that widget. An open talk counts as not arrived; closing it within the range
    // therefore triggers this again.
    if (arrived && !std::exchange(m_arrived, true)) GuideData::GetInstance()->ClearShowTime();
    if (!arrived) m_arrived = false;
    SceneObject* arrow = UI().GetGuildArrowObject();
    if (!arrow) return;
    arrow->SetActive(leads && !arrived);
    const GameMainCamera* camera = GameMainCamera::Instance();
    const Vec3 angles = arrow->Euler();
    const float turned = camera ? camera->Owner()->Euler().y : 0;
    // The angle is measured from the x axis towards z, and the camera's turn is added because the
    // arrow lies on the screen: a target straight along z gives 90 degrees, and with the camera
    // turned by 30 it gives 120.
    arrow->SetEuler({angles.x, angles.y, glm::degrees(std::atan2(way.y, way.x)) + turned});
}
