#pragma once
#include <vector>

#include "platform/Math.h"

struct MsgPosChange;
struct POSCHANGEINFO;

/// What a MsgPosChange holds.
class CPosChangePackage {
public:
    enum class MsgType : std::uint8_t {
        PACK_MSG_PLAYERMOVINGPOS,
        PACK_MSG_PLAYERMOVINGPOSANDDIR,
        PACK_MSG_PLAYERPOS,
        PACK_MSG_PLAYERDIR,
        PACK_MSG_PLAYERPOSANDDIR,
        PACK_MSG_PLAYERVERIFYPOS,
        PACK_MSG_UNPLAYERMOVINGTOPOS,
        PACK_MSG_UNPLAYERVERIFYPOS,
        PACK_MSG_UNPLAYERCLOSINGTOLOCKTARGET,
    };

    /// The records in their order. A pack that claims too many gives none, a broken one those before the
    /// break. A record of an unknown type has neither position nor direction.
    static std::vector<POSCHANGEINFO> LoadPackMsg(const MsgPosChange& pack);
};

/// Where one object is or goes. Positions are in world units; a type without them leaves zeros.
struct POSCHANGEINFO {
    std::int16_t nID = 0;        // of the object
    std::int16_t nTargetID = 0;  // whom it closes in on
    CPosChangePackage::MsgType nType{};
    Vec3 vPos{0};     // for PACK_MSG_UNPLAYERMOVINGTOPOS where it starts
    Vec3 vEndPos{0};  // only there
    Vec3 vDir{0};     // Euler angles
};
