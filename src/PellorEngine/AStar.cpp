/*
 * Finds ways over a map that is cut into free and blocked cells. Each cell counts what blocks it,
 * and Block copies the outcome into two bit tables, one by rows and one by columns, in which Jump
 * looks at up to 64 cells at once. FindPath tries the straight line, then SearchWay, and has
 * Shorten straighten the result; TryLineTestNoNull does the same with the smaller SearchNear, and
 * TryLineTest only looks for the next step. SearchWay keeps its marks in nodes shared by all its
 * searches, so two of them can't run at the same time on one object.
 */
#include "PellorEngine/AStar.h"

#include <bit>
#include <queue>

namespace {

constexpr float kDiagonal = 1.41421356f;

// The cost of a way over free cells, in cells.
float Distance(glm::ivec2 a, glm::ivec2 b) {
    // Diagonal steps cover the shorter side and straight ones the rest: 3 by 1 cells cost 3 +
    // 0.414 = 3.414. Blocked cells only make a way longer, so as a guess of what is left this is
    // never too high.
    const glm::ivec2 way = glm::abs(b - a);
    return static_cast<float>(std::max(way.x, way.y)) +
           (kDiagonal - 1) * static_cast<float>(std::min(way.x, way.y));
}

}  // namespace

// Each line has a blocked cell before and after it, and there is a blocked line on either side, so
// Jump needs no test for the border. 100 cells take 102 bits and so (102 + 63) / 64 = 2 words. The
// spare bits at the end must stay blocked too.
AStar::Lines::Lines(int lines, int cells)
    : words(static_cast<std::size_t>(cells + 2 + 63) / 64),
      bits(static_cast<std::size_t>(lines + 2) * words, ~std::uint64_t{0}) {}

void AStar::Lines::Set(int line, int cell, bool isBlocked) {
    const auto bit = static_cast<std::size_t>(cell + 1);
    std::uint64_t& word = bits[static_cast<std::size_t>(line + 1) * words + bit / 64];
    const std::uint64_t mask = std::uint64_t{1} << (bit % 64);
    word = isBlocked ? word | mask : word & ~mask;
}

// The next cell of the line, in steps of 1 or -1, from which a way can turn round a corner, or the goal; -1
// when the line ends before. A corner is where the cell beside the line is free and the one before that is
// blocked.
int AStar::Lines::Jump(int line, int from, int step, int goal) const {
    const std::uint64_t* own = Line(line);
    const std::uint64_t* sides[] = {Line(line - 1), Line(line + 1)};
    const int start = from + 1 + step;
    const auto corners = [&](const std::uint64_t* side, std::size_t word) {
        // Moves the bits by one in the direction of the step, so that each bit tells of the cell
        // passed just before it. The bit that falls out of one word has to come in from its
        // neighbour.
        const std::uint64_t before = step > 0
                                         ? side[word] << 1 | (word > 0 ? side[word - 1] >> 63 : 1)
                                         : side[word] >> 1 | (word + 1 < words ? side[word + 1] : 1) << 63;
        return ~side[word] & before;
    };
    // Hides from itself and what lies behind it. This matters only in the first word; later ones
    // count whole.
    std::uint64_t mask =
        step > 0 ? ~std::uint64_t{0} << (start % 64) : ~std::uint64_t{0} >> (63 - start % 64);
    // A step of -1 becomes the largest size_t, and adding that wraps round to the word before.
    for (auto word = static_cast<std::size_t>(start) / 64;; word += static_cast<std::size_t>(step)) {
        // From cell 3 with step 1, beside a line where cell 5 is blocked and cell 6 free, the
        // corner is at bit 7, and the result is 7 - 1 = cell 6.
        std::uint64_t stops = own[word] | corners(sides[0], word) | corners(sides[1], word);
        if (goal >= 0 && static_cast<std::size_t>(goal + 1) / 64 == word)
            stops |= std::uint64_t{1} << ((goal + 1) % 64);
        stops &= mask;
        mask = ~std::uint64_t{0};
        if (stops == 0) continue;  // the blocked cells around all end it
        const int bit = step > 0 ? std::countr_zero(stops) : 63 - std::countl_zero(stops);
        // A blocked cell ends the line even if a corner or the goal has the same bit. The last - 1
        // takes away the blocked cell in front of the line.
        return own[word] >> bit & 1 ? -1 : static_cast<int>(word) * 64 + bit - 1;
    }
}

