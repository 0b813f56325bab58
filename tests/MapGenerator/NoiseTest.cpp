/*
 * Checks the noise maps, the pictures filled from noise and the shape of lightning. Squares of 0
 * hold no noise, and a noise map of 40 over 20 squares has two samples to a square along each
 * axis. Fixed seeds and offsets make the runs repeatable.
 */
#include "MapGenerator/Noise.h"

#include <gtest/gtest.h>

#include "platform/Random.h"
#include "platform/draw/Image.h"

TEST(Noise, MapsAreSmoothAndOnlyOnTheFloor) {
    auto squares = MapGrid<std::int32_t>::Filled(20, 20, 15);
    for (int x = 0; x < 20; ++x) squares(x, 0) = 0, squares(x, 1) = 3;
    Random random(1);
    const MapGrid<float> fine = Noise::GenerateNoiseMap(40, random, 26, 5, 0.24f, 8.8f, {48, 0}, squares);
    const auto [low, high] = std::minmax_element(fine.cells.begin(), fine.cells.end());
    EXPECT_EQ(*low, 0);
    EXPECT_EQ(*high, 1);
    const MapGrid<float> coarse = Noise::CalcNoise(40, {1, 1}, 4, squares);
    for (int x = 0; x < 40; ++x) {
        // Row 1 lies in the squares of 0 and row 3 in those of 3. GenerateNoiseMap leaves both at
        // 0, while CalcNoise gives noise to the second, as the loop from y = 3 shows.
        EXPECT_EQ(fine(x, 1), 0);
        EXPECT_EQ(fine(x, 3), 0);  // partly rock
        EXPECT_EQ(coarse(x, 1), 0);
        for (int y = 3; y < 40; ++y) {
            EXPECT_GT(coarse(x, y), 0);
            EXPECT_LT(coarse(x, y), 1);
            EXPECT_LT(std::abs(coarse(x, y) - coarse(x, y - 1)), 0.2f);
        }
    }
    EXPECT_EQ(Noise::GenerateNoiseMap(4, random, 0, 5, 0.24f, 8.8f, {}, MapGrid<std::int32_t>::Filled(2, 2)),
              MapGrid<float>::Filled(4, 4));
}

TEST(Noise, FillsPictures) {
    EXPECT_NEAR(Noise::RandomNoise2D(0, 0), -0.281791f, 1e-5f);
    EXPECT_NEAR(Noise::RandomNoise2D(1, 0), -0.226373f, 1e-5f);
    // Filled with 7 to show which channels are written: green is still 7 after CalcNoiseRGB, but 0
    // after CreatePerlinNoise.
    Image picture{16, 8, Bytes(16 * 8 * 4, 7)};
    Noise::CalcNoiseRGB(2, picture, {3, 4}, 2.7f);
    Noise::CalcNoiseRGB(4, picture, {3, 4}, 2.7f);
    EXPECT_EQ(picture.At(5, 5)[1], 7);
    EXPECT_NE(picture.At(5, 5)[2], picture.At(12, 2)[2]);
    Noise::CreatePerlinNoise(picture, 6, {-3, 1});
    EXPECT_EQ(picture.At(5, 5)[1], 0);
    EXPECT_EQ(picture.At(5, 5)[0], picture.At(5, 5)[3]);
    EXPECT_NE(picture.At(5, 5)[0], picture.At(12, 2)[0]);

    auto samples = MapGrid<float>::Filled(3, 2);
    samples(2, 1) = 1;
    const Image grey = Noise::SaveAsTexture(samples);
    EXPECT_EQ(grey.At(2, 0)[0], 255);  // the upper right
    EXPECT_EQ(grey.At(2, 1)[3], 0);
}

TEST(Noise, LightningIsOneBentLineWithBranches) {
    for (const float branchChance : {0.0f, 1.0f}) {
        Random random(3);
        Noise::LightningShape shape;
        shape.maxFractalTime = 4;
        shape.branchChance = branchChance;
        Noise::LightningSegment flash({0, 10, 0}, {0, 0, 0});
        Noise::GetFractcalLightning(flash, shape, random);
        int pieces = 0, branches = 0;
        Vec3 end(0, 10, 0);
        // Walks the leaves from start to finish, left before right, so that each must begin where
        // the last one ended. Side branches are only counted, not followed; their pieces would
        // break the chain.
        const std::function<void(const Noise::LightningSegment&)> follow =
            [&](const Noise::LightningSegment& piece) {
                if (piece.Branch) ++branches;
                if (piece.isLeaf()) {
                    EXPECT_EQ(piece.start, end);
                    end = piece.end;
                    ++pieces;
                    return;
                }
                follow(*piece.LeftChild);
                follow(*piece.RightChild);
            };
        follow(flash);
        EXPECT_EQ(end, Vec3(0));
        // Five halvings of the flash, 2^5, for a maxFractalTime of 4.
        EXPECT_EQ(pieces, 32);
        EXPECT_EQ(branches > 0, branchChance > 0);
    }
}
