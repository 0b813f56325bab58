#pragma once
#include <algorithm>
#include <vector>

/// The base of what is ordered by its distance from somebody.
struct DistanceWrapper {
    float distance = 0;
};

struct Util {
    /// The farthest first.
    template <typename T>
    static void QuickSort(std::vector<T>& entries) {
        std::stable_sort(entries.begin(), entries.end(), [](const DistanceWrapper& a, const DistanceWrapper& b) {
            return a.distance > b.distance;
        });
    }
};
