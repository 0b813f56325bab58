#pragma once

/// What the game adds to the transport: which messages it takes in which state, and what becomes of those
/// that no feature handles.
class NetworkHelper {
public:
    /// Opens the socket layer. Call once at start-up, but never in the local version. `gameState` tells the
    /// current eGameState, `hideWait` switches the wait indicator off.
    static void InitSocket(int (*gameState)(), void (*hideWait)());

    /// Whether a received message of that type may be handled in the current game state. What arrives too
    /// early is dropped, not kept.
    static bool CanDoProcessMsg(int type);

    /// The current eGameState.
    static int GameState();
    /// See CMsgLength.
    static int GetMsgLengthByType(int type);
};
