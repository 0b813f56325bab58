#pragma once
#include <optional>
#include <vector>

#include "PellorEngine/AStar.h"
#include "platform/Math.h"

/// Where somebody is in the scene and looks, and how they walk there: players, monsters and people alike.
/// Places are x and z of the world; the height is the ground's.
class Walker {
public:
    float speed = 5;  // metres a second

    Vec3 Position() const { return m_position + Vec3(0, m_above, 0); }
    /// Degrees, 0 looks along z, 90 along x.
    float Heading() const { return m_heading; }
    /// Where it is turning to.
    float GoalHeading() const { return m_goalHeading; }
    /// The same as a way of a metre.
    Vec2 Forward() const { return {std::sin(m_heading * kDegree), std::cos(m_heading * kDegree)}; }

    /// Walks there round everything in the way, and stops that far from it. False when there is no way.
    bool MoveTo(Vec2 goal, float stopBefore = 0);
    /// The way ends where so many metres of it are left.
    void CheckValidRadius(float radius);
    /// The cells of the way that is left, by their middles: the first one is that below its feet.
    std::vector<Vec2> GetSyncPoints() const;
    /// A way round things leads from cell to cell from now on, as if it couldn't see farther.
    void GoByTiles();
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
    /// How often that has happened.
    int Warps() const { return m_warps; }
    /// Shifts it as far as the ground is free, in short steps: fences are thin. False when something is in
    /// the way.
    bool Move(Vec2 way);
    /// Something shoves it that way, within so many seconds. It may fly, and rises so high on the way.
    void Push(Vec2 way, double seconds, float height = 0) {
        m_push = way;
        m_pushTakes = m_pushLasts = seconds;
        m_pushHeight = height;
        m_above = 0;
    }
    bool IsPushed() const { return m_pushLasts > 0; }
    void TurnTo(float degrees) { m_heading = m_goalHeading = degrees; }
    void LookAt(Vec2 place);

    bool IsMoving() const { return m_hasMoved || !m_path.empty(); }
    /// Degrees until it looks where it shall.
    float AngleToTurn() const { return std::abs(std::remainder(m_goalHeading - m_heading, 360.0f)); }
    /// By hand, not to a place.
    bool IsSteered() const { return m_wasSteered; }
    /// Of the way that is left.
    float RemainingDistance() const;
    /// Seconds that it needs from one cell to the next; for a slanting step it is so much longer.
    double CalcTimePerTile() const { return double{AStar::kCell} / std::max(speed, 0.1f); }
    /// The seconds that the way takes; none when it stands.
    std::optional<double> SyncTotalTime() const;
    /// Where it has gone to last, as degrees; see Heading.
    float MovingHeading() const { return m_movingHeading; }
    /// Where the way ends, or the place itself.
    Vec2 Goal() const { return m_path.empty() ? Here() : m_path.back(); }

    /// Goes on along its way. In a frame without it, it stands and the way waits.
    void Step(double seconds);
    /// In each frame, after that: turns, and stays on the ground.
    void Update(double seconds);

private:
    /// Something has come to stand in its way.
    void GoRound();
    Vec2 Here() const { return {m_position.x, m_position.z}; }
    /// Puts it on the ground where it is.
    void VerifyPos();
    void Slide(double seconds);
    void Turn(float seconds);

    Vec3 m_position{0};
    float m_above = 0;  // the ground, while it flies
    float m_heading = 0, m_goalHeading = 0, m_movingHeading = 0;
    float m_turnsTo = 0, m_turned = 0;  // and how far in the next step, 0 to 1
    std::vector<Vec2> m_path;           // still to visit
    AStar::eFindResult m_findStyle = AStar::eFindResult::eFR_Block;
    bool m_isSteered = false;                       // in this frame
    bool m_wasSteered = false, m_hasMoved = false;  // in the last one
    bool m_steps = false;
    int m_warps = 0;
    bool m_isRoll = false;                    // which leads round nothing
    Vec2 m_push{0};                           // metres that are left
    double m_pushTakes = 0, m_pushLasts = 0;  // seconds in all, and that are left
    float m_pushHeight = 0;
};

/// Whether somebody gets straight from one free place to another. If not, the second becomes the last one
/// that he reaches. Fences are thin, and one may have come to stand there since a way was found.
bool GoThroughCheck(Vec2 from, Vec2& to);
