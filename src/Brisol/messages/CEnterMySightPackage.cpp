/*
 * Cuts a pack's buffer into equal slices, a header and a message body for each player, and reads
 * them in order.
 */
#include "Brisol/messages/CEnterMySightPackage.h"

std::vector<CEnterMySightPackage::Player> CEnterMySightPackage::LoadPackMsg(const MsgEnterMySightPack& pack) {
    constexpr int kMaxPlayers = 40;
    constexpr std::size_t kSize = wire_size<MsgHeader> + wire_size<MsgPlayerEnterMySight>;
    if (pack.nCharNum > kMaxPlayers) return {};
    // The smaller of the claimed and the complete entries counts: a claim of 5 with bytes for 3.5
    // gives 3.
    std::vector<Player> players(std::min<std::size_t>(pack.nCharNum, pack.szBuff.size() / kSize));
    for (std::size_t i = 0; i < players.size(); ++i) {
        const ByteView message = ByteView(pack.szBuff).subspan(i * kSize, kSize);
        players[i].header = ReadHeader(message);
        ReadBody(message.subspan(wire_size<MsgHeader>), players[i].message);
    }
    return players;
}
