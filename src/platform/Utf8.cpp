/*
 * Repairs UTF-8 and walks it by the bits of its bytes. Positions count bytes, not characters. Only
 * ValidUtf8 checks its input; the other functions rely on valid text.
 */
#include "platform/Utf8.h"

#include <utf8.h>

#include <iterator>

std::string ValidUtf8(std::string_view text) {
    if (utf8::is_valid(text.begin(), text.end())) return std::string(text);
    std::string valid;
    utf8::replace_invalid(text.begin(), text.end(), std::back_inserter(valid));
    return valid;
}

char32_t NextCharacter(std::string_view text, std::size_t& position) {
    // The position must lie inside the text.
    const auto lead = static_cast<unsigned char>(text[position++]);
    const int more = lead < 0xc0 ? 0 : lead < 0xe0 ? 1 : lead < 0xf0 ? 2 : 3;
    // The mask keeps the lead byte's own bits. E2 82 AC has two more bytes and mask 0x0f: 2, then
    // 0x82, then 0x20AC.
    char32_t character = more ? lead & (0x3f >> more) : lead;
    for (int i = 0; i < more && position < text.size(); ++i)
        character = character << 6 | (static_cast<unsigned char>(text[position++]) & 0x3f);
    return character;
}

std::size_t PreviousCharacter(std::string_view text, std::size_t position) {
    if (position == 0) return 0;
    // Bytes of the form 10xxxxxx continue a character, so this steps back to one that begins it.
    do {
        --position;
    } while (position > 0 && (static_cast<unsigned char>(text[position]) & 0xc0) == 0x80);
    return position;
}

std::size_t CharacterCount(std::string_view text) {
    // Counts the bytes that begin a character: E2 82 AC adds one.
    return static_cast<std::size_t>(std::count_if(
        text.begin(), text.end(), [](char c) { return (static_cast<unsigned char>(c) & 0xc0) != 0x80; }));
}

std::u32string ToCharacters(std::string_view text) {
    std::u32string characters;
    for (std::size_t at = 0; at < text.size();) characters += NextCharacter(text, at);
    return characters;
}

std::string FromCharacters(std::u32string_view characters) {
    std::string text;
    utf8::unchecked::utf32to8(characters.begin(), characters.end(), std::back_inserter(text));
    return text;
}
