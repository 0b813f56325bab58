/*
 * Checks how a grid of floor and rock is cut into tiles, how meshes are made from them and how
 * paths are painted on top. Hall supplies the usual grid, TileMeshData cuts it up, and
 * CustomTerrain paints on tiles it is given, so the grid and the tiles are made first. PictureOf
 * turns texture coordinates back into a picture number, which lets the tests compare what a quad
 * shows with what was painted around it.
 */
#include "MapGenerator/CustomTerrain.h"

#include <gtest/gtest.h>

#include <set>

#include "platform/Random.h"
#include "platform/draw/Image.h"

namespace {

// 10 x 10 cells of floor with rock around them.
SquareGrid Hall() {
    auto cells = MapGrid<std::int32_t>::Filled(12, 12, 1);
    for (int x = 1; x < 11; ++x)
        for (int y = 1; y < 11; ++y) cells(x, y) = 0;
    // The 12 cells a side are points 4 units apart. They span 11 squares or 44 units, and each
    // square is cut into 2 by 2 tiles.
    return SquareGrid(cells, 4, 0, 0);
}

// The number of the picture that a quad shows.
int PictureOf(const MapMesh& mesh, std::size_t quad, int columns = 4) {
    // Pictures are numbered down each column, four to a column. A top left corner at (0.25, 0.75)
    // in a four-column atlas is column 1, row 1 and so picture 5. Rounding keeps a small float
    // error from giving the neighbour.
    const Vec2 topLeft = mesh.uvs[quad * 4];
    return static_cast<int>(std::lround(topLeft.x * static_cast<float>(columns))) * 4 +
           static_cast<int>(std::lround((1 - topLeft.y) * 4));
}

}  // namespace

TEST(TileMeshData, GivesEachWalkableSquareOnceBeforeSingleTiles) {
    const SquareGrid hall = Hall();
    TileMeshData tiles(hall);
    EXPECT_EQ(tiles.Tiles().size(), 11u * 11 * 4);
    // A square is walkable when all its corners are floor, so 10 floor points a side leave 9
    // squares.
    EXPECT_EQ(tiles.WalkableSquares().size(), 9u * 9);
    Random random(1);
    std::set<std::pair<int, int>> places;
    for (int i = 0; i < 81; ++i) {
        const TileMeshData::TileInfo* tile = tiles.RandomGetWalkableTile(true, random);
        places.emplace(tile->m_SmallGrid.x, tile->m_SmallGrid.y);
        EXPECT_TRUE(hall.IsFloor(tile->Center(), 1));
        EXPECT_EQ(tiles.PosToTile(tile->Center()), tile->m_SmallGrid);
    }
    EXPECT_EQ(places.size(), 81u);
    // All 81 squares have been given by now, so this draw falls back on a single tile.
    EXPECT_TRUE(tiles.RandomGetWalkableTile(true, random)->m_bWalkable);
    EXPECT_EQ(TileMeshData().RandomGetWalkableTile(true, random), nullptr);
}

TEST(TileMeshData, RockCanBeHigherThanTheFloorAndFinerThere) {
    auto cells = MapGrid<std::int32_t>::Filled(12, 12, 1);
    cells(5, 5) = 0;
    const SquareGrid grid(cells, 4, 0, 2);
    TileMeshData tiles(grid, 3);
    // Tile corners are 2 units apart, so 2.1 takes in the floor cell's own point and its four
    // direct neighbours, but not the diagonal ones at about 2.83.
    for (const TileMeshData::TileInfo& tile : tiles.Tiles())
        for (const Vec3& vertex : tile.vertices)
            EXPECT_EQ(vertex.y, glm::distance(vertex, grid.PointAt(10, 10)) < 2.1f ? 0 : 3);
    EXPECT_EQ(tiles.GetTileByIndex({5, 5}, {0, 0})->m_SmallGrid, glm::ivec2(10, 11));  // the upper left one
    EXPECT_EQ(tiles.GetTileByIndex({50, 5}, {0, 0}), nullptr);
    EXPECT_EQ(tiles.CreatePlaneMesh().vertices[1], Vec3(22, 0, 22));
    const std::size_t before = tiles.CreateMesh().vertices.size();
    tiles.DetailMesh(3);
    const MapMesh mesh = tiles.CreateMesh(true);
    // Detail 3 turns a quad into 3 by 3 quads, hence the factor 9. Sixteen tiles stay whole, as
    // many as the four squares that meet at the floor cell contain.
    EXPECT_EQ(mesh.vertices.size(), (before - 16 * 4) * 9 + 16 * 4);
    EXPECT_EQ(mesh.uvs2.size(), mesh.vertices.size());
}

