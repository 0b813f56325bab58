#pragma once
#include <deque>
#include <string>
#include <vector>

#include "server/GameServer.h"
#include "support/Screen.h"

/// Looks over the player's shoulder: what a request takes must have stood on the screen before, and what it
/// brings must stand there before or soon after.
class Trade {
public:
    explicit Trade(GameServer& server);
    ~Trade() { m_server.Watch(nullptr); }
    Trade(const Trade&) = delete;

    /// Before each touch, and now and then after it. Times are in seconds of the game.
    void Read(double now);
    /// While the server is held it hears nothing, and what has stood on the screen counts for longer.
    void Hold(bool held);
    /// The next touch is on this widget ("WQ_Shops/Item1"): its window must say what that costs.
    void Touch(const std::string& widget);
    /// What comes now may have been asked for before the connection was lost.
    bool IsLate(double now) const { return now <= m_lateUntil; }
    /// Something has come, and nothing has told it yet.
    bool IsExpecting() const { return !m_gains.empty(); }
    /// What was paid or came and wasn't told, a line each.
    std::string TakeComplaints() { return std::exchange(m_complaints, ""); }

    struct Deal {
        int request;
        ItemCounts taken, given;
        std::string widget{};  // touched last before it
    };
    /// The requests since the last call that took or brought something.
    std::vector<Deal> TakeDeals() { return std::exchange(m_deals, {}); }

private:
    struct Gain {
        int request, itemId;
        std::int64_t count;
        std::string name, icon;
        double until;
    };
    void Judge(Game& game, const Deal& deal, double now);
    bool IsTold(const Gain& gain) const;

    GameServer& m_server;
    bool m_isHeld = false;
    double m_lateUntil = 0;
    std::vector<Deal> m_heard;  // the server's thread fills it
    std::vector<Deal> m_deals;
    std::deque<Screen> m_screens;  // the newest last
    std::string m_touched;         // the last widget, but for questions
    std::vector<Gain> m_gains;     // not told yet
    std::string m_complaints;
};
