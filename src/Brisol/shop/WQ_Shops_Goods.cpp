/*
 * Fills the shelves of goods, packs and silver tiers, and carries a purchase from the click to the
 * server's answer. GoodsOf picks and sorts what a shelf offers, FillGood draws it, and OnGoodBuy
 * then takes one of two ways: a hero needs a yes or no, an item a number from the buying box. Both
 * end in BuyGoods, which sends the request with the button kept in m_buying. AckShopsBuy handles
 * the reply, which may also belong to a booking made through Purchase.
 */
#include "Brisol/home/WQ_Home_RecruitHeroLogic.h"
#include "Brisol/items/WQ_GeneralBuyGoodsInfoLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/HeroInfoPanel.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/UmengApp.h"
#include "Brisol/shop/WQ_DiscountLogic.h"
#include "Brisol/shop/WQ_ShopsLogic.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/ShopTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum emTOVU_Shops_GoodsShelf;
using enum eString_client_EnumType;

namespace {

const CShops_wqPair* FindGood(std::int32_t index) {
    return CShops_wqTable::Instance()->GetShops_wqPair(index);
}
// The shelf decides how m_nGoodsID is read: as a hero's id on the hero shelf, as an item's id on
// the others. Code that looks the id up must ask this first.
bool IsHero(const CShops_wqPair& good) {
    return good.m_nGoodsShelf == static_cast<std::int32_t>(eShopsGoodsShelf_Hero);
}
/// "铁矿石 x 10" for a group of several pieces.
std::string NameOf(const CShops_wqPair& good) {
    const std::string name = LogicCommon::GetItemColorName(good.m_nGoodsID);
    // A group of 1 or less gets the bare name.
    return good.m_nGroupCount > 1 ? FormatText("{0} x {1}", name, good.m_nGroupCount) : name;
}

}  // namespace

void WQ_ShopsLogic::InitGoods() {
    BindClick(GetUI()->GetButton_Panel_HeroInfo_CloseMakeObject(),
              &WQ_ShopsLogic::Button_Panel_HeroInfo_CloseMakeOnButtonClick, &Logic::OnBtnCloseWindowPress);
}

/// What is on the shelf, without heroes that the player has and goods that don't exist.
std::vector<const CShops_wqPair*> WQ_ShopsLogic::GoodsOf(emGoodsShelf shelf) {
    std::vector<const CShops_wqPair*> goods = CShops_wqTable::Instance()->GetGoodsShelfFilter(shelf);
    // FillGood dereferences the hero or item it looks up without a test, so goods missing from
    // those tables must be dropped here. The list is a local one, so erasing doesn't touch the
    // table.
    std::erase_if(goods, [](const CShops_wqPair* good) {
        if (!IsHero(*good)) return CItemDetail::GetTheItemDetail()->GetItemByID(good->m_nGoodsID) == nullptr;
        return !CHeroTable::Instance()->GetHeroPair(good->m_nGoodsID) ||
               GameHeroMgr::GetInstance()->FindHeroByCsvID(static_cast<std::uint16_t>(good->m_nGoodsID));
    });
    // Gives the list a fixed order by table index, whatever order the filter returned.
    std::sort(goods.begin(), goods.end(),
              [](const auto* a, const auto* b) { return a->m_nIndex < b->m_nIndex; });
    return goods;
}

void WQ_ShopsLogic::RefreshGoods() {
    const std::vector<const CShops_wqPair*> goods = GoodsOf(m_shelf);
    // The first callback gets a row without its number, so it only wires clicks; what depends on
    // the good belongs in the second. That one borrows the local list by reference and must not
    // outlive this call.
    FillList<Entry_Shops_ShopItemCtrl>(
        GetUI()->GetGrid_ShopItemObject(), GetUI()->GetEntry_Shops_ShopItemObject(), goods.size(),
        [this](Entry_Shops_ShopItemCtrl& row) {
            BindClick(row.GetItemObject(), &WQ_ShopsLogic::OnGoodIcon);
            BindClick(row.GetButton_BuyObject(), &WQ_ShopsLogic::OnGoodBuy);
        },
        [this, &goods](Entry_Shops_ShopItemCtrl& row, std::size_t i) { FillGood(row, *goods[i]); });
    // Also shown when the shelf has rows but the player already owns all its heroes.
    ShowWidget(GetUI()->GetLabel_ShopSoldoutObject(), goods.empty());
}

