#pragma once
#include <functional>

/// Runs jobs one after another beside the main thread. A job touches no objects of the main thread and
/// reports through atomics or under a lock.
void RunAside(std::function<void()> job);
