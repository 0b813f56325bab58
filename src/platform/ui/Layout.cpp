/*
 * Places and sizes user interface objects. The grid, table and button row read their active
 * children and write positions at once; the scroll view moves its own object and shifts the
 * panel's window the opposite way. The sheet, cover and tall screen classes compare the size they
 * want with the present state in LateUpdate and act on the difference. Tables and scroll views
 * measure through BoundsBelow, and backdrops share a static list from which the highest covering
 * panel is picked.
 */
#include "platform/ui/Layout.h"

#include "platform/SceneObject.h"
#include "platform/draw/Renderer.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Panel.h"

namespace {

/// The rectangle that covers all active widgets below the object, in the coordinates of `space`.
Rect BoundsBelow(const SceneObject& object, const SceneObject& space) {
    // Marks whether a rectangle has been found, so that the zeros below don't count as a corner.
    // Without a widget the result is an empty rectangle at the origin.
    bool any = false;
    float x0 = 0, y0 = 0, x1 = 0, y1 = 0;
    object.Visit([&](SceneObject& below) {
        const Widget* widget = below.Get<Widget>();
        // Figures and effects reach out of their place, and would push the list away from its edge.
        if (!widget || !widget->Running() || dynamic_cast<const SelfDrawn*>(widget)) return;
        const Rect rect = widget->RectIn(space);
        x0 = any ? std::min(x0, rect.x) : rect.x;
        y0 = any ? std::min(y0, rect.y) : rect.y;
        x1 = any ? std::max(x1, rect.Right()) : rect.Right();
        y1 = any ? std::max(y1, rect.Top()) : rect.Top();
        any = true;
    });
    return {x0, y0, x1 - x0, y1 - y0};
}

}  // namespace

void Grid::Reposition() {
    std::vector<SceneObject*> children;
    for (std::size_t i = 0; i < Owner()->ChildCount(); ++i)
        if (SceneObject* child = Owner()->Child(i); child->ActiveSelf()) children.push_back(child);
    // The sort is stable, so children of the same name keep their child order.
    if (byName)
        std::stable_sort(children.begin(), children.end(),
                         [](const SceneObject* a, const SceneObject* b) { return a->Name() < b->Name(); });
    // With 5 columns and 3 children, 2 cells are spare and the row shifts right by one cell. Once
    // there are as many children as columns nothing shifts, so an incomplete last row still begins
    // at the left.
    const int spare = centred ? std::max(0, columns - static_cast<int>(children.size())) : 0;
    for (std::size_t i = 0; i < children.size(); ++i) {
        const std::size_t column = columns > 0 ? i % static_cast<std::size_t>(columns) : i;
        const std::size_t row = columns > 0 ? i / static_cast<std::size_t>(columns) : 0;
        Vec3 position = children[i]->Position();
        // With 3 columns and cells of 100 by 100, the fifth child (i = 4) has column 1 and row 1
        // and goes to 150, -150. Its z stays.
        position.x = (static_cast<float>(column) + 0.5f + static_cast<float>(spare) / 2) * cell.x;
        position.y = -(static_cast<float>(row) + 0.5f) * cell.y;
        children[i]->SetPosition(position);
    }
}

float ButtonRow::Reposition() {
    std::vector<Widget*> row;
    // Begins one gap below zero because each child adds a gap before itself. Widths of 100 and 60
    // with a gap of 12 give -12 + 112 + 72 = 172. With no children the negative rest is cut to 0
    // at the end.
    float width = -gap;
    for (std::size_t i = 0; i < Owner()->ChildCount(); ++i)
        if (Widget* child = Owner()->Child(i)->Get<Widget>(); child && child->Owner()->ActiveSelf()) {
            row.push_back(child);
            width += gap + static_cast<float>(child->Width());
        }
    float x = -pivot * width;
    for (const Widget* child : row) {
        Vec3 position = child->Owner()->Position();
        // Subtracting the widget's own left edge puts that edge at x, wherever its origin lies.
        position.x = x - child->LocalRect().x;
        // LateUpdate comes here each frame, so a position is written only if it differs.
        if (position != child->Owner()->Position()) child->Owner()->SetPosition(position);
        x += static_cast<float>(child->Width()) + gap;
    }
    return std::max(width, 0.0f);
}

