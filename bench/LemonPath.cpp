/*
 * Runs LEMON's Dijkstra search over a square grid whose cells lead to their neighbours above,
 * left, right and below. The graph and its costs are built once, after which the search can be
 * repeated at will.
 */
#include "LemonPath.h"

#include <lemon/dijkstra.h>
#include <lemon/static_graph.h>

// The costs refer to the cells and the finder to both, so the members must stay in this order.
struct LemonPath::Graph {
    using Costs = lemon::StaticDigraph::ArcMap<float>;

    lemon::StaticDigraph cells;
    Costs costs{cells};
    lemon::Dijkstra<lemon::StaticDigraph, Costs> finder{cells, costs};
};

LemonPath::LemonPath(int side, const std::vector<float>& costs) : m_graph(std::make_unique<Graph>()) {
    std::vector<std::pair<int, int>> steps;
    for (int from = 0; from < side * side; ++from) {
        // LEMON wants the arcs sorted by their source, which the outer loop ensures. With a side
        // of 3, cell 4 leads to 1, 3, 5 and 7.
        if (from >= side) steps.emplace_back(from, from - side);
        if (from % side > 0) steps.emplace_back(from, from - 1);
        if (from % side < side - 1) steps.emplace_back(from, from + 1);
        if (from < side * (side - 1)) steps.emplace_back(from, from + side);
    }
    m_graph->cells.build(side * side, steps.begin(), steps.end());
    // Arcs are numbered in the order of the steps, so arc i takes the cost of the cell that step i
    // enters.
    for (std::size_t i = 0; i < steps.size(); ++i)
        m_graph->costs[m_graph->cells.arc(static_cast<int>(i))] = costs[steps[i].second];
}

LemonPath::~LemonPath() = default;

std::vector<int> LemonPath::Find() {
    const auto& cells = m_graph->cells;
    const auto end = cells.node(cells.nodeNum() - 1);
    m_graph->finder.run(cells.node(0), end);
    std::vector<int> path;
    // The search leaves a predecessor for each cell on the way; the start has none, which ends the
    // loop.
    for (auto cell = end; cell != lemon::INVALID; cell = m_graph->finder.predNode(cell))
        path.push_back(cells.id(cell));
    return path;
}
