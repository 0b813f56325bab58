/*
 * Leads the player from mark to mark. On its first update the list numbers its children, hides
 * them all and starts the first. A mark that the player has left, or whose quest is over, hides
 * itself and gives the list the next index, which starts the next mark. A mark outside a list only
 * hides itself.
 */
#include "Brisol/quests/GuideColliderCtrl.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/Quest.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GameEffectMgr.h"
#include "Utilites/DebugCustom.h"

void GuideColliderCtrl::SetQuestInfo(std::int32_t nIndex, std::int32_t nQuestID, std::int32_t nState,
                                     GuideColliderList& list) {
    m_nIndex = nIndex;
    m_QuestID = nQuestID;
    m_QuestState = nState;
    m_list = &list;
}

void GuideColliderCtrl::StartGuide() {
    // Marks that are over are passed in one chain of calls: if 0 and 1 are, SetCurIndex(0) runs on
    // until mark 2 is shown.
    if (IsOver()) return Go();
    Owner()->SetActive(true);
}

void GuideColliderCtrl::OnStart() {
    if (m_nEffect <= 0) return;
    m_effect = SceneObject::Create("Effect", Owner());
    GameEffectMgr::Show(static_cast<std::uint32_t>(m_nEffect), *m_effect);
}

// For a mark with state 1 the quest may stand at 1, and from 2 on it is over. Without a player or
// a quest the mark's own state is used, so only eQuestDoneState ends it.
bool GuideColliderCtrl::IsOver() const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const std::int32_t state = player && m_QuestID > 0 ? player->GetCharVar(m_QuestID) : m_QuestState;
    return state == eQuestDoneState || state > m_QuestState;
}

void GuideColliderCtrl::Update(const FrameTime& time) {
    if (IsOver()) return Go();
    TriggerArea::Update(time);
}

// Entering only hides the effect; the mark itself goes when the player leaves the area.
void GuideColliderCtrl::OnTriggerEnter(CMainRolePlayer& body) {
    DebugCustom::Log(body.GetFigure().Root().Name() + "进入碰撞" + Owner()->Name());
    if (m_effect) m_effect->SetActive(false);
}

void GuideColliderCtrl::OnTriggerExit() {
    DebugCustom::Log("离开碰撞" + Owner()->Name());
    Go();
}

void GuideColliderCtrl::Go() {
    Owner()->SetActive(false);
    if (m_list) m_list->SetCurIndex(m_nIndex + 1);
}

void GuideColliderCtrl::Fields(FieldVisitor& v) {
    TriggerArea::Fields(v);
    v("quest", m_QuestID);
    v("state", m_QuestState);
    v("effect", m_nEffect);
}

GuideColliderCtrl* GuideColliderList::MarkAt(std::int32_t index) const {
    // A negative index turns into a huge one here and so fails the range test below.
    const auto place = static_cast<std::size_t>(index);
    return place < Owner()->ChildCount() ? Owner()->Child(place)->Get<GuideColliderCtrl>() : nullptr;
}

void GuideColliderList::Update(const FrameTime&) {
    // The index leaves -1 in SetCurIndex below, so the marks are set up once.
    if (m_nIndex >= 0) return;
    for (std::int32_t i = 0; GuideColliderCtrl* mark = MarkAt(i); ++i) {
        mark->SetQuestInfo(i, mark->m_QuestID, mark->m_QuestState, *this);
        mark->Owner()->SetActive(false);
    }
    SetCurIndex(0);
}

void GuideColliderList::SetCurIndex(std::int32_t nIndex) {
    // An earlier mark that reports late can't start a later one again.
    if (nIndex <= m_nIndex) return;
    m_nIndex = nIndex;
    if (GuideColliderCtrl* mark = MarkAt(nIndex)) mark->StartGuide();
}
