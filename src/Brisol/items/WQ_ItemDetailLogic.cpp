#include "Brisol/items/WQ_ItemDetailLogic.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LogicCommon.h"

void WQ_ItemDetailLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_ItemDetailLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_ItemDetailLogic::ShowItemDetail(std::int32_t nItemID, std::int32_t nItemCount) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(nItemID);
    SetVisible(item != nullptr);
    if (!item || !GetUI()) return;
    if (SceneObject* cell = GetUI()->GetItemInfoObject())
        cell->GetOrAdd<RewardItemCtrl>()->UpdateRewardItem(nItemID, nItemCount);
    SetText(GetUI()->GetLabel_NameObject(), item->strItemName);
    SetText(GetUI()->GetLabel_DescObject(), LogicCommon::GetItemDetailInfoByID(nItemID, false));
}
