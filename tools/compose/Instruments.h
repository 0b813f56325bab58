#pragma once
#include <span>

#include "Recording.h"

class Random;

/// A plucked string. `bright`: from 0 to 1.
Samples Pluck(float pitch, float seconds, float bright, Random& random);

/// One of the tones in which a struck thing sounds.
struct Partial {
    float ratio;  // to the pitch
    float volume;
    float decay;  // seconds in which it falls to a third
};
/// A struck bell, block of wood or drum. `drop`: by which share its pitch begins too high.
Samples Strike(float pitch, std::span<const Partial> partials, float drop = 0);

/// A short rush of air or paper between two pitches. `decay` as above.
Samples Rush(float low, float high, float decay, Random& random);
