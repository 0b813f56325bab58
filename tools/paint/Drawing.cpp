/*
 * Paints shapes into a grid of pixels by asking each shape for its distance from a point, which is
 * negative inside. Fill turns distance into coverage, multiplies in that of the clips and lays the
 * colour over what is there. Figure builds a shaded body from several Fills, so their order
 * matters. Cover passes by shapes and clips.
 */
#include "Drawing.h"

Drawing::Drawing(float width, float height, float pixelsPerUnit)
    : m_width(static_cast<int>(std::lround(width * pixelsPerUnit))),
      m_height(static_cast<int>(std::lround(height * pixelsPerUnit))),
      m_scale(pixelsPerUnit),
      m_pixels(static_cast<std::size_t>(m_width * m_height), Vec4(0)) {}

Vec4 Drawing::At(int x, int y) const {
    const Vec4 pixel = m_pixels[static_cast<std::size_t>(y * m_width + x)];
    // Undoes the premultiplying; clear pixels are returned as they are, to avoid dividing by 0.
    return pixel.a > 0 ? Vec4(Vec3(pixel) / pixel.a, pixel.a) : pixel;
}

void Drawing::Fill(const Shape& shape, const Paint& paint, float soft) {
    constexpr int kSamples = 3;  // along each side of a pixel
    const auto covered = [&](const Shape& by, Vec2 center, float fade) {
        const float distance = by.distance(center) * m_scale;
        if (distance > fade / 2 + 2) return 0.0f;
        if (distance < -fade / 2 - 2) return 1.0f;
        // Wide fades are smooth enough with one sample. Narrow edges take the mean of nine.
        if (fade > 2) return glm::smoothstep(-0.5f, 0.5f, -distance / fade);
        float sum = 0;
        for (int i = 0; i < kSamples * kSamples; ++i) {
            const Vec2 offset((static_cast<float>(i % kSamples) + 0.5f) / kSamples - 0.5f,
                              (static_cast<float>(i / kSamples) + 0.5f) / kSamples - 0.5f);
            sum += std::clamp(0.5f - by.distance(center + offset / m_scale) * m_scale * kSamples, 0.0f, 1.0f);
        }
        return sum / (kSamples * kSamples);
    };
    const Vec2 low = (shape.low - soft / 2) * m_scale - 1.0f, high = (shape.high + soft / 2) * m_scale + 1.0f;
    const int x0 = std::max(0, static_cast<int>(low.x)), x1 = std::min(m_width, static_cast<int>(high.x) + 1);
    const int y0 = std::max(0, static_cast<int>(low.y)),
              y1 = std::min(m_height, static_cast<int>(high.y) + 1);
    for (int y = y0; y < y1; ++y) {
        for (int x = x0; x < x1; ++x) {
            const Vec2 center = (Vec2(x, y) + 0.5f) / m_scale;
            float cover = covered(shape, center, soft * m_scale);
            for (const Shape& clip : m_clips)
                if (cover > 0) cover *= covered(clip, center, 0);
            if (cover <= 0) continue;
            // The lower bound keeps flat shapes from dividing by 0.
            const float down = (center.y - shape.low.y) / std::max(shape.high.y - shape.low.y, 1e-3f);
            const Vec4 color = glm::mix(paint.top, paint.bottom, std::clamp(down, 0.0f, 1.0f));
            const float alpha = color.a * cover;
            Pixel(x, y) = Vec4(Vec3(color) * alpha, alpha) + Pixel(x, y) * (1 - alpha);
        }
    }
}

void Drawing::Figure(const Shape& shape, const Paint& paint, float line) {
    // A line of 2.4 moves the ink by 0.6 and 0.84 and grows it by 1.56.
    Fill(Grow(Move(shape, Vec2(0.25f, 0.35f) * line), line * 0.65f), kInk);
    Fill(shape, paint);
    const float depth = std::min(shape.high.x - shape.low.x, shape.high.y - shape.low.y) * 0.12f;
    const Shape around = Box(shape.low - depth * 3, shape.high + depth * 3);
    Clip(shape);
    // Taking away the shape moved to the upper left leaves a dark band at the lower right; the
    // clip keeps it inside.
    Fill(around - Move(shape, Vec2(-0.7f, -1) * depth), Rgb(0x2a1420, 0.24f), depth);
    Fill(around - Move(shape, Vec2(0.5f, 0.8f) * depth), Rgb(0xffffff, 0.3f), depth);
    Unclip();
}

void Drawing::Cover(const std::function<Vec4(Vec2)>& color) {
    for (int y = 0; y < m_height; ++y)
        for (int x = 0; x < m_width; ++x) Pixel(x, y) = Vec4(Vec3(color((Vec2(x, y) + 0.5f) / m_scale)), 1);
}
