/*
 * Composes three looping pieces from notes written as text. Strings::Play turns the text into
 * plucked strings and adds them to a Recording, which sums up whatever overlaps. Each piece fixes
 * its length as a number of steps, lays its voices over one another and calls Echo last, so that
 * the room holds all of them.
 */
#include "Music.h"

#include <cmath>

#include "Instruments.h"
#include "platform/Random.h"
#include "platform/Text.h"

namespace {
constexpr float kD = 293.66f, kG = 196.0f, kA = 220.0f;
// Indexed by the digit less '1', so a note must begin with a digit from 1 to 7.
constexpr int kSteps[] = {0, 2, 4, 5, 7, 9, 11};  // semitones above 1
constexpr Partial kDrum[] = {{1, 1, 0.16f}, {1.6f, 0.5f, 0.07f}, {2.2f, 0.25f, 0.04f}};
constexpr Partial kRim[] = {{1, 1, 0.02f}, {2.4f, 0.5f, 0.012f}};
}  // namespace

void Strings::Play(Recording& recording, std::string_view notes, double at) const {
    // Seeded by the length of the text, so the same text sounds the same each time it is played,
    // and so does a repeated bar.
    Random random(static_cast<std::uint32_t>(notes.size()));
    for (std::string_view note : Split(notes, ' ')) {
        // A bar line takes no time, unlike "-", which still moves on by a step while earlier
        // strings ring.
        if (note.empty() || note == "|") continue;
        if (note[0] != '-') {
            // "6,," is 9 - 12 - 12 = -15 semitones, which from a tonic of 293.66 gives about
            // 123.5.
            int semitones = kSteps[note[0] - '1'];
            for (char mark : note.substr(1)) semitones += mark == '\'' ? 12 : -12;
            const float pitch = tonic * std::pow(2.f, static_cast<float>(semitones) / 12);
            // No player is a clock.
            recording.Add(at + random.Float(0, 0.012f), Pluck(pitch, ringing, bright, random),
                          volume * random.Float(0.8f, 1), pan);
        }
        // The small random delay of a note isn't carried along, so the voices don't drift apart.
        at += step;
    }
}

Recording LoginMusic() {
    constexpr double kStep = 0.42;
    // Both voices below fill exactly 64 steps, 26.88 s. Notes that still ring at the end run on
    // into the beginning.
    Recording music(kStep * 64, true);
    Strings{kD, kStep, 0.5f, 3.5f, 1, 0.2f}.Play(
        music,
        "3 - 5 6 1' - 6 5 | 6 - - - 5 3 2 - | 3 - 5 3 2 - 1 6, | 2 - - - - - 3 5 | "
        "6 - 1' 2' 3' - 2' 1' | 6 - - 5 3 - 5 - | 2 - 3 5 3 2 1 6, | 1 - - - - - - -");
    Strings{kD, kStep, 0.25f, 4.5f, 0.8f, -0.3f}.Play(
        music,
        "6,, - 3, - 6, - 3, - | 1, - 5, - 1 - 5, - | 6,, - 3, - 6, - 3, - | 5,, - 2, - 5, - 2, - | "
        "6,, - 3, - 6, - 3, - | 1, - 5, - 1 - 5, - | 5,, - 2, - 5, - 2, - | 1, - 5, - 1 - 5, -");
    music.Echo(2.4f, 0.5f);
    return music;
}

Recording MapMusic() {
    constexpr double kStep = 0.33;
    Recording music(kStep * 64, true);
    // With twice the tonic, the same digits lie an octave above those of the second voice.
    Strings{2 * kG, kStep, 0.6f, 2.5f, 1, 0.25f}.Play(
        music,
        "5 - 3 5 6 - 5 - | 1' - 6 5 3 - - - | 2 - 3 5 6 5 3 2 | 3 - - - - - 5 6 | "
        "1' - 2' 1' 6 - 5 - | 6 - 5 3 2 - - 3 | 5 - 3 2 1 - 6, 1 | 1 - - - - - - -");
    Strings{kG, kStep, 0.35f, 2.5f, 0.6f, -0.25f}.Play(
        music,
        "1, - 5, 1 3 1 5, - | 1, - 5, 1 3 1 5, - | 5,, - 2, 5, 2 5, 2, - | 6,, - 3, 6, 1 6, 3, - | "
        "1, - 5, 1 3 1 5, - | 6,, - 3, 6, 1 6, 3, - | 5,, - 2, 5, 2 5, 2, - | 1, - 5, 1 3 1 5, -");
    music.Echo(1.6f, 0.4f);
    return music;
}

Recording FightMusic() {
    constexpr double kStep = 0.19;
    // Eight bars of 16 steps; each text below must have 16 notes or dashes to fill its bar.
    Recording music(kStep * 128, true);
    const Strings low{kA, kStep, 0.5f, 0.9f, 0.8f, -0.2f};
    const Strings high{2 * kA, kStep, 0.7f, 1.6f, 1, 0.2f};
    constexpr std::string_view kLow[] = {"1, 1, 5, 1, 1 1, 5, 6, 1, 1, 5, 1, 2 1 6, 5,",
                                         "6,, 6,, 3, 6,, 6, 6,, 3, 5, 6,, 6,, 3, 6,, 1 6, 5, 3,"};
    constexpr std::string_view kHigh[] = {
        "1 - - 2 3 - 5 - 6 - 5 3 2 - - -", "6, - - 1 2 - 3 - 5 - 3 2 1 - - -",
        "5 - 6 1' 6 - 5 - 3 - 5 6 5 - - -", "3 - 2 1 2 - 3 - 1 - - - 6, - - -"};
    Random random(1);
    for (int bar = 0; bar < 8; ++bar) {
        const double start = bar * 16 * kStep;
        // The low pattern changes every two bars (0, 0, 1, 1 and again), the high one every bar,
        // so the whole repeats after four.
        low.Play(music, kLow[bar / 2 % 2], start);
        high.Play(music, kHigh[bar % 4], start);
        // Beats 0 and 8 are the strong ones, at 0.9.
        for (int beat : {0, 3, 6, 8, 11, 14})
            music.Add(start + beat * kStep, Strike(70, kDrum, 0.8f), beat % 8 == 0 ? 0.9f : 0.5f);
        for (int beat : {4, 12, 15}) music.Add(start + beat * kStep, Strike(900, kRim), 0.25f, 0.3f);
    }
    music.Echo(0.9f, 0.25f);
    return music;
}