// Each count starts at 1, and cells that are free go down to 0 through Block, which clears their
// bits too. m_nodes takes its size from m_blocks, so m_blocks has to be declared first in the
// class.
AStar::AStar(Vec2 corner, glm::ivec2 cells, const std::function<bool(Vec2)>& isBlocked)
    : m_corner(corner),
      m_cells(cells),
      m_blocks(static_cast<std::size_t>(cells.x) * static_cast<std::size_t>(cells.y), 1),
      m_rows(cells.y, cells.x),
      m_columns(cells.x, cells.y),
      m_nodes(m_blocks.size()) {
    for (Cell cell(0); cell.y < cells.y; ++cell.y)
        for (cell.x = 0; cell.x < cells.x; ++cell.x)
            if (!isBlocked(MiddleOf(cell))) Block(cell, -1);
}

// A cell is free when there is room for the body everywhere on it.
AStar::AStar(float mapSize, float bodyRadius, const std::function<bool(Vec3, float)>& isFree)
    : AStar(Vec2(-mapSize / 2), Cell(static_cast<int>(std::ceil(mapSize / kCell))), [&](Vec2 middle) {
          // Only the middle is tested, but the body may stand in a corner of the cell, half a
          // diagonal away, so its radius grows by that much.
          return !isFree(Vec3(middle.x, 0, middle.y), bodyRadius + kCell * kDiagonal / 2);
      }) {}

// Things may overlap, so they are counted: a free cell under two of them has 2, and when one goes
// it has 1 and stays blocked. Both tables must follow the count, or ways along rows and along
// columns would see different maps. The cell must lie in the grid; nothing checks that here.
void AStar::Block(Cell cell, int change) {
    std::uint16_t& blocks = m_blocks[static_cast<std::size_t>(IndexOf(cell))];
    blocks = static_cast<std::uint16_t>(std::clamp(blocks + change, 0, 0xFFFF));
    m_rows.Set(cell.y, cell.x, blocks != 0);
    m_columns.Set(cell.x, cell.y, blocks != 0);
}

// A thing must be removed with the same corners it was added with, or counts stay behind. Cells
// that are only touched in part are counted too: if high lies at 4.1 cells, end is 5 and cell 4 is
// the last; at exactly 4 it is cell 3. What lies outside the map is cut off.
void AStar::GenBoundGrid(Vec2 low, Vec2 high, bool bAddOrRemove) {
    const Cell first = glm::max(CellOf(low), Cell(0));
    const Vec2 last = glm::ceil((high - m_corner) / kCell);  // of a thing without size it may be anywhere
    const Cell end = glm::min(Cell(CutTo<int>(last.x), CutTo<int>(last.y)), m_cells);
    for (Cell cell = first; cell.y < end.y; ++cell.y)
        for (cell.x = first.x; cell.x < end.x; ++cell.x) Block(cell, bAddOrRemove ? 1 : -1);
}

// Goes from cell to cell over whichever edge the line meets first. eFailed means that from itself
// is blocked; otherwise a blocked line gives the direction in which it is longer, for sliding
// along a wall, and eTryY when both are equal.
AStar::eLineTestResult AStar::LineTest(Vec2 from, Vec2 to) const {
    using enum eLineTestResult;
    Cell cell = CellOf(from);
    const Cell last = CellOf(to), step(to.x < from.x ? -1 : 1, to.y < from.y ? -1 : 1);
    if (IsBlocked(cell)) return eFailed;
    const Vec2 way = glm::abs(to - from) / kCell, start = (from - m_corner) / kCell - Vec2(cell);
    const eLineTestResult blocked = way.x > way.y ? eTryX : eTryY;
    if (IsBlocked(last)) return blocked;
    // What part of the way leads to the next cell in each direction.
    const Vec2 each(way.x > 0 ? 1 / way.x : 2, way.y > 0 ? 1 / way.y : 2);
    // On a way of 4 by 2 cells, each is (0.25, 0.5). From the middle of a cell the first edges
    // then come at (0.125, 0.25), so x goes first.
    Vec2 next = each * Vec2(step.x > 0 ? 1 - start.x : start.x, step.y > 0 ? 1 - start.y : start.y);
    // The number of edges to cross is known beforehand, so rounding can't keep the loop running.
    for (int left = std::abs(last.x - cell.x) + std::abs(last.y - cell.y); left > 0; --left) {
        // Through a corner, both cells beside it must be free too.
        if (std::abs(next.x - next.y) < 1e-5f &&
            (IsBlocked(cell + Cell(step.x, 0)) || IsBlocked(cell + Cell(0, step.y))))
            return blocked;
        // A direction that has arrived takes no more steps, whatever the fractions say, so the
        // walk ends in the last cell.
        if (cell.x != last.x && (next.x < next.y || cell.y == last.y)) {
            cell.x += step.x;
            next.x += each.x;
        } else {
            cell.y += step.y;
            next.y += each.y;
        }
        if (IsBlocked(cell)) return blocked;
    }
    return eSucess;
}

