#pragma once
#include <memory>
#include <vector>

/// The cheapest way across a square of cells as the LEMON library finds it, from the first cell to the last.
/// A source of its own, since that library can't be compiled as C++20.
class LemonPath {
public:
    /// What it costs to enter each cell, row by row.
    LemonPath(int side, const std::vector<float>& costs);
    ~LemonPath();

    /// The cells, last one first.
    std::vector<int> Find();

private:
    struct Graph;
    std::unique_ptr<Graph> m_graph;
};
