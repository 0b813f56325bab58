/*
 * Leads a new player through the guides of the table, step by step. Update calls CheckGuide when
 * half a second has passed without a check; it picks the guide that is due, and ShowGuideStep
 * sends the player to somebody or has GuideLogic point at a control. A press comes back through
 * GuideClick, which moves m_curStepIndex on. That index may run ahead of the quest state, which
 * FinishGuideStep writes and reports at finishing steps and at a guide's end.
 */
#include "Brisol/quests/GuideData.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/Quest.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/quests/GuideColliderCtrl.h"
#include "Brisol/quests/GuideConditions.h"
#include "Brisol/quests/GuideLogic.h"
#include "Brisol/quests/NsxMgr.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/GuideTables.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Utilites/DebugCustom.h"
#include "platform/ui/Finger.h"

namespace {

constexpr double kCheckSeconds = 0.5;
/// So long may a window or a map need to appear after a press.
constexpr double kAnswerSeconds = 5;
constexpr double kRestSeconds = 30;

PlayerQuests& Quests() {
    return GameMain::m_GameMainPlayer->Quests();
}
const CGuidePair* FindGuide(std::int32_t id) {
    return CGuideTable::Instance()->GetGuidePair(id);
}

}  // namespace

GuideData* GuideData::GetInstance() {
    static auto* const m_instance = new GuideData;
    return m_instance;
}

void GuideData::Init() {
    UIUpdate::OnCheckGuide = [this] {
        CheckAllGuideFinished();
        CheckGuide();
    };
    UIUpdate::ContinueGuide = {this, &GuideData::ContinueGuide};
    UIUpdate::IsGuiding = [this](eAllUIs window) { return IsGuiding(window); };
    // The object is overwritten in place, so the delegates above, which hold its address, stay
    // valid while the old character's step, pause and counters are gone.
    CharacterChange::Add([] {
        *GetInstance() = {};
        NsxMgr::GetInstance()->InitNowExec();
        if (GuideLogic* window = GuideLogic::GetInstance()) window->SetVisible(false);
    });
}

bool GuideData::IsAllGuideFinished() {
    return GameMain::m_GameMainPlayer && Quests().QuestIsDone(SystemCommon::Instance()->m_nGuildQuestID);
}
bool GuideData::IsGuideFinished(const CGuidePair& guide) {
    return GameMain::m_GameMainPlayer && Quests().QuestIsDone(guide.m_nQuestId);
}

const CGuideStepCfgPair* GuideData::FindStep(const CGuidePair& guide, std::int32_t index) {
    return CGuideStepCfgTable::Instance()->GetGuideStepCfgPair(guide.GetGuideStep(index));
}

// m_nSelIndex picks a child of the named control, m_nSelListIndex a child of that one, and a
// negative value ends the walk. With 2 and -1 it is the control's third child.
SceneObject* GuideData::FindControl(const CGuideStepCfgPair& step) {
    if (AllUIDefines::GetType(step.m_strUIName) == eUI_None || step.m_strCtrlName.empty()) return nullptr;
    SceneObject* control = Finger::Find(step.m_strUIName + "/" + step.m_strCtrlName);
    for (const std::int32_t child : {step.m_nSelIndex, step.m_nSelListIndex}) {
        if (!control || child < 0) break;
        if (child >= static_cast<std::int32_t>(control->ChildCount())) break;  // the list itself will do
        control = control->Child(static_cast<std::size_t>(child));
    }
    return control && control->ActiveInHierarchy() && GuideLogic::CanBePressed(*control, step.m_vecPosEx)
               ? control
               : nullptr;
}

bool GuideData::IsGuideStepVisible(const CGuideStepCfgPair& step) {
    return step.m_nNpcID != 0 ? QuestWay::IsHere(step.m_nNpcID) : FindControl(step) != nullptr;
}

// Tries the furthest place first and, once the last press has had its time, walks back to the
// stored one. With 2 stored and m_curStepIndex at 4 it tries 4, then after five seconds also 3 and
// 2.
std::int32_t GuideData::VisibleStep(const CGuidePair& guide) const {
    const std::int32_t reached = std::max<std::int32_t>(Quests().GetCharVar(guide.m_nQuestId), 0);
    const bool current = guide.m_nID == m_curGuide;
    const std::int32_t next = current ? std::max(reached, m_curStepIndex) : reached;
    const auto isVisible = [&guide](std::int32_t index) {
        const CGuideStepCfgPair* step = FindStep(guide, index);
        return step && IsGuideStepVisible(*step);
    };
    if (isVisible(next)) return next;
    // What the last press opens may still be on its way. Otherwise the answer was lost, or the player has
    // left.
    if (!current || next >= guide.GetTotalSteps() || m_sincePress < kAnswerSeconds) return -1;
    for (std::int32_t index = next - 1; index >= reached; --index)
        if (isVisible(index)) return index;
    return -1;
}

