#pragma once
#include <vector>

#include "platform/draw/Renderer.h"

/// Takes the quads of a panel's widgets, in the panel's coordinates, and joins those that share a texture.
class WidgetPainter {
public:
    struct Run {
        const Texture* texture;
        int firstQuad, quadCount;
        SelfDrawn* selfDrawn = nullptr;  // in place of quads
        const Texture* mask = nullptr;
        Rect maskPlace{};  // in the panel's coordinates
    };

    /// `pixelsPerUnit`: the canvas scale, for glyphs that are sharp on the screen.
    WidgetPainter(Geometry& geometry, float pixelsPerUnit)
        : m_geometry(geometry), m_pixelsPerUnit(pixelsPerUnit) {}

    /// The widget whose local coordinates the next quads have.
    void SetTransform(const Mat4& toPanel) {
        m_toPanel = toPanel;
        m_mask = nullptr;
    }
    /// Of the widget's next quads one sees only what the picture covers, stretched over that place.
    void SetMask(const Texture* mask, const Rect& place);
    /// The uv rectangle's y grows downwards, like a picture's rows.
    void Quad(const Texture* texture, const Rect& place, const Rect& uv, Color color) {
        Quad(texture, place, uv, color, color);
    }
    void Quad(const Texture* texture, const Rect& place, const Rect& uv, Color top, Color bottom);

    /// What draws itself over the quads before it and under those that follow. It must live as long as the
    /// widget does not change.
    void Add(SelfDrawn& selfDrawn) { m_runs.push_back({nullptr, 0, 0, &selfDrawn}); }

    float PixelsPerUnit() const { return m_pixelsPerUnit; }
    /// A local place moved to the nearest whole pixel.
    Vec2 Snapped(Vec2 place) const;
    const std::vector<Run>& Runs() const { return m_runs; }

private:
    Geometry& m_geometry;
    float m_pixelsPerUnit;
    Mat4 m_toPanel{1};
    const Texture* m_mask = nullptr;
    Rect m_maskPlace;
    std::vector<Run> m_runs;
};
