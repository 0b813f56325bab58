#pragma once
#include <string_view>

#include "Recording.h"

/// Plays strings by their numbers in the scale: "1 - 3 5' | 6, - - -". Each stands for a step, "-" for one
/// without a new note; "'" is an octave higher, "," an octave lower, and "|" is only for the eye.
struct Strings {
    float tonic;  // the pitch of 1
    double step;  // seconds
    float bright = 0.5f;
    float ringing = 3;  // seconds
    float volume = 1;
    float pan = 0;
    void Play(Recording& recording, std::string_view notes, double at = 0) const;
};

Recording LoginMusic();
Recording MapMusic();
Recording FightMusic();
