/*
 * Interpolates between neighbouring keys with cubic Hermite polynomials. The keys must be sorted
 * by time, since At searches them by halves.
 */
#pragma once
#include <algorithm>
#include <vector>

#include "platform/Fields.h"

/// A value over time through keys with tangents; before the first and after the last key it stays.
struct Curve {
    struct Key {
        float time = 0, value = 0, tangentIn = 0, tangentOut = 0;
        void Fields(FieldVisitor& v) {
            v("time", time);
            v("value", value);
            v("in", tangentIn);
            v("out", tangentOut);
        }
    };
    std::vector<Key> keys;

    float End() const { return keys.empty() ? 0 : keys.back().time; }
    float At(float time) const {
        if (keys.empty()) return 0;
        // Finds the first key later than `time`, so a.time <= time < b.time and the span is never
        // 0, even where two keys share a time.
        const auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                           [](float t, const Key& key) { return t < key.time; });
        if (next == keys.begin()) return keys.front().value;
        if (next == keys.end()) return keys.back().value;
        const Key &a = next[-1], &b = *next;
        const float span = b.time - a.time, t = (time - a.time) / span, t2 = t * t, t3 = t2 * t;
        // Tangents are per unit of time, hence the factor `span`. Halfway from 0 to 10 with flat
        // tangents, 0.75 - 0.25 = 0.5 gives 5.
        return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * span * a.tangentOut +
               (3 * t2 - 2 * t3) * b.value + (t3 - t2) * span * b.tangentIn;
    }
};
