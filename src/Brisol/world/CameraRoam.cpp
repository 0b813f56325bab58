/*
 * Moves the camera in one of three ways, chosen each frame by the mode: circling a pivot, flying
 * freely or following a path. Circling and flying share m_angles, pitch and yaw in degrees, so a
 * change between them keeps the direction. A path turns the eye directly and leaves those angles
 * alone. All of it runs on real time, not on the scene's scaled time.
 */
#include "Brisol/world/CameraRoam.h"

#include <glm/gtx/spline.hpp>

#include "Brisol/ui/InputMgr.h"
#include "platform/InputState.h"
#include "platform/SceneObject.h"
#include "platform/World.h"

namespace {

constexpr float kZoomRate = 8;
constexpr float kSteepest = 74;  // degrees up or down, while it circles
constexpr float kFastest = 500;
constexpr float kAxisPerPixel = 0.1f;

Vec3 ForwardOf(Vec2 angles) {
    return FromEuler({angles.x, angles.y, 0}) * Vec3(0, 0, 1);
}

}  // namespace

void CameraRoam::Fields(FieldVisitor& v) {
    v("m_FreeDistMin", m_FreeDistMin);
    v("m_FreeDistMax", m_FreeDistMax);
    v("viewMin", viewMin);
    v("viewMax", viewMax);
    v("rotationFactor", rotationFactor);
    v("pushFactor", pushFactor);
    v("half_RotationRate", half_RotationRate);
    v("Full_RotateRate", Full_RotateRate);
    v("Full_MoveRate", Full_MoveRate);
    v("offset", offset);
}

void CameraRoam::SetMode(RoamMode mode) {
    // A path started during another keeps the mode from before the first. From FullRoam, a way
    // there and then a way back thus end in FullRoam, not in PathMove.
    if (m_mode != RoamMode::PathMove) m_modeBefore = m_mode;
    m_mode = mode;
    // Every change of mode ends an automatic flight, which is why MoveTo sets this flag only after
    // its call of SetMode.
    m_isAutoMove = false;
    if (mode == RoamMode::HalfRoam) m_angles.x = 45;
}

void CameraRoam::LockView(bool bLock) {
    constexpr float kYaw = -72.45f;
    SetMode(bLock ? RoamMode::NormalReal : RoamMode::Normal);
    // Both distances are set, so the camera jumps there instead of gliding.
    m_goalDistance = m_distance = bLock ? m_FreeDistMax : m_FreeDistMin;
    if (!bLock) m_angles = {25.25f, kYaw};
}

void CameraRoam::SetDistance(float distance) {
    m_goalDistance = glm::clamp(distance, m_FreeDistMin, m_FreeDistMax);
}

float CameraRoam::FieldOfView() const {
    const float range = m_FreeDistMax - m_FreeDistMin;
    // With the defaults, a distance of 8 lies halfway between 4 and 12 and gives 50 degrees. A
    // range near zero would make the division useless, so it takes viewMax.
    return range < 0.1f ? viewMax : glm::mix(viewMin, viewMax, (m_distance - m_FreeDistMin) / range);
}

void CameraRoam::Update(SceneObject& eye, Vec3 pivot, const FrameTime& time) {
    const auto seconds = static_cast<float>(time.realDelta);
    if (m_mode == RoamMode::FullRoam)
        Fly(eye, seconds);
    else if (m_mode == RoamMode::PathMove)
        FollowPath(eye, seconds);
    else
        Circle(eye, pivot, seconds);
}

void CameraRoam::Turn(Vec2 rate) {
    const InputState& input = InputState::Get();
    if (!input.MouseHeld(InputState::Right)) return;
    const Vec2 way = input.MouseMove() * kAxisPerPixel;  // in pixels, down is positive
    // Ten pixels to the right at a rate of 5 add 10 * 0.1 * 5 = 5 degrees of yaw.
    m_angles += Vec2(way.y * rate.x, way.x * rate.y);
}

void CameraRoam::Circle(SceneObject& eye, Vec3 pivot, float seconds) {
    Turn(m_mode == RoamMode::HalfRoam ? Vec2(glm::clamp(half_RotationRate, 0.0f, 15.0f))
                                      : Vec2(pushFactor, rotationFactor / kDegree));
    m_angles.x = glm::clamp(m_angles.x, -kSteepest, kSteepest);
    // The exponential makes the glide independent of the frame rate: 0.1 seconds close about 55%
    // of the gap, whether in one frame or in two.
    m_distance += (m_goalDistance - m_distance) * (1 - std::exp(-kZoomRate * seconds));
    eye.SetWorldPosition(pivot + Vec3(0, offset, 0) - ForwardOf(m_angles) * m_distance);
    eye.SetEuler({m_angles, 0});
}

