#pragma once
#include "platform/Reader.h"

// The server's own account of the bytes: fields are named by where they lie and how wide they are. Offsets
// count from the first byte of the message, whose header takes 14.

/// A message with its header, every other byte zero. `size` counts the header too.
Bytes NewMessage(int type, std::size_t size, int objectId = -1);

template <typename T>
T At(ByteView message, std::size_t offset) {
    T value{};
    if (offset + sizeof(T) <= message.size()) std::memcpy(&value, message.data() + offset, sizeof(T));
    return value;
}
/// The text of a field that is filled up with zeros.
std::string TextAt(ByteView message, std::size_t offset, std::size_t width);

/// Throws std::out_of_range when the field does not lie inside of the message.
void PutBytes(Bytes& message, std::size_t offset, ByteView bytes);
template <typename T>
void Put(Bytes& message, std::size_t offset, std::type_identity_t<T> value) {
    PutBytes(message, offset, {reinterpret_cast<const std::uint8_t*>(&value), sizeof(T)});
}
void PutText(Bytes& message, std::size_t offset, std::size_t width, std::string_view text);
