#pragma once
#include <string>

#include "platform/Reader.h"

/// Whole messages over TCP. Each channel holds one connection, which connects, sends and receives on a thread
/// of its own: no call here waits. A message begins with its length in bytes, the length itself included, as
/// a 32-bit number; 14 to 65535 are allowed, and a peer that says anything else is disconnected.
///
/// A channel is connecting, connected or closed. One that was never used is none of these.
class VLNetPlugin {
public:
    /// Closes all channels and forgets them.
    static void CInterface_SocketInit();

    /// Drops the channel's old connection and what had arrived on it, and begins a new one. `address` is a
    /// host name or a dotted address.
    static void CInterface_Connect(const std::string& address, int port, int channel);
    /// Tries the second address when the first does not answer.
    static void CInterface_ConnectEx(const std::string& address, int port, const std::string& backupAddress,
                                     int backupPort, int channel);

    /// Takes one whole message; -1 when the channel is not connected or the peer has stopped reading.
    static int CInterface_SendMsg(ByteView message, int channel);
    /// Puts the next whole message into `message` and gives 1, or gives 0 when none has arrived. What arrived
    /// before the peer closed can still be taken.
    static int CInterface_RecvMsg(Bytes& message, int channel);

    static bool CInterface_IsConnected(int channel);
    static bool CInterface_IsClosed(int channel);
    static void CInterface_Close(int channel);
};
