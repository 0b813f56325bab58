/*
 * Turns the bytes of a file into UTF-8 and cuts or changes such text byte by byte. TextLines keeps
 * its place between calls of Next. Its lines and the pieces from Split are views into the caller's
 * text, which must outlive them.
 */
#include "platform/Text.h"

#include <utf8cpp/utf8.h>

#include <algorithm>

std::string DecodeText(ByteView bytes) {
    const auto starts = [bytes](std::initializer_list<std::uint8_t> mark) {
        return bytes.size() >= mark.size() && std::equal(mark.begin(), mark.end(), bytes.begin());
    };
    if (starts({0xEF, 0xBB, 0xBF})) return std::string(AsText(bytes.subspan(3)));
    const bool little = starts({0xFF, 0xFE});
    if (!little && !starts({0xFE, 0xFF})) return std::string(AsText(bytes));

    std::u16string units;
    units.reserve(bytes.size() / 2);
    // Starts behind the mark; an odd last byte is dropped.
    for (std::size_t i = 2; i + 1 < bytes.size(); i += 2)
        units += static_cast<char16_t>(little ? bytes[i] | bytes[i + 1] << 8 : bytes[i] << 8 | bytes[i + 1]);
    std::string text;
    for (std::size_t i = 0; i < units.size(); ++i) {
        char32_t code = units[i];
        if (code >= 0xD800 && code < 0xE000) {
            // A high unit and the low one after it make one character: D83D DE00 gives 0x10000 +
            // 0xF400 + 0x200 = 0x1F600. A unit without its partner becomes U+FFFD.
            const bool pair = code < 0xDC00 && i + 1 < units.size() && (units[i + 1] & 0xFC00) == 0xDC00;
            code = pair ? 0x10000 + ((code - 0xD800) << 10) + (units[++i] - 0xDC00) : 0xFFFD;
        }
        utf8::unchecked::append(code, std::back_inserter(text));
    }
    return text;
}

bool TextLines::Next(std::string_view& line) {
    if (m_position >= m_text.size()) return false;
    // A remembered end is searched for again only once the position has reached it. npos lies
    // beyond every position, so a kind that is missing costs one search.
    if (m_nextLf <= m_position) m_nextLf = m_text.find('\n', m_position);
    if (m_nextCr <= m_position) m_nextCr = m_text.find('\r', m_position);
    const std::size_t end = std::min({m_nextLf, m_nextCr, m_text.size()});
    line = m_text.substr(m_position, end - m_position);
    // CR directly before LF is skipped as one end. Without a last line end the position becomes
    // size + 1, and the next call returns false.
    m_position = end + (m_nextCr == end && m_nextLf == end + 1 ? 2 : 1);
    return true;
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> pieces;
    pieces.reserve(1 + static_cast<std::size_t>(std::count(text.begin(), text.end(), separator)));
    while (true) {
        const std::size_t end = text.find(separator);
        pieces.push_back(text.substr(0, end));
        if (end == std::string_view::npos) return pieces;
        text.remove_prefix(end + 1);
    }
}

std::string LowerCase(std::string_view text) {
    std::string lower(text);
    for (char& c : lower)
        if (c >= 'A' && c <= 'Z') c = static_cast<char>(c + ('a' - 'A'));
    return lower;
}

void ReplaceAll(std::string& text, std::string_view what, std::string_view by) {
    // The search goes on behind the inserted text, so "a" by "aa" ends.
    for (std::size_t at = text.find(what); at != std::string::npos; at = text.find(what, at + by.size()))
        text.replace(at, what.size(), by);
}
