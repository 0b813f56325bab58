#pragma once
#include "Brisol/messages/MsgMgr.h"

class Component;

/// Turns a button off until the server has answered, for five seconds at most. Then the open windows draw
/// themselves anew, so that each can say whether its buttons may be on.
void TurnOffUntilAnswer(Component* button);

/// Sends what the player has asked for with a button; see above.
template <typename T>
void AskServer(Component* button, const T& message) {
    Send(message);
    TurnOffUntilAnswer(button);
}
