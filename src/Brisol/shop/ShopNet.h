#pragma once

/// All that the windows of shops and gifts hear from the server.
struct ShopNet {
    static void RegisterMessages();
};
