/*
 * Grows the tree by one edge per round, looking through all edges each time.
 */
#include "MapGenerator/Prim.h"

std::vector<std::int32_t> Prim::MinimumSpanningTree(std::span<const Vec2> vertices,
                                                    std::span<const Edge> edges, std::int32_t start) {
    std::vector<std::int32_t> tree;
    std::vector<bool> closed(vertices.size());
    closed[start] = true;
    for (;;) {
        std::int32_t next = -1;
        float nearest = 0;
        for (std::int32_t i = 0; i < static_cast<std::int32_t>(edges.size()); ++i) {
            // With both ends in the tree, the edge would close a loop; with neither, it isn't
            // connected yet.
            if (closed[edges[i].U] == closed[edges[i].V]) continue;
            const float distance = glm::distance(vertices[edges[i].U], vertices[edges[i].V]);
            if (next >= 0 && distance >= nearest) continue;
            next = i;
            nearest = distance;
        }
        // No edge leads out of the tree any more.
        if (next < 0) return tree;
        closed[edges[next].U] = closed[edges[next].V] = true;
        tree.push_back(next);
    }
}