void GuideData::CheckAllGuideFinished() {
    DebugCustom::Log("=== CheckAllGuideFinished: 检测新手指引对应的任务状态...");
    if (!GameMain::m_GameMainPlayer || !GameMain::m_GameMainPlayer->IsReturnVarValue() ||
        IsAllGuideFinished())
        return;
    for (const CGuidePair& guide : CGuideTable::Instance()->Rows())
        if (!IsGuideFinished(guide) && GuideConditions::IsGuidePast(guide)) FinishGuideStep(guide, -1);
}

// While the window is open, this only closes it when what it points at can't be pressed any more;
// a later check then looks for something to show. Otherwise it picks a guide, after a script's
// event has had its chance.
void GuideData::CheckGuide() {
    m_sinceCheck = 0;
    GuideLogic* window = GuideLogic::GetInstance();
    if (!GameMain::m_GameMainPlayer || !GameMain::m_GameMainPlayer->IsReturnVarValue() || !window) return;
    if (window->IsShow()) {
        // What has opened over the control meanwhile, such as a meeting with a monster, comes first.
        const bool isScript = NsxMgr::GetInstance()->IsShown();
        const CGuidePair* guide = isScript ? nullptr : FindGuide(m_curGuide);
        const CGuideStepCfgPair* step = guide ? FindStep(*guide, m_curStepIndex) : nullptr;
        if (isScript ? !NsxMgr::GetInstance()->ShowNow() : step && !FindControl(*step))
            window->SetVisible(false);
        return;
    }
    if (WindowTurns::IsBusy() || BattleState::IsFight || m_pause > 0) return;
    // Who is under way is not held up.
    const CMainRolePlayer* body = GameMain::m_GameMainPlayer->Body();
    if (body && body->Walk().IsMoving()) return;
    if (NsxMgr::GetInstance()->ShowNow() || IsAllGuideFinished()) return;
    // A delegated step left the player alone in this window. Nothing more is shown while it is
    // open, unless the step had a show time, which sets m_again.
    const Logic* alone = FindLogic(m_curUIType);
    if (alone && alone->IsShow() && !m_again) return;
    m_curUIType = eUI_None;
    m_again = false;
    const CGuidePair* chosen = nullptr;
    // The first row that fits wins, but the current guide replaces it if it fits as well, so an
    // earlier row can't push out a guide under way. If m_nNeedPreID leads to no row, nothing has
    // to come before.
    for (const CGuidePair& guide : CGuideTable::Instance()->Rows()) {
        const CGuidePair* before = FindGuide(guide.m_nNeedPreID);
        if (!IsGuideFinished(guide) && (!before || IsGuideFinished(*before)) &&
            GuideConditions::IsGuideMeetConditions(guide) && VisibleStep(guide) >= 0 &&
            (!chosen || guide.m_nID == m_curGuide))
            chosen = &guide;
    }
    if (!chosen) return;
    // Finish conditions count only before the first step is taken. A guide under way may fulfil
    // them by its own steps and would otherwise end in the middle.
    const bool begun = chosen->m_nID == m_curGuide && m_curStepIndex > 0;
    if (!begun && GuideConditions::CheckGuideFinishedConditions(*chosen)) {
        FinishGuideStep(*chosen, -1);
        return UIUpdate::NowUpdateGuide();
    }
    const std::int32_t index = VisibleStep(*chosen);
    // Whoever can't get any further has seen enough of it for now.
    constexpr int kMostReturns = 2;
    // An index below m_curStepIndex means that VisibleStep went back. Two such returns in a guide
    // are shown; the third starts the rest instead, and the count begins again.
    const bool returns = chosen->m_nID == m_curGuide && index < m_curStepIndex;
    if (returns && ++m_returns > kMostReturns) {
        m_returns = 0;
        return Rest();
    }
    ShowGuideStep(*chosen, index);
}

void GuideData::ShowGuideStep(const CGuidePair& guide, std::int32_t index) {
    DebugCustom::Log("=== 显示指引界面或对话");
    const CGuideStepCfgPair* step = FindStep(guide, index);
    GuideLogic* window = GuideLogic::GetInstance();
    if (!step || !window) return;
    if (guide.m_nID != m_curGuide) m_returns = 0;
    if (guide.m_nID != m_curGuide || index != m_curStepIndex) m_held = false;
    m_curGuide = guide.m_nID;
    m_curStepIndex = index;
    m_curUIType = eUI_None;
    NsxMgr::GetInstance()->GiveWay();
    if (step->m_nNpcID != 0) {
        // Talking has no press to wait for, so the step counts as taken when it is shown: step 3
        // leaves m_curStepIndex at 4, and a finishing step stores that 4.
        ++m_curStepIndex;
        if (step->m_bIsFinish) FinishGuideStep(guide, m_curStepIndex);
        QuestWay::TalkTo(step->m_nNpcID);
    } else if (SceneObject* control = FindControl(*step)) {
        window->ShowGroup(*control, *step, {this, &GuideData::GuideClick});
    }
}

