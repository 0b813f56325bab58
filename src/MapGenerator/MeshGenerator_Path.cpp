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

// The tiles from one to another; empty where one of them can't be walked on.
Band StraightLine(const TileMeshData& ground, glm::ivec2 from, glm::ivec2 to) {
    Band line;
    const Vec2 way(to - from);
    const float length = glm::length(way);
    for (int step = 1; step <= static_cast<int>(length); ++step) {
        line.emplace_back(Vec2(from) + way * (static_cast<float>(step) / length));
        if (!ground.IsWalkable(line.back())) return {};
    }
    return line;
}

// A piece that isn't joined yet, and the shortest straight line to it.
struct Piece {
    Band tiles, bridge;
    int distance = std::numeric_limits<int>::max();  // squared
};

// Joins the piece that is nearest to the main one in a straight line, as long as there is one.
void MergeSegments(const TileMeshData& ground, std::vector<Piece>& pieces, Band& main) {
    for (std::size_t known = 0; !pieces.empty();) {
        for (Piece& piece : pieces) {
            for (std::size_t i = known; i < main.size(); ++i) {
                for (const glm::ivec2& to : piece.tiles) {
                    const glm::ivec2 way = to - main[i];
                    const int distance = way.x * way.x + way.y * way.y;
                    if (distance >= piece.distance) continue;
                    Band bridge = StraightLine(ground, main[i], to);
                    if (bridge.empty()) continue;
                    piece.distance = distance;
                    piece.bridge = std::move(bridge);
                }
            }
        }
        known = main.size();
        const auto nearest =
            std::min_element(pieces.begin(), pieces.end(),
                             [](const Piece& a, const Piece& b) { return a.distance < b.distance; });
        if (nearest->bridge.empty()) return;
        main.insert(main.end(), nearest->tiles.begin(), nearest->tiles.end());
        main.insert(main.end(), nearest->bridge.begin(), nearest->bridge.end());
        pieces.erase(nearest);
    }
}

}  // namespace

std::vector<glm::ivec2> MeshGenerator::WalkablePath() const {
    std::vector<Piece> pieces;
    for (Band& tiles : FormSegments(MiddleTiles(m_tiles), m_tiles.Size()))
        pieces.push_back({std::move(tiles), {}});
    const auto longest = std::max_element(pieces.begin(), pieces.end(), [](const Piece& a, const Piece& b) {
        return a.tiles.size() < b.tiles.size();
    });
    if (longest == pieces.end()) return {};
    Band main = std::move(longest->tiles);
    pieces.erase(longest);
    MergeSegments(m_tiles, pieces, main);
    return main;
}
