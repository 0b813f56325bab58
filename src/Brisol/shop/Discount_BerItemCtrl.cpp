/*
 * Fills the card of one discount pack and carries out its purchase. The card keeps only the pack's
 * id, and each click or time update looks the row up again by it. A purchase takes one of three
 * ways: real money goes to Purchase, silver is confirmed in a message box first, and a free pack
 * is requested from the server at once. The item shown, the item explained and the item checked
 * against the bag all come from the same lookup, so they agree for the player's sect.
 */
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_DiscountLogic.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

namespace {

constexpr auto kLevelPage = static_cast<std::int32_t>(WQ_DiscountLogic::EShowType::eType_Level);

const CDiscount_wqPair* FindPack(std::int32_t id) {
    return CDiscount_wqTable::Instance()->GetDiscount_wqPair(id);
}
/// What takes real money; null for packs that cost silver or nothing.
const CDiamondPair* ProductOf(const CDiscount_wqPair& pack) {
    return pack.m_nDiamondID > 0 ? CDiamondTable::Instance()->GetDiamondPair(pack.m_nDiamondID) : nullptr;
}
std::string PriceOf(const CDiscount_wqPair& pack) {
    if (const CDiamondPair* product = ProductOf(pack)) return product->m_strRMB;
    return pack.m_nSilver > 0 ? std::to_string(pack.m_nSilver) + UICommon::GetString(eEnumType_Silver)
                              : UICommon::GetString(eEnumType_BiWuZhiLu_MianFei);
}

/// The third item may depend on the main hero's sect.
ProfessionItem ItemOf(const CDiscount_wqPair& pack, std::size_t place) {
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    // Only an empty third slot is replaced. Without a main hero, or without an entry for the
    // hero's sect, the empty slot itself is returned with item 0.
    if (place == 2 && pack.ustItemIDs[place] == 0 && hero) {
        const auto own = pack.m_mapProfessionItem.find(hero->m_HeroInfo.ustCamp);
        if (own != pack.m_mapProfessionItem.end()) return own->second;
    }
    return {pack.ustItemIDs[place], static_cast<std::int32_t>(pack.ustItemCounts[place])};
}

std::string TimeText(std::int64_t seconds) {
    if (seconds < 60) return UICommon::GetString(eEnumType_WQ_Time_Second, seconds);
    if (seconds < 3600) return UICommon::GetString(eEnumType_WQ_Time_Minute, seconds / 60, seconds % 60);
    // 3725 seconds give 1 hour, 2 minutes (62 % 60) and 5 seconds.
    return UICommon::GetString(eEnumType_WQ_Time_Hour, seconds / 3600, seconds / 60 % 60, seconds % 60);
}

}  // namespace

void Discount_BerItemCtrl::BindClicks(Logic& window) {
    window.OnClick(GetButton_BuyObject(), {this, &Discount_BerItemCtrl::Event_Button_Discount});
    Button* const cells[] = {GetItemObject(), GetItem1Object(), GetItem2Object(), GetItem3Object()};
    for (std::size_t i = 0; i < std::size(cells); ++i)
        window.OnClick(cells[i], [i](SceneObject* cell) {
            // The pack is found through the pressed cell at the time of the click, so the handler
            // stays right when the card is given another pack. Cell 0 is the pack's picture, hence
            // cells 1 to 3 stand for slots 0 to 2.
            const CDiscount_wqPair* pack = FindPack(cell->GetAbove<Discount_BerItemCtrl>()->DiscountCsvID);
            if (!pack) return;
            const std::int32_t item = i == 0 ? pack->m_nGetIten : ItemOf(*pack, i - 1).nItemID;
            WQ_GeneralItemTipsBoxLogic::ShowItemInfo(static_cast<std::uint16_t>(item));
        });
}

