/*
 * Draws pictures as quads: a sprite is an entry of an atlas, cut into up to nine pieces if it has
 * borders, and a UITexture is a whole texture. Setters store a value and call Changed so that it
 * gets drawn anew. Names read through Fields become an atlas or a texture later, in GetAtlas or
 * OnAwake.
 */
#include "platform/ui/Sprite.h"

#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"
#include "platform/ui/WidgetPainter.h"

void Sprite::SetAtlas(std::shared_ptr<const Atlas> atlas) {
    m_atlas = std::move(atlas);
    Changed();
}

void Sprite::SetAtlasName(std::string name) {
    m_atlasName = std::move(name);
    SetAtlas(Atlas::Named(m_atlasName));
}

// Looks the atlas up at first use, because Fields sets only the name. Code here calls this before
// it touches m_atlas directly.
const std::shared_ptr<const Atlas>& Sprite::GetAtlas() const {
    if (!m_atlas && !m_atlasName.empty()) m_atlas = Atlas::Named(m_atlasName);
    return m_atlas;
}

void Sprite::SetSpriteName(std::string name) {
    if (name == m_name) return;
    m_name = std::move(name);
    Changed();
}

void Sprite::SetFlip(Flip flip) {
    m_flip = flip;
    Changed();
}

void Sprite::SetDrawCenter(bool draw) {
    m_drawCenter = draw;
    Changed();
}

void Sprite::MakePixelPerfect() {
    const Atlas::Entry* entry = GetAtlas() ? m_atlas->Find(m_name) : nullptr;
    // An entry 101 pixels wide at 2 pixels per unit becomes 50 wide, as fractions are cut off.
    // Without an entry the size stays.
    if (entry)
        SetSize(static_cast<int>(static_cast<float>(entry->width) / m_atlas->PixelsPerUnit()),
                static_cast<int>(static_cast<float>(entry->height) / m_atlas->PixelsPerUnit()));
}

void Sprite::Draw(WidgetPainter& painter) {
    const Atlas::Entry* entry = GetAtlas() ? m_atlas->Find(m_name) : nullptr;
    if (!entry || !entry->texture) return;
    const Texture* texture = entry->texture.get();
    const auto textureWidth = static_cast<float>(texture->Width()),
               textureHeight = static_cast<float>(texture->Height());
    const Rect whole = LocalRect();
    const float unit = m_atlas->PixelsPerUnit();
    // Places and picture columns (or rows) of up to three stripes along one side.
    struct Stripes {
        std::array<float, 4> place, pixel;
        int count;
    };
    // Cuts one side into stripes. Borders are given in pixels and keep their size, while the
    // middle stretches: borders of 20 at 2 pixels per unit on a length of 100 give places at 0,
    // 10, 90 and 100.
    const auto stripes = [this, unit](float from, float length, int pixelFrom, int pixelLength, int before,
                                      int after) {
        const auto begin = static_cast<float>(pixelFrom), end = static_cast<float>(pixelFrom + pixelLength);
        if (m_type != Type::Sliced || before + after == 0)
            return Stripes{{from, from + length}, {begin, end}, 1};
        float first = static_cast<float>(before) / unit, last = static_cast<float>(after) / unit;
        if (first + last > length) {  // smaller than its borders: they shrink
            // Both borders shrink by the same factor, so they meet without overlapping: two of 10
            // on a length of 10 become 5 each, and the middle has no length left.
            const float shrink = length / (first + last);
            first *= shrink;
            last *= shrink;
        }
        return Stripes{{from, from + first, from + length - last, from + length},
                       {begin, begin + static_cast<float>(before), end - static_cast<float>(after), end},
                       3};
    };
    const Stripes columns = stripes(whole.x, whole.width, entry->x, entry->width, entry->left, entry->right);
    // Rows from the top, as pictures have them.
    const Stripes rows = stripes(0, whole.height, entry->y, entry->height, entry->top, entry->bottom);
    const bool flipX = m_flip == Flip::Horizontal || m_flip == Flip::Both;
    const bool flipY = m_flip == Flip::Vertical || m_flip == Flip::Both;
    for (int row = 0; row < rows.count; ++row) {
        for (int column = 0; column < columns.count; ++column) {
            // Only a full grid of nine has a centre that can be left out; with borders along one
            // axis alone everything is drawn.
            if (!m_drawCenter && rows.count == 3 && columns.count == 3 && row == 1 && column == 1) continue;
            // A rectangle begins at its lower edge, which is where the next row starts.
            Rect place{columns.place[column], whole.Top() - rows.place[row + 1],
                       columns.place[column + 1] - columns.place[column],
                       rows.place[row + 1] - rows.place[row]};
            Rect uv{columns.pixel[column] / textureWidth, rows.pixel[row] / textureHeight,
                    (columns.pixel[column + 1] - columns.pixel[column]) / textureWidth,
                    (rows.pixel[row + 1] - rows.pixel[row]) / textureHeight};
            // Place and picture are cut alike, so a fill of 0.5 shows the left half undistorted.
            // This type isn't sliced, so there is a single piece.
            if (m_type == Type::Filled) {
                place.width *= m_fill;
                uv.width *= m_fill;
            }
            if (flipX) {
                // Mirrors the piece about the middle of the whole: on a width of 100 from 0, a
                // piece from 0 to 10 goes to 90. The negative width makes the picture run
                // backwards within the piece. Since this follows the fill, a flipped sprite fills
                // from the right.
                place.x = 2 * whole.x + whole.width - place.Right();
                uv = {uv.Right(), uv.y, -uv.width, uv.height};
            }
            if (flipY) {
                place.y = 2 * whole.y + whole.height - place.Top();
                uv = {uv.x, uv.Top(), uv.width, -uv.height};
            }
            // Drops pieces without area, such as the middle between shrunken borders or a sprite
            // with a fill of 0.
            if (place.width > 0 && place.height > 0) painter.Quad(texture, place, uv, Tint());
        }
    }
}

void Sprite::Fields(FieldVisitor& v) {
    Widget::Fields(v);
    v("atlas", m_atlasName);
    v("sprite", m_name);
    v("type", m_type);
    v("flip", m_flip);
    v("drawCenter", m_drawCenter);
    v("fill", m_fill);
}

void UITexture::SetMainTexture(std::shared_ptr<Texture> texture) {
    m_texture = std::move(texture);
    Changed();
}

void UITexture::SetTextureName(std::string name) {
    m_name = std::move(name);
    SetMainTexture(Texture::Named(m_name));
}

void UITexture::OnAwake() {
    // A texture set by code before this point takes precedence over the name.
    if (!m_texture && !m_name.empty()) m_texture = Texture::Named(m_name);
}

void UITexture::Fields(FieldVisitor& v) {
    Widget::Fields(v);
    v("texture", m_name);
}

void UITexture::Draw(WidgetPainter& painter) {
    if (m_texture) painter.Quad(m_texture.get(), LocalRect(), {0, 0, 1, 1}, Tint());
}
