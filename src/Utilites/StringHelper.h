#pragma once
#include <algorithm>
#include <string>
#include <string_view>

class StringHelper {
public:
    /// The form by which registries know a file: '/' between folders, and in lower case.
    static std::string ConvFileName(std::string_view path) {
        std::string name(path);
        std::transform(name.begin(), name.end(), name.begin(),
                       [](char c) { return c == '\\' ? '/' : ToLower(c); });
        return name;
    }
    /// An empty text equals nothing, not even another empty one.
    static bool EqualIgnoringCase(std::string_view a, std::string_view b) {
        return !a.empty() && std::equal(a.begin(), a.end(), b.begin(), b.end(),
                                        [](char x, char y) { return ToLower(x) == ToLower(y); });
    }

private:
    static char ToLower(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; }
};
