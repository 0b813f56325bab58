#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "platform/Delegate.h"

struct MsgHeader;
struct MsgSendRealTime;

/// The parts of a wall-clock time; months and days count from 1.
struct DateTime {
    int year = 1970, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    bool operator==(const DateTime&) const = default;
};

/// Between the server's wall clock, which is at UTC+8, and seconds since 1970.
struct ConvertDataTimeHelper {
    static constexpr std::int64_t kZone = 8 * 3600, kDay = 86400;
    /// Of the server's calendar, since 1970.
    static std::int64_t DayOf(std::int64_t seconds) { return (seconds + kZone) / kDay; }
    static std::int64_t Midnight(std::int64_t day) { return day * kDay - kZone; }

    static std::int64_t ConvertDataTimeLong(const DateTime& time);
    static DateTime ConvertLongDateTime(std::int64_t seconds);
};

/// The game server's clock. The server sends its time now and then; in between the client's own frames
/// advance it. Countdowns compare it with the times in the server's records.
class CServerTime {
public:
    static CServerTime* Instance();
    /// Has the server's messages set the clock.
    void RegisterMessages();

    /// A text as the C library writes it: "Tue Mar 10 08:05:09 2026". Anything else is refused.
    void SetServerTime(std::string_view strTime);
    bool IsInitedTime() const { return m_bInit; }
    /// 1 for Monday to 7 for Sunday, -1 before the server has told.
    int GetServerWeek() const { return m_stServerWeek; }
    void SetServerWeek(int week) { m_stServerWeek = week; }
    /// Whole seconds, 0 before the first time.
    std::int64_t GetNowTime() const { return m_milliseconds / 1000; }
    DateTime GetServerTime() const { return ConvertDataTimeHelper::ConvertLongDateTime(GetNowTime()); }
    /// "yyyy-MM-dd" of seconds since 1970.
    static std::string DayToDataTime(std::int64_t seconds);

    /// Every frame, with the real time that it took.
    void UpdateUI(double delta);
    /// Raised about once a second while the clock runs.
    Delegate<void()> OnSecond;
    /// The server has told its time.
    Delegate<void()> OnTold;

    /// The server's high-resolution clock in milliseconds.
    void SetServerTimeEx(std::int64_t lServerTime);
    /// Stamps the present on both clocks, for messages that prove how fast the player moves.
    void CheckSendTime(bool bReset = false);
    std::int64_t GetSendClientTime() const { return m_lLastSendMoveTime; }
    std::int64_t GetSendServerTime() const { return m_lServerHQTime; }

private:
    void OnRealTime(const MsgHeader& header, const MsgSendRealTime& message);

    std::int64_t m_milliseconds = 0;  // since 1970
    std::int64_t m_lServerHQTime = 0, m_lLastSendMoveTime = 0;
    double m_curTime = 0;
    int m_stServerWeek = -1;
    bool m_bInit = false;
};
