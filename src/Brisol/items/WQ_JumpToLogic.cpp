/*
 * Lists the ways to get something the player lacks and follows the one that is clicked. ShowInfo
 * looks up the ways for a jump id, remembers the request and fills one row for each way. A click
 * finds its way again through the row's JumpIndex, hides this window and calls JumpTo, after which
 * the windows that asked are closed. JumpToGeneralBuyGoodsInfo uses the remembered id and count to
 * offer a purchase instead.
 */
#include "Brisol/items/WQ_JumpToLogic.h"

#include "Brisol/items/WQ_GeneralBuyGoodsInfoLogic.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/tables/JumpTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;

namespace {

std::vector<const CJumpToUI_wqPair*> WaysTo(std::int32_t jumpId) {
    return CJumpToUI_wqTable::Instance()->GetJumpOptionByID(jumpId);
}

}  // namespace

void WQ_JumpToLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_JumpToLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_JumpToLogic::ShowInfo(std::int32_t nJumpID, const std::string& strTitle,
                              std::vector<eAllUIs> lstOriginUI, std::int32_t nCount) {
    const auto ways = WaysTo(nJumpID);
    // The same number is the key to the ways and the item id. For something that is not an item,
    // the name stays empty.
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(nJumpID);
    const std::string name = item ? item->strItemName : std::string();
    if (ways.empty()) MessageTipsLogic::Tip(UICommon::GetString(eEnumType_Missing) + name);
    // Without ways the window is hidden even if it was open, and the members below keep the values
    // of the earlier request.
    SetVisible(!ways.empty());
    if (ways.empty() || !GetUI()) return;
    m_lstOriginUI = std::move(lstOriginUI);
    m_nJumpID = nJumpID;
    // A count below 1 becomes 1: 0 and -3 both give 1, while 5 stays 5.
    m_nCount = std::max(1, nCount);
    SetText(GetUI()->GetLabel_TipsObject(),
            strTitle.empty() ? UICommon::GetString(eEnumType_WQ_JumpUI_Title, name) : strTitle);
    FillList<Entry_JumpOptionItemCtrl>(
        GetUI()->GetGrid_EntryListObject(), GetUI()->GetEntry_JumpOptionItemObject(), ways.size(),
        [this](Entry_JumpOptionItemCtrl& row) {
            // The handler is the same for every row, so it has to find out from the button which
            // row was clicked.
            BindClick(row.GetButton_JumpObject(), &WQ_JumpToLogic::Evt_JumpToClick);
        },
        [&ways](Entry_JumpOptionItemCtrl& row, std::size_t i) {
            // The id of the way is kept, not its position in the list, since the click looks it up
            // in the table when `ways` is long gone.
            row.JumpIndex = ways[i]->m_nID;
            SetText(row.GetLabel_TitleObject(), ways[i]->m_strTitle);
            SetText(row.GetLabel_DescObject(), ways[i]->m_strDesc);
            // A way with no jump type is only a hint to read, so its button is hidden.
            if (const Button* jump = row.GetButton_JumpObject())
                jump->Owner()->SetActive(!ways[i]->m_strJumpType.empty());
        });
}

void WQ_JumpToLogic::Evt_JumpToClick(SceneObject* button) {
    DebugCustom::Log("Evt_JumpToClick");
    const auto* row = button->GetAbove<Entry_JumpOptionItemCtrl>();
    const auto* way = row ? CJumpToUI_wqTable::Instance()->GetJumpToUI_wqPair(row->JumpIndex) : nullptr;
    if (!way) return;
    // This window closes whether or not the jump succeeds.
    SetVisible(false);
    const eAllUIs opened = JumpTo(*way);
    if (opened == eUI_None) return;  // the player stays where something is missing
    // A window that asked and is also the destination has to stay. With origins A and B and a jump
    // that opens B, only A is closed.
    for (eAllUIs origin : m_lstOriginUI)
        if (origin != opened) GameLogicManager::GetInstance()->SetUIVisable(origin, false);
}

void WQ_JumpToLogic::JumpToGeneralBuyGoodsInfo() const {
    DebugCustom::Log("JumpToGeneralBuyGoodsInfo");
    // Relies on the id and count that the last successful ShowInfo stored. Without an offer for
    // that id nothing opens.
    const CJumpToShop_wqPair* offer = CJumpToShop_wqTable::Instance()->GetJumpOptionByID(m_nJumpID);
    auto* dialog = WQ_GeneralBuyGoodsInfoLogic::GetInstance();
    if (!offer || !dialog) return;
    // The dialog starts from the count that was asked for, which ShowInfo has made at least 1, and
    // gets the callback that handles the confirmation.
    dialog->ShowBuyInfo({.nTargetID = m_nJumpID,
                         .nPrice = offer->m_nSilverPrice,
                         .nExtendParam = offer->m_nIndex,
                         .nOnceMax = offer->m_nOnceMax,
                         .nBuyCount = m_nCount},
                        &LogicCommon::JumpToShopBuyGoodsInfoConfirmCallBackFun);
}
