/*
 * Runs the window of a shop whose offer lies in the player's record, and asks the server to
 * replace the offer or to sell something from it. A click changes nothing in that record: a
 * successful answer brings a whole new log, TakeLog stores it and asks for a redraw, and Refresh
 * builds the rows from it. Replacing the offer goes through m_reset, which must hear of its
 * answers. A purchase names both the place and the goods id, and the pair is compared with the log
 * again once the player has said yes.
 */
#include "Brisol/home/WQ_Home_RandomShopLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TellRefusal.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/ShopTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

// Without a player this is an empty log, so callers may read it at any time. With one it refers
// into the player's record, and TakeLog overwrites what an earlier caller still refers to.
const RandomShop_Log& GetLog() {
    static const RandomShop_Log kNone;
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->Features().m_sRandomShopLog : kNone;
}
// Null for an id that the table doesn't have. Refresh drops such places, and that is why its row
// filler may dereference the result.
const CRandomShop_wqPair* RowOf(std::uint16_t id) {
    return CRandomShop_wqTable::Instance()->Find(id);
}
// Silver comes first, money second. Swapped, the price would be shown and checked in the wrong
// currency.
OfferPrice PriceOf(const CRandomShop_wqPair& goods) {
    return {goods.m_nSilverPrice, goods.m_nMoneyPrice};
}

}  // namespace

WQ_Home_RandomShopLogic::WQ_Home_RandomShopLogic()
    : m_reset(&OfferReset::Ask<Msg_C_S_Req_Tovu_RandomShop_Reset>) {}

void WQ_Home_RandomShopLogic::InitData() {
    using Self = WQ_Home_RandomShopLogic;
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_CloseHelpBoxObject(), &Self::Button_CloseHelpBoxOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_HelpTipsObject(), &Self::Button_HelpTipsOnButtonClick);
    BindClick(GetUI()->GetButton_RefreshShopObject(), &Self::Button_RefreshShopOnButtonClick);
    OnAnswer<&Self::OnReset>(this);
    OnAnswer<&Self::OnBuy>(this);
    OnAnswer<&Self::OnLog>(this);
}

