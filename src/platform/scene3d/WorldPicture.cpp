/*
 * Keeps the world as one picture between frames and draws only the rectangles where something
 * changed. Look gathers what each view shows, compares it by print with the last picture and
 * returns the changed places, or none if everything must be drawn. Show calls Update once after
 * each Look, then copies the result into the window. Update draws the places and records the
 * things and poses that the next Look compares with. What has rested for a while is kept in a
 * second picture, which Rest makes and Paint copies in first.
 */
#include "platform/scene3d/WorldPicture.h"

#include <epoxy/gl.h>

#include "platform/draw/Renderer.h"

namespace {

constexpr int kRests = 30;  // so many pictures after it has moved a thing is taken for one that rests

// The scissor cuts blits too, so callers switch it off before. Leaves `to` bound for what is drawn
// next.
void Copy(unsigned from, unsigned to, const Rect& place, unsigned what) {
    const int left = static_cast<int>(place.x), low = static_cast<int>(place.y),
              right = static_cast<int>(place.Right()), top = static_cast<int>(place.Top());
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    glBlitFramebuffer(left, low, right, top, left, low, right, top, what, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, to);
}

constexpr unsigned kAllBuffers = GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT;

}  // namespace

// In whole pixels, and a little larger: lines lie around the models.
Rect WorldPicture::PlaceOf(const Box& box, const Mat4& toClip) const {
    constexpr float kLine = 0.05f, kEdge = 2;  // metres, pixels
    const Rect window{0, 0, static_cast<float>(m_size.x), static_cast<float>(m_size.y)};
    Vec2 low(1e6f), high(-1e6f);
    for (int corner = 0; corner < 8; ++corner) {
        // The bits of the number choose the sides: 5 is binary 101, thus high x, low y, high z.
        const Vec3 side(corner & 1, corner >> 1 & 1, corner >> 2);
        const Vec4 clip = toClip * Vec4(glm::mix(box.low - kLine, box.high + kLine, side), 1);
        if (clip.w <= 0) return window;  // behind the camera
        // From -1..1 to pixels: 0.25 in a window 800 wide gives 0.625 * 800 = 500.
        const Vec2 pixel = (Vec2(clip) / clip.w * 0.5f + 0.5f) * Vec2(m_size);
        low = glm::min(low, pixel);
        high = glm::max(high, pixel);
    }
    // Pixels 10.3 to 20.2 become 8 to 23. What a thing draws must stay within its place, or traces
    // of it remain when it moves.
    low = glm::floor(low) - kEdge;
    high = glm::ceil(high) + kEdge;
    return Intersect({low.x, low.y, high.x - low.x, high.y - low.y}, window);
}

// Puts the item back to a pose of the last picture if no corner would shift by half a pixel, so
// that its print can match again. Poses are recorded as drawn, so tiny steps add up until they
// count.
bool WorldPicture::KeepPose(ModelItem& item, const Mat4& toClip) const {
    constexpr float kSeen = 0.5f;  // pixels
    // Of a metre that lies one metre before the camera, or anywhere if it looks along parallel lines.
    const float pixels =
        glm::length(Vec3(toClip[0].y, toClip[1].y, toClip[2].y)) * 0.5f * static_cast<float>(m_size.y);
    const auto stays = [&](const Box& box, const Mat4& now, const Mat4& before) {
        for (int corner = 0; corner < 8; ++corner) {
            const Vec3 side(corner & 1, corner >> 1 & 1, corner >> 2);
            const Vec4 at(glm::mix(box.low, box.high, side), 1), to = now * at;
            // With 600 pixels for a metre and w = 10, a step of 1 cm is 0.6 pixels and too far, 5
            // mm is 0.3 and stays. Corners behind the camera and values that are no number fail as
            // well.
            if (!(glm::distance(to, before * at) * pixels < kSeen * (toClip * to).w)) return false;
        }
        return true;
    };
    for (const Pose& pose : m_poses) {
        if (pose.data != item.data.get() || pose.joints.size() != item.joints.size()) continue;
        bool isSame = !item.joints.empty() || stays(item.data->bounds, *item.place, pose.place);
        for (std::size_t i = 0; isSame && i < item.joints.size(); ++i) {
            const Box& carried = item.data->JointBounds()[i];
            isSame = carried.low.x > carried.high.x ||  // it carries nothing
                     stays(carried, *item.place * item.joints[i], pose.place * pose.joints[i]);
        }
        if (!isSame) continue;
        // The item now points into m_poses, which must not change until the sights have been
        // drawn.
        item.place = &pose.place;
        item.joints = pose.joints;
        return true;
    }
    return false;
}

