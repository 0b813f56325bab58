#pragma once

struct MsgHeader;
struct MsgAckChar2;
struct MsgEndAckChar;
struct MsgAckEnterWorld2;

/// Where the server's list of characters leads: into the world with the one that there is, or to the making
/// of one, and to the identity check before either.
class SelectNet {
public:
    static void RegisterMessages();

private:
    static void MsgAckCharInfo(const MsgHeader& header, const MsgAckChar2& message);
    static void MsgEndAckCharInfo(const MsgHeader& header, const MsgEndAckChar& message);
    static void MsgAckEnterWorld(const MsgHeader& header, const MsgAckEnterWorld2& message);
};