// Hiding, or having no widgets yet, is left to the base class. On opening, the old state is
// cleared before the window appears, because UpdateUI feeds m_reset as soon as IsShow() is true.
void WQ_Home_RandomShopLogic::SetVisible(bool bShow) {
    if (!bShow || !GetUI()) return Logic::SetVisible(bShow);
    m_reset.Clear();
    ShowWidget(GetUI()->GetPanel_HelpBoxObject(), false);
    Logic::SetVisible(true);
    if (Grid* list = GetUI()->GetGrid_RandomItemListObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

// Another offer

std::int64_t WQ_Home_RandomShopLogic::NextChange() {
    // UpdateUI and RefreshTime both start from this moment, so the countdown shown and the one
    // acted on agree.
    return OfferReset::NextChange(Cfg_Data::Instance()->m_RandomShopOffer, GetLog().nLastResetTime);
}
// The price of the next reset, not of the last: after 2 resets today it asks for the price of
// number 3. The count comes from the log, so the price moves only when a new log is taken.
std::int64_t WQ_Home_RandomShopLogic::CalcRandomShopResetPrice() {
    return Cfg_Data::Instance()->m_RandomShopOffer.m_ResetPrice.Get(GetLog().ustResetCountDaily + 1);
}

void WQ_Home_RandomShopLogic::UpdateUI(const FrameTime& time) {
    if (IsShow() && GameMain::m_GameMainPlayer) m_reset.Update(NextChange(), time.realNow);
}
void WQ_Home_RandomShopLogic::RefreshTime() {
    SetText(GetUI()->GetLabel_LeftTimeObject(), OfferReset::TimeLeft(NextChange()));
}

// True as soon as one place holds an item of a watched type whose quality reaches the limit; an
// empty type list watches all types. With a limit of 4, a piece of equipment with 4 affixes
// counts, while another item of level 3 doesn't.
bool WQ_Home_RandomShopLogic::IsNeedAlertShopItemQuality() {
    const Cfg_Data& rules = *Cfg_Data::Instance();
    const auto& types = rules.m_listRanRandomShopAlertItemType_Reset;
    const auto& places = GetLog().stRandomShopItem;
    return std::any_of(places.begin(), places.end(), [&](const RandomShopItem& place) {
        // Empty places and unknown goods are passed over just as in Refresh, so the player isn't
        // warned about something the list doesn't show.
        const CItemCommon* item =
            place.stItem.IsNull() || !RowOf(place.ustRandomShopID)
                ? nullptr
                : CItemDetail::GetTheItemDetail()->GetItemByID(place.stItem.itembaseinfo.ustItemID);
        if (!item) return false;
        const auto type = static_cast<std::uint16_t>(item->ucItemType);
        // Equipment is measured by its number of affixes, anything else by its level, and both are
        // held against the same limit.
        const std::int32_t quality = item->IsEquip() ? place.stItem.CountAffixNum() : item->ustLevel;
        return (types.empty() || std::find(types.begin(), types.end(), type) != types.end()) &&
               quality >= rules.m_ustRandomShopAlertItemQuality_Reset;
    });
}

// The warning about good items goes before the question that only names the price. If neither
// applies the question stays empty, but the price is handed over all the same.
void WQ_Home_RandomShopLogic::Button_RefreshShopOnButtonClick(SceneObject*) {
    const std::int64_t price = CalcRandomShopResetPrice();
    std::string question;
    if (IsNeedAlertShopItemQuality())
        question = UICommon::GetString(eEnumType_WQ_Home_RandomShop_Ask_Reset_ItemHighQuality);
    else if (Cfg_Data::Instance()->m_bRandomShopShowPrice_Reset)
        question = UICommon::GetString(eEnumType_WQ_Home_RandomShop_Ask_Reset_ShowPrice, price);
    m_reset.Pay(GetUI()->GetButton_RefreshShopObject(),
                {price, question, eEnumType_WQ_Home_RandomShop_Tips_ResetCD,
                 eEnumType_WQ_Home_RandomShop_Reset_Condition_Err3});
}

// Replaces the log as a whole, so no part of the former offer, count or reset time survives.
// Without a player the log is dropped, yet the redraw is still asked for.
void WQ_Home_RandomShopLogic::TakeLog(const RandomShop_Log& log) {
    if (GameMain::m_GameMainPlayer) GameMain::m_GameMainPlayer->Features().m_sRandomShopLog = log;
    UIUpdate::NeedUpdateUI();
}
// m_reset hears of the answer before the result is looked at, so a refusal ends the wait too.
// Whether the refusal is told to the player is for m_reset to say.
void WQ_Home_RandomShopLogic::OnReset(const MsgHeader&, const Msg_S_C_Ack_Tovu_RandomShop_Reset& answer) {
    m_reset.Answered();
    if (answer.ustResult == answer.e_Succeed) return TakeLog(answer.stLog);
    if (m_reset.TellsRefusal())
        TellRefusal(answer.ustResult, eEnumType_WQ_Home_RandomShop_Reset_Condition_Err1, 3);
}
// A log on its own carries no result to check. It also counts as an answer for m_reset, since it
// brings the offer up to date.
void WQ_Home_RandomShopLogic::OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_RandomShop_Log& answer) {
    m_reset.Answered();
    TakeLog(answer.stLog);
}

// The goods

void WQ_Home_RandomShopLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    SetText(GetUI()->GetLabel_RefreshPriceObject(), std::to_string(CalcRandomShopResetPrice()));
    RefreshTime();
    const auto& places = GetLog().stRandomShopItem;
    // Rows and places are numbered apart. If places 0, 2 and 3 of four can be shown, filled is {0,
    // 2, 3} and row 1 stands for place 2.
    std::vector<std::size_t> filled;
    for (std::size_t i = 0; i < places.size(); ++i)
        if (!places[i].stItem.IsNull() && RowOf(places[i].ustRandomShopID)) filled.push_back(i);
    // The first function binds the clicks and needs only the window. The second fills a row and
    // refers to locals of Refresh, so it must not be kept beyond this call.
    FillList<Entry_RandomItemInfoCtrl>(
        GetUI()->GetGrid_RandomItemListObject(), GetUI()->GetEntry_RandomItemInfoObject(), filled.size(),
        [this](Entry_RandomItemInfoCtrl& row) {
            BindClick(row.GetButton_BuyObject(), &WQ_Home_RandomShopLogic::Evt_BuyItemOnButtonClick);
            BindClick(row.GetItemBaseIconObject(), &WQ_Home_RandomShopLogic::Evt_SelectRandomItemIconClick);
        },
        [&](Entry_RandomItemInfoCtrl& row, std::size_t i) {
            const RandomShopItem& place = places[filled[i]];
            const CRandomShop_wqPair& goods = *RowOf(place.ustRandomShopID);
            const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(goods.m_nItemID);
            // The place, not the row's own number: the click handlers read it back, and the server
            // is asked with it.
            row.Index = filled[i];
            row.RandomShopID = place.ustRandomShopID;
            if (Button* cell = row.GetItemBaseIconObject())
                UICommon::SetItemBaseIcon(cell->Owner(), place.stItem,
                                          {.eCount = IconLook::Count::Number, .bShowItemName = true});
            // The shop's own text wins, then the item's. If the item is unknown as well, the label
            // becomes empty.
            SetText(row.GetLabel_ItemDescObject(),
                    goods.m_strItemDesc.empty() && item ? item->strItemDesc : goods.m_strItemDesc);
            SetText(row.GetLabel_MoneyNumObject(), PriceOf(goods).Text());
            UICommon::SetTextColor(row.GetLabel_MoneyNumObject(), PriceOf(goods).CanPay());
            ShowWidget(row.GetSprite_SilverBgObject(), PriceOf(goods).InSilver());
            ShowWidget(row.GetSprite_MoneyBgObject(), !PriceOf(goods).InSilver());
        });
    SetText(GetUI()->GetLabel_NoRandomItemObject(), UICommon::GetString(eEnumType_WQ_Home_RandomShop_NoItem));
    ShowWidget(GetUI()->GetLabel_NoRandomItemObject(), filled.empty());
}

