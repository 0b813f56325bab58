#pragma once

/// Registers what the windows of the main screen hear from the server.
struct WorldMapNet {
    static void RegisterMessages();
};
