/*
 * Runs a window in which points buy goods, written once as a template and built for two shops at
 * the end. The player's shop log is the shared state: its places name the goods, and GoodAt and
 * LeftAt read it anew on each call. Refresh lists the places, OnRowBuy remembers a choice, the
 * confirm panel asks for a number, and the confirm button checks everything again before it sends
 * the request. Answers from the server replace the whole log and ask for a redraw. UpdateUI counts
 * down to the next change of goods.
 */
#include "Brisol/shop/PointShopLogic.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TellRefusal.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/WQ_APetLogic.h"
#include "Brisol/roster/WQ_APetMgr.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_ShengWangShopLogic.h"
#include "Brisol/shop/WQ_WuShiShopLogic.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/ShopTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/CappedSum.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

// GoodAt lets the indexes 0 to 4 through to Shop::Places, which must therefore hold at least five
// entries.
constexpr int kPlaces = 5;
constexpr eString_client_EnumType kText_Stock{1501};
constexpr std::int64_t kMostAtOnce = 99;

/// As the results of the answer number them.
enum class BuyError {
    // The values run on from 2 to 13 and pick the text of a refusal, so a new entry in the middle
    // would shift the texts of all that follow it.
    NoLog = 2,
    NoGood,
    WrongPlace,
    NotOnSale,
    TooFewPoints,
    SoldOut,
    TooMany,
    NoItem,
    BagFull,
    NotAdded,
    WrongNumber,
    HasPet
};

template <typename Shop>
void Refuse(BuyError error) {
    // HasPet is 13, which makes 12 texts, for the results 2 to 13.
    constexpr auto kTexts = static_cast<std::int32_t>(BuyError::HasPet) - 1;
    TellRefusal(static_cast<std::int32_t>(error), Shop::kBuyError, kTexts);
}

// Takes null, so the result of GoodAt can be passed on unchecked. The answer is null both for an
// empty place and for a good whose item isn't in the table.
const CItemCommon* ItemOf(const CPointShopPair* good) {
    return good ? CItemDetail::GetTheItemDetail()->GetItemByID(good->m_nItemID) : nullptr;
}
/// The kind of companion that the item becomes; 0 for other items.
std::uint16_t PetOf(const CItemCommon& item) {
    return item.Is(enumItemType::ITEMTYPE_PET) ? static_cast<std::uint16_t>(item.shUseGetSkill[0]) : 0;
}

}  // namespace

// A reference to the player's own log: OnBuy and TakeLog assign through it to replace what the
// player has.
SWuShiShopLog& WuShiShop::Log(LocalPlayer& player) {
    return player.Features().m_sWuShiShopLog;
}
const CPointShopPair* WuShiShop::FindGood(std::int32_t id) {
    return CWuShiShop_wqTable::Instance()->GetWuShiShop_wqPair(id);
}
const ShopOfferCfg& WuShiShop::Settings() {
    return SystemCommon::Instance()->m_WuShiShopOffer;
}

SShengWangShopLog& ShengWangShop::Log(LocalPlayer& player) {
    return player.Features().m_sShengWangShopLog;
}
const CPointShopPair* ShengWangShop::FindGood(std::int32_t id) {
    return CShengWangShop_wqTable::Instance()->GetShengWangShop_wqPair(id);
}
const ShopOfferCfg& ShengWangShop::Settings() {
    return SystemCommon::Instance()->m_ShengWangShopOffer;
}

// The handlers are static, so answers reach the player's log even while no window exists.
template <typename Shop>
void PointShopLogic<Shop>::RegisterMessages() {
    OnAnswer<&PointShopLogic::OnReset>();
    OnAnswer<&PointShopLogic::OnBuy>();
    OnAnswer<&PointShopLogic::OnLog>();
}

