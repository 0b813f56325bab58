/*
 * Turns the quads of widgets into vertices in the panel's coordinates and joins neighbours that
 * can be drawn together into runs. SetTransform comes first for a widget, since it also drops the
 * mask; SetMask and Quad then use its matrix. Runs keep the order of the calls.
 */
#include "platform/ui/WidgetPainter.h"

namespace {
// Red takes the lowest byte: (1, 0.5, 0, 1) becomes 0xFF0080FF.
std::uint32_t Packed(Color color) {
    const auto part = [](float value) {
        return static_cast<std::uint32_t>(std::lround(std::clamp(value, 0.0f, 1.0f) * 255));
    };
    return part(color.r) | part(color.g) << 8 | part(color.b) << 16 | part(color.a) << 24;
}
}  // namespace

void WidgetPainter::Quad(const Texture* texture, const Rect& place, const Rect& uv, Color top, Color bottom) {
    const auto corner = [this](float x, float y, float u, float v, std::uint32_t color) {
        return Vertex{Vec3(m_toPanel * Vec4(x, y, 0, 1)), {u, v}, color};
    };
    const std::uint32_t above = Packed(top), below = Packed(bottom);
    if ((above | below) >> 24 == 0) return;  // such as what only takes touches
    // The lower corners get uv.Top(), because the y of uv grows downwards.
    m_geometry.AddQuad(corner(place.x, place.y, uv.x, uv.Top(), below),
                       corner(place.Right(), place.y, uv.Right(), uv.Top(), below),
                       corner(place.Right(), place.Top(), uv.Right(), uv.y, above),
                       corner(place.x, place.Top(), uv.x, uv.y, above));
    const Run* last = m_runs.empty() ? nullptr : &m_runs.back();
    // A self-drawn run has no texture either, so without its own check untextured quads would join
    // it.
    if (!last || last->texture != texture || last->selfDrawn || last->mask != m_mask ||
        (m_mask && last->maskPlace != m_maskPlace))
        m_runs.push_back({texture, m_geometry.QuadCount() - 1, 0, nullptr, m_mask, m_maskPlace});
    ++m_runs.back().quadCount;
}

void WidgetPainter::SetMask(const Texture* mask, const Rect& place) {
    const Vec3 low(m_toPanel * Vec4(place.x, place.y, 0, 1)),
        high(m_toPanel * Vec4(place.Right(), place.Top(), 0, 1));
    m_mask = mask;
    m_maskPlace = {low.x, low.y, high.x - low.x, high.y - low.y};
}

Vec2 WidgetPainter::Snapped(Vec2 place) const {
    const Vec3 inPanel(m_toPanel * Vec4(place, 0, 1));
    // At 2 pixels per unit, 10.3 becomes 20.6, then 21, then 10.5, so the place moves by 0.2.
    const Vec2 snapped = glm::round(Vec2(inPanel) * m_pixelsPerUnit) / m_pixelsPerUnit;
    return place + snapped - Vec2(inPanel);
}
