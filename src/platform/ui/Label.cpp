/*
 * Lays out a text on demand and paints it glyph by glyph. Setters that affect the layout go
 * through TextChanged, which drops the cached one; those that affect only the look call Changed
 * alone. Layout makes it anew when it is missing or the widget's size has changed, and measuring,
 * caret and Draw all read from it, so they agree on where each character stands.
 */
#include "platform/ui/Label.h"

#include "platform/SceneObject.h"
#include "platform/draw/Font.h"
#include "platform/draw/TextLayout.h"
#include "platform/ui/WidgetPainter.h"

static constexpr Color kMark{0.66f, 0.2f, 0.12f, 0.25f};

// Defined here and not in the header, where TextLayout is incomplete and unique_ptr couldn't
// delete it.
Label::Label() = default;
Label::~Label() = default;

// Written by hand because the layout's unique_ptr can't be copied. A copy starts without layout
// and unmarked; a new member that copies should keep must be added to this list.
Label::Label(const Label& other)
    : Widget(other),
      m_text(other.m_text),
      m_fontSize(other.m_fontSize),
      m_brush(other.m_brush),
      m_horizontal(other.m_horizontal),
      m_vertical(other.m_vertical),
      m_overflow(other.m_overflow),
      m_markup(other.m_markup),
      m_effect(other.m_effect),
      m_effectColor(other.m_effectColor),
      m_effectDistance(other.m_effectDistance),
      m_gradientTop(other.m_gradientTop),
      m_gradientBottom(other.m_gradientBottom) {}

void Label::TextChanged() {
    // Must come first, so that PrintedSize below measures the new text and not the old one.
    m_layout.reset();
    if (m_overflow == Overflow::Height && Width() > 0)
        SetSize(Width(), static_cast<int>(std::ceil(PrintedSize().y)));
    Changed();
}

void Label::SetText(std::string text) {
    if (text == m_text) return;
    m_text = std::move(text);
    TextChanged();
}

void Label::SetFontSize(int size) {
    m_fontSize = std::max(1, size);
    TextChanged();
}

void Label::SetBrush(bool brush) {
    m_brush = brush;
    TextChanged();
}

void Label::SetAlignment(Horizontal horizontal, Vertical vertical) {
    m_horizontal = horizontal;
    m_vertical = vertical;
    TextChanged();
}

void Label::SetMarkup(bool markup) {
    m_markup = markup;
    TextChanged();
}

void Label::SetEffect(Effect effect, Color color, Vec2 distance) {
    m_effect = effect;
    m_effectColor = color;
    m_effectDistance = distance;
    // The layout stays, as effects only repeat the same glyphs in other places and colours.
    Changed();
}

void Label::SetGradient(Color top, Color bottom) {
    m_gradientTop = top;
    m_gradientBottom = bottom;
    Changed();
}

void Label::SetMarked(bool marked) {
    if (std::exchange(m_marked, marked) != marked) Changed();
}

Font& Label::GetFont() const {
    return m_brush ? Font::Title() : *Font::Default();
}

const TextLayout& Label::Layout() const {
    const Vec2 size(Width(), Height());
    // Only the size is compared, so any other change that matters to the layout must reset it. A
    // reference from an earlier call dies when it is rebuilt.
    if (!m_layout || m_layoutSize != size) {
        TextStyle style;
        style.size = m_fontSize;
        style.width = size.x;
        style.height = size.y;
        style.markup = m_markup;
        // The casts go by number, so these enums must keep the same order as those of TextStyle.
        style.horizontal = static_cast<TextStyle::Horizontal>(m_horizontal);
        style.vertical = static_cast<TextStyle::Vertical>(m_vertical);
        style.overflow = static_cast<TextStyle::Overflow>(m_overflow);
        m_layout = std::make_unique<TextLayout>(GetFont(), m_text, style);
        m_layoutSize = size;
    }
    return *m_layout;
}

Vec2 Label::PrintedSize() const {
    return Layout().PrintedSize();
}
const std::string& Label::LaidOutText() const {
    return Layout().LaidOutText();
}

Vec2 Label::CaretAt(std::size_t index) const {
    const Rect rect = LocalRect();
    // The layout counts from the top left corner of the widget, as Draw does with its pens.
    return Vec2(rect.x, rect.Top()) + Layout().CaretAt(index);
}

