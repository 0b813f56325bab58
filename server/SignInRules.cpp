/*
 * Gives the rewards of the monthly calendar, one day at a time on request, and missed days later
 * for kSilverItem. The calendar in the record counts the signed days of a month, while a variable
 * holds the day of the last signing; HasSignedToday needs both. SignToday and SignMissed share
 * Sign, which marks days only after their rewards have been given.
 */
#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/tables/CMonthlyCalendarSign_wqTable.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"

namespace {

STovu_MonthlyCalendar& Calendar(Player& player) {
    return player.record.otherdataclient_9.m_sTovuMonthlyCalendar;
}
DateTime Now(Player& player) {
    return ConvertDataTimeHelper::ConvertLongDateTime(player.game.Now());
}
int SignedVariable() {
    return Cfg_Data::Instance()->m_usTovu_MonthlyCalendarSign_IsClaimCharVar;
}

/// The variable keeps its day through the months.
bool HasSignedToday(Player& player) {
    // Signed on 5 March, the variable still says 5 on 5 April, but April has no signed day yet, so
    // the answer is no.
    const DateTime now = Now(player);
    return player.Variable(SignedVariable()) == now.day && Calendar(player).GetCurrentSignDay(now.month) > 0;
}

/// Signs the next days that aren't; the rewards come in the order of the month.
bool Sign(Player& player, int days = 1) {
    // With 3 days signed, two more bring the rewards of days 4 and 5, added up and given together.
    // A day without a row or a refused gift leaves the calendar unchanged.
    const int month = Now(player).month, signedDays = Calendar(player).GetCurrentSignDay(month);
    ItemCounts rewards;
    for (int i = 1; i <= days; ++i) {
        const auto* day = player.game.Table<CMonthlyCalendarSign_wqTable>().GetDay(month, signedDays + i);
        if (!day) return false;
        for (const auto& [id, count] : day->m_lstReward) rewards[id] += count;
    }
    if (!player.GiveGift(rewards)) return false;
    for (int i = 0; i < days; ++i) Calendar(player).SignDay(month);
    return true;
}

void SignToday(Player& player, const Msg_C_S_Req_Tovu_Monthly_Calendar_Sign&) {
    const int today = Now(player).day;
    const bool done = !HasSignedToday(player) && Sign(player);
    if (done) player.SetVariable(SignedVariable(), today);
    player.Send(Msg_S_C_Ack_Tovu_Monthly_Calendar_Sign{!done, static_cast<std::uint16_t>(today)});
}

void SignMissed(Player& player, const Msg_C_S_Req_Tovu_Monthly_Calendar_ReSign&) {
    const DateTime now = Now(player);
    const bool today = HasSignedToday(player);
    // Today isn't missed yet: of 4 unsigned days, 3 count while today is one of them.
    const int missed = Calendar(player).GetNoSignDays(now.month, now.day) - !today;
    const std::int64_t price = Cfg_Data::Instance()->m_unTovu_MonthlyCalendarSign;
    int payable = missed;
    while (payable > 0 && player.Count(kSilverItem) < payable * price) --payable;
    int made = payable;
    while (made > 0 && !Sign(player, made)) --made;  // as many as find room
    // Paid afterwards, because only then is it known how many days were made. The count above has
    // shown that there is enough.
    if (made > 0) player.Take(kSilverItem, made * price);
    // The last day that was signed may be one of an earlier month, which would count in this one from now on.
    if (made > 0 && !today) player.SetVariable(SignedVariable(), 0);
    const std::string days = "补签" + std::to_string(made) + "天，";
    if (made > 0 && made < missed)
        player.Tell(days + (made == payable ? "元宝不够了。" : "背包放不下更多奖励。"));
    else if (made > 1)
        player.Tell(days + "奖励已放入背包。");
    player.Send(Msg_S_C_Tell_Tovu_Monthly_Calendar_Get{Calendar(player)});
    player.Send(Msg_S_C_Ack_Tovu_Monthly_Calendar_ReSign{made < 1});
}

void Show(Player& player) {
    player.Send(Msg_S_C_Tell_Tovu_Monthly_Calendar_Get{Calendar(player)});
}
void ShowAsked(Player& player, const Msg_C_S_Req_Tovu_Monthly_Calendar_Get&) {
    Show(player);
}

const Rules kSignIn("SignIn", [](Game& game) {
    game.OnRequest(SignToday);
    game.OnRequest(SignMissed);
    game.OnRequest(ShowAsked);
    game.OnEnter(Show);
});

}  // namespace
