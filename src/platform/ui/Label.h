#pragma once
#include <memory>
#include <string>

#include "platform/ui/Widget.h"

class Font;
class TextLayout;

/// Text on the canvas. With markup on, "[RRGGBB]" opens a colour, "[-]" closes it, and
/// "[url=address]text[/url]" makes a link.
class Label : public Widget {
public:
    enum class Effect { None, Shadow, Outline };
    enum class Horizontal { Left, Center, Right };
    enum class Vertical { Top, Middle, Bottom };
    enum class Overflow {
        Shrink,  // a smaller font until it fits
        Clamp,   // what doesn't fit is left out
        Height,  // the widget grows or shrinks to the text
    };

    Label();
    ~Label() override;
    Label(const Label& other);

    const std::string& Text() const { return m_text; }
    void SetText(std::string text);
    int FontSize() const { return m_fontSize; }
    void SetFontSize(int size);
    /// In the font of titles, as if written with a brush.
    void SetBrush(bool brush);
    void SetAlignment(Horizontal horizontal, Vertical vertical = Vertical::Middle);
    void SetMarkup(bool markup);
    void SetEffect(Effect effect, Color color = {0, 0, 0, 1}, Vec2 distance = {1, -1});
    /// Colours the glyphs from top to bottom, multiplied by the tint.
    void SetGradient(Color top, Color bottom);
    void ClearGradient() { SetGradient({}, {}); }
    /// Lies on a strip of colour, as selected text does.
    void SetMarked(bool marked);

    /// Size of the text as it is laid out now, in canvas units.
    Vec2 PrintedSize() const;
    /// The text with the line breaks that wrapping has added.
    const std::string& LaidOutText() const;
    /// The caret's place before the byte `index`, relative to the object's origin.
    Vec2 CaretAt(std::size_t index) const;

    void Draw(WidgetPainter& painter) override;
    void Fields(FieldVisitor& v) override;

private:
    const TextLayout& Layout() const;
    Font& GetFont() const;
    void TextChanged();

    std::string m_text;
    int m_fontSize = 24;
    bool m_brush = false;
    Horizontal m_horizontal = Horizontal::Center;
    Vertical m_vertical = Vertical::Middle;
    Overflow m_overflow = Overflow::Shrink;
    bool m_markup = true, m_marked = false;
    Effect m_effect = Effect::None;
    Color m_effectColor{0, 0, 0, 1};
    Vec2 m_effectDistance{1, -1};
    Color m_gradientTop, m_gradientBottom;
    mutable std::unique_ptr<TextLayout> m_layout;  // made when first needed after a change
    mutable Vec2 m_layoutSize{0};
};

/// Sets the text of a widget that the design may lack.
inline void SetText(Label* label, std::string text) {
    if (label) label->SetText(std::move(text));
}
