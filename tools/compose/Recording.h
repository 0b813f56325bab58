#pragma once
#include <string>
#include <vector>

constexpr int kRate = 32000;  // samples in a second

using Samples = std::vector<float>;  // of one channel

/// Sounds put together in stereo. In a loop, what would sound after the end is heard at the beginning, so
/// that it has no seam. Times are in seconds.
class Recording {
public:
    explicit Recording(double seconds, bool loop = false);

    /// `pan`: from -1, left, to 1, right.
    void Add(double at, const Samples& sound, float volume = 1, float pan = 0);
    /// Puts all of it into a room in which an echo takes so long to die away.
    void Echo(float seconds, float volume);
    /// Writes an Ogg file whose loudest sample has that volume.
    bool Save(const std::string& path, float loudest) const;

private:
    Samples m_channels[2];
    bool m_loop;
};
