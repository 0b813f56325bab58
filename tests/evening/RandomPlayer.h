#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "platform/Log.h"
#include "platform/Random.h"
#include "server/GameServer.h"

class Application;
class SceneObject;
enum class Key;

/// Somebody who taps, drags, types, walks, waits and is cut off at random, and knows nothing but what the
/// screen shows. Widgets that were seldom touched come first. The same seed plays the same evening, as far as
/// the clock of this machine lets it.
class RandomPlayer {
public:
    enum class Trust {
        Honest,    // what the client knows must be what the server has
        Troubled,  // the server forgets answers
        Lying,     // complaints in the log are right
    };
    RandomPlayer(Application& application, GameServer& server, std::uint32_t seed, Trust trust);

    /// Does one thing and looks what comes of it. False when something went wrong; Fault says what.
    bool DoSomething();
    const std::string& Fault() const { return m_fault; }

    double GameSeconds() const { return m_seconds; }
    std::size_t Steps() const { return m_steps; }
    /// How many different widgets were touched.
    std::size_t Touched() const { return m_touched.size(); }

private:
    struct Choice {
        std::string name;
        Vec2 place{0};  // in pixels
    };
    /// All that can be touched, covered or not.
    static std::vector<const SceneObject*> Targets();
    std::optional<Vec2> PlaceOn(const SceneObject& object);
    /// One of a few that a finger reaches, most often the least used. False when there is none.
    bool Choose(std::vector<const SceneObject*> targets, Choice& choice);

    void Tap(Vec2 place);
    void TapWidget();
    bool TapCreature();
    void Drag();
    void TypeText();
    void PressKeys();
    void Pinch();
    void Hold(Key key, double seconds);
    void Wait(double seconds);
    void Frame(double seconds);
    void LogIn();
    void LoseConnection();
    void HaveLuck();

    void Say(const std::string& what);
    void Look();

    Application& m_application;
    GameServer& m_server;
    Random m_random;
    const Trust m_trust;
    LogCapture m_log;
    std::map<std::string, int> m_touched;
    std::string m_fault;
    std::size_t m_steps = 0, m_serverFaults = 0, m_serverRefusals = 0;
    double m_seconds = 0;
    int m_stepsInLogin = 0;

    // When nothing changes any more.
    std::string m_screen;
    std::size_t m_lastChange = 0;
};
