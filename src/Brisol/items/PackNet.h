#pragma once

/// Takes what the server says of the player's bag, of the bag that is filled in the tower, and of what the
/// player wears.
class PackNet {
public:
    static void RegisterMessages();
};