// Gives the middle of a free cell at most kBeside away, measured from the position and not from
// the middle of its cell. Walls between the two aren't looked at. Nothing comes back when all
// cells that near are blocked.
std::optional<Vec2> AStar::NearestFree(Vec2 position) const {
    constexpr int kReach = static_cast<int>(kBeside / kCell);
    // Whoever is told to be far outside is as far from all cells as one just outside.
    const Cell middle = glm::clamp(CellOf(position), Cell(-kReach - 1), m_cells + kReach + 1);
    std::optional<Vec2> nearest;
    float best = kBeside * kBeside;
    for (int x = -kReach; x <= kReach; ++x) {
        for (int y = -kReach; y <= kReach; ++y) {
            if (IsBlocked(middle + Cell(x, y))) continue;
            const Vec2 place = MiddleOf(middle + Cell(x, y)), way = place - position;
            const float distance = glm::dot(way, way);
            if (distance > best) continue;
            best = distance;
            nearest = place;
        }
    }
    return nearest;
}

// Of all cells to which a way leads; the middle of a cell, or the place itself.
std::optional<Vec2> AStar::NearestReached(Cell from, Vec2 to, float nearEnough) const {
    std::vector<bool> isReached(m_blocks.size());
    std::vector<Cell> reached{from};
    isReached[static_cast<std::size_t>(IndexOf(from))] = true;
    std::optional<Vec2> nearest;
    float best = nearEnough * nearEnough;
    // The list of reached cells is also the queue and grows during the loop, hence the index and
    // the copy of the cell.
    for (std::size_t i = 0; i < reached.size(); ++i) {
        const Cell cell = reached[i];
        const Vec2 place = cell == CellOf(to) ? to : MiddleOf(cell), way = place - to;
        if (const float distance = glm::dot(way, way); distance <= best) {
            best = distance;
            nearest = place;
        }
        // Four directions are enough: since corners aren't cut, a diagonal step needs both cells
        // beside it free, and the way over one of them leads to the same cell.
        for (const Cell& step : {Cell(1, 0), Cell(-1, 0), Cell(0, 1), Cell(0, -1)}) {
            const Cell next = cell + step;
            // The order matters: the border has to stop the search before a cell beyond it is used
            // as an index.
            if (IsBlocked(next) || isReached[static_cast<std::size_t>(IndexOf(next))]) continue;
            isReached[static_cast<std::size_t>(IndexOf(next))] = true;
            reached.push_back(next);
        }
    }
    return nearest;
}

// From one cell in a straight or diagonal line to the next one from which a way can turn, or the goal.
std::optional<AStar::Cell> AStar::Jump(Cell from, Cell step, Cell goal) const {
    const auto straight = [&](Cell cell, Cell along) -> std::optional<Cell> {
        const bool isRow = along.x != 0;
        // The goal is a stop only on the line it lies on; -1 leaves it out.
        const int end = isRow ? m_rows.Jump(cell.y, cell.x, along.x, cell.y == goal.y ? goal.x : -1)
                              : m_columns.Jump(cell.x, cell.y, along.y, cell.x == goal.x ? goal.y : -1);
        if (end < 0) return std::nullopt;
        return isRow ? Cell(end, cell.y) : Cell(cell.x, end);
    };
    if (step.x == 0 || step.y == 0) return straight(from, step);
    const Cell sideX(step.x, 0), sideY(0, step.y);
    // Corners aren't cut.
    while (!IsBlocked(from + sideX) && !IsBlocked(from + sideY) && !IsBlocked(from + step)) {
        from += step;
        // The cell itself is returned and not what is seen from it, because the way has to turn
        // here. SearchWay then goes on from it in both straight directions.
        if (from == goal || straight(from, sideX) || straight(from, sideY)) return from;
    }
    return std::nullopt;
}

