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

/// Some features open by themselves, before the quest that leads to them is taken.
bool IsOpen(const std::string& name) {
    bool found = false;
    for (const CSystemLimit_wqPair& limit : CSystemLimit_wqTable::Instance()->Rows()) {
        if (limit.m_strName != name) continue;
        if (!LogicCommon::CheckSystemUnlocked(limit.m_nID, 0, false)) return false;
        found = true;
    }
    return found;
}

bool IsUnlocked(const CNewFeatureNoticePair& feature) {
    if (IsOpen(feature.m_strTitle)) return true;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const QuestInfo* quest = player ? player->FindQuestInfoById(feature.m_nUnlockTaskID) : nullptr;
    if (!quest || quest->bDone) return quest != nullptr;
    const std::int32_t from = feature.m_nUnlockTaskStatus;  // -1 for a finished one
    return from < 0 ? quest->chState == from : quest->chState >= from;
}

std::string UnlockText(const CNewFeatureNoticePair& feature) {
    if (IsUnlocked(feature)) return UICommon::GetString(eEnumType_WQ_NewFeatureNotic_Unlocked);
    const CTaskHelpPair* quest = CTaskHelpTable::Instance()->Find(feature.m_nUnlockTaskID);
    if (!quest) return {};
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
    if (ScrollView* view = GetUI()->GetScrollViewObject()) view->ResetPosition();
}

void WQ_NewFeatureNoticeLogic::Refresh() {
    if (!GetUI()) return;
    std::vector<const CNewFeatureNoticePair*> features;
    for (const CNewFeatureNoticePair& feature : CNewFeatureNoticeTable::Instance()->Rows())
        features.push_back(&feature);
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
    return std::all_of(table->Rows().begin(), table->Rows().end(), IsUnlocked);
}
