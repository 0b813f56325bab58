/*
 * Makes grids and pictures of noise, and splits lines at random into lightning. The grid functions
 * and CalcNoiseRGB sample glm's Perlin noise, while CreatePerlinNoise goes through PerlinNoise2D,
 * which blends hashed values at whole points. Nothing is kept between calls; where a Random is
 * passed in, the order of the draws is part of the result.
 */
#include "MapGenerator/Noise.h"

#include <glm/gtc/noise.hpp>

#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/draw/Image.h"

namespace {

// Maps about -1 to 1 onto 0 to 1; the clamp catches small overshoots.
float Perlin(Vec2 point) {
    return glm::clamp(glm::perlin(point) * 0.5f + 0.5f, 0.0f, 1.0f);
}

// Two cells share a square along each axis: cells 6 and 7 both read square 3. Cells beyond the
// squares count as rock.
std::int32_t SquareOf(const MapGrid<std::int32_t>& squares, std::int32_t x, std::int32_t y) {
    return squares.Contains(x / 2, y / 2) ? squares(x / 2, y / 2) : 0;
}

// The weights add up to 1 (4/16 + 4/8 + 1/4), so smoothing keeps the range of RandomNoise2D.
float SmoothRandomNoise2D(std::int32_t x, std::int32_t y) {
    const auto at = [&](std::int32_t dx, std::int32_t dy) { return Noise::RandomNoise2D(x + dx, y + dy); };
    return (at(-1, -1) + at(1, -1) + at(-1, 1) + at(1, 1)) / 16 +
           (at(-1, 0) + at(1, 0) + at(0, -1) + at(0, 1)) / 8 + at(0, 0) / 4;
}

float InterpolateNoise2D(float x, float y) {
    // A cast alone would round towards 0. With floor, -0.3 lies 0.7 of the way from -1 to 0.
    const float lowX = std::floor(x), lowY = std::floor(y);
    const auto ix = static_cast<std::int32_t>(lowX), iy = static_cast<std::int32_t>(lowY);
    const float partX = x - lowX, partY = y - lowY;
    const auto row = [&](std::int32_t at) {
        return Noise::Interpolate(SmoothRandomNoise2D(ix, at), SmoothRandomNoise2D(ix + 1, at), partX);
    };
    return Noise::Interpolate(row(iy), row(iy + 1), partY);
}

// Clamped before the cast, since a byte can't hold more than 255. 0.5 becomes 128.
std::uint8_t ToByte(float value) {
    return static_cast<std::uint8_t>(std::lround(glm::clamp(value, 0.0f, 1.0f) * 255));
}

// Calls set(pixel, u, v) for each pixel, with u and v from 0 up to 1 from the lower left.
template <typename Set>
void ForEachPixel(Image& picture, Set set) {
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            set(&picture.pixels[(static_cast<std::size_t>(y) * static_cast<std::size_t>(picture.width) +
                                 static_cast<std::size_t>(x)) *
                                4],
                static_cast<float>(x) / static_cast<float>(picture.width),
                static_cast<float>(picture.height - 1 - y) / static_cast<float>(picture.height));
}

}  // namespace

