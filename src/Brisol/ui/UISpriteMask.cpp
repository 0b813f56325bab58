/*
 * Draws a sprite through a second picture: Draw finds that picture by name, hands it to the
 * painter with its place and then lets Sprite draw.
 */
#include "Brisol/ui/UISpriteMask.h"

#include "platform/draw/Atlas.h"
#include "platform/draw/Texture.h"
#include "platform/ui/WidgetPainter.h"

void UISpriteMask::SetMask(std::string name) {
    m_mask = std::move(name);
    m_picture = nullptr;
    Changed();
}

void UISpriteMask::Draw(WidgetPainter& painter) {
    if (!m_picture && !m_mask.empty()) m_picture = Texture::Named(m_mask);
    const Atlas::Entry* entry = GetAtlas() ? GetAtlas()->Find(SpriteName()) : nullptr;
    // A size of zero would be a divisor in `larger`; 96 pixels with a padding of 1 give 97/96.
    if (m_picture && entry && entry->width > 0 && entry->height > 0) {
        const auto larger = [this](int pixels) {
            return static_cast<float>(pixels + m_nAtlasPadding) / static_cast<float>(pixels);
        };
        Rect place = LocalRect();
        const float height = place.height * larger(entry->height);
        // The extra height goes below: y sinks by as much as the height grows, so the upper edge
        // stays.
        place.y -= height - place.height;
        place.height = height;
        place.width *= larger(entry->width);
        painter.SetMask(m_picture.get(), place);
    }
    Sprite::Draw(painter);
}

void UISpriteMask::Fields(FieldVisitor& v) {
    Sprite::Fields(v);
    v("mask", m_mask);
    v("atlasPadding", m_nAtlasPadding);
}
