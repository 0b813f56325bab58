#pragma once
#include <array>
#include <string>
#include <vector>

#include "Brisol/messages/RankingRecords.h"

struct BiWuDaHui_Log;
struct CBwdh_FightRewardPair;
struct MsgHeader;
struct Msg_S_C_Ack_BiWuDaHui_Log;
struct Msg_S_C_Ack_BiWuDaHui_Refresh;
struct Msg_S_C_Ack_BiWuDaHui_TopData;
struct Msg_S_C_Ack_BiWuDaHui_YesterDayRank;

/// The weekly ranking arena as the server has last told of it, and its rules.
class BiWuDaHuiData {
public:
    static BiWuDaHuiData* Instance();
    static void RegisterMessages();

    // Below 1: not ranked, no points.

    std::int32_t MyRank() const { return m_nRank; }
    std::int32_t MyPoints() const { return m_nPoints; }
    /// Which list the player stands in, see CBiWuDaHuiTable.
    std::uint8_t MyType() const { return m_byType; }
    /// The best, each rank once.
    const std::vector<SBiWuDaHuiClientData>& RankData() const { return m_lstRankData; }
    /// The player's last fights, the newest first.
    const std::vector<BiWuDaHui_Log>& Log() const { return m_lstLog; }

    /// Who may be challenged now.
    struct Enemy {
        SBwdhEnemyCfg cfg;
        SBiWuDaHuiClientData data;
    };
    /// One of the three places; nobody stands there without an id.
    Enemy GetEnemy(std::size_t nIndex) const;
    /// One of the three or of the best; null for others.
    const SBiWuDaHuiClientData* Find(std::int64_t n64CharacterID) const;

    /// Asks for the best and for the log, not more often than the server changes them.
    void OpenUIToRequestData();

    static std::int32_t FightsUsed();
    static std::int32_t RefreshesUsed();
    /// What the next fight costs; null when there is none left.
    static const CBwdh_FightRewardPair* NextFight();
    /// Whether a fight may begin now; else a tip tells why not.
    static bool CheckFight();
    /// The same of its price alone.
    static bool CheckPrice();
    /// Seconds until the arena's week ends, on Sunday evening; 0 for the rest of that day.
    static std::int64_t WeekLeft();
    /// A reward for yesterday's rank may wait.
    bool Check_YesterDay() const;

    /// A player's name without the server's number before it.
    static std::string GetCharName(const std::string& szCharName);

private:
    BiWuDaHuiData();
    void OnRefresh(const MsgHeader& header, const Msg_S_C_Ack_BiWuDaHui_Refresh& message);
    void OnTopData(const MsgHeader& header, const Msg_S_C_Ack_BiWuDaHui_TopData& message);
    void OnLog(const MsgHeader& header, const Msg_S_C_Ack_BiWuDaHui_Log& message);
    void OnYesterDayRank(const MsgHeader& header, const Msg_S_C_Ack_BiWuDaHui_YesterDayRank& message);

    std::vector<SBiWuDaHuiClientData> m_lstRankData, m_lstEnemies;
    std::vector<BiWuDaHui_Log> m_lstLog;
    std::int32_t m_nRank = 0, m_nPoints = 0;
    std::uint8_t m_byType = 0;
    bool m_isYesterdayEmpty = false;      // the server has said so
    std::int64_t m_nLastRefreshTime = 0;  // server time
};