void CameraRoam::MoveTo(Vec3 place, Quat turn, float speed) {
    SetMode(RoamMode::FullRoam);
    m_isAutoMove = true;
    m_goal = place;
    m_angles = Vec2(ToEuler(turn));
    // The speed outlasts the flight and then applies to the keys. The wheel can change it on the
    // way.
    Full_MoveRate = glm::clamp(speed, 0.0f, kFastest);
}

void CameraRoam::Fly(SceneObject& eye, float seconds) {
    const InputState& input = InputState::Get();
    Full_MoveRate = glm::clamp(Full_MoveRate + input.Wheel(), 0.0f, kFastest);
    const float step = Full_MoveRate * seconds;
    Vec3 place = eye.WorldPosition();
    if (m_isAutoMove) {
        const Vec3 way = m_goal - place;
        const float left = glm::length(way);
        // At 10 metres a second and 0.02 seconds a frame, the flight ends with at most 0.2 metres
        // left. Since `left` must exceed `step`, the division below never meets a zero length.
        m_isAutoMove = left > step;
        if (m_isAutoMove) place += way * (step / left);
    } else if (!HotKeyManager::GetInstance()->IsPass() &&
               InputMgr::GetUIFocusType() != InputMgr::eUIFocusType_Inputing) {
        Turn(Vec2(Full_RotateRate));
        m_angles.x = glm::clamp(m_angles.x, -89.0f, 89.0f);
        // Gives 1, -1 or 0; both keys together cancel out.
        const auto pressed = [&input](Key forth, Key back) {
            return static_cast<float>(input.KeyHeld(forth)) - static_cast<float>(input.KeyHeld(back));
        };
        // Forwards follows the pitch, while sideways uses the yaw alone and so stays level.
        place += (ForwardOf(m_angles) * pressed(Key::W, Key::S) +
                  FromEuler({0, m_angles.y, 0}) * Vec3(pressed(Key::D, Key::A), 0, 0) +
                  Vec3(0, pressed(Key::E, Key::Q), 0)) *
                 step;
    }
    eye.SetWorldPosition(place);
    eye.SetEuler({m_angles, 0});
}

bool CameraRoam::StartPathMove(std::string_view path, Vec3 lookTarget, Delegate<void()> done, bool bReverse,
                               float seconds, Curve ease) {
    const SceneObject* way = World::Get().Find(path);
    // The spline needs at least one stretch between two points. On failure the mode and any
    // running path stay as they were.
    if (!way || way->ChildCount() < 2) return false;
    SetMode(RoamMode::PathMove);
    m_path = {{}, lookTarget, std::move(done), bReverse, true, seconds, 0, std::move(ease)};
    for (std::size_t i = 0; i < way->ChildCount(); ++i)
        m_path.points.push_back(way->Child(i)->WorldPosition());
    return true;
}

void CameraRoam::FollowPath(SceneObject& eye, float seconds) {
    m_path.passed += seconds;
    // A duration of 0 goes straight to the end, without a division by zero.
    const float part = m_path.passed < m_path.seconds ? m_path.passed / m_path.seconds : 1;
    const float eased = m_path.ease.keys.empty() ? part : glm::clamp(m_path.ease.At(part), 0.0f, 1.0f);
    const std::vector<Vec3>& points = m_path.points;
    const int last = static_cast<int>(points.size()) - 1;
    const float at = (m_path.isReverse ? 1 - eased : eased) * static_cast<float>(last);
    // Of five points `last` is 4: half the way gives stretch 2 at fraction 0, the end gives
    // stretch 3 at fraction 1. The limit keeps point(from + 1) a real point at the end.
    const int from = std::min(static_cast<int>(at), last - 1);
    // Beyond either end the outermost point is repeated, as the spline also asks for a neighbour
    // on each side of its stretch.
    const auto point = [&](int i) { return points[static_cast<std::size_t>(std::clamp(i, 0, last))]; };
    const Vec3 place = glm::catmullRom(point(from - 1), point(from), point(from + 1), point(from + 2),
                                       at - static_cast<float>(from));
    eye.SetWorldPosition(place);
    const Vec3 way = m_path.lookTarget - place;
    // Straight above or below the target the view would be parallel to the up vector and have no
    // defined turn, so the last rotation stays.
    if (glm::length(Vec2(way.x, way.z)) > 1e-3f)
        eye.SetWorldRotation(glm::quatLookAtLH(glm::normalize(way), Vec3(0, 1, 0)));
    // The exchange lets the ending happen once, although after the way there the mode stays
    // PathMove and this runs on each frame.
    if (part < 1 || !std::exchange(m_path.isUnderWay, false)) return;
    if (m_path.isReverse)
        SetMode(m_modeBefore);
    else if (const Delegate<void()> done = std::exchange(m_path.done, {}))
        done();
}