void Discount_BerItemCtrl::SetDiscountItemInfo(const CDiscount_wqPair& pack) {
    // This must be set before ShowTimeLeft runs below, as that finds its pack by the id.
    DiscountCsvID = pack.m_nID;
    ShowReward(GetItemObject(), pack.m_nGetIten, 0, true);
    Button* const cells[] = {GetItem1Object(), GetItem2Object(), GetItem3Object()};
    for (std::size_t i = 0; i < std::size(cells); ++i) {
        const ProfessionItem item = ItemOf(pack, i);
        ShowReward(cells[i], item.nItemID, item.nItemCount);
    }
    // The level page shows the time left in place of the purchases left. With 3 allowed and 1
    // made, the other pages show 2.
    const bool open = !pack.IsBuy(), forLevel = pack.m_nShowType == kLevelPage;
    ShowWidget(GetLabel_FirstBerDoubleTagObject(), open && !forLevel);
    SetText(GetLabel_FirstBerDoubleTagObject(),
            UICommon::GetString(eEnumType_WQ_Discount_Tips1, pack.m_nCount - pack.GetBought()));
    ShowWidget(GetLabel_EndTimeObject(), forLevel);
    if (forLevel) ShowTimeLeft();
    ShowWidget(GetSprite_ShouQinObject(), !open);
    ShowWidget(GetButton_BuyObject(), open);
    SetCaption(GetButton_BuyObject(), PriceOf(pack));
    ShowWidget(GetShowNameObject(), open);
    SetText(GetShowNameObject(), pack.m_strShowName);
}

// Answers whether the offer still runs, and refreshes the text on the way. An unknown pack counts
// as having no time left, and a time already past is shown as 0 seconds.
bool Discount_BerItemCtrl::ShowTimeLeft() {
    const CDiscount_wqPair* pack = FindPack(DiscountCsvID);
    const std::int64_t left =
        pack ? WQ_DiscountLogic::GetEndTime(*pack) - CServerTime::Instance()->GetNowTime() : 0;
    SetText(GetLabel_EndTimeObject(), TimeText(std::max<std::int64_t>(left, 0)));
    return left > 0;
}

void Discount_BerItemCtrl::Event_Button_Discount(SceneObject*) {
    const CDiscount_wqPair* pack = FindPack(DiscountCsvID);
    if (!pack) return;
    if (pack->IsBuy()) return MessageTipsLogic::Tip(eEnumType_WQ_Discount_Tips3);
    const Msg_C_S_Req_Tovu_Discount request{static_cast<std::uint16_t>(pack->m_nID)};
    // Packs with a product leave here, with their index going along to Purchase. What follows is
    // only for silver and free packs.
    if (const CDiamondPair* product = ProductOf(*pack))
        return Purchase::Instance()->BuyVIPItem(product->m_strSendString, GetButton_BuyObject(),
                                                request.ustIndex);
    ItemCounts contents;
    for (std::size_t place = 0; place < pack->ustItemIDs.size(); ++place) {
        const ProfessionItem item = ItemOf(*pack, place);
        // Adding up matters when two slots hold the same item: 2 and 3 of it must be checked as 5.
        contents[static_cast<std::uint16_t>(item.nItemID)] += item.nItemCount;
    }
    if (!BagHasRoom(contents)) return;
    // The player may answer the box long after this method has returned, so the button is held by
    // a Ref and the request by value. For the same reason IsPaying is asked when the request goes
    // out and not when the button is pressed.
    const auto ask = [button = Ref<Component>(GetButton_BuyObject()), request] {
        if (!Purchase::IsPaying()) AskServer(button.Get(), request);
    };
    if (pack->m_nSilver < 1) return ask();
    // Silver is compared before the box opens, so nobody is asked to confirm a price they can't
    // pay.
    if (AllSilver() < pack->m_nSilver) return LogicCommon::NotSilverTip();
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_BookStore_Buy_Confirm, PriceOf(*pack), pack->m_strShowName),
        [ask](bool yes) {
            if (yes) ask();
        },
        eShowYesOrNoType::eTypeYesNo);
}
