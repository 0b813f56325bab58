#pragma once
#include <cmath>
#include <vector>

constexpr int kToneRate = 8000;

/// An even tone in stereo whose loudest sample is 0.5.
inline std::vector<float> Tone(double seconds) {
    std::vector<float> samples(2 * static_cast<std::size_t>(seconds * kToneRate));
    for (std::size_t i = 0; i < samples.size(); ++i)
        samples[i] = 0.5f * std::sin(static_cast<float>(i / 2) * 0.4f);
    return samples;
}
