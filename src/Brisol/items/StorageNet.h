#pragma once

/// Takes what the server says of the player's warehouse.
class StorageNet {
public:
    static void RegisterMessages();
};