// Works in two passes: all cells are measured first, since a column's width depends on its widest
// cell in any row, and then placed from the top row down.
void UITable::Reposition() {
    struct Cell {
        SceneObject* object;
        Rect bounds;
    };
    std::vector<Cell> cells;
    // Each child is measured in its own coordinates, so where it stands now has no influence.
    for (std::size_t i = 0; i < Owner()->ChildCount(); ++i)
        if (SceneObject* child = Owner()->Child(i); child->ActiveSelf())
            cells.push_back({child, BoundsBelow(*child, *child)});
    // Without a column count all cells share one row. At least 1 is needed, or the loop over rows
    // would not advance when there are no cells.
    const std::size_t perRow =
        columns > 0 ? static_cast<std::size_t>(columns) : std::max<std::size_t>(cells.size(), 1);
    std::vector<float> widths(perRow, 0.0f);
    for (std::size_t i = 0; i < cells.size(); ++i)
        widths[i % perRow] = std::max(widths[i % perRow], cells[i].bounds.width);
    float y = 0;
    for (std::size_t first = 0; first < cells.size(); first += perRow) {
        float x = 0, height = 0;
        for (std::size_t i = first; i < std::min(first + perRow, cells.size()); ++i) {
            const Rect& bounds = cells[i].bounds;
            Vec3 position = cells[i].object->Position();
            // Moves the content's edge, not the child's origin, to the padded corner: with x = 0,
            // padding 5 and bounds that begin at -30, the child goes to 35 and its content begins
            // at 5.
            position.x = x + padding.x - bounds.x;
            position.y = y - padding.y - bounds.Top();
            cells[i].object->SetPosition(position);
            x += widths[i - first] + 2 * padding.x;
            height = std::max(height, bounds.height);
        }
        y -= height + 2 * padding.y;
    }
    // A table directly above has measured this one as a cell, so it is laid out again after this
    // one is done.
    SceneObject* above = Owner()->Parent();
    if (UITable* outer = above ? above->Get<UITable>() : nullptr) outer->Reposition();
}

Panel* ScrollView::GetPanel() const {
    return Owner()->Get<Panel>();
}

Rect ScrollView::ContentBounds() const {
    return BoundsBelow(*Owner(), *Owner());
}

Vec2 ScrollView::Overshoot() const {
    const Panel* panel = GetPanel();
    if (!panel) return {0, 0};
    const Rect content = ContentBounds(), window = panel->ClipRect();
    // Content smaller than the window is aligned with its start, which is the left or the upper
    // edge. Larger content only has to leave no gap: with a window from -200 to 200 and content
    // from -500 to 150, the answer is 50, upwards.
    const auto axis = [](float low, float high, float windowLow, float windowHigh, bool startsHigh) {
        if (high - low <= windowHigh - windowLow) return startsHigh ? windowHigh - high : windowLow - low;
        if (low > windowLow) return windowLow - low;
        if (high < windowHigh) return windowHigh - high;
        return 0.0f;
    };
    return {horizontal ? axis(content.x, content.Right(), window.x, window.Right(), false) : 0.0f,
            vertical ? axis(content.y, content.Top(), window.y, window.Top(), true) : 0.0f};
}

void ScrollView::MoveBy(Vec2 delta) {
    Panel* panel = GetPanel();
    if (!panel || delta == Vec2(0, 0)) return;
    // The object and the window's offset change by opposite amounts, so the content moves while
    // the window stays. Both lines must stay together.
    Owner()->SetPosition(Owner()->Position() + Vec3(delta, 0));
    panel->clipOffset -= delta;
    RefreshBars();
}

void ScrollView::ResetPosition() {
    Panel* panel = GetPanel();
    if (!panel) return;
    // Ends a glide or a throw first, or the next Update would carry the content away again.
    m_velocity = {0, 0};
    m_springing = false;
    const Rect content = ContentBounds(), window = panel->ClipRect();
    MoveBy({horizontal ? window.x - content.x : 0, vertical ? window.Top() - content.Top() : 0});
    // MoveBy returns early if there is nothing to move, but the content's height may have changed,
    // so the bar is set here too.
    RefreshBars();
}

// The target is a position of the object, not a distance. The remaining throw is dropped so that
// it doesn't take over once the spring has arrived.
void ScrollView::SpringTo(Vec2 target) {
    m_target = target;
    m_springing = true;
    m_velocity = {0, 0};
}

void ScrollView::RefreshBars() {
    const Panel* panel = GetPanel();
    if (!panel || !verticalBar) return;
    const Rect content = ContentBounds(), window = panel->ClipRect();
    // Content 1000 high in a window of 400 hides 600; scrolled down by 150, the bar stands at
    // 0.25. Beyond either end the value is clamped, and content that fits gives 0.
    const float hidden = content.height - window.height;
    verticalBar->SetValue(hidden > 0 ? std::clamp((content.Top() - window.Top()) / hidden, 0.0f, 1.0f)
                                     : 0.0f);
}

