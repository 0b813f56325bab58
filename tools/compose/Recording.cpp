/*
 * Mixes sounds into two channels, adds a room to them and writes them out. Sounds go in through
 * Add first; Echo then works on all that is there, so what is added later stays dry. Echo sends
 * each channel through four combs side by side and then two diffusers in a row. Levels may grow
 * freely on the way, since Save scales the whole to the wanted peak.
 */
#include "Recording.h"

#include <cmath>

#include "platform/sound/SoundFile.h"

namespace {

/// Delays the sound and feeds it back, a little duller each time.
class Comb {
public:
    // After echoSeconds the rounds multiply to 0.001. A delay of 0.0297 s with an echo of 2.4 s
    // feeds back about 0.918.
    Comb(float delay, float echoSeconds)
        : m_line(static_cast<std::size_t>(delay * kRate)),
          m_feedback(std::pow(0.001f, delay / echoSeconds)) {}
    float Step(float in) {
        constexpr float kDull = 0.35f;
        float& held = m_line[m_at];
        const float out = held;
        m_dull += (out - m_dull) * (1 - kDull);
        // The place just read is filled again and comes back after one full round of the line.
        held = in + m_dull * m_feedback;
        m_at = (m_at + 1) % m_line.size();
        return out;
    }

private:
    Samples m_line;
    std::size_t m_at = 0;
    float m_feedback, m_dull = 0;
};

/// Scatters the sound in time and leaves its colour.
class Diffuser {
public:
    explicit Diffuser(float delay) : m_line(static_cast<std::size_t>(delay * kRate)) {}
    float Step(float in) {
        constexpr float kShare = 0.6f;
        float& held = m_line[m_at];
        const float out = held - kShare * in;
        // Uses the new `out`: the same share forward and back is what keeps all pitches equally
        // loud.
        held = in + kShare * out;
        m_at = (m_at + 1) % m_line.size();
        return out;
    }

private:
    Samples m_line;
    std::size_t m_at = 0;
};

}  // namespace

Recording::Recording(double seconds, bool loop) : m_loop(loop) {
    for (Samples& channel : m_channels) channel.resize(static_cast<std::size_t>(seconds * kRate));
}

void Recording::Add(double at, const Samples& sound, float volume, float pan) {
    // A time before the start counts as 0.
    const auto start = static_cast<std::size_t>(std::max(at, 0.0) * kRate);
    for (int side = 0; side < 2; ++side) {
        Samples& channel = m_channels[side];
        // The squares of both shares add up to volume squared, so a sound is as strong at the side
        // as in the middle. A pan of 0.2 gives 0.63 left and 0.77 right.
        const float share = volume * std::sqrt((1 + (side == 0 ? -pan : pan)) / 2);
        for (std::size_t i = 0; i < sound.size(); ++i) {
            if (!m_loop && start + i >= channel.size()) break;
            // In a loop the end wraps to the beginning, more than once if the sound is longer than
            // the recording.
            channel[(start + i) % channel.size()] += sound[i] * share;
        }
    }
}

void Recording::Echo(float seconds, float volume) {
    for (int side = 0; side < 2; ++side) {
        // Slightly longer delays on the right make the two echoes differ, which gives width.
        const float wider = side == 0 ? 0 : 0.0009f;
        Comb combs[] = {Comb(0.0297f + wider, seconds), Comb(0.0371f + wider, seconds),
                        Comb(0.0411f + wider, seconds), Comb(0.0437f + wider, seconds)};
        Diffuser diffusers[] = {Diffuser(0.0051f + wider), Diffuser(0.0077f + wider)};
        Samples& channel = m_channels[side];
        // The channel is overwritten below, while a second round needs the sound without echo
        // again.
        const Samples dry = channel;
        // The first round of a loop fills the room for the second.
        for (int round = m_loop ? 0 : 1; round < 2; ++round) {
            for (std::size_t i = 0; i < dry.size(); ++i) {
                float echo = 0;
                for (Comb& comb : combs) echo += comb.Step(dry[i]) / 4;
                for (Diffuser& diffuser : diffusers) echo = diffuser.Step(echo);
                channel[i] = dry[i] + echo * volume;
            }
        }
    }
}

bool Recording::Save(const std::string& path, float loudest) const {
    constexpr std::size_t kFade = kRate / 100;
    // Starts above 0 so that a silent recording doesn't divide by zero. One peak for both channels
    // keeps their balance.
    float found = 1e-6f;
    for (const Samples& channel : m_channels)
        for (float sample : channel) found = std::max(found, std::abs(sample));
    const std::size_t size = m_channels[0].size();
    Samples both;
    for (std::size_t i = 0; i < size; ++i) {
        // The last 320 samples, 10 ms, fade out so that a sound cut short doesn't click. A loop
        // has to meet its beginning at full volume.
        const float fade = m_loop ? 1 : std::min(1.f, static_cast<float>(size - i) / kFade);
        for (const Samples& channel : m_channels) both.push_back(channel[i] * fade * loudest / found);
    }
    return SaveOgg(path, both, 2, kRate);
}
