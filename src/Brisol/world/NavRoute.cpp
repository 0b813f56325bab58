#include "Brisol/world/NavRoute.h"

#include <algorithm>

std::optional<Vec2> NavRoute::GetNextNavPoint() {
    return m_done < m_qNavPoint.size() ? std::optional(m_qNavPoint[m_done++]) : std::nullopt;
}
std::optional<Vec2> NavRoute::GetFristNavPoint() const {
    return m_qNavPoint.empty() ? std::nullopt : std::optional(m_qNavPoint.front());
}

std::optional<Vec2> NavRoute::MoveNextNavigator(Vec2 here, float reach) {
    const auto nearest = std::min_element(m_qNavPoint.begin(), m_qNavPoint.end(), [here](Vec2 a, Vec2 b) {
        return glm::distance(a, here) < glm::distance(b, here);
    });
    if (nearest == m_qNavPoint.end()) return std::nullopt;
    if (!std::exchange(m_bCanMoveToNextNavigator, true)) return *nearest;
    if (const auto next = nearest + 1; next != m_qNavPoint.end()) return *next;
    if (glm::distance(*nearest, here) < 2 * reach) return std::nullopt;
    return *nearest;
}
