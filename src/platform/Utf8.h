#pragma once
#include <string>
#include <string_view>

/// The text as valid UTF-8: each invalid or incomplete sequence becomes one U+FFFD, the replacement
/// character.
std::string ValidUtf8(std::string_view text);

/// The character at a byte position of valid UTF-8; moves the position to the next one.
char32_t NextCharacter(std::string_view text, std::size_t& position);
/// The position of the character before `position`, or 0.
std::size_t PreviousCharacter(std::string_view text, std::size_t position);
/// Valid UTF-8 as a list of its characters, and back.
std::u32string ToCharacters(std::string_view text);
std::string FromCharacters(std::u32string_view characters);
/// How many characters a valid text has.
std::size_t CharacterCount(std::string_view text);
