/*
 * Leads along a list of points in two independent ways. GetNextNavPoint counts through them with
 * m_done, while MoveNextNavigator chooses by distance and leaves that count alone; both note their
 * choice in m_lastSelectPoint.
 */
#include "Brisol/world/NavRoute.h"

#include <algorithm>

#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"

std::optional<Vec2> NavRoute::GetNextNavPoint() {
    if (m_done == m_qNavPoint.size()) return std::nullopt;
    return m_lastSelectPoint = m_qNavPoint[m_done++];
}
std::optional<Vec2> NavRoute::GetFristNavPoint() const {
    return m_qNavPoint.empty() ? std::nullopt : std::optional(m_qNavPoint.front());
}

std::optional<std::size_t> NavRoute::GetNearestNavPoint(Vec2 here) const {
    const auto nearest = std::min_element(m_qNavPoint.begin(), m_qNavPoint.end(), [here](Vec2 a, Vec2 b) {
        return glm::distance(a, here) < glm::distance(b, here);
    });
    if (nearest == m_qNavPoint.end()) return std::nullopt;
    return static_cast<std::size_t>(nearest - m_qNavPoint.begin());
}

std::optional<Vec2> NavRoute::MoveNextNavigator(Vec2 here, float reach) {
    const auto nearest = GetNearestNavPoint(here);
    if (!nearest) return std::nullopt;
    const bool hasNext = *nearest + 1 < m_qNavPoint.size();
    // A false flag holds for one call, which gives the nearest point itself; the next call goes on
    // again.
    const bool goesOn = std::exchange(m_bCanMoveToNextNavigator, true);
    if (!goesOn && GlobleConfig::m_bLogAttackInfo) DebugCustom::LogError("标记为可以使用新的路点");
    const Vec2 point = m_qNavPoint[goesOn && hasNext ? *nearest + 1 : *nearest];
    // With a reach of 3, the last point is given until it is less than 6 away.
    if (goesOn && !hasNext && glm::distance(point, here) < 2 * reach) return std::nullopt;
    return m_lastSelectPoint = point;
}
