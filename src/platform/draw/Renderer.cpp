/*
 * Draws the quads and self-drawn things collected by Add, in order of queue and depth, and
 * repaints only what changed where it can. For the window, Note breaks the frame into Parts, each
 * with a print of its looks, and compares them with those of the frame before. It keeps the
 * differences of the last few frames, since the buffer at hand may be some frames old, and joins
 * those it lacks with the places where things move. DrawItems then runs once for each such place,
 * cut by the scissor, or once for everything if the places aren't known.
 */
#include "platform/draw/Renderer.h"

#include <epoxy/egl.h>
#include <epoxy/gl.h>

#include <limits>

#include "platform/draw/PicturePrint.h"
#include "platform/draw/Shader.h"
#include "platform/draw/Texture.h"

namespace {

// maskPlace holds the lower left corner and the size in the geometry's own coordinates, before the
// matrix. The mask's rows run from the top, so v is turned over: with the place (10, 20, 100, 50),
// a corner at (10, 70) gets (0, 0).
constexpr const char* kVertexShader = R"(
uniform mat4 matrix;
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
out vec2 pixelUv;
out vec4 pixelColor;
#ifdef MASK
uniform vec4 maskPlace;
out vec2 maskUv;
#endif
void main() {
#ifdef MASK
    maskUv = (position.xy - maskPlace.xy) / maskPlace.zw;
    maskUv.y = 1.0 - maskUv.y;
#endif
    gl_Position = matrix * vec4(position, 1.0);
    pixelUv = uv;
    pixelColor = color;
})";

constexpr const char* kPixelShader = R"(
precision mediump float;
uniform sampler2D picture;
uniform float alpha;
in vec2 pixelUv;
in vec4 pixelColor;
out vec4 result;
#ifdef MASK
uniform sampler2D mask;
in vec2 maskUv;
#endif
void main() {
    result = texture(picture, pixelUv) * pixelColor;
    result.a *= alpha;
#ifdef MASK
    result.a *= texture(mask, maskUv).a;
#endif
})";

bool IsEmpty(const Rect& rect) {
    return rect.width <= 0 || rect.height <= 0;
}

// How many frames ago the buffer about to be drawn on was filled: 1 is the last frame, while 0
// means unknown contents and makes Note ask for a full repaint.
int AgeOfWindowPicture() {
    const EGLDisplay display = eglGetCurrentDisplay();
    if (display == EGL_NO_DISPLAY) {
        // Where the processor draws for X, one buffer is copied to the screen again and again.
        const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
        return name && std::string_view(name).starts_with("llvmpipe") ? 1 : 0;
    }
    EGLint age = 0;
    if (epoxy_has_egl_extension(display, "EGL_EXT_buffer_age"))
        eglQuerySurface(display, eglGetCurrentSurface(EGL_DRAW), EGL_BUFFER_AGE_EXT, &age);
    return age;
}

float AreaOf(const Rect& rect) {
    return rect.width * rect.height;
}

/// Nothing shines through the quad with these four corners, which stands upright.
bool IsOpaque(const Vertex* corners, const Texture* texture) {
    const Vertex &low = corners[0], &high = corners[2];
    // Corners run counterclockwise from the lower left, so 1 and 2 are the right ones, 2 and 3 the
    // upper. A turned quad fails here, and so does one with a single corner whose alpha, the top
    // byte, is below 255.
    for (int i = 0; i < 4; ++i) {
        const Vertex& corner = corners[i];
        const bool isRight = i == 1 || i == 2, isUpper = i >= 2;
        if (corner.color >> 24 < 255 || corner.position.x != (isRight ? high : low).position.x ||
            corner.position.y != (isUpper ? high : low).position.y)
            return false;
    }
    const Vec2 from = glm::min(low.uv, high.uv), size = glm::abs(high.uv - low.uv);
    return !texture || texture->IsOpaque({from.x, from.y, size.x, size.y});
}

