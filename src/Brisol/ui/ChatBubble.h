#pragma once
#include <string>
#include <string_view>
#include <vector>

/// How the words of a creature lie in the bubble over it. Lengths are canvas units.
struct ChatBubble {
    struct Line {
        std::string text;
        int bottom = 0;  // below the upper edge of the text
    };
    struct Expression {
        int x = 0;
        std::size_t line = 0;
        std::string picture;  // "005" for the code "/e005"
    };
    static constexpr int kMaxWidth = 120;  // of a line

    ChatBubble(std::string_view text, int fontSize);

    std::vector<Line> lines;
    std::vector<Expression> expressions;
    int width = 0, height = 0;  // of the background
    int top = 0;                // of the text, above the middle of the background
};