template <typename Shop>
void PointShopLogic<Shop>::InitData() {
    const auto& ui = *this->GetUI();
    const auto bind = [this](Component* widget, void (PointShopLogic::*onClick)(SceneObject*)) {
        this->BindClick(widget, onClick);
    };
    bind(ui.GetButton_CloseObject(), &PointShopLogic::Button_CloseOnButtonClick);
    bind(ui.GetButton_HelpTipsObject(), &PointShopLogic::Button_HelpTipsOnButtonClick);
    bind(ui.GetButton_CloseHelpBoxObject(), &PointShopLogic::Button_CloseHelpBoxOnButtonClick);
    bind(ui.GetButton_CloseConfirmNumObject(), &PointShopLogic::Button_CloseConfirmNumOnButtonClick);
    bind(ui.GetButton_ConfirmObject(), &PointShopLogic::Button_ConfirmOnButtonClick);
    bind(ui.GetItemBaseInfoObject(), &PointShopLogic::ItemBaseInfoOnButtonClick);
    // The chooser gets its upper limit from Pieces and has ShowTotal to show the sum for the
    // chosen number.
    m_num.Bind(*this, ui, {this, &PointShopLogic::Pieces}, {this, &PointShopLogic::ShowTotal});
    SetText(Shop::NoItem(ui), UICommon::GetString(Shop::kNoItem));
}

// The request itself is all that the shop adds; m_reset decides when it is sent and passes on
// bTimeEnd.
template <typename Shop>
PointShopLogic<Shop>::PointShopLogic()
    : m_reset([](Component*, bool bTimeEnd) { Send(typename Shop::ReqReset{bTimeEnd}); }) {}

// A next reset of 0 means "not worked out yet", and UpdateUI then calculates it from the log of
// the present player.
template <typename Shop>
void PointShopLogic<Shop>::OnCharacterChanged() {
    m_nextReset = 0;
    m_reset.Clear();
}

// Hiding needs no preparation and goes straight to the base. Before the window shows, the time of
// the reset is forgotten and both inner panels are closed, so that no purchase begun earlier
// reappears.
template <typename Shop>
void PointShopLogic<Shop>::SetVisible(bool bShow) {
    if (!bShow || !this->GetUI()) return Base::SetVisible(bShow);
    OnCharacterChanged();
    ShowConfirm(false);
    ShowWidget(this->GetUI()->GetPanel_HelpBoxObject(), false);
    Base::SetVisible(true);
    if (Grid* list = Shop::List(*this->GetUI())) UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

// The offer

template <typename Shop>
const CPointShopPair* PointShopLogic<Shop>::GoodAt(int index) {
    // Nothing is cached, so a new log counts at once. An index of -1, which stands for no choice,
    // gives null, and callers may pass m_selIndex as it is. A result other than null also proves
    // that the player exists.
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || index < 0 || index >= kPlaces) return nullptr;
    return Shop::FindGood(Shop::GoodOf(Shop::Places(Shop::Log(*player))[static_cast<std::size_t>(index)]));
}

template <typename Shop>
std::int64_t PointShopLogic<Shop>::LeftAt(int index) {
    const CPointShopPair* good = GoodAt(index);
    if (!good) return 0;
    const auto& place = Shop::Places(Shop::Log(*GameMain::m_GameMainPlayer))[static_cast<std::size_t>(index)];
    // With a maximum of 10 and 3 bought, 7 are left. A count above the maximum gives 0, not a
    // negative number.
    return std::max(good->m_nMaxItemNum - place.ustPurchaseCount, 0);
}

template <typename Shop>
void PointShopLogic<Shop>::Refresh() {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    const auto& ui = *this->GetUI();
    // Holds the places that can be shown, so a row and its place may differ: with the places 0, 2
    // and 3 filled, the second row shows place 2.
    std::vector<int> places;
    for (int index = 0; index < kPlaces; ++index)
        if (ItemOf(GoodAt(index))) places.push_back(index);
    FillList<Row>(
        Shop::List(ui), Shop::Model(ui), places.size(),
        [this](Row& row) {
            this->BindClick(Shop::BuyButton(row), &PointShopLogic::OnRowBuy);
            this->BindClick(row.GetItemBaseIconObject(), &PointShopLogic::OnRowIcon);
        },
        [this, &places](Row& row, std::size_t i) { FillRow(row, places[i]); });
    ShowWidget(Shop::NoItem(ui), places.empty());
    SetText(Shop::PointLabel(ui), LogicCommon::FormatCommonNumString(Shop::Points(Shop::Log(*player))));
    if (m_selIndex < 0) return;
    const CPointShopPair* good = GoodAt(m_selIndex);
    // While a good is being chosen, new data may have changed the points or the offer. If the
    // place still holds the same good, the chooser takes up its new limits; otherwise the panel
    // closes.
    good && good->m_nID == m_selGood ? m_num.Refresh() : ShowConfirm(false);
}

