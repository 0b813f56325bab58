/*
 * Builds and reads messages at byte offsets. NewMessage gives a zeroed message with its header; a
 * text field that reaches past the end is read as empty, while writing there throws in PutBytes.
 */
#include "server/WireFields.h"

#include <algorithm>
#include <stdexcept>

Bytes NewMessage(int type, std::size_t size, int objectId) {
    Bytes message(size);
    Put<std::int32_t>(message, 0, static_cast<std::int32_t>(size));
    Put<std::int16_t>(message, 5, static_cast<std::int16_t>(objectId));
    Put<std::int16_t>(message, 7, static_cast<std::int16_t>(type));
    Put<std::int32_t>(message, 10, -1);
    return message;
}

std::string TextAt(ByteView message, std::size_t offset, std::size_t width) {
    if (offset + width > message.size()) return {};
    std::string text(AsText(message.subspan(offset, width)));
    // For a field of zeros alone, npos + 1 wraps to 0 and the whole text goes.
    text.erase(text.find_last_not_of('\0') + 1);
    return text;
}

void PutBytes(Bytes& message, std::size_t offset, ByteView bytes) {
    if (offset + bytes.size() > message.size()) throw std::out_of_range("a field outside of its message");
    std::copy(bytes.begin(), bytes.end(), message.begin() + static_cast<std::ptrdiff_t>(offset));
}

void PutText(Bytes& message, std::size_t offset, std::size_t width, std::string_view text) {
    // Zeros go over the full width first, so nothing of a longer old text stays behind. A text cut
    // to the width has no zero after it.
    PutBytes(message, offset, Bytes(width));
    PutBytes(message, offset, AsBytes(text.substr(0, width)));
}