// The cells at which the way turns, with both ends; empty when there is none. Of all ways of the same length
// over free cells, only those are tried that go diagonally first (jump point search).
std::vector<Vec2> AStar::SearchWay(Cell from, Cell to) {
    // Nodes with an older number count as not seen, so nothing has to be cleared between searches.
    ++m_search;
    using Entry = std::pair<float, std::int32_t>;
    std::priority_queue<Entry, std::vector<Entry>, std::greater<>> open;
    const auto cellAt = [&](std::int32_t index) { return Cell(index % m_cells.x, index / m_cells.x); };
    const std::int32_t start = IndexOf(from), goal = IndexOf(to);
    // The parent is left at its default, which has to be negative: that is how the start is known
    // below and where the walk back ends.
    m_nodes[static_cast<std::size_t>(start)] = {.search = m_search};
    open.emplace(Distance(from, to), start);
    for (int tried = 0; !open.empty() && tried <= maxRoute;) {
        const std::int32_t index = open.top().second;
        open.pop();
        Node& node = m_nodes[static_cast<std::size_t>(index)];
        // A cell that is reached again at a lower cost is queued twice. The dearer entry comes out
        // later and is dropped here.
        if (std::exchange(node.isClosed, true)) continue;
        if (index == goal) break;
        const Cell cell = cellAt(index);
        const auto visit = [&](Cell step) {
            // Counts jumps, including those that lead nowhere, so maxRoute limits the work and not
            // the length of the way.
            ++tried;
            const std::optional<Cell> next = Jump(cell, step, to);
            if (!next) return;
            const std::int32_t nextIndex = IndexOf(*next);
            Node& reached = m_nodes[static_cast<std::size_t>(nextIndex)];
            const float cost = node.cost + Distance(cell, *next);
            if (reached.search == m_search && reached.cost <= cost) return;
            reached = {.search = m_search, .parent = index, .cost = cost};
            open.emplace(cost + Distance(*next, to), nextIndex);
        };
        if (node.parent < 0) {
            for (int x = -1; x <= 1; ++x)
                for (int y = -1; y <= 1; ++y)
                    if (x != 0 || y != 0) visit({x, y});
            continue;
        }
        // A jump is either straight or diagonal, so the signs alone give its direction: from (2,
        // 2) to (5, 5) it is (1, 1).
        const Cell step = glm::sign(cell - cellAt(node.parent));
        visit(step);
        if (step.x != 0 && step.y != 0) {
            visit({step.x, 0});
            visit({0, step.y});
        } else {
            // For a step of (1, 0) this is (0, 1), so the way may turn to (0, 1), (1, 1), (0, -1)
            // and (1, -1), but never back.
            const Cell side(step.y, step.x);
            for (const Cell& turn : {side, -side}) {
                visit(turn);
                visit(step + turn);
            }
        }
    }
    std::vector<Vec2> way;
    const Node& end = m_nodes[static_cast<std::size_t>(goal)];
    // A goal that is queued but not yet closed when the tries run out counts as not found, since a
    // shorter way to it might still have come.
    if (end.search != m_search || !end.isClosed) return way;
    for (std::int32_t index = goal; index >= 0; index = m_nodes[static_cast<std::size_t>(index)].parent)
        way.push_back(MiddleOf(cellAt(index)));
    std::reverse(way.begin(), way.end());
    return way;
}

