/*
 * Opens fonts with FreeType and turns characters into pictures on textures, each made the first
 * time it is asked for and kept under its size and character. A character first goes through For,
 * which picks the font that answers for it, so a title font borrows from the default one. GetGlyph
 * then draws it, finds room on the newest Page and copies it there, while Advance reads widths
 * without any texture. Glyphs point into the pages, so ReleaseTextures drops both together.
 */
#include "platform/draw/Font.h"

#include <ft2build.h>

#include <filesystem>
#include FT_FREETYPE_H

#include "platform/Log.h"
#include "platform/draw/Texture.h"
#include "platform/io/Files.h"

namespace {

constexpr int kFirstPageSide = 1024, kPageSide = 2048;  // the login needs few glyphs
constexpr int kPadding = 1;  // so that neighbours don't shine through

constexpr std::string_view kFontPaths[] = {
    "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc",
    "/usr/share/fonts/wqy-microhei/wqy-microhei.ttc",
    "/system/fonts/NotoSansCJK-Regular.ttc",
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc",
};

/// The first that is there and whole.
std::shared_ptr<Font> FirstOf(std::span<const std::string_view> paths) {
    // A file that exists but can't be opened is logged by Load and passed over; an absent one is
    // passed over without a word.
    for (const std::string_view path : paths)
        if (std::filesystem::exists(path))
            if (std::shared_ptr<Font> font = Font::Load(std::string(path))) return font;
    return nullptr;
}

FT_Library Library() {
    static FT_Library s_library = [] {
        FT_Library library = nullptr;
        FT_Init_FreeType(&library);
        return library;
    }();
    return s_library;
}

}  // namespace

struct Font::Face {
    FT_Face face = nullptr;
    ~Face() { FT_Done_Face(face); }
};

/// A texture that fills up with glyphs, shelf by shelf.
struct Font::Page {
    explicit Page(int size) : side(size), texture(size, size, Texture::Kind::Coverage) {}

    int side;
    Texture texture;
    int x = 0, y = 0, shelf = 0;

    // Fills a shelf from the left, then opens the next one below the tallest glyph so far: at side
    // 1024 and x = 1000, a width of 30 starts anew at x = 0. False means that the height no longer
    // fits.
    bool Reserve(int width, int height, int& left, int& top) {
        if (x + width > side) {
            x = 0;
            y += shelf;
            shelf = 0;
        }
        if (y + height > side) return false;
        left = x;
        top = y;
        x += width;
        shelf = std::max(shelf, height);
        return true;
    }
};

Font::~Font() = default;

const std::shared_ptr<Font>& Font::Default() {
    // Reached through a pointer that is never deleted, so the end of the program destroys neither
    // the font nor its textures.
    static auto* s_font = new std::shared_ptr<Font>([]() -> std::shared_ptr<Font> {
        if (std::shared_ptr<Font> font = FirstOf(kFontPaths)) return font;
        LogError("there is no Chinese font; install the package fonts-wqy-microhei");
        return nullptr;
    }());
    return *s_font;
}

Font& Font::Title() {
    static auto* s_font = new std::shared_ptr<Font>([]() -> std::shared_ptr<Font> {
        const std::string cut = PackageFolder() + "/start/title.ttf";
        std::shared_ptr<Font> font = FirstOf(std::array<std::string_view, 2>{cut, kTitleSource});
        return font ? font : Default();
    }());
    return **s_font;
}

Font& Font::For(char32_t character) {
    // Index 0 is FreeType's missing glyph. The default font answers even for what it lacks, so
    // GetGlyph hands a character on once at most.
    const bool isMissing = this != Default().get() && FT_Get_Char_Index(m_face->face, character) == 0;
    return isMissing ? *Default() : *this;
}

std::shared_ptr<Font> Font::Load(const std::string& path) {
    std::shared_ptr<Font> font(new Font);
    font->m_face = std::make_unique<Face>();
    if (FT_New_Face(Library(), path.c_str(), 0, &font->m_face->face) != 0) {
        LogError(path + ": no font");
        return nullptr;
    }
    const FT_Face face = font->m_face->face;
    const auto em = static_cast<float>(face->units_per_EM);
    font->m_lineHeight = static_cast<float>(face->height) / em;
    return font;
}

float Font::Advance(char32_t character) {
    const auto [found, added] = m_advances.try_emplace(character, 0.0f);
    if (added) {
        const FT_Face face = For(character).m_face->face;
        // Unscaled widths don't depend on the size that GetGlyph set last: 500 of 1000 units are
        // 0.5 em. A character that fails to load keeps the stored 0 and isn't tried again.
        if (FT_Load_Char(face, character, FT_LOAD_NO_SCALE) == 0)
            found->second =
                static_cast<float>(face->glyph->advance.x) / static_cast<float>(face->units_per_EM);
    }
    return found->second;
}

const Font::Glyph& Font::GetGlyph(char32_t character, int pixels) {
    if (Font& other = For(character); &other != this) return other.GetGlyph(character, pixels);
    // The size fills the upper 32 bits of the key, the character the lower. The entry stands
    // before anything is drawn, so blanks and failures are remembered too, with no page.
    const auto [found, added] = m_glyphs.try_emplace(static_cast<std::uint64_t>(pixels) << 32 | character);
    Glyph& glyph = found->second;
    if (!added) return glyph;
    const FT_Face face = m_face->face;
    FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(std::clamp(pixels, 4, 400)));
    if (FT_Load_Char(face, character, FT_LOAD_RENDER | FT_LOAD_TARGET_LIGHT) != 0) return glyph;
    const FT_Bitmap& bitmap = face->glyph->bitmap;
    const int width = static_cast<int>(bitmap.width), height = static_cast<int>(bitmap.rows);
    if (width == 0 || height == 0) return glyph;
    int left = 0, top = 0;
    if (m_pages.empty() || !m_pages.back()->Reserve(width + 2 * kPadding, height + 2 * kPadding, left, top)) {
        m_pages.push_back(std::make_unique<Page>(m_pages.empty() ? kFirstPageSide : kPageSide));
        m_pages.back()->Reserve(width + 2 * kPadding, height + 2 * kPadding, left, top);
    }
    // With its empty border, since the texture's first content is undefined.
    Bytes rows(static_cast<std::size_t>(width + 2 * kPadding) *
               static_cast<std::size_t>(height + 2 * kPadding));
    // Row by row, since FreeType's rows may be longer in memory than the glyph is wide.
    for (int y = 0; y < height; ++y)
        std::memcpy(&rows[static_cast<std::size_t>((y + kPadding) * (width + 2 * kPadding) + kPadding)],
                    bitmap.buffer + static_cast<std::ptrdiff_t>(y) * bitmap.pitch,
                    static_cast<std::size_t>(width));
    Texture& texture = m_pages.back()->texture;
    texture.Update(left, top, width + 2 * kPadding, height + 2 * kPadding, rows.data());
    const Vec2 corner(left + kPadding, top + kPadding), side(m_pages.back()->side);
    glyph.page = &texture;
    // The border stays out: a glyph 20 pixels wide at left 0 of a 1024 page runs from 1/1024 to
    // 21/1024.
    glyph.uvMin = corner / side;
    glyph.uvMax = (corner + Vec2(width, height)) / side;
    glyph.offset = {face->glyph->bitmap_left, face->glyph->bitmap_top};
    glyph.size = {width, height};
    return glyph;
}

void Font::ReleaseTextures() {
    m_glyphs.clear();
    m_pages.clear();
    // The title font may be the default one itself, which would then call itself without end.
    if (this == Default().get() && &Title() != this) Title().ReleaseTextures();
}
