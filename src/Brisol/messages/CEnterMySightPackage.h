#pragma once
#include <vector>

#include "Brisol/messages/SightMessages.h"
#include "Utilites/net/MsgHeader.h"

/// What a MsgEnterMySightPack holds.
class CEnterMySightPackage {
public:
    struct Player {
        MsgHeader header;  // its object id is the player
        MsgPlayerEnterMySight message;
    };

    /// The players in their order, as many as are there whole. A pack that claims more than 40 gives none.
    static std::vector<Player> LoadPackMsg(const MsgEnterMySightPack& pack);
};
