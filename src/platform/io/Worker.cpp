/*
 * Hands jobs to one detached thread, which the first call starts and which takes them in the order
 * they were queued.
 */
#include "platform/io/Worker.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace {
struct Queue {
    std::mutex mutex;
    std::condition_variable filled;
    std::deque<std::function<void()>> jobs;

    [[noreturn]] void Run() {
        std::unique_lock lock(mutex);
        while (true) {
            filled.wait(lock, [this] { return !jobs.empty(); });
            auto job = std::move(jobs.front());
            jobs.pop_front();
            lock.unlock();
            job();
            // Destroys what the job captured while the mutex is free. At the end of the pass the
            // lock is held again, and a destructor that queued another job would wait for it
            // forever.
            job = nullptr;
            lock.lock();
        }
    }
};
}  // namespace

void RunAside(std::function<void()> job) {
    // Queue and thread last until the process ends, so that no job ever meets a destroyed one.
    static Queue* const s_queue = [] {
        auto* queue = new Queue;
        std::thread([queue] { queue->Run(); }).detach();
        return queue;
    }();
    {
        std::lock_guard lock(s_queue->mutex);
        s_queue->jobs.push_back(std::move(job));
    }
    s_queue->filled.notify_one();
}
