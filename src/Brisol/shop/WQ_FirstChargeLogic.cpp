/*
 * Shows the gift for a first payment and lets the player claim it once. Gifts builds the list from
 * the settings and the main hero's sect, and both the cells and the check of the bag use it, so
 * what is shown is what is checked. CanClaim chooses between the button that leads to the payment
 * window and the one that claims. Once the gift has been claimed, SetVisible refuses to open the
 * window and Refresh closes it.
 */
#include "Brisol/shop/WQ_FirstChargeLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/roster/WQ_GeneralHeroInfoBoxLogic.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"

namespace {

// Either a hero or an item: the id that isn't used stays 0, and hero is the one tested first. Ids
// are 16 bits wide, so those from the settings must not exceed 65535. A hero, like the manual,
// keeps the count of 1.
struct Gift {
    std::uint16_t item = 0, hero = 0;
    std::int64_t count = 1;
};

// 0 without a main hero, the same value that stands for no sect yet.
std::int32_t MainHeroCamp() {
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    return hero ? hero->m_HeroInfo.ustCamp : 0;
}

std::vector<Gift> Gifts() {
    const Cfg_Data& settings = *Cfg_Data::Instance();
    const std::int32_t camp = MainHeroCamp();
    std::vector<Gift> gifts = {{.hero = settings.m_mapFirstCharge_GiveHero.Get(camp)},
                               {.item = settings.m_mapFirstCharge_Miji.Get(camp)}};
    for (const SReward& reward : settings.m_lstFirstCharge_Item)
        gifts.push_back({.item = static_cast<std::uint16_t>(reward.nItemID), .count = reward.nItemCnt});
    // Entries with no id at all or a count below 1 go silently, as they just mean that nothing is
    // given. An id that its table doesn't know is dropped too, but with an error line, since that
    // points to a mistake in the settings. What remains can be drawn without further tests.
    std::erase_if(gifts, [](const Gift& gift) {
        if ((gift.hero == 0 && gift.item == 0) || gift.count < 1) return true;
        if (gift.hero != 0 ? CHeroTable::Instance()->GetHeroPair(gift.hero) != nullptr
                           : CItemDetail::GetTheItemDetail()->GetItemByID(gift.item) != nullptr)
            return false;
        DebugCustom::LogError(gift.hero != 0 ? FormatText("error HeroCsvID = {0}", gift.hero)
                                             : FormatText("error MijiItemID = {0}", gift.item));
        return true;
    });
    return gifts;
}

}  // namespace

void WQ_FirstChargeLogic::InitData() {
    BindClick(GetUI()->GetButton_GoCheObject(), &WQ_FirstChargeLogic::Button_GoCheOnButtonClick);
    BindClick(GetUI()->GetButton_ClaimObject(), &WQ_FirstChargeLogic::Button_ClaimOnButtonClick);
    BindClick(GetUI()->GetButton_CloseMakeObject(), &WQ_FirstChargeLogic::Button_CloseMakeOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

// Needs a player whose variable 1100 is above 0 and who hasn't claimed yet. Without a player it is
// false.
bool WQ_FirstChargeLogic::CanClaim() {
    constexpr std::int32_t kHasPaid = 1100;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->GetCharVar(kHasPaid) > 0 && !player->QZ_HaveClaimFirstChargeGiveBag();
}

void WQ_FirstChargeLogic::SetVisible(bool bShow) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // A claimed gift turns a request to show into one to hide, so callers needn't check first.
    Logic::SetVisible(bShow && !(player && player->QZ_HaveClaimFirstChargeGiveBag()));
    // The exchange stands last on purpose: a call that hides, is refused or finds no UI ends
    // before it and doesn't use up the first show. Later visits keep the place to which the player
    // has scrolled.
    if (!IsShow() || !GetUI() || !std::exchange(m_firstShow, false)) return;
    if (ScrollView* list = GetUI()->GetScrollViewObject()) list->ResetPosition();
}

void WQ_FirstChargeLogic::Refresh() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    if (player->QZ_HaveClaimFirstChargeGiveBag()) return SetVisible(false);
    // The two buttons exclude each other: without a payment only the way to the payment window
    // shows, after it only the claim.
    ShowWidget(GetUI()->GetButton_GoCheObject(), !CanClaim());
    ShowWidget(GetUI()->GetButton_ClaimObject(), CanClaim());
    const std::vector<Gift> gifts = Gifts();
    FillList<FirstChargeItemsCtrl>(
        GetUI()->GetTableObject(), GetUI()->GetFirstCheItemsObject(), gifts.size(),
        [this](FirstChargeItemsCtrl& cell) { BindClick(&cell, &WQ_FirstChargeLogic::OnGift); },
        [&gifts](FirstChargeItemsCtrl& cell, std::size_t i) {
            // Both ids are written each time, also the one that is 0, so a cell used again keeps
            // nothing of its former gift. OnGift reads them to decide what to open.
            cell.ItemID = gifts[i].item;
            cell.HeroCsvID = gifts[i].hero;
            // ShowReward knows items only. A hero gets the icon of heroes and a fixed "1".
            if (gifts[i].hero == 0) return ShowReward(&cell, gifts[i].item, gifts[i].count, true);
            UICommon::SetHeroBaseIcon(cell.Owner(), gifts[i].hero, 0);
            ShowWidget(cell.Getbase_cntObject(), true);
            SetText(cell.Getbase_cntObject(), "1");
        });
}

void WQ_FirstChargeLogic::OnGift(SceneObject* cell) {
    const auto* gift = cell->Get<FirstChargeItemsCtrl>();
    // HeroCsvID of 0 marks an item, by the same rule as in Refresh.
    if (gift->HeroCsvID == 0) return WQ_GeneralItemTipsBoxLogic::ShowItemInfo(gift->ItemID);
    if (auto* hero = WQ_GeneralHeroInfoBoxLogic::GetInstance()) hero->ShowShops_HeroInfo(gift->HeroCsvID);
}

void WQ_FirstChargeLogic::Button_GoCheOnButtonClick(SceneObject*) {
    // This window makes way before the one for payments opens.
    SetVisible(false);
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_ChongZhi, true);
}

void WQ_FirstChargeLogic::Button_ClaimOnButtonClick(SceneObject*) {
    // The hero and the manual depend on the sect.
    if (MainHeroCamp() == 0)
        return MessageTipsLogic::Tip(eString_client_EnumType::eEnumType_WQ_FirstChargeGiftTips);
    // Heroes take no place in the bag and are left out. Counts of the same item are added up: the
    // manual once and the same id twice in the list make 3, checked as one entry.
    ItemCounts items;
    for (const Gift& gift : Gifts())
        if (gift.item != 0) items[gift.item] += gift.count;
    if (!BagHasRoom(items)) return;
    // Sent only when sect and bag have passed. The window closes at once and doesn't wait for the
    // answer.
    AskServer(GetUI()->GetButton_ClaimObject(), Msg_C_S_Req_Tovu_FirstCharge_ClaimGift{});
    SetVisible(false);
}
