/*
 * Unpacks a pack of movement records. The buffer holds the heads of the records first, 3 bytes
 * each for id and type, and then the payloads, whose length depends on the type. LoadPackMsg
 * therefore runs two readers side by side, and ReadPayload takes from the second just what the
 * type calls for.
 */
#include "Brisol/messages/CPosChangePackage.h"

#include "Brisol/messages/MovementMessages.h"

namespace {

constexpr std::size_t kMaxRecords = 200;
constexpr std::size_t kHeadSize = 3;

Vec3 ReadVector(Reader& in) {
    const float x = in.Get<float>(), y = in.Get<float>();
    return {x, y, in.Get<float>()};
}

/// The height comes last.
Vec3 ReadPosition(Reader& in) {
    const Vec3 position = ReadVector(in);
    // Incoming 1, 2, 3 becomes x 1, y 3, z 2.
    return {position.x, position.z, position.y};
}

/// Whole thousandths.
Vec3 ReadThousandths(Reader& in) {
    // The fraction is cut before dividing: 1234.7 gives 1.234.
    return glm::trunc(ReadPosition(in)) / 1000.0f;
}

void ReadPayload(Reader& in, POSCHANGEINFO& info) {
    using enum CPosChangePackage::MsgType;
    switch (info.nType) {
        case PACK_MSG_PLAYERMOVINGPOS:
        case PACK_MSG_PLAYERPOS:
        case PACK_MSG_PLAYERVERIFYPOS:
            info.vPos = ReadPosition(in);
            break;
        case PACK_MSG_PLAYERDIR:
            info.vDir = ReadVector(in);
            break;
        case PACK_MSG_PLAYERMOVINGPOSANDDIR:
        case PACK_MSG_PLAYERPOSANDDIR:
            info.vDir = ReadVector(in);
            info.vPos = ReadPosition(in);
            break;
        case PACK_MSG_UNPLAYERMOVINGTOPOS:
            info.vPos = ReadThousandths(in);
            info.vEndPos = ReadThousandths(in);
            break;
        case PACK_MSG_UNPLAYERVERIFYPOS:
            info.vDir = ReadVector(in);
            info.vPos = ReadThousandths(in);
            break;
        case PACK_MSG_UNPLAYERCLOSINGTOLOCKTARGET:
            info.vPos = ReadThousandths(in);
            info.nTargetID = in.Get<std::int16_t>();
            break;
    }
}

bool IsFinite(Vec3 v) {
    return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z);
}

}  // namespace

std::vector<POSCHANGEINFO> CPosChangePackage::LoadPackMsg(const MsgPosChange& pack) {
    std::vector<POSCHANGEINFO> records;
    const std::size_t count = pack.nCharNum;
    // At least one byte must follow the heads: 10 records need more than 30 bytes, and an empty
    // buffer ends here even with a count of 0.
    if (count > kMaxRecords || kHeadSize * count >= pack.szBuff.size()) return records;
    Reader heads(ByteView(pack.szBuff).first(kHeadSize * count));
    Reader payloads(ByteView(pack.szBuff).subspan(kHeadSize * count));
    for (std::size_t i = 0; i < count; ++i) {
        POSCHANGEINFO info;
        info.nID = heads.Get<std::int16_t>();
        info.nType = heads.Get<MsgType>();
        ReadPayload(payloads, info);
        // After a short read nothing later can be located; the record at hand is dropped too.
        if (!payloads.Ok()) break;
        // Numbers that aren't finite cost just this record; its bytes are already read, so the
        // next one stays aligned.
        if (IsFinite(info.vPos) && IsFinite(info.vEndPos) && IsFinite(info.vDir)) records.push_back(info);
    }
    return records;
}
