#pragma once
#include <cstdint>
#include <vector>

#include "Shape.h"

/// Red, green, blue from 0xRRGGBB.
inline Vec4 Rgb(std::uint32_t hex, float alpha = 1) {
    return {static_cast<float>(hex >> 16 & 255) / 255, static_cast<float>(hex >> 8 & 255) / 255,
            static_cast<float>(hex & 255) / 255, alpha};
}

const Vec4 kInk = Rgb(0x2e2621), kPaper = Rgb(0xfbf6ea), kSeal = Rgb(0xbe3a2b), kGold = Rgb(0xdcaa4e);

/// One colour, or two that pass into each other from the top of the shape to its bottom.
struct Paint {
    Paint(Vec4 color) : top(color), bottom(color) {}
    Paint(Vec4 top, Vec4 bottom) : top(top), bottom(bottom) {}
    Vec4 top, bottom;
};

/// A picture in the making. Shapes are given in units from the upper left corner.
class Drawing {
public:
    Drawing(float width, float height, float pixelsPerUnit);

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    /// Straight alpha.
    Vec4 At(int x, int y) const;

    /// `soft` is the width in which the edge fades out.
    void Fill(const Shape& shape, const Paint& paint, float soft = 0);
    /// A body: an ink line around it, heavier at the lower right, light from the upper left.
    void Figure(const Shape& shape, const Paint& paint, float line = 2.4f);
    /// Until the matching Unclip only what lies in the shape is painted.
    void Clip(Shape shape) { m_clips.push_back(std::move(shape)); }
    void Unclip() { m_clips.pop_back(); }
    /// Paints every pixel opaquely.
    void Cover(const std::function<Vec4(Vec2)>& color);

private:
    Vec4& Pixel(int x, int y) { return m_pixels[static_cast<std::size_t>(y * m_width + x)]; }

    int m_width, m_height;
    float m_scale;
    std::vector<Vec4> m_pixels;  // premultiplied
    std::vector<Shape> m_clips;
};