void WQ_ShopsLogic::FillGood(Entry_Shops_ShopItemCtrl& row, const CShops_wqPair& good) {
    row.GoodsIdx = good.m_nIndex;
    SceneObject* cell = row.GetItemObject() ? row.GetItemObject()->Owner() : nullptr;
    if (IsHero(good)) {
        const CHeroPair& hero = *CHeroTable::Instance()->GetHeroPair(good.m_nGoodsID);
        UICommon::SetHeroBaseIcon(cell, hero.m_nID, 0);
        SetText(row.GetLabel_ItemDescriptsObject(), hero.m_strDesc);
        HeroInfoPanel::ShowGlow(cell, hero.m_nQuality);
    } else {
        // The number on the icon appears for groups of two or more pieces.
        UICommon::SetItemBaseIcon(
            cell, good.m_nGoodsID,
            {.nCount = good.m_nGroupCount,
             .eCount = good.m_nGroupCount > 1 ? IconLook::Count::Number : IconLook::Count::None,
             .bShowItemName = true});
        // Has to follow the icon call, which is asked to show the item's name as well; this writes
        // the name with the group size over it.
        if (const SceneObject* name = cell ? cell->Child("base_name") : nullptr)
            SetText(name->Get<Label>(), NameOf(good));
        SetText(row.GetLabel_ItemDescriptsObject(),
                CItemDetail::GetTheItemDetail()->GetItemByID(good.m_nGoodsID)->strItemDesc);
    }
    SetText(row.GetLabel_ItemPriceObject(), LogicCommon::FormatCommonNumString(good.m_nGroupPrice));
    // Colours the price by whether the silver suffices for one group. It doesn't lock the button,
    // so the purchase needs checks of its own.
    UICommon::SetTextColor(row.GetLabel_ItemPriceObject(), AllSilver() >= good.m_nGroupPrice);
}

void WQ_ShopsLogic::OnGoodIcon(SceneObject* icon) {
    // The index is looked up anew on each click, so a good that is no longer in the table ends in
    // no action.
    const CShops_wqPair* good = FindGood(icon->GetAbove<Entry_Shops_ShopItemCtrl>()->GoodsIdx);
    if (!good) return;
    if (IsHero(*good)) return ShowShops_HeroInfo(good->m_nGoodsID);
    WQ_GeneralItemTipsBoxLogic::ShowItemInfo(static_cast<std::uint16_t>(good->m_nGoodsID));
}

void WQ_ShopsLogic::ShowShops_HeroInfo(std::int32_t heroId) {
    // The panel opens only if the hero's data could be shown, so an unknown id doesn't bring up an
    // empty panel.
    if (HeroInfoPanel(*GetUI()).Show(heroId)) ShowWidget(GetUI()->GetPanel_HeroInfoObject(), true);
}
void WQ_ShopsLogic::Button_Panel_HeroInfo_CloseMakeOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_HeroInfoObject(), false);
}

void WQ_ShopsLogic::OnGoodBuy(SceneObject* button) {
    const CShops_wqPair* good = FindGood(button->GetAbove<Entry_Shops_ShopItemCtrl>()->GoodsIdx);
    if (!good) return;
    // BuyGoods runs later, from the box or the question, and gets no button. It is kept here so
    // the request can be tied to it.
    m_buying = button->Get<Button>();
    if (IsHero(*good)) return AskForHero(*good);
    // nExtendParam carries the table index through the box, since the item's id alone wouldn't
    // tell which good was chosen.
    if (auto* box = WQ_GeneralBuyGoodsInfoLogic::GetInstance())
        box->ShowBuyInfo({.nTargetID = good->m_nGoodsID,
                          .nPrice = good->m_nGroupPrice,
                          .nExtendParam = good->m_nIndex,
                          .strItemName = NameOf(*good)},
                         {this, &WQ_ShopsLogic::BuyGoods});
}