/// What of a place can be seen past something opaque, if that is still one rectangle; else all of it.
Rect Beside(const Rect& place, const Rect& opaque) {
    if (IsEmpty(Intersect(place, opaque))) return place;
    const bool left = opaque.x <= place.x, right = opaque.Right() >= place.Right();
    const bool below = opaque.y <= place.y, above = opaque.Top() >= place.Top();
    Vec2 low(place.x, place.y), high(place.Right(), place.Top());
    // A strip is cut off only where the opaque one spans the whole other direction: covering x
    // from -10 to 30 at full height, it leaves 30 to 100 of a place from 0 to 100. A place covered
    // wholly comes out with no width, thus empty.
    if (below && above) {
        if (left)
            low.x = opaque.Right();
        else if (right)
            high.x = opaque.x;
    } else if (left && right) {
        if (below)
            low.y = opaque.Top();
        else if (above)
            high.y = opaque.y;
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace

Rect Unite(const Rect& a, const Rect& b) {
    const float x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    return {x, y, std::max(a.Right(), b.Right()) - x, std::max(a.Top(), b.Top()) - y};
}

void AddPlace(std::vector<Rect>& places, Rect place) {
    constexpr float kWorth = 64 * 64;  // what a place costs, as so much more of another one
    if (IsEmpty(place)) return;
    for (std::size_t i = 0; i < places.size();) {
        const Rect both = Unite(place, places[i]);
        // Squares of 100 by 100 at x = 0 and x = 900 stay apart, as 100000 is more than 20000 +
        // 4096; with the second at x = 110 they merge, since 21000 is less.
        if (AreaOf(both) > AreaOf(place) + AreaOf(places[i]) + kWorth) {
            ++i;
            continue;
        }
        place = both;
        places.erase(places.begin() + static_cast<std::ptrdiff_t>(i));
        // The grown place may now be worth joining with those already passed. Each merge removes
        // one, so this ends.
        i = 0;
    }
    places.push_back(place);
}

Geometry::~Geometry() {
    if (m_array) glDeleteVertexArrays(1, &m_array);
    if (m_buffer) glDeleteBuffers(1, &m_buffer);
}

void Geometry::Clear() {
    m_vertices.clear();
    m_version = 0;
}

void Geometry::AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d) {
    m_vertices.insert(m_vertices.end(), {a, b, c, d});
    m_version = 0;
}

// One counter serves all geometries, so two of them never share a number. 0 stands for altered
// since the last number was given; a new one is drawn only when somebody asks.
std::uint64_t Geometry::Version() {
    static std::uint64_t s_last = 0;
    if (m_version == 0) m_version = ++s_last;
    return m_version;
}

void Geometry::Bind() {
    if (!m_array) {
        glGenVertexArrays(1, &m_array);
        glGenBuffers(1, &m_buffer);
    }
    // The vertex array remembers the buffer and the attributes, so unchanged vertices need no more
    // than this.
    glBindVertexArray(m_array);
    if (std::exchange(m_uploaded, Version()) == m_version) return;
    glBindBuffer(GL_ARRAY_BUFFER, m_buffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(m_vertices.size() * sizeof(Vertex)),
                 m_vertices.data(), GL_DYNAMIC_DRAW);
    const auto attribute = [](unsigned index, int size, unsigned type, bool normalized, std::size_t offset) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, size, type, normalized, sizeof(Vertex),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, false, offsetof(Vertex, position));
    attribute(1, 2, GL_FLOAT, false, offsetof(Vertex, uv));
    attribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
}

Renderer::Renderer() : pictureAge(AgeOfWindowPicture) {
    glGenBuffers(1, &m_indices);
    // Multiplying by white changes nothing, so quads without a texture can use the same shader.
    m_white = std::make_unique<Texture>(Image{1, 1, {255, 255, 255, 255}});
}

Renderer::~Renderer() {
    glDeleteProgram(m_plain.handle);
    glDeleteProgram(m_masked.handle);
    glDeleteBuffers(1, &m_indices);
}

