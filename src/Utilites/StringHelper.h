#pragma once
#include <algorithm>
#include <string>
#include <string_view>

#include "platform/Text.h"

class StringHelper {
public:
    /// The form by which registries know a file: '/' between folders, and in lower case.
    static std::string ConvFileName(std::string_view path) {
        std::string name = LowerCase(path);
        std::replace(name.begin(), name.end(), '\\', '/');
        return name;
    }
    /// An empty text equals nothing, not even another empty one.
    static bool EqualIgnoringCase(std::string_view a, std::string_view b) {
        return !a.empty() && LowerCase(a) == LowerCase(b);
    }
};