std::optional<std::vector<Rect>> WorldPicture::Look(std::span<const StageView> views, glm::ivec2 size,
                                                    Color background) {
    m_size = size;
    m_background = background;
    m_isShown = false;
    PicturePrint around;
    around.Add(size);
    around.Add(background);
    m_sights.clear();
    for (const StageView& view : views) {
        around.Add(SceneRenderer::Print(view));
        Sight& sight = m_sights.emplace_back();
        sight.view = view;
        m_renderer.See(Stage::World(), sight.view, sight.items, sight.sparks);
    }
    m_around = around.Value();

    // With the same size, background and views, old places and pixels still hold.
    const bool stands = m_around == m_shownAround;
    std::vector<bool> isThere(m_shown.size());
    std::vector<Rect> places;
    for (Sight& sight : m_sights) {
        const bool isFirst = &sight == &m_sights.front();
        for (ModelItem& item : sight.items) {
            Thing& thing = sight.things.emplace_back();
            thing.canRest = isFirst && SceneRenderer::HidesAllBehind(item) && item.joints.empty();
            const auto find = [&] {
                thing.print = SceneRenderer::Print(item);
                auto before =
                    std::lower_bound(m_shown.begin(), m_shown.end(), thing.print,
                                     [](const Thing& a, std::size_t print) { return a.print < print; });
                // Each old thing is matched once only: if three equal ones were shown and two are
                // left, the third stays unmatched and its place is drawn anew.
                while (before != m_shown.end() && before->print == thing.print &&
                       isThere[static_cast<std::size_t>(before - m_shown.begin())])
                    ++before;
                return before != m_shown.end() && before->print == thing.print ? before : m_shown.end();
            };
            auto before = find();
            const bool moves = before == m_shown.end();
            // The pose is part of what is compared, so the print is worked out again after
            // KeepPose has changed it.
            if (moves && stands && KeepPose(item, sight.view.toClip)) before = find();
            const bool isSame = before != m_shown.end();
            if (isSame) {
                isThere[static_cast<std::size_t>(before - m_shown.begin())] = true;
                // A thing held at its old pose looks the same but begins to count from 0, so one
                // that drifts slowly isn't taken for resting.
                thing.rested = moves ? 0 : before->rested + 1;
            }
            thing.place = isSame && stands
                              ? before->place
                              : PlaceOf(item.data->MovedBounds(*item.place, item.joints), sight.view.toClip);
            if (!isSame) AddPlace(places, thing.place);
        }
        for (const ParticleItem& spark : sight.sparks) {
            // Reaches each corner, place ± x ± y. Particles aren't compared: their new place is
            // added here, their old one by the loop below.
            const Vec3 half = glm::abs(spark.x) + glm::abs(spark.y);
            Thing& thing = sight.things.emplace_back();
            thing.place = PlaceOf({spark.place - half, spark.place + half}, sight.view.toClip);
            AddPlace(places, thing.place);
        }
    }
    // Where something has gone, what lay behind it must appear.
    for (std::size_t i = 0; i < m_shown.size(); ++i)
        if (!isThere[i]) AddPlace(places, m_shown[i].place);
    // An empty list means that nothing changed; none means that the whole window is to be drawn.
    m_places = stands ? std::optional(std::move(places)) : std::nullopt;
    return m_places;
}

void WorldPicture::Show() {
    GLint scissor[4] = {0, 0, m_size.x, m_size.y};
    const bool isPart = glIsEnabled(GL_SCISSOR_TEST);
    if (isPart) glGetIntegerv(GL_SCISSOR_BOX, scissor);
    // Update draws into buffers that must be complete whatever part the window asks for; only the
    // copy below is limited to that part.
    glDisable(GL_SCISSOR_TEST);
    if (!std::exchange(m_isShown, true)) Update();
    const glm::vec4 part(scissor[0], scissor[1], scissor[2], scissor[3]);
    Copy(m_all.framebuffer, 0, {part.x, part.y, part.z, part.w}, GL_COLOR_BUFFER_BIT);
    if (!isPart) return;
    glEnable(GL_SCISSOR_TEST);
    glScissor(scissor[0], scissor[1], scissor[2], scissor[3]);
}

void WorldPicture::Update() {
    Fit();
    // Clearing leaves the depth as it is while its mask is off.
    glDepthMask(GL_TRUE);
    glClearColor(m_background.r, m_background.g, m_background.b, 1);
    // Comes before Paint, which copies from the resting picture and leaves out what is marked as
    // being in it.
    if (m_places) Rest();
    const Rect window{0, 0, static_cast<float>(m_size.x), static_cast<float>(m_size.y)};
    for (const Rect& place : m_places.value_or(std::vector{window})) Paint(place);
    glDisable(GL_SCISSOR_TEST);

    m_shownAround = m_around;
    m_shown.clear();
    std::vector<Pose> poses;
    for (const Sight& sight : m_sights) {
        m_shown.insert(m_shown.end(), sight.things.begin(), sight.things.end());
        // Things begin with those of the items, in the same order, and the particles' follow; so
        // one index serves both.
        for (std::size_t i = 0; i < sight.items.size(); ++i) {
            const ModelItem& item = sight.items[i];
            if (!sight.things[i].isResting)
                poses.push_back({item.data.get(), *item.place, {item.joints.begin(), item.joints.end()}});
        }
    }
    // Replaced only now, since items may point into the old poses. Those pointers are stale
    // afterwards, and the sights are cleared below.
    m_poses = std::move(poses);
    // Look searches this list by halves and needs it in order.
    std::sort(m_shown.begin(), m_shown.end(),
              [](const Thing& a, const Thing& b) { return a.print < b.print; });
    m_sights.clear();
}

