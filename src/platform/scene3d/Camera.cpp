/*
 * Keeps the list of enabled cameras and shows the world through them. For the window, AddWorld has
 * the main camera Look, which passes the views of all cameras to the world picture and notes the
 * places that changed, and then queues that camera as a draw item. Draw shows the finished
 * picture, and IsStill answers from the noted changes. Without a world picture, or into another
 * framebuffer, Draw renders the stage directly and leaves a fingerprint for IsStill to compare.
 * Views, rays and canvas positions share the projection of ToClip.
 */
#include "platform/scene3d/Camera.h"

#include <epoxy/gl.h>

#include <limits>

#include "platform/SceneObject.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/SceneRenderer.h"
#include "platform/scene3d/WorldPicture.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Layout.h"

namespace {
std::vector<Camera*>& Cameras() {
    // Never destroyed, so a camera that is disabled while the process ends still finds the list.
    static auto* s_cameras = new std::vector<Camera*>;
    return *s_cameras;
}

/// Half the screen, in canvas units.
Vec2 HalfScreen() {
    const Canvas& canvas = Canvas::Get();
    // A screen of 1920 by 1080 pixels with 2 pixels to the unit gives 480 by 270.
    return Vec2(canvas.ScreenWidth(), canvas.ScreenHeight()) / (2 * canvas.PixelsPerUnit());
}

float ScreenAspect() {
    const Vec2 half = HalfScreen();
    return half.x / half.y;
}
}  // namespace

Camera* Camera::Main() {
    // The one enabled first wins if several qualify.
    const auto main = std::find_if(Cameras().begin(), Cameras().end(),
                                   [](const Camera* camera) { return !camera->overMain; });
    return main == Cameras().end() ? nullptr : *main;
}

/// The main one, and then those that show something over it.
static std::vector<const Camera*> CamerasOfWindow() {
    std::vector<const Camera*> all;
    if (const Camera* main = Camera::Main()) all.push_back(main);
    for (const Camera* camera : Cameras())
        if (camera->overMain) all.push_back(camera);
    return all;
}

void Camera::AddWorld(Renderer& renderer) {
    Camera* main = Backdrop::HighestPanel() ? nullptr : Main();
    if (!main) return;
    main->Look();
    DrawItem item;
    // No other item can have a lower queue.
    item.queue = std::numeric_limits<int>::min();
    item.selfDrawn = main;
    // Set only around this one Add, so that other items aren't affected.
    renderer.isShaded = Backdrop::HighestPanel(false) != nullptr;
    renderer.Add(item);
    renderer.isShaded = false;
}

void Camera::Look() {
    // No value means that there is no world picture to ask, and IsStill then goes by fingerprints;
    // an empty list means that nothing changed.
    m_changes.reset();
    WorldPicture* world = SceneRenderer::World();
    if (!world) return;
    std::vector<StageView> views;
    for (const Camera* camera : CamerasOfWindow()) views.push_back(camera->ViewOf(ScreenAspect()));
    const Canvas& canvas = Canvas::Get();
    const Vec2 size(canvas.ScreenWidth(), canvas.ScreenHeight());
    m_changes = world->Look(views, size, background);
    if (!m_changes) return;
    const float unit = canvas.PixelsPerUnit();
    // From pixels to canvas units with the origin in the middle: on a screen 1920 wide with 2
    // pixels to the unit, x = 1000 becomes 20.
    for (Rect& place : *m_changes)
        place = {(place.x - size.x / 2) / unit, (place.y - size.y / 2) / unit, place.width / unit,
                 place.height / unit};
}

void Camera::OnEnable() {
    Cameras().push_back(this);
}

void Camera::OnDisable() {
    std::erase(Cameras(), this);
}

Mat4 Camera::ToClip(float aspect) const {
    const float far = skies > 0 ? std::max(farPlane, 1000.0f) : farPlane;
    // `size` is half of the height that is seen, and fieldOfView is the vertical angle in degrees;
    // the aspect gives the width.
    const Mat4 lens = orthographic ? glm::ortho(-size * aspect, size * aspect, -size, size, nearPlane, far)
                                   : glm::perspective(fieldOfView * kDegree, aspect, nearPlane, far);
    // The scale of the object, and of those above it, is not the camera's.
    return lens * glm::mat4_cast(glm::conjugate(Owner()->WorldRotation())) *
           glm::translate(Mat4(1), -Owner()->WorldPosition());
}

