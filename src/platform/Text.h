#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "platform/Reader.h"

/// The text of a file as UTF-8: as it stands, or from UTF-16 when a byte-order mark says so. The mark is left
/// out.
std::string DecodeText(ByteView bytes);

/// Walks the lines of a text. LF, CR LF and CR end a line; what follows the last line end is a line if it has
/// text.
class TextLines {
public:
    explicit TextLines(std::string_view text) : m_text(text) {}

    /// Gives the next line without its end; false after the last one.
    bool Next(std::string_view& line);

private:
    std::string_view m_text;
    std::size_t m_position = 0;
    std::size_t m_nextLf = 0;  // where the next of each kind stands, so that no part is searched twice
    std::size_t m_nextCr = 0;
};

/// The pieces of a text between separators, empty ones included; an empty text is one empty piece.
std::vector<std::string_view> Split(std::string_view text, char separator);

/// With the letters A to Z made small; all others stay.
std::string LowerCase(std::string_view text);

void ReplaceAll(std::string& text, std::string_view what, std::string_view by);
