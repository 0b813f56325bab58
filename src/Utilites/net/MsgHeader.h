#pragma once
#include "Utilites/net/Message.h"

/// The first 14 bytes of every message.
struct MsgHeader {
    std::int32_t m_nlength = 0;  // of the whole message in bytes, this header included
    std::uint8_t m_byMsgFlag = 0;
    std::int16_t m_stID = -1;  // the world object that the message is about
    std::int16_t m_stMsgType = 0;
    std::uint8_t m_byCrc8 = 0;
    std::int32_t m_nServerID = -1;
};
static_assert(wire_size<MsgHeader> == 14);

/// The header of a whole message; none of its fields is set when the bytes are too few.
inline MsgHeader ReadHeader(ByteView message) {
    MsgHeader header;
    ReadBody(message, header);
    return header;
}

constexpr std::size_t kMaxMessageSize = 65535;  // header included

/// What few senders put into the header; -1 is none.
struct MsgIds {
    std::int16_t object = -1;
    std::int32_t server = -1;
};

/// The whole message as it goes to the server.
template <typename T>
Bytes WriteMessage(const T& message, MsgIds ids = {}) {
    static_assert(wire_size<MsgHeader> + wire_size<T> <= kMaxMessageSize);
    Bytes bytes;
    bytes.reserve(wire_size<MsgHeader> + wire_size<T>);
    WriteBody(MsgHeader{.m_stID = ids.object, .m_stMsgType = T::kMsg.type, .m_nServerID = ids.server}, bytes);
    WriteBody(message, bytes);
    const auto length = static_cast<std::int32_t>(bytes.size());
    std::memcpy(bytes.data(), &length, sizeof length);
    return bytes;
}
