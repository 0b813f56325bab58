/*
 * Keeps the client's copy of the server's time. A time message comes in through OnRealTime, which
 * has its text parsed into m_milliseconds, stores the high-resolution value beside it and then
 * raises OnTold. From the first readable text on, UpdateUI gathers frame time and moves the clock
 * on in steps of at least a second. Near a full hour, or after the machine has slept, it asks the
 * server again.
 */
#include "Brisol/state/CServerTime.h"

#include <chrono>

#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/state/GameMain.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/UnManagedHelper.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Numbers.h"

namespace {

/// The index of a three-letter name in a text of such names, from 1; 0 when it isn't there.
int NameIndex(std::string_view name, std::string_view names) {
    const std::size_t at = names.find(name);
    // A match counts only at a multiple of three, or letters from two neighbouring names would
    // pass: "anF" lies at 1 in the months and gives 0, while "Mar" lies at 6 and gives 3.
    return at == std::string_view::npos || at % 3 != 0 ? 0 : static_cast<int>(at / 3) + 1;
}

/// No frame comes while the machine sleeps, and the connection may outlive that: only the wall clock goes on.
bool HasSlept() {
    const auto ahead = [] {
        return std::chrono::system_clock::now().time_since_epoch() -
               std::chrono::steady_clock::now().time_since_epoch();
    };
    // The first call sets this lead of the wall clock over the steady one, so it finds no sleep.
    static auto s_ahead = ahead();
    // Each call takes a new baseline, so slow drift between the clocks doesn't add up to ten
    // seconds. A wall clock set far forward counts as sleep too.
    const auto before = std::exchange(s_ahead, ahead());
    return s_ahead - before > std::chrono::seconds(10);
}

}  // namespace

std::int64_t ConvertDataTimeHelper::ConvertDataTimeLong(const DateTime& time) {
    using namespace std::chrono;
    // A day past the month's end runs on into the next month: 30 February 2026 becomes 2 March.
    const sys_days date =
        year(time.year) / month(static_cast<unsigned>(time.month)) / day(static_cast<unsigned>(time.day));
    // The fields are read as if they were UTC, then the zone is taken off: 1970-01-01 08:00:00
    // gives 28800 - 28800 = 0.
    return duration_cast<seconds>(date.time_since_epoch()).count() + time.hour * 3600 + time.minute * 60 +
           time.second - kZone;
}

DateTime ConvertDataTimeHelper::ConvertLongDateTime(std::int64_t seconds) {
    using namespace std::chrono;
    // Shifted by the zone first, so that the UTC calendar yields the server's date: 0 gives
    // 1970-01-01 08:00:00.
    const sys_seconds point{std::chrono::seconds(seconds + kZone)};
    // Rounds down for times before 1970 too, which keeps the time of day from going negative.
    const auto midnight = floor<days>(point);
    const year_month_day date(midnight);
    const hh_mm_ss clock(point - midnight);
    return {static_cast<int>(date.year()),
            static_cast<int>(static_cast<unsigned>(date.month())),
            static_cast<int>(static_cast<unsigned>(date.day())),
            static_cast<int>(clock.hours().count()),
            static_cast<int>(clock.minutes().count()),
            static_cast<int>(clock.seconds().count())};
}

CServerTime* CServerTime::Instance() {
    static CServerTime* s_instance = new CServerTime;
    return s_instance;
}

void CServerTime::RegisterMessages() {
    OnAnswer<&CServerTime::OnRealTime>(this);
}

void CServerTime::OnRealTime(const MsgHeader&, const MsgSendRealTime& message) {
    if (message.strTime.empty()) return;
    SetServerTime(message.strTime);
    SetServerTimeEx(message.lServerTime);
    OnTold();
}

void CServerTime::SetServerTime(std::string_view strTime) {
    if (strTime.empty()) return;
    const auto number = [strTime](std::size_t at, std::size_t length) {
        // -1 stands for a part that is cut off or no number; the check below refuses it for every
        // field.
        return strTime.size() < at + length ? -1 : ParseNumber<int>(strTime.substr(at, length)).value_or(-1);
    };
    DateTime time;
    // The parts stand at fixed places: in "Tue Mar 10 08:05:09 2026" the month is at 4, the day at
    // 8, the hour at 11 and the year at 20.
    time.month =
        strTime.size() < 7 ? 0 : NameIndex(strTime.substr(4, 3), "JanFebMarAprMayJunJulAugSepOctNovDec");
    time.day = number(8, 2);
    time.hour = number(11, 2);
    time.minute = number(14, 2);
    time.second = number(17, 2);
    time.year = number(20, 4);
    // Second 60 is let through, as a leap second has it.
    const bool valid = time.month > 0 && time.day > 0 && time.day < 32 && time.hour >= 0 && time.hour < 24 &&
                       time.minute >= 0 && time.minute < 60 && time.second >= 0 && time.second < 61 &&
                       time.year >= 1970;
    if (!valid) {
        DebugCustom::LogError("the server's time can't be read: " + std::string(strTime));
        // The clock, the weekday and m_bInit stay as they were.
        return;
    }
    const int week = NameIndex(strTime.substr(0, 3), "MonTueWedThuFriSatSun");
    m_stServerWeek = week > 0 ? week : -1;
    m_milliseconds = ConvertDataTimeHelper::ConvertDataTimeLong(time) * 1000;
    m_curTime = 0;  // or the clock would run up to a second ahead of the server's
    m_bInit = true;
}

std::string CServerTime::DayToDataTime(std::int64_t seconds) {
    const DateTime time = ConvertDataTimeHelper::ConvertLongDateTime(seconds);
    char text[32];
    std::snprintf(text, sizeof text, "%04d-%02d-%02d", time.year, time.month, time.day);
    return text;
}

void CServerTime::UpdateUI(double delta) {
    if (!m_bInit) return;
    m_curTime += delta;
    if (m_curTime < 1) return;
    const bool hasSlept = HasSlept();
    const std::int64_t minute = GetNowTime() / 60;
    // Adds all the gathered time, not just one second: 1.016 s moves the clock by 1016 ms, so
    // nothing is lost when the rest is set to 0.
    m_milliseconds += static_cast<std::int64_t>(m_curTime * 1000);
    m_curTime = 0;
    OnSecond();
    // Around the full hour, when most things begin and end, the clock must be right. The server tells it only
    // to who plays.
    const std::int64_t newMinute = GetNowTime() / 60;
    // Of the minutes 0 to 59 only 0 and 59 leave nothing after % 59, so this holds once as minute
    // 59 begins and once on the hour. The zone is whole hours, so it doesn't shift the minute.
    const bool isHour = newMinute != minute && newMinute % 60 % 59 == 0;
    if ((isHour || hasSlept) && GameMain::m_GameMainPlayer) Send(Msg_C_S_Req_ServerTime{});
}

void CServerTime::SetServerTimeEx(std::int64_t lServerTime) {
    m_lServerHQTime = lServerTime;
    // Resets only the local stamp, so that the server's value just stored counts from this moment.
    CheckSendTime(true);
}

void CServerTime::CheckSendTime(bool bReset) {
    const std::int64_t now = UnManagedHelper::HQ_TimeGetTime();
    // The server's clock moves by the local time since the last stamp: 5000 stored at local 100
    // becomes 5250 at local 350.
    if (!bReset) m_lServerHQTime += now - m_lLastSendMoveTime;
    m_lLastSendMoveTime = now;
}