void ScrollView::Drag(Vec2 delta) {
    m_dragging = true;
    m_springing = false;
    // The flags become 0 or 1, which removes movement along an axis that doesn't scroll.
    delta *= Vec2(horizontal, vertical);
    const Vec2 over = Overshoot();
    if (over.x != 0) delta.x *= 0.4f;  // the content resists where it ends
    if (over.y != 0) delta.y *= 0.4f;
    MoveBy(delta);
}

void ScrollView::DragEnded(Vec2 velocity) {
    m_dragging = false;
    m_velocity = velocity * Vec2(horizontal, vertical);
    const Vec2 over = Overshoot();
    // Comes after the velocity is set, because SpringTo clears it: released beyond its end, the
    // content returns instead of flying on.
    if (over != Vec2(0, 0)) SpringTo(Vec2(Owner()->Position()) + over);
}

void ScrollView::Update(const FrameTime& time) {
    if (m_dragging) return;
    const auto delta = static_cast<float>(time.realDelta);
    if (m_springing) {
        const Vec2 left = m_target - Vec2(Owner()->Position());
        const bool there = glm::length(left) < 0.5f;
        // The share of the way depends on the time passed and not on the number of frames: about
        // 18% in a sixtieth of a second. Since that alone would never quite arrive, the last half
        // unit is done in one step.
        MoveBy(there ? left : left * (1 - std::exp(-12 * delta)));
        m_springing = !there;
        return;
    }
    if (m_velocity == Vec2(0, 0)) return;
    MoveBy(m_velocity * delta);
    // The throw dies away to about 2% of its speed within a second.
    m_velocity *= std::exp(-4 * delta);
    const Vec2 over = Overshoot();
    if (over != Vec2(0, 0)) {
        SpringTo(Vec2(Owner()->Position()) + over);
    } else if (glm::length(m_velocity) < 10) {
        // Below 10 units a second it stops entirely, so that later frames return early.
        m_velocity = {0, 0};
    }
}

void ScrollView::Fields(FieldVisitor& v) {
    v("horizontal", horizontal);
    v("vertical", vertical);
    v("verticalBar", verticalBar);
}

void CoverScreen::LateUpdate(const FrameTime&) {
    Widget* widget = Owner()->Get<Widget>();
    const Widget& screen = *Canvas::Get().Root().Get<Widget>();
    // A screen of 1000 by 800 with an aspect of 1.5 needs a width of 1200, as 1000 would be only
    // 667 high. Rounding up leaves no uncovered strip at an edge.
    const float width =
        std::max(static_cast<float>(screen.Width()), static_cast<float>(screen.Height()) * aspect);
    const int height = static_cast<int>(std::ceil(width / aspect));
    if (!widget || widget->Height() == height) return;
    widget->SetSize(static_cast<int>(std::ceil(width)), height);
    Owner()->SetWorldPosition(Canvas::Get().Root().WorldPosition());
}

// Holds the enabled backdrops without owning them. OnDisable must take each one out, since
// HighestPanel uses the pointers unchecked.
static std::vector<const Backdrop*> s_backdrops;

void Backdrop::OnEnable() {
    s_backdrops.push_back(this);
}
void Backdrop::OnDisable() {
    std::erase(s_backdrops, this);
}

const Panel* Backdrop::HighestPanel(bool hides) {
    const SceneObject& root = Canvas::Get().Root();
    const Rect screen = root.Get<Widget>()->LocalRect();
    const Panel* highest = nullptr;
    for (const Backdrop* backdrop : s_backdrops) {
        const Widget* widget = backdrop->Owner()->Get<Widget>();
        const Panel* panel = backdrop->Owner()->GetAbove<Panel>();
        // Anything translucent lets the things below show through, and a clipping panel may cut
        // the widget, so neither counts as cover.
        if (backdrop->hides != hides || !widget || !panel || widget->Alpha() < 1 || panel->clips ||
            panel->AlphaInHierarchy() < 1)
            continue;
        const Rect covered = widget->RectIn(root);
        const bool covers = covered.x <= screen.x && covered.y <= screen.y &&
                            covered.Right() >= screen.Right() && covered.Top() >= screen.Top();
        // At equal depth the backdrop enabled first wins.
        if (covers && (!highest || panel->Depth() > highest->Depth())) highest = panel;
    }
    return highest;
}

