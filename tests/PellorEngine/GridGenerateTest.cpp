/*
 * Scans small scenes made of boxes into a grid and checks which nodes can be walked on, their
 * heights and the meshes built from them. Scene replaces the real look downwards: for each point
 * the scan gets the tops of the boxes below it and decides from height, layer and object mark what
 * the node becomes. One test hands the finished grid to the path search to see that the result is
 * usable.
 */
#include "PellorEngine/GridGenerate.h"

#include <gtest/gtest.h>

#include "PellorEngine/AStar.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Model.h"

namespace {

using Type = GridGenerate::eGridType;

// A thing between two corners with a flat top.
struct Box {
    Vec3 low, high;
    int layer = 0;
    bool isObject = false;
};

// The boxes move into the returned function, so it can outlive the call. Only tops within the
// given length below the start are reported, and a point on a shared border meets both boxes.
GridGenerate::LookDown Scene(std::vector<Box> boxes) {
    return [boxes = std::move(boxes)](Vec3 from, float length) {
        std::vector<GridGenerate::Surface> surfaces;
        for (const Box& box : boxes) {
            const bool isBelow = from.x >= box.low.x && from.x <= box.high.x && from.z >= box.low.z &&
                                 from.z <= box.high.z && box.high.y <= from.y &&
                                 box.high.y >= from.y - length;
            if (isBelow)
                surfaces.push_back({{from.x, box.high.y, from.z}, {0, 1, 0}, box.layer, box.isObject});
        }
        return surfaces;
    };
}

constexpr Box kFloor{{0, -1, 0}, {10, 0, 6}};

}  // namespace

TEST(GridGenerate, WalksRoundWallsThroughDoorsAndNotOntoTables) {
    GridGenerate grid;
    grid.Scan({10, 6}, 0.5f,
              Scene({{kFloor.low, kFloor.high, 11},
                     {{4, 0, 0}, {5, 3, 4}},              // a wall that leaves a door open
                     {{7, 0, 1}, {8, 0.8f, 2}, 0, true},  // a table
                     {{0, 0, 5}, {2, 0.2f, 6}, 13}}));    // water
    const auto typeAt = [&](int x, int y) { return grid.Nodes()(x, y).type; };
    // 10 / 0.5 = 20 nodes along x and 6 / 0.5 = 12 along z.
    EXPECT_EQ(grid.Nodes().rows, 20);
    EXPECT_EQ(grid.Nodes().columns, 12);
    EXPECT_EQ(typeAt(2, 2), Type::eGT_walkable);
    EXPECT_EQ(typeAt(8, 9), Type::eGT_walkable);
    EXPECT_EQ(grid.Nodes()(8, 9).position.y, 0);
    EXPECT_EQ(typeAt(14, 3), Type::eGT_block);
    EXPECT_EQ(typeAt(1, 11), Type::eGT_none);

    AStar ways({0, 0}, {20, 12}, [&](Vec2 p) {
        // A node is half a unit wide, so doubling a position gives its index. The height test
        // keeps the way off the wall, whose top at 3 is a surface as well.
        const auto& node = grid.Nodes()(static_cast<int>(p.x * 2), static_cast<int>(p.y * 2));
        return node.type != Type::eGT_walkable || node.position.y > 1;
    });
    const AStar::Path path = ways.FindPath({1, 1}, {9, 1});
    EXPECT_EQ(path.result, AStar::eFindResult::eFR_Curve);
    // The wall reaches from z = 0 to z = 4 and cuts the straight line at z = 1, so some point of
    // the way has to lie in the door beyond 4.
    EXPECT_TRUE(std::any_of(path.points.begin(), path.points.end(), [](Vec2 p) { return p.y > 4; }));
}

