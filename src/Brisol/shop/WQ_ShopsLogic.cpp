#include "Brisol/shop/WQ_ShopsLogic.h"

#include "Brisol/home/WQ_Home_LotteryLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/PaymentMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/shop/Features.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_DiscountLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/net/NetworkUtility.h"

using enum WQ_ShopsLogic::emShopPage;
using enum emTOVU_Shops_GoodsShelf;
using UI = WQ_ShopsUI;

namespace {
struct PageTab {
    WQ_ShopsLogic::emShopPage page;
    Button* (UI::*button)() const;
};
constexpr PageTab kPages[] = {
    {emShop, &UI::GetButton_ShopObject},       {emCard, &UI::GetButton_VipCardObject},
    {emBer, &UI::GetButton_BerObject},         {emRebates, &UI::GetButton_RebatesObject},
    {emLottery, &UI::GetButton_LotteryObject},
};
struct ShelfTab {
    emTOVU_Shops_GoodsShelf shelf;
    Button* (UI::*button)() const;
};
constexpr ShelfTab kShelves[] = {
    {eShopsGoodsShelf_Material, &UI::GetButton_SkillType1Object},
    {eShopsGoodsShelf_Restore, &UI::GetButton_SkillType2Object},
    {eShopsGoodsShelf_Hero, &UI::GetButton_SkillType3Object},
    {eShopsGoodsShelf_Day, &UI::GetButton_SkillType4Object},
    {eShopsGoodsShelf_Week, &UI::GetButton_SkillType5Object},
};

void ShowAlert(const Button* tab, bool shown) {
    if (tab) UICommon::ShowAlert(tab->Owner(), shown);
}
bool HasLotteryTicket() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->Features().m_sLotteryLog.nLotteryTicket > 0;
}
}  // namespace

void WQ_ShopsLogic::RegisterMessages() {
    OnAnswer<&WQ_ShopsLogic::AckShopsBuy>();
    OnAnswer<&WQ_ShopsLogic::Ack_YueKaReward>();
    OnAnswer<&WQ_ShopsLogic::AckRebates>();
    OnAnswer<&WQ_ShopsLogic::AckPlay>();
}

void WQ_ShopsLogic::InitData() {
    for (const PageTab& tab : kPages) BindClick((GetUI()->*tab.button)(), &WQ_ShopsLogic::OnPage);
    for (const ShelfTab& tab : kShelves) BindClick((GetUI()->*tab.button)(), &WQ_ShopsLogic::OnShelf);
    BindClick(GetUI()->GetButton_YuanBaoObject(), &WQ_ShopsLogic::Button_YuanBaoOnButtonClick);
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_ShopsLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    ShowWidget(GetUI()->GetButton_BerObject(), false);  // silver has a window of its own
    InitGoods();
    InitCards();
}

void WQ_ShopsLogic::OnCharacterChanged() {
    m_nCurTotalPlay = m_nPlayCount = 0;
    m_page = emShop;
    m_shelf = eShopsGoodsShelf_Restore;
}

void WQ_ShopsLogic::ShowShops(emShopPage shopPage, bool bFormFightUI) {
    m_page = shopPage;
    SetVisible(true);
    m_formFight = bFormFightUI;
}

void WQ_ShopsLogic::SetVisible(bool bShow) {
    m_formFight = false;
    if (!bShow) {
        m_page = emShop;  // the next visit begins there
        if (auto* draws = WQ_Home_LotteryLogic::GetInstance()) draws->Hide();
    }
    if (!bShow || !GetUI()) return Logic::SetVisible(bShow);
    if (m_shelf == eShopsGoodsShelf_Hero && GoodsOf(m_shelf).empty()) m_shelf = eShopsGoodsShelf_Restore;
    ShowWidget(GetUI()->GetPanel_HeroInfoObject(), false);
    Logic::SetVisible(true);
    // Who comes back to the same page finds it as it was.
    if (std::exchange(m_lastPage, m_page) != m_page) ResetList();
}

void WQ_ShopsLogic::DirectJumpToBerUI() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (player && player->GetBattleStage() == eBattleStage::eBattleStage_Max) ShowShops(emBer);
}

void WQ_ShopsLogic::OnPage(SceneObject* object) {
    for (const PageTab& tab : kPages) {
        const Button* own = (GetUI()->*tab.button)();
        if (!own || own->Owner() != object) continue;
        // The draws are a page of their own above this window.
        if (tab.page == emLottery) {
            Features::OpenFeature(Features::Feature::LotteryItem);
        } else {
            ShowShops(tab.page, m_formFight);
            ResetList();
        }
    }
}

