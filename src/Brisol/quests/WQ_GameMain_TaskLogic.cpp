/*
 * Runs the quest log window: it shows one of four pages, fills that page's rows, and turns taps
 * into a way to follow, a tracked quest or a text box. ShowTask stores the page in m_eCurShowType
 * and shows the window; Refresh reads it back and draws that page. kPages ties a page to its tab
 * and its list, so binding, tab taps and switching run over one table. Closing, tracking and the
 * live skill answer ask for a redraw through UIUpdate instead of filling rows themselves.
 */
#include "Brisol/quests/WQ_GameMain_TaskLogic.h"

#include "Brisol/login/WQ_BullLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/CharVar.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/Quest.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/quests/TaskRows.h"
#include "Brisol/quests/WQ_GameMain_TaskData.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eTaskShowType;
using enum eString_client_EnumType;

namespace {

// Holds getters of the window rather than widgets, so the table can be constant and each use
// applies them to the present GetUI().
struct Page {
    eTaskShowType type;
    Toggle* (WQ_GameMain_TaskUI::*tab)() const;
    ScrollView* (WQ_GameMain_TaskUI::*list)() const;
};
// A page added here gets its tab and list switched by ShowTabs, but its rows come from the switch
// in Refresh, which needs a case of its own.
constexpr Page kPages[] = {
    {eTask_Main, &WQ_GameMain_TaskUI::GetRadioButton_TaskObject,
     &WQ_GameMain_TaskUI::GetScrollView_TaskListObject},
    {eTask_Achieve, &WQ_GameMain_TaskUI::GetRadioButton_AchievementObject,
     &WQ_GameMain_TaskUI::GetScrollView_AchieveListObject},
    {eTask_Adventure, &WQ_GameMain_TaskUI::GetRadioButton_AdventureObject,
     &WQ_GameMain_TaskUI::GetScrollView_AdventureListObject},
    {eTask_SkillLive, &WQ_GameMain_TaskUI::GetRadioButton_SkillObject,
     &WQ_GameMain_TaskUI::GetScrollView_SkillListObject},
};

}  // namespace

// Both handlers are static and write to the player's record, so they don't depend on the log being
// open.
void WQ_GameMain_TaskLogic::RegisterMessages() {
    OnAnswer<&WQ_GameMain_TaskLogic::OnLiveSkill>();
    OnAnswer<&WQ_GameMain_TaskLogic::OnSecondReward>();
}

void WQ_GameMain_TaskLogic::InitData() {
    for (const Page& page : kPages) BindClick((GetUI()->*page.tab)(), &WQ_GameMain_TaskLogic::OnTab);
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_GameMain_TaskLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    // Nobody rewards achievements yet.
    if (Toggle* tab = GetUI()->GetRadioButton_AchievementObject()) tab->Owner()->SetActive(false);
}

void WQ_GameMain_TaskLogic::ShowTask() {
    ShowTask(eTask_Main);
}

// Without widgets nothing happens, and the page isn't remembered either. The page is set before
// the window is shown, so that a redraw that follows finds the new one. The chosen list starts at
// its top again, also when its tab is tapped while it is already open.
void WQ_GameMain_TaskLogic::ShowTask(eTaskShowType eType) {
    if (!GetUI()) return;
    m_eCurShowType = eType;
    SetVisible(true);
    for (const Page& page : kPages)
        if (ScrollView* list = (GetUI()->*page.list)(); list && page.type == eType) list->ResetPosition();
}

void WQ_GameMain_TaskLogic::SetVisible(bool bShow) {
    // Has to be read before the base class changes the visibility. The player is stopped on every
    // call that shows the log, but the minimap is touched just when the state really changes; on
    // hiding, it goes back to what the current tab wants.
    const bool changes = bShow != IsShow();
    Logic::SetVisible(bShow);
    if (bShow && GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->StandStill();
    using enum WQ_GameMainLogic::EShowType;
    // The minimap would lie over the log.
    if (WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance(); tabs && changes)
        tabs->SetMiniMapVisible(bShow ? eType_Task : tabs->CurShowType());
}

void WQ_GameMain_TaskLogic::OnTab(SceneObject* tab) {
    for (const Page& page : kPages)
        if (const Toggle* own = (GetUI()->*page.tab)(); own && own->Owner() == tab) ShowTask(page.type);
}

// Fills the current page alone. The rows of the others may be out of date, which nobody sees,
// since ShowTabs has switched their lists off.
void WQ_GameMain_TaskLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    ShowTabs();
    switch (m_eCurShowType) {
        case eTask_Main:
            ShowTasks<TaskItemCtrl>(GetUI()->GetTable_TaskListObject(), GetUI()->GetTaskItemObject());
            break;
        case eTask_Achieve:
            ShowAchievements();
            break;
        case eTask_Adventure:
            ShowTasks<AdventureItemCtrl>(GetUI()->GetTable_AdventureListObject(),
                                         GetUI()->GetAdventureItemObject());
            break;
        case eTask_SkillLive:
            ShowSkills();
            break;
    }
}

