/*
 * Shows one tier of the recharge shop, explains its item and starts its purchase. The cell
 * remembers the tier's id and finds the row again on each click. Whether the tier was bought
 * before, read from a character variable, decides which label and which item text the player gets.
 */
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_ShopsUI.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

namespace {
std::int32_t TimesBought(const CDiamondPair& tier) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Without a player the tier counts as never bought, so the first-purchase label is shown.
    return player ? player->GetCharVar(tier.m_nBuyTaskID) : 0;
}
const CDiamondPair* FindTier(std::int32_t id) {
    return CDiamondTable::Instance()->GetDiamondPair(id);
}
}  // namespace

std::vector<const CDiamondPair*> Entry_ChongZhi_BerItemCtrl::Tiers() {
    // Hidden rows and monthly cards are left out, and the rest is sorted by id so that the order
    // of the cells doesn't depend on the table.
    std::vector<const CDiamondPair*> tiers = CDiamondTable::Instance()->FindAll(
        [](const CDiamondPair& row) { return row.m_bIsShow && !row.IsMonthlyCard(); });
    std::sort(tiers.begin(), tiers.end(), [](const auto* a, const auto* b) { return a->m_nID < b->m_nID; });
    return tiers;
}

void Entry_ChongZhi_BerItemCtrl::BindClicks(Logic& window) {
    window.OnClick(GetButton_BuyObject(), {this, &Entry_ChongZhi_BerItemCtrl::Button_BuyOnButtonClick});
    window.OnClick(GetItemObject(), {this, &Entry_ChongZhi_BerItemCtrl::OnItem});
}

void Entry_ChongZhi_BerItemCtrl::SetGoodsInfo(const CDiamondPair& tier) {
    GoodsIdx = tier.m_nID;
    ShowReward(GetItemObject(), tier.GetItemID(), 0, true);
    SetText(GetLabel_YuanBaoObject(), std::to_string(tier.m_nGetDiamond) +
                                          UICommon::GetString(eString_client_EnumType::eEnumType_Silver));
    ShowWidget(GetLabel_FirstBerDoubleTagObject(), TimesBought(tier) == 0);
    ShowWidget(GetLabel_NormalBerTagObject(), TimesBought(tier) > 0);
    SetText(GetLabel_FirstBerDoubleTagObject(), tier.m_strFirstRecharge_UITips);
    SetText(GetLabel_NormalBerTagObject(), tier.m_strGive_UITips);
    SetCaption(GetButton_BuyObject(), tier.m_strRMB);
}

std::int32_t Entry_ChongZhi_BerItemCtrl::ItemToTell(const CDiamondPair& tier) const {
    // The first-purchase item is told only while the tier is unbought and has one; a tier with 0
    // there falls back to its usual item.
    const bool first = TimesBought(tier) < 1 && tier.m_nFirstRechargeGetItem > 0;
    return first ? tier.m_nFirstRechargeGetItem : tier.m_nGetItem;
}
std::int32_t Entry_Shops_BerItemCtrl::ItemToTell(const CDiamondPair& tier) const {
    // The same item that SetGoodsInfo puts in the picture, with no look at earlier purchases here.
    return tier.GetItemID();
}

void Entry_ChongZhi_BerItemCtrl::OnItem(SceneObject*) {
    const CDiamondPair* tier = FindTier(GoodsIdx);
    // An unknown tier and a tier without an item both end up as 0, and no box opens.
    if (const std::int32_t item = tier ? ItemToTell(*tier) : 0; item > 0)
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(static_cast<std::uint16_t>(item));
}

void Entry_ChongZhi_BerItemCtrl::Button_BuyOnButtonClick(SceneObject*) {
    // Discount cards pass the index of their pack in this place; a plain recharge has none.
    constexpr std::uint16_t kNoPack = 0;
    if (const CDiamondPair* tier = FindTier(GoodsIdx))
        Purchase::Instance()->BuyVIPItem(tier->m_strSendString, GetButton_BuyObject(), kNoPack);
}