const Renderer::Program& Renderer::Use(bool hasMask) {
    Program& program = hasMask ? m_masked : m_plain;
    if (!program.handle) {
        const std::string defines = std::string("#version 300 es\n") + (hasMask ? "#define MASK\n" : "");
        program.handle = MakeProgram(defines + kVertexShader, defines + kPixelShader);
        const auto place = [&](const char* name) { return glGetUniformLocation(program.handle, name); };
        program.matrix = place("matrix");
        program.alpha = place("alpha");
        program.maskPlace = place("maskPlace");
        glUseProgram(program.handle);
        if (hasMask) glUniform1i(place("mask"), 1);
    }
    glUseProgram(program.handle);
    return program;
}

void Renderer::Add(const DrawItem& item) {
    DrawItem& added = m_items.emplace_back(item);
    added.isShaded = isShaded;
    added.version = item.selfDrawn ? 0 : item.geometry->Version();
}

bool Renderer::Changed() const {
    return QuadsChanged() || std::any_of(m_items.begin(), m_items.end(), [this](const DrawItem& item) {
               if (item.alpha <= 0 || !item.selfDrawn || item.selfDrawn->IsStill()) return false;
               // No answer counts as a change. An empty list doesn't: what moved lies outside the
               // clip or behind something opaque.
               const auto changes = ChangesOf(item, 1);
               return !changes || !changes->empty();
           });
}

Pace Renderer::GetPace(bool spares) const {
    // The last frame and the coming one must both be without changed quads. MovingPlaces is then
    // asked whether the places are known, not whether there are any.
    const bool isCalm = !m_changes.empty() && m_changes.front().empty() && !QuadsChanged();
    if (!isCalm || !MovingPlaces(1)) return std::max(Pace::Even, PaceOfThings(spares));
    return PaceOfThings(spares);
}

Pace Renderer::PaceOfThings(bool spares) const {
    Pace pace = spares ? Pace::Dim : Pace::Calm;
    for (const DrawItem& item : m_items)
        if (item.alpha > 0 && item.selfDrawn && !(spares && item.isShaded))
            pace = std::max(pace, item.selfDrawn->GetPace());
    return pace;
}

std::optional<std::vector<Rect>> Renderer::MovingPlaces(int age) const {
    std::vector<Rect> places;
    for (const DrawItem& item : m_items) {
        if (!item.selfDrawn || item.alpha <= 0) continue;
        const auto changes = ChangesOf(item, age);
        // One thing that can't name its places makes the whole frame unknown, which differs from
        // an empty list: that means nothing moves.
        if (!changes) return {};
        for (const Rect& place : *changes) AddPlace(places, place);
    }
    return places;
}

std::optional<std::vector<Rect>> Renderer::ChangesOf(const DrawItem& item, int age) const {
    // Changes is used for a buffer one frame old only; an older one gets the thing's whole reach
    // repainted. An empty reach sets no bound, so the answer is none.
    auto places = age == 1 ? item.selfDrawn->Changes() : std::nullopt;
    if (!places && IsEmpty(item.reach)) return {};
    if (!places) places = {item.reach};
    for (Rect& place : *places) {
        if (item.clips) place = Intersect(place, item.clip);
        // m_parts lie in drawing order, so going back from the end meets what covers the thing and
        // stops at the thing itself.
        for (auto part = m_parts.rbegin(); part != m_parts.rend() && part->selfDrawn != item.selfDrawn;
             ++part)
            if (!IsEmpty(part->hides)) place = Beside(place, part->hides);
    }
    std::erase_if(*places, IsEmpty);
    return places;
}

// Parts adds exactly this many for an item, and DrawItems steps through m_parts by the same count;
// the two must agree.
std::size_t Renderer::PartCount(const DrawItem& item) {
    if (item.alpha <= 0) return 0;
    return item.selfDrawn ? 1 : static_cast<std::size_t>(item.quadCount);
}

