/*
 * Reads sound files from memory with libsndfile, which gets at the bytes through the callbacks in
 * Memory. The constructor opens the file and turns down what the player can't use, and Read then
 * goes on from where the last call stopped. SaveOgg is separate and writes samples to disk.
 */
#include "platform/sound/SoundFile.h"

#include <sndfile.h>

#include <cstdio>

struct SoundFile::Memory {
    std::shared_ptr<const Bytes> bytes;
    sf_count_t at = 0;

    static sf_count_t Size(void* user) {
        return static_cast<sf_count_t>(static_cast<Memory*>(user)->bytes->size());
    }
    static sf_count_t Seek(sf_count_t offset, int from, void* user) {
        auto& memory = *static_cast<Memory*>(user);
        const sf_count_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? memory.at : Size(user);
        // Keeps the position inside the data: of 100 bytes, 10 past the end gives 100.
        return memory.at = std::clamp<sf_count_t>(start + offset, 0, Size(user));
    }
    static sf_count_t Read(void* to, sf_count_t count, void* user) {
        auto& memory = *static_cast<Memory*>(user);
        // Gives only what is left: 20 bytes wanted at 90 of 100 give 10, and at the end 0.
        count = std::clamp<sf_count_t>(count, 0, Size(user) - memory.at);
        std::copy_n(memory.bytes->data() + memory.at, count, static_cast<std::uint8_t*>(to));
        memory.at += count;
        return count;
    }
    static sf_count_t Tell(void* user) { return static_cast<Memory*>(user)->at; }
};

SoundFile::SoundFile(std::shared_ptr<const Bytes> bytes)
    : m_memory(std::make_unique<Memory>(Memory{std::move(bytes)})) {
    constexpr int kHighestRate = 192000;
    SF_VIRTUAL_IO access{Memory::Size, Memory::Seek, Memory::Read, nullptr, Memory::Tell};
    SF_INFO info{};
    m_file = sf_open_virtual(&access, SFM_READ, &info, m_memory.get());
    if (!m_file) return;
    m_channels = info.channels;
    m_rate = info.samplerate;
    m_seconds = static_cast<double>(info.frames) / info.samplerate;
    // Closing it here makes Ok() false.
    if (m_channels > 2 || m_rate > kHighestRate || info.frames < 1) sf_close(std::exchange(m_file, nullptr));
}

// The body runs before m_memory is destroyed, which the open file still points to.
SoundFile::~SoundFile() {
    if (m_file) sf_close(m_file);
}

std::vector<float> SoundFile::Read(double seconds, bool loop) {
    const auto channels = static_cast<std::size_t>(m_channels);
    const auto wanted = static_cast<std::size_t>(std::lround(seconds * m_rate));
    std::vector<float> samples(wanted * channels);
    std::size_t have = 0;
    // Counts frames, not samples. With `loop`, the second 5 s of an 8 s sound are its last 3 and
    // its first 2. `rewound` ends the loop if nothing comes even right after a rewind, which would
    // otherwise go on forever.
    for (bool rewound = false; have < wanted;) {
        const sf_count_t count =
            sf_readf_float(m_file, &samples[have * channels], static_cast<sf_count_t>(wanted - have));
        if (count > 0) {
            have += static_cast<std::size_t>(count);
            rewound = false;
        } else if (!loop || rewound || sf_seek(m_file, 0, SEEK_SET) < 0) {
            break;
        } else {
            rewound = true;
        }
    }
    samples.resize(have * channels);
    return samples;
}

bool SaveOgg(const std::string& path, std::span<const float> samples, int channels, int rate) {
    constexpr double kQuality = 0.2;       // of 1
    constexpr std::size_t kFrames = 4096;  // the encoder keeps a whole piece on its stack
    SF_INFO info{};
    info.channels = channels;
    info.samplerate = rate;
    info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
    SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
    if (!file) return false;
    double quality = kQuality;
    sf_command(file, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    bool ok = true;
    for (std::size_t at = 0; at < samples.size() && ok;) {
        // Whole frames each time: 10000 stereo samples go out as 8192 and 1808.
        const std::size_t count = std::min(kFrames * static_cast<std::size_t>(channels), samples.size() - at);
        const auto size = static_cast<sf_count_t>(count);
        ok = sf_write_float(file, &samples[at], size) == size;
        at += count;
    }
    // Closes first, so the file is closed even after a failed write.
    return sf_close(file) == 0 && ok;
}
