/*
 * Lays out text with markup in a box: where each character's pen stands, in which colour and on
 * which line. The constructor does all of it. Parse turns the text into characters without markup,
 * Break cuts those into lines, smaller sizes or fewer lines are tried against the box, and then
 * the characters that are left get their pens. Parse must come before Break, which reads what it
 * stored. Each character keeps its byte index in the text with markup, and CaretAt searches by
 * that.
 */
#include "platform/draw/TextLayout.h"

#include <charconv>

#include "platform/Utf8.h"
#include "platform/draw/Font.h"

namespace {

constexpr float kLineHeight = 1.3f;  // ems
constexpr int kSmallestSize = 10;

// The caller makes sure that there are six characters. from_chars stops at the first one that is
// no hex digit, so the check of the end refuses a pair such as "1g". The colour is set only if all
// three pairs are good: "ff8000" gives 1, 0.502 and 0.
bool ParseHexColor(std::string_view text, Color& color) {
    int parts[3];
    for (int i = 0; i < 3; ++i) {
        const std::string_view pair = text.substr(static_cast<std::size_t>(i) * 2, 2);
        const auto [end, error] = std::from_chars(pair.data(), pair.data() + 2, parts[i], 16);
        if (error != std::errc{} || end != pair.data() + 2) return false;
    }
    color = {static_cast<float>(parts[0]) / 255, static_cast<float>(parts[1]) / 255,
             static_cast<float>(parts[2]) / 255, 1};
    return true;
}

/// Chinese text may break between any two characters, words of letters and digits stay whole.
bool IsWordPart(char32_t c) {
    // Signs such as the hyphen count too, so "e-mail" stays whole. A space doesn't, so a line may
    // break beside it.
    return c > ' ' && c < 0x2000;
}

/// Must not begin a line.
bool ClosesText(char32_t c) {
    constexpr std::u32string_view kClosing = U"，。、；：！？）】》”’」』…,.;:!?)]}%";
    return kClosing.find(c) != std::u32string_view::npos;
}

/// Must not end a line.
bool OpensText(char32_t c) {
    constexpr std::u32string_view kOpening = U"（【《“‘「『([{";
    return kOpening.find(c) != std::u32string_view::npos;
}

}  // namespace

TextLayout::TextLayout(Font& font, std::string_view text, const TextStyle& style)
    : m_font(font), m_size(style.size) {
    const std::string valid = ValidUtf8(text);
    Parse(valid, style.markup);
    std::vector<Line> lines = Break(style.width, m_size);
    const auto height = [&] {
        return static_cast<float>(lines.size()) * kLineHeight * static_cast<float>(m_size);
    };
    const auto fits = [&] {
        return height() <= style.height + 0.5f &&
               (style.width <= 0 || std::all_of(lines.begin(), lines.end(), [&](const Line& line) {
                    return line.width <= style.width + 0.5f;
                }));
    };
    // Smaller glyphs may need fewer lines, so each size is broken anew. One line at size 24 is
    // 31.2 high; for a box of height 30 size 23 with 29.9 will do. At size 10 it ends, whether the
    // text fits or not.
    if (style.overflow == TextStyle::Overflow::Shrink && style.height > 0)
        while (m_size > kSmallestSize && !fits()) lines = Break(style.width, --m_size);
    // One line stays even where the box is too low for it.
    if (style.overflow == TextStyle::Overflow::Clamp && style.height > 0)
        while (lines.size() > 1 && height() > style.height + 0.5f) lines.pop_back();

    const auto size = static_cast<float>(m_size);
    m_lineHeight = kLineHeight * size;
    m_printed.y = height();
    for (const Line& line : lines) m_printed.x = std::max(m_printed.x, line.width);
    // Without a width the widest line takes the place of the box, and the others are aligned to
    // it.
    const float boxWidth = style.width > 0 ? style.width : m_printed.x;
    // With size 24, one line and a box 60 high, 28.8 is spare, and text in the middle starts at
    // -14.4, since y points up.
    const float spare = style.overflow == TextStyle::Overflow::Height ? 0 : style.height - m_printed.y;
    const float top = style.vertical == TextStyle::Vertical::Top      ? 0
                      : style.vertical == TextStyle::Vertical::Middle ? -spare / 2
                                                                      : -spare;
    // The glyphs' own height is centred in the line.
    const float baseline = m_lineHeight / 2 + size * 0.37f;
    // The lines hold positions in m_characters, so that must stay whole until all are placed. Line
    // breaks and clamped lines drop out here.
    std::vector<Character> placed;
    placed.reserve(m_characters.size());
    for (std::size_t i = 0; i < lines.size(); ++i) {
        const Line& line = lines[i];
        Vec2 pen((boxWidth - line.width) * (style.horizontal == TextStyle::Horizontal::Left     ? 0.0f
                                            : style.horizontal == TextStyle::Horizontal::Center ? 0.5f
                                                                                                : 1.0f),
                 top - static_cast<float>(i) * m_lineHeight - baseline);
        if (i > 0) m_text += '\n';
        for (std::size_t at = line.begin; at < line.end; ++at) {
            Character character = m_characters[at];
            if (character.code == '\n') continue;
            character.pen = pen;
            pen.x += m_font.Advance(character.code) * size;
            placed.push_back(character);
            std::size_t next = character.index;
            NextCharacter(valid, next);
            m_text.append(valid, character.index, next - character.index);
        }
        m_end = pen;
    }
    m_characters = std::move(placed);
}

