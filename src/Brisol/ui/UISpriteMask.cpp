#include "Brisol/ui/UISpriteMask.h"

#include "platform/draw/Texture.h"
#include "platform/ui/WidgetPainter.h"

void UISpriteMask::SetMask(std::string name) {
    m_mask = std::move(name);
    m_picture = nullptr;
    Changed();
}

void UISpriteMask::Draw(WidgetPainter& painter) {
    if (!m_picture && !m_mask.empty()) m_picture = Texture::Named(m_mask);
    if (m_picture) painter.SetMask(m_picture.get(), LocalRect());
    Sprite::Draw(painter);
}

void UISpriteMask::Fields(FieldVisitor& v) {
    Sprite::Fields(v);
    v("mask", m_mask);
}
