#pragma once
#include "platform/Math.h"

/// How a model is drawn instead of plainly. Who has none costs nothing.
struct ModelLook {
    enum class Kind {
        Outline,   // its ink line is thicker, and in `color`
        XRay,      // what hides behind buildings shows through them in `color`
        Toon,      // two steps of light, and a rim in `color`
        Dissolve,  // crumbles away; `color` glows where it does
    };
    Kind kind = Kind::Outline;
    Color color;       // as on the screen
    double since = 0;  // game time at which it began
    float speed = 0;   // the part of the whole that vanishes in a second: Toon fades, Dissolve crumbles
    Color shadow{0.55f, 0.58f, 0.66f, 1}, light{1, 1, 1, 1};  // Toon: the steps, as parts of full light
    float rimPower = 3;                                       // Toon: the higher, the narrower the rim
    float cutOff = 0;  // what is less opaque than this part isn't there

    /// How much of it has vanished, 0 to 1.
    float Gone(double now) const { return std::clamp(static_cast<float>(now - since) * speed, 0.0f, 1.0f); }
};
