#pragma once
#include <string>
#include <string_view>

/// The text as valid UTF-8: each invalid or incomplete sequence becomes one U+FFFD, the replacement
/// character.
std::string ValidUtf8(std::string_view text);