// Needs an index that Refresh has let through, because the good and its item are used without a
// check. The row keeps the index, from which the click handlers find the place again.
template <typename Shop>
void PointShopLogic<Shop>::FillRow(Row& row, int index) {
    const CPointShopPair& good = *GoodAt(index);
    const std::int64_t left = LeftAt(index);
    row.Index = index;
    if (Button* icon = row.GetItemBaseIconObject())
        UICommon::SetItemBaseIcon(icon->Owner(), good.m_nItemID, {.bShowItemName = true});
    SetText(row.GetLabel_StockObject(), left > 0 ? UICommon::GetString(kText_Stock, left) : "");
    // A description in the shop's table goes before the one of the item.
    SetText(row.GetLabel_ItemDescObject(),
            good.m_strItemDesc.empty() ? ItemOf(&good)->strItemDesc : good.m_strItemDesc);
    SetText(row.GetLabel_MoneyNumObject(), LogicCommon::FormatCommonNumString(good.m_nPrice));
    UICommon::SetTextColor(row.GetLabel_MoneyNumObject(),
                           Shop::Points(Shop::Log(*GameMain::m_GameMainPlayer)) >= good.m_nPrice);
    ShowWidget(row.GetLabel_MoneyNumObject(), left > 0);
    ShowWidget(Shop::BuyButton(row), left > 0);
    // The sold-out sprite takes turns with the price and the buy button, which need at least one
    // piece left.
    ShowWidget(row.GetSprite_SellOutObject(), left == 0);
}

template <typename Shop>
void PointShopLogic<Shop>::OnRowIcon(SceneObject* icon) {
    DebugCustom::Log(Shop::kIconClick);
    const int index = icon->GetAbove<Row>()->Index;
    const CItemCommon* item = ItemOf(GoodAt(index));
    auto* pets = WQ_APetLogic::GetInstance();
    // Where the shop sells companions, their own window takes the place of the item tips. When
    // that window doesn't exist, the general tips show them too.
    if (Shop::kSellsPets && item && pets && PetOf(*item) != 0) return pets->ShowBaseInfo(PetOf(*item));
    ShowItemInfo(index);
}
template <typename Shop>
void PointShopLogic<Shop>::ShowItemInfo(int index) {
    if (const CPointShopPair* good = GoodAt(index))
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(static_cast<std::uint16_t>(good->m_nItemID));
}

template <typename Shop>
void PointShopLogic<Shop>::Button_HelpTipsOnButtonClick(SceneObject*) {
    SetText(this->GetUI()->GetLabel_HelpInfoDescObject(), UICommon::GetString(Shop::kHelp));
    ShowWidget(this->GetUI()->GetPanel_HelpBoxObject(), true);
}
template <typename Shop>
void PointShopLogic<Shop>::Button_CloseHelpBoxOnButtonClick(SceneObject*) {
    ShowWidget(this->GetUI()->GetPanel_HelpBoxObject(), false);
}

// Buying

template <typename Shop>
void PointShopLogic<Shop>::OnRowBuy(SceneObject* button) {
    DebugCustom::Log(Shop::kBuyClick);
    const int index = button->GetAbove<Row>()->Index;
    const CPointShopPair* good = GoodAt(index);
    if (!good) return Refuse<Shop>(BuyError::NoGood);
    m_selIndex = index;
    // The place alone isn't enough, since a reset may put another good there while the panel is
    // open. Both are set before ShowConfirm, which reads the place.
    m_selGood = good->m_nID;
    ShowConfirm(true);
}

template <typename Shop>
void PointShopLogic<Shop>::ShowConfirm(bool shown) {
    const auto& ui = *this->GetUI();
    ShowWidget(ui.GetPanel_ConfirmNumObject(), shown);
    // With the index at -1 GoodAt finds nothing, so hiding ends at the check below and leaves the
    // labels alone.
    if (!shown) m_selIndex = -1;
    const CPointShopPair* good = GoodAt(m_selIndex);
    if (!good || !ItemOf(good)) return;
    if (Button* icon = ui.GetItemBaseInfoObject())
        UICommon::SetItemBaseIcon(icon->Owner(), good->m_nItemID, {.bShowItemName = true});
    SetText(ui.GetLabel_PriceObject(), LogicCommon::FormatCommonNumString(good->m_nPrice));
    SetText(ui.GetLabel_ItemDescObject(), ItemOf(good)->strItemDesc);
    // Each new choice starts with one piece, whatever the last purchase had.
    m_num.Choose(1);
}