// Tiles side by side must agree about the points between them, or the edges of paths would be torn.
TEST(CustomTerrain, PaintedEdgesGoOnFromTileToTile) {
    const SquareGrid hall = Hall();
    const TileMeshData tiles(hall);
    CustomTerrain terrain(tiles, {}, 1);
    Random random(2);
    std::set<std::pair<int, int>> painted;
    for (int i = 0; i < 150; ++i) painted.emplace(random.Int(0, 22), random.Int(0, 22));
    for (const auto& [x, y] : painted) terrain.paintTile(glm::ivec2(x, y), 2);

    const MapMesh mesh = terrain.CreateMesh(2);
    EXPECT_GT(mesh.vertices.size(), 4u * 150);
    for (std::size_t quad = 0; quad < mesh.vertices.size() / 4; ++quad) {
        const Vec3 lowerLeft = mesh.vertices[quad * 4 + 2];
        EXPECT_FLOAT_EQ(lowerLeft.y, 0.006f);
        // The corner is shared by up to four tiles, so the point is moved a little into the quad's
        // own tile before the lookup.
        const glm::ivec2 tile = tiles.PosToTile(lowerLeft + Vec3(0.1f));
        // Each painted corner sets one bit: 1 lower left, 2 lower right, 4 upper left, 8 upper
        // right. With both lower corners painted the quad must show picture 3.
        int expected = 0;
        for (int corner = 0; corner < 4; ++corner)
            if (painted.contains({tile.x + corner % 2, tile.y + corner / 2})) expected |= 1 << corner;
        const int shown = PictureOf(mesh, quad);
        // Picture 0 stands for a full tile, whose four bits make 15. A quad without a painted
        // corner would fail here, so none may be created.
        EXPECT_EQ(shown == 0 ? 15 : shown, expected);
    }
    terrain.Clear(2);
    EXPECT_TRUE(terrain.CreateMesh(2).vertices.empty());
}

TEST(CustomTerrain, WideAtlasesVaryLargeAreas) {
    const SquareGrid hall = Hall();
    const TileMeshData tiles(hall);
    CustomTerrain terrain(tiles, {false, true, false}, 1);
    // Layers -1 and 9 must be ignored without harm. The loops run to 22 because 22 tiles a side
    // have 23 corner points, and a missing last row would leave edge pictures.
    for (int layer : {1, 2, -1, 9})
        for (int x = 0; x < 23; ++x)
            for (int y = 0; y < 23; ++y) terrain.paintTile(glm::ivec2(x, y), layer);
    // Full tiles may show picture 0 or those from 15 on. With 8 columns that gives 18 choices,
    // with 4 columns just 0 and 15, and there both have to turn up.
    for (const auto& [layer, columns, atLeast] : {std::tuple(1, 8, 10u), std::tuple(2, 4, 2u)}) {
        const MapMesh mesh = terrain.CreateMesh(layer);
        std::set<int> pictures;
        for (std::size_t quad = 0; quad < mesh.vertices.size() / 4; ++quad)
            pictures.insert(PictureOf(mesh, quad, columns));
        EXPECT_GE(pictures.size(), atLeast);
        for (const int picture : pictures)
            EXPECT_TRUE(picture == 0 || (picture >= 15 && picture < columns * 4));
    }
}

TEST(CustomTerrain, BrushesPaintAroundATileAndNotBeyondThePicture) {
    const SquareGrid hall = Hall();
    const TileMeshData tiles(hall);
    const auto brush = MapGrid<float>::Filled(6, 6, 1);
    Image picture{64, 64, Bytes(64 * 64 * 4)};
    // The lower left tile is 2 of 44 units wide: its middle is pixel 1.45 from the left and from below.
    const auto& corner = tiles.Tiles()[static_cast<std::size_t>(tiles.TileAt({0, 0}))];
    CustomTerrain::UpdateTextureAlpha(tiles, corner, brush, picture, {1, 0, 0, 1}, 0.5f);
    // Row 63 is the bottom one. Half of 255 is 127.5, which is rounded up to 128.
    EXPECT_EQ(picture.At(0, 63)[0], 128);
    EXPECT_EQ(picture.At(3, 60)[3], 128);
    EXPECT_EQ(picture.At(0, 63)[1], 0);
    // Only red and alpha become nonzero, two bytes a pixel. The picture's edges cut the 6 by 6
    // brush down to 4 pixels one way and 5 the other.
    EXPECT_EQ(
        std::count_if(picture.pixels.begin(), picture.pixels.end(), [](auto value) { return value != 0; }),
        2 * 4 * 5);
}