// Called by the window after it has hidden itself. The control is looked up afresh, and if it
// can't be pressed any more the index stays, so the step can come again.
void GuideData::GuideClick() {
    const CGuidePair* guide = FindGuide(m_curGuide);
    const CGuideStepCfgPair* step = guide ? FindStep(*guide, m_curStepIndex) : nullptr;
    SceneObject* control = step ? FindControl(*step) : nullptr;
    DebugCustom::Log("=== 响应点击事件");
    if (!control) return;
    // A held control has already heard the hold from GuideLogic::OnHold; a click on top would be a
    // second press.
    if (!GuideLogic::GetInstance()->HasHeld())
        GameLogicManager::GetInstance()->SimulationButtonEventFromGameObject(control, "Click", true);
    std::int32_t next = m_curStepIndex;
    // The index stays on a delegated step. ContinueGuide moves it on when the player closes the
    // window and has done what the step wants.
    if (step->m_bDelegate) {
        m_curUIType = AllUIDefines::GetType(step->m_strUIName);
        m_again = step->m_fShowTime > 0;
    } else {
        // Asked after the click, so that what the click did at once already counts. A way other
        // than the two below leaves the index where it is.
        const bool done = GuideConditions::IsGuideStepFinish(*step);
        const EGuideStepNextType way = step->GetNextStepType(done);
        if (way == EGuideStepNextType::eType_Next) ++next;
        if (way == EGuideStepNextType::eType_Specify)
            next = guide->GetGuideIndex(step->GetNextStepIndex(done));
    }
    m_curStepIndex = next;
    m_pause = std::max(step->m_fShowTime, 0.0f);
    m_sincePress = 0;
    if (step->m_bIsFinish) FinishGuideStep(*guide, next);
    UIUpdate::NowUpdateGuide();
}

void GuideData::Rest() {
    m_pause = kRestSeconds;
}

// The first close with the step undone returns true and sets m_held; the next one for the same
// step returns false. With the step done, the answer is true only if the next step belongs to this
// window too.
bool GuideData::ContinueGuide(eAllUIs window) {
    const CGuidePair* guide = FindGuide(m_curGuide);
    if (window == eUI_None || m_curUIType != window || !guide) return false;
    m_curUIType = eUI_None;
    const CGuideStepCfgPair* step = FindStep(*guide, m_curStepIndex);
    const bool done = !step || GuideConditions::IsGuideStepFinish(*step);
    if (done) {
        if (++m_curStepIndex >= guide->GetTotalSteps()) FinishGuideStep(*guide, -1);
        step = FindStep(*guide, m_curStepIndex);
    } else if (std::exchange(m_held, true)) {
        return false;  // the player lacks what the step wants
    }
    UIUpdate::NowUpdateGuide();
    return step && AllUIDefines::GetType(step->m_strUIName) == window;
}

// While the pointing window is open, the answer is true for whatever window asks.
bool GuideData::IsGuiding(eAllUIs window) const {
    const GuideLogic* guide = GuideLogic::GetInstance();
    return m_curUIType == window || (guide && guide->IsShow());
}

// The index is the place of the next step. In a guide of five steps 5 becomes -1, the done state.
// The state is cast to eight bits, so a place must not exceed 127. A finished guide is neither
// opened again nor reported twice.
void GuideData::FinishGuideStep(const CGuidePair& guide, std::int32_t index) {
    if (!GameMain::m_GameMainPlayer || IsGuideFinished(guide)) return;
    if (index >= guide.GetTotalSteps()) index = -1;
    Quests().ChangeQuestState(guide.m_nQuestId, static_cast<std::int8_t>(index));
    Send(Msg_C_S_REQ_DoneGuild{guide.m_nID, index});
}

void GuideData::Update(const FrameTime& time) {
    m_pause = std::max(m_pause - time.realDelta, 0.0);
    m_sincePress += time.realDelta;
    m_sinceCheck += time.realDelta;
    if (m_sinceCheck >= kCheckSeconds) CheckGuide();
}

void GuideData::Test_StartGuide(std::int32_t nGuideID, std::int32_t nStepID) {
    const CGuidePair* guide = FindGuide(nGuideID);
    if (!guide || !GameMain::m_GameMainPlayer) return;
    const std::int32_t index = std::max(guide->GetGuideIndex(nStepID), 0);
    Quests().ChangeQuestState(guide->m_nQuestId, static_cast<std::int8_t>(index));
    ShowGuideStep(*guide, index);
}

// One quest stands for the whole tutorial: once it is done, CheckGuide picks no more guides,
// whatever the states of their own quests.
void GuideData::SetAllGuideFinished() {
    if (!GameMain::m_GameMainPlayer || IsAllGuideFinished()) return;
    const std::int32_t quest = SystemCommon::Instance()->m_nGuildQuestID;
    Quests().ChangeQuestState(quest, eQuestDoneState);
    Send(Msg_C_S_REQ_DoneGuild{quest, eQuestDoneState});
    if (GuideLogic* window = GuideLogic::GetInstance()) window->SetVisible(false);
}