void SnugSheet::FindParts(const SceneObject& list) {
    const Rect window = list.Get<Panel>()->ClipRect();
    // The window's edges in this object's coordinates. This holds for a list that is a direct
    // child, whose position can be compared with those of its siblings.
    const float top = list.Position().y + window.Top(), bottom = list.Position().y + window.y;
    for (std::size_t i = 0; i < Owner()->ChildCount(); ++i) {
        SceneObject* child = Owner()->Child(i);
        const Widget* widget = child->Get<Widget>();
        const float y = child->Position().y;
        const Rect rect = widget ? widget->LocalRect() : Rect{};
        const bool holdsList = y + rect.Top() >= top && y + rect.y <= bottom;
        if (child == &list) continue;
        if (!holdsList)
            m_parts.push_back({child, y >= top ? 0 : y < bottom ? 1 : 0.5f});
        else if (child->Get<Panel>())  // another popup over this one, which stays where it is
            m_parts.push_back({child, 1 - hold});
        else
            m_parts.push_back({child, 0.5f, true});
    }
    // The paper shrinks around its own middle, from which its parts keep away.
    for (std::size_t i = 0; i < frame->ChildCount(); ++i) m_parts.push_back({frame->Child(i), -0.5f});
}

float SnugSheet::NeededHeight() const {
    if (const Label* words = content->Get<Label>()) return std::max(words->PrintedSize().y, empty);
    const Grid* rows = content->Get<Grid>();
    // Without a grid that has columns the need is unknown, and the full height means nothing is
    // spared.
    if (!rows || rows->columns < 1) return m_height;
    int count = 0;
    for (std::size_t i = 0; i < content->ChildCount(); ++i) count += content->Child(i)->ActiveSelf();
    // Rounds up: 7 children in 3 columns make 3 lines.
    const int lines = (count + rows->columns - 1) / rows->columns;
    return lines > 0 ? static_cast<float>(lines) * rows->cell.y : empty;
}

void SnugSheet::LateUpdate(const FrameTime&) {
    const ScrollView* list = content ? content->GetAbove<ScrollView>() : nullptr;
    Panel* window = list ? list->Owner()->Get<Panel>() : nullptr;
    if (!window || !frame) return;
    // Runs once, before anything has been shrunk: the full height and the places of the parts must
    // be taken from the untouched sheet.
    if (m_height == 0) {
        m_height = window->clipSize.y;
        FindParts(*list->Owner());
    }
    // Whole units, because widget heights are integers. Only the difference to the last time is
    // applied: with 600 at most and 400 needed, 200 are spared; if 500 are needed later, the
    // change is -100 and the sheet grows again.
    const float spared = std::max(0.0f, std::floor(m_height - NeededHeight())), change = spared - m_spared;
    if (change == 0) return;
    m_spared = spared;
    window->clipSize.y -= change;
    // Keeps the window's upper edge: 600 high around 0 and 400 high around 100 both end at 300.
    window->clipCenter.y += change / 2;
    window->Changed();
    for (const Part& part : m_parts) {
        if (!part.object) continue;
        part.object->SetPosition(part.object->Position() + Vec3(0, part.moves * change, 0));
        Widget* widget = part.shrinks ? part.object->Get<Widget>() : nullptr;
        if (widget) widget->SetSize(widget->Width(), widget->Height() - static_cast<int>(change));
    }
    // With a hold of 0.5 and a change of 200 the sheet sinks by 100, so its upper and lower edges
    // close in alike.
    Owner()->SetPosition(Owner()->Position() - Vec3(0, (1 - hold) * change, 0));
}

void TallScreen::LateUpdate(const FrameTime&) {
    const float more =
        std::max(0.0f, static_cast<float>(Canvas::Get().Root().Get<Widget>()->Height()) - Canvas::kHeight);
    // Applying just the difference lets the object be moved by others in between, and undoes the
    // shift when the screen gets lower again.
    const float change = more - m_taken;
    if (change == 0) return;
    m_taken = more;
    // Half of the additional height lies above the middle and half below, so 200 more with a move
    // of 1 lifts the object by 100.
    Owner()->SetPosition(Owner()->Position() + Vec3(0, move * change / 2, 0));
    if (grow == 0) return;
    if (Widget* widget = Owner()->Get<Widget>())
        widget->SetSize(widget->Width(), widget->Height() + static_cast<int>(std::lround(grow * change)));
    if (Panel* panel = Owner()->Get<Panel>()) {
        panel->clipSize.y += grow * change;
        panel->Changed();
    }
}
