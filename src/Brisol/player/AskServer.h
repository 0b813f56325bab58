#pragma once
#include "Brisol/messages/MsgMgr.h"

class Component;

/// The buttons that have asked the server for something. Each stays off until the answer to its own request
/// (RequestAnswers.cpp), whatever else the server says. Then the open windows draw themselves anew, so that
/// each can say whether its buttons may be on. After five seconds of silence the player reads it, and may ask
/// again; but not for what costs something: that is locked until the answer or the next login, so that nobody
/// pays twice.
class AskedServer {
public:
    /// Whether the request has to wait for the answer to an earlier one of its type. The player is told.
    static bool Refuses(int request, const Component* button);
    static void Begin(int request, Component* button);
    /// A message of that type has been handled.
    static void Answered(int type);
    /// The answer came in another way, or there is nothing left to wait for.
    static void End(int request);
    /// The server has told everything anew: what got lost with the last connection is no longer waited for.
    static void EnteredWorld();

    /// Each frame, before the windows are drawn anew and after it.
    static void Update(double seconds);
    static void KeepOff();
};

/// The same for a request that somebody else has sent for the button.
template <typename Request>
void TurnOffUntilAnswer(Component* button) {
    AskedServer::Begin(Request::kMsg.type, button);
}

/// Sends what the player has asked for with a button; see above.
template <typename T>
void AskServer(Component* button, const T& message) {
    if (AskedServer::Refuses(T::kMsg.type, button)) return;
    Send(message);
    AskedServer::Begin(T::kMsg.type, button);
}
