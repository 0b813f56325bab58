#pragma once
#include "platform/Component.h"
#include "platform/Math.h"

class Panel;
class Slider;

/// Lays its active children out in cells of one size, from the upper left: the first child's origin lies at
/// the centre of the first cell, and the grid's own origin at that cell's upper left corner.
class Grid : public Component {
public:
    Vec2 cell{100, 100};
    int columns = 1;       // 0: all in one row
    bool byName = false;   // else in child order
    bool centred = false;  // fewer children than columns stand in the middle of their row

    /// At once. Call it after adding, hiding or showing children.
    void Reposition();
    void Fields(FieldVisitor& v) override {
        v("cell", cell);
        v("columns", columns);
        v("byName", byName);
        v("centred", centred);
    }
};

/// Like Grid, for children of varying size: each row is as high as its highest child.
class UITable : public Component {
public:
    int columns = 1;
    Vec2 padding{0, 0};

    void Reposition();
    void Fields(FieldVisitor& v) override {
        v("columns", columns);
        v("padding", padding);
    }
};

/// Its active children stand side by side, and close up when one of them is hidden.
class ButtonRow : public Component {
public:
    float gap = 12;      // between two of them
    float pivot = 0.5f;  // of the row, which lies on the object's origin: 0 its left end, 1 its right one

    /// Answers how wide the row is.
    float Reposition();
    void OnEnable() override { Reposition(); }
    void LateUpdate(const FrameTime&) override { Reposition(); }
    void Fields(FieldVisitor& v) override {
        v("gap", gap);
        v("pivot", pivot);
    }
};

/// Moves the content of its own clipping panel: by drags that begin on anything inside, by the wheel or by
/// code. The panel's object moves, its clipping window stays.
class ScrollView : public Component {
public:
    bool horizontal = false, vertical = true;
    Ref<Slider> verticalBar;  // 0 at the top, 1 at the bottom

    /// Back to the start of the content.
    void ResetPosition();
    /// The content's rectangle in the panel's coordinates.
    Rect ContentBounds() const;
    void MoveBy(Vec2 delta);
    /// Glides until the object's position is the target.
    void SpringTo(Vec2 target);
    void RefreshBars();

    void Drag(Vec2 delta);
    void DragEnded(Vec2 velocity);  // canvas units a second
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    Panel* GetPanel() const;
    /// How far the content must move to lie within the window again.
    Vec2 Overshoot() const;

    Vec2 m_velocity{0, 0};
    Vec2 m_target{0, 0};
    bool m_springing = false, m_dragging = false;
};

/// A sheet of paper that is only as high as its list needs. What lies below the list follows it, and what
/// lies above it, such as a heading, keeps its distance from the sheet's upper edge.
class SnugSheet : public Component {
public:
    Ref<SceneObject> frame;    // the paper, a child of this object
    Ref<SceneObject> content;  // the Grid or the Label in a scrolling list
    float empty = 200;         // the height of a list that has no rows or few words
    float hold = 0.5f;         // what stays in place: 1 the sheet's upper edge, 0.5 its middle
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override {
        v("frame", frame);
        v("content", content);
        v("empty", empty);
        v("hold", hold);
    }

private:
    struct Part {
        Ref<SceneObject> object;
        float moves;           // of the height that isn't needed
        bool shrinks = false;  // by that height
    };
    void FindParts(const SceneObject& list);
    float NeededHeight() const;

    std::vector<Part> m_parts;
    float m_height = 0;  // of the list, when it is as large as it can be
    float m_spared = 0;
};

/// Keeps the object's widget in the middle of the screen and as large as it must be to cover it, whatever the
/// screen's shape: for background pictures, which are then cut and not distorted.
class CoverScreen : public Component {
public:
    float aspect = 1;  // the picture's width divided by its height
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override { v("aspect", aspect); }
};

/// Its object's widget is opaque. While it covers the whole screen, what lies below its panel isn't drawn.
class Backdrop : public Component {
public:
    bool hides = true;  // else one sees through it, but hardly what moves there
    /// The highest panel that hides all below it, or that lays a shade over it; or none.
    static const Panel* HighestPanel(bool hides = true);

    void OnEnable() override;
    void OnDisable() override;
    void Fields(FieldVisitor& v) override { v("hides", hides); }
};

/// On screens higher than the canvas, where there is more above and below it: the object takes a part of
/// that.
class TallScreen : public Component {
public:
    float move = 0;  // 1: stays at the same distance from the screen's upper edge, -1 from the lower one
    float grow = 0;  // 1: its widget, and the window of its clipping panel, take all additional height
    void LateUpdate(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override {
        v("move", move);
        v("grow", grow);
    }

private:
    float m_taken = 0;
};