/// There is one of each: nobody asks how many.
void WQ_ShopsLogic::AskForHero(const CShops_wqPair& good) {
    // A full roster is reported before a lack of silver, so nobody is sent for silver that
    // couldn't buy the hero anyway.
    if (GameHeroMgr::GetInstance()->IsMax())
        return MessageTipsLogic::Tip(eEnumType_WQ_Home_RecruitHero_Buy_Condition_Err9);
    if (AllSilver() < good.m_nGroupPrice) return LogicCommon::NotSilverTip();
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_Home_RecruitHero_Recruit_Ask_Silver_Tips, good.m_nGroupPrice,
                            LogicCommon::GetHeroName(*CHeroTable::Instance()->GetHeroPair(good.m_nGoodsID))),
        [this, &good](bool yes) {
            if (yes) BuyGoods(good.m_nGoodsID, good.m_nGroupPrice, good.m_nIndex, 1);
        },
        eShowYesOrNoType::eTypeYesNo);
}

void WQ_ShopsLogic::BuyGoods(std::int32_t nItemID, std::int32_t nPrice, std::int32_t nGoodsIdx,
                             std::int32_t nBuyCount) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(nItemID);
    if (const UmengApp* reports = item ? UmengApp::Instance() : nullptr)
        reports->Buy(item->strItemName, nBuyCount, nPrice);
    const CShops_wqPair* good = FindGood(nGoodsIdx);
    if (!good) return;
    // Counts pieces, not groups: 3 groups of 10 need room for 30, and a group size of 0 counts as
    // 1. Widening before the multiplication keeps large numbers from overflowing 32 bits.
    const std::int64_t pieces = std::int64_t{std::max(good->m_nGroupCount, 1)} * nBuyCount;
    // Heroes don't go into the bag, so they skip the test for room.
    if (!IsHero(*good) && !BagHasRoom({{static_cast<std::uint16_t>(nItemID), pieces}})) return;
    AskServer(m_buying.Get(), Msg_C_S_Req_Tovu_Shops_Buy{static_cast<std::uint16_t>(nGoodsIdx),
                                                         static_cast<std::uint16_t>(nBuyCount)});
}

void WQ_ShopsLogic::AckShopsBuy(const MsgHeader&, const Msg_S_C_Ack_Tovu_Shops_Buy& message) {
    using Ack = Msg_S_C_Ack_Tovu_Shops_Buy;
    if (message.byResult == Ack::e_Buy_NotSilver) return LogicCommon::NotSilverTip();
    // Must follow the test for silver, which has a tip of its own; other failures share this one.
    if (message.byResult != Ack::e_Buy_Succeed) return MessageTipsLogic::Tip(eEnumType_Fail);
    UIUpdate::NeedUpdateUI();
    // A group count of 0 marks the answer to a booking. ustIdx then goes to Purchase and must not
    // be looked up among the goods.
    if (message.ustBuyGroup == 0) return Purchase::OnBooked(message.ustIdx);
    const CShops_wqPair* good = FindGood(message.ustIdx);
    // A bought hero is also welcomed, provided the recruiting window's logic exists and the good
    // is still in the table.
    if (auto* recruits = WQ_Home_RecruitHeroLogic::GetInstance(); recruits && good && IsHero(*good))
        recruits->Welcome(good->m_nGoodsID);
}

void WQ_ShopsLogic::RefreshPacks() {
    using enum WQ_DiscountLogic::EShowType;
    // The day shelf gets the daily packs; any other shelf that leads here gets the weekly ones.
    const std::vector<const CDiscount_wqPair*> packs =
        WQ_DiscountLogic::GetPacks(m_shelf == eShopsGoodsShelf_Day ? eType_Day : eType_Week);
    FillList<Discount_BerItemCtrl>(
        GetUI()->GetGrid_GiftPackObject(), GetUI()->GetDiscount_GiftPackObject(), packs.size(),
        [this](Discount_BerItemCtrl& row) { row.BindClicks(*this); },
        [&packs](Discount_BerItemCtrl& row, std::size_t i) { row.SetDiscountItemInfo(*packs[i]); });
}

void WQ_ShopsLogic::RefreshTiers() {
    // Kept in a local because the fill callback below reads the tiers by reference.
    const auto tiers = Entry_ChongZhi_BerItemCtrl::Tiers();
    FillList<Entry_Shops_BerItemCtrl>(
        GetUI()->GetGrid_BerItemObject(), GetUI()->GetEntry_Shops_BerItemObject(), tiers.size(),
        [this](Entry_Shops_BerItemCtrl& row) { row.BindClicks(*this); },
        [&tiers](Entry_Shops_BerItemCtrl& row, std::size_t i) { row.SetGoodsInfo(*tiers[i]); });
}
