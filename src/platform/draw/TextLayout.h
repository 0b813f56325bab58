#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "platform/Math.h"

class Font;

struct TextStyle {
    enum class Horizontal { Left, Center, Right };
    enum class Vertical { Top, Middle, Bottom };
    enum class Overflow { Shrink, Clamp, Height };

    int size = 24;                // canvas units
    float width = 0, height = 0;  // of the box; lines break at the width, 0: never
    bool markup = true;
    Horizontal horizontal = Horizontal::Left;
    Vertical vertical = Vertical::Top;
    Overflow overflow = Overflow::Height;
};

/// A text laid out in a box whose upper left corner is the origin, y up, in canvas units.
class TextLayout {
public:
    struct Character {
        char32_t code;
        Vec2 pen;           // on the baseline
        std::size_t index;  // its first byte in the text
        int color;          // in Colors(), -1: the label's own
        bool underlined;
    };

    TextLayout(Font& font, std::string_view text, const TextStyle& style);

    const std::vector<Character>& Characters() const { return m_characters; }
    const std::vector<Color>& Colors() const { return m_colors; }
    /// The font size after shrinking.
    int Size() const { return m_size; }
    Vec2 PrintedSize() const { return m_printed; }
    float LineHeight() const { return m_lineHeight; }
    /// The text without markup and with the line breaks that wrapping added.
    const std::string& LaidOutText() const { return m_text; }
    /// The pen's place before the byte `index` of the text; its end for a larger one.
    Vec2 CaretAt(std::size_t index) const;

private:
    struct Line {
        std::size_t begin, end;
        float width;
    };
    void Parse(std::string_view text, bool markup);
    std::vector<Line> Break(float width, int size) const;

    Font& m_font;
    std::vector<Character> m_characters;
    std::vector<Color> m_colors;
    std::string m_text;
    Vec2 m_printed{0}, m_end{0};
    float m_lineHeight = 0;
    int m_size = 0;
};

/// The size of a text in one piece with its markup left out.
Vec2 MeasureText(std::string_view text, int size);
