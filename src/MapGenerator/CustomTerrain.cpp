/*
 * Keeps, for each layer and tile, which corners are painted, and turns that into meshes whose
 * quads show the fitting picture of an atlas. paintTile sets corner bits, Clear drops them and
 * CreateMesh reads them. Layer 0 stays whole, can be neither painted nor cleared, and takes its
 * mesh from the tiles. UpdateTextureAlpha stands apart: it uses no layers and blends a brush
 * straight into an image.
 */
#include "MapGenerator/CustomTerrain.h"

#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/draw/Image.h"

namespace {

constexpr std::uint8_t kAllCorners = 15;
// How far from the edges of its cell a picture is read; or one would see lines of the pictures beside it.
constexpr float kTextureBias = 1 / 512.0f;

// Large areas mostly show the plain picture. The others, which wide atlases have, come more rarely.
std::uint8_t RandomFullPicture(bool wide, Random& random) {
    // Both numbers are drawn before any return, so a call takes as much from the random sequence
    // whether the atlas is wide or not.
    const int column = random.Int(0, 4);
    const float chance = random.Float(0, 10);
    if (!wide || chance < 8.2f) return column % 2 == 0 ? 0 : kAllCorners;
    const int row = chance < 8.8f ? 0 : chance < 9.0f ? 1 : chance < 9.4f ? 2 : 3;
    // Here row picks one of the atlas columns from 4 on, and column the place within it. A chance
    // of 8.9 with column 2 gives 16 + 4 + 2 = 22, which CreateMesh reads as column 5, row 2.
    return static_cast<std::uint8_t>(16 + 4 * row + column);
}

}  // namespace

CustomTerrain::CustomTerrain(const TileMeshData& tiles, std::array<bool, kMaxLayers> wide, std::uint32_t seed)
    : m_tiles(&tiles), m_wide(wide), m_seed(seed) {
    for (auto& corners : m_corners) corners.resize(tiles.Tiles().size());
    std::fill(m_corners[0].begin(), m_corners[0].end(), kAllCorners);
    Random random(seed);
    for (std::size_t i = 0; i < tiles.Tiles().size(); ++i)
        m_baseBlocks.insert(m_baseBlocks.end(), 4, RandomFullPicture(wide[0], random));
}

void CustomTerrain::RecoverTileLayerBaseBlock(const std::vector<std::int32_t>& blocks) {
    if (blocks.empty()) return LogError("baseblock null");
    if (blocks.size() != m_baseBlocks.size())
        LogError("baseblock " + std::to_string(blocks.size()) + " gridsize " +
                 std::to_string(m_baseBlocks.size()));
    // Rounded down to whole tiles, so that the four numbers of a tile stay equal to each other: of
    // 10 given numbers 8 are taken. Tiles beyond them keep their random picture.
    const std::size_t known = std::min(blocks.size(), m_baseBlocks.size()) / 4 * 4;
    std::copy_n(blocks.begin(), known, m_baseBlocks.begin());
}

void CustomTerrain::paintTile(glm::ivec2 point, int layer) {
    if (layer <= 0 || layer >= kMaxLayers) return;
    // A point touches four tiles, each with a different corner. Point (3, 5) is the top right of
    // tile (2, 4) and the bottom left of tile (3, 5). At the border, tiles that don't exist are
    // skipped.
    const auto paint = [&](glm::ivec2 offset, TileCorner corner) {
        const std::int32_t tile = m_tiles->TileAt(point + offset);
        if (tile >= 0) m_corners[static_cast<std::size_t>(layer)][static_cast<std::size_t>(tile)] |= corner;
    };
    paint({-1, -1}, TopRight);
    paint({0, -1}, TopLeft);
    paint({-1, 0}, BottomRight);
    paint({0, 0}, BottomLeft);
}

void CustomTerrain::Clear(int layer) {
    if (layer <= 0 || layer >= kMaxLayers) return;
    auto& corners = m_corners[static_cast<std::size_t>(layer)];
    std::fill(corners.begin(), corners.end(), std::uint8_t{0});
}

MapMesh CustomTerrain::CreateMesh(int layer, bool bWithUV2) const {
    if (layer == 0) return m_tiles->CreateMesh(bWithUV2);
    MapMesh mesh;
    if (layer < 0 || layer >= kMaxLayers) return mesh;
    const auto index = static_cast<std::size_t>(layer);
    const Vec3 lift(0, 0.003f * static_cast<float>(layer), 0);
    const float width = m_wide[index] ? 1 / 8.0f : 1 / 4.0f, height = 1 / 4.0f;
    // Seeded anew on each call, so the same paint gives the same pictures every time.
    Random random(m_seed + static_cast<std::uint32_t>(layer));
    for (std::size_t i = 0; i < m_corners[index].size(); ++i) {
        std::uint8_t picture = m_corners[index][i];
        if (picture == 0) continue;
        if (picture == kAllCorners) picture = RandomFullPicture(m_wide[index], random);
        // Picture 6, bottom right and top left, lies in column 1, row 2. In an atlas of 4 x 4 its
        // left edge is 0.25 and its top 0.5, each moved inwards by the bias. V counts from below,
        // hence 1 minus.
        const float left = static_cast<float>(picture / 4) * width + kTextureBias,
                    top = 1 - static_cast<float>(picture % 4) * height - kTextureBias;
        const float right = left + width - 2 * kTextureBias, bottom = top - height + 2 * kTextureBias;
        const auto& corners = m_tiles->Tiles()[i].vertices;
        mesh.AddQuad({corners[0] + lift, corners[1] + lift, corners[2] + lift, corners[3] + lift},
                     {Vec2(left, top), Vec2(right, top), Vec2(left, bottom), Vec2(right, bottom)});
    }
    if (bWithUV2)
        for (const Vec3& vertex : mesh.vertices) mesh.uvs2.push_back(m_tiles->MapUv(vertex));
    return mesh;
}

void CustomTerrain::UpdateTextureAlpha(const TileMeshData& tiles, const TileMeshData::TileInfo& tile,
                                       const MapGrid<float>& brush, Image& picture, Color target,
                                       float strength) {
    const Vec2 middle = tiles.MapUv(tile.Center());
    // The brush's upper left pixel, which may lie outside the picture. V goes up while the rows of
    // pixels go down, so y is turned over.
    const glm::ivec2 from(
        static_cast<int>(middle.x * static_cast<float>(picture.width)) - brush.rows / 2,
        static_cast<int>((1 - middle.y) * static_cast<float>(picture.height)) - brush.columns / 2);
    const float color[4] = {target.r, target.g, target.b, target.a};
    // Both bounds clip the brush to the picture: with from.y = -2 it begins at its row 2, and with
    // from.y = 60 in a height of 64 it ends before row 4.
    for (int y = std::max(0, -from.y); y < std::min(brush.columns, picture.height - from.y); ++y) {
        for (int x = std::max(0, -from.x); x < std::min(brush.rows, picture.width - from.x); ++x) {
            const float part = glm::clamp(brush(x, y) * strength, 0.0f, 1.0f);
            const std::size_t pixel =
                (static_cast<std::size_t>(from.y + y) * static_cast<std::size_t>(picture.width) +
                 static_cast<std::size_t>(from.x + x)) *
                4;
            for (std::size_t i = 0; i < 4; ++i) {
                auto& value = picture.pixels[pixel + i];
                // A byte of 100 with a target of 1 and a part of 0.5 becomes 177.5, rounded to
                // 178. Alpha is blended like the colours.
                value = static_cast<std::uint8_t>(
                    std::lround(glm::mix(static_cast<float>(value), color[i] * 255, part)));
            }
        }
    }
}
