/*
 * Plays clips through OpenAL on one device that all sounds share. A worker decodes pieces of up to
 * five seconds, and the main thread turns them into OpenAL buffers and queues them on the sound's
 * source. Update drives this once a frame: it drops what has played, queues the piece that is
 * ready and asks for the next. A short clip has a single piece that its sounds share, while for a
 * long one each sound reads the file by itself.
 */
#include "platform/sound/Sound.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <atomic>
#include <cstdlib>

#include "platform/Log.h"
#include "platform/io/Worker.h"
#include "platform/sound/SoundFile.h"

namespace {

constexpr double kPieceSeconds = 5;
constexpr std::size_t kQueuedPieces = 2;

/// The device on which all sounds play.
class Output {
public:
    static constexpr int kSilentRate = 44100;

    static Output& Get() {
        static Output s_output;
        return s_output;
    }
    ~Output() { Close(); }

    // Closes the former device first. False means that there is no device or that it gave no
    // usable context.
    bool Open(ALCdevice* device, const ALCint* attributes = nullptr) {
        Close();
        m_device = device;
        m_context = device ? alcCreateContext(device, attributes) : nullptr;
        return m_context && alcMakeContextCurrent(m_context);
    }
    void OpenSilence() {
        // Advance relies on this format: two floats for each frame, at kSilentRate. The 0 ends the
        // list.
        constexpr ALCint kAttributes[] = {ALC_FORMAT_CHANNELS_SOFT,
                                          ALC_STEREO_SOFT,
                                          ALC_FORMAT_TYPE_SOFT,
                                          ALC_FLOAT_SOFT,
                                          ALC_FREQUENCY,
                                          kSilentRate,
                                          0};
        const auto open = Function<LPALCLOOPBACKOPENDEVICESOFT>("alcLoopbackOpenDeviceSOFT");
        const auto render = Function<LPALCRENDERSAMPLESSOFT>("alcRenderSamplesSOFT");
        // Set only after Open, because the Close in there clears it.
        if (Open(open(nullptr), kAttributes)) m_render = render;
    }
    /// Opens the silent device unless one is open.
    void Need() {
        if (!m_device) OpenSilence();
    }

    /// The speakers were unplugged: what plays there ends at once.
    bool IsLost() const {
        // Starts as true, so a device that leaves the value alone counts as connected.
        ALCint connected = ALC_TRUE;
        alcGetIntegerv(m_device, ALC_CONNECTED, 1, &connected);
        return !connected;
    }

    float Advance(double seconds) {
        if (!m_render) return 0;
        // Counts frames and drops the fraction: 0.016 s gives 705 of 705.6 frames, which are 1410
        // samples.
        const auto count = static_cast<std::size_t>(seconds * kSilentRate);
        m_samples.resize(2 * count);
        m_render(m_device, m_samples.data(), static_cast<ALCsizei>(count));
        float loudest = 0;
        for (float sample : m_samples) loudest = std::max(loudest, std::abs(sample));
        return loudest;
    }

private:
    template <typename T>
    static T Function(const char* name) {
        return reinterpret_cast<T>(alcGetProcAddress(nullptr, name));
    }
    // The order matters: a context must not be current when it is destroyed, and a device closes
    // only once its contexts are gone.
    void Close() {
        alcMakeContextCurrent(nullptr);
        if (m_context) alcDestroyContext(m_context);
        if (m_device) alcCloseDevice(m_device);
        m_context = nullptr;
        m_device = nullptr;
        m_render = nullptr;
    }

    ALCdevice* m_device = nullptr;
    ALCcontext* m_context = nullptr;
    LPALCRENDERSAMPLESSOFT m_render = nullptr;  // of the silent device
    std::vector<float> m_samples;
};

}  // namespace

void OpenSpeakers() {
    // The library of this one ends the program where shared memory is full, even if nobody uses it.
    setenv("ALSOFT_DRIVERS", "-jack,", 0);
    if (Output::Get().Open(alcOpenDevice(nullptr))) return;
    LogWarning("there are no speakers: the game is silent");
    Output::Get().OpenSilence();
}

float AdvanceSilence(double seconds) {
    return Output::Get().Advance(seconds);
}

/// Some seconds of a sound: decoded beside the main thread, then kept by the device.
struct SoundPiece {
    std::vector<float> samples;
    int channels = 0;
    int rate = 0;
    bool last = false;  // of its sound
    // Set last by the worker. Whoever has seen it as true may read the other fields; before that
    // they belong to the worker.
    std::atomic<bool> ready = false;
    ALuint buffer = 0;

