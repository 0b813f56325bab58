/*
 * Moves a creature over the ground along m_path, and turns, pushes and lifts it. MoveTo, RollTo
 * and Steer replace the path, Step walks along it, and Update then handles the push, the height
 * and the turn. In a frame Step belongs before Update, which uses up the note that a step was
 * made. Steering lasts until the next Update and must be given anew for each.
 */
#include "Brisol/world/Walker.h"

#include "PellorEngine/AStar.h"
#include "PellorEngine/MathEx.h"
#include "PellorEngine/scenes/SceneManager.h"

namespace {

constexpr float kRotAngleDelta = 8, kSteered = 12;  // shares of the turn a second, and how much faster

}  // namespace

bool Walker::MoveTo(Vec2 goal, float stopBefore) {
    AStar::Path way = SceneManager::GetInstance()->FindPath(Here(), goal);
    m_findStyle = way.result;
    m_path = std::move(way.points);
    m_isSteered = m_isRoll = false;
    // This is asked before the path is shortened. Who already stands within stopBefore gets an
    // empty path but still true.
    const bool isReachable = !m_path.empty();
    CheckValidRadius(stopBefore);
    return isReachable;
}

// Cuts the radius off the end, measured along the path and not in a straight line. With legs of 3
// and 2 metres and a radius of 4, the last leg goes entirely and the first keeps 1 metre.
void Walker::CheckValidRadius(float radius) {
    while (radius > 0 && !m_path.empty()) {
        const Vec2 before = m_path.size() > 1 ? m_path[m_path.size() - 2] : Here(),
                   leg = m_path.back() - before;
        const float length = glm::length(leg);
        if (length > radius) {
            m_path.back() -= leg * (radius / length);
            break;
        }
        radius -= length;
        m_path.pop_back();
    }
}

std::vector<Vec2> Walker::GetSyncPoints() const {
    const SceneManager& scenes = *SceneManager::GetInstance();
    const auto tileAt = [](Vec2 place) {
        return SceneManager::BlockToWorldSpace(SceneManager::WorldSpaceToBlock(place));
    };
    std::vector<Vec2> tiles{tileAt(Here())};
    Vec2 from = Here();
    for (const Vec2& point : m_path) {
        const Vec2 way = point - from;
        // The longer axis sets the number of steps, so that none goes farther than one cell on
        // either axis. A way of 3 cells by 1 takes 3 steps.
        const float steps = std::ceil(std::max(std::abs(way.x), std::abs(way.y)) / AStar::kCell);
        for (float step = 1; step <= steps; ++step) {
            const Vec2 before = tiles.back(), tile = tileAt(from + way * (step / steps));
            // No slanting step cuts a corner.
            const Vec2 alongX(tile.x, before.y), alongY(before.x, tile.y);
            const bool slants = tile.x != before.x && tile.y != before.y;
            // A tile is put in between only if exactly one of the two at the corner is blocked,
            // and it is the free one. If both are free or both blocked, the slanting step stays.
            if (slants && scenes.IsBlock(alongX) != scenes.IsBlock(alongY))
                tiles.push_back(scenes.IsBlock(alongX) ? alongY : alongX);
            if (tile != before) tiles.push_back(tile);
        }
        from = point;
    }
    return tiles;
}

// It turns half a cell before it has come to the next one.
void Walker::GoByTiles() {
    const std::vector<Vec2> tiles = GetSyncPoints();
    // The first tile is where it stands and the last gives way to the exact goal, so fewer than
    // three leave nothing to smooth.
    if (m_findStyle != AStar::eFindResult::eFR_Curve || m_isSteered || tiles.size() < 3) return;
    // The goal has to be read before m_path is overwritten.
    const Vec2 goal = Goal();
    m_path = {tiles[1]};
    // Five tiles, 0 to 4, give tile 1, the middle of 2 and 3, the middle of 3 and 4, and then the
    // goal.
    for (std::size_t i = 2; i + 1 < tiles.size(); ++i) m_path.push_back((tiles[i] + tiles[i + 1]) / 2.0f);
    m_path.push_back(goal);
}

bool Walker::RollTo(Vec2 goal) {
    AStar::Path way = SceneManager::GetInstance()->FindNear(Here(), goal);
    m_findStyle = way.result;
    m_path = std::move(way.points);
    m_isSteered = false;
    // GoRound reads this: a roll that meets something blocked ends there and looks for no other
    // way.
    m_isRoll = true;
    return !m_path.empty();
}

void Walker::Steer(Vec2 direction) {
    m_path = SceneManager::GetInstance()->Steer(Here(), direction);
    m_isSteered = true;
    m_isRoll = false;
    // With no way in that direction it still turns there. A direction of zero leaves the heading
    // as it is.
    if (m_path.empty() && direction != Vec2(0)) m_goalHeading = MathEx::HeadingOf(direction);
}

void Walker::Warp(Vec2 place) {
    // The sum is finite only if both coordinates are, so one test covers both.
    if (!std::isfinite(place.x + place.y)) return;  // a server's mistake
    Stop();
    ++m_warps;
    m_position.x = place.x;
    m_position.z = place.y;
    VerifyPos();
}

