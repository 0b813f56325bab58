#include "Brisol/world/Walker.h"

#include "PellorEngine/AStar.h"
#include "PellorEngine/MathEx.h"
#include "PellorEngine/scenes/SceneManager.h"

namespace {

constexpr float kTurnSpeed = 720;  // degrees a second

}  // namespace

bool Walker::MoveTo(Vec2 goal, float stopBefore) {
    AStar::Path way = SceneManager::GetInstance()->FindPath(Here(), goal);
    m_findStyle = way.result;
    m_path = std::move(way.points);
    m_isSteered = false;
    const bool isReachable = !m_path.empty();
    // The last pieces that lie within that distance aren't walked.
    while (stopBefore > 0 && !m_path.empty()) {
        const Vec2 before = m_path.size() > 1 ? m_path[m_path.size() - 2] : Here(),
                   leg = m_path.back() - before;
        const float length = glm::length(leg);
        if (length > stopBefore) {
            m_path.back() -= leg * (stopBefore / length);
            break;
        }
        stopBefore -= length;
        m_path.pop_back();
    }
    return isReachable;
}

bool Walker::RollTo(Vec2 goal) {
    AStar::Path way = SceneManager::GetInstance()->FindNear(Here(), goal);
    m_findStyle = way.result;
    m_path = std::move(way.points);
    m_isSteered = false;
    return !m_path.empty();
}

void Walker::Steer(Vec2 direction) {
    m_path = SceneManager::GetInstance()->Steer(Here(), direction);
    m_isSteered = true;
    if (m_path.empty() && direction != Vec2(0)) m_goalHeading = MathEx::HeadingOf(direction);
}

void Walker::Warp(Vec2 place) {
    if (!std::isfinite(place.x + place.y)) return;  // a server's mistake
    Stop();
    m_position.x = place.x;
    m_position.z = place.y;
    StandOnGround();
}

bool Walker::Move(Vec2 way) {
    constexpr float kStep = AStar::kCell / 2;
    const Vec2 from = Here();
    const float steps = std::max(std::ceil(glm::length(way) / kStep), 1.0f);
    float done = 0;
    while (done < steps && !SceneManager::GetInstance()->IsBlock(from + way * ((done + 1) / steps))) ++done;
    const Vec2 reached = from + way * (done / steps);
    m_position.x = reached.x;
    m_position.z = reached.y;
    StandOnGround();
    return done == steps;
}

void Walker::Slide(double seconds) {
    if (m_pushLasts <= 0) return;
    const auto share = static_cast<float>(std::min(seconds / m_pushLasts, 1.0));
    const Vec2 way = m_push * share;
    m_push -= way;
    m_pushLasts = Move(way) ? m_pushLasts - seconds : 0;
}

void Walker::LookAt(Vec2 place) {
    if (place != Here()) m_goalHeading = MathEx::HeadingOf(place - Here());
}

float Walker::RemainingDistance() const {
    float distance = 0;
    Vec2 from = Here();
    for (const Vec2& point : m_path) distance += glm::distance(std::exchange(from, point), point);
    return distance;
}

void Walker::StandOnGround() {
    if (const auto height = SceneManager::GetInstance()->GetTerrainHeight(Here())) m_position.y = *height;
}

void Walker::Step(double seconds) {
    m_steps = true;
    const Vec2 from = Here();
    auto left = speed * static_cast<float>(seconds);
    auto next = m_path.begin();
    for (; next != m_path.end() && left > 0; ++next) {
        const Vec2 leg = *next - Here();
        const float length = glm::length(leg);
        if (length > 1e-4f) m_goalHeading = MathEx::HeadingOf(leg);
        const Vec2 reached = length > left ? Here() + leg * (left / length) : *next;
        m_position.x = reached.x;
        m_position.z = reached.y;
        left -= length;
        if (left < 0) break;
    }
    m_path.erase(m_path.begin(), next);
    m_hasMoved = Here() != from;
}

void Walker::Update(double seconds) {
    m_hasMoved &= std::exchange(m_steps, false);
    Slide(seconds);
    m_wasSteered = std::exchange(m_isSteered, false);
    if (m_wasSteered) m_path.clear();
    StandOnGround();
    const float turn = std::remainder(m_goalHeading - m_heading, 360.0f),
                most = kTurnSpeed * static_cast<float>(seconds);
    m_heading = std::remainder(m_heading + glm::clamp(turn, -most, most), 360.0f);
}