Vec3 Camera::ToCanvas(Vec3 place) const {
    const Vec4 clip = ToClip(ScreenAspect()) * Vec4(place, 1);
    // In world units along the camera's own z axis, not the depth of the projection; negative on
    // the other side of the camera.
    const float depth = glm::dot(place - Owner()->WorldPosition(), Owner()->WorldRotation() * Vec3(0, 0, 1));
    // w can be 0 in the plane of the eye; the tiny number keeps the division finite.
    const float w = std::abs(clip.w) > 1e-6f ? clip.w : 1e-6f;
    return {Vec2(clip) / w * HalfScreen(), depth};
}

Ray Camera::RayAt(Vec2 canvas) const {
    const Mat4 fromClip = glm::inverse(ToClip(ScreenAspect()));
    const Vec2 at = canvas / HalfScreen();
    const auto place = [&](float depth) {
        const Vec4 found = fromClip * Vec4(at, depth, 1);
        return Vec3(found) / found.w;
    };
    // Clip depth -1 is the near plane and 1 the far one, so the ray begins on the near plane and
    // not at the eye.
    const Vec3 origin = place(-1);
    return {origin, glm::normalize(place(1) - origin)};
}

void Camera::Clear() const {
    if (!clears) return;
    glClearColor(background.r, background.g, background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

// Into other pictures than the window, all of it.
void Camera::Draw(const Mat4&, float) {
    GLint framebuffer = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &framebuffer);
    WorldPicture* world = framebuffer == 0 ? SceneRenderer::World() : nullptr;
    if (world) {
        world->Show();
        // DrawWorld, which tells this otherwise, isn't called on this path.
        for (const Camera* camera : CamerasOfWindow()) camera->rendered();
        return;
    }
    m_shown = Fingerprint();
    Clear();
    for (const Camera* camera : CamerasOfWindow()) camera->DrawWorld(ScreenAspect());
}

std::size_t Camera::Fingerprint() {
    PicturePrint all;
    for (const Camera* camera : CamerasOfWindow()) {
        const std::size_t one = SceneRenderer::Fingerprint(Stage::World(), camera->ViewOf(ScreenAspect()));
        // One view without a fingerprint makes the whole 0, which IsStill never takes for an
        // unchanged picture.
        if (one == 0) return 0;
        all.Add(one);
    }
    return all.Value();
}

bool Camera::IsStill() const {
    return m_changes ? m_changes->empty() : m_shown != 0 && m_shown == Fingerprint();
}

Frustum Camera::GetFrustum() const {
    return Frustum(ToClip(ScreenAspect()));
}

void Camera::Render(const RenderTexture& target) const {
    // Saved and put back below, so this may be called while something else is being drawn.
    GLint framebuffer, viewport[4];
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &framebuffer);
    glGetIntegerv(GL_VIEWPORT, viewport);
    glBindFramebuffer(GL_FRAMEBUFFER, target.Framebuffer());
    glViewport(0, 0, target.Width(), target.Height());
    // A scissor rectangle would cut off both the clearing and the drawing.
    glDisable(GL_SCISSOR_TEST);
    Clear();
    DrawWorld(static_cast<float>(target.Width()) / static_cast<float>(target.Height()));
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(framebuffer));
    glViewport(viewport[0], viewport[1], viewport[2], viewport[3]);
}

StageView Camera::ViewOf(float aspect) const {
    const Quat turn = Owner()->WorldRotation();
    StageView view;
    view.toClip = ToClip(aspect);
    view.right = turn * Vec3(1, 0, 0);
    view.up = turn * Vec3(0, 1, 0);
    view.forward = turn * Vec3(0, 0, 1);
    view.eye = Owner()->WorldPosition();
    view.layers = layers;
    view.lighting = &Stage::World().lighting;
    // Only a camera over the main one that doesn't clear keeps the depth drawn before it.
    view.clearsDepth = clears || !overMain;
    return view;
}

void Camera::DrawWorld(float aspect) const {
    SceneRenderer::Draw(Stage::World(), ViewOf(aspect));
    rendered();
}

void Camera::Fields(FieldVisitor& v) {
    v("orthographic", orthographic);
    v("size", size);
    v("fieldOfView", fieldOfView);
    v("near", nearPlane);
    v("far", farPlane);
    v("background", background);
}