// Tests places at most half a cell apart, the end among them but not the start. If one is blocked,
// `to` becomes the last free place before it: with 5 steps and the fourth blocked, three fifths of
// the way. If the first is blocked, `to` is the start.
bool GoThroughCheck(Vec2 from, Vec2& to) {
    constexpr float kStep = AStar::kCell / 2;
    const Vec2 way = to - from;
    // At least one step, so that even a way of no length tests its end and nothing is divided by
    // 0.
    const float steps = std::max(std::ceil(glm::length(way) / kStep), 1.0f);
    float done = 0;
    while (done < steps && !SceneManager::GetInstance()->IsBlock(from + way * ((done + 1) / steps))) ++done;
    if (done == steps) return true;
    to = from + way * (done / steps);
    return false;
}

bool Walker::Move(Vec2 way) {
    Vec2 reached = Here() + way;
    const bool isFree = GoThroughCheck(Here(), reached);
    m_position.x = reached.x;
    m_position.z = reached.y;
    VerifyPos();
    return isFree;
}

// What strikes a wall on its flight falls down there.
void Walker::Slide(double seconds) {
    if (m_pushLasts <= 0) return;
    // The rest of the push is spread over the rest of its time, which keeps the speed even. With 6
    // metres and 0.3 seconds left, a frame of 0.1 moves it 2 metres. The limit of 1 keeps a long
    // last frame from going too far.
    const auto share = static_cast<float>(std::min(seconds / m_pushLasts, 1.0));
    const Vec2 way = m_push * share;
    // At a wall the rest of the push is dropped, but its time runs on, so the arc below still
    // comes down to the ground.
    m_push = Move(way) ? m_push - way : Vec2(0);
    m_pushLasts -= seconds;
    const auto left = static_cast<float>(std::max(m_pushLasts, 0.0) / m_pushTakes);
    // A parabola: 0 at the start and at the end, and the full m_pushHeight when half the time is
    // left.
    m_above = m_pushHeight * 4 * left * (1 - left);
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

std::optional<double> Walker::SyncTotalTime() const {
    if (m_path.empty()) return std::nullopt;
    return double{RemainingDistance()} / AStar::kCell * CalcTimePerTile();
}

void Walker::GoRound() {
    // Read before the path is cleared, since the new search needs it.
    const Vec2 goal = Goal();
    m_path.clear();
    if (!m_isSteered && !m_isRoll) MoveTo(goal);
}

void Walker::VerifyPos() {
    // Where the terrain gives no height the old one stays.
    if (const auto height = SceneManager::GetInstance()->GetTerrainHeight(Here())) m_position.y = *height;
}

void Walker::Step(double seconds) {
    m_steps = true;
    const Vec2 from = Here();
    auto left = speed * static_cast<float>(seconds);
    auto next = m_path.begin();
    // One step may pass several points. With 3 metres to go and points 1 and then 4 metres apart,
    // it reaches the first and goes 2 metres towards the second.
    for (; next != m_path.end() && left > 0; ++next) {
        const Vec2 leg = *next - Here();
        const float length = glm::length(leg);
        // A leg of almost no length gives no usable direction, so the old heading stays.
        if (length > 1e-4f) m_goalHeading = MathEx::HeadingOf(leg);
        Vec2 reached = length > left ? Here() + leg * (left / length) : *next;
        // Out of a blocked place it gets in any case.
        const bool isFree = SceneManager::GetInstance()->IsBlock(Here()) || GoThroughCheck(Here(), reached);
        m_position.x = reached.x;
        m_position.z = reached.y;
        if (!isFree) {
            GoRound();
            // GoRound has replaced the path, so the old iterator is no longer valid. Starting at
            // begin() also lets the erase below remove nothing from the new path.
            next = m_path.begin();
            break;
        }
        left -= length;
        // Below 0 the point wasn't reached; leaving before ++next keeps it in the path.
        if (left < 0) break;
    }
    m_path.erase(m_path.begin(), next);
    m_hasMoved = Here() != from;
    if (m_hasMoved) m_movingHeading = MathEx::HeadingOf(Here() - from);
}

void Walker::Update(double seconds) {
    // Without a Step since the last Update, m_hasMoved becomes false here, so it doesn't outlast
    // the movement.
    m_hasMoved &= std::exchange(m_steps, false);
    Slide(seconds);
    // Turn still needs to know that this frame was steered, so the flag is moved to m_wasSteered
    // and not just cleared.
    m_wasSteered = std::exchange(m_isSteered, false);
    if (m_wasSteered) m_path.clear();
    VerifyPos();
    Turn(static_cast<float>(seconds));
}

// The longer it turns to one side the larger its steps are.
void Walker::Turn(float seconds) {
    constexpr float kAnotherWay = 1;  // degrees
    // std::remainder gives the shorter way round, so 350 and 10 are 20 degrees apart. A goal that
    // shifts by no more than a degree doesn't start the turn afresh.
    if (std::abs(std::remainder(m_goalHeading - m_turnsTo, 360.0f)) > kAnotherWay) m_turned = 0;
    m_turnsTo = m_goalHeading;
    // The share grows by 8 a second: frames of 0.02 seconds turn it by 0.16 and then 0.32 of what
    // is left. When steered the first such frame would give 1.92, which is cut to 1, so it faces
    // the goal at once.
    m_turned = std::min(m_turned + kRotAngleDelta * seconds * (m_wasSteered ? kSteered : 1), 1.0f);
    m_heading =
        std::remainder(m_heading + std::remainder(m_goalHeading - m_heading, 360.0f) * m_turned, 360.0f);
}
