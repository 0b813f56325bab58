/*
 * Gathers the widgets below a panel, paints them into geometry that is kept between frames, and
 * hands it to the renderer in runs. A change flag, or a widget that has moved relative to the
 * panel, makes Widgets gather anew and Draw paint anew; otherwise only transform, alpha and
 * clipping are worked out. The panel also notes on the real clock when it came and went, from
 * which IsNew judges.
 */
#include "platform/ui/Panel.h"

#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/draw/Renderer.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/WidgetPainter.h"

/// Panels lie over what the 3D world draws up to this queue.
static constexpr int kAutomaticQueue = 3000;

struct Panel::Picture {
    Geometry geometry;
    std::vector<WidgetPainter::Run> runs;
};

Panel::Panel() = default;
Panel::~Panel() = default;

// The widget list, the picture and the times are left out, as they belong to the other panel's
// objects. The copy starts with its change flag set and gathers its own.
Panel::Panel(const Panel& other)
    : Component(other),
      clips(other.clips),
      clipSize(other.clipSize),
      clipCenter(other.clipCenter),
      clipOffset(other.clipOffset),
      queueMode(other.queueMode),
      queue(other.queue),
      m_depth(other.m_depth),
      m_alpha(other.m_alpha) {}

// Two nested panels of 0.5 each give 0.25. As this is worked out in each Draw, fading needs no
// repainting.
float Panel::AlphaInHierarchy() const {
    float alpha = m_alpha;
    for (const SceneObject* at = Owner()->Parent(); at; at = at->Parent())
        if (const Panel* above = at->Get<Panel>()) alpha *= above->m_alpha;
    return alpha;
}

Rect Panel::ClipRect() const {
    const Vec2 center = clipCenter + clipOffset;
    return {center.x - clipSize.x / 2, center.y - clipSize.y / 2, clipSize.x, clipSize.y};
}

void Panel::Collect(SceneObject& object) {
    for (const auto& component : object.Components()) {
        auto* widget = component->As<Widget>();
        if (!widget || !widget->Running()) continue;
        widget->m_panel = this;
        // Kept as a difference for WidgetsMoved: with the panel at 10 and the widget at 14 it is
        // 4, and still 4 after both rise by 3. The subtraction is unsigned, so a counter that
        // wraps does no harm.
        widget->m_drawnTransform = object.TransformVersion() - Owner()->TransformVersion();
        m_widgets.push_back(widget);
    }
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
        SceneObject* child = object.Child(i);
        const Panel* own = child->ActiveSelf() ? child->Get<Panel>() : nullptr;
        // A child with an enabled panel is left to that panel. If its panel is disabled, this one
        // takes its widgets over.
        if (child->ActiveSelf() && !(own && own->Enabled())) Collect(*child);
    }
}

const std::vector<Widget*>& Panel::Widgets() {
    if (m_changed || WidgetsMoved()) {
        // A mere movement must set the flag too, since Draw repaints by it. It stays set until
        // Draw clears it.
        m_changed = true;
        m_widgets.clear();
        Collect(*Owner());
        // The stable sort keeps widgets of equal depth in the order of the tree, parents before
        // children.
        std::stable_sort(m_widgets.begin(), m_widgets.end(),
                         [](const Widget* a, const Widget* b) { return a->Depth() < b->Depth(); });
    }
    return m_widgets;
}

bool Panel::WidgetsMoved() const {
    // Moving the panel moves both versions alike.
    const std::uint32_t own = Owner()->TransformVersion();
    return std::any_of(m_widgets.begin(), m_widgets.end(), [own](const Widget* widget) {
        return widget->Owner()->TransformVersion() - own != widget->m_drawnTransform;
    });
}

void Panel::OnEnable() {
    // Who hides and shows it at once has only drawn it anew.
    if (const double now = World::Get().Time().realNow; now != m_went) m_came = now;
}

void Panel::OnDisable() {
    m_changed = true;
    m_went = World::Get().Time().realNow;
}

void Panel::ShowNew(SceneObject* part) {
    if (!part) return;
    part->SetActive(true);
    // Set here as well because a part that was already active isn't enabled again.
    if (Panel* panel = part->Get<Panel>()) panel->m_came = World::Get().Time().realNow;
}

bool Panel::IsNew() const {
    constexpr double kToSeeIt = 0.3;  // seconds; as long as two taps of one finger are apart
    const double since = World::Get().Time().realNow - m_came;
    return since >= 0 && since < kToSeeIt;
}

void Panel::OnParentChanged() {
    m_changed = true;
}

void Panel::Draw(Renderer& renderer, int order) {
    const float alpha = AlphaInHierarchy();
    if (alpha <= 0) return;
    // Called for its effect: it refreshes the list and may set m_changed, which is tested below.
    Widgets();
    if (!m_picture) m_picture = std::make_unique<Picture>();
    const Mat4& toCanvas = Owner()->LocalToWorld();
    if (m_changed) {
        m_changed = false;
        m_picture->geometry.Clear();
        WidgetPainter painter(m_picture->geometry, Canvas::Get().PixelsPerUnit());
        // The geometry is stored in the panel's coordinates, so a panel that moves as a whole only
        // needs a new item.transform.
        const Mat4 fromCanvas = glm::inverse(toCanvas);
        for (Widget* widget : m_widgets) {
            painter.SetTransform(fromCanvas * widget->Owner()->LocalToWorld());
            widget->Draw(painter);
        }
        m_picture->runs = painter.Runs();
    }
    DrawItem item;
    item.queue = queueMode == QueueMode::Automatic ? kAutomaticQueue : queue;
    item.depth = m_depth;
    item.order = order;
    item.geometry = &m_picture->geometry;
    item.transform = toCanvas;
    item.alpha = alpha;
    // The window of a panel inside another one's window is what both show.
    for (const SceneObject* at = Owner(); at; at = at->Parent()) {
        const Panel* panel = at->Get<Panel>();
        if (!panel || !panel->clips) continue;
        const Rect window = panel->ClipRect();
        // Two opposite corners, taken to canvas coordinates, so that windows of different panels
        // can be intersected.
        const Vec3 a(at->LocalToWorld() * Vec4(window.x, window.y, 0, 1));
        const Vec3 b(at->LocalToWorld() * Vec4(window.Right(), window.Top(), 0, 1));
        const Rect inCanvas{a.x, a.y, b.x - a.x, b.y - a.y};
        item.clip = item.clips ? Intersect(item.clip, inCanvas) : inCanvas;
        item.clips = true;
    }
    for (const WidgetPainter::Run& run : m_picture->runs) {
        // One item serves all runs, so each field that differs between them must be set every
        // time, even to empty.
        item.texture = run.texture;
        item.firstQuad = run.firstQuad;
        item.quadCount = run.quadCount;
        item.selfDrawn = run.selfDrawn;
        item.reach = run.selfDrawn ? run.selfDrawn->Reach() : Rect();
        item.mask = run.mask;
        item.maskPlace = run.maskPlace;
        renderer.Add(item);
    }
}

void Panel::Fields(FieldVisitor& v) {
    v("depth", m_depth);
    v("alpha", m_alpha);
    v("clips", clips);
    v("clipSize", clipSize);
    v("clipCenter", clipCenter);
    v("queueMode", queueMode);
    v("queue", queue);
}
