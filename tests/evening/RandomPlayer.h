#pragma once
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "evening/Memory.h"
#include "evening/Onlooker.h"
#include "evening/Trade.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "server/GameServer.h"

class Application;
class SceneObject;
enum class Key;

/// Somebody who taps, drags, types, walks, waits, is cut off and comes back on another day at random, and
/// knows nothing but what the screen shows. Widgets that were seldom touched come first. The same seed plays
/// the same evening, as far as the clock of this machine lets it.
class RandomPlayer {
public:
    enum class Trust {
        Honest,    // what the client knows must be what the server has
        Troubled,  // the server forgets answers
        Lying,     // complaints in the log are right
    };
    RandomPlayer(Application& application, GameServer& server, std::uint32_t seed, Trust trust);

    /// Before anything else; or he logs in by himself.
    void LogIn(const std::string& name);
    /// Does one thing and looks what comes of it. False when something went wrong; Fault says what.
    bool DoSomething();
    /// After it has been taken, the player goes on.
    std::string TakeFault() { return std::exchange(m_fault, ""); }

    double GameSeconds() const { return m_seconds; }
    std::size_t Steps() const { return m_steps; }
    /// How many different widgets were touched.
    std::size_t Touched() const { return m_memory.Touched(); }

private:
    struct Choice {
        std::string name;
        Vec2 place{0};  // in pixels
    };
    /// All that can be touched, but for what lies below a window that covers the screen.
    static std::vector<const SceneObject*> Targets();
    std::optional<Vec2> PlaceOn(const SceneObject& object);
    /// One that a finger reaches, most often the one that promises most news. False when there is none.
    bool Choose(std::vector<const SceneObject*> targets, Choice& choice);
    static std::string Shown();

    void Press(Vec2 place);
    void Release(Vec2 place);
    void Tap(Vec2 place);
    void TapWidget();
    /// Taps a widget and closes its window before the server answers.
    void HurryAway();
    /// When asked.
    void Agree();
    /// Taps the widget once more; false when something lies over it.
    bool TapAgain();
    /// After something was paid: whoever has just as much can do the same again.
    void Haggle(const std::vector<Trade::Deal>& deals);
    /// Taps the widget once more and agrees when asked. What that took of the item, if it was enough: 0 when
    /// something lies over the widget, or the price was another thing, as of the next one on offer.
    std::optional<std::int64_t> PayAgain(int request, int itemId, std::int64_t purse);
    /// Who is told that he has had today's share must have had something today.
    void CountGifts(const std::vector<Trade::Deal>& deals);
    bool TapCreature();
    void Drag();
    void TypeText();
    void PressKeys();
    void Pinch();
    void Hold(Key key, double seconds);
    void Wait(double seconds);
    void Frame(double seconds);
    void LoseConnection();
    void HaveLuck();
    /// After minutes, hours or a day or two. Sometimes he has lived through a part of the story meanwhile, on
    /// another device.
    void ComeBackLater();

    void Say(const std::string& what);
    void Look();
    void CompareWithServer();
    /// Open windows show what they would show if they were drawn anew.
    void CompareWithRefreshed();

    Application& m_application;
    GameServer& m_server;
    Random m_random;
    const Trust m_trust;
    LogCapture m_log;
    Memory m_memory;
    std::vector<int> m_shown;          // what could be touched after the last tap
    std::map<std::string, int> m_met;  // creatures, and how often
    Trade m_trade;
    Onlooker m_onlooker;
    double m_nextRead = 0;
    Choice m_asked;  // touched last, but for questions
    std::set<std::string> m_haggled;
    struct Gift {
        std::int64_t day = 0;  // the last one
        std::set<std::string> widgets{};
    };
    std::map<std::pair<std::uint32_t, int>, Gift> m_gifts;  // by player and request
    std::string m_fault;
    std::size_t m_steps = 0, m_serverFaults = 0, m_serverRefusals = 0;
    double m_seconds = 0;
    int m_stepsInLogin = 0;

    // When nothing changes any more.
    std::string m_screen;
    std::size_t m_lastChange = 0;
};