template <typename Shop>
NumberChooser::Range PointShopLogic<Shop>::Pieces() {
    const CPointShopPair* good = GoodAt(m_selIndex);
    const CItemCommon* item = ItemOf(good);
    // A price below 1 would make the division below fail or lose its sense, so nothing can be
    // chosen then.
    if (!item || good->m_nPrice < 1) return {.most = 0};
    const std::int64_t payable = Shop::Points(Shop::Log(*GameMain::m_GameMainPlayer)) / good->m_nPrice;
    // The smallest limit counts. With 100 points, a price of 30 and 5 pieces left, the limits are
    // 99, 5 and 3, so 3 can be bought. Equipment and exclusive items go one at a time.
    return {.most = std::min(
                {item->IsExclusive() || item->IsEquip() ? 1 : kMostAtOnce, LeftAt(m_selIndex), payable})};
}

// Three pieces at 30 show a total of 90 beside the points the player has. Nothing is taken off
// here; the points change only with a log from the server.
template <typename Shop>
void PointShopLogic<Shop>::ShowTotal() {
    const CPointShopPair* good = GoodAt(m_selIndex);
    if (!good) return;
    const auto& ui = *this->GetUI();
    const std::int64_t total = m_num.Number() * good->m_nPrice,
                       points = Shop::Points(Shop::Log(*GameMain::m_GameMainPlayer));
    SetText(ui.GetLabel_TotalPricesObject(), LogicCommon::FormatCommonNumString(total));
    UICommon::SetTextColor(ui.GetLabel_TotalPricesObject(), points >= total);
    SetText(ui.GetLabel_TotalCurrencyObject(), LogicCommon::FormatCommonNumString(points));
}

// Checks again what the panel showed, because the log may have changed since. The first check that
// fails decides the text, and the panel stays open for another try.
template <typename Shop>
void PointShopLogic<Shop>::Button_ConfirmOnButtonClick(SceneObject*) {
    using enum BuyError;
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CPointShopPair* good = GoodAt(m_selIndex);
    const CItemCommon* item = ItemOf(good);
    if (!player || !good || good->m_nID != m_selGood) return Refuse<Shop>(NotOnSale);
    if (!item) return Refuse<Shop>(NoItem);
    // A companion that the player has already can't be bought again. In a shop without companions
    // the kind stays 0 and the check is skipped.
    if (const std::uint16_t pet = Shop::kSellsPets ? PetOf(*item) : 0;
        pet != 0 && WQ_APetMgr::Instance()->GetAPetDataByCsvID(static_cast<std::uint8_t>(pet)))
        return Refuse<Shop>(HasPet);
    if (LeftAt(m_selIndex) == 0) return Refuse<Shop>(SoldOut);
    if (Shop::Points(Shop::Log(*player)) < good->m_nPrice) return Refuse<Shop>(TooFewPoints);
    if (m_num.Number() < 1) return Refuse<Shop>(WrongNumber);
    // The bag must have room for the whole number, not just for one piece.
    if (!FitsIntoBag({{static_cast<std::uint16_t>(good->m_nItemID), m_num.Number()}}))
        return Refuse<Shop>(BagFull);
    // The request names the place, counted from 0, as well as the good that the player saw there.
    AskServer(
        this->GetUI()->GetButton_ConfirmObject(),
        typename Shop::ReqBuy{static_cast<std::uint16_t>(m_selIndex), static_cast<std::uint16_t>(m_selGood),
                              static_cast<std::uint16_t>(m_num.Number())});
    // The panel doesn't wait for the answer; OnBuy deals with that.
    ShowConfirm(false);
}

