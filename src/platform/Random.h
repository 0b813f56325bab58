#pragma once
#include <cstdint>
#include <random>

/// Random numbers. With a seed of its own it always draws the same ones; everything else shares one
/// generator.
class Random {
public:
    explicit Random(std::uint32_t seed) : m_engine(seed) {}
    static Random& Shared() {
        static Random random{std::random_device{}()};
        return random;
    }

    /// From min up to but not including max; min when there is nothing between them.
    int Int(int min, int max) {
        return max > min ? std::uniform_int_distribution(min, max - 1)(m_engine) : min;
    }
    float Float(float min, float max) { return std::uniform_real_distribution(min, max)(m_engine); }

private:
    std::mt19937 m_engine;
};
