#pragma once
#include <algorithm>
#include <bit>
#include <limits>
#include <vector>

#include "platform/Math.h"

/// Finds the cheapest way over a grid of cells, in steps to one of the four sides. One path finder serves any
/// number of searches.
class DungeonPathfinder2D {
public:
    struct PathCost {
        bool traversable = true;
        float cost = 0;  // not below 0
    };

    explicit DungeonPathfinder2D(glm::ivec2 size)
        : m_size(size), m_grid(static_cast<std::size_t>(size.x) * static_cast<std::size_t>(size.y)) {}

    /// The cells from start to end, both included; none when there is no way. `costFunction(from, to)` tells
    /// the PathCost of a step. Of equally cheap ways the same one is always taken.
    template <typename CostFunction>
    std::vector<glm::ivec2> FindPath(glm::ivec2 start, glm::ivec2 end, CostFunction&& costFunction);

private:
    struct Node {
        float Cost = std::numeric_limits<float>::infinity();
        std::int32_t Previous = -1;
        std::uint32_t order = 0;  // in which it was first queued
        bool closed = false;
    };
    struct Queued {
        std::uint64_t key;  // the cost, then the order; costs above 0 sort like their bits
        glm::ivec2 cell;
        bool operator<(const Queued& other) const { return key > other.key; }  // the cheapest comes first
    };
    static Queued Queue(const Node& node, glm::ivec2 cell) {
        return {std::uint64_t{std::bit_cast<std::uint32_t>(node.Cost)} << 32 | node.order, cell};
    }

    std::int32_t Index(glm::ivec2 cell) const { return cell.x + m_size.x * cell.y; }
    std::vector<glm::ivec2> ReconstructPath(std::int32_t node) const {
        std::vector<glm::ivec2> path;
        for (; node >= 0; node = m_grid[node].Previous) path.emplace_back(node % m_size.x, node / m_size.x);
        std::reverse(path.begin(), path.end());
        return path;
    }

    glm::ivec2 m_size;
    std::vector<Node> m_grid;
    std::vector<Queued> m_queue;  // a heap; a node whose cost fell stands in it twice
};

template <typename CostFunction>
std::vector<glm::ivec2> DungeonPathfinder2D::FindPath(glm::ivec2 start, glm::ivec2 end,
                                                      CostFunction&& costFunction) {
    constexpr glm::ivec2 kNeighbors[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};
    std::fill(m_grid.begin(), m_grid.end(), Node{});
    std::uint32_t queued = 0;
    m_grid[Index(start)] = {.Cost = 0, .order = queued++};
    m_queue.assign({Queue(m_grid[Index(start)], start)});
    while (!m_queue.empty()) {
        std::pop_heap(m_queue.begin(), m_queue.end());
        const glm::ivec2 from = m_queue.back().cell;
        m_queue.pop_back();
        const std::int32_t index = Index(from);
        Node& node = m_grid[index];
        if (std::exchange(node.closed, true)) continue;
        if (from == end) return ReconstructPath(index);
        for (const glm::ivec2& step : kNeighbors) {
            const glm::ivec2 to = from + step;
            if (to.x < 0 || to.x >= m_size.x || to.y < 0 || to.y >= m_size.y) continue;
            Node& neighbor = m_grid[Index(to)];
            if (neighbor.closed) continue;
            const PathCost path = costFunction(from, to);
            const float cost = node.Cost + path.cost;
            if (!path.traversable || !(cost < neighbor.Cost)) continue;
            if (neighbor.Previous < 0) neighbor.order = queued++;
            neighbor.Cost = cost;
            neighbor.Previous = index;
            m_queue.push_back(Queue(neighbor, to));
            std::push_heap(m_queue.begin(), m_queue.end());
        }
    }
    return {};
}