void WQ_GameMain_TaskLogic::ShowTabs() {
    for (const Page& page : kPages) {
        const bool current = page.type == m_eCurShowType;
        // Set from m_eCurShowType and not left to the tap, so that the tabs are also right when
        // code opens a page.
        if (Toggle* tab = (GetUI()->*page.tab)()) tab->SetValue(current);
        if (ScrollView* list = (GetUI()->*page.list)()) list->Owner()->SetActive(current);
    }
}

// Serves both the story and the adventure page: Row picks the kind of row, m_eCurShowType the
// quests.
template <typename Row>
void WQ_GameMain_TaskLogic::ShowTasks(UITable* list, Component* model) {
    const std::vector<STaskData> tasks = WQ_GameMain_TaskData::UpdateTaskList(m_eCurShowType);
    // The quest being followed goes before the first one of the story. With Followed() at 0 and
    // m_nFirstTask at 57, quest 57 is marked; once the player follows 60, the mark moves there.
    const std::int32_t chosen = QuestWay::Followed() > 0 ? QuestWay::Followed() : m_nFirstTask;
    // Both labels are set alike; the one of the other page lies in a list that is hidden.
    for (Label* nothing : {GetUI()->GetLabel_NoTaskObject(), GetUI()->GetLabel_NoAdventureObject()})
        if (nothing) nothing->Owner()->SetActive(tasks.empty());
    // The first function wires a row, the second fills it. The second holds tasks by reference, so
    // it must not be kept beyond this call.
    FillList<Row>(
        list, model, tasks.size(),
        [this](Row& row) {
            BindClick(&row, &WQ_GameMain_TaskLogic::OnTask);
            BindClick(row.GetCheckBox_TaskTrackObject(), &WQ_GameMain_TaskLogic::OnTaskTrack);
        },
        [&tasks, chosen](Row& row, std::size_t i) {
            TaskRows::InitTaskData(row, tasks[i]);
            // The name is written once more after InitTaskData, between a colour tag and its end;
            // the other rows keep what InitTaskData gave them.
            if (tasks[i].nTaskID == chosen)
                SetText(row.GetLabel_NameObject(), "[a8321f]" + tasks[i].strTaskName + "[-]");
        });
}

void WQ_GameMain_TaskLogic::ShowAchievements() {
    const std::vector<SAchivevInfo> achievements = WQ_GameMain_TaskData::UpdateAchieveList();
    FillList<AchieveItemCtrl>(
        GetUI()->GetGrid_AchieveListObject(), GetUI()->GetAchieveItemObject(), achievements.size(),
        [](AchieveItemCtrl&) {},
        [&achievements](AchieveItemCtrl& row, std::size_t i) {
            TaskRows::InitAchieveData(row, achievements[i]);
        });
}

// Lists every row of the skill table, whether or not the player has got anywhere with the skill.
void WQ_GameMain_TaskLogic::ShowSkills() {
    const std::vector<CLiveSkill_wqPair>& skills = CLiveSkill_wqTable::Instance()->Rows();
    FillList<SkillLiveItemCtrl>(
        GetUI()->GetGrid_SkillLiveListObject(), GetUI()->GetSkillLiveItemObject(), skills.size(),
        [this](SkillLiveItemCtrl& row) { BindClick(&row, &WQ_GameMain_TaskLogic::OnSkill); },
        [&skills](SkillLiveItemCtrl& row, std::size_t i) { TaskRows::InitLiveSkillData(row, skills[i]); });
}

// Renews the time in rows that exist already and skips quests without a time limit, so the list
// needn't be built again for a clock.
void WQ_GameMain_TaskLogic::RefreshTime() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    for (const TaskItemCtrl* row : GetRoot()->AllBelow<TaskItemCtrl>())
        if (WQ_GameMain_TaskData::IsHaveTaskTime(row->m_nTaskID)) TaskRows::RefreshTaskTime(*row);
}