namespace Noise {

MapGrid<float> GenerateNoiseMap(std::int32_t size, Random& random, float scale, std::int32_t octaves,
                                float persistance, float lacunarity, Vec2 offset,
                                const MapGrid<std::int32_t>& squares) {
    auto noise = MapGrid<float>::Filled(size, size);
    std::vector<Vec2> offsets;
    // Farther from the origin, floats would be too coarse for a smooth pattern.
    for (std::int32_t i = 0; i < octaves; ++i) {
        // Drawn in a statement of its own: the order in which arguments are evaluated isn't fixed,
        // so x and y could change places.
        const float x = random.Float(-1000, 1000);
        offsets.push_back(offset + Vec2(x, random.Float(-1000, 1000)));
    }
    if (scale <= 0) scale = 0.0001f;
    float lowest = std::numeric_limits<float>::max(), highest = std::numeric_limits<float>::lowest();
    const auto forEachFloorCell = [&](auto visit) {
        for (std::int32_t x = 0; x < size; ++x)
            for (std::int32_t y = 0; y < size; ++y)
                if (SquareOf(squares, x, y) == 15) visit(x, y);
    };
    forEachFloorCell([&](std::int32_t x, std::int32_t y) {
        // Measured from the middle of the map, so that another scale zooms around the middle and
        // not around a corner.
        const Vec2 point = (Vec2(x, y) - static_cast<float>(size) * 0.5f) / scale;
        float amplitude = 1, frequency = 1, value = 0;
        for (const Vec2& start : offsets) {
            value += (Perlin(point * frequency + start) * 2 - 1) * amplitude;
            amplitude *= persistance;
            frequency *= lacunarity;
        }
        noise(x, y) = value;
        lowest = std::min(lowest, value);
        highest = std::max(highest, value);
    });
    // Stretches the values found to 0 to 1: between -0.5 and 1.5, a value of 1 becomes 0.75. If
    // all are equal, the division would be by 0, so they become 0.
    forEachFloorCell([&](std::int32_t x, std::int32_t y) {
        float& value = noise(x, y);
        value = highest > lowest ? (value - lowest) / (highest - lowest) : 0;
    });
    return noise;
}

MapGrid<float> CalcNoise(std::int32_t size, Vec2 offset, float scale, const MapGrid<std::int32_t>& squares) {
    auto noise = MapGrid<float>::Filled(size, size);
    for (std::int32_t x = 0; x < size; ++x) {
        for (std::int32_t y = 0; y < size; ++y) {
            const std::int32_t square = SquareOf(squares, x, y);
            // Leaves out rock and the codes from 1000 on, which aren't sets of corner bits.
            if (square >= 1 && square <= 15)
                noise(x, y) = Perlin(Vec2(x, y) / static_cast<float>(size) * scale + offset);
        }
    }
    return noise;
}

Image SaveAsTexture(const MapGrid<float>& samples) {
    Image picture{samples.rows, samples.columns, {}};
    picture.pixels.resize(samples.cells.size() * 4);
    for (int x = 0; x < picture.width; ++x)
        for (int y = 0; y < picture.height; ++y)
            std::fill_n(&picture.pixels[(static_cast<std::size_t>(picture.height - 1 - y) *
                                             static_cast<std::size_t>(picture.width) +
                                         static_cast<std::size_t>(x)) *
                                        4],
                        4, ToByte(samples(x, y)));
    return picture;
}

void CalcNoiseRGB(int channel, Image& picture, Vec2 offset, float scale) {
    // Another channel would land in a neighbouring pixel or outside the picture, so nothing is
    // written.
    if (channel < 0 || channel > 3) return LogError("iRGB out bound ");
    ForEachPixel(picture, [&](std::uint8_t* pixel, float u, float v) {
        pixel[channel] = ToByte(Perlin(Vec2(u, v) * scale + offset));
    });
}

void CreatePerlinNoise(Image& picture, float frequency, Vec2 seed) {
    ForEachPixel(picture, [&](std::uint8_t* pixel, float u, float v) {
        // Four octaves can reach 1.875 (1 + 1/2 + 1/4 + 1/8) either way; ToByte cuts off what lies
        // beyond -1 and 1.
        const std::uint8_t value =
            ToByte(PerlinNoise2D(4, seed.x + u * frequency, seed.y + v * frequency) * 0.5f + 0.5f);
        pixel[0] = pixel[3] = value;
        pixel[1] = pixel[2] = 0;
    });
}

// Points round down, also below 0: else the noise would be mirrored there.
float PerlinNoise2D(int octaves, float x, float y) {
    float sum = 0, part = 1;
    for (int i = 0; i < octaves; ++i, part /= 2) sum += part * InterpolateNoise2D(x / part, y / part);
    return sum;
}

// Without corners between the values at whole points.
float Interpolate(float a, float b, float t) {
    // The slope is 0 at both ends: t = 0.25 gives about 0.1, and t = 0.5 gives 0.5.
    return glm::mix(a, b, t * t * t * (t * (6 * t - 15) + 10));
}

float RandomNoise2D(std::int32_t x, std::int32_t y) {
    // Unsigned, because the products wrap round, which is undefined for signed numbers.
    std::uint32_t n = static_cast<std::uint32_t>(x) + 57 * static_cast<std::uint32_t>(y);
    n = (n << 13) ^ n;
    n = (n * (n * n * 15731 + 789221) + 1376312589) & 0x7FFFFFFF;
    // 31 bits divided by 2^30 give 0 to 2. At (0, 0), n is 1376312589 and the result about -0.28.
    return 1 - static_cast<float>(n) / 1073741824.0f;
}

// Recursion handles the two halves, the loop handles the branch. The last level is included: from
// 0 to 5, a line is halved six times into 64 pieces, not counting branches. A segment that already
// has children is left alone.
void GetFractcalLightning(LightningSegment& segment, const LightningShape& shape, Random& random,
                          int fractalTime) {
    LightningSegment* current = &segment;
    for (int level = fractalTime; level <= shape.maxFractalTime && current->isLeaf();) {
        // Deeper levels bend less: with an attenuation of 0.5, the factors are 1, 0.61 and 0.37 at
        // levels 0, 1 and 2.
        const float attenuation = std::exp(-static_cast<float>(level) * shape.baseAttenuation);
        const auto offset = [&] {
            return attenuation * random.Float(shape.offsetRange.x, shape.offsetRange.y);
        };
        const auto bend = [&] {
            const Vec3 along = shape.forward * offset();
            return along + shape.right * offset();
        };
        const Vec3 middle = current->Middle() + bend();
        current->LeftChild = std::make_unique<LightningSegment>(current->start, middle);
        current->RightChild = std::make_unique<LightningSegment>(middle, current->end);
        ++level;
        GetFractcalLightning(*current->LeftChild, shape, random, level);
        GetFractcalLightning(*current->RightChild, shape, random, level);
        // Rolled only after both halves are complete; moving it would change all later draws.
        if (random.Float(0, 1) >= shape.branchChance) return;
        // Starts from the middle of the straight line, not from the bent one, and bends anew.
        const Vec3 sideways = current->Middle() + bend();
        current->Branch = std::make_unique<LightningSegment>(middle, sideways + shape.direction * offset());
        current = current->Branch.get();
    }
}

}  // namespace Noise
