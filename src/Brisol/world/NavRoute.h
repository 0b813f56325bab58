#pragma once
#include <optional>
#include <vector>

#include "platform/Math.h"

/// The points of a map that automatic battle goes to one after the other while no monster is near.
class NavRoute {
public:
    void Fill(std::vector<Vec2> points) { *this = NavRoute(std::move(points)); }
    void Clear() { *this = {}; }
    /// After a fight it goes on with the nearest point, and only then with the next one.
    void SetMoveToNextNavigatorFlag(bool bMayAdvance) { m_bCanMoveToNextNavigator = bMayAdvance; }
    /// Where to go now; none at the end of the route, which counts as reached from twice that distance.
    std::optional<Vec2> MoveNextNavigator(Vec2 here, float reach);

    /// The point that it has given last, one way or the other.
    std::optional<Vec2> GetLastNavPoint() const { return m_lastSelectPoint; }

    /// Its place in the route; the first of those that are equally near, and none without any.
    std::optional<std::size_t> GetNearestNavPoint(Vec2 here) const;

    /// Points that GetNextNavPoint hasn't given yet.
    std::size_t GetCountNavPoint() const { return m_qNavPoint.size() - m_done; }
    /// For who only walks along it: each point once, from the first to the last.
    std::optional<Vec2> GetNextNavPoint();
    std::optional<Vec2> GetFristNavPoint() const;

    NavRoute() = default;

private:
    explicit NavRoute(std::vector<Vec2> points) : m_qNavPoint(std::move(points)) {}

    std::vector<Vec2> m_qNavPoint;
    std::size_t m_done = 0;  // points
    std::optional<Vec2> m_lastSelectPoint;
    bool m_bCanMoveToNextNavigator = true;
};