TEST(GridGenerate, FloorsNeedRoomAboveThem) {
    // A beam at 1.5 leaves too little room, so its top becomes the ground. At 2.5 the floor below
    // is kept, unless the beam is on layer 11, where the upper surface wins.
    for (const auto& [beam, layer, expected] :
         {std::tuple(1.5f, 0, 1.5f), std::tuple(2.5f, 0, 0.0f), std::tuple(2.5f, 11, 2.5f)}) {
        GridGenerate grid;
        grid.Scan({10, 6}, 0.5f, Scene({kFloor, {{0, beam, 0}, {10, beam, 6}, layer}}));
        EXPECT_EQ(grid.Nodes()(5, 5).position.y, expected) << beam << " " << layer;
    }
}

TEST(GridGenerate, KeepsAwayFromEdgesAndSteepGround) {
    GridGenerate grid;
    grid.erodeIterations = 1;
    grid.Scan({10, 6}, 0.5f, Scene({kFloor, {{5, 0, 0}, {10, 1, 6}}}));
    // One round of erosion blocks the outermost node and leaves its neighbour open.
    EXPECT_EQ(grid.Nodes()(0, 5).type, Type::eGT_block);
    EXPECT_EQ(grid.Nodes()(1, 5).type, Type::eGT_walkable);
    EXPECT_EQ(grid.Nodes()(9, 5).type, Type::eGT_block);  // a step of one unit
    EXPECT_EQ(grid.Nodes()(11, 5).type, Type::eGT_walkable);

    const MapGrid<float> heights = grid.Heights();
    // Heights belong to the corners of squares one unit wide: 11 * 7 = 77 for an area of 10 by 6.
    EXPECT_EQ(heights.cells.size(), 77u);
    EXPECT_EQ(heights(4, 3), 0);
    // This corner lies on the step, so it gets the mean of 0 and 1.
    EXPECT_EQ(heights(5, 3), 0.5f);
    EXPECT_EQ(heights(10, 6), 1);

    const MapMesh ground = GridGenerate::GenerateTerrainMesh(heights, 1);
    // Every square has four vertices of its own: 10 * 6 squares here, and 20 * 12 nodes in the
    // gizmo mesh below.
    EXPECT_EQ(ground.vertices.size(), 60u * 4);
    EXPECT_EQ(ground.vertices.back(), Vec3(10, 1, 5));

    const SceneObject* shown = grid.GenGizmos({0, 1, 0}, {1, 0, 0}, {0, 0, 0});
    ASSERT_EQ(shown->ChildCount(), 1u);
    EXPECT_EQ(shown->Child(0)->Get<Model>()->Data()->vertices.size(), 240u * 4);

    const auto slope = [](Vec3 from, float) {
        // The first cell's normal leans further from upright than the second's, 0.5 against 0.9 in
        // y.
        return std::vector<GridGenerate::Surface>{{{from.x, 0, from.z}, {0, from.x < 1 ? 0.5f : 0.9f, 0.6f}}};
    };
    GridGenerate hills;
    hills.Scan({2, 1}, 1, slope);
    // 1 means blocked. Slopes are ignored until bCheckSlope is set, so both cells are free at
    // first.
    EXPECT_EQ(hills.Blocks(), (std::vector<std::uint8_t>{0, 0}));
    hills.bCheckSlope = true;
    hills.Scan({2, 1}, 1, slope);
    EXPECT_EQ(hills.Blocks(), (std::vector<std::uint8_t>{1, 0}));
    hills.collisionMode = GridGenerate::eCollisionMode::eCM_NavMesh;  // of which there is none
    hills.Scan({2, 1}, 1, slope);
    EXPECT_EQ(hills.Blocks(), (std::vector<std::uint8_t>{1, 1}));
    grid.Scan({4, 2}, 2, Scene({kFloor}));  // too coarse
    EXPECT_EQ(grid.Blocks(), (std::vector<std::uint8_t>{1, 1}));
    // Scanning again replaces the old grid, and corners remain one unit apart whatever the node
    // size: 5 * 3 = 15.
    EXPECT_EQ(grid.Heights().cells.size(), 15u);
}
