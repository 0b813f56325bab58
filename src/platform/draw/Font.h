#pragma once
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "platform/Math.h"

class Texture;

/// The shapes of a font's characters. Measures are in ems: times the font size they are canvas units.
class Font {
public:
    struct Glyph {
        const Texture* page = nullptr;  // none: nothing to draw, as for blanks
        Vec2 uvMin{0}, uvMax{0};
        Vec2 offset{0};  // pixels from the pen to the upper left corner, y up
        Vec2 size{0};    // pixels
    };

    /// The font of the interface, which has Chinese; found among the system's. Null, and logged, without one.
    static const std::shared_ptr<Font>& Default();
    /// The brush's, for titles. Without its file, and for what it lacks, it is the font of the interface.
    static Font& Title();
    /// What that file is cut from.
    static constexpr const char* kTitleSource =
        "/usr/share/fonts/truetype/lxgw-wenkai/LXGWWenKai-Bold.ttf";
    static std::shared_ptr<Font> Load(const std::string& path);
    ~Font();

    float Advance(char32_t character);
    float LineHeight() const { return m_lineHeight; }
    /// The picture of a character at a size in pixels. Needs an open Window; lives until ReleaseTextures.
    const Glyph& GetGlyph(char32_t character, int pixels);
    /// Forgets all pictures, the default font those of titles as well, before the window closes.
    void ReleaseTextures();

private:
    Font() = default;
    /// The one that has the character.
    Font& For(char32_t character);
    struct Page;
    struct Face;
    std::unique_ptr<Face> m_face;
    std::vector<std::unique_ptr<Page>> m_pages;
    std::unordered_map<std::uint64_t, Glyph> m_glyphs;
    std::unordered_map<char32_t, float> m_advances;
    float m_lineHeight = 1.2f;
};
