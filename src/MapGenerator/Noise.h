#pragma once
#include <memory>

#include "MapGenerator/MapGrid.h"

struct Image;
class Random;

/// Smooth random patterns: grids and pictures of noise, and the branching paths of lightning.
namespace Noise {

/// Several octaves of noise on the squares that are all floor (two cells of the result along each side of a
/// square), spread from 0 to 1; 0 elsewhere.
MapGrid<float> GenerateNoiseMap(std::int32_t size, Random& random, float scale, std::int32_t octaves,
                                float persistance, float lacunarity, Vec2 offset,
                                const MapGrid<std::int32_t>& squares);
/// One octave, from 0 to 1, on the squares that are at least partly floor; 0 elsewhere. The larger the scale,
/// the finer the pattern.
MapGrid<float> CalcNoise(std::int32_t size, Vec2 offset, float scale, const MapGrid<std::int32_t>& squares);

/// A grey picture, as transparent as it is dark.
Image SaveAsTexture(const MapGrid<float>& samples);
/// Writes noise into one channel of a picture: 0 red, 1 green, 2 blue, 3 alpha.
void CalcNoiseRGB(int channel, Image& picture, Vec2 offset, float scale);
/// Fills red and alpha of a picture with value noise.
void CreatePerlinNoise(Image& picture, float frequency, Vec2 seed);
/// Value noise, about from -1 to 1.
float PerlinNoise2D(int octaves, float x, float y);
/// From a to b, slowly at both.
float Interpolate(float a, float b, float t);
/// The value of value noise at a whole point, from -1 (excluded) to 1.
float RandomNoise2D(std::int32_t x, std::int32_t y);

/// A piece of lightning: a straight line, or two pieces and perhaps a branch that starts between them.
struct LightningSegment {
    Vec3 start, end;
    std::unique_ptr<LightningSegment> LeftChild, RightChild, Branch;

    LightningSegment(Vec3 startPt, Vec3 endPt) : start(startPt), end(endPt) {}
    bool isLeaf() const { return !LeftChild && !RightChild; }
    Vec3 Middle() const { return (start + end) * 0.5f; }
};

struct LightningShape {
    int maxFractalTime = 5;        // how often pieces are halved
    float baseAttenuation = 0.5f;  // how much less each halving bends
    Vec2 offsetRange{-1,
                     1};  // how far the middle moves along forward and right, and branches along direction
    Vec3 direction{0, -1, 0}, forward{0, 0, 1}, right{1, 0, 0};
    float branchChance = 0.3f;  // from 0 to 1
};
/// Halves and bends a segment, its halves and its branches.
void GetFractcalLightning(LightningSegment& segment, const LightningShape& shape, Random& random,
                          int fractalTime = 0);

}  // namespace Noise
