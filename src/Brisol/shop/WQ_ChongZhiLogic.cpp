/*
 * Fills the window that sells silver for real money: the player's silver on top, and below it a
 * row for each tier on sale. InitData binds the closing buttons, and Refresh reads the silver and
 * the tiers anew each time.
 */
#include "Brisol/shop/WQ_ChongZhiLogic.h"

#include "Brisol/player/LogicCommon.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/ShowWidget.h"

void WQ_ChongZhiLogic::InitData() {
    for (Button* button : {GetUI()->GetButton_CloseObject(), GetUI()->GetButton_MaskCloseObject()})
        BindClick(button, &WQ_ChongZhiLogic::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
    ShowWidget(GetUI()->GetButton_YuanBaoObject(), false);  // one is there already
}

void WQ_ChongZhiLogic::Refresh() {
    SetText(GetUI()->GetLabel_YuanBaoObject(), LogicCommon::FormatCommonNumString(AllSilver()));
    // The callbacks hold this list by reference, so they must not be kept beyond Refresh.
    const auto tiers = Entry_ChongZhi_BerItemCtrl::Tiers();
    FillList<Entry_ChongZhi_BerItemCtrl>(
        GetUI()->GetGrid_BerItemObject(), GetUI()->GetEntry_ChongZhi_BerItemObject(), tiers.size(),
        [this](Entry_ChongZhi_BerItemCtrl& row) { row.BindClicks(*this); },
        [&tiers](Entry_ChongZhi_BerItemCtrl& row, std::size_t i) { row.SetGoodsInfo(*tiers[i]); });
}