std::vector<Renderer::Part> Renderer::Parts(Vec2 size, float pixelsPerUnit) const {
    constexpr float kWide = 40;  // canvas units; less hides no figure
    const float edge = 1 / pixelsPerUnit;
    const Vec2 units = size / pixelsPerUnit;
    const Rect screen{-units.x / 2, -units.y / 2, units.x, units.y};
    std::vector<Part> parts;
    for (const DrawItem& item : m_items) {
        const std::size_t count = PartCount(item);
        if (count == 0) continue;
        PicturePrint all;
        all.Add(item.alpha);
        const Rect clip = item.clips ? Intersect(screen, item.clip) : screen;
        const auto add = [&](PicturePrint print, const Rect& place) {
            const Rect seen = Intersect(place, clip);
            print.Add(seen);
            parts.push_back({print.Value(), seen, {}, item.selfDrawn});
        };
        if (item.selfDrawn) {
            all.Add(item.selfDrawn);
            add(all, IsEmpty(item.reach) ? screen : item.reach);
            continue;
        }
        const bool isStraight = item.transform[0].y == 0 && item.transform[1].x == 0;
        const bool isSolid = isStraight && item.alpha >= 1 && !item.additive && !item.mask;
        all.Add(item.texture ? item.texture->Content() : 0);
        all.Add(item.additive);
        if (item.mask) {
            all.Add(item.mask->Content());
            all.Add(item.maskPlace);
            // The mask is placed in the geometry's coordinates, so the corners on the screen alone
            // don't tell where it falls.
            all.Add(item.transform);
        }
        const Vertex* corner = &item.geometry->m_vertices[static_cast<std::size_t>(item.firstQuad) * 4];
        for (std::size_t quad = 0; quad < count; ++quad) {
            PicturePrint print = all;
            Vec2 low(std::numeric_limits<float>::max()), high(-low);
            for (int i = 0; i < 4; ++i, ++corner) {
                const Vec2 at(item.transform * Vec4(corner->position, 1));
                print.Add(std::pair(at, corner->uv));
                print.Add(corner->color);
                low = glm::min(low, at);
                high = glm::max(high, at);
            }
            // Repainting must cover too much, hiding too little: at 2 pixels a unit edge is 0.5,
            // and a quad from 0 to 100 has the place -0.5 to 100.5 but hides 0.5 to 99.5 at most.
            add(print, {low.x - edge, low.y - edge, high.x - low.x + 2 * edge, high.y - low.y + 2 * edge});
            const Rect inside{low.x + edge, low.y + edge, high.x - low.x - 2 * edge,
                              high.y - low.y - 2 * edge};
            const Rect hidden = Intersect(inside, clip);
            if (isSolid && std::min(hidden.width, hidden.height) >= kWide &&
                IsOpaque(corner - 4, item.texture))
                parts.back().hides = hidden;
        }
    }
    return parts;
}

// Parts that both have in the same order look the same in both.
std::vector<Rect> Renderer::Differences(std::span<const Part> before, std::span<const Part> now) {
    const auto isSame = [](const Part& a, const Part& b) { return a.print == b.print; };
    // From A B C D to A C E D, A and D fall away as common start and end. Of the rest, C is found
    // again, B is gone and E is new, so the places of B and E are returned.
    const auto first = std::mismatch(before.begin(), before.end(), now.begin(), now.end(), isSame);
    before = {first.first, before.end()};
    now = {first.second, now.end()};
    const auto last = std::mismatch(before.rbegin(), before.rend(), now.rbegin(), now.rend(), isSame);
    before = before.first(before.size() - static_cast<std::size_t>(last.first - before.rbegin()));
    now = now.first(now.size() - static_cast<std::size_t>(last.second - now.rbegin()));

    std::vector<std::pair<std::size_t, std::size_t>> known;  // prints and where they stand
    for (std::size_t i = 0; i < before.size(); ++i) known.emplace_back(before[i].print, i);
    std::sort(known.begin(), known.end());
    std::vector<Rect> places;
    std::size_t next = 0;
    const auto leaveOut = [&](std::size_t end) {
        for (; next < end; ++next) AddPlace(places, before[next].place);
    };
    for (const Part& part : now) {
        // Looks only from next onward, so each old part is matched once at most, and one that
        // moved behind its neighbour counts as gone and new.
        const auto same = std::lower_bound(known.begin(), known.end(), std::pair(part.print, next));
        if (same == known.end() || same->first != part.print) {
            AddPlace(places, part.place);
            continue;
        }
        leaveOut(same->second);
        ++next;
    }
    leaveOut(before.size());
    return places;
}