// The result stays at its default when there is no way. Otherwise the points leave out from itself
// and end with the place where the way leads, which is to or, if that can't be reached, the
// nearest reached place within nearEnough.
AStar::Path AStar::FindPath(Vec2 from, Vec2 to, float nearEnough) {
    Path path;
    if (IsStraight(from, to)) {
        path.result = eFindResult::eFR_Straight;
        path.points = {to};
        return path;
    }
    const std::optional<Vec2> start = IsBlock(from) ? NearestFree(from) : from;
    if (!start) return path;
    std::optional<Vec2> end = to;
    std::vector<Vec2> way;
    if (!IsBlock(to)) {
        way = SearchWay(CellOf(*start), CellOf(to));
        if (way.empty() && nearEnough <= kBeside) return path;  // what is beside it may be behind a wall
    }
    if (way.empty()) {
        end = NearestReached(CellOf(*start), to, nearEnough);
        if (!end) return path;
        way = SearchWay(CellOf(*start), CellOf(*end));
    }
    path.result = eFindResult::eFR_Curve;
    // The search ends in the middle of a cell, so the exact place is added; Shorten drops the
    // middle if it isn't needed.
    way.push_back(*end);
    path.points = Shorten(from, *start, way);
    return path;
}

// Keeps only the points at which the way must turn. The way must not be empty, as its last point
// is always taken. From a blocked place no straight line succeeds, so start becomes the first
// point then.
std::vector<Vec2> AStar::Shorten(Vec2 from, Vec2 start, const std::vector<Vec2>& way) const {
    std::vector<Vec2> points;
    if (IsBlock(from)) points.push_back(start);
    Vec2 corner = start;
    for (std::size_t i = 0; i + 1 < way.size(); ++i) {
        // If the corner sees way[1] and way[2] but not way[3], way[2] becomes the next corner and
        // the search for sight goes on from there.
        if (IsStraight(corner, way[i + 1])) continue;
        corner = way[i];
        points.push_back(corner);
    }
    points.push_back(way.back());
    // Turn as early as the next corner is seen.
    for (std::size_t i = points.size() - 1; i-- > 0;) {
        const Vec2 before = i > 0 ? points[i - 1] : from, turn = points[i];
        float early = 0, late = 1;
        // The turn itself, at 1, is the fallback, and late only moves to places from which the
        // next point is seen. If that holds from 0.4 on, the tries are 0.5, 0.25, 0.375, 0.4375
        // and 0.40625, and the last one is kept.
        for (int step = 0; step < 5; ++step) {
            const float middle = (early + late) / 2;
            (IsStraight(glm::mix(before, turn, middle), points[i + 1]) ? late : early) = middle;
        }
        // With a blocked start the first point is the way out to a free cell, and a place before
        // it might still be blocked.
        if (!IsBlock(before)) points[i] = glm::mix(before, turn, late);
    }
    return points;
}

// Cell by cell, without leaving marks in the nodes: it ends soon. Of ways that are equally long the one that
// has come nearest goes on.
std::vector<Vec2> AStar::SearchNear(Cell from, Cell to, int maxRoute) const {
    struct Step {
        Cell before;
        int cost;
        bool isClosed;
    };
    // A diagonal step costs 2, as much as two straight ones, so whole numbers are enough and no
    // order of steps is cheaper than another.
    const auto manhattan = [](Cell a, Cell b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y); };
    std::unordered_map<std::int32_t, Step> reached{{IndexOf(from), {from, 0, false}}};
    using Entry = std::tuple<int, int, std::int32_t>;  // length of the whole way, what is left of it, cell
    std::priority_queue<Entry, std::vector<Entry>, std::greater<>> open;
    open.emplace(manhattan(from, to), manhattan(from, to), IndexOf(from));
    for (int tried = 0; !open.empty() && tried <= maxRoute;) {
        const std::int32_t index = std::get<2>(open.top());
        open.pop();
        Step& step = reached.at(index);
        if (std::exchange(step.isClosed, true)) continue;
        Cell cell(index % m_cells.x, index / m_cells.x);
        if (cell == to) {
            std::vector<Vec2> way;
            // The starting cell is left out of the way, unlike in SearchWay.
            for (; cell != from; cell = reached.at(IndexOf(cell)).before) way.push_back(MiddleOf(cell));
            std::reverse(way.begin(), way.end());
            return way;
        }
        const int sofar = step.cost;
        for (int i = 0; i < 9; ++i) {
            const Cell way(i % 3 - 1, i / 3 - 1), next = cell + way;
            // Corners aren't cut.
            if (way == Cell(0) || IsBlocked(next) || IsBlocked({next.x, cell.y}) ||
                IsBlocked({cell.x, next.y}))
                continue;
            const int cost = sofar + manhattan(cell, next), left = manhattan(next, to);
            const auto [known, isNew] = reached.try_emplace(IndexOf(next), Step{cell, cost, false});
            if (known->second.isClosed) continue;
            ++tried;
            // A cell just added already holds this very cost, so without isNew it would never be
            // queued.
            if (!isNew && known->second.cost <= cost) continue;
            known->second = {cell, cost, false};
            open.emplace(cost + left, left, IndexOf(next));
        }
    }
    return {};
}

