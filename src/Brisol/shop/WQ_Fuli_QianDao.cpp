/*
 * Fills the month's sign-in calendar and handles signing for today and making up for missed days.
 * Rewards follow the number of days signed, not the date: each signing takes the next cell in
 * line. The page is worked out on each redraw from the player's calendar record, the server's
 * clock and m_signedDay. A click only sends a request; the record changes when the server answers
 * a signing or sends a new calendar.
 */
#include <chrono>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CMonthlyCalendarSign_wqTable.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

namespace {

// A reference into the player's data, so the message handlers write through it. Needs a player.
STovu_MonthlyCalendar& Calendar() {
    return GameMain::m_GameMainPlayer->Features().m_sTovuMonthlyCalendar;
}
DateTime Today() {
    return CServerTime::Instance()->GetServerTime();
}
// One running number for the date, so that the 5th of one month can't be taken for the 5th of the
// next, as it could by day of month.
std::int64_t DayNumber() {
    return ConvertDataTimeHelper::DayOf(CServerTime::Instance()->GetNowTime());
}
// Leap years are covered: for February 2024 the last day is the 29th, so the page gets 29 cells.
std::int32_t DaysOfMonth() {
    const std::chrono::year_month_day_last last{std::chrono::year(Today().year) /
                                                std::chrono::month(static_cast<unsigned>(Today().month)) /
                                                std::chrono::last};
    return static_cast<std::int32_t>(static_cast<unsigned>(last.day()));
}
std::int32_t SignedDays() {
    return Calendar().GetCurrentSignDay(Today().month);
}
// Returns a reference, so the empty list has to be static to outlive the call.
const ItemCounts& RewardsOf(std::int32_t day) {
    static const ItemCounts kNone;
    const auto* row = CMonthlyCalendarSign_wqTable::Instance()->GetDay(Today().month, day);
    return row ? row->m_lstReward : kNone;
}
/// The first of the day's rewards; no item for a day without any.
std::pair<std::uint16_t, std::int64_t> RewardOf(std::int32_t day) {
    const ItemCounts& rewards = RewardsOf(day);
    return rewards.empty() ? std::pair<std::uint16_t, std::int64_t>() : *rewards.begin();
}

}  // namespace

void WQ_FuliLogic::InitQianDao() {
    BindClick(GetUI()->GetButton_QD_BuQianObject(), &WQ_FuliLogic::Button_QD_BuQianOnButtonClick);
}

bool WQ_FuliLogic::TodayHasSign() const {
    // Who hasn't come since the same day of an earlier month has signed nothing in this one.
    return m_signedDay == DayNumber() ||
           (SignedDays() > 0 && GameMain::m_GameMainPlayer->Tovu_MonthlyCalendar_TodayHasSign());
}

std::int32_t WQ_FuliLogic::GetDayToSign() const {
    // The player is tested first, as TodayHasSign reads it unchecked. Until the server's time has
    // arrived there is no date to compare with.
    if (!GameMain::m_GameMainPlayer || !CServerTime::Instance()->IsInitedTime() || TodayHasSign()) return 0;
    const std::int32_t next = SignedDays() + 1;
    // With 3 days signed and today the 10th, next is 4 and can be taken; with 10 signed, 11 is
    // past today and gives 0.
    return next <= Today().day ? next : 0;
}
bool WQ_FuliLogic::NeedRedPoint_QianDan() const {
    return GetDayToSign() > 0;
}

std::int32_t WQ_FuliLogic::GetMissedDays() const {
    const std::int32_t missed = Calendar().GetNoSignDays(Today().month, Today().day);
    // Today can still be signed, so it is taken off while it is open: 7 unsigned days become 6. A
    // count of 0 would give -1, hence the lower bound.
    return std::max(missed - !TodayHasSign(), 0);
}