std::optional<std::vector<Rect>> Renderer::Note(bool haveQuadsChanged, std::size_t around, Vec2 size,
                                                float pixelsPerUnit) {
    constexpr std::size_t kMostBuffers = 4;
    const auto age = static_cast<std::size_t>(pictureAge());
    const bool isOther = std::exchange(m_around, around) != around;
    std::vector<Rect> changes;
    if (haveQuadsChanged || isOther) {
        std::vector<Part> parts = Parts(size, pixelsPerUnit);
        changes = Differences(m_parts, parts);
        m_parts = std::move(parts);
    }
    // Another size, scale or background makes all older buffers useless, so the history goes and
    // everything is drawn.
    if (isOther || age == 0) {
        m_changes.clear();
        return {};
    }
    m_changes.push_front(std::move(changes));
    if (m_changes.size() > kMostBuffers) m_changes.pop_back();
    // Right after the history was cleared it holds one entry, enough for a buffer of age 1 but not
    // for one of age 2, which is drawn whole.
    if (age > m_changes.size()) return {};
    auto places = MovingPlaces(static_cast<int>(age));
    for (std::size_t i = 0; places && i < age; ++i)
        for (const Rect& place : m_changes[i]) AddPlace(*places, place);
    return places;
}

void Renderer::Draw(RenderTexture* target, int width, int height, float pixelsPerUnit, Color background) {
    const bool haveQuadsChanged = QuadsChanged();
    m_shown.clear();
    // Copied before the sort, so it keeps the order of Add; drawing to a render target leaves it
    // empty.
    if (!target) m_shown = m_items;
    std::stable_sort(m_items.begin(), m_items.end(), [](const DrawItem& a, const DrawItem& b) {
        return std::tie(a.queue, a.depth, a.order) < std::tie(b.queue, b.depth, b.order);
    });
    PicturePrint around;
    around.Add(std::pair(width, height));
    around.Add(pixelsPerUnit);
    around.Add(background);
    const Vec2 size(width, height);
    const auto places = target ? std::nullopt : Note(haveQuadsChanged, around.Value(), size, pixelsPerUnit);
    glBindFramebuffer(GL_FRAMEBUFFER, target ? target->Framebuffer() : 0);
    glViewport(0, 0, width, height);
    glClearColor(background.r, background.g, background.b, 1);
    // An empty list draws and clears nothing, as the buffer is already right; no list at all means
    // everything.
    if (places)
        for (const Rect& place : *places) DrawItems(size, pixelsPerUnit, &place);
    else
        DrawItems(size, pixelsPerUnit, nullptr);
    glDisable(GL_SCISSOR_TEST);
    glBindVertexArray(0);
    m_items.clear();
}

