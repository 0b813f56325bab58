#include "MapGenerator/MeshGenerator.h"

// The path that is painted through the middle of the ways.

namespace {

using Band = std::vector<glm::ivec2>;

// The two tiles before the middle of each row of neighbouring walkable tiles.
Band MiddleTiles(const TileMeshData& ground) {
    Band tiles;
    for (std::int32_t y = 0; y < ground.Size(); ++y) {
        for (std::int32_t x = 0; x < ground.Size(); ++x) {
            if (!ground.IsWalkable({x, y})) continue;
            const std::int32_t start = x;
            while (ground.IsWalkable({x + 1, y})) ++x;
            const std::int32_t first = start + (x - start) / 2 - 2;
            for (std::int32_t middle = std::max(start, first); middle <= first + 1; ++middle)
                tiles.emplace_back(middle, y);
        }
    }
    return tiles;
}

// Each tile joins the first piece that it touches, also with a corner.
std::vector<Band> FormSegments(const Band& tiles, std::int32_t size) {
    std::vector<Band> pieces;
    auto pieceAt = MapGrid<std::int32_t>::Filled(size, size, -1);
    for (const glm::ivec2& tile : tiles) {
        auto piece = static_cast<std::int32_t>(pieces.size());
        for (std::int32_t x = tile.x - 1; x <= tile.x + 1; ++x)
            for (std::int32_t y = tile.y - 1; y <= tile.y + 1; ++y)
                if (pieceAt.Contains(x, y) && pieceAt(x, y) >= 0) piece = std::min(piece, pieceAt(x, y));
        if (piece == static_cast<std::int32_t>(pieces.size())) pieces.emplace_back();
        pieces[static_cast<std::size_t>(piece)].push_back(tile);
        pieceAt(tile.x, tile.y) = piece;
    }
    return pieces;
}

// The tiles from one to another; none where one of them can't be walked on.
std::optional<Band> StraightLine(const TileMeshData& ground, glm::ivec2 from, glm::ivec2 to) {
    Band line;
    const Vec2 way(to - from);
    const float length = glm::length(way);
    for (int step = 1; step <= static_cast<int>(length); ++step) {
        const glm::ivec2 tile(Vec2(from) + way * (static_cast<float>(step) / length));
        if (!ground.IsWalkable(tile)) return std::nullopt;
        line.push_back(tile);
    }
    return line;
}

// Joins the piece that is nearest to the main one in a straight line, as long as there is one.
void MergeSegments(const TileMeshData& ground, std::vector<Band>& pieces, Band& main) {
    while (!pieces.empty()) {
        int best = std::numeric_limits<int>::max();
        std::size_t nearest = 0;
        Band bridge;
        for (std::size_t i = 0; i < pieces.size(); ++i) {
            for (const glm::ivec2& from : main) {
                for (const glm::ivec2& to : pieces[i]) {
                    const glm::ivec2 way = to - from;
                    const int distance = way.x * way.x + way.y * way.y;
                    if (distance >= best) continue;
                    if (auto line = StraightLine(ground, from, to)) {
                        best = distance;
                        nearest = i;
                        bridge = std::move(*line);
                    }
                }
            }
        }
        if (best == std::numeric_limits<int>::max()) return;
        main.insert(main.end(), pieces[nearest].begin(), pieces[nearest].end());
        // As wide as the rest of the path.
        const glm::ivec2 way = bridge.empty() ? glm::ivec2(0) : glm::abs(bridge.back() - bridge.front());
        const glm::ivec2 beside = way.x > way.y ? glm::ivec2(0, 1) : glm::ivec2(1, 0);
        for (const glm::ivec2& tile : bridge) {
            main.push_back(tile);
            if (ground.IsWalkable(tile + beside)) main.push_back(tile + beside);
        }
        pieces.erase(pieces.begin() + static_cast<std::ptrdiff_t>(nearest));
    }
}

}  // namespace

std::vector<glm::ivec2> MeshGenerator::WalkablePath() const {
    std::vector<Band> pieces = FormSegments(MiddleTiles(m_tiles), m_tiles.Size());
    const auto longest = std::max_element(pieces.begin(), pieces.end(),
                                          [](const Band& a, const Band& b) { return a.size() < b.size(); });
    if (longest == pieces.end()) return {};
    Band main = std::move(*longest);
    pieces.erase(longest);
    MergeSegments(m_tiles, pieces, main);
    return main;
}