void Label::Draw(WidgetPainter& painter) {
    if (m_text.empty()) return;
    const TextLayout& layout = Layout();
    Font& font = GetFont();
    const Rect rect = LocalRect();
    const float scale = painter.PixelsPerUnit() * Owner()->WorldScale().x;
    // Sizes in pixels are divided by the scale further down.
    if (scale <= 0) return;
    const auto size = static_cast<float>(layout.Size());
    // Glyphs are fetched in the size they have on the screen and scaled back to units: size 24 at
    // scale 1.5 asks for 36 pixels, and a glyph 18 pixels wide covers 12 units.
    const int pixels = std::max(1, static_cast<int>(std::lround(size * scale)));
    const auto draw = [&](Vec2 shift, const Color* effect) {
        for (const TextLayout::Character& character : layout.Characters()) {
            Color top = Tint(), bottom = Tint();
            if (effect) {
                top = bottom = *effect;
                // The tint's alpha counts in all three cases, so effects and coloured words fade
                // along with the label.
                top.a = bottom.a = effect->a * Tint().a;
            } else if (character.color >= 0) {
                // A colour from the markup replaces both tint and gradient, except for the tint's
                // alpha.
                top = bottom = layout.Colors()[static_cast<std::size_t>(character.color)];
                top.a = bottom.a = Tint().a;
            } else {
                const auto mix = [](Color a, Color b) {
                    return Color{a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
                };
                top = mix(top, m_gradientTop);
                bottom = mix(bottom, m_gradientBottom);
            }
            const Vec2 pen = Vec2(rect.x, rect.Top()) + character.pen + shift;
            // Comes before the check for a page, so that characters without a picture are
            // underlined too. The line is at least one pixel thick: size 24 at scale 0.5 gives
            // max(2, 1.2) = 2 units.
            if (character.underlined)
                painter.Quad(nullptr,
                             {pen.x, pen.y - size * 0.14f, font.Advance(character.code) * size,
                              std::max(1 / scale, size * 0.05f)},
                             {0, 0, 1, 1}, bottom);
            const Font::Glyph& glyph = font.GetGlyph(character.code, pixels);
            if (!glyph.page) continue;
            const Vec2 corner = painter.Snapped(pen + glyph.offset / scale), extent = glyph.size / scale;
            painter.Quad(
                glyph.page, {corner.x, corner.y - extent.y, extent.x, extent.y},
                {glyph.uvMin.x, glyph.uvMin.y, glyph.uvMax.x - glyph.uvMin.x, glyph.uvMax.y - glyph.uvMin.y},
                top, bottom);
        }
    };
    // Strip, effect and text are added in this order, so that the text comes last, over the other
    // two.
    if (m_marked)
        for (const TextLayout::Character& character : layout.Characters())
            painter.Quad(nullptr,
                         {rect.x + character.pen.x, rect.Top() + character.pen.y - size * 0.28f,
                          font.Advance(character.code) * size, layout.LineHeight()},
                         {0, 0, 1, 1}, kMark);
    if (m_effect == Effect::Shadow) draw(m_effectDistance, &m_effectColor);
    // Eight shifted copies surround the text. The diagonals use 0.7, as its length, the root of
    // 0.98, is close to the 1 of the straight ones.
    if (m_effect == Effect::Outline)
        for (const Vec2& side : {Vec2(1, 0), Vec2(-1, 0), Vec2(0, 1), Vec2(0, -1), Vec2(0.7f, 0.7f),
                                 Vec2(-0.7f, 0.7f), Vec2(0.7f, -0.7f), Vec2(-0.7f, -0.7f)})
            draw(side * m_effectDistance, &m_effectColor);
    draw({0, 0}, nullptr);
}

// The mark and the cached layout stay out: Input::RefreshLabel sets the one, and Layout makes the
// other.
void Label::Fields(FieldVisitor& v) {
    Widget::Fields(v);
    v("text", m_text);
    v("fontSize", m_fontSize);
    v("brush", m_brush);
    v("horizontal", m_horizontal);
    v("vertical", m_vertical);
    v("overflow", m_overflow);
    v("markup", m_markup);
    v("effect", m_effect);
    v("effectColor", m_effectColor);
    v("effectDistance", m_effectDistance);
    v("gradientTop", m_gradientTop);
    v("gradientBottom", m_gradientBottom);
}
