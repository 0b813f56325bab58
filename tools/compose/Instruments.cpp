/*
 * Makes single sounds as one channel of samples: a string from a delay line that feeds itself, a
 * struck thing from a sum of fading sines, a rush from filtered noise. Pluck, Strike and Rush each
 * get their length from Silence and then fill it sample by sample. Noise is drawn from the
 * caller's Random, so its state decides how a string or a rush turns out.
 */
#include "Instruments.h"

#include <cmath>
#include <numbers>

#include "platform/Random.h"

namespace {

constexpr float kTurn = 2 * std::numbers::pi_v<float>;

/// Lets pass what is lower than the pitch.
class LowPass {
public:
    // The share of the gap to the input that one sample closes: a pitch of 400 gives 1 -
    // exp(-0.0785), about 0.076.
    explicit LowPass(float pitch) : m_share(1 - std::exp(-kTurn * pitch / kRate)) {}
    float Step(float in) { return m_value += (in - m_value) * m_share; }

private:
    float m_share, m_value = 0;
};

Samples Silence(float seconds) {
    return Samples(static_cast<std::size_t>(seconds * kRate));
}

}  // namespace

// A burst of noise runs around in a line as long as one swing of the string and grows duller each time.
Samples Pluck(float pitch, float seconds, float bright, Random& random) {
    constexpr float kDull = 0.22f, kPluckedAt = 0.13f;
    // A round must last kRate / pitch samples, and the averaging below already delays by kDull of
    // one. At 440 this leaves 72.73 - 0.22 = 72.51: the line holds 72 and the filter with `bend`
    // delays by the other 0.51.
    const float swing = static_cast<float>(kRate) / pitch - kDull;
    const auto length = static_cast<std::size_t>(swing - 0.2f);
    const float rest = swing - static_cast<float>(length);  // the part of a sample that the line can't hold
    const float bend = (1 - rest) / (1 + rest);
    // After pitch * seconds rounds these losses multiply to 0.001.
    const float loss = std::pow(0.001f, 1 / (pitch * seconds));

    Samples noise(length), line(length);
    LowPass soft(400 + 5000 * bright);
    for (int round = 0; round < 2; ++round)
        for (float& sample : noise) sample = soft.Step(round == 0 ? random.Float(-1, 1) : sample);
    const auto shift = static_cast<std::size_t>(static_cast<float>(length) * kPluckedAt);
    for (std::size_t i = 0; i < length; ++i) line[i] = noise[i] - noise[(i + shift) % length];

    Samples sound = Silence(seconds);
    float before = 0, in = 0, out = 0, energy = 1e-6f;
    for (std::size_t i = 0; i < sound.size(); ++i) {
        float& held = line[i % length];
        const float dull = loss * ((1 - kDull) * held + kDull * std::exchange(before, held));
        out = bend * (dull - out) + std::exchange(in, dull);
        // The old value is heard before the new one takes its place for the next round.
        sound[i] = held;
        if (i < length) energy += held * held;
        held = out;
    }
    // Measured over the first round, before the string fades; `energy` starts above 0 so that
    // silence can't divide by zero.
    const float scale = 0.3f / std::sqrt(energy / static_cast<float>(length));
    const float attack = 0.002f * kRate;
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const auto at = static_cast<float>(i), left = static_cast<float>(sound.size() - i);
        sound[i] *= scale * std::min({1.f, at / attack, left / (0.1f * kRate)});
    }
    return sound;
}

Samples Strike(float pitch, std::span<const Partial> partials, float drop) {
    float longest = 0;
    for (const Partial& partial : partials) longest = std::max(longest, partial.decay);
    // After seven decays exp(-7), about 0.0009, is left of the slowest partial.
    Samples sound = Silence(longest * 7);
    for (const Partial& partial : partials) {
        float turn = 0;
        for (std::size_t i = 0; i < sound.size(); ++i) {
            const float time = static_cast<float>(i) / kRate;
            // The pitch moves, so turns are summed up instead of taken from the time. With a pitch
            // of 70 and a drop of 0.8 it begins at 126 and is near 91 after 0.03 s.
            turn += pitch * partial.ratio * (1 + drop * std::exp(-time / 0.03f)) / kRate;
            sound[i] += partial.volume * std::exp(-time / partial.decay) * std::sin(kTurn * turn) *
                        std::min(1.f, time / 0.0015f);
        }
    }
    return sound;
}

Samples Rush(float low, float high, float decay, Random& random) {
    Samples sound = Silence(decay * 7);
    LowPass below(low), above(high), softer(high);
    for (std::size_t i = 0; i < sound.size(); ++i) {
        const float time = static_cast<float>(i) / kRate,
                    noise = softer.Step(above.Step(random.Float(-1, 1)));
        // Taking away what is below `low` leaves the band between the two pitches.
        sound[i] = (noise - below.Step(noise)) * std::exp(-time / decay) * std::min(1.f, 3 * time / decay);
    }
    return sound;
}