template <typename Shop>
void PointShopLogic<Shop>::OnBuy(const MsgHeader&, const typename Shop::AckBuy& message) {
    if (message.ustResult != Shop::AckBuy::e_Success)
        return TellRefusal(message.ustResult, Shop::kBuyError, Shop::AckBuy::e_Other - 2);
    // The server's log brings the new points and counts, so nothing is subtracted here. After a
    // refusal the old log stays.
    if (LocalPlayer* player = GameMain::m_GameMainPlayer) Shop::Log(*player) = message.stLog;
    if (PointShopLogic* window = PointShopLogic::GetInstance(); window && window->GetUI())
        window->ShowConfirm(false);
    UIUpdate::NeedUpdateUI();
}

// Other goods

/// The goods change at the next such time of the week, or some time after the last change if that is earlier.
template <typename Shop>
std::int64_t PointShopLogic<Shop>::CalcNextReset() {
    using Clock = ConvertDataTimeHelper;
    // Day 0 was a Thursday, so adding 4 makes the remainder 0 on Sundays and 4 on Thursdays.
    constexpr std::int64_t kWeek = 7, kFirstWeekday = 4;  // of 1970
    constexpr std::int32_t kRank = 1;
    const ShopOfferCfg& settings = Shop::Settings();
    const std::int64_t last = Shop::Log(*GameMain::m_GameMainPlayer).nLastResetTime,
                       now = CServerTime::Instance()->GetNowTime(), day = Clock::DayOf(now);
    // For a reset on weekday 1 and a present weekday of 3, (1 - 3 + 7) % 7 gives 5 days. The added
    // week keeps the left side from going negative. The day of the reset itself gives 0.
    const std::int64_t daysLeft = (settings.m_nResetWeekly - (day + kFirstWeekday) % kWeek + kWeek) % kWeek;
    std::int64_t next = Clock::Midnight(day + daysLeft) + settings.m_hrResetDaily;
    // On the day of the reset the hour may have passed already, and then the next one is a week
    // away. The exact moment counts as passed.
    if (now >= next) next += kWeek * Clock::kDay;
    // A pause of 0 or less switches this off and leaves the weekly time alone. The result may lie
    // in the past when the last change is older than the pause.
    if (const std::int64_t pause = settings.m_ResetCoolDown.Get(kRank); pause > 0)
        next = std::min(next, CappedSum(last, pause));
    return next;
}

template <typename Shop>
void PointShopLogic<Shop>::UpdateUI(const FrameTime& time) {
    // The calculation below needs the server's clock, so nothing is counted before that has been
    // set.
    if (!this->IsShow() || !GameMain::m_GameMainPlayer || !CServerTime::Instance()->IsInitedTime()) return;
    // Worked out once and then kept, until opening the window or a new log puts it back to 0.
    if (m_nextReset == 0) m_nextReset = CalcNextReset();
    SetText(this->GetUI()->GetLabel_LeftTimeObject(), OfferReset::TimeLeft(m_nextReset));
    m_reset.Update(m_nextReset, time.realNow);
}

// Success goes through TakeLog, which also tells m_reset that its request is answered. A refusal
// must do this here, and m_reset then decides whether the player hears of it.
template <typename Shop>
void PointShopLogic<Shop>::OnReset(const MsgHeader&, const typename Shop::AckReset& message) {
    if (message.ustResult == Msg_S_C_Ack_Tovu_ShengWangShop_Reset::e_Succeed) return TakeLog(message.stLog);
    PointShopLogic* window = PointShopLogic::GetInstance();
    if (!window) return;
    window->m_reset.Answered();
    if (window->m_reset.TellsRefusal()) TellRefusal(message.ustResult, Shop::kResetError, 3);
}

template <typename Shop>
void PointShopLogic<Shop>::OnLog(const MsgHeader&, const typename Shop::AckLog& message) {
    TakeLog(message.stLog);
}

template <typename Shop>
void PointShopLogic<Shop>::TakeLog(const auto& log) {
    if (LocalPlayer* player = GameMain::m_GameMainPlayer) Shop::Log(*player) = log;
    if (PointShopLogic* window = PointShopLogic::GetInstance()) {
        // The new log carries another time of the last reset, so the kept time is out of date.
        // UpdateUI calculates it again.
        window->m_nextReset = 0;
        window->m_reset.Answered();
    }
    UIUpdate::NeedUpdateUI();
}

// The method bodies stand in this file only, so each further shop needs a line here, or the linker
// won't find its methods.
template class PointShopLogic<WuShiShop>;
template class PointShopLogic<ShengWangShop>;