// The range is tested first, so a stale index never reaches the array. An id that matches its
// place but has no table row gives null too.
const CRandomShop_wqPair* WQ_Home_RandomShopLogic::GoodsAt(std::size_t index, std::uint16_t id) {
    const auto& places = GetLog().stRandomShopItem;
    return index < places.size() && places[index].ustRandomShopID == id ? RowOf(id) : nullptr;
}

// Only asks. The goods and the item must be known here, because the question needs their price,
// name and number; whether the purchase is possible is checked in Buy.
void WQ_Home_RandomShopLogic::Evt_BuyItemOnButtonClick(SceneObject* button) {
    DebugCustom::Log(__func__);
    const auto* row = button->GetAbove<Entry_RandomItemInfoCtrl>();
    const CRandomShop_wqPair* goods = RowOf(row->RandomShopID);
    if (!goods) return MessageTipsLogic::Tip(eEnumType_WQ_Home_RandomShop_Buy_Condition_Err2);
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(goods->m_nItemID);
    if (!item) return MessageTipsLogic::Tip(eEnumType_WQ_Home_RandomShop_Buy_Condition_Err7);
    const OfferPrice price = PriceOf(*goods);
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(price.InSilver() ? eEnumType_WQ_Home_RandomShop_BuyItem_Ask_Silver_Tips
                                             : eEnumType_WQ_Home_RandomShop_BuyItem_Ask_Money_Tips,
                            price.Text(), item->strItemName, goods->m_nItemNum),
        [this, pressed = Ref<SceneObject>(button), index = row->Index, id = row->RandomShopID](bool yes) {
            if (yes) Buy(pressed ? pressed->Get<Button>() : nullptr, index, id);
        },
        eShowYesOrNoType::eTypeYesNo);
}

// The offer and the player's means may have changed while the question was open, so everything is
// checked now: the goods still in their place, then the price, then room for them.
void WQ_Home_RandomShopLogic::Buy(Component* button, std::size_t index, std::uint16_t id) {
    const CRandomShop_wqPair* goods = GoodsAt(index, id);
    if (!goods) return MessageTipsLogic::Tip(eEnumType_WQ_Home_RandomShop_Buy_Condition_Err4);
    if (!PriceOf(*goods).CanPay())
        return PriceOf(*goods).InSilver()
                   ? LogicCommon::NotSilverTip()
                   : MessageTipsLogic::Tip(eEnumType_WQ_Home_RandomShop_Buy_Condition_Err6);
    // One empty slot is asked for, whatever number of items the goods bring.
    if (GameMain::m_GameMainPlayer->GetNullItemCount() < 1)
        return MessageTipsLogic::Tip(eEnumType_WQ_Home_RandomShop_Buy_Condition_Err8);
    AskServer(button, Msg_C_S_Req_Tovu_RandomShop_Buy{static_cast<std::uint16_t>(index), id});
}

void WQ_Home_RandomShopLogic::OnBuy(const MsgHeader&, const Msg_S_C_Ack_Tovu_RandomShop_Buy& answer) {
    if (answer.ustResult == answer.e_Success) return TakeLog(answer.stLog);
    TellRefusal(answer.ustResult, eEnumType_WQ_Home_RandomShop_Buy_Condition_Err1, 9);
}

// Shows the item lying in the log, not the plain one from the table. A row whose place has changed
// since it was drawn opens nothing.
void WQ_Home_RandomShopLogic::Evt_SelectRandomItemIconClick(SceneObject* icon) {
    DebugCustom::Log(__func__);
    const auto* row = icon->GetAbove<Entry_RandomItemInfoCtrl>();
    if (GoodsAt(row->Index, row->RandomShopID))
        WQ_GeneralItemTipsBoxLogic::ShowItemInfo(GetLog().stRandomShopItem[row->Index].stItem);
}

void WQ_Home_RandomShopLogic::Button_HelpTipsOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_HelpBoxObject(), true);
    SetText(GetUI()->GetLabel_HelpInfoDescObject(),
            UICommon::GetString(eEnumType_WQ_Home_RandomShop_HelpInfoDesc));
}
void WQ_Home_RandomShopLogic::Button_CloseHelpBoxOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetPanel_HelpBoxObject(), false);
}
