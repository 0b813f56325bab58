#pragma once
#include <string>
#include <string_view>
#include <vector>

/// The error lines of the log, for who shows them on the screen.
class LastErrors {
public:
    /// Those since it was asked before. None are kept until it is asked for the first time.
    static std::vector<std::string> Take();
    /// Only the log calls it, from any thread.
    static void Add(std::string_view text);
};
