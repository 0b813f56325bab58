/*
 * Lets a player sign one day of the month's calendar each day and pay silver for days missed. Both
 * ways take the next unsigned day and its reward, but only the daily sign sets the variable that
 * tells today is done. The handlers are hooked into the game through kSignIn.
 */
#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/frame/CServerTime.h"
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/tables/CMonthlyCalendarSign_wqTable.h"
#include "server/Game.h"

namespace {

constexpr int kSilver = 2;

STovu_MonthlyCalendar& Calendar(Player& player) {
    return player.record.otherdataclient_9.m_sTovuMonthlyCalendar;
}
DateTime Now(Player& player) {
    return ConvertDataTimeHelper::ConvertLongDateTime(player.game.Now());
}
int SignedVariable() {
    return Cfg_Data::Instance()->m_usTovu_MonthlyCalendarSign_IsClaimCharVar;
}

/// Signs the next day that isn't; the rewards come in the order of the month.
bool Sign(Player& player) {
    const int month = Now(player).month;
    const auto* day = player.game.Table<CMonthlyCalendarSign_wqTable>().GetDay(
        month, Calendar(player).GetCurrentSignDay(month) + 1);
    // The reward comes first: if it can't be given, the day stays unsigned and can be tried again.
    // Without a row for the next day there is nothing to sign.
    if (!day || !player.Give(day->m_lstReward)) return false;
    Calendar(player).SignDay(month);
    return true;
}

void SignToday(Player& player, const Msg_C_S_Req_Tovu_Monthly_Calendar_Sign&) {
    const int today = Now(player).day;
    const bool done = player.Variable(SignedVariable()) != today && Sign(player);
    if (done) player.SetVariable(SignedVariable(), today);
    player.Send(Msg_S_C_Ack_Tovu_Monthly_Calendar_Sign{!done, static_cast<std::uint16_t>(today)});
}

void SignMissed(Player& player, const Msg_C_S_Req_Tovu_Monthly_Calendar_ReSign&) {
    const DateTime now = Now(player);
    const bool today = player.Variable(SignedVariable()) == now.day;
    // Today isn't missed as long as it can still be signed. If 9 days are unsigned on the ninth, 8
    // of them are missed.
    const int missed = Calendar(player).GetNoSignDays(now.month, now.day) - !today;
    const std::int64_t price = Cfg_Data::Instance()->m_unTovu_MonthlyCalendarSign;
    int made = 0;
    // Sign stands last because it hands out the reward, so the silver must be checked before it.
    // The price is taken only for a day that was really signed.
    while (made < missed && player.Count(kSilver) >= price && Sign(player)) {
        player.Take(kSilver, price);
        ++made;
    }
    player.Send(Msg_S_C_Tell_Tovu_Monthly_Calendar_Get{Calendar(player)});
    player.Send(Msg_S_C_Ack_Tovu_Monthly_Calendar_ReSign{made == 0});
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
