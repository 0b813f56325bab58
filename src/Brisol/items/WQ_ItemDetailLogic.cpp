/*
 * Shows one item with its count, name and description. ShowItemDetail stores the id and count and
 * sets the visibility, Refresh fills the widgets from the stored values, and ClearItemDetail drops
 * the id again.
 */
#include "Brisol/items/WQ_ItemDetailLogic.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LogicCommon.h"

void WQ_ItemDetailLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_ItemDetailLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_ItemDetailLogic::ShowItemDetail(std::int32_t nItemID, std::int32_t nItemCount) {
    // The values are stored before the window is shown, so that a Refresh from then on finds the
    // new item. An id of 0 or less hides the window.
    m_nItemID = nItemID;
    m_nItemCount = nItemCount;
    SetVisible(nItemID > 0);
}

void WQ_ItemDetailLogic::ClearItemDetail(bool bHide) {
    m_nItemID = 0;
    if (bHide) SetVisible(false);
}

void WQ_ItemDetailLogic::Refresh() {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(m_nItemID);
    // The lookup comes before the check for the UI, so an unknown id is forgotten and the window
    // hidden even while no widgets exist.
    if (!item) return ClearItemDetail(true);
    if (!GetUI()) return;
    if (SceneObject* cell = GetUI()->GetItemInfoObject())
        cell->GetOrAdd<RewardItemCtrl>()->UpdateRewardItem(m_nItemID, m_nItemCount);
    SetText(GetUI()->GetLabel_NameObject(), item->strItemName);
    SetText(GetUI()->GetLabel_DescObject(), LogicCommon::GetItemDetailInfoByID(m_nItemID, false));
}