// The picture of what rests is made when the camera has come to a stop, and when something of it moves or
// comes to rest.
void WorldPicture::Rest() {
    Sight& sight = m_sights.front();
    std::size_t resting = 0;
    bool isNew = false;
    for (Thing& thing : sight.things) {
        // Counts what the present picture of resting things still shows: if it was made of 5 and 4
        // are found, one has moved or gone, and it is made anew.
        thing.isResting =
            thing.canRest && std::binary_search(m_restingPrints.begin(), m_restingPrints.end(), thing.print);
        if (thing.isResting) ++resting;
        // Exactly kRests, so that a thing calls for a new picture when it comes to rest, not in
        // each frame after.
        if (thing.canRest && !thing.isResting && thing.rested == kRests) isNew = true;
    }
    if (m_restingAround == m_around && resting == m_restingPrints.size() && !isNew) return;
    m_restingAround = m_around;
    m_restingPrints.clear();
    std::vector<ModelItem> items;
    for (std::size_t i = 0; i < sight.items.size(); ++i) {
        Thing& thing = sight.things[i];
        thing.isResting = thing.canRest && thing.rested >= kRests;
        if (!thing.isResting) continue;
        m_restingPrints.push_back(thing.print);
        items.push_back(sight.items[i]);
    }
    std::sort(m_restingPrints.begin(), m_restingPrints.end());
    glBindFramebuffer(GL_FRAMEBUFFER, m_resting.framebuffer);
    glClear(kAllBuffers);
    m_renderer.Paint(sight.view, std::move(items), {});
}

void WorldPicture::Paint(const Rect& place) {
    const bool hasResting = m_places && m_restingAround == m_around;
    glDisable(GL_SCISSOR_TEST);
    // Depth and stencil come along, so that what is drawn next is hidden by resting things as if
    // they had just been drawn.
    if (hasResting) Copy(m_resting.framebuffer, m_all.framebuffer, place, kAllBuffers);
    glBindFramebuffer(GL_FRAMEBUFFER, m_all.framebuffer);
    glEnable(GL_SCISSOR_TEST);
    glScissor(static_cast<int>(place.x), static_cast<int>(place.y), static_cast<int>(place.width),
              static_cast<int>(place.height));
    if (!hasResting) glClear(kAllBuffers);
    for (const Sight& sight : m_sights) {
        // A later view lies over the earlier ones; the scissor keeps this clearing within the
        // place.
        if (&sight != &m_sights.front() && sight.view.clearsDepth) glClear(GL_DEPTH_BUFFER_BIT);
        std::vector<ModelItem> items;
        for (std::size_t i = 0; i < sight.items.size(); ++i) {
            const Rect common = Intersect(sight.things[i].place, place);
            // Resting things are in the copy already, and those that don't touch the place would
            // change nothing.
            if (!(hasResting && sight.things[i].isResting) && common.width > 0 && common.height > 0)
                items.push_back(sight.items[i]);
        }
        m_renderer.Paint(sight.view, std::move(items), sight.sparks);
    }
}

void WorldPicture::Fit() {
    if (m_bufferSize == m_size) return;
    Forget();
    m_bufferSize = m_size;
    m_all = Make();
    m_resting = Make();
}

// Depth can't be copied into the window, which may have a kind of its own: so all is drawn here.
WorldPicture::Buffers WorldPicture::Make() const {
    Buffers made;
    glGenFramebuffers(1, &made.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, made.framebuffer);
    const auto attach = [this](unsigned& buffer, unsigned format, unsigned to) {
        glGenRenderbuffers(1, &buffer);
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorage(GL_RENDERBUFFER, format, m_size.x, m_size.y);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, to, GL_RENDERBUFFER, buffer);
    };
    attach(made.color, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    attach(made.depth, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT);
    return made;
}

void WorldPicture::Forget() {
    // Marks the resting picture as not made. Otherwise, when the window goes to another size and
    // back, the old number would match again and Rest would keep a buffer that nothing was drawn
    // into.
    m_restingAround = 0;
    for (Buffers* buffers : {&m_all, &m_resting}) {
        glDeleteFramebuffers(1, &buffers->framebuffer);
        for (const unsigned buffer : {buffers->color, buffers->depth}) glDeleteRenderbuffers(1, &buffer);
        *buffers = {};
    }
}
