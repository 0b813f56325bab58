#pragma once
#include <deque>
#include <memory>

#include "platform/Reader.h"

class SoundFile;
struct SoundPiece;

/// Sounds come out of the machine's speakers. Call it at start-up, before the first sound. Without this call,
/// as in tests, and on a machine without speakers they play on a silent device, which has a clock of its own.
void OpenSpeakers();

/// Lets time pass on the silent device: call it once a frame. Gives the loudest sample of that time, from 0
/// to 1, or 0 when sounds come out of the speakers.
float AdvanceSilence(double seconds);

/// A sound file that can be played, also several times at once. A short one is decoded once, a long one piece
/// by piece while it plays, both beside the main thread.
class SoundClip {
public:
    /// None when the file holds no sound.
    static std::shared_ptr<const SoundClip> Open(std::shared_ptr<const Bytes> file);
    float Length() const { return m_length; }  // seconds

private:
    friend class Sound;
    std::shared_ptr<const Bytes> m_bytes;
    std::shared_ptr<SoundPiece> m_whole;  // none for a long one
    float m_length = 0;
};

/// Plays a clip once, or until its destruction with `loop`. It begins with the first update.
class Sound {
public:
    /// Without a clip it has ended from the start.
    Sound(const std::shared_ptr<const SoundClip>& clip, bool loop);
    ~Sound();
    Sound(const Sound&) = delete;
    Sound& operator=(const Sound&) = delete;

    /// From 0 to 1.
    void SetVolume(float volume);
    bool Playing() const { return !m_ended; }
    /// Once a frame.
    void Update();

private:
    unsigned m_source = 0;
    bool m_loop;
    bool m_ended = false;
    std::shared_ptr<SoundFile> m_file;                 // while more pieces are to be decoded
    std::shared_ptr<SoundPiece> m_coming;              // is being decoded
    std::deque<std::shared_ptr<SoundPiece>> m_queued;  // is heard, and what follows it
};
