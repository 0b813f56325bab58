#pragma once
enum class eGameState;

/// Brings the player back into the world after a lost connection: through the login server to the game gate,
/// where LoginSession asks to go on. Times are in seconds of the real clock.
class GameReLogin {
public:
    enum class Step {
        None,         // connected, or nothing to go back to
        Lost,         // seen; an attempt begins as soon as the last one is three seconds old
        LoginServer,  // connecting to it, ten seconds at most
        Pause,        // the login server wants two seconds before the gate
        Gate,         // connecting to it, ten seconds at most
        Allocated,    // the gate has been asked to take the player in
        Asked,        // the request to go on is on its way; the answer enters the world
    };

    Step GetStep() const { return m_step; }
    /// Whether an attempt in the world is under way, so that windows stay open and the answer that enters the
    /// world goes on with the game.
    bool IsReLogining() const { return m_step >= Step::LoginServer; }
    /// The player's requests wait until the gate has taken the player in; the login server would drop them.
    bool HoldsRequests() const { return m_step >= Step::LoginServer && m_step <= Step::Allocated; }
    /// The request to go on has been queued.
    void SetAsked() { SetStep(Step::Asked); }
    /// The player is back, or has given up.
    void Finish() { SetStep(Step::None); }
    /// Makes no attempts while it is set: the player has been asked whether to leave.
    bool m_bNotReLongin = false;

    void Update(eGameState state, double now);

private:
    void SetStep(Step step);
    void UpdateInWorld(eGameState state);

    Step m_step = Step::None;
    double m_now = 0, m_stepTime = 0, m_attemptTime = -1000;
};
