#pragma once
#include <algorithm>
#include <functional>
#include <iterator>

#include "platform/Random.h"

/// One of them, each as likely as its weight says: `weight` is a member or a function. The end when all weigh
/// nothing.
template <typename Range, typename Weight>
auto DrawByWeight(Random& random, Range& range, Weight weight) {
    int sum = 0;
    for (const auto& one : range) sum += std::invoke(weight, one);
    int left = random.Int(0, sum);
    return std::find_if(std::begin(range), std::end(range),
                        [&](const auto& one) { return (left -= std::invoke(weight, one)) < 0; });
}