/// Who has just come into the world goes on with the story.
void WQ_GameMain_TaskLogic::UpdateUI(const FrameTime&) {
    // The player is checked first: while there is none, the flag isn't consumed, and the first
    // quest is still picked in a later frame. After that the exchange lets this run once per
    // entry.
    if (!GameMain::m_GameMainPlayer || !std::exchange(CharVar::Instance()->FirstEnterWorld, false)) return;
    const std::vector<STaskData> tasks = WQ_GameMain_TaskData::UpdateTaskList(eTask_Main);
    m_nFirstTask = tasks.empty() ? 0 : tasks[0].nTaskID;
}

// The id is taken from the row before the window is hidden, and the way starts last, when the log
// is gone and the fight tab has been chosen.
void WQ_GameMain_TaskLogic::OnTask(SceneObject* row) {
    const std::int32_t id = row->Get<TaskItemCtrl>()->m_nTaskID;
    SetVisible(false);
    // Whom the log leads somewhere sees himself go.
    using enum WQ_GameMainLogic::EShowType;
    // Without a body in the world there is nobody to watch, and the tab stays as it is.
    if (WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance();
        tabs && tabs->CurShowType() != eType_Fight && GameMain::m_GameMainPlayer->Body())
        tabs->ClickTab(eType_Fight);
    QuestWay::Follow(id);
}

void WQ_GameMain_TaskLogic::Button_CloseOnButtonClick(SceneObject*) {
    SetVisible(false);
    UIUpdate::NeedUpdateUI();
}

void WQ_GameMain_TaskLogic::OnTaskTrack(SceneObject* toggle) {
    Toggle* track = toggle->Get<Toggle>();
    const TaskItemCtrl* row = toggle->GetAbove<TaskItemCtrl>();
    if (!track || !row) return;
    // An adventure row is a TaskItemCtrl too, so the cast is what tells the two pages apart.
    DebugCustom::Log(dynamic_cast<const AdventureItemCtrl*>(row) ? "Evt_CheckBoxAdvectureTrackClick"
                                                                 : "Evt_CheckBoxTaskTrackClick");
    if (track->Value())
        WQ_GameMain_TaskData::AddTaskTrack(row->m_nTaskID);
    else
        WQ_GameMain_TaskData::AddTaskUnTrack(row->m_nTaskID);
    // Read back because tracking can be refused: with five quests tracked, a tick on a sixth is
    // taken away again here.
    track->SetValue(WQ_GameMain_TaskData::IsTaskTracked(row->m_nTaskID));
    UIUpdate::NeedUpdateUI();
}

// A skill that the table doesn't know, or a missing window, makes the tap do nothing.
void WQ_GameMain_TaskLogic::OnSkill(SceneObject* row) {
    const CLiveSkill_wqPair* skill =
        CLiveSkill_wqTable::Instance()->GetLiveSkill_wqPair(row->Get<SkillLiveItemCtrl>()->m_nLiveSkillID);
    WQ_BullLogic* window = WQ_BullLogic::GetInstance();
    if (skill && window) window->ShowBull(skill->m_strTitle, skill->m_strDesc, true);
}

// The record is changed first and the redraw asked for afterwards, so the skill page shows the new
// values.
void WQ_GameMain_TaskLogic::OnLiveSkill(const MsgHeader&, const Msg_S_C_Ack_LiveSkillData_Single& message) {
    if (!GameMain::m_GameMainPlayer) return;
    GameMain::m_GameMainPlayer->UpdateLiveSkillData(message.info);
    UIUpdate::NeedUpdateUI();
}

void WQ_GameMain_TaskLogic::OnSecondReward(const MsgHeader&, const Msg_S_C_Ack_TaskSecondAddData& message) {
    if (!GameMain::m_GameMainPlayer) return;
    GameMain::m_GameMainPlayer->Features().nAddSecondTaskID = message.nTaskID;
    std::string text;
    // Leaves out amounts of 0 or less and puts four spaces between the rest: 100 experience, 0
    // money and 5 potential give two parts with one gap.
    const auto add = [&text](eString_client_EnumType id, std::int32_t amount) {
        if (amount > 0) text += (text.empty() ? "" : "    ") + UICommon::GetString(id, amount);
    };
    add(eEnumType_SecondAddExp, message.nAddExp);
    add(eEnumType_SecondAddMoney, message.nAddMoney);
    add(eEnumType_SecondAddPotential, message.nAddPotential);
    MessageTipsLogic::Tip(text);
}
