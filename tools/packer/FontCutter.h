#pragma once
#include <string>
#include <string_view>

#include "platform/Reader.h"

/// The 3755 Chinese characters that are used most, those of GB 2312's first level.
std::string UsualCharacters();

/// The font with the characters of that text and those of ASCII alone; empty when the file is no font.
Bytes CutFont(const char* file, std::string_view text);
