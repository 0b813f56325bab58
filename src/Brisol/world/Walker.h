#pragma once
#include <vector>

#include "PellorEngine/AStar.h"
#include "platform/Math.h"

/// Where somebody is in the scene and looks, and how they walk there: players, monsters and people alike.
/// Places are x and z of the world; the height is the ground's.
class Walker {
public:
    float speed = 5;  // metres a second

    Vec3 Position() const { return m_position; }
    /// Degrees, 0 looks along z, 90 along x.
    float Heading() const { return m_heading; }

    /// Walks there round everything in the way, and stops that far from it. False when there is no way.
    bool MoveTo(Vec2 goal, float stopBefore = 0);
    /// The same for a roll, which leads round things but not round walls.
    bool RollTo(Vec2 goal);
    /// How the last way to a place leads there.
    AStar::eFindResult FindStyle() const { return m_findStyle; }
    /// Walks in a direction of the world, sliding along walls. Call it in each frame in which it holds.
    void Steer(Vec2 direction);
    void Stop() {
        m_path.clear();
        m_hasMoved = false;
    }
    /// Is there at once, and stands.
    void Warp(Vec2 place);
    /// Shifts it as far as the ground is free, in short steps: fences are thin. False when something is in
    /// the way.
    bool Move(Vec2 way);
    /// Something shoves it that way, within so many seconds.
    void Push(Vec2 way, double seconds) {
        m_push = way;
        m_pushLasts = seconds;
    }
    void TurnTo(float degrees) { m_heading = m_goalHeading = degrees; }
    void LookAt(Vec2 place);

    bool IsMoving() const { return m_hasMoved || !m_path.empty(); }
    /// Degrees until it looks where it shall.
    float AngleToTurn() const { return std::abs(std::remainder(m_goalHeading - m_heading, 360.0f)); }
    /// By hand, not to a place.
    bool IsSteered() const { return m_wasSteered; }
    /// Of the way that is left.
    float RemainingDistance() const;
    /// Where the way ends, or the place itself.
    Vec2 Goal() const { return m_path.empty() ? Here() : m_path.back(); }

    /// Goes on along its way. In a frame without it, it stands and the way waits.
    void Step(double seconds);
    /// In each frame, after that: turns, and stays on the ground.
    void Update(double seconds);

private:
    Vec2 Here() const { return {m_position.x, m_position.z}; }
    void StandOnGround();
    void Slide(double seconds);

    Vec3 m_position{0};
    float m_heading = 0, m_goalHeading = 0;
    std::vector<Vec2> m_path;  // still to visit
    AStar::eFindResult m_findStyle = AStar::eFindResult::eFR_Block;
    bool m_isSteered = false;                       // in this frame
    bool m_wasSteered = false, m_hasMoved = false;  // in the last one
    bool m_steps = false;
    Vec2 m_push{0};          // metres that are left
    double m_pushLasts = 0;  // seconds
};