void WQ_ShopsLogic::OnShelf(SceneObject* object) {
    for (const ShelfTab& tab : kShelves)
        if (const Button* own = (GetUI()->*tab.button)(); own && own->Owner() == object) m_shelf = tab.shelf;
    Refresh();
    ResetList();
}

void WQ_ShopsLogic::Button_YuanBaoOnButtonClick(SceneObject*) {
    GameLogicManager::GetInstance()->SetUIVisable(eUI_WQ_ChongZhi, true);
}

void WQ_ShopsLogic::Button_CloseOnButtonClick(SceneObject*) {
    const bool toFight = m_formFight;
    SetVisible(false);
    if (auto* tabs = toFight ? WQ_GameMainLogic::GetInstance() : nullptr)
        tabs->ClickTab(WQ_GameMainLogic::EShowType::eType_Fight);
}

void WQ_ShopsLogic::ResetList() {
    for (ScrollView* list :
         {GetUI()->GetScrollView_ShopItemsObject(), GetUI()->GetScrollView_GiftPackObject(),
          GetUI()->GetScrollView_BerItemsObject(), GetUI()->GetScrollView_RebatesItemsObject()})
        if (list) list->ResetPosition();
}

bool WQ_ShopsLogic::HasAlert() const {
    return HasLotteryTicket() || MonthlyCardTishi() || RebatesTishi() ||
           WQ_DiscountLogic::CheckDiscountAlertByShowType(WQ_DiscountLogic::EShowType::eType_Day) ||
           WQ_DiscountLogic::CheckDiscountAlertByShowType(WQ_DiscountLogic::EShowType::eType_Week);
}

void WQ_ShopsLogic::ShowTabs() {
    using enum WQ_DiscountLogic::EShowType;
    for (const PageTab& tab : kPages)
        if (const Button* own = (GetUI()->*tab.button)())
            ShowWidget(own->Owner()->Child("Sprite_Sel"), tab.page == m_page);
    for (const ShelfTab& tab : kShelves)
        if (const Button* own = (GetUI()->*tab.button)()) {
            ShowWidget(own->Owner()->Child("Sprite_Btn"), tab.shelf != m_shelf);
            ShowWidget(own->Owner()->Child("Sprite_BtnAct"), tab.shelf == m_shelf);
        }
    const bool day = WQ_DiscountLogic::CheckDiscountAlertByShowType(eType_Day),
               week = WQ_DiscountLogic::CheckDiscountAlertByShowType(eType_Week);
    ShowAlert(GetUI()->GetButton_SkillType4Object(), day);
    ShowAlert(GetUI()->GetButton_SkillType5Object(), week);
    ShowAlert(GetUI()->GetButton_ShopObject(), day || week);
    ShowAlert(GetUI()->GetButton_VipCardObject(), MonthlyCardTishi());
    ShowAlert(GetUI()->GetButton_RebatesObject(), RebatesTishi());
    ShowAlert(GetUI()->GetButton_LotteryObject(), HasLotteryTicket());
}

void WQ_ShopsLogic::Refresh() {
    if (!GameMain::m_GameMainPlayer) return;
    ShowTabs();
    SetText(GetUI()->GetLabel_YuanBaoObject(), LogicCommon::FormatCommonNumString(AllSilver()));
    ShowWidget(GetUI()->GetYuanBaoObject(), m_page != emRebates);
    const bool packs = m_shelf == eShopsGoodsShelf_Day || m_shelf == eShopsGoodsShelf_Week;
    ShowWidget(GetUI()->GetShopAndBerObject(), m_page == emShop || m_page == emBer);
    ShowWidget(GetUI()->GetRightBtnObject(), m_page == emShop);
    ShowWidget(GetUI()->GetPanel_ShopItemsObject(), m_page == emShop && !packs);
    ShowWidget(GetUI()->GetPanel_GiftPackObject(), m_page == emShop && packs);
    ShowWidget(GetUI()->GetPanel_BerItemsObject(), m_page == emBer);
    ShowWidget(GetUI()->GetMonthlyCardObject(), m_page == emCard);
    ShowWidget(GetUI()->GetRebatesObject(), m_page == emRebates);
    if (m_page == emShop) packs ? RefreshPacks() : RefreshGoods();
    if (m_page == emBer) RefreshTiers();
    if (m_page == emCard) RefreshCards();
    if (m_page == emRebates) RefreshRebates();
}
