/*
 * Converts text fields between zero-padded UTF-8 bytes and strings.
 */
#include "Utilites/net/Message.h"

#include "platform/Utf8.h"

void LoadText(ByteView field, std::string& text) {
    while (!field.empty() && field.back() == 0) field = field.first(field.size() - 1);
    text = ValidUtf8(AsText(field));
}

void StoreText(std::string_view text, std::span<std::uint8_t> field) {
    while (!text.empty() && text.back() == 0) text.remove_suffix(1);
    // With a field of 4 bytes, "abc" plus a three-byte character becomes "abc": text[4] is a
    // continuation byte, so size drops to 3.
    std::size_t size = std::min(text.size(), field.size());
    while (size > 0 && size < text.size() && (text[size] & 0xC0) == 0x80) --size;  // not inside a character
    text = text.substr(0, size);
    std::copy(text.begin(), text.end(), field.begin());
    std::fill(field.begin() + text.size(), field.end(), 0);
}
