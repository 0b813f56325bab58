#pragma once
#include <deque>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "platform/Math.h"

class RenderTexture;
class Texture;

struct Vertex {
    Vec3 position{0};
    Vec2 uv{0};
    std::uint32_t color = 0xffffffff;  // red in the lowest byte
};

/// Quads that their owner keeps from frame to frame; they go to the graphics card only after a change.
class Geometry {
public:
    Geometry() = default;
    ~Geometry();
    Geometry(const Geometry&) = delete;
    Geometry& operator=(const Geometry&) = delete;

    void Clear();
    /// Corners in order around the quad.
    void AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d);
    int QuadCount() const { return static_cast<int>(m_vertices.size() / 4); }

private:
    friend class Renderer;
    void Bind();
    std::uint64_t Version();

    std::vector<Vertex> m_vertices;
    unsigned m_array = 0, m_buffer = 0;
    std::uint64_t m_version = 0, m_uploaded = 0;  // 0: it has changed and has no number yet
};

/// The smallest one that holds both.
Rect Unite(const Rect& a, const Rect& b);
/// Adds one to places that are drawn anew. Those that lie near each other become one, since each takes its
/// time, too.
void AddPlace(std::vector<Rect>& places, Rect place);

/// How much it matters that one sees each picture of something that moves.
enum class Pace {
    Dim,     // it lies in the shade
    Calm,    // it breathes or glitters: nobody misses some of them
    Even,    // people walk
    Lively,  // people fight: none may be left out
};

/// Something that draws itself when its turn comes among the quads, such as models in a window.
class SelfDrawn {
public:
    virtual ~SelfDrawn() = default;
    /// Framebuffer, viewport and scissor are set; the rest of the graphics card's state is free to use.
    virtual void Draw(const Mat4& canvasToClip, float alpha) = 0;
    /// It would draw the same as the last time. Asked in each frame.
    virtual bool IsStill() const { return false; }
    virtual Pace GetPace() const { return Pace::Calm; }
    /// Where it would draw something else than the last time, in canvas units. None: see Reach.
    virtual std::optional<std::vector<Rect>> Changes() const { return {}; }
    /// Outside of this it doesn't draw until the answer changes, in canvas units. Empty: it may be anywhere.
    virtual Rect Reach() { return {}; }
};

/// A run of quads with one texture. Things with a lower queue are drawn first, then by depth and by order.
struct DrawItem {
    int queue = 3000;
    int depth = 0;
    int order = 0;
    Geometry* geometry = nullptr;  // must live until the frame is drawn
    int firstQuad = 0, quadCount = 0;
    const Texture* texture = nullptr;  // none: plain colour
    Mat4 transform{1};                 // to canvas units
    float alpha = 1;
    bool clips = false;
    Rect clip;  // canvas units
    bool additive = false;
    const Texture* mask = nullptr;  // only what its alpha covers is seen
    Rect maskPlace;                 // in the geometry's coordinates
    /// Drawn in place of quads. Most move by themselves: then the next frame is drawn, too.
    SelfDrawn* selfDrawn = nullptr;
    Rect reach;  // of that
    // The renderer sets these.
    bool isShaded = false;
    std::uint64_t version = 0;  // of the geometry

    bool operator==(const DrawItem&) const = default;
};

/// Collects what a frame shows and draws it in order. Canvas units: the origin is the centre, y points up.
class Renderer {
public:
    Renderer();
    ~Renderer();

    void Add(const DrawItem& item);
    /// What is added now lies below a shade that covers the screen.
    bool isShaded = false;
    /// Whether the window, as it was drawn last, shows something else than what is collected now.
    bool Changed() const;
    /// Calm, if nothing moves but what is calm and keeps to its own place, such as a figure that stands in a
    /// window. Who must spare the processor asks for Dim, too.
    Pace GetPace(bool spares = false) const;
    /// Forgets what was collected.
    void Clear() { m_items.clear(); }
    /// Draws the collected things and forgets them. Without target into the window, which keeps what it
    /// shows where nothing has changed.
    void Draw(RenderTexture* target, int width, int height, float pixelsPerUnit, Color background);

    /// Tells how many frames ago the window showed what one draws over now; 0: nobody knows what that is.
    std::function<int()> pictureAge;

private:
    /// A quad, or something that draws itself.
    struct Part {
        std::size_t print = 0;  // tells it from all that look different
        Rect place;             // canvas units
        Rect hides;             // one sees nothing through it there
        const SelfDrawn* selfDrawn = nullptr;
    };
    /// Whether something else than what draws itself has changed since the window was drawn last.
    bool QuadsChanged() const { return m_items != m_shown; }
    Pace PaceOfThings(bool spares) const;
    /// Where that would draw something else than in a picture that was shown so many frames ago, and one can
    /// see it; none if that can be anywhere. Asked only once the present quads are noted.
    std::optional<std::vector<Rect>> ChangesOf(const DrawItem& item, int age) const;
    /// Where things draw themselves over a picture that was shown so many frames ago; none if that can be
    /// anywhere.
    std::optional<std::vector<Rect>> MovingPlaces(int age) const;
    /// Notes what the window will show. Tells where that is something else than what its buffer holds; none
    /// if that can be anywhere.
    std::optional<std::vector<Rect>> Note(bool haveQuadsChanged, std::size_t around, Vec2 size,
                                          float pixelsPerUnit);
    static std::size_t PartCount(const DrawItem& item);
    std::vector<Part> Parts(Vec2 size, float pixelsPerUnit) const;
    /// Where two pictures differ.
    static std::vector<Rect> Differences(std::span<const Part> before, std::span<const Part> now);
    /// All of them, or what lies in one place.
    void DrawItems(Vec2 size, float pixelsPerUnit, const Rect* place);

    std::vector<DrawItem> m_items, m_shown;   // m_shown: in the window
    std::vector<Part> m_parts;                // of what the window shows, in drawing order
    std::size_t m_around = 0;                 // tells sizes and background from others
    std::deque<std::vector<Rect>> m_changes;  // where quads became others; the last picture first
    std::unique_ptr<Texture> m_white;
    struct Program {
        unsigned handle = 0;
        int matrix = -1, alpha = -1, maskPlace = -1;
    };
    const Program& Use(bool hasMask);

    Program m_plain, m_masked;
    unsigned m_indices = 0;
    int m_indexedQuads = 0;
};
