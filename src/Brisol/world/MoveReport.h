#pragma once
#include "platform/Math.h"

class Walker;

/// Tells the server where the player walks: every half second, and where it stops.
class MoveReport {
public:
    void Update(const Walker& walk, double seconds);
    /// At once, if the player has moved.
    static void Send(const Walker& walk);

private:
    double m_wait = 0;
    bool m_wasMoving = true;  // who arrives reports that, too
};