void WQ_FuliLogic::RefreshQianDao() {
    const WQ_FuliUI& ui = *GetUI();
    const std::int32_t missed = GetMissedDays(), toSign = GetDayToSign(), count = SignedDays();
    // Widened first, so that the product is worked out in 64 bits.
    const std::int64_t price = std::int64_t{missed} * Cfg_Data::Instance()->m_unTovu_MonthlyCalendarSign;
    const auto days = [](std::int32_t number) {
        return UICommon::GetString(eEnumType_WQ_MonthlyCalendarSign_Days, number);
    };
    SetText(ui.GetLabel_MonthTitleObject(),
            UICommon::GetString(eEnumType_WQ_MonthlyCalendarSign_Title,
                                LogicCommon::ConvertChineseNumString(Today().month)));
    SetText(ui.GetLabel_QD_NowDaysObject(), days(Today().day));
    SetText(ui.GetLabel_QD_DayCountObject(), days(count));
    SetText(ui.GetLabel_QD_BuQianDayCountObject(), days(missed));
    SetText(ui.GetLabel_QD_BuQianXiaohaoObject(), std::to_string(price));
    UICommon::SetTextColor(ui.GetLabel_QD_BuQianXiaohaoObject(), AllSilver() >= price);
    if (Button* button = ui.GetButton_QD_BuQianObject()) button->SetEnabled(missed > 0);
    FillList<QD_ItemCtrl>(
        ui.GetQD_GridObject(), ui.GetQD_ItemObject(), static_cast<std::size_t>(DaysOfMonth()),
        [this](QD_ItemCtrl& cell) {
            // Row, item and button lead to the same handler, which finds the cell from whichever
            // was clicked.
            BindClick(&cell, &WQ_FuliLogic::OnDay);
            BindClick(cell.GetItemObject(), {this, &WQ_FuliLogic::OnDay});
            BindClick(cell.GetButton_GetObject(), &WQ_FuliLogic::OnDay);
        },
        [toSign, count](QD_ItemCtrl& cell, std::size_t i) {
            cell.Day = static_cast<std::int32_t>(i) + 1;
            const auto [item, number] = RewardOf(cell.Day);
            ShowWidget(cell.GetItemObject(), item != 0);
            if (item != 0)
                UICommon::SetItemBaseIcon(cell.GetItemObject(), item,
                                          {.nCount = number, .eCount = IconLook::Count::Number});
            SetText(cell.GetLabel_DaysObject(), UICommon::GetString(eEnumType_Register_Day, cell.Day));
            // With 3 signed and 4 to sign, cells 1 to 3 carry the mark and cell 4 the button.
            ShowWidget(cell.GetSprite_HasSingObject(), cell.Day <= count);
            ShowWidget(cell.GetButton_GetObject(), cell.Day == toSign);
        });
}

void WQ_FuliLogic::OnDay(SceneObject* widget) {
    const auto* cell = widget->GetAbove<QD_ItemCtrl>();
    if (cell->Day != GetDayToSign())
        return WQ_GeneralItemTipsBoxLogic::ShowItemInfo(RewardOf(cell->Day).first);
    // A click on the row or the item gets here even while the button is disabled, so its state is
    // tested by hand.
    const Button* button = cell->GetButton_GetObject();
    if (button && !button->Enabled()) return;  // asked already
    // Room is needed for all rewards of the day, not just the one the cell shows.
    if (BagHasRoom(RewardsOf(cell->Day)))
        AskServer(cell->GetButton_GetObject(), Msg_C_S_Req_Tovu_Monthly_Calendar_Sign{});
}

void WQ_FuliLogic::Button_QD_BuQianOnButtonClick(SceneObject*) {
    const std::int32_t missed = GetMissedDays();
    const std::int64_t price = std::int64_t{missed} * Cfg_Data::Instance()->m_unTovu_MonthlyCalendarSign;
    // The server makes up for as many days as the bag has room for.
    if (missed < 1 || !BagHasRoom(RewardsOf(SignedDays() + 1))) return;
    if (AllSilver() < price) return LogicCommon::NotSilverTip();
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(eEnumType_WQ_MonthlyCalendarSign_BuQian, price, missed),
        [this, missed](bool yes) {
            // The player may be gone by the time the box is answered.
            if (!yes || !GameMain::m_GameMainPlayer) return;
            // The server makes up for all days that are missed now, which midnight may have changed.
            if (GetMissedDays() != missed) return Button_QD_BuQianOnButtonClick(nullptr);
            AskServer(GetUI()->GetButton_QD_BuQianObject(), Msg_C_S_Req_Tovu_Monthly_Calendar_ReSign{});
        },
        eShowYesOrNoType::eTypeYesNo);
}

void WQ_FuliLogic::TellMonthly_Calendar_Get(const MsgHeader&,
                                            const Msg_S_C_Tell_Tovu_Monthly_Calendar_Get& message) {
    if (!GameMain::m_GameMainPlayer) return;
    // Replaces the whole record, so what SignDay added to it earlier gives way to the server's
    // state.
    Calendar() = message.sMonthlyCalendar;
    UIUpdate::NeedUpdateUI();
}

void WQ_FuliLogic::AckMonthly_Calendar_Sign(const MsgHeader&,
                                            const Msg_S_C_Ack_Tovu_Monthly_Calendar_Sign& message) {
    if (message.byResult != 0) return MessageTipsLogic::Tip(eEnumType_Fail);
    if (!GameMain::m_GameMainPlayer) return;
    Calendar().SignDay(Today().month);
    // The count has just grown, so without this number a late server variable would let the page
    // offer one more cell: on the 10th, 3 signed days become 4, and 5 would pass as the next.
    if (WQ_FuliLogic* window = GetInstance()) window->m_signedDay = DayNumber();
    UIUpdate::NeedUpdateUI();
}

void WQ_FuliLogic::AckMonthly_Calendar_ReSign(const MsgHeader&,
                                              const Msg_S_C_Ack_Tovu_Monthly_Calendar_ReSign& message) {
    // Success leaves the record as it is; TellMonthly_Calendar_Get is what replaces it.
    if (message.byResult != 0) MessageTipsLogic::Tip(eEnumType_Fail);
}
