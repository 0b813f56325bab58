#pragma once
#include <string_view>
#include <vector>

#include "platform/Curve.h"
#include "platform/Delegate.h"
#include "platform/FrameTime.h"
#include "platform/Math.h"

class FieldVisitor;
class SceneObject;

enum class RoamMode {
    NormalReal,  // the player's view: it follows from a fixed side
    Normal,      // follows, and turns with the mouse
    HalfRoam,    // circles round the player, closer by
    FullRoam,    // flies freely
    PathMove,    // moves along a path
};

/// How the main camera moves when it isn't bound to the player's view: for developers and for scripts. It
/// turns while the right mouse button is held.
class CameraRoam {
public:
    // What a scene can set; angles are degrees.
    float m_FreeDistMin = 4, m_FreeDistMax = 12;     // metres from what it follows
    float viewMin = 40, viewMax = 60;                // the field of view there
    float rotationFactor = 0.2f, pushFactor = 2.2f;  // while it follows: turned and tilted by the mouse
    float half_RotationRate = 5, Full_RotateRate = 2;
    float Full_MoveRate = 10;  // metres a second
    float offset = 0;          // metres above what it follows
    void Fields(FieldVisitor& v);

    RoamMode Mode() const { return m_mode; }
    void SetMode(RoamMode mode);
    /// The player's view again, or one that can be turned, from near and far into the land.
    void LockView(bool bLock);
    bool IsLockView() const { return m_mode == RoamMode::NormalReal; }

    /// Flies there by itself and stays. The speed is in metres a second.
    void MoveTo(Vec3 place, Quat turn, float speed);
    /// Moves past the children of the scene's object of that name, while it looks at the target. The curve
    /// says which part of the way is done after which part of the time; without keys the speed is even. After
    /// the way back the camera is as it was before; after the way there `done` is called. False without such
    /// a path.
    bool StartPathMove(std::string_view path, Vec3 lookTarget, Delegate<void()> done, bool bReverse,
                       float seconds, Curve ease = {});

    /// Metres from what it looks at, while it circles.
    float Distance() const { return m_goalDistance; }
    void SetDistance(float distance);
    float FieldOfView() const;
    /// Where the player's view looks, so that the others begin there: pitch and yaw in degrees.
    void SetAngles(Vec2 angles) { m_angles = angles; }

    /// Moves the eye; `pivot` is what the player's view looks at.
    void Update(SceneObject& eye, Vec3 pivot, const FrameTime& time);

private:
    void Turn(Vec2 rate);
    void Circle(SceneObject& eye, Vec3 pivot, float seconds);
    void Fly(SceneObject& eye, float seconds);
    void FollowPath(SceneObject& eye, float seconds);

    RoamMode m_mode = RoamMode::NormalReal, m_modeBefore = RoamMode::NormalReal;
    Vec2 m_angles{45, 0};
    float m_distance = 12, m_goalDistance = 12;

    bool m_isAutoMove = false;
    Vec3 m_goal{0};

    struct Path {
        std::vector<Vec3> points;
        Vec3 lookTarget{0};
        Delegate<void()> done;
        bool isReverse = false, isUnderWay = false;
        float seconds = 0, passed = 0;
        Curve ease;
    };
    Path m_path;
};
