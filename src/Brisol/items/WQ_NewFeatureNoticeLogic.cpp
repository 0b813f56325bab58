/*
 * Lists the features of the game with what is needed to unlock each, those still locked first. A
 * feature is judged either by its system limits or, when it has none, by the player's progress in
 * a quest. IsUnlocked makes that choice, and the order of the list, the text of each row and
 * HasUnlockAll all rest on it, so they agree with each other.
 */
#include "Brisol/items/WQ_NewFeatureNoticeLogic.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

namespace {

// False without a player and for a quest the player does not have. A quest that is done counts,
// whatever its state number.
bool HasComeTo(const CNewFeatureNoticePair& feature) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const QuestInfo* quest = player ? player->FindQuestInfoById(feature.m_nUnlockTaskID) : nullptr;
    if (!quest || quest->bDone) return quest != nullptr;
    const std::int32_t from = feature.m_nUnlockTaskStatus;  // -1 for a finished one
    // A negative status must match exactly, because with >= a state of 0 would already pass for
    // -1. Other statuses are thresholds: for 2, the states 2 and 3 pass and 1 does not.
    return from < 0 ? quest->chState == from : quest->chState >= from;
}

/// What keeps it closed; null when nothing does.
const CSystemLimit_wqPair* LimitOf(const CNewFeatureNoticePair& feature) {
    // The first limit in the list that is not met decides, so the player is told of one obstacle
    // at a time.
    for (const std::int32_t id : feature.m_lstLimits)
        if (!LogicCommon::CheckSystemUnlocked(id, 0, false))
            return CSystemLimit_wqTable::Instance()->GetSystemLimit_wqPair(id);
    return nullptr;
}

/// Those with limits may open before the quest that leads to them is taken, or after it.
bool IsUnlocked(const CNewFeatureNoticePair& feature) {
    // Limits replace the quest check and do not add to it: a feature that has them is judged
    // without a look at its quest.
    return feature.m_lstLimits.empty() ? HasComeTo(feature) : !LimitOf(feature);
}

std::string UnlockText(const CNewFeatureNoticePair& feature) {
    if (IsUnlocked(feature)) return UICommon::GetString(eEnumType_WQ_NewFeatureNotic_Unlocked);
    // Its locked button says the same.
    if (const CSystemLimit_wqPair* limit = LimitOf(feature)) return limit->m_strTips;
    // Only features without limits come this far, since one with limits is either unlocked or has
    // returned the tip of its limit. A quest missing from the table gives an empty text.
    const CTaskHelpPair* quest = CTaskHelpTable::Instance()->Find(feature.m_nUnlockTaskID);
    if (!quest) return {};
    // Status -1 asks for the quest to be finished, and any other status is worded as accepting it.
    // The type and name of the quest complete the sentence.
    return UICommon::GetString(
        eEnumType_WQ_NewFeatureNotic_NoUnlock,
        UICommon::GetString(feature.m_nUnlockTaskStatus == -1 ? eEnumType_WQ_Finish : eEnumType_WQ_Accept),
        LogicCommon::GetTaskTypeNameByType(quest->m_nTaskType), quest->m_strName);
}

}  // namespace

void WQ_NewFeatureNoticeLogic::InitData() {
    using Self = WQ_NewFeatureNoticeLogic;
    for (Button* button : {GetUI()->GetButton_CloseObject(), GetUI()->GetButton_CloseMakeObject()})
        BindClick(button, &Self::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
}

void WQ_NewFeatureNoticeLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow || !GetUI()) return;
    // Runs after the base class has shown the window, so that each opening starts from the reset
    // position and not where the player last scrolled.
    if (ScrollView* view = GetUI()->GetScrollViewObject()) view->ResetPosition();
}

void WQ_NewFeatureNoticeLogic::Refresh() {
    if (!GetUI()) return;
    std::vector<const CNewFeatureNoticePair*> features;
    // Pointers into the table are collected, so that the reordering below leaves the table and its
    // order alone.
    for (const CNewFeatureNoticePair& feature : CNewFeatureNoticeTable::Instance()->Rows())
        features.push_back(&feature);
    // Locked features move to the front, and each group keeps the order of the table. If A is
    // unlocked and B and C are locked, the list reads B, C, A.
    std::stable_partition(features.begin(), features.end(),
                          [](const CNewFeatureNoticePair* feature) { return !IsUnlocked(*feature); });
    FillList<NewFeatureNoticeCtrl>(
        GetUI()->GetGridObject(), GetUI()->GetNewFeatureNoticeObject(), features.size(),
        [](NewFeatureNoticeCtrl&) {},
        [&features](NewFeatureNoticeCtrl& row, std::size_t i) {
            SetText(row.GetLabel_TitleObject(), features[i]->m_strTitle);
            SetText(row.GetLabel_ContentObject(), features[i]->m_strContent);
            SetText(row.GetLabel_UnlockDescriptObject(), UnlockText(*features[i]));
        });
}

bool WQ_NewFeatureNoticeLogic::HasUnlockAll() {
    const CNewFeatureNoticeTable* table = CNewFeatureNoticeTable::Instance();
    // Stops at the first locked feature. An empty table counts as all unlocked.
    return std::all_of(table->Rows().begin(), table->Rows().end(), IsUnlocked);
}