    ~SoundPiece() {
        if (buffer) alDeleteBuffers(1, &buffer);
    }
    /// Call it once the piece is ready.
    ALuint Buffer() {
        // Made at the first call and then reused, also by other sounds of the same clip. A piece
        // without samples gives 0, which must not be queued.
        if (!buffer && !samples.empty()) {
            alGenBuffers(1, &buffer);
            alBufferData(buffer, channels == 1 ? AL_FORMAT_MONO_FLOAT32 : AL_FORMAT_STEREO_FLOAT32,
                         samples.data(), static_cast<ALsizei>(samples.size() * sizeof(float)), rate);
            samples = {};
        }
        return buffer;
    }
    // The job shares ownership of file and piece, so both outlive a sound that is destroyed
    // meanwhile. The file has one reading position: never run two jobs on it at once.
    static std::shared_ptr<SoundPiece> Decode(std::shared_ptr<SoundFile> file, bool loop) {
        auto piece = std::make_shared<SoundPiece>();
        RunAside([file = std::move(file), loop, piece] {
            piece->samples = file->Read(kPieceSeconds, loop);
            piece->channels = file->Channels();
            piece->rate = file->Rate();
            // A full stereo piece at 44100 has 441000 samples, and fewer mean the end. A sound of
            // exactly 10 s gives two full pieces and then an empty one, which is the last.
            piece->last = piece->samples.size() <
                          static_cast<std::size_t>(kPieceSeconds * piece->rate * piece->channels);
            piece->ready.store(true, std::memory_order_release);
        });
        return piece;
    }
};

std::shared_ptr<const SoundClip> SoundClip::Open(std::shared_ptr<const Bytes> file) {
    const auto sound = std::make_shared<SoundFile>(file);
    if (!sound->Ok()) return nullptr;
    auto clip = std::make_shared<SoundClip>();
    clip->m_bytes = std::move(file);
    clip->m_length = static_cast<float>(sound->Seconds());
    if (sound->Seconds() <= kPieceSeconds) clip->m_whole = SoundPiece::Decode(sound, false);
    return clip;
}

Sound::Sound(const std::shared_ptr<const SoundClip>& clip, bool loop) : m_loop(loop), m_ended(!clip) {
    if (!clip) return;
    Output::Get().Need();
    // Clears older errors, so that the check below sees only that of alGenSources.
    alGetError();
    alGenSources(1, &m_source);
    m_ended = alGetError() != AL_NO_ERROR;  // too many play already
    if (m_ended) return;
    m_coming = clip->m_whole;
    // The source itself may loop only where its one buffer is the whole sound. A long one would
    // repeat just its queued pieces, so there Read starts over instead.
    if (m_coming)
        alSourcei(m_source, AL_LOOPING, loop);
    else
        m_file = std::make_shared<SoundFile>(clip->m_bytes);
}

// The source goes before the members do: a buffer can't be deleted while a source still holds it.
Sound::~Sound() {
    if (m_source) alDeleteSources(1, &m_source);
}

void Sound::SetVolume(float volume) {
    if (m_source) alSourcef(m_source, AL_GAIN, std::max(volume, 0.f));
}

void Sound::Update() {
    m_ended |= Output::Get().IsLost();
    if (m_ended) return;
    // The state first: whatever had been queued when it had stopped is then counted as played.
    ALint state = 0, played = 0;
    alGetSourcei(m_source, AL_SOURCE_STATE, &state);
    alGetSourcei(m_source, AL_BUFFERS_PROCESSED, &played);
    // The queue of the source and m_queued run in step. Unqueue first, since dropping the piece
    // may delete its buffer.
    for (; played > 0 && !m_queued.empty(); --played) {
        ALuint buffer = 0;
        alSourceUnqueueBuffers(m_source, 1, &buffer);
        m_queued.pop_front();
    }
    if (m_coming && m_coming->ready.load(std::memory_order_acquire)) {
        // Leaves m_coming empty, so that the next piece can be asked for in this same call.
        const auto piece = std::exchange(m_coming, nullptr);
        if (piece->last) m_file = nullptr;
        if (const ALuint buffer = piece->Buffer()) {
            alSourceQueueBuffers(m_source, 1, &buffer);
            m_queued.push_back(piece);
        }
    }
    // At most one piece is being decoded. A sound of 12 s comes as 5, 5 and 2 s, and the third is
    // asked for once the first has played.
    if (m_file && !m_coming && m_queued.size() < kQueuedPieces) m_coming = SoundPiece::Decode(m_file, m_loop);
    // With an empty queue the sound lives on while a piece is still coming. A source that isn't
    // playing either hasn't begun or ran dry because decoding was late, and it starts again here.
    if (m_queued.empty())
        m_ended = !m_coming;
    else if (state != AL_PLAYING)
        alSourcePlay(m_source);
}