void TextLayout::Parse(std::string_view text, bool markup) {
    // The open colours, the innermost last, as positions in m_colors. That one keeps closed
    // colours as well, since characters refer to them by number.
    std::vector<int> colors;
    bool underlined = false;
    for (std::size_t at = 0; at < text.size();) {
        if (markup && text[at] == '[') {
            const std::string_view rest = text.substr(at);
            if (Color color; rest.size() >= 8 && rest[7] == ']' && ParseHexColor(rest.substr(1, 6), color)) {
                colors.push_back(static_cast<int>(m_colors.size()));
                m_colors.push_back(color);
                at += 8;
                continue;
            }
            if (rest.starts_with("[-]")) {
                // Without an open colour the tag just vanishes.
                if (!colors.empty()) colors.pop_back();
                at += 3;
                continue;
            }
            if (rest.starts_with("[u]") || rest.starts_with("[/u]")) {
                underlined = rest[1] == 'u';
                at += underlined ? 3 : 4;
                continue;
            }
            // A link shows its words only.
            if (rest.starts_with("[url=") && rest.find(']') != std::string_view::npos) {
                at += rest.find(']') + 1;
                continue;
            }
            if (rest.starts_with("[/url]")) {
                at += 6;
                continue;
            }
        }
        // A bracket that begins no known tag gets here and is shown as text. The index is taken
        // before NextCharacter moves on.
        const std::size_t index = at;
        const char32_t code = NextCharacter(text, at);
        if (code == '\r') continue;
        m_characters.push_back({code, {0, 0}, index, colors.empty() ? -1 : colors.back(), underlined});
    }
}

std::vector<TextLayout::Line> TextLayout::Break(float width, int size) const {
    std::vector<Line> lines;
    // breakAt is the last place where the present line may end, and usedAtBreak its width up to
    // there. If breakAt equals begin, no such place has been found.
    std::size_t begin = 0, breakAt = 0;
    float used = 0, usedAtBreak = 0;
    for (std::size_t at = 0; at < m_characters.size(); ++at) {
        const char32_t code = m_characters[at].code;
        if (code == '\n') {
            lines.push_back({begin, at, used});
            begin = breakAt = at + 1;
            used = 0;
            continue;
        }
        const char32_t before = at > begin ? m_characters[at - 1].code : 0;
        // A closing sign that doesn't fit thus takes the character before it along to the next
        // line, if the line may break before that one.
        if (at > begin && !ClosesText(code) && !OpensText(before) &&
            !(IsWordPart(code) && IsWordPart(before))) {
            breakAt = at;
            usedAtBreak = used;
        }
        const float advance = m_font.Advance(code) * static_cast<float>(size);
        // A space may stick out over the edge; it doesn't start a new line by itself.
        if (width > 0 && used + advance > width + 0.01f && at > begin && code != ' ') {
            if (breakAt == begin) {  // one word wider than the box
                breakAt = at;
                usedAtBreak = used;
            }
            lines.push_back({begin, breakAt, usedAtBreak});
            begin = breakAt;
            // What stands behind the break moves to the new line with its width: with 100 used and
            // the break at 70, that line starts with 30.
            used -= usedAtBreak;
        }
        used += advance;
    }
    // Empty text and text that ends in a line break get an empty line here, so there is at least
    // one.
    lines.push_back({begin, m_characters.size(), used});
    return lines;
}

Vec2 TextLayout::CaretAt(std::size_t index) const {
    // The indices rise, so the first hit is the nearest. An index inside a tag gives the character
    // behind it.
    for (const Character& character : m_characters)
        if (character.index >= index) return character.pen;
    return m_end;
}

Vec2 MeasureText(std::string_view text, int size) {
    const auto& font = Font::Default();
    if (!font) return {0, 0};
    // The box keeps width 0, so only line breaks in the text end a line, and the size stays as
    // asked.
    TextStyle style;
    style.size = size;
    return TextLayout(*font, text, style).PrintedSize();
}
