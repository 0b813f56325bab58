#pragma once
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "platform/Reader.h"

struct sf_private_tag;

/// Decodes a sound file (Ogg, WAV, FLAC) that lies in memory, piece by piece.
class SoundFile {
public:
    explicit SoundFile(std::shared_ptr<const Bytes> bytes);
    ~SoundFile();
    SoundFile(const SoundFile&) = delete;
    SoundFile& operator=(const SoundFile&) = delete;

    /// Whether it holds a sound, with one or two channels. Otherwise call nothing else.
    bool Ok() const { return m_file != nullptr; }
    int Channels() const { return m_channels; }
    /// Samples of each channel in a second.
    int Rate() const { return m_rate; }
    double Seconds() const { return m_seconds; }

    /// The samples of the next seconds, from -1 to 1, the channels in turn. Fewer come at the end; with
    /// `loop` it begins anew there.
    std::vector<float> Read(double seconds, bool loop = false);

private:
    struct Memory;
    std::unique_ptr<Memory> m_memory;
    sf_private_tag* m_file = nullptr;
    int m_channels = 0;
    int m_rate = 0;
    double m_seconds = 0;
};

/// Writes samples, the channels in turn, as an Ogg file. False when that fails.
bool SaveOgg(const std::string& path, std::span<const float> samples, int channels, int rate);