void Renderer::DrawItems(Vec2 size, float pixelsPerUnit, const Rect* place) {
    const auto clipTo = [&](const Rect& rect) {
        const auto pixel = [pixelsPerUnit](float at, float side) {
            return static_cast<int>(std::lround(at * pixelsPerUnit + side / 2));
        };
        // Edges are rounded rather than widths, so neighbouring places share a border without a
        // gap. At 800 pixels and 2 a unit, x = -200 is pixel 0 and x = 0 is pixel 400. glScissor
        // takes no negative size.
        const int left = pixel(rect.x, size.x), bottom = pixel(rect.y, size.y);
        glEnable(GL_SCISSOR_TEST);
        glScissor(left, bottom, std::max(0, pixel(rect.Right(), size.x) - left),
                  std::max(0, pixel(rect.Top(), size.y) - bottom));
    };
    glDisable(GL_SCISSOR_TEST);
    // glClear heeds the scissor, so the rest of the buffer keeps its picture.
    if (place) clipTo(*place);
    glDisable(GL_DEPTH_TEST);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    glEnable(GL_BLEND);

    int mostQuads = 0;
    for (const DrawItem& item : m_items) mostQuads = std::max(mostQuads, item.firstQuad + item.quadCount);
    const Mat4 projection =
        glm::scale(Mat4(1), Vec3(2 * pixelsPerUnit / size.x, 2 * pixelsPerUnit / size.y, 0.0001f));
    std::size_t nextPart = 0;
    for (const DrawItem& item : m_items) {
        std::size_t first = 0, end = PartCount(item);
        if (place) {
            const Part* parts = m_parts.data() + nextPart;
            nextPart += end;
            // Quads are left out from both ends only: if just 3 and 6 of ten touch the place, 3 to
            // 6 go out in one call, and the scissor holds back the rest.
            const auto isOutside = [&](std::size_t part) {
                return IsEmpty(Intersect(parts[part].place, *place));
            };
            while (first < end && isOutside(first)) ++first;
            while (first < end && isOutside(end - 1)) --end;
        }
        if (first == end) continue;
        if (item.clips) {
            const Rect clip = place ? Intersect(item.clip, *place) : item.clip;
            clipTo(clip);
        } else if (place) {
            clipTo(*place);
        } else {
            glDisable(GL_SCISSOR_TEST);
        }
        if (item.selfDrawn) {
            item.selfDrawn->Draw(projection, item.alpha);
            // A self-drawn thing may leave the depth test and blending changed; the quads after it
            // need this state.
            glDisable(GL_DEPTH_TEST);
            glEnable(GL_BLEND);
            continue;
        }
        item.geometry->Bind();
        // The index binding belongs to the vertex array that Bind has just switched, so it is set
        // anew for each item.
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indices);
        if (m_indexedQuads < mostQuads) {
            // Twice the need, so that growth is rare. Quad 1 gets the indices 4 5 6 and 4 6 7, the
            // same for every geometry.
            m_indexedQuads = mostQuads * 2;
            std::vector<std::uint32_t> indices;
            indices.reserve(static_cast<std::size_t>(m_indexedQuads) * 6);
            for (std::uint32_t first = 0; first < static_cast<std::uint32_t>(m_indexedQuads) * 4; first += 4)
                indices.insert(indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
            glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof indices[0]),
                         indices.data(), GL_STATIC_DRAW);
        }
        glBindTexture(GL_TEXTURE_2D, (item.texture ? item.texture : m_white.get())->Handle());
        // Alpha of the picture itself stays opaque: it is read back for screenshots.
        glBlendFuncSeparate(GL_SRC_ALPHA, item.additive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
        const Program& program = Use(item.mask);
        if (item.mask) {
            glActiveTexture(GL_TEXTURE1);
            glBindTexture(GL_TEXTURE_2D, item.mask->Handle());
            // Unit 0 again, or the next item's picture would be bound to the mask's unit.
            glActiveTexture(GL_TEXTURE0);
            glUniform4fv(program.maskPlace, 1, &item.maskPlace.x);
        }
        const Mat4 matrix = projection * item.transform;
        glUniformMatrix4fv(program.matrix, 1, GL_FALSE, &matrix[0][0]);
        glUniform1f(program.alpha, item.alpha);
        // Until here both count from the item's own first quad. Quad 3 of the geometry starts 3 *
        // 6 * 4 = 72 bytes into the indices.
        first += static_cast<std::size_t>(item.firstQuad);
        end += static_cast<std::size_t>(item.firstQuad);
        glDrawElements(GL_TRIANGLES, static_cast<int>((end - first) * 6), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(first * 6 * sizeof(std::uint32_t)));
    }
}