// Both ends may be moved to a free place beside them, so the last point needn't be to. The path is
// empty when an end has no free cell near it or maxRoute tries weren't enough.
AStar::Path AStar::TryLineTestNoNull(Vec2 from, Vec2 to, int maxRoute) const {
    if (IsStraight(from, to)) return {eFindResult::eFR_Straight, {to}};
    const std::optional<Vec2> start = IsBlock(from) ? NearestFree(from) : from;
    const std::optional<Vec2> end = IsBlock(to) ? NearestFree(to) : to;
    if (!start || !end) return {};
    std::vector<Vec2> way = SearchNear(CellOf(*start), CellOf(*end), maxRoute);
    if (way.empty()) return {};
    way.push_back(*end);
    return {eFindResult::eFR_Curve, Shorten(from, *start, way)};
}

// Looks only at the next stretch and not for a whole way: straight on, out of a blocked cell,
// along one axis, or a little aside. An empty path means that none of these is free.
AStar::Path AStar::TryLineTest(Vec2 from, Vec2 to) const {
    const eLineTestResult test = LineTest(from, to);
    if (test == eLineTestResult::eSucess) return {eFindResult::eFR_Straight, {to}};
    if (test == eLineTestResult::eFailed) {
        const std::optional<Vec2> out = NearestFree(from);
        return out ? Path{eFindResult::eFR_Straight, {*out}} : Path{};
    }
    const Vec2 way = to - from, alongX(way.x, 0), alongY(0, way.y);
    const bool isMoreX = test == eLineTestResult::eTryX;
    // The longer direction is tried first. A slide of a tenth of the way or less is passed over as
    // it gains too little: of (10, 0.5) only the part along x is tried.
    for (const Vec2& slide : {isMoreX ? alongX : alongY, isMoreX ? alongY : alongX})
        if (glm::length(slide) > 0.1f * glm::length(way) && IsStraight(from, from + slide))
            return {eFindResult::eFR_Slide, {from + slide}};
    // Slanting walls are stairs of cells, doors have corners, and trees are thin: a little aside the way may
    // be free. The nearer side is taken, and then stays the nearer one.
    constexpr int kFarthestAside = 3;  // cells
    const Vec2 ahead = way / std::max(glm::length(way), 1e-6f) * kCell;
    for (int cells = 1; cells <= kFarthestAside; ++cells)
        for (const Vec2& side : {Vec2(-ahead.y, ahead.x), Vec2(ahead.y, -ahead.x)}) {
            const Vec2 aside = side * static_cast<float>(cells);
            // Going aside counts only if one more cell ahead is free from there; otherwise the
            // body would stand before the same wall again.
            if (IsStraight(from, from + aside) && IsStraight(from + aside, from + aside + ahead))
                return {eFindResult::eFR_Slide, {from + aside, from + aside + ahead}};
        }
    return {};
}

// Searches in widening rings, so the route has the fewest steps; it includes both ends and is just
// start when they are the same. neighbours is asked at most once for each number. Without a
// connection the route is empty.
std::vector<std::int32_t> AStar::FindGraphPath(
    std::int32_t start, std::int32_t end,
    const std::function<std::vector<std::int32_t>(std::int32_t)>& neighbours) {
    std::vector<std::int32_t> reached{start};
    // Also tells which numbers were reached already. The start comes from itself, and the walk
    // back ends there.
    std::unordered_map<std::int32_t, std::int32_t> cameFrom{{start, start}};
    for (std::size_t i = 0; i < reached.size() && !cameFrom.contains(end); ++i)
        for (const std::int32_t next : neighbours(reached[i]))
            if (cameFrom.try_emplace(next, reached[i]).second) reached.push_back(next);
    if (!cameFrom.contains(end)) return {};
    std::vector<std::int32_t> route{end};
    while (route.back() != start) route.push_back(cameFrom[route.back()]);
    std::reverse(route.begin(), route.end());
    return route;
}
